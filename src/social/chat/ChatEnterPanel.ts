/*
 * Draws a short preview of the chat once a brief delay after showing has passed. From then on
 * keepDrawn runs drawLines, which hides the box while the chat is silenced or ChatModel says no.
 */
import { register } from '../../engine'
import { BasePanelComp } from '../../ui'
import { ChatModel } from './ChatModel'
import { ChatAllItem } from './cells/ChatAllItem'
import { isSilenced, openChat } from './openChat'

const SHORT = 18
const SOON = 0.2

/** The newest two chat lines on other screens; a tap opens the chat. */
export class ChatEnterPanel extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('boxEnter', openChat)
  }

  override initShow(): void {
    this.scheduleOnce(() => this.keepDrawn(this.drawLines), SOON)
  }

  /**
   * Entries count from 0 and cells from 1, so entry 0 fills ChatAllItem1; without entries no cell
   * is touched.
   */
  private drawLines(): void {
    const chat = ChatModel.ins
    const isShown = chat.showChatEnter() && !isSilenced()
    this.setShown('boxEnter', isShown)
    if (isShown) {
      for (const [at, entry] of chat.getLastTwoChats().entries()) {
        this.get(`ChatAllItem${at + 1}`, ChatAllItem, { data: { ...entry, maxLen: SHORT } })
      }
    }
  }
}

register('ChatEnterPanel', ChatEnterPanel)
