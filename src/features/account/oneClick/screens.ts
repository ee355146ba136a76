/*
 * Holds the look of the carrier's sign-in screen as two separate settings objects, one for Android
 * and one for iOS. `authorizationScreen` picks one by the platform of the phone, and gives
 * `undefined` for a platform other than these two. The objects share no values, so a change of
 * text, colour or position has to be made in each of them.
 */
import { systemInfo } from '@/platform/system'

/** Styles of the carrier's authorisation screen, in the carrier's format. Android colours are signed 32-bit ARGB. */
const white = -1
/**
 * 0xFF000000 as a signed number: 4278190080 - 4294967296 = -16777216.
 */
const black = -16777216
/**
 * Serves both the sign-in bar and the bar above the terms on Android.
 */
const backArrow = 'static/images/icons/navbar/back-black.png'

/**
 * The `TopYOffset` values place the parts from the top down and must leave room for each other:
 * the logo starts at 50 and is 70 high, so it ends at 120, before the number at 150; the slogan
 * follows at 200 and the button at 250. Colours are worked out as for `black`: -25530 is
 * 0xFFFF9C46, the `brand` colour of `design.ts`.
 */
const droid_config = {
  statusBarColor: white,
  statusBarDarkColor: true,

  navBackIcon: backArrow,
  navBackIconWidth: 20,
  navBackIconHeight: 20,
  navBackgroundColor: white,
  navTitle: '快速登录',
  navTitleColor: black,
  isHideNav: false,

  logoIconName: 'static/images/logo.png',
  logoWidth: 70,
  logoHeight: 70,
  logoTopYOffset: 50,
  isHideLogo: false,

  maskNumberColor: black,
  maskNumberSize: 15,
  maskNumberDpSize: 0,
  maskNumberTopYOffset: 150,

  sloganSize: 15,
  sloganDpSize: 0,
  sloganColor: black,
  sloganTopYOffset: 200,

  loginBtnText: '同意协议并登录',
  loginBtnTextSize: 15,
  loginBtnTextDpSize: 15,
  loginBtnTextColor: white,
  loginBtnWidth: 300,
  loginBtnHeight: 45,
  loginBtnTopYOffset: 250,
  loginBtnBackgroundRes: 'btn_shape_login_onepass',
  LoginBtnCornerRadius: 150,
  loginBtnBackgroundColor: -25530,

  privacyTextColor: -6710887,
  privacyProtocolColor: -29400,
  privacySize: 12,
  privacyDpSize: 12,
  privacyTopYOffset: 0,
  privacyBottomYOffset: 50,
  privacyXOffset: 0,
  privacyMarginRight: 1,
  privacyState: true,
  isHidePrivacySmh: false,
  isHidePrivacyCheckBox: false,
  isPrivacyTextGravityCenter: false,
  checkBoxGravity: 48,
  checkedImageName: '',
  unCheckedImageName: '',
  privacyTextStart: '登录即同意',
  protocolText: '',
  protocolLink: '',
  protocol2Text: '',
  protocol2Link: '',
  privacyTextEnd: '',

  protocolNavHeight: 0,
  protocolNavTitleSize: 0,
  protocolNavTitleDpSize: 0,
  protocolNavBackIconWidth: 25,
  protocolNavBackIconHeight: 25,
  protocolNavTitle: '服务条款',
  protocolNavBackIcon: backArrow,
  protocolNavColor: white,

  backgroundImage: '',
  backgroundGif: '',
  backgroundVideo: '',
  backgroundVideoImage: '',

  isLandscape: false,
  isDialogMode: false,
  dialogWidth: 300,
  dialogHeight: 500,
  dialogX: 0,
  dialogY: 0,
  isBottomDialog: false,
}

/**
 * The position in the list decides both the action and the place: `weixin` gets
 * `handleCustomEvent1` and `left: 100`, `qq` gets 2 and the centre, `weibo` gets 3 and `right:
 * 100`. A fourth name would find no entry and so have no horizontal position, and reordering the
 * names changes their actions.
 */
const otherWays = ['weixin', 'qq', 'weibo'].map((name, index) => ({
  type: 'UIButton',
  image: `static/${name}.png`,
  action: `handleCustomEvent${index + 1}`,
  frame: { top: 360, width: 32, height: 32, ...[{ left: 100 }, { centerX: 0 }, { right: 100 }][index] },
  cornerRadius: 20,
}))

/**
 * Colours are hex strings here, not signed numbers. The label among the widgets starts at 310 and
 * is 32 high, so it ends at 342, just above the row of `otherWays` at 360; move them together.
 */
const ios_config = {
  presentDirectionType: '1',
  backgroundColor: '#FFFFFF',
  navBgColor: '#3478F7',
  navText: '易盾登录',

  logoOffsetTopY: 50,
  numberColor: '#000000',
  numberOffsetTopY: '100',
  brandOffsetTopY: 170,
  logBtnText: '确定登录',
  logBtnOffsetTopY: 230,

  privacyState: true,
  checkedHidden: true,
  appPrivacyText: '登录即同意《默认》和《用户隐私协议》,《用户协议》',
  appPrivacyTitleText: '中国移动认证服务条款',

  authWindowPop: 0,
  scaleW: 0.9,
  scaleH: 0.5,
  popCenterCornerRadius: 16,
  popBottomCornerRadius: 10,
  popBackgroundColor: '#0099FF',
  closePopImg: 'back',
  isOpenSwipeGesture: true,

  isRepeatPlay: 'YES',
  localVideoFileName: 'video_portrait.mp4',
  animationDuration: 2,
  animationRepeatCount: 1000,
  bgImage: 'launchImage.png',

  faceOrientation: 1,
  loginDidDisapperfaceOrientation: 1,
  modalTransitionStyle: 1,
  currentStatusBarStyle: 0,
  otherStatusBarStyle: 1,
  customViewBlock: 1,
  widgets: [
    ...otherWays,
    {
      type: 'UILabel',
      text: '其他登录方式',
      action: 'handleCustomLabel',
      frame: { top: 310, width: 200, height: 32, centerX: 0 },
      font: 15,
    },
  ],
}

/** The screen for this phone. */
export const authorizationScreen = () => ({ android: droid_config, ios: ios_config })[systemInfo.platform]
