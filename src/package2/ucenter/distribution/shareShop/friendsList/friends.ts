import { computed, shallowRef } from 'vue'
import { services } from '@/common/config'
import { type Conversation, messaging } from '@/common/lib/messaging'
import { useConversation } from '@/store/conversation'
import type * as Simulation from './simulation'

/** The member's conversations, and sending a text into one of them. */
export function useFriends() {
  const store = useConversation()
  const simulation = shallowRef<typeof Simulation>()
  if (!messaging.sdk && services.simulate)
    void import('./simulation').then((loaded) => (simulation.value = loaded))

  /** False when the text did not go out; it then stands in the conversation as failed. */
  async function sendText({ type, userProfile }: Conversation, text: string) {
    const sdk = messaging.sdk ?? simulation.value?.sdk
    if (!sdk || !userProfile) return false
    const message = sdk.createTextMessage({
      to: userProfile.userID,
      conversationType: type,
      payload: { text },
    })
    const position = store.currentMessageList.length
    store.sendMessage(message)
    try {
      await sdk.sendMessage(message)
      return true
    } catch {
      store.changeMessageStatus(position)
      return false
    }
  }

  return { conversations: computed(() => simulation.value?.conversations ?? store.allConversation), sendText }
}
