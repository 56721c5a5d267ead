/*
 * Shows the chat channel of the contest and lets the player write in it. Changes to the chat data
 * refill the list, while typed text passes through one method that shortens it and updates the
 * counter. Sending empties the input and starts a waiting time before the server has answered; a
 * refusal undoes both. A prompt with the award for a first line is shown while that award is still
 * open.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { EditBox, register } from '../../engine'
import { ChatModel } from '../../social/chat/ChatModel'
import { coolDown } from '../../social/chat/ChatProxy'
import type { ChatListEntry } from '../../social/chat/cells/ChatCell'
import { MOST_LETTERS } from '../../social/chat/rules'
import '../../social/chat/cells/noticeCells'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { ChatSerTypeEnum, ClassTypeEnum } from '../../social/chat/channels'
import { onceHeard } from '../../social/chat/texts/heard'
import { BaseViewComp, ComScrollAdapter, XButton, XListItem } from '../../ui'
import { TopDuelModel } from './TopDuelModel'
import { TopDuelStage } from './TopDuelVal'

const { dianfeng: CHANNEL } = ChatSerTypeEnum
const SEND = Ask.sayAtTopDuel
/** cells: notices of the contest, and lines of players */
const Tag = { notice: 0, line: 1 } as const
/**
 * Value of chatStatus once the player has spoken in the contest; the prompt then disappears.
 */
const HAS_TALKED = 1

/** The chat about the match. */
export class TopDuelChat extends BaseViewComp {
  /** seconds until the player may speak again */
  private banTime = 0

  private get list(): ComScrollAdapter<ChatListEntry> {
    return this.get('listChat', ComScrollAdapter) as ComScrollAdapter<ChatListEntry>
  }

  private get box(): EditBox | null {
    return this.get('editChat', EditBox)
  }

  override initEvents(): void {
    // The tag that fill puts on an entry chooses its cell, so a new kind of cell needs a tag and a
    // template.
    this.list.setTempletSelector(this, ({ other }: ChatListEntry) => other.tag)
    this.get('editChat')?.on('text-changed', () => this.write(this.box?.text ?? ''), this)
    this.setOnClickButton('btnSend', this.onSend)
    const fillSoon = this.doDelay(this.fill)
    // An event without a code counts as one for this channel.
    this.addEvent('UpdateChatData', (_, code) => (code ?? CHANNEL) === CHANNEL && fillSoon())
    this.addEvent('GlobalPerSecond', () => this.coolOff())
    // Scrolls down after a successful line, so that the player sees it even after reading further
    // up.
    this.onResActionSuc(SEND, this.toEnd)
  }

  override initShow(): void {
    // Also sets the counter, which would otherwise keep its old text until the first letter.
    this.write('')
    this.fill()
    // Must follow fill, because the end of the list depends on its entries.
    this.toEnd()
    this.keepDrawn(this.drawPrompt)
  }

  private fill(): void {
    const lines = ChatModel.ins.setChatListByType(CHANNEL)
    const tagOf = (kind = 0) => (kind === ClassTypeEnum.tip ? Tag.notice : Tag.line)
    this.list.replaceAll(lines.map((vo): ChatListEntry => ({ vo, other: { tag: tagOf(vo.class_type) } })))
    this.setShown('labEmpty', lines.length === 0)
  }

  private toEnd(): void {
    this.list.scrollToFooter(0)
  }

  // ---------------------------------------------------------------- the player's lines

  private write(text: string): void {
    const { box } = this
    if (box) {
      const { word_limit } = zq.cfg.get('Tips').get('ChatConfig')
      // Spreading the text splits it by code points, so an emoji counts as one and is not cut in
      // half. With a limit of 3, "ab😀cd" becomes "ab😀".
      box.text = [...text].slice(0, word_limit).join('')
      this.updateLabel('labCount', `(${[...box.text].length}/${MOST_LETTERS})`)
    }
  }

  private onSend(): void {
    const text = this.box?.text ?? ''
    // Empty input gets a message; input of blanks alone is ignored and stays in the box.
    if (text === '') {
      zq.module.toast('chat.noContent', true)
    } else if (text.trim() !== '') {
      this.say(text)
    }
  }

  private say(text: string): void {
    if (this.banTime > 0) {
      zq.module.toast(Tip.speaksTooSoon, true, [this.banTime])
      return
    }
    const saying = { use_id: String(CHANNEL), class_type: ClassTypeEnum.dianfeng }
    // The box is emptied and the wait begun before the request, so a second press can't send the
    // same line again.
    this.write('')
    this.wait(coolDown())
    this.whenAnswered(
      () => zq.proxy.chat.sendChatByType(CHANNEL, text, saying),
      (state) => state !== 'done' && this.takeBack(text),
    )
  }

  /** After a refusal the text returns to the input, unless the player has typed something new. */
  private takeBack(text: string): void {
    // A refused line costs no waiting time, even if its text is not put back.
    this.wait(0)
    if (this.box?.text === '') {
      this.write(text)
      // Empties the box later only if it still holds the returned text, so that the player's
      // changes survive.
      onceHeard(this, text, () => this.box?.text === text && this.write(''))
    }
  }

  private wait(seconds: number): void {
    // Sets the time and the button together; other methods change banTime only through here. At 3
    // the button is grey and shows the seconds, at 0 it offers sending again.
    this.banTime = seconds
    const isWaiting = seconds > 0
    this.get('btnSend', XButton)
      ?.setBtnLabel(this.localized(isWaiting ? 'chat.banTime' : 'chat.send', [seconds]))
      .setGrayScale(isWaiting)
  }

  private coolOff(): void {
    // Stops at 0, so the time can't become negative and an idle button is not redrawn every
    // second.
    if (this.banTime > 0) {
      this.wait(this.banTime - 1)
    }
  }

  /** A player gets an award for the first line in each contest. */
  private drawPrompt(): void {
    const { stage, isTopRaceOver, chatStatus } = TopDuelModel.ins
    // Due after the beginning stage and before the contest is over; otherwise an empty list
    // removes the prompt.
    const isDue = stage > TopDuelStage.begin && !isTopRaceOver && chatStatus !== HAS_TALKED
    this.updateXList('listPrompt', isDue ? zq.cfg.get('NewPeaks').get('Config').chat_award : [])
  }
}

export class TopDuelPromptItem extends XListItem<ItemPair> {
  override dataChanged(): void {
    const [code, count] = this.data
    this.updateImg('imgItem', CfgUtils.getIconByCode(code))
    this.updateLabel('labCount', GameUtils.localized('topDuel.count', [count]))
  }
}

register('TopDuelChat', TopDuelChat)
register('TopDuelPromptItem', TopDuelPromptItem)
