/*
 * Draws the chat box of the home page through the page's own helpers. ExplorePage calls listen to
 * make the box open the chat, and hands over draw, which stops early when the chat is closed or
 * silenced.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ChatAllItem } from '../../social/chat/cells/ChatAllItem'
import { isSilenced, openChat } from '../../social/chat/openChat'
import type { ExplorePage } from './ExplorePage'

const MOST = 99
/** the newest line is the lower one */
const LINES = ['ChatAllItem1', 'ChatAllItem2'] as const

/** The newest two lines of the chat, and how many wait. */
export class HomeChat {
  constructor(private readonly page: ExplorePage) {}

  listen(): void {
    this.page.setOnClickButton('boxChat', openChat)
  }

  readonly draw = (): void => {
    const { page } = this
    const chat = models.ChatModel
    const isShown = chat.showChatEnter() && !isSilenced()
    page.setShown('boxChat', isShown)
    if (!isShown) {
      return
    }
    const entries = chat.getLastTwoChats()
    for (const [at, name] of LINES.entries()) {
      // With fewer than two messages, the line without one gets null.
      page.get(name, ChatAllItem, { data: entries[at] ?? null })
    }
    if (chat.showChatLimit()) {
      zq.guide.logic.checkGuide91000801()
    }
    const count = chat.getAllUnReadNum()
    page.setShown('imgChatRed', count > 0)
    // With 120 unread messages the label shows 99.
    page.updateLabel('lbRed', Math.min(MOST, count))
  }
}
