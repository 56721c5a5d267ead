/*
 * Keeps the player's climb as numbered values and derives from them what is due, what comes next
 * and which badges are lit. The windows read these getters instead of keeping copies, and a
 * changed value is announced as KunlunModelUpdate.
 */
import { BaseModel } from '../../app/BaseModel'
import { GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import type { TrackRow } from '../../commerce/privileges/tables'
import { storage } from '../../framework'
import { hasFloor, passRows } from './floors'
import { KunlunVar } from './KunlunVar'
import type { PassRow } from './tables'

const { Keys, Red, claimed } = KunlunVar

/**
 * A function, so that the table is looked up at the time of use and not while the module loads.
 */
const tracks = () => zq.cfg.get('Privilege').get('ProhibitWelfare')

/** The player's progress in the kunlun climb, and the claimed awards. */
export class KunlunModel extends BaseModel {
  declare static readonly ins: KunlunModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(KunlunVar._default, notify)
  }

  override setData(key: number, value: number | string, notify = true): void {
    // Has to be compared before super.setData, which replaces the old value. Values set before the
    // game is entered raise no KunlunModelUpdate, and neither does setting an equal value.
    const isNew = this.get(key) !== value
    super.setData(key, value, notify)
    if (isNew && GlobalVar.isEnterGame) {
      zq.gms.dispatchEvent('KunlunModelUpdate', { key, value })
    }
  }

  get progress(): number {
    return this.get(Keys.Progress) ?? 0
  }

  isPassClaimed({ id }: PassRow): boolean {
    // The flag of award 1 has the key 10001; a key that was never set counts as not claimed.
    return (this.get(claimed + id) ?? 0) !== 0
  }

  /** The player has won a floor, and today's award is not claimed yet. */
  get isDayDue(): boolean {
    return hasFloor(this.progress) && !this.get(Keys.DayAward)
  }

  getNextPassAwardsCfg(progress = this.progress): PassRow | undefined {
    // Takes the first match in table order, so rows have to ascend by `explore`. An award for
    // exactly the reached floor is no longer "next".
    return passRows().find(({ explore }) => explore > progress)
  }

  /** The next award of the tracks that are sold. */
  getNextOrderAwardsCfg(progress = this.progress): TrackRow | undefined {
    return tracks()
      .values.flatMap((track) => track.values)
      .find(({ exp }) => exp > progress)
  }

  /** `ownOnly`: only checks whether an award is left for the player. */
  checkActOpen(ownOnly = false): boolean {
    // The last row of the last track stands for the end of all tracks. With `ownOnly` the result
    // rests on Privilege6Model alone.
    const last = tracks().getLast()?.getLast()
    const isAhead = !ownOnly && !!last && last.exp > this.progress
    return isAhead || models.Privilege6Model.getPrivilegeAllOpen()
  }

  protected override checkRed(): void {
    const { progress } = this
    // Opening a fight from KunlunWin sets the stored mark, so this badge goes out even before a
    // floor is won.
    const hasBegun = hasFloor(progress) || storage.getNumber(StorageKey.KunlunFirstTime) !== 0
    const isDue = (row: PassRow) => row.explore <= progress && !this.isPassClaimed(row)
    zq.rd.setRdTimes(Red.first, Number(!hasBegun))
    zq.rd.setRdTimes(Red.day, Number(this.isDayDue))
    zq.rd.setRdTimes(Red.pass, Number(passRows().some(isDue)))
  }
}
