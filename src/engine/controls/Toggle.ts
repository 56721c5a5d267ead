import { Component } from '../component'
import { Node } from '../node'
import { register } from '../registry'
import type { TouchEvent } from '../touch'
import { Button } from './Button'

/** A button that stays down. The node hears 'toggle' with it whenever it changes. */
export class Toggle extends Button {
  static override readonly saved = ['mark', 'checked']
  private sign: Node | null = null
  private isChecked = false

  /** shown while the toggle is on */
  get mark(): Node | null {
    return this.sign
  }

  set mark(mark: Node | Component | null) {
    this.sign = mark === null || mark instanceof Node ? mark : mark.node
    this.showMark()
  }

  get checked(): boolean {
    return this.isChecked
  }

  set checked(checked: boolean) {
    if (checked !== this.isChecked) {
      this.setQuietly(checked)
      this.group?.changed(this)
      this.node.emit('toggle', this)
    }
  }

  /** sets the tick without an event */
  setQuietly(checked: boolean): void {
    this.isChecked = checked
    this.showMark()
  }

  get group(): ToggleGroup | null {
    return this.node.parent?.getComponent(ToggleGroup) ?? null
  }

  protected override clicked(event: TouchEvent): void {
    if (!this.isChecked || (this.group?.canBeEmpty ?? true)) {
      this.checked = !this.isChecked
    }
    super.clicked(event)
  }

  private showMark(): void {
    if (this.sign !== null) {
      this.sign.active = this.isChecked
    }
  }
}

/** Of the toggles that are its node's children only one is on. */
export class ToggleGroup extends Component {
  static override readonly saved = ['canBeEmpty']
  /** a tap on the one that is on switches it off */
  canBeEmpty = false

  get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponents(Toggle))
  }

  get chosen(): Toggle | null {
    return this.toggles.find((toggle) => toggle.checked) ?? null
  }

  changed(toggle: Toggle): void {
    if (toggle.checked) {
      for (const other of this.toggles) {
        if (other !== toggle) {
          other.checked = false
        }
      }
    }
  }
}

register('Toggle', Toggle)
register('ToggleGroup', ToggleGroup)
