// No view hosts it.
import { Handler } from '../../app/Handler'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { isRivalSlot } from '../../battle/slots'
import { register } from '../../engine'
import BaseUnit, { Facing } from './BaseUnit'
import type { DoneFlag } from './BattleScene'
import type { Place } from './positions'

/** Only acts, and tells when it has done so. */
export class SubUnit extends BaseUnit {
  readonly tag = 'Sub'
  idexPos: Place | null = null
  private done: DoneFlag | null = null

  override initVo(vo: PartnerUnitVO): void {
    this.initNode()
    this._vo = vo
    this.updateFileName(vo.skin)
    this.setDir(isRivalSlot(vo.idx) ? Facing.LEFT : Facing.RIGHT)
    this.updateScale(vo.scale)
    this.setFrameEventCall = Handler.create(this, this.finish)
    this.setPlayCompeletCall = Handler.create(this, (action: string) => {
      this.finish()
      this.PlayCompelet(action)
    })
  }

  /**
   * The flag is stored before the action starts, so that its callbacks find the one of this
   * caller.
   */
  onDateAction(action: string, loop = false, done: DoneFlag | null = null): void {
    this.done = done
    this.updateAction(action, loop, true)
  }

  /**
   * Frame event and end of the animation both lead here. The first one sets the flag and forgets
   * it, so the second can't touch it again.
   */
  private finish(): void {
    if (this.done) {
      this.done.value = true
      this.done = null
    }
  }

  /**
   * The first position given is kept as the home place; later moves leave it alone.
   */
  override setPosition(x: number, y: number): void {
    super.setPosition(x, y)
    this.idexPos ??= [x, y]
  }
}

register('SubUnit', SubUnit)
