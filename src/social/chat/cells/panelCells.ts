/*
 * Draws the items of the chat's lists: emote tabs, emotes, partners to share and partners of
 * private talks. Each fills itself from its list entry in dataChanged, and the two kinds that show
 * a choice recolour themselves in onSelected. The cell of a private talk holds just the partner's
 * id; it asks ChatModel for the record and the red count, and faceOfPartner turns the record into
 * a name and head.
 */
import { models } from '../../../app/registry'
import { register } from '../../../engine'
import type { CardVO } from '../../../partners/CardVO'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseItem, XListItem } from '../../../ui'
import { ChatModel } from '../ChatModel'
import { ASSISTANT } from '../channels'
import type { ChatInfo, ChatPartner } from '../lines'
import type { EmojiRow } from '../tables'

const [CHOSEN, NOT_CHOSEN] = ['#441b0a', '#7a7162']
const [CHOSEN_NAME, NAME] = ['#fff6d9', '#d3edda']

/** A tab of the emote panel. */
export class ChatEmotTabItem extends XListItem<object> {
  override dataChanged(): void {
    // List positions begin at 0 and the texts at 1, so the first tab reads chat.emot1.
    this.updateLabel('lbTxt', this.localized(`chat.emot${(this.listId ?? 0) + 1}`))
    // Repaints the colours as well, so a tab with new data doesn't wait for the next change of
    // selection.
    this.onSelected(this.selected)
  }

  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    this.updateLabel('lbTxt', { colour: selected ? CHOSEN : NOT_CHOSEN })
    this.updateImg('tabImg', `skin#${selected ? 'rowOwn' : 'panelLight'}`, false)
  }
}

export class ChatEmotItem extends XListItem<number> {
  override dataChanged(): void {
    this.updateImg('tabImg', `chat2#emoji_${this.data}`, false)
  }
}

/**
 * An emote without a condition is open to everyone; one with a condition stays locked until
 * ChatModel gives a truthy value for its id.
 */
export const isLocked = ({ id, condition }: EmojiRow): boolean => !!condition && !ChatModel.ins.get(Number(id))

export class ChatBigEmotItem extends XListItem<EmojiRow> {
  override dataChanged(): void {
    this.updateImg('tabImg', `chat2#${this.data.id}`, false)
    this.setShown('imgLock', isLocked(this.data))
  }
}

/** A partner that the player may share. */
export class ChatBaseItem extends XListItem<CardVO> {
  override dataChanged(): void {
    const options = { lvVisible: true, canClick: false, showCreateEffect: false }
    // The display options go onto a clone, not onto the card that the list holds.
    this.get('BaseItem', BaseItem, { data: this.data.clone().carry(options) })
  }
}

interface Face {
  readonly name: string
  readonly head?: number
  readonly head_frame?: number
  readonly title?: number
}

/** The partner's name and head, from a line of the talk or from another screen's record. */
export function faceOfPartner(known: ChatInfo | ChatPartner | undefined): Face {
  // An entry with to_id is read as a line of the talk, anything else as a partner's record. With
  // nothing known the name is empty and there is no head.
  if (!known || !('to_id' in known)) {
    const { role_name = '', ...face } = (known ?? {}) as Partial<ChatPartner>
    return { ...face, name: role_name }
  }
  // A line sent to the player shows its speaker. In the player's own line the head would be the
  // player's, so just to_name is used. Comparing as strings lets 7 match '7'.
  const isFromHim = String(known.to_id) === String(models.RoleModel.role_id)
  const { head, head_frame, title } = known
  return isFromHim ? { name: known.name ?? '', head, head_frame, title } : { name: known.to_name ?? '' }
}

/** A partner of a private talk. */
export class ChatFriendItem extends XListItem<number | string> {
  override initEvents(): void {
    // The cell removes nothing itself; it reports the partner's id to whoever listens.
    this.setOnClickButton('btnClose', () => this.dispatchEvent('ChatCloseFri', this.data))
  }

  override dataChanged(): void {
    // The assistant gets its own mark and no close button, so that talk can't be closed from here.
    const isHelp = Number(this.data) === ASSISTANT
    const face = faceOfPartner(ChatModel.ins.getFriData(this.data))
    this.setShown('imgHelp', isHelp)
    this.setShown('btnClose', !isHelp)
    this.updateLabel('lbName', face.name)
    this.get('RoleIcon', RoleIcon)?.setHead(face)
    const count = ChatModel.ins.getRedNum(this.data)
    // The mark depends on the count: 0 hides it, 1 or more shows it.
    this.setShown('imgRed', count > 0)
    this.updateLabel('lbRed', count)
  }

  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    this.updateLabel('lbName', { colour: selected ? CHOSEN_NAME : NAME })
    this.setShown('imgChosen', selected)
  }
}

register('ChatEmotTabItem', ChatEmotTabItem)
register('ChatEmotItem', ChatEmotItem)
register('ChatBigEmotItem', ChatBigEmotItem)
register('ChatBaseItem', ChatBaseItem)
register('ChatFriendItem', ChatFriendItem)
