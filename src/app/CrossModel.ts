import { BaseModel } from './BaseModel'
import { GmsMgr } from './GmsMgr'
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

  private cross: CrossData | null = null

  get crossData(): CrossData | null {
    return this.cross
  }

  set crossData(next: CrossData) {
    const before = this.cross ? identity(this.cross) : 0
    const after = identity(next)
    this.cross = next
    if (before && after && before !== after) {
      GmsMgr.dispatchEvent('CrossInfoChange')
    }
    GmsMgr.dispatchEvent('CrossInfoUpdate')
  }

  /** The season's place in a cycle of n seasons, from 1. @public */
  curPhase(n = 3): number {
    return (((this.cross?.season ?? 1) - 1) % n) + 1
  }

  checkSeasonOpen(): boolean {
    const now = zq.timer.getServerTime()
    return !!this.cross && this.cross.season_begin <= now && now < this.cross.season_end
  }
}
