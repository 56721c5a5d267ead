import type { Handler } from '../../app/Handler'
import { Layout, register, Toggle } from '../../engine'
import { type Callback, replaced } from '../lists/core/handlers'
import { BaseViewComp } from '../views/BaseViewComp'
import { XButton } from './XButton'

const LABEL_LEFT = 26

/** A check box with words; all of it can be tapped. */
export class XToggle extends BaseViewComp {
  private handler: Handler | null = null
  private isTicked = false

  private get box(): Toggle | null {
    return this.get('Toggle', Toggle)
  }

  get isChecked(): boolean {
    return this.isTicked
  }

  set isChecked(isChecked: boolean) {
    this.isTicked = isChecked
    const { box } = this
    if (box !== null) {
      box.setQuietly(isChecked)
    }
  }

  override initShow(): void {
    const { box } = this
    if (box !== null) {
      // the whole widget is the button
      box.enabled = false
      box.setQuietly(this.isTicked)
    }
    const button = this.node.getComponent(XButton) ?? this.node.addComponent(XButton)
    this.setOnClickButton(button, this.onTap)
  }

  private onTap(): void {
    this.isChecked = !this.isTicked
    this.handler?.runWith({ isChecked: this.isTicked })
  }

  /** for the event of the tick box itself @public */
  onClickToggle(toggle: Toggle): void {
    this.isTicked = toggle.checked
    this.handler?.runWith({ isChecked: this.isTicked })
  }

  /** the handler gets { isChecked } */
  setOnClickToggle(handler: Callback | null): this {
    this.handler = replaced(this.handler, handler)
    return this
  }

  /** `left`: how far the words lie from the left edge, when not as usual */
  setLabel(text: string, colour?: string, left = LABEL_LEFT): this {
    const label = this.updateLabel('xtxt', text)
    if (label !== null && colour) {
      label.colour = colour.startsWith('#') ? colour : `#${colour}`
    }
    const layout = label?.getComponent(Layout)
    if (layout && left !== LABEL_LEFT) {
      layout.pin = { left }
    }
    return this
  }

  override onDispose(): void {
    this.handler?.recover()
    this.handler = null
  }
}

register('XToggle', XToggle)
