/*
 * Draws one tab of the chat window's list. `dataChanged` sets the name and greys a tab whose
 * feature is closed, then leaves the marks to `drawMarks`, which reads them from the chat and
 * ranking models. A mention takes precedence over the number and the red mark.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { XListItem } from '../../../ui'
import { ChatModel } from '../ChatModel'
import { ChatRankModel } from '../ChatRankModel'
import { ChatSerTypeEnum } from '../channels'

export interface ChatTab {
  /** `ChatChannelEnum` */
  readonly key: number
  /** `ChatSerTypeEnum` */
  readonly serChannel: number
  readonly txt: string
  /** UI id of a feature that must be open */
  readonly openId?: number
}

const MOST = 99
const [CHOSEN, NOT_CHOSEN] = ['#441b0a', '#d3edda']

/** A tab of the chat: its name, the number of unread lines, and a mark when the player is mentioned. */
export class ChatTabItem extends XListItem<ChatTab> {
  override dataChanged(): void {
    const { txt, openId } = this.data
    this.updateLabel('lbTxt', txt)
    this.updateImg('imgTab', { grey: !isOpen(openId) })
    this.keepDrawn(this.drawMarks)
  }

  private drawMarks(): void {
    const { key, serChannel, openId } = this.data
    const chat = ChatModel.ins
    // A closed feature shows neither a mention nor a number. In an open one the number appears
    // only without a mention and if `getFlagPBByType` allows it; 120 unread lines are shown as 99.
    const isCalled = isOpen(openId) && chat.getCallByChannel(serChannel)
    const counts = isOpen(openId) && !isCalled && chat.getFlagPBByType(key)
    const count = counts ? Math.min(MOST, waiting(serChannel)) : 0
    this.setShown('imgAt', isCalled)
    this.setShown('imgRed', count > 0)
    this.updateLabel('lbRed', count)
    this.showRed(!isCalled && ChatRankModel.ins.waitsIn(key))
  }

  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    this.updateImg('imgTab', `common1#btn_label${selected ? 2 : 1}_g3`, false)
    this.updateLabel('lbTxt', { colour: selected ? CHOSEN : NOT_CHOSEN })
  }
}

/**
 * A tab without an `openId` has no condition and counts as open.
 */
const isOpen = (openId: number | undefined): boolean => !openId || GameUtils.checkOpenLimit(openId, false)

/** All private talks share a tab. */
function waiting(code: number): number {
  // Two talks with 2 and 3 unread lines give 5.
  const chat = ChatModel.ins
  return code === ChatSerTypeEnum.friend
    ? chat.getTalks().reduce((sum, partner) => sum + chat.getRedNum(partner), 0)
    : chat.getRedNum(code)
}

register('ChatTabItem', ChatTabItem)
