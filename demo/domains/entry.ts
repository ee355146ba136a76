import type { SamplePage } from '../domain'

/** The pages of the frame, the sign-in and the account; their operations are in `account`, `member` and `system`. */
export const pages: SamplePage[] = [
  { address: 'pages/oauth/login/index/index', account: '', text: '登录' },
  { address: 'pages/oauth/login/help/index', account: '', text: '帮助' },
  { address: 'pages/oauth/login/mobile/quick/index', account: '', text: '一键登录' },
  { address: 'pages/oauth/register/index', account: '', text: '注册' },
  { address: 'pages/oauth/callback/weixin', account: '', text: '' },
  { address: 'package2/oauth/login/mobile/index/index', account: '', text: '登录' },
  { address: 'package2/oauth/login/mobile/captcha/index?mobile=13800001234', account: '', text: '1234' },
  { address: 'package2/oauth/login/bind/index/index?pageType=user', text: '手机号' },
  {
    address: 'package2/oauth/login/bind/referral/index?mobile=13800001234&code=123456',
    account: '',
    text: '推荐码',
  },
  { address: 'package2/oauth/retrieve/index/index', account: '', text: '忘记密码' },
  { address: 'package2/oauth/retrieve/password/index', account: '', text: '密码' },
  { address: 'package/ucenter/setting/index/index', text: '账号信息' },
  { address: 'package/ucenter/setting/password/index', text: '确认修改' },
  { address: 'package/ucenter/setting/passwordAdminMenu/index', account: 'owner3', text: '修改管理密码' },
  { address: 'package/ucenter/setting/passwordAdmin/index?type=1', account: 'owner3', text: '管理密码修改' },
  { address: 'package/ucenter/setting/profile/index', text: '用户名' },
  { address: 'package/ucenter/setting/realname/index', text: '确认修改' },
  {
    address: 'package/ucenter/setting/retrieve/index/index?phone=13800001234&setType=user',
    text: '忘记密码',
  },
  { address: 'package/ucenter/setting/retrieve/password/index', text: '密码' },
  { address: 'pages/order/index/index', text: '确认接单' },
  { address: 'pages/chat/index/index_mpwx', text: '即将开通' },
  { address: 'pages/chat/user/index', text: '群成员' },
  { address: 'pages/Search/Search?id=1001', account: '', text: '打开店铺小程序' },
  { address: 'package/webPage/webPage', text: '活动' },
  { address: 'package2/logs/logs', text: '日志' },
  // Only the version check opens it.
  { address: 'pages/versionUpgrade/index', leadsTo: 'pages/order/index/index', text: '确认接单' },
]
