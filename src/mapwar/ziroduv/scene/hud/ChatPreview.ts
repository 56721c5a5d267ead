/*
 * Fills the chat box of the scene with up to two guild messages, or hides the whole box when chat
 * is silenced.
 */
import { ChatModel } from '../../../../social/chat/ChatModel'
import { ChatAllItem } from '../../../../social/chat/cells/ChatAllItem'
import { isSilenced } from '../../../../social/chat/openChat'
import type { BaseViewComp } from '../../../../ui'

const LINES = [0, 1] as const

/** Shows the last lines of the guild's chat. */
export function drawChat(view: BaseViewComp): void {
  const isShown = !isSilenced()
  view.setShown('mesBox', isShown)
  if (!isShown) {
    return
  }
  const lines = ChatModel.ins.getLastTwoGuildChats()
  view.setShown('chatKong', lines.length === 0)
  // Runs over both rows and not over the messages, so a row without a message is handled too.
  for (const at of LINES) {
    const entry = lines[at]
    const row = view.get(`chatItem${at}`, entry !== undefined)
    if (row && entry) {
      view.get(row, ChatAllItem, { data: entry })
    }
  }
}
