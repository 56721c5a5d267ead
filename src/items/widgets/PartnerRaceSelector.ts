import { Handler } from '../../app/Handler'
import { register, TouchEventName } from '../../engine'
import { BaseViewComp, RdComp } from '../../ui'

/** on the rim, beside the sign */
const BADGE = [-10, -10] as const

type Callback = (...args: never[]) => unknown

/** The row of race buttons above lists of partners. The screen gives each place its meaning. */
export class PartnerRaceSelector extends BaseViewComp {
  private _selectedIndex = -1
  private handler: Handler | null = null

  override initEvents(): void {
    this.buttons.forEach((button, index) => {
      button.on(TouchEventName.End, () => this.setSelectedIndex(index), this)
    })
  }

  override initShow(): void {
    this.moveMark()
  }

  private get buttons() {
    return this.get('nodeRaces')?.children ?? []
  }

  get selectedIndex(): number {
    return this._selectedIndex
  }

  set selectedIndex(index: number) {
    this.setSelectedIndex(index)
  }

  /** `force` runs the handler also when the choice stays the same. */
  setSelectedIndex(index: number, force = false): void {
    if (force || index !== this._selectedIndex) {
      this._selectedIndex = index
      this.moveMark()
      this.handler?.runWith([index])
    }
  }

  private moveMark(): void {
    const button = this.buttons[this._selectedIndex]
    const mark = this.setShown('imgSelect', button !== undefined)
    if (mark && button) {
      // it lies among the buttons, so that it follows them
      button.addChild(mark, 0)
    }
  }

  /** Gets the index of the chosen button after its own arguments. */
  addClick(target: unknown, callback: Callback, args?: readonly unknown[]): void {
    this.handler?.recover()
    this.handler = Handler.create(target, callback, args)
  }

  /** A lock on the button: the screen refuses that choice. */
  setLocked(index: number, isLocked: boolean): void {
    const lock = this.buttons[index]?.getChild('imgLock')
    if (lock) {
      lock.active = isLocked
    }
  }

  /** Marks a race with a partner that can grow. */
  showGrown(index: number, value: boolean): void {
    const button = this.buttons[index]
    const badge = button && (button.getComponent(RdComp) ?? button.addComponent(RdComp))
    badge?.setOffset(BADGE).growthChange(Number(value))
  }

  override onDispose(): void {
    this.handler?.recover()
  }
}

register('PartnerRaceSelector', PartnerRaceSelector)
