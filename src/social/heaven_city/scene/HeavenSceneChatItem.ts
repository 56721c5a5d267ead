/*
 * Turns one chat line into the text of a bubble. The class type of the line chooses the source: a
 * partner text that comes through a callback, a help text, a fixed text for shares, or the typed
 * words with their emotes. All of them end in write, which fills the rich text and connects its
 * links. The scene item that owns the bubble reads isGuKG and boxHeight to stack it among others.
 */
import { RichText, register } from '../../../engine'
import { BaseViewComp, setChatEmotImage } from '../../../ui'
import type { Word } from '../../../ui/blocks/texts'
import { drawBubble, followLink, tellPartner } from '../../chat/cells/said'
import { ClassTypeEnum } from '../../chat/channels'
import type { ChatInfo } from '../../chat/lines'
import { repalceBigEmot, repalceEmot } from '../../chat/texts/emotes'
import { getStrThreePoint } from '../../chat/texts/length'
import { baZhuHelp } from '../../chat/texts/shares'
import { writeRich } from '../../chat/texts/writeRich'
import type { StackedBubble } from './stack'

const LONGEST = 40
const EMOTE = 28
/** texts for shares, which have no words of their own */
const SHARED: { readonly [kind: number]: Word | undefined } = {
  [ClassTypeEnum.lineUp]: 'chat.fxzr',
  [ClassTypeEnum.battle]: 'chat.zhanji',
}
/** the place of a big emote, also while it is loading */
const ROOM = { src: '', width: 130, height: 128, align: 'top' } as const

/** A chat line above its speaker's head. */
export class HeavenSceneChatItem extends BaseViewComp<ChatInfo> implements StackedBubble {
  isGuKG = false

  override initEvents(): void {
    this.setOnClickButton('boxContnet', this.onHold, undefined, 2)
  }

  override initShow(): void {
    const line = this._vdata
    // A line without a class type counts as plain text.
    const shared = SHARED[line.class_type ?? ClassTypeEnum.text]
    drawBubble(this, line.qipao)
    if (line.class_type === ClassTypeEnum.partner) {
      // The text may arrive after the bubble has been dropped, so validity is checked before
      // writing.
      tellPartner(line, (text) => this.isValid && this.write(text))
    } else if (line.class_type === ClassTypeEnum.help || line.class_type === ClassTypeEnum.help2) {
      this.write(baZhuHelp(line))
    } else if (shared) {
      this.write(this.localized(shared, ''))
    } else {
      this.writeWords(line.content)
    }
  }

  get boxHeight(): number {
    // A missing box gives 0, which the stacking replaces with a default height.
    return this.get('boxContnet')?.height ?? 0
  }

  private writeWords(content: string): void {
    // The line is shortened before emotes are replaced, so the limit of 40 applies to the typed
    // text and not to the longer markup.
    const text = repalceEmot(getStrThreePoint(content, LONGEST), EMOTE)
    const [isBig] = repalceBigEmot(text, 1, (found) => this.isValid && this.write(found))
    this.isGuKG = !!isBig
    // A big emote first gets an empty image of its final size, so the box doesn't jump when the
    // callback above writes the real one.
    this.write(isBig ? setChatEmotImage(ROOM) : text)
  }

  private write(text: string): void {
    const rich = this.get('lbContent', RichText)
    writeRich(rich, text)
    rich?.links.set('onLinkClick', (_event, param) => followLink(this._vdata, param))
  }

  private onHold(): void {
    // Copying is offered just for lines without a class type or with type 0; shares and other
    // special lines ignore the press.
    if (!this._vdata.class_type) {
      this.dispatchEvent('ChatBoxCopy', [this.node.worldPosition, this._vdata])
    }
  }
}

register('HeavenSceneChatItem', HeavenSceneChatItem)
