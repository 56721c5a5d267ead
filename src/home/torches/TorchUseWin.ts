/*
 * Asks for a count and hands it to the function that the opener passed in, then closes. It sends
 * no request itself; the stepper holds the count and limits it by the number of items held.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { CountStepper } from '../../items/use/CountStepper'
import { BaseItem, BaseWinComp } from '../../ui'
import { held, nameOf } from './torchRows'

export interface TorchUse {
  readonly itemId: number
  /** the number at first; all torches when it is missing */
  readonly num?: number
  /** torch */
  readonly id: number
  /**
   * Called with self as its this and once more as the last argument, so an unbound method can be
   * passed.
   */
  readonly callBack: (count: number, id: number, self: unknown) => void
  readonly self: unknown
}

const CONTROLS = { add: 'btnAdd', sub: 'btnSub', min: 'btnMin', max: 'btnMax', box: 'edbCount' } as const

/** Lets the player choose how many torches to use. */
export class TorchUseWin extends BaseWinComp<TorchUse> {
  private stepper!: CountStepper

  override initEvents(): void {
    const { itemId } = this._vdata
    // The limit stays at 1 even if nothing is held.
    this.stepper = new CountStepper(this, { controls: CONTROLS, most: () => Math.max(1, held(itemId)) })
    this.setOnClickButton('btnUse', this.onUse)
  }

  override initView(): void {
    const { itemId, num } = this._vdata
    this.get('item', BaseItem, { data: GameUtils.createOneProp([itemId, 1]) })
    this.keepDrawn(this.drawHeld)
    // A num of 0 counts as missing too: with 7 held and no num, the stepper starts at 7.
    this.stepper.start(num || this.stepper.most)
  }

  private drawHeld(): void {
    const { itemId } = this._vdata
    this.updateLabel('labCount', `${this.localized('act.has', [nameOf(itemId)])}${held(itemId)}`)
  }

  private onUse(): void {
    const { callBack, id, self } = this._vdata
    // With a count of 0 the window just closes, and the callback isn't called.
    if (this.stepper.count > 0) {
      callBack.call(self, this.stepper.count, id, self)
    }
    this.close()
  }
}

register('TorchUseWin', TorchUseWin)
