import type { PartnerUnitVO } from '../PartnerUnitVO'
import type { PartnerUnit } from '../scene/PartnerUnit'

/** Set when a unit has arrived. One that is taken off the scene on its way is waited for no longer. */
export class Walk {
  value = false
  private vo: PartnerUnitVO | null = null

  constructor(private unit: PartnerUnit | null = null) {
    this.vo = unit?.vo ?? null
  }

  /** already there, or nobody walks */
  static done(): Walk {
    const walk = new Walk()
    walk.value = true
    return walk
  }

  get isOver(): boolean {
    const { unit, vo } = this
    return this.value || (unit !== null && (!unit.isValid || unit.vo !== vo))
  }
}
