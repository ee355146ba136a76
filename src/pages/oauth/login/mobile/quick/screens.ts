/*
 * Holds one sample authorisation screen for Android and one for iOS, and picks the one for the
 * running system. The two use different keys and widget types, so texts cannot simply be moved
 * from one to the other.
 */
import { systemInfo } from '@/platform/system'

/** Authorisation screens that try out what the carrier's service can show. */
const screens = {
  android: {
    navTitle: '一键登录/注册',
    privacyTextStart: '登录即同意',
    protocolText: '服务条款一',
    protocolLink: 'https://example.com/terms-1',
    protocol2Text: '服务条款二',
    protocol2Link: 'https://example.com/terms-2',
    privacyTextEnd: '且授权易盾一键登录SDK使用本机号码',
    protocolNavTitle: '易盾一键登录SDK服务条款',
    isBottomDialog: true,
    widgets: [
      { type: 'Button', viewId: 'view_button', text: '自定义' },
      { type: 'TextView', viewId: 'view_tips', text: '其他方式登录' },
      { type: 'TextView', viewId: 'view_title', text: '标题测试' },
    ],
  },
  ios: {
    navText: '修改navText',
    appPrivacyText: '登录即同意《默认》和《服务条款一》',
    appPrivacyTitleText: '服务条款',
    widgets: [
      { type: 'UIButton', action: 'handleCustomEvent', text: '自定义按钮' },
      { type: 'UILabel', action: 'handleCustomLabel', text: '自定义label' },
    ],
  },
}

/**
 * The platform name serves as the key, so it must be `android` or `ios`. It is read at the call,
 * not when the module loads.
 */
export const testScreen = () => screens[systemInfo.platform]
