import type { Message } from '../../../proto'
import { zq } from '../../app/zq'
import { ClimbModel } from '../climb/ClimbModel'
import { isBoxWaiting, tree } from '../climb/climbs'
import { FusangTreeVal } from './FusangTreeVal'

const { Keys, Red } = FusangTreeVal

export type Gathered = Message<'Res_Climb_Gathered'>['reward'][number]

/** The tree. From its first floor on awards gather by themselves. */
export class FusangTreeModel extends ClimbModel {
  declare static readonly ins: FusangTreeModel

  protected readonly climb = tree
  private gathered: readonly Gathered[] = []

  override onSetMetaData(key: number, previous?: number | string): void {
    super.onSetMetaData(key, previous)
    if (key === Keys.level || key === Keys.awardState) {
      this.checkRed(Red.passAward)
    }
  }

  getCfg<Name extends 'TreeLayer' | 'TreeReward' | 'Config'>(name: Name) {
    return zq.cfg.get('Tree').get(name)
  }

  // ---------------------------------------------------------------- what gathers

  get gjAwards(): Gathered[] {
    return [...this.gathered]
  }

  setGjAwards(awards: readonly Gathered[]): void {
    this.gathered = [...awards]
  }

  getOnlineMaxTime(): number {
    return this.getCfg('Config').time_max
  }

  /** Seconds for which awards have gathered. */
  getOnlineTime(): number {
    const since = this.get(Keys.start_time)
    return since ? Math.min(zq.timer.getServerTime() - since, this.getOnlineMaxTime()) : 0
  }

  getLeftOfflineTime(): number {
    return this.getOnlineMaxTime() - this.getOnlineTime()
  }

  // ---------------------------------------------------------------- badges

  override checkRed(badge?: number): void {
    super.checkRed(badge)
    const lights = {
      [Red.passAward]: () => isBoxWaiting(tree),
      [Red.award_full]: () => this.getLeftOfflineTime() <= 0,
    }
    for (const [id, isLit] of Object.entries(lights)) {
      if (badge === undefined || badge === Number(id)) {
        zq.rd.setRdTimes(Number(id), Number(isLit()))
      }
    }
  }
}
