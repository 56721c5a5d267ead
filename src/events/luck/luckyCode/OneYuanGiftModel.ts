import type { Message } from '../../../../proto'
import type { ModuleRecord } from '../../../app/BaseModuleData'
import type { CfgTable } from '../../../app/cfg/CfgTable'
import type { ItemPair } from '../../../app/cfg/rows'
import { GmsMgr } from '../../../app/GmsMgr'
import { replaceText } from '../../../app/items/texts'
import { KnownMap } from '../../../app/reads'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { Tip } from '../../../app/tips'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export const OneYuanGiftVal = {
  Keys: { pro: 1000, start: 1, round: 3, packs: 4, joined: 6, winners: 7 },
  _default: { 1000: 0 },
  Red: {},
} as const
const { Keys } = OneYuanGiftVal

type CodeRecord = Message<'Res_Event_Record'>

/** Kinds of records in a round: winners, and codes of the player. */
export const CordKind = { winner: 1, own: 2 } as const
const ROUND = 1000
/** A record's flag contains its round and its kind. */
export const flagOf = (round: number, kind: number): number => ROUND * round + kind

export interface CodeConfig extends EventConfig {
  /** hours of each round, in seconds after midnight */
  readonly active_time: readonly (readonly [start: number, end: number])[]
}
interface KoiRow {
  readonly reward: readonly ItemPair[]
}

export interface CodeWinner {
  readonly round: number
  readonly time: number
  /** 2: the round isn't drawn yet, so the other fields are missing */
  readonly type: 1 | 2
  readonly server?: string
  readonly name?: string
  readonly head?: string
  readonly code?: string
  readonly frame?: string
}

/** Winners and codes of a round. */
export interface CodeRound {
  readonly round: number
  readonly winners: readonly CodeWinner[]
  readonly codes: readonly string[]
  readonly prize: readonly ItemPair[]
}

/** Holds cheap packs, each of which brings a code. After each round of the day some codes win. */
export class OneYuanGiftModel extends YunActModel {
  /** round -> kind -> records */
  private readonly cordMap = new KnownMap<number, Map<number, CodeRecord[]>>()

  override setModuleDefaultDatas(notify = false): void {
    super.setDatas(OneYuanGiftVal._default, notify)
    GmsMgr.on('GameReconnectSuc', this.onDispose, this)
    GmsMgr.on('UpdateActivity', (_: string, id: number) => id === this.type && this.checkRun(), this)
    this.checkRun()
  }

  override setDatas(record: ModuleRecord, notify?: boolean, mode?: number): void {
    const next = Number(record[Keys.round] ?? 0)
    const now = this.getNowLun()
    if (now && next && next !== now && models.YunModel.hasCome(this.type)) {
      const content = replaceText(zq.cfg.get('Tips').get('Tips').get(Tip.luckyRoundBegins)?.dec, [next])
      zq.display.showSysProceedTips({
        kind: String(this.type),
        data: { content, handler: () => zq.module.openModule(String(this.type)) },
      })
    }
    super.setDatas(record, notify, mode)
  }

  /** Deletes all data, which the server sends again for the next event. */
  override onDispose(): void {
    this.cordMap.clear()
    this.clearData()
  }

  /** Deletes winners and codes when a new run of the event has begun. */
  private checkRun(): void {
    const run = Number(models.YunModel.getActOpenData(this.type)?.start_time ?? 0)
    if (run && run !== storage.getNumber(StorageKey.OneYuanRun)) {
      this.cordMap.clear()
      storage.set(StorageKey.OneYuanRun, run)
      storage.set(StorageKey.OneYuanLun, 0)
      storage.set(StorageKey.OneYuanLastBuy, 0)
    }
  }

  // ---------------------------------------------------------------- the running round

  /** Number of the event's round, whose prizes change at midnight. */
  private get cycle(): number {
    return models.YunModel.getActOpenData(this.type)?.cycle ?? 1
  }

  get windows(): CodeConfig['active_time'] {
    return (this.getCfg()?.get('Config') as CodeConfig | undefined)?.active_time ?? []
  }

  getNowLun(): number {
    return this.get(Keys.round) ?? 0
  }

  getJoinNum(): number {
    return this.get(Keys.joined) ?? 0
  }

  getPrizeNum(): number {
    return this.get(Keys.winners) ?? 0
  }

  /** charge -> its code; 0 if it isn't bought */
  getShopLst(): { readonly [charge: string]: number } {
    const packs = this.get<string>(Keys.packs)
    return packs ? JSON.parse(String(packs)) || {} : {}
  }

  getNowCode(): string[] {
    return Object.values(this.getShopLst()).filter(Boolean).map(String)
  }

  getLeftTime(): number {
    const [start = 0, end = 0] = this.windows[this.getNowLun() - 1] ?? []
    return (this.get(Keys.start) ?? 0) + end - start - zq.timer.getServerTime()
  }

  /** Tells whether codes are for sale at this time of day. */
  enterOpen(): boolean {
    const now = zq.timer.getServerTime()
    const midnight = DateUtils.getDayZeroTime(now)
    return this.windows.some(([start, end]) => midnight + start <= now && now <= midnight + end)
  }

  // ---------------------------------------------------------------- winners

  setCord(row: CodeRecord): void {
    this.checkRun()
    const [round, kind] = [Math.floor(row.flag / ROUND), row.flag % ROUND]
    const kinds = new Map(this.cordMap.get(round))
    this.cordMap.set(round, kinds.set(kind, [...(kinds.get(kind) ?? []), row]))
  }

  prizeOf(round: number): readonly ItemPair[] {
    const prizes: CfgTable<KoiRow> | undefined = this.getCfg()?.get('Koi')?.get(this.cycle)
    const count = prizes?.keys.length ?? 0
    return (count && prizes?.get(((round - 1) % count) + 1)?.reward) || []
  }

  /** Gives the last round with known winners. */
  get lastOver(): number {
    return Math.max(0, ...[...this.cordMap.keys()].filter((round) => this.isOver(round)))
  }

  isOver(round: number): boolean {
    return this.cordMap.get(round)?.has(CordKind.winner) ?? false
  }

  getAllLst(): CodeRound[] {
    const over = [...this.cordMap.entries()]
      .sort(([one], [other]) => one - other)
      .map(
        ([round, kinds]): CodeRound => ({
          round,
          winners: (kinds.get(CordKind.winner) ?? []).map((row) => winnerOf(round, row)),
          codes: kinds.get(CordKind.own)?.[0]?.params ?? [],
          prize: this.prizeOf(round),
        }),
      )
    const round = this.getNowLun()
    return round === this.windows.length ? over : [...over, this.roundNow(round)]
  }

  private roundNow(round: number): CodeRound {
    const time = this.get(Keys.start) ?? 0
    const winners = Array.from({ length: this.getPrizeNum() }, (): CodeWinner => ({ round, time, type: 2 }))
    return { round, winners, codes: this.getNowCode(), prize: this.prizeOf(round) }
  }
}

function winnerOf(round: number, { created_at, params }: CodeRecord): CodeWinner {
  const [server = '', name = '', head = '', code = '', frame = ''] = params
  return { round, time: Number(created_at), type: 1, server, name, head, code, frame }
}
