import { BaseModel } from './BaseModel'
import { GmsMgr } from './GmsMgr'
import { Known } from './reads'
import { zq } from './zq'

export interface CrossData {
  /** stage of the link between servers */
  link_step: number
  /** stage of the content */
  dlc: number
  next_dlc?: number
  season: number
  season_begin: number
  season_end: number
  /** days until each stage opens, the first at 0 */
  cross_step_days?: readonly number[]
}

const identity = (cross: CrossData): number => 100000 * cross.link_step + 1000 * cross.dlc + cross.season

/** The season that this server shares with others. */
export class CrossModel extends BaseModel {
  declare static readonly ins: CrossModel

  private readonly cross = new Known<CrossData | null>(null)

  get crossData(): CrossData | null {
    return this.cross.value
  }

  set crossData(next: CrossData) {
    const before = this.crossData ? identity(this.crossData) : 0
    const after = identity(next)
    this.cross.value = next
    if (before && after && before !== after) {
      GmsMgr.dispatchEvent('CrossInfoChange')
    }
    GmsMgr.dispatchEvent('CrossInfoUpdate')
  }

  /** The season's place in a cycle of n seasons, from 1. @public */
  curPhase(n = 3): number {
    return (((this.crossData?.season ?? 1) - 1) % n) + 1
  }

  checkSeasonOpen(): boolean {
    const { season_begin, season_end } = this.crossData ?? { season_begin: Number.POSITIVE_INFINITY, season_end: 0 }
    const now = zq.timer.getServerTime()
    return season_begin <= now && now < season_end
  }
}
