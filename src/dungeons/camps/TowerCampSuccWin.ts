/*
 * Looks up the won barrier by the fight id in the window's data and offers the fight after it. An
 * id without a barrier gives no next fight.
 */
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { NextFightWin } from '../ladder/NextFightWin'
import { checkDay, fightBarrier } from './campFight'
import { TowerCampModel } from './TowerCampModel'
import type { BarrierRow } from './tables'

/** The result of a won barrier, from which the next fight may begin. */
export class TowerCampSuccWin extends NextFightWin {
  protected readonly autoKey = StorageKey.TowerCampAuto

  protected get seconds(): number {
    return TowerCampModel.ins.config.auto_fight[0] ?? 0
  }

  private get barrier(): BarrierRow | undefined {
    return zq.cfg
      .get('TowerCamp')
      .get('Barrier')
      .getByMap({ fight_id: Number(this._vdata.fightId) })[0]
  }

  protected override next(): (() => void) | null {
    const { camp = 0, id } = this.barrier ?? {}
    // Skipped without an id, because `floorAfter` called with the camp alone serves to find the
    // camp's next barrier, not the one after this fight.
    const row = id === undefined ? undefined : TowerCampModel.ins.floorAfter(camp, id)
    return row ? () => fightBarrier(row) : null
  }

  /** Midnight may have closed the tower. */
  protected override mayGoOn(): boolean {
    return checkDay(this.barrier?.camp ?? 0)
  }
}
