/** Pages that the app navigates to on its own. */
export const SIGN_IN = '/pages/oauth/login/index/index'
export const ORDERS = '/pages/order/index/index'
export const MANAGEMENT = '/pages/index/index'
export const MY_CENTRE = '/pages/ucenter/index/index'
export const UPGRADE = '/pages/versionUpgrade/index'
