import { GmsMgr } from '../../app/GmsMgr'
import { Component, Label, RichText, register, type TouchEvent } from '../../engine'
import { language } from '../../framework/language'

/** Dots that come and go behind the words for something that takes time. */
export class LabelQmitCom extends Component {
  private text = ''
  private dots = 3
  private isRunning = false

  override start(): void {
    this.schedule(this.step, 1)
  }

  /** @public */
  setFormat(text: string, dots: number): void {
    this.text = text
    this.dots = dots
    this.isRunning = true
    this.write(text)
  }

  /** The words stay as they are now. @public */
  removeQmit(): void {
    this.isRunning = false
  }

  private step(): void {
    const shown = this.getComponent(Label)?.text ?? ''
    if (this.isRunning) {
      this.write(shown.length >= this.text.length + this.dots ? this.text : `${shown}.`)
    }
  }

  private write(text: string): void {
    const label = this.getComponent(Label)
    if (label) {
      label.text = text
    }
  }
}

/** Fills a text from the language table. */
export class LocalizedLabel extends Component {
  static override readonly saved: readonly string[] = ['key']
  private _key = ''

  get key(): string {
    return this._key
  }

  set key(key: string) {
    this._key = key
    if (this.hasLoaded) {
      this.write()
    }
  }

  override onLoad(): void {
    this.write()
  }

  private write(): void {
    if (!language.ready) {
      language.init('zh')
    }
    const label = this.getComponent(Label) ?? this.getComponent(RichText)
    if (label) {
      label.text = language.t(this._key)
    }
  }
}

type LinkMethod = (event: TouchEvent, param: string) => void

/** A view whose methods links may call: `static readonly links = ['onClickName']`. */
interface LinkOwner {
  readonly links?: readonly string[]
}

/**
 * Leads the links of a rich text to the view that owns it. Texts come from servers and players: only methods that the
 * view's class offers for links are called, a link of any other name does nothing.
 */
export class RichEventComp extends Component {
  private receiver: object | null = null

  override start(): void {
    this.connect()
  }

  setReceiver(receiver: object | null): this {
    this.receiver = receiver
    this.connect()
    return this
  }

  private connect(): void {
    const { receiver } = this
    const rich = this.getComponent(RichText)
    for (const name of (receiver?.constructor as LinkOwner | undefined)?.links ?? []) {
      const method = (receiver as { [name: string]: unknown })[name]
      if (typeof method === 'function') {
        rich?.links.set(name, (event, param) => (method as LinkMethod).call(receiver, event, param))
      }
    }
  }
}

/** Tells the whole client of taps on a text's links, for texts without a view of their own. */
export class RichTextClickHandler extends Component {
  override start(): void {
    this.getComponent(RichText)?.links.set('onClick', (event, param) => this.onClick(event, param))
  }

  onClick(_event: TouchEvent, param: string): void {
    GmsMgr.dispatchEvent('GlobalRichTextClickEvent', param)
  }
}

register('LabelQmitCom', LabelQmitCom)
register('LocalizedLabel', LocalizedLabel)
register('RichEventComp', RichEventComp)
register('RichTextClickHandler', RichTextClickHandler)
