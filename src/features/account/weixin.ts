import { showModal } from '@/platform/dialog'
import { authorize, type ServiceFailure } from '@/platform/services'

/** Asks WeChat for the user's account; a failure is shown with WeChat's reason. */
export const authorizeWeixin = () =>
  authorize('weixin').catch((failure: ServiceFailure) => {
    void showModal({ title: '微信登录出错', content: failure.errMsg, showCancel: false })
    throw failure
  })
