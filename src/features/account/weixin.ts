import { showModal } from '@/platform/dialog'
import { authorize, type ServiceFailure } from '@/platform/services'

/** Asks WeChat for the user's account; a failure is shown as WeChat gives it. */
export const authorizeWeixin = () =>
  authorize('weixin').catch((failure: ServiceFailure) => {
    void showModal({ title: '微信登录出错', content: JSON.stringify(failure), showCancel: false })
    throw failure
  })
