import { HTTP } from '@/common/lib/http'
import { systemInfo } from '@/platform/system'

export interface AppVersion {
  version_code: number
  /** The package, or the store's page for full iOS versions. */
  up_addr: string
  is_hot_up: number
}

class Common extends HTTP {
  /** The newest version of the app. */
  checkUpdate() {
    const data = { type: 2, system_type: systemInfo.platform === 'ios' ? 2 : 1 }
    return this.request<AppVersion>({ url: '/api/wxsite/appVersion', method: 'POST', data })
  }

  /** Records the phone's push client for the signed-in member. */
  saveClientId(cid: string) {
    return this.request({ url: '/api/message/saveGetuiCid', data: { cid } })
  }
}

export const commonApi = new Common()
