/*
 * Handles what the player types and sends in the chat window, and the wait between two lines. Text
 * reaches the box through `write`, which cuts it to the limit and remembers it in `before`, so
 * that `onTyped` can tell what was deleted. Sending runs from `send` to `say`, which empties the
 * input and starts the wait at once; a refusal undoes this in `takeBack`. The wait only runs down
 * while `second` is called once per second.
 */
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { EditBox, RichText } from '../../../engine'
import { listenToHost } from '../../../net/host/hostText'
import { SkeletonComponet, XButton } from '../../../ui'
import { coolDown } from '../ChatProxy'
import { quoteText } from '../cells/ChatContentItem'
import { type ChatInfo, NO_LINE } from '../lines'
import { MOST_LETTERS } from '../rules'
import { codeOf, repalceBigEmotTxt } from '../texts/emotes'
import { onceHeard } from '../texts/heard'
import { writeRich } from '../texts/writeRich'
import type { ChatWin } from './ChatWin'

const GUIDE_EFFECT = '51000202'
/** size of a big emote in the quoted line */
const BIG_EMOTE = 72

/**
 * Counts code points, not UTF-16 units: an emoji such as 😀 is 2 long as a string but counts as 1
 * here, just as in the cut made by `write`.
 */
const lengthOf = (text: string): number => [...text].length

/** The chat's input: the text, mentions and the quoted line. */
export class ChatInput {
  /** seconds until the player may speak again */
  banTime = 0
  private atPlayerStr = ''
  private quoted: ChatInfo | null = null
  /** the text before the last letter */
  private before = ''

  constructor(private readonly win: ChatWin) {}

  begin(content = '', guideEff = false): void {
    const { win } = this
    listenToHost(win, ['editChat'], () => this.onTyped())
    // the keyboard sends its text once more when it closes
    win.get('editChat')?.on('editing-return', () => win.scheduleOnce(() => this.send()), this)
    win.setOnClickButton('btnSend', () => this.send())
    win.setOnClickButton('btnCloseQuote', () => this.quote(null))
    this.write(content)
    if (guideEff) {
      zq.display.addSkeleton(GUIDE_EFFECT, win.setShown('boxGuide', true), {
        actName: 'effect',
        isAutoPlay: true,
        loop: true,
      })
    }
  }

  private get box(): EditBox | null {
    return this.win.get('editChat', EditBox)
  }

  private get limit(): number {
    return zq.cfg.get('Tips').get('ChatConfig').word_limit
  }

  setHint(text: string): void {
    this.win.get('editChat', EditBox, { placeholder: text })
  }

  // ---------------------------------------------------------------- writing

  private onTyped(): void {
    const text = this.box?.text ?? ''
    const { atPlayerStr } = this
    const isCut = atPlayerStr !== '' && this.before.includes(atPlayerStr) && !text.includes(atPlayerStr)
    this.write(isCut && text.length < this.before.length ? this.before.replace(atPlayerStr, '') : text)
    if (isCut) {
      this.atPlayerStr = ''
    }
    this.win.suggest(this.box?.text ?? '')
  }

  write(text: string): void {
    const { box } = this
    if (box) {
      box.text = [...text].slice(0, this.limit).join('')
      this.before = box.text
      this.win.updateLabel('lbCount', `(${lengthOf(box.text)}/${MOST_LETTERS})`)
    }
  }

  /** Adds a mention, which is deleted as a whole when one of its letters is deleted. */
  insertChatInfo(text: string): void {
    this.atPlayerStr = text
    this.write(`${this.box?.text ?? ''}${text}`)
  }

  insertEmote(emote: number): void {
    const text = this.box?.text ?? ''
    const next = `${text}${codeOf(emote)}`
    // Only a full input gives a message. A code that doesn't fit any more is left out whole,
    // because `write` would cut it in two: with a limit of 50 and 48 letters, a code of four
    // letters adds nothing.
    if (lengthOf(text) >= this.limit) {
      zq.module.toast('chat.ztsx', true)
    } else if (lengthOf(next) <= Math.min(MOST_LETTERS, this.limit)) {
      this.write(next)
    }
  }

  quote(line: ChatInfo | null): void {
    this.quoted = line
    this.win.setShown('boxQuoteInput', !!line)
    if (line) {
      const [, text] = repalceBigEmotTxt(quoteText(line), BIG_EMOTE)
      writeRich(this.win.get('lbQuoteInput', RichText), `<color=#7A7162>“${text}”</color>`)
    }
  }

  // ---------------------------------------------------------------- sending

  private send(): void {
    this.win.setShown('boxGuide', false)?.getComponent(SkeletonComponet)?.dispose()
    const text = this.box?.text ?? ''
    if (text === '') {
      zq.module.toast('chat.noContent', true)
    } else if (text.trim() !== '') {
      this.say(text)
    }
  }

  /** Sends a line; also shares, which have no text. */
  say(content: string, class_type = 0, partner_code = 0): void {
    if (this.banTime > 0) {
      zq.module.toast(Tip.speaksTooSoon, true, [this.banTime])
      return
    }
    // Read before `quote(null)` clears it, since both the request and a later `takeBack` need it.
    const { quoted } = this
    const saying = { use_id: quoted?.id || NO_LINE, class_type, partner_code }
    // a big emote is a line of its own: the text in the input stays
    const isWritten = class_type === 0 && content === this.box?.text
    if (isWritten) {
      this.atPlayerStr = ''
      this.write('')
    }
    this.quote(null)
    // The wait starts before the answer comes, so a second click in the meantime is turned down
    // above.
    this.banTime = coolDown()
    this.drawButton()
    this.win.whenAnswered(
      () => this.win.say(content, saying),
      (state) => state !== 'done' && this.takeBack(isWritten ? content : '', quoted),
    )
  }

  /** After a refusal the text returns to the input, unless the player has typed something new. */
  private takeBack(words: string, quoted: ChatInfo | null): void {
    this.banTime = 0
    this.drawButton()
    // `words` is empty for shares and big emotes, so nothing returns to the input for them, not
    // even the quote.
    if (words !== '' && this.box?.text === '') {
      this.write(words)
      this.quote(quoted)
      onceHeard(this.win, words, () => this.forget(words))
    }
  }

  private forget(words: string): void {
    // Anything typed since then stays, together with its quote.
    if (this.box?.text === words) {
      this.write('')
      this.quote(null)
    }
  }

  second(): void {
    if (this.banTime > 0) {
      this.banTime--
      this.drawButton()
    }
  }

  private drawButton(): void {
    const { banTime, win } = this
    const button = win.get('btnSend', XButton)
    button?.setBtnLabel(banTime > 0 ? `${banTime}s` : win.localized('common.send')).setGrayScale(banTime > 0)
  }
}
