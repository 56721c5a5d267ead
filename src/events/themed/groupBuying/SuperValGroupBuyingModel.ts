import type { ModuleRecord } from '../../../app/BaseModuleData'
import type { ItemPair } from '../../../app/cfg/rows'
import { GmsMgr } from '../../../app/GmsMgr'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import { YunActModel } from '../../YunActModel'

export const SuperValGroupBuyingVal = { Keys: {}, _default: {}, Red: { gift: 1 } } as const

/** Bases of the keys for a pack: purchases of the whole server, and claimed gifts. */
export const GroupPlace = { all: 100, claimed: 1000 } as const
export enum GroupGiftState {
  ahead = 0,
  claimed = 1,
  ready = 2,
  notBought = 3,
}
/** tells whether the player has opened the window today */
export const Looked = { notYet: 0, now: 1, before: 2 } as const

/** the action that claims the gifts of a pack */
export const CLAIM = 1
const ALL_VALUES = 1

export interface GroupRow {
  /** day of the event from which on the pack is for sale */
  readonly id: number
  /** charge */
  readonly recharge: number
  /** purchases of the whole server -> gift */
  readonly goal?: { readonly [threshold: number]: readonly ItemPair[] }
}

export interface GroupTab {
  readonly id: number
  readonly redState: boolean
  readonly openState: boolean
  readonly bGetAll: boolean
}

export const thresholdsOf = ({ goal = {} }: GroupRow): readonly number[] => Object.keys(goal).map(Number)

/** Holds a pack for each day, with gifts for all buyers that depend on the purchases of the whole server. */
export class SuperValGroupBuyingModel extends YunActModel {
  private tabs: readonly GroupTab[] = []
  private looked: number = Looked.notYet
  /** tab that is selected first */
  defaultIdx = 0

  override setModuleDefaultDatas(): void {
    GmsMgr.on('GlobalCrossDay', this.onNewDay, this)
  }

  /** Replaces all data, since every message is complete. */
  override setDatas(record: ModuleRecord, notify = true): void {
    super.setDatas(record, notify, ALL_VALUES)
  }

  override onSetMetaDatas(): void {
    this.checkTime()
  }

  private onNewDay(): void {
    if (this.looked !== Looked.now) {
      this.looked = Looked.notYet
      this.checkTime()
    }
  }

  // ---------------------------------------------------------------- purchases and gifts

  get rows(): readonly GroupRow[] {
    return this.getCfg()?.get('Group')?.values ?? []
  }

  getBuyTimes(id: number): number {
    return this.get(id) ?? 0
  }

  hasBuy(id: number): boolean {
    return this.getBuyTimes(id) > 0
  }

  getGlobalBuyTimes(id: number): number {
    return this.get(GroupPlace.all + id) ?? 0
  }

  /** Gives the highest threshold whose gift is claimed. */
  getGiftProgross(id: number): number {
    return this.get(GroupPlace.claimed + id) ?? 0
  }

  getCaluGiftState(id: number, threshold: number): GroupGiftState {
    const row = this.rows.find((one) => one.id === id)
    if (!row?.goal?.[threshold]) {
      return GroupGiftState.ahead
    }
    if (threshold <= this.getGiftProgross(id)) {
      return GroupGiftState.claimed
    }
    if (threshold > this.getGlobalBuyTimes(id)) {
      return GroupGiftState.ahead
    }
    return this.hasBuy(id) ? GroupGiftState.ready : GroupGiftState.notBought
  }

  getGiftById(id: number): void {
    zq.proxy.yunProxy.reqAction({ id: this.type, action: CLAIM, key: id })
  }

  // ---------------------------------------------------------------- tabs and badge

  get tabData(): readonly GroupTab[] {
    return this.tabs
  }

  get openedWinState(): number {
    return this.looked
  }

  /** Stores that the player has opened the window. The first time of a day removes the badge for new packs. */
  set openedWinState(state: number) {
    const isFirst = this.looked <= Looked.notYet && state > Looked.notYet
    this.looked = state
    if (isFirst) {
      this.checkTime()
      storage.set(StorageKey.superValGroupBuying, String(this.today))
    }
  }

  private get today(): number {
    return models.YunModel.getActOpenData(this.type)?.act_open_days ?? 0
  }

  private tabOf(row: GroupRow): GroupTab {
    const { id } = row
    const openState = id <= this.today
    const states = openState ? thresholdsOf(row).map((threshold) => this.getCaluGiftState(id, threshold)) : []
    return {
      id,
      openState,
      redState: states.includes(GroupGiftState.ready),
      bGetAll: states.length > 0 && states.every((state) => state === GroupGiftState.claimed),
    }
  }

  checkTime(): void {
    if (models.YunModel.checkOpen(this.type)) {
      // a pack has just been added, or the data are those of the login
      if (this.tabs.length === 0 && this.looked === Looked.before) {
        this.looked = Looked.notYet
      }
      // a stored day later than today belongs to an earlier event
      const isSeen = storage.getNumber(StorageKey.superValGroupBuying) === this.today
      if (isSeen && this.looked <= Looked.notYet) {
        this.looked = Looked.before
      }
      this.tabs = this.rows.map((row) => this.tabOf(row))
    } else {
      this.looked = Looked.before
      this.tabs = []
    }
    const due = this.tabs.findIndex(({ redState }) => redState)
    const last = this.tabs.filter(({ openState }) => openState).length - 1
    this.defaultIdx = due >= 0 ? due : Math.max(0, last)
    this.showRed(SuperValGroupBuyingVal.Red.gift, this.tabs.length > 0 && (due >= 0 || this.looked <= Looked.notYet))
  }
}
