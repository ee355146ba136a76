import { call, get, HTTP, type Params } from '@/common/lib/http'

class Password extends HTTP {
  /** Resets the sign-in password, or with setType "admin" the management password, by an SMS code. */
  retrieve(data: Params<'phone' | 'type' | 'platform' | 'code' | 'pwd' | 'pwd2' | 'setType'>) {
    return this.request({
      url: data.setType === 'admin' ? '/api/pos/forgetMangePwd' : '/api/yz/savePwd',
      data,
    })
  }

  /** Changes the sign-in password. */
  edit = get<unknown, 'original_pwd' | 'new_pwd' | 'renew_pwd'>('/api/dr/updatePwd')
  /** Changes the management password; the old one is empty the first time. */
  updateManagePwd = get<unknown, 'old_pwd' | 'new_pwd' | 'renew_pwd'>('/api/pos/updateManagePwd')
  /** Unlocks the management. */
  managePwdLogin = get<unknown, 'pwd'>('/api/pos/managePwdLogin')
  /** Records that the shop wants no management password. */
  setCancelPwd = call('/api/pos/setCancelPwd')
  /** Removes the management password. */
  cancelMangePwd = get<unknown, 'pwd' | 're_pwd'>('/api/pos/cancelMangePwd')
}

export const passwordApi = new Password()
