import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { host } from '../../framework'
import { isOnReviewMode } from '../../net/host/review'

/** While a store reviews the game, only the reviewers' accounts can chat. */
export const isSilenced = (): boolean => isOnReviewMode() && !host()?.customAccount

/** Opens the chat, or shows the missing condition. */
export function openChat(): void {
  if (!isSilenced() && models.ChatModel.showChatLimit(true)) {
    zq.module.open(UIID.ChatWin)
  }
}
