/*
 * Fills a player's line into its bubble: first the bubble, then the body as the line's class_type
 * demands, then the quoted line if it can be found. Partner texts and big emotes may arrive late,
 * so their callbacks check that the cell still shows the same line. Links in the body go through
 * followLink, and a line without a class_type can be offered for copying.
 */
import { register } from '../../../engine'
import { setChatEmotImage } from '../../../ui'
import { ChatModel } from '../ChatModel'
import { ClassTypeEnum } from '../channels'
import { type ChatInfo, isQuoting } from '../lines'
import { repalceBigEmot, repalceEmot } from '../texts/emotes'
import { baZhuHelp, isRecordId, setShareContent, setSharePartner } from '../texts/shares'
import { ChatCell } from './ChatCell'
import { drawBubble, followLink, tellPartner } from './said'

const EMOTE = 32
const QUOTED = { emote: 26, scale: 0.7 }
/** room for a big emote that is still loading */
const ROOM = { width: 130, height: 128 }

/** A line of a player: text, emotes, a shared partner, a call for help, and the quoted line. */
export class ChatContentItem extends ChatCell {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('boxContnet', this.onHold, undefined, 2)
  }

  override dataCleared(): void {
    this.writeText('lbContent', '')
  }

  protected override drawLine(line: ChatInfo): void {
    drawBubble(this, line.qipao)
    this.drawBody(line)
    this.drawQuote(line)
  }

  // ---------------------------------------------------------------- text

  private drawBody(line: ChatInfo): void {
    const { class_type, content } = line
    if (class_type === ClassTypeEnum.partner) {
      // tellPartner may write twice, first what is known and then the loaded record, so each write
      // checks that the cell still lives and holds this line.
      tellPartner(line, (text) => this.isValid && this.data?.vo === line && this.writeBody(text))
    } else if (class_type === ClassTypeEnum.help || class_type === ClassTypeEnum.help2) {
      this.writeBody(baZhuHelp(line))
    } else {
      this.writeWithEmotes('lbContent', repalceEmot(content, EMOTE), 1, () => this.data?.vo === line)
    }
  }

  private writeBody(text: string): void {
    this.writeText('lbContent', text)?.links.set('onLinkClick', this.onLinkClick)
  }

  /** A big emote takes its room at once, and appears when it has loaded. */
  private writeWithEmotes(place: string, text: string, scale: number, isStill: () => boolean): void {
    const [isComing] = repalceBigEmot(text, scale, (found, _, _width, _height, asked) => {
      // The text that was asked for is compared too, so an answer to another request isn't written
      // here.
      if (this.isValid && asked === text && isStill()) {
        this.writeText(place, found)
      }
    })
    // In a quote the scale 0.7 makes the room 91 by 89.6 instead of 130 by 128, so the place is
    // held at the right size while the picture loads.
    const room = { src: '', width: ROOM.width * scale, height: ROOM.height * scale, align: 'top' }
    this.writeText(place, isComing ? setChatEmotImage(room) : text)
  }

  private drawQuote(line: ChatInfo): void {
    // A quoted line that ChatModel doesn't find counts as no quote, and the box is hidden.
    const quoted = isQuoting(line) ? ChatModel.ins.lineById(line.use_chat_id ?? '') : undefined
    this.setShown('boxQuote', !!quoted)
    if (quoted) {
      const text = quoteText(quoted)
      this.writeWithEmotes('lbQuote', text, QUOTED.scale, () => this.data?.vo === line)
    }
  }

  // ---------------------------------------------------------------- taps

  private onHold(): void {
    if (!this.line.class_type) {
      const { node } = this
      this.dispatchEvent('ChatBoxCopy', [node.worldPosition, this.line])
    }
  }

  /**
   * Reads the line at the time of the tap, so one handler serves whichever line the cell shows
   * then.
   */
  private readonly onLinkClick = (_event: unknown, param: string): void => followLink(this.line, param)
}

/** The text of a line for a quote. */
export function quoteText(line: ChatInfo): string {
  if (line.class_type !== ClassTypeEnum.partner) {
    return repalceEmot(line.content, QUOTED.emote)
  }
  const { content } = line
  // A quote makes do with the record that ChatModel gives now; unlike tellPartner it doesn't ask
  // battleMgr to load one.
  return isRecordId(content)
    ? setShareContent(ChatModel.ins.getRecord(content), false)
    : setSharePartner(content, false)
}

register('ChatContentItem', ChatContentItem)
