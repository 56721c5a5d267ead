/*
 * Keeps the progress and the used sweeps of the resource dungeons, and derives from them the
 * barriers' states, the prices of the remaining sweeps, and the badges. Each number lies under a
 * base plus the dungeon's type: the progress of type 3 is under 20 + 3 = 23. The page, its tabs
 * and its barriers read their state here. The fields passId and lastIdx carry the last fight and
 * its tab over to the next opening of the page.
 */
import { BaseModel } from '../../app/BaseModel'
import type { ModuleRecord } from '../../app/BaseModuleData'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { uiidOf } from '../../ui/names'
import { progressOn } from '../ladder/rules'
import { isFree, pricesLeft } from '../sweeps'
import { DemonPageType, DemonVal } from './DemonVal'
import { PRIVILEGES, type Sweeps, sweepsOfDay } from './sweepsOfDay'
import type { DemonConfig, DemonRow, DemonTabRow } from './tables'

const { Keys, Red, State } = DemonVal
/** the highest level of the player's equipment */
export const TEMPERED = 802205

export interface DemonTab extends DemonTabRow {
  readonly rdID: number
  /** progress that the player's equipment needs for this tab */
  readonly limit: number
}

/** Dungeons for resources of growth. Their barriers are won one after the other. */
export class DemonModel extends BaseModel {
  declare static readonly ins: DemonModel

  /** barrier of the last fight, until the animation of the next one has been played */
  passId = 0
  /** tab with which the page opens */
  lastIdx = 0

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(DemonVal._default, notify)
  }

  override get<T extends number | string = number>(key: number): T {
    // A key without a value reads as 0. Types 5 and 6 rely on this, as the defaults cover only
    // types 1 to 4.
    return (super.get<T>(key) || 0) as T
  }

  getPro(type: number): number {
    return this.get(DemonVal.Progress + type)
  }

  getSweep(type: number): number {
    // Ordinary sweeps and those from privileges have separate counters: 3 under key 12 and 1 under
    // key 32 make 4 for type 2.
    return this.get(DemonVal.Sweep + type) + this.get(DemonVal.Privilege + type)
  }

  getState(type: number, id: number): number {
    // If barrier 5 was the last one won, 4 is cleared, 5 is last, 6 is next and 7 is locked. Only
    // the last one can be swept.
    const passed = progressOn(type, this.getPro(type))
    if (id === passed + 1) {
      return State.next
    }
    return id > passed ? State.locked : id === passed ? State.last : State.cleared
  }

  // ---------------------------------------------------------------- tables

  getConfig(): DemonConfig {
    return zq.cfg.get('DemonKing').get('Config')
  }

  getCfgsByType(type: number): readonly DemonRow[] {
    return zq.cfg.get('DemonKing').get('Barrier').getByMap({ type })
  }

  getNextCfg(): DemonRow | null {
    return this.barrier(this.passId + 1)
  }

  barrier(id: number): DemonRow | null {
    const rows = zq.cfg.get('DemonKing').get('Barrier')
    // The barrier after a dungeon's final one may have no row, so has is asked first and the
    // answer is null.
    return rows.has(id) ? rows.get(id) : null
  }

  getOpenList(): DemonTab[] {
    const limit = zq.cfg.get('Equip').get('Config').quench_unlock ?? 0
    // Copied first, because sort reorders an array in place and the table must keep its own order.
    return [...zq.cfg.get('DemonKing').get('CopyModel').values]
      .sort((a, b) => a.index - b.index)
      .map((row) => ({ ...row, rdID: Red.tab + row.id, limit: row.id === DemonPageType.cuilian ? limit : 0 }))
  }

  // ---------------------------------------------------------------- open dungeons

  checkOpen(type: number): boolean {
    return GameUtils.checkOpenLimit(`${uiidOf('DemonPage')}#${type}`, false)
  }

  checkOpenAndPassOne(type: number): boolean {
    return this.checkOpen(type) && this.getPro(type) > 0
  }

  /** Only the tempering tab has a further condition besides its feature. */
  clickOpen(type: number): boolean {
    const limit = zq.cfg.get('Equip').get('Config').quench_unlock ?? 0
    // Progress that is not known counts as 0, which is enough only if the limit is 0 too.
    return type !== DemonPageType.cuilian || (models.TaskAchievementModel.get(TEMPERED) ?? 0) >= limit
  }

  isOpenTab({ id, model_id }: DemonTabRow): boolean {
    return GameUtils.checkOpenLimit(model_id, false) && this.clickOpen(id)
  }

  // ---------------------------------------------------------------- sweeps

  getPrivilegeNum(type: number): number {
    // A closed dungeon gets no additional sweeps, whatever privileges the player holds.
    return this.checkOpen(type) ? models.RoleModel.vo.getPrivilege(PRIVILEGES[type] ?? 0) : 0
  }

  getSweepMaxDaily(type: number): Sweeps {
    return sweepsOfDay(this.getConfig(), this.getPrivilegeNum(type))
  }

  /** The prices of today's remaining sweeps. */
  pricesOf(type: number): readonly ItemPair[] {
    const { mop_num, mop_cost } = this.getSweepMaxDaily(type)
    // The day's number is worked out with the privileges, so the used sweeps must include both
    // counters, as getSweep does.
    return pricesLeft(mop_cost, this.getSweep(type), mop_num)
  }

  /** over all tabs: the sweeps left today, and the whole number */
  getSweepText(): { sweepCount: number; mopCount: number } {
    const tabs = this.getOpenList().filter(({ id }) => this.checkOpenAndPassOne(id))
    const most = tabs.map(({ id }) => this.getSweepMaxDaily(id).mop_num)
    const mopCount = most.reduce((sum, one) => sum + one, 0)
    // Two tabs with 4 and 5 sweeps, of which 3 are used, give a sweepCount of 6 and a mopCount of
    // 9.
    return { sweepCount: mopCount - tabs.reduce((sum, { id }) => sum + this.getSweep(id), 0), mopCount }
  }

  // ---------------------------------------------------------------- badges

  /** On a new day only the values of this message count. */
  override setDatas(record: ModuleRecord, notify = true, mode = 1): void {
    // Compared before the base class stores the record, since afterwards the old time would be
    // gone. The base getter is used because this class's own would turn a missing time into 0.
    if (record[Keys.reset_time] !== super.get(Keys.reset_time)) {
      this.clearData()
    }
    super.setDatas(record, notify, mode)
  }

  wasTried(type: number): boolean {
    return storage.get(`${StorageKey.DemonFightFirst}_${type}`) !== ''
  }

  protected override checkRed(): void {
    const tabs = this.getOpenList()
    for (const tab of tabs) {
      this.checkRedOne(tab)
    }
    // More than a display: DemonPage reads this badge to decide whether it may ask for the free
    // sweeps of all dungeons.
    zq.rd.setRdTimes(Red.sweep, tabs.some((tab) => this.checkSweepRed(tab)) ? 1 : 0)
  }

  checkRedOne(tab: DemonTab): void {
    const isNew = this.getPro(tab.id) === 0 && !this.wasTried(tab.id)
    // checkSweepRed asks only whether the feature is open. isOpenTab adds the equipment's
    // condition, so a tempering tab below its limit stays dark.
    const isLit = this.isOpenTab(tab) && (this.checkSweepRed(tab) || isNew)
    zq.rd.setRdTimes(tab.rdID, isLit ? 1 : 0)
  }

  checkSweepRed({ id, model_id }: DemonTabRow): boolean {
    return GameUtils.checkOpenLimit(model_id, false) && this.getPro(id) > 0 && this.pricesOf(id).some(isFree)
  }
}
