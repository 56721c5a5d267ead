/*
 * Keeps what the server sent about the local arena and the arena of several servers, and answers
 * questions about standing, awards and tasks for either. Each arena has its own fields; `FIELDS`
 * pairs them, and `of` and `put` choose one by the kind, so that most methods exist once. Handlers
 * of messages fill the fields, pages read them through the getters, and `checkRed` turns them into
 * badges. Award and task rows come from the config tables, where `area` selects the column for the
 * arena of several servers.
 */
import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { CrossModel } from '../../app/CrossModel'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ARenaVal } from './ARenaVal'
import { AreanType } from './AreanType'
import { isOnPodium } from './rules'
import type { ArenaTaskRow, RankAwardRow } from './tables'

export type Rival = Message<'Arena_Rival'>
export type ArenaRecord = Message<'Res_Arena_Record'>
/**
 * Both ends belong to the band.
 */
type Band = readonly [from: number, to: number]
type Numbers = Map<number, number>

const { Red } = ARenaVal
/**
 * Any other value, or no entry at all, counts as not claimed.
 */
const CLAIMED = 1

/** name of a value -> its fields for the local arena and for the arena of several servers */
const FIELDS = {
  rank: ['rank', 'rank_cross'],
  score: ['score', 'score_cross'],
  free: ['free', 'free_cross'],
  skips: ['ignore_fight', 'ignore_fight_cross'],
  rivals: ['match_list', 'match_list_cross'],
  records: ['record_list', 'record_list_cross'],
  award: ['dayRankAward', 'dayRankAwardCross'],
  yesterday: ['yesterRank', 'yesterRankCross'],
  progress: ['arenaTaskValue', 'task_value'],
  claims: ['arenaTaskAward', 'task_award'],
} as const
/**
 * The two field names that belong to one entry of `FIELDS`, as a union.
 */
type Place<Name extends keyof typeof FIELDS> = (typeof FIELDS)[Name][number]

const isLocal = (kind: AreanType): boolean => kind === AreanType.arena
/**
 * Each arena is open when its own window is: the check uses the window's opening rule.
 */
const mayEnter = (kind: AreanType): boolean =>
  GameUtils.checkOpenLimit(UIID[isLocal(kind) ? 'ArenaWin' : 'MagicartsWin'], false)
/**
 * Drops undefined fields, so that `Object.assign` leaves the old values in their place. A 0 is
 * kept: `{ rank: undefined, free: 0 }` becomes `{ free: 0 }`.
 */
const given = <T extends object>(fields: T): Partial<T> =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)) as Partial<T>

/** The server's data about both arenas. */
export class ArenaModel extends BaseModel {
  declare static readonly ins: ArenaModel

  rank = 0
  /**
   * Despite its name this is a moment in server time, the end of the season; `getLeftTime`
   * subtracts the present time from it.
   */
  left_time = 0
  free = 0
  ignore_fight = 0
  score = 0
  wins: number | undefined = 0
  /**
   * Undefined means that there is no change of place to show.
   */
  lastRank: number | undefined = undefined
  dayRankAward: number | undefined = undefined
  yesterRank: number | undefined = undefined
  readonly arenaTaskValue: Numbers = new Map()
  readonly arenaTaskAward: Numbers = new Map()
  match_list: readonly Rival[] = []
  record_list: readonly ArenaRecord[] = []

  /**
   * Number of the award column for the arena of several servers, as in `rank_award_2` and
   * `award_2`.
   */
  area = 0
  state = 0
  rank_cross = 0
  lastCrossRank = 0
  /**
   * `getLeftTime` doesn't use this value: it takes the end of that season from `CrossModel`.
   */
  left_time_cross = 0
  free_cross = 0
  ignore_fight_cross = 0
  score_cross = 0
  wz_state = 0
  history_rank: number | undefined = 0
  dayRankAwardCross: number | undefined = undefined
  yesterRankCross: number | undefined = undefined
  readonly task_value: Numbers = new Map()
  readonly task_award: Numbers = new Map()
  match_list_cross: readonly Rival[] = []
  record_list_cross: readonly ArenaRecord[] = []
  /** whether the ladder was left open, and its last scroll position */
  isOpen = false
  scrollV: number | undefined = undefined

  /**
   * Reads the field for the kind at the moment of the call: `of('score', 2)` returns
   * `score_cross`.
   */
  private of<Name extends keyof typeof FIELDS>(name: Name, kind: AreanType): this[Place<Name>] {
    return this[FIELDS[name][isLocal(kind) ? 0 : 1] as Place<Name>]
  }

  /**
   * Writes the field that `of` reads. The value is replaced as a whole, so a changed list has to
   * be passed as a new array.
   */
  private put<Name extends keyof typeof FIELDS>(name: Name, kind: AreanType, value: this[Place<Name>]): void {
    Object.assign(this, { [FIELDS[name][isLocal(kind) ? 0 : 1]]: value })
  }

  // ---------------------------------------------------------------- messages of the server

  onResArenaData(body: Message<'Res_Arena'>): void {
    const { rank, left_time, free, ignore_fight, score } = body
    // These five keep their old values when the message leaves them out. The four below are
    // overwritten even with undefined, because a missing value has a meaning there, such as no
    // award waiting.
    Object.assign(this, given({ rank, left_time, free, ignore_fight, score }))
    this.wins = body.wins
    this.lastRank = body.last_rank
    this.dayRankAward = body.day_rank_award
    this.yesterRank = body.yester_rank
    for (const [map, list] of [
      [this.arenaTaskAward, body.task_award],
      [this.arenaTaskValue, body.task_value],
    ] as const) {
      // An empty list resets the map, while any other list is merged into it. With key 1 stored, a
      // list with key 2 leaves both; an empty one leaves none.
      if (list.length === 0) {
        map.clear()
      }
      write(map, list)
    }
  }

  /**
   * Turns the stored state into badges, 1 for on and 0 for off. A missing day award counts as 0.
   */
  protected override checkRed(): void {
    zq.rd.setRdTimes(Red.free_challege, Number(this.free > 0))
    zq.rd.setRdTimes(Red.lastDayRankAward, Number((this.dayRankAward ?? 0) > 0))
    this.chechArenaTaskRed()
    zq.rd.setRdTimes(Red.free_cross, Number(this.free_cross > 0))
    zq.rd.setRdTimes(Red.lastDayRankAwardCross, Number((this.dayRankAwardCross ?? 0) > 0))
    this.chechTaskRed()
  }

  onResArenaCrossData(body: Message<'Res_Cross_Arena'>): void {
    const { area, state, wz_state } = body
    const own = { rank_cross: body.rank, lastCrossRank: body.last_rank, left_time_cross: body.left_time }
    const more = { free_cross: body.free, ignore_fight_cross: body.ignore_fight, score_cross: body.score }
    Object.assign(this, given({ area, state, wz_state, ...own, ...more }))
    // Assigned directly, so that a message without these values clears them.
    this.dayRankAwardCross = body.day_rank_award
    this.yesterRankCross = body.yester_rank
    this.history_rank = body.history_rank
    // Entries are added or overwritten here; keys that the message doesn't name stay.
    write(this.task_award, body.task_award)
    write(this.task_value, body.task_value)
  }

  onResArenaListData({ match_list }: Message<'Res_Arena_List'>, kind: AreanType = AreanType.arena): void {
    // messages can't leave a list out: an empty one means that the opponents stay the same
    if (match_list.length > 0) {
      this.put('rivals', kind, match_list)
    }
  }

  onResArenaCrossListData(body: Message<'Res_Arena_List'>): void {
    this.onResArenaListData(body, AreanType.arena_cross)
  }

  setRecordList(record: ArenaRecord, kind: AreanType = AreanType.arena): void {
    const records = this.of('records', kind)
    // A report is recognised by its `uuid`, so asking for the reports again doesn't double them.
    // New ones go to the end, and `getRecordList` turns the order round.
    if (!records.some(({ uuid }) => uuid === record.uuid)) {
      this.put('records', kind, [...records, record])
    }
  }

  setRecordListCross(record: ArenaRecord): void {
    this.setRecordList(record, AreanType.arena_cross)
  }

  /** Another player has taken a place of the list. */
  setRecordCrossData({ role_info }: Message<'Res_Cross_Arena_Rival'>): void {
    // Matched by rank and not by player: the newcomer takes over the slot, and the length and
    // order of the list stay. If no entry has this rank, nothing changes.
    this.match_list_cross = this.match_list_cross.map((one) => (rankOf(one) === rankOf(role_info) ? role_info : one))
  }

  // ---------------------------------------------------------------- standing

  getRank = (kind: AreanType): number => this.of('rank', kind)
  /**
   * These getters are arrow fields, so they keep their `this` when passed on as plain functions.
   */
  getScore = (kind: AreanType): number => this.of('score', kind)
  getFree = (kind: AreanType): number => this.of('free', kind)
  getIgnoreFight = (kind: AreanType): number => this.of('skips', kind)
  getMatchList = (kind: AreanType): readonly Rival[] => this.of('rivals', kind)
  getRankAward = (kind: AreanType): number | undefined => this.of('award', kind)
  getYesterRank = (kind: AreanType): number | undefined => this.of('yesterday', kind)
  /** @public */
  getLastRank = (): number | undefined => this.lastRank
  /** @public */
  getArea = (): number => this.area
  getState = (): number => this.state
  /** newest first */
  getRecordList = (kind: AreanType): ArenaRecord[] => [...this.of('records', kind)].reverse()

  /**
   * Stores 1 or 0, the form in which the server sends the setting. It changes the value in this
   * model and sends no request.
   */
  setIgnoreFight(isOn: boolean, kind: AreanType): void {
    this.put('skips', kind, Number(isOn))
  }

  getRankStr(kind: AreanType): string {
    return rankWords(this.getRank(kind))
  }

  /** Seconds until the season ends; below 0 when it has ended. */
  getLeftTime(kind: AreanType): number {
    // Without data about the season the end counts as 0, so the result is far below 0 and reads as
    // ended. An end of 5000 at server time 4400 gives 600.
    const end = isLocal(kind) ? this.left_time : (CrossModel.ins.crossData?.season_end ?? 0)
    return end - zq.timer.getServerTime()
  }

  /**
   * Both prices stand in the table `Arena`, the local one too.
   */
  getCost(kind: AreanType): ItemPair {
    return config()[isLocal(kind) ? 'arena_local_cost' : 'arena_cross_cost']
  }

  /** Whether the player can challenge a player of another server. */
  getHaveChallege(): boolean {
    return this.canChallenge(AreanType.arena_cross)
  }

  canChallenge(kind: AreanType): boolean {
    // A free fight is enough; otherwise the player must hold the item and amount of the price.
    return this.getFree(kind) > 0 || GameUtils.isEnoughItem([this.getCost(kind)])
  }

  /** Mode 1: the players on the first three places; 2: all others. */
  getNoThree(entries: readonly Rival[], mode = 1): Rival[] {
    // Comparing the two booleans covers both modes: in mode 1 an entry must be on the podium, in
    // any other mode it must not be.
    return entries.filter((entry) => isOnPodium(rankOf(entry)) === (mode === 1))
  }

  /** @public */
  getRealNum(value: number): number | '' {
    return value === 0 ? '' : value
  }

  // ---------------------------------------------------------------- awards

  getAwardsCfgs() {
    return merged('ArenaConfig2', 'RankReward')
  }

  getRankAwardsCfgs() {
    return merged('Arena', 'Award')
  }

  getRankConfig(sheet: number, kind: AreanType): readonly RankAwardRow[] {
    // A sheet that the table lacks gives an empty list.
    return (isLocal(kind) ? this.getAwardsCfgs() : this.getRankAwardsCfgs()).get(sheet)?.values ?? []
  }

  getRankArea(rows: readonly RankAwardRow[]): Band[] {
    // A row names the last place of its band, and the band starts after the row before: 1, 2, 3,
    // 10 become 1–1, 2–2, 3–3, 4–10. The rows must therefore be in rising order. The first row
    // covers its own place alone.
    return rows.map(({ rank }, at) => [at === 0 ? rank : (rows[at - 1]?.rank ?? 0) + 1, rank])
  }

  /** The awards of a row in the column of the player's arena. */
  awardOf(row: RankAwardRow | undefined, kind: AreanType): readonly ItemPair[] {
    // The local arena has a single column, 1. A missing row or column gives no awards.
    return row?.[`rank_award_${isLocal(kind) ? 1 : this.area}`] ?? []
  }

  getRankAwards(sheet: number, kind: AreanType): readonly ItemPair[] {
    const rows = this.getRankConfig(sheet, kind)
    if (!isLocal(kind)) {
      return this.awardOf(this.getRankCfgByRank(sheet, this.rank_cross), kind)
    }
    // A place outside all bands gives -1; there is no row at that index, so the result is an empty
    // list.
    const at = this.getRankArea(rows).findIndex(([from, to]) => from <= this.rank && this.rank <= to)
    return this.awardOf(rows[at], kind)
  }

  getRankCfgByRank(sheet: number, rank: number): RankAwardRow | undefined {
    // Takes the first row that reaches the rank, which relies on rising order: with rows 3, 10 and
    // 50, rank 5 gets the row of 10. A rank beyond the last row gets undefined.
    return this.getRankConfig(sheet, AreanType.arena_cross).find((row) => row.rank >= rank)
  }

  // ---------------------------------------------------------------- tasks

  getTasks(kind: AreanType): readonly ArenaTaskRow[] {
    // The two arenas keep their tasks in different tables.
    return zq.cfg.get(isLocal(kind) ? 'ArenaConfig2' : 'Arena').get('task').values
  }

  taskAward(row: ArenaTaskRow, kind: AreanType): readonly ItemPair[] {
    return (isLocal(kind) ? row.award : row[`award_${this.area}`]) ?? []
  }

  /**
   * Progress is counted by `task` and claims by `id`, so several rows with different targets can
   * share one counter.
   */
  progressOf = ({ task }: ArenaTaskRow, kind: AreanType): number => this.of('progress', kind).get(task) ?? 0
  isClaimed = ({ id }: ArenaTaskRow, kind: AreanType): boolean => this.of('claims', kind).get(id) === CLAIMED

  /** @public */
  getArenaTaskValue = (type: number): number => this.arenaTaskValue.get(type) ?? 0
  /** @public */
  getArenaTaskState = (id: number): number => this.arenaTaskAward.get(id) ?? 0
  /** @public */
  getTaskValue = (type: number): number => this.task_value.get(type) ?? 0
  getTaskState = (id: number): number => this.task_award.get(id) ?? 0

  chechArenaTaskRed(): void {
    this.checkTasks(AreanType.arena)
  }

  chechTaskRed(): void {
    this.checkTasks(AreanType.arena_cross)
  }

  /** The badge doesn't change while the arena is closed for the player. */
  private checkTasks(kind: AreanType): void {
    // `hasReadyTask` returns false for a closed arena, so without this test the badge would be
    // switched off.
    if (mayEnter(kind)) {
      zq.rd.setRdTimes(isLocal(kind) ? Red.free_award : Red.task, Number(this.hasReadyTask(kind)))
    }
  }

  /** Whether a task's award waits. */
  hasReadyTask(kind: AreanType): boolean {
    // Reaching the target exactly is enough. The opening rule is tested here as well, for callers
    // other than `checkTasks`.
    const isReady = (row: ArenaTaskRow) => !this.isClaimed(row, kind) && this.progressOf(row, kind) >= row.target
    return mayEnter(kind) && this.getTasks(kind).some(isReady)
  }
}

const config = () => zq.cfg.get('Arena').get('Config')

/** `params` of an opponent contains the rank and the score. */
export const rankOf = ({ params }: Rival): number => Number(params.split('_')[0])
/**
 * `12_3400` gives rank 12 and score 3400; without a second part the score is 0.
 */
export const scoreOf = ({ params }: Rival): number => Number(params.split('_')[1] ?? 0)

/**
 * Rank 0 stands for a player without a place.
 */
export const rankWords = (rank: number): string =>
  rank === 0 ? GameUtils.localized('common.wsb') : GameUtils.localized('arena.place', [rank])

/**
 * Adds or overwrites the listed keys and leaves the others; removing is up to the caller.
 */
function write(map: Numbers, list: readonly { key: number; value: number }[]): void {
  for (const { key, value } of list) {
    map.set(key, value)
  }
}

/** The awards for servers with this number of merges; if there are none, those of the highest lower number. */
function merged<Name extends 'Arena' | 'ArenaConfig2'>(
  name: Name,
  subTable: Name extends 'Arena' ? 'Award' : 'RankReward',
) {
  const tables = zq.cfg.get('Arena')
  // The cast lets both tables be read through one type; the name of the sub-table is chosen to fit
  // in the signature.
  const own = zq.cfg.get(name) as unknown as typeof tables
  // Counts down from the present number to 1, so that the nearest table is found first: 3 gives 3,
  // 2, 1, and 0 gives nothing to try.
  const counts = Array.from({ length: models.ServerModel.flyCnt }, (_, at) => models.ServerModel.flyCnt - at)
  // With 3 merges and only `Award_Fly2` present, `_Fly3` fails and `_Fly2` is taken. If none
  // exists, the table without a suffix is used.
  const suffix = counts.map((count) => `_Fly${count}`).find((one) => own.has(`${subTable}${one}`)) ?? ''
  return own.get(`${subTable}${suffix}` as 'Award')
}
