import { BaseUnitVO, type UnitData } from './BaseUnitVO'

const MAX_ENERGY = 99

/** A fairy or matrix slot of a team's stance: it acts, and hits don't reach it. */
export class SubUnitVO extends BaseUnitVO {
  sp = 0

  constructor(data?: UnitData) {
    super()
    if (data) {
      this.initData(data)
    }
  }

  override initData(data: UnitData): void {
    super.initData(data)
    this.isBeAct = data.isBeAct ?? false
    this.updateSp(data.sp ?? 0)
  }

  updateSp(value: number): void {
    this.sp = Math.min(Math.max(value, 0), MAX_ENERGY)
  }
}
