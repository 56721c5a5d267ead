/*
 * Draws notices, answers of the assistant and the lines of the duel's channel. Two of the cells
 * build on ChatCell, which draws the head and name, and add their own text; the other two put the
 * whole entry into a single rich text and have no head to fill. The purchase notice carries a row
 * id as its content and takes its link and the id of its words from that configuration row.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { RichText, register } from '../../../engine'
import { asWords, ComHolderItem } from '../../../ui'
import type { ChatInfo } from '../lines'
import { repalceEmot } from '../texts/emotes'
import { tipText } from '../texts/tips'
import { writeRich } from '../texts/writeRich'
import { ChatCell, type ChatListEntry } from './ChatCell'

const [NAME, WORDS, BODY] = ['#91541E', '#5E3A28', '#4b3734']

/** A notice without a speaker: it begins with the name of its channel. */
export class ChatPlainItem extends ComHolderItem<ChatListEntry> {
  override dataChanged(): void {
    const { type = 0, content } = this.data.vo
    // A line of type 2 takes its channel name from the text chat.2, and a line without a type from
    // chat.0.
    const channel = `<color=${NAME}>【${this.localized(`chat.${type}`)}】</color>`
    writeRich(this.get('lbContent', RichText), `${channel}<color=${WORDS}>${content}</color>`)
  }
}

/** Tells that a player has bought something rare; the link opens the shop. */
export class ChatSysItem extends ChatCell {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('lbLink', () => {
      const system = this.row?.system_id
      if (system) {
        zq.module.openModule(String(system))
      }
    })
  }

  private get row() {
    // Looked up again at each use, so it fits the line now in the cell. The row may be missing, so
    // callers read it with optional access.
    return zq.cfg.get('Charge').get('ChargeConfig').get(Number(this.line.content))
  }

  protected override drawLine({ content, params }: ChatInfo): void {
    // A missing row asks for tip 0, and a tip without a text leaves the words empty.
    const words = tipText(this.row?.broadcast_id ?? 0, params) ?? ''
    this.writeText('lbContent', `<color=${BODY}>${words}</color>`)
    // The content is also the picture's number: 12 shows gb_12.
    this.updateImg('imgBg', `picture@chat/gb_${content}`, false)
    this.setShown('lbLink', !!this.row?.system_id)
  }
}

/** An answer of the assistant. */
export class ChatHelpItem extends ChatCell {
  protected override drawLine({ content }: ChatInfo): void {
    this.updateLabel('lbContent', content)
  }
}

/** A line of the channel of the great duel. */
export class ChatDianFengtem extends ComHolderItem<ChatListEntry> {
  override dataChanged(): void {
    const { name, content, role_id = 0 } = this.data.vo
    const server = this.localized('chat.fu', GameUtils.roleID2SID(role_id))
    const speaker = `<color=${NAME}>${server}${asWords(name)}：</color>`
    // The speaker's colour is nested inside the body's, so the text after the name returns to the
    // body colour.
    writeRich(this.get('lbContent', RichText), `<color=${BODY}>${speaker}${repalceEmot(content)}</color>`)
  }
}

register('ChatPlainItem', ChatPlainItem)
register('ChatSysItem', ChatSysItem)
register('ChatHelpItem', ChatHelpItem)
register('ChatDianFengtem', ChatDianFengtem)
