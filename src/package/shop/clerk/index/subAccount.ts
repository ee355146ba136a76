/*
 * Opens the form for a sub-account and sends what was typed once it is submitted. Whether an
 * account was given decides three things: the name filled in at the start, the request used for
 * saving and the uid that is sent.
 */
import { clerkApi, type ClerkRow } from '@/common/api/clerk'
import { mustPass } from '@/common/checks'
import { perform } from '@/common/use/perform'
import { openForm } from '@/components'
import { passwordRules } from '@/features/account/password'

/** Adds a sub-account, or edits the given one. Gives nothing when the user cancels. */
export const openSubAccountForm = (account?: ClerkRow) =>
  openForm({
    title: '子账号信息',
    // prettier-ignore
    fields: [
      { key: 'job_num', label: '工号:', placeholder: '输入工号', required: '请输入子账号id' },
      { key: 'name', label: '用户名:', placeholder: '输入用户名', required: '请输入用户名', value: account?.username },
      { key: 'password', label: '密码:', placeholder: '输入密码', required: '请输入密码', type: 'password', ...passwordRules },
      { key: 'password2', label: '重复密码:', placeholder: '输入密码', required: '请输入重复密码', type: 'password', ...passwordRules },
    ],
    // The passwords are compared first, ahead of the request.
    async submit(texts) {
      mustPass([[texts.password !== texts.password2, '两次密码不一致']])
      const save = account ? clerkApi.saveSubAccount : clerkApi.addSubAccount
      // The sign-in page trims the name, too.
      const name = texts.name.trim()
      // The trimmed name stands behind the spread, so it replaces the typed one. A new account
      // goes out with uid 0.
      return perform(() => save({ ...texts, name, uid: account?.uid ?? 0 }), { toast: true })
    },
  })
