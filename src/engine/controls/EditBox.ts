/*
 * Holds a text the player can edit and shows it through one or two labels. A tap that ends on the
 * node leads to focus(), which hides the labels and hands the box as a Field to game.keyboard.
 * Input comes back through typed(), returned() and ended(), which pass it on as events of the
 * node. Texts from code and from the keyboard both go through allowed(), and show() alone writes
 * to the labels.
 */
import { Component } from '../component'
import { game } from '../director'
import { Label } from '../draw/Label'
import type { Field } from '../keyboard'
import type { Rect } from '../math'
import { register } from '../registry'
import { type TouchEvent, TouchEventName } from '../touch'

/** A place to write. Its node hears 'editing-began', 'text-changed', 'editing-return' and 'editing-ended'. */
export class EditBox extends Component implements Field {
  static override readonly saved = [
    'label',
    'hint',
    'placeholder',
    'maxLength',
    'multiline',
    'password',
    'numeric',
    'text',
  ]
  /** letters at most; no limit when not above 0 */
  maxLength = 0
  multiline = false
  numeric = false
  private shown: Label | null = null
  private hintLabel: Label | null = null
  private written = ''
  private wanted = ''
  private isSecret = false
  private isOpen = false

  /** shows the text; the hint as well, when there is no label for it */
  get label(): Label | null {
    return this.shown
  }

  set label(label: Label | Component['node'] | null) {
    this.shown = label instanceof Label || label === null ? label : label.getComponent(Label)
    this.show()
  }

  get hint(): Label | null {
    return this.hintLabel
  }

  set hint(label: Label | Component['node'] | null) {
    this.hintLabel = label instanceof Label || label === null ? label : label.getComponent(Label)
    this.show()
  }

  get text(): string {
    return this.written
  }

  /**
   * Emits no 'text-changed', unlike typed(). The limits are those set at this moment: a later
   * change of maxLength cuts nothing until the next text comes in.
   */
  set text(text: string) {
    this.written = this.allowed(String(text ?? ''))
    this.show()
  }

  get placeholder(): string {
    return this.wanted
  }

  set placeholder(placeholder: string) {
    this.wanted = placeholder
    this.show()
  }

  get password(): boolean {
    return this.isSecret
  }

  set password(password: boolean) {
    this.isSecret = password
    this.show()
  }

  get editing(): boolean {
    return this.isOpen
  }

  get size(): number {
    return this.shown?.size ?? 24
  }

  get colour(): string {
    return this.shown?.colour ?? '#ffffff'
  }

  /**
   * A font that is not a string comes out as '', as does a missing label.
   */
  get font(): string {
    return typeof this.shown?.font === 'string' ? this.shown.font : ''
  }

  get align(): 'left' | 'centre' | 'right' {
    return this.shown?.align ?? 'left'
  }

  worldBox(): Rect {
    return (this.shown?.node ?? this.node).worldBox()
  }

  override onEnable(): void {
    this.node.on(TouchEventName.Start, this.hold, this)
    this.node.on(TouchEventName.End, this.open, this)
    this.show()
  }

  override onDisable(): void {
    this.node.offTarget(this)
    this.close()
  }

  /** the player may write */
  focus(): void {
    if (!this.isOpen) {
      // Set before the event goes out, so that a listener calling focus() again changes nothing.
      this.isOpen = true
      this.show()
      this.node.emit('editing-began', this)
      game.keyboard?.open(this)
    }
  }

  close(): void {
    if (this.isOpen) {
      game.keyboard?.close(this)
      // Does nothing once isOpen is false, so 'editing-ended' goes out once even if the keyboard
      // calls ended() while it closes.
      this.ended()
    }
  }

  // ---------------------------------------------------------------- from the keyboard

  typed(text: string): void {
    const allowed = this.allowed(text)
    // Compared after the limits: with maxLength 3 and 'abc' written, typing 'abcd' gives 'abc'
    // again and no event.
    if (allowed !== this.written) {
      this.written = allowed
      this.show()
      this.node.emit('text-changed', this)
    }
  }

  returned(): void {
    this.node.emit('editing-return', this)
  }

  ended(): void {
    if (this.isOpen) {
      this.isOpen = false
      this.show()
      this.node.emit('editing-ended', this)
    }
  }

  private hold(event: TouchEvent): void {
    event.stop()
  }

  private open(event: TouchEvent): void {
    event.stop()
    this.focus()
  }

  /**
   * Letters outside the basic plane count once, and are never cut in half. Chinese keyboards can write digits in full width,
   * which no code reads as numbers.
   */
  private allowed(text: string): string {
    // Normalised before the cut, as one sign can become several: '㎏' turns into 'kg' and counts as
    // two.
    const plain = this.numeric ? text.normalize('NFKC') : text
    const lines = this.multiline ? plain : plain.replace(/[\p{Cc}\u2028\u2029]+/gu, '')
    return this.maxLength > 0 ? [...lines].slice(0, this.maxLength).join('') : lines
  }

  /** while the player writes, the keyboard's own field is seen */
  private show(): void {
    const { shown, hintLabel, written } = this
    const words = this.isSecret ? '•'.repeat([...written].length) : written
    const isEmpty = written === ''
    if (hintLabel !== null) {
      // An empty placeholder leaves the words the label already has.
      hintLabel.text = this.wanted || hintLabel.text
      hintLabel.enabled = isEmpty && !this.isOpen
    }
    if (shown !== null) {
      shown.enabled = !this.isOpen
      // The placeholder stands in for the text only without a hint label, and is not turned into
      // dots.
      shown.text = isEmpty && hintLabel === null ? this.wanted : words
    }
  }
}

register('EditBox', EditBox)
