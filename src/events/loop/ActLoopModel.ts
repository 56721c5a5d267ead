import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { ItemPair, TableOf } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { isFree } from '../../commerce/PackCell'
import { GroupIndex, LOOP_GROUPS, LoopEvent } from './groups'
import type { LoopQuest, LoopSale, LoopTables } from './tables'

/** parts of an event, in the order of the tabs */
const PARTS = ['Quest', 'Pack', 'Shop'] as const

interface OpenEvent {
  /** number of the event */
  readonly key: number
  /** server time of its end */
  readonly value: number
}
export type LoopRecord = Message<'Res_Loop_Quests'>

/** A tab of the page. */
export interface LoopTab {
  readonly iconRes: string
  readonly redId: number
  /** the event, and number of its group */
  readonly type: number
  readonly idx: number
  readonly openTime: number
  readonly sort: number
}
export const eventsOf = (tabs: readonly LoopTab[]): string => tabs.map(({ type }) => type).join()

/** One part of an event: its quests, its packs or its shop. */
export interface LoopSubTab {
  readonly id: number
  readonly name: string
  readonly lst: readonly (LoopQuest | LoopSale)[]
  /** 1 quests, 2 packs, 3 shop */
  readonly idx: number
}

export const isQuest = (row: LoopQuest | LoopSale): row is LoopQuest => 'quest' in row

/** Holds the recurring events: which of them run, their ends, and the player's progress. */
export class ActLoopModel extends BaseModel {
  declare static readonly ins: ActLoopModel

  openActivity: readonly OpenEvent[] = []
  useNewCfg = 0
  readonly actData = new Map<number, LoopRecord>()
  /** "quest x event" -> progress */
  readonly taskBarMap = new Map<number, number>()
  private actState = 0
  private readonly selfRanks = new Map<number, number>()

  // ---------------------------------------------------------------- messages of the server

  setAct(events: readonly OpenEvent[], stage: number, newCfg: number): void {
    this.useNewCfg = newCfg
    this.actState = stage
    this.openActivity = events
  }

  setActData(record: LoopRecord): void {
    this.actData.set(record.id, record)
    for (const { key, value } of record.value) {
      this.taskBarMap.set(record.id * key, value)
      this.setData(record.id * key, value)
    }
  }

  setSelfRank({ id, order }: Message<'Res_Loop_Rank'>): void {
    this.selfRanks.set(id, order)
  }

  // ---------------------------------------------------------------- running events

  /** stage of the running round, which decides the awards */
  get state(): number {
    return this.actState
  }

  /** server time of the event's end; 0 if it isn't running */
  getActTimeById(id: number): number {
    return this.openActivity.find(({ key }) => key === id)?.value ?? 0
  }

  getIsOpenById(id: number): boolean {
    const left = this.getLeftTime(id)
    zq.timer.awaitMoment(left + 1)
    return left >= 0 && this.mayTakePart(id)
  }

  /** Tells whether the player can take part. If all quests of an event need closed functions, it isn't shown to him. */
  private mayTakePart(id: number): boolean {
    const quests = this.getCfg()?.get('Quest')?.get(id)?.values ?? []
    return quests.length === 0 || quests.some(({ link }) => GameUtils.isOpenLink(link))
  }

  getLeftTime(id: number): number {
    return this.getActTimeById(id) - zq.timer.getServerTime()
  }

  /** Gives the remaining seconds of the weekly events. */
  getWeekTime(): number {
    const weekly = this.getTabRdIds()[GroupIndex.weekly] ?? []
    const last = this.openActivity.filter(({ key }) => weekly.includes(key)).at(-1)
    return last ? last.value - zq.timer.getServerTime() : 0
  }

  private get openIds(): number[] {
    return this.openActivity.map(({ key }) => key).filter((id) => this.getIsOpenById(id))
  }

  getCfg(): TableOf<LoopTables> {
    return zq.cfg.get(models.ServerModel.isFly ? 'OneLoopEvents' : 'NewLoopEvents')
  }

  getTabRdIds(): readonly (readonly number[])[] {
    return this.getCfg()?.get('Config')?.tag ?? []
  }

  // ---------------------------------------------------------------- tabs

  /** Gives a tab for each running event. The weekly events share a tab. */
  getTabInfo(): LoopTab[] {
    const groups = this.getTabRdIds()
    const taken = new Set<number>([GroupIndex.tree])
    const tabs = this.openIds.flatMap((id): LoopTab | [] => {
      const at = groups.findIndex((ids, place) => ids.includes(id) && !taken.has(place))
      if (at === GroupIndex.weekly) {
        taken.add(at)
      }
      return at < 0 ? [] : this.tabOf(id, at)
    })
    return tabs.sort((a, b) => a.sort - b.sort)
  }

  getTreeTab(): LoopTab[] {
    const trees = this.getTabRdIds()[GroupIndex.tree] ?? []
    return this.openIds
      .filter((id) => id !== LoopEvent.twin && trees.includes(id))
      .flatMap((id) => this.tabOf(id, GroupIndex.tree))
  }

  private tabOf(type: number, idx: number): LoopTab | [] {
    const look = LOOP_GROUPS[idx]
    const sort = this.getCfg().get('Config').sort.indexOf(type)
    return look
      ? { iconRes: look.iconRes, redId: look.redId, type, idx, openTime: this.getActTimeById(type), sort }
      : []
  }

  /** Gives the parts of all running events in the event's group. */
  getTabInfoById(id: number): LoopSubTab[] {
    const cfg = this.getCfg()
    const group = this.getTabRdIds().find((ids) => ids.includes(id)) ?? []
    return group
      .filter((event) => this.getIsOpenById(event))
      .flatMap((event) =>
        PARTS.flatMap((part, at): LoopSubTab | [] => {
          const lst: readonly (LoopQuest | LoopSale)[] = cfg.get(part)?.get(event)?.values ?? []
          const [first] = lst
          const isShown = first !== undefined && (!isQuest(first) || !!first.wheel)
          return isShown ? { id: event, name: localized(`actLoop.t${event}_${at + 1}`), lst, idx: at + 1 } : []
        }),
      )
  }

  // ---------------------------------------------------------------- progress

  /** @public */
  getActDataById(id: number): LoopRecord | undefined {
    return this.actData.get(id)
  }

  /** Gives 1 if the quest is claimed, otherwise 0. */
  getIsGotById(id: number, cid: number): number {
    return this.actData.get(id)?.list[cid - 1] ?? 0
  }

  /** Gives 1 if all quests are claimed, otherwise 0. */
  getReawardAllById(id: number): number {
    return this.actData.get(id)?.list.includes(0) ? 0 : 1
  }

  /** Gives the number of completed rounds. */
  getRoundsDone(id: number): number {
    const { wheel = 0 } = this.actData.get(id) ?? {}
    return Math.max(0, wheel - (this.getReawardAllById(id) ? 0 : 1))
  }

  /** name of a quest in notices and lists */
  getQuestName(quest: number): string {
    return this.getCfg().get('Config').tips_name?.[quest] ?? ''
  }

  getProgress({ id, quest }: LoopQuest): number {
    return this.taskBarMap.get(quest * id) ?? 0
  }

  getAward(row: LoopQuest): readonly ItemPair[] {
    return row[`award_${this.state}`] ?? row.award_1 ?? []
  }

  getSelfRankById(id: number): number {
    return this.selfRanks.get(id) ?? 0
  }

  // ---------------------------------------------------------------- badges

  /** Tells whether an award can be claimed in a part of the event's group. */
  getRdFlagById(id: number, index: number): number {
    const part = this.getTabInfoById(id === LoopEvent.twin ? LoopEvent.twinOf : id)[index]
    return Number(!!part && this.isLit(part))
  }

  private readonly isLit = ({ lst }: LoopSubTab): boolean => lst.some((row) => this.hasSomething(row))

  private hasSomething(row: LoopQuest | LoopSale): boolean {
    if (isQuest(row)) {
      return !this.getIsGotById(row.id, row.cid) && this.getProgress(row) >= row.target
    }
    const charge = models.ChargeModel.getChargeCfg(row.cid)
    return charge !== null && isFree(charge) && (charge.buy_time ?? 0) > (this.get(row.cid) ?? 0)
  }

  protected override checkRed(): void {
    const groups = this.getTabRdIds()
    if (groups.length === 0) {
      return
    }
    this.checkTreeRed()
    for (const [at, ids] of groups.entries()) {
      const isLit = ids.some((id) => this.getTabInfoById(id).some(this.isLit))
      zq.rd.setRdTimes(LOOP_GROUPS[at]?.groupRed ?? 0, isLit ? 1 : 0)
    }
  }

  /** Lights the badge of the wishing tree when the player can pay for ten chops. */
  checkTreeRed(): void {
    const [item = 0] = this.getCfg().get('Config').cut
    const isLit = models.BagModel.getItemCount(item) >= 10 && this.getIsOpenById(LoopEvent.tree)
    zq.rd.setRdTimes(LOOP_GROUPS[GroupIndex.tree]?.redId ?? 0, isLit ? 1 : 0)
  }
}
