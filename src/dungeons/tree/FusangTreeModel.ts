/*
 * Holds the awards that have gathered on the tree and works out how long they have been gathering.
 * The time isn't counted here: it follows from the server's clock and a stored start, so it stays
 * right while no view is open.
 */
import type { Message } from '../../../proto'
import { zq } from '../../app/zq'
import { ClimbModel } from '../climb/ClimbModel'
import { isBoxWaiting, tree } from '../climb/climbs'
import { FusangTreeVal } from './FusangTreeVal'

const { Keys, Red } = FusangTreeVal

export type Gathered = Message<'Res_Climb_Gathered'>['reward'][number]

/** The tree. Once the player has won its first floor, awards gather by themselves. */
export class FusangTreeModel extends ClimbModel {
  declare static readonly ins: FusangTreeModel

  protected readonly climb = tree
  private gathered: readonly Gathered[] = []

  getCfg<Name extends 'TreeLayer' | 'TreeReward' | 'Config'>(name: Name) {
    return zq.cfg.get('Tree').get(name)
  }

  // ---------------------------------------------------------------- gathered awards

  get gjAwards(): Gathered[] {
    // Copied on the way out as on the way in, so a caller that sorts or empties its list leaves
    // the model's own untouched.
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
    // Without a start the time is 0. With a start 500 seconds ago and a maximum of 300 it is 300,
    // so the time left stops at 0.
    return since ? Math.min(zq.timer.getServerTime() - since, this.getOnlineMaxTime()) : 0
  }

  getLeftOfflineTime(): number {
    return this.getOnlineMaxTime() - this.getOnlineTime()
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    super.checkRed()
    zq.rd.setRdTimes(Red.passAward, Number(isBoxWaiting(tree)))
    // Number gives 1 or 0, so a check also clears a badge whose condition has ended.
    zq.rd.setRdTimes(Red.award_full, Number(this.getLeftOfflineTime() <= 0))
  }
}
