import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { host } from '../../framework'
import { isOnReviewMode } from '../../net/host/review'

/** While a store reviews the package, nobody but its own accounts chats. */
export const isSilenced = (): boolean => isOnReviewMode() && !host()?.customAccount

/** Opens the chat, or tells what the player lacks for it. */
export function openChat(): void {
  if (!isSilenced() && models.ChatModel.showChatLimit(true)) {
    zq.module.open(UIID.ChatWin)
  }
}
