import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import type { PartnerUnit } from '../scene/PartnerUnit'

/**
 * Set when a unit has arrived. One that is taken off the scene on its way is waited for no longer, nor one that has
 * been put somewhere else, as a revived unit is.
 */
export class Walk {
  value = false
  /** the tween that moves it */
  way: { readonly running: boolean } | undefined = undefined
  private vo: PartnerUnitVO | null = null

  constructor(private unit: PartnerUnit | null = null) {
    this.vo = unit?.vo ?? null
  }

  /** a walk that is over from the start */
  static done(): Walk {
    const walk = new Walk()
    walk.value = true
    return walk
  }

  get isOver(): boolean {
    const { unit, vo } = this
    return this.value || this.way?.running === false || (unit !== null && (!unit.isValid || unit.vo !== vo))
  }
}
