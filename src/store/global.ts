/*
 * Holds two flags with their setters, a toast with its own default duration, and a reset that
 * calls those of the group, user and conversation stores but leaves the flags as they are.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { type Notice, showToast } from '@/platform/notice'
import { useConversation } from './conversation'
import { useGroup } from './group'
import { useUser } from './user'

/** State that all messaging features share. Nothing sets it until the messaging kit is connected. */
export const useGlobal = defineStore('global', () => {
  const isSdkReady = ref(false)
  const isCalling = ref(false)

  function resetStore() {
    const conversation = useConversation()
    useGroup().resetGroup()
    useUser().resetUser()
    conversation.resetCurrentConversation()
    conversation.resetAllConversation()
  }

  return {
    isSdkReady,
    isCalling,
    setSdkReady: (isReady: boolean) => (isSdkReady.value = isReady),
    setCalling: (isOn: boolean) => (isCalling.value = isOn),
    // The caller's fields are spread last, so a given `duration` replaces the 800.
    showToast: (toast: { title: string; icon?: Notice['icon']; duration?: number }) =>
      showToast({ duration: 800, ...toast }),
    resetStore,
  }
})
