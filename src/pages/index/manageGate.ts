/*
 * Stands between the management tab and its data: `load` runs once the backend's state or a
 * password form lets the user through. The state decides whether a password is asked for, set for
 * the first time or not needed. Whoever is refused or closes the form is sent to the personal
 * centre. A flag in storage remembers a given password, so later visits pass without a form.
 */
import { passwordApi } from '@/common/api/password'
import { storeApi } from '@/common/api/store'
import { ignoreFailure } from '@/common/failure'
import type { ApiResult } from '@/common/lib/http'
import { $toast } from '@/common/page'
import { MY_CENTRE } from '@/common/paths'
import { openForm } from '@/components'
import { passwordRules } from '@/features/account/password'
import { wait } from '@/platform/clock'
import { showModal } from '@/platform/dialog'
import { switchTab, topPage } from '@/platform/navigation'
import { showToast } from '@/platform/notice'
import { getStorage, setStorage } from '@/platform/storage'

/**
 * States in the `data` of a successful answer, unlike 205 below, which is the `code` of a refusal.
 */
const NOT_SET = 2
const DECLINED = 3
const WITHOUT_SHOP = 205

/** The password was given in this run of the app. */
const UNLOCKED = 'adminLogin'

const required = '请输入管理员密码'

/**
 * The flag is set after the backend has accepted the password; a rejected login leaves the gate
 * locked.
 */
async function unlock(pwd: string) {
  await passwordApi.managePwdLogin({ pwd })
  setStorage(UNLOCKED, true)
}

const askForPassword = () =>
  openForm({
    title: '请输入店铺管理员密码',
    fields: [{ key: 'pwd', type: 'password', placeholder: '店铺管理员密码', maxlength: 32, required }],
    async submit({ pwd }) {
      await unlock(pwd)
      $toast('登录成功', 'success')
    },
  })

/**
 * There is no former password, so `old_pwd` is empty. The two seconds leave the greeting on screen
 * before the login. The password is already saved by then, so a failing login must not make the
 * form look refused.
 */
async function setPassword(pwd: string) {
  await passwordApi.updateManagePwd({ old_pwd: '', new_pwd: pwd, renew_pwd: pwd })
  $toast('设置成功，欢迎使用')
  await wait(2000)
  await unlock(pwd).catch(ignoreFailure)
}

async function decline() {
  await showModal({ title: '提示', content: '可在个人信息里重新进行管理密码设置', showCancel: false })
  await passwordApi.setCancelPwd()
}

const askForFirstPassword = () =>
  openForm({
    title: '请设置管理员密码',
    fields: [
      { key: 'pwd', type: 'password', placeholder: '请输入6-32个字符完成设置', required, ...passwordRules },
    ],
    skipText: '跳过',
    // Skipping arrives here as an empty password and is recorded as declined.
    submit: ({ pwd }) => (pwd ? setPassword(pwd) : decline()),
  })

/**
 * A user without a shop (205) is moved without a message; other refusals explain what is missing,
 * slightly later so that the tab has changed first.
 */
function turnAway(failure?: ApiResult) {
  switchTab(MY_CENTRE)
  if (failure && Number(failure.code) !== WITHOUT_SHOP)
    setTimeout(() => showToast({ title: '请申请商家入驻或者加入店铺，开放更多功能' }), 200)
}

/** Lets the user see the shop's management once its password has been given; who gives none leaves the tab. */
export function useManageGate(load: () => unknown) {
  let isAsking = false

  async function enter() {
    // Remembered to notice below whether the user has moved on during the request.
    const page = topPage()
    // A refusal is turned into an ordinary value, so its code can be examined like that of an
    // answer.
    const answer = await storeApi.isSetManagePwd().catch((failure?: ApiResult) => failure)
    // Who has gone on to another tab meanwhile is asked at the next visit; an ended sign-in has opened its page.
    if (topPage() !== page) return
    if (Number(answer?.code) !== 200) return turnAway(answer)
    const state = Number(answer?.data)
    // The flag does not count while no password is set: state 2 leads to the first-password form
    // even if the flag is still there.
    const isOpen = state === DECLINED || (state !== NOT_SET && getStorage(UNLOCKED))
    if (isOpen || (await (state === NOT_SET ? askForFirstPassword() : askForPassword()))) await load()
    else switchTab(MY_CENTRE)
  }

  return async () => {
    if (isAsking) return
    isAsking = true
    // Reset after failures too, or one rejected request would keep the gate from ever asking
    // again.
    await enter().finally(() => (isAsking = false))
  }
}
