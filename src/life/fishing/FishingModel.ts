/*
 * Holds the contest data that the views share and turns server messages into stored state, events
 * or windows. Reports on grounds are stored and dispatched, catches go into the player's own
 * package or that of another player, and a better own catch also enters the gain queue. States of
 * tasks and fish sets aren't stored but worked out on each call from counters and table rows, and
 * the red badges follow from them. The list of grounds lives from the server's answer until its
 * window clears it.
 */
import type { Message } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { FinishedTask } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import type { RankRow } from '../../app/ranks'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { bandOf, idsIn } from '../../events/ranks/bands'
import type { Race } from '../../events/ranks/Race'
import { log } from '../../framework/log'
import { FishingBoats } from './FishingBoats'
import { FishingVar } from './FishingVar'
import { type Catch, FishPackage } from './FishPackage'
import { GainQueue } from './GainQueue'
import { hoursOf } from './rules'
import type { FishRow } from './tables'

const { Keys, View, Red } = FishingVar
/**
 * Given when there are no hours; no real time lies in this range.
 */
const OUTSIDE: readonly [start: number, end: number] = [-1, -1]
const NONE = -1
/** seconds within which several taps open the list of grounds only once */
const SAME_TAP = 1

/**
 * A set is open while fish are missing, ready once all are caught, and active after its counter
 * has been raised.
 */
export const FetterState = { open: 0, active: 1, ready: 2 } as const

/** Keeps a fishing contest: the player's boats, their catches and the player's rank. */
export class FishingModel extends FishingBoats implements Race {
  readonly own = new FishPackage((fish) => this.fishRow(fish))
  readonly others = new FishPackage((fish) => this.fishRow(fish))
  /**
   * The queue decides when to show something and the model opens the view; once that view is
   * removed, the same data goes back to the queue as finished.
   */
  readonly gains: GainQueue = new GainQueue((data) =>
    this.openView(View.GainView, data, { onRemoved: () => this.gains.over(data) }),
  )

  /** last ground that the server has sent, until the main view takes it */
  groundServerInfo: Message<'Res_Fishing_Ground'> | null = null
  isOpenMainView = false
  /** a position won in a battle: its partner is chosen after the battle */
  newBoat = 0

  private areas: readonly Message<'Fishing_Area'>[] = []
  /**
   * Server time at which the list last opened its window, or 0 after the window has cleared it.
   */
  private listedAt = 0
  private fishToSets: ReadonlyMap<number, number | readonly number[]> | null = null
  /**
   * Filled together with the map of fish to sets, so it must be read through countSets, which
   * builds that map first.
   */
  private setCount = NONE

  constructor() {
    super()
    zq.gms.on('FishingGainPopViewClose', this.checkGainViewPop, this)
  }

  override onDispose(): void {
    super.onDispose()
    // Needs the same function and target as in the constructor, or the listener would outlive the
    // model.
    zq.gms.off('FishingGainPopViewClose', this.checkGainViewPop, this)
  }

  // ---------------------------------------------------------------- grounds and hours

  get groundsInfoList(): readonly number[] {
    return this.areas.map(({ id }) => id)
  }

  getGroundInfo(area: number): readonly { readonly key: number; readonly value: number }[] | undefined {
    return this.areas.find(({ id }) => id === area)?.grounds
  }

  setGroundsInfo(areas: readonly Message<'Fishing_Area'>[]): void {
    this.areas = areas
  }

  clearGroundsInfo(): void {
    this.areas = []
    // With the time back at 0, the next list from the server opens the window again.
    this.listedAt = 0
  }

  /** Gives start and end of today's fishing hours. */
  getFishingTime(): readonly [start: number, end: number] {
    const hours = this.Config && hoursOf(this.Config)
    const midnight = DateUtils.getDayZeroTime()
    // The configured hours are offsets from midnight: offsets of 100 and 200 give midnight + 100
    // and midnight + 200.
    return hours ? [midnight + hours[0], midnight + hours[1]] : OUTSIDE
  }

  // ---------------------------------------------------------------- packages

  override endRound(): void {
    // Empties only the player's own package; that of another player is cleared by the view that
    // shows it.
    this.own.clear()
  }

  get fishPackageArr(): readonly number[] {
    return this.own.sorted()
  }

  get otherFishPackageArr(): readonly number[] {
    return this.others.sorted(true)
  }

  getPackageFishInfo(fish: number): Catch | undefined {
    return this.own.get(fish)
  }

  getOtherPackageFishInfo(fish: number): Catch | undefined {
    return this.others.get(fish)
  }

  clearOtherPackageData(): void {
    this.others.clear()
  }

  get fishCategoryIds(): readonly number[] {
    return this.rows<FishRow>('Fish').map(({ id }) => id)
  }

  get fishCategoryCount(): number {
    return this.fishCategoryIds.length
  }

  // ---------------------------------------------------------------- handbook

  private countSets(): number {
    // Reading the map builds it if needed and thereby sets the count; without table rows the
    // result is NONE.
    return this.fishToTujianMap ? this.setCount : NONE
  }

  /** fish -> its set, or a list if it has several */
  get fishToTujianMap(): ReadonlyMap<number, number | readonly number[]> | null {
    // Built at the first use that finds table rows and kept from then on. While there are none,
    // null is returned and the next call tries again.
    if (!this.fishToSets && this.fetters.length > 0) {
      const sets = new Map<number, number[]>()
      for (const { id, group_id } of this.fetters) {
        for (const fish of group_id) {
          sets.set(fish, [...(sets.get(fish) ?? []), id])
        }
      }
      this.setCount = this.fetters.length
      // With set 1 holding fish 5 and 6 and set 2 holding 6 and 7, the map is 5 to 1, 6 to [1, 2]
      // and 7 to 2. Callers must handle both a number and a list.
      this.fishToSets = new Map([...sets].map(([fish, ids]) => [fish, ids.length > 1 ? ids : (ids[0] as number)]))
    }
    return this.fishToSets
  }

  protected override announceSet(id: number): void {
    // An id above the number of sets gets no message, nor does a set that brings no points.
    const row = id <= this.countSets() ? this.fetters.find((one) => one.id === id) : undefined
    if (row && row.integral > 0) {
      zq.module.toast(this.text('jhtjtip', [row.integral]))
    }
  }

  getTujianState(id: number): number {
    // Checked first, so an activated set stays active whatever the package holds, even after
    // endRound has emptied it.
    if ((this.get(Keys.Tujian + id) ?? 0) > 0) {
      return FetterState.active
    }
    const fish = this.fetters.find((one) => one.id === id)?.group_id ?? []
    // The length test matters because every is true for an empty list, which would make a set
    // without fish ready.
    return fish.length > 0 && fish.every((one) => this.own.get(one)) ? FetterState.ready : FetterState.open
  }

  // ---------------------------------------------------------------- tasks

  getTaskState(id: number): number {
    const { target = 0 } = this.tasks.find((one) => one.id === id) ?? {}
    // A claim outranks progress; otherwise a claimed task with full progress would be offered
    // again.
    if ((this.get(Keys.Claimed + id) ?? 0) > 0) {
      return FinishedTask.claimed
    }
    const progress = this.get(Keys.Progress + id) ?? 0
    // Returns either a state or the bare progress: with a target of 10, progress 7 gives 7 and
    // progress 10 gives ready.
    return progress >= target ? FinishedTask.ready : progress
  }

  private get readyTask(): number | undefined {
    return this.tasks.find(({ id }) => this.getTaskState(id) === FinishedTask.ready)?.id
  }

  /** Prefers a task that can be claimed, then the one with the most progress, then the last one done. */
  get showTaskId(): number {
    const tasks = this.tasks.map(({ id, target }) => ({ id, target, state: this.getTaskState(id) }))
    // Compares shares, not amounts: 2 of 4 beats 3 of 10, as 0.5 is above 0.3. Equal shares go to
    // the lower id.
    const [furthest] = tasks
      .filter(({ state }) => state >= 0)
      .sort((a, b) => b.state / b.target - a.state / a.target || a.id - b.id)
    const done = tasks.filter(({ state }) => state === FinishedTask.claimed).at(-1)
    // If no task is ready, under way or claimed, the first one is taken, and NONE is given if
    // there are no tasks.
    return this.readyTask ?? (furthest ?? done ?? tasks[0])?.id ?? NONE
  }

  checkTaskRd(): void {
    this.showRed(Red.Task, this.readyTask !== undefined)
  }

  // ---------------------------------------------------------------- ranking

  get scope(): number {
    return this.get(Keys.Scope) ?? 0
  }

  get reward(): `reward${number}` {
    // Names the column of the ranking table that holds the prizes: scope 2 reads reward2, and a
    // missing scope reads reward0.
    return `reward${this.scope}`
  }

  getRankAward(place: number): readonly ItemPair[] {
    return bandOf(this.rankings, place)?.[this.reward] ?? []
  }

  private pointsText(points: number | string): string {
    return `${this.rankings[0]?.saw ?? ''}${MathUtls.toOneSimple(points)}`
  }

  worthOf({ value }: RankRow): string {
    return this.pointsText(value ?? 0)
  }

  /** Tells the condition for a place in the ranking. */
  needOf(place: number): string {
    // A place beyond the last band gets the condition of the last band.
    const row = bandOf(this.rankings, place) ?? this.rankings.at(-1)
    return GameUtils.localized('rank.dec_shang', [this.pointsText(row?.limit ?? 0)])
  }

  get liked(): readonly string[] {
    return idsIn(this.get<string>(Keys.likeList))
  }

  get likeLimit(): number {
    return this.Config?.good_limit ?? 0
  }

  get likesLeft(): number {
    // Stays at 0 if more players are liked than the limit allows: a limit of 3 with 4 likes gives
    // 0, not -1.
    return Math.max(0, this.likeLimit - this.liked.length)
  }

  protected override checkRed(): void {
    // Kept as a method of its own, so the task badge can be refreshed without the other two.
    this.checkTaskRd()
    this.showRed(
      Red.Tujian,
      this.fetters.some(({ id }) => this.getTujianState(id) === FetterState.ready),
    )
    this.showRed(Red.Like, this.likesLeft > 0)
  }

  // ---------------------------------------------------------------- new catches

  get isOpenGainView(): boolean {
    // This pair and the next only pass through to the queue, which holds the one copy of each
    // flag.
    return this.gains.isOpen
  }

  set isOpenGainView(isOpen: boolean) {
    this.gains.isOpen = isOpen
  }

  get isUnPopopenWinGainView(): boolean {
    return this.gains.isMuted
  }

  set isUnPopopenWinGainView(isMuted: boolean) {
    this.gains.isMuted = isMuted
  }

  checkGainViewPop(): void {
    this.gains.next()
  }

  // ---------------------------------------------------------------- messages of the server

  resFishingGroundInfo(report: Message<'Res_Fishing_Ground'>): void {
    // Stored as well as dispatched: an open main view draws it from the event, and one that opens
    // later takes it from here.
    this.groundServerInfo = report
    zq.gms.dispatchEvent('FishingGroundInfo', report)
  }

  /** Stores the list of grounds and opens its window, once for several taps. */
  resFishingGrounds({ areas }: Message<'Res_Fishing_Grounds'>): void {
    const now = zq.timer.getServerTime()
    // Must look at the old list before it is replaced. If the window opened at 100 with an empty
    // list, an answer at 101 doesn't open it again but one at 102 does; with a filled list it
    // isn't reopened until clearGroundsInfo.
    const isListed = this.listedAt > 0 && (this.areas.length > 0 || now <= this.listedAt + SAME_TAP)
    // The list is renewed even if the window isn't opened again.
    this.setGroundsInfo(areas)
    if (!isListed) {
      this.listedAt = now
      this.openView(View.GroundView)
    }
  }

  resFishingPlayerInfo({ key, value }: Message<'Res_Fishing_Catch'>): void {
    // The key is a place, from which the main view works out the ground and the seat where the
    // fish appears.
    zq.gms.dispatchEvent('FishingIncomeInfo', { key, value })
  }

  resFishingFightInfo(answer: Message<'Res_Fishing_Fight'>): void {
    zq.gms.dispatchEvent('FishingFightInfo', answer)
  }

  resFishingPackageInfo({ fish, role_id }: Message<'Res_Fishing_Package'>): void {
    if (!fish) {
      return
    }
    // Fish without a table row are logged and dropped, so they reach neither package. Role ids are
    // compared as text, because they may come as number or string.
    if (!this.fishRow(fish.id)) {
      log.model.info(`不存在的鱼id ${fish.id}`)
    } else if (String(role_id) !== String(models.RoleModel.role_id)) {
      this.others.put(fish)
    } else {
      this.takeCatch(fish)
    }
  }

  private takeCatch(fish: Catch): void {
    // Read before the new catch is put in, which could otherwise be compared with itself.
    const before = this.own.get(fish.id)
    // The first catch of a fish counts as better, and later ones need a higher value: 80 after 80
    // isn't announced, 81 is.
    const isBetter = !before || before.perfect < fish.perfect
    this.own.put(fish)
    // The catch is in the package by now; these conditions only decide whether it is also
    // announced.
    if (isBetter && this.isOpenMainView && !this.isUnPopopenWinGainView) {
      this.gains.addCatch(fish)
    }
  }

  resOffFishingResInfo(report: Message<'Res_Fishing_Away'>): void {
    // Queued without the checks made for single catches, so it is accepted even while the main
    // view is closed.
    this.gains.addReport(report)
  }

  resFishingSingleRankInfo(row: Message<'Res_Fishing_Rank'>): void {
    zq.gms.dispatchEvent('FishingSingleRank', row)
  }
}
