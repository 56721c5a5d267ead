/*
 * Answers questions about the hatchery from keyed values and the Hatch config tables: upgrade
 * progress, unlocks, score awards and badges. A hatch result enters through onAddAutoAward, which
 * stores singleAwards and then sends HatchSingleAward, whose listeners read that list back. During
 * automatic hatching the finds also join the bag after a delay, unless setupAutoAward has replaced
 * the bag by then. Two small states serve HatchPanel: a running flag that expires by itself, and
 * one find kept until the home page is open again.
 */
import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { Quality } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { type ItemObject, isPartner, worthOf } from '../../app/items/itemKinds'
import { Known } from '../../app/reads'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { log } from '../../framework/log'
import { Options } from '../../items/gain/markers'
import { transferGainList } from '../../items/gain/transferGainList'
import { uiidOf } from '../../ui'
import type { HatchLevelRow } from '../tables'
import { HatchVal, hatchDefaults, SCORE_ROUNDS } from './HatchVal'

const { Keys, Red } = HatchVal
/** after this time a flag that was never reset counts as off */
const ACTION_MS = 5000
const BAG_SECONDS = 1
const EGGS_FROM = 3
/**
 * Lowest worth a partner needs to be listed among the best; it isn't the number shown, which is at
 * most three.
 */
const BEST_SHOWN = 15
const GUEST = 12035200
/** level ids above this number count from 1 again */
const SECOND_COUNT = 10_000
/** partners whose hatching is reported for statistics */
const REPORTED: { readonly [code: number]: number | undefined } = { 12012100: 303, 12033100: 306 }
/** privilege -> column that opens it, and the value in that column */
const PRIVILEGES: { readonly [key: string]: readonly [column: keyof HatchLevelRow, value: number] | undefined } = {
  1: ['auto_open', 1],
  2: ['speed_show', 1.5],
  3: ['speed_show', 2],
  4: ['speed_show', 3],
  5: ['unlock', 1],
  6: ['unlock', 2],
}

export const isSpell = ({ code }: ItemObject): boolean => zq.cfg.get('Fight').get('FightSpellConfig').has(code)
/**
 * For example 10003 gives 3, while 10000 itself stays 10000.
 */
export const levelNumber = (id: number): number => (id > SECOND_COUNT ? id - SECOND_COUNT : id)

export interface HatchPop {
  readonly vo: ItemObject
  /** the partner was composed of chips, not hatched */
  readonly fromCompose?: boolean
}

/** Keeps the hatchery's level and score, the last finds, and the bag of automatic hatching. */
export class HatchModel extends BaseModel {
  declare static readonly ins: HatchModel
  singleAwards: readonly ItemObject[] = []
  /** partners that will be presented later */
  readonly popsLater: ItemObject[] = []
  hatchPopData: HatchPop | null = null
  private readonly autoAwards = new Known<readonly ItemObject[]>([])
  /** number of times that the server has sent the whole bag */
  private bags = 0
  private actionSince: number | null = null
  private lastPop: unknown = null

  override setModuleDefaultDatas(notify = false): void {
    this.getData().setDefaultDatas(hatchDefaults)
    this.setDatas(hatchDefaults, notify)
  }

  // ---------------------------------------------------------------- values

  private value(key: keyof typeof Keys): number {
    return Number(this.get(Keys[key]) ?? 0)
  }

  get level(): number {
    return this.value('level')
  }

  get isAuto(): boolean {
    return this.get(Keys.auto_flag) === 1
  }

  get isShowEgg(): boolean {
    return models.ExploreModel.guanka > EGGS_FROM
  }

  private get config() {
    return zq.cfg.get('Hatch').get('Config')
  }

  private get levels(): readonly HatchLevelRow[] {
    return zq.cfg.get('Hatch').get('Level').values
  }

  private rowAt(level: number): HatchLevelRow | null {
    return zq.cfg.get('Hatch').get('Level').get(level)
  }

  /**
   * Falls back to 1 for step 0 or a step without an entry, so callers can divide by the result.
   */
  get speedScale(): number {
    const step = this.value('speed_up')
    return (step && this.config.hatch_speed?.[step]) || 1
  }

  getHatchCost(): { code: number; count: number } {
    const [code = 0, count = 0] = this.config.cost ?? []
    return { code, count }
  }

  getLevelCfg(): HatchLevelRow | null {
    return this.rowAt(this.level)
  }

  getNextLevelCfg(): HatchLevelRow | null {
    return this.rowAt(this.level + 1) ?? this.getLevelCfg()
  }

  /**
   * Despite the name this reads the row one level below the current one, or the current row when
   * there is none below.
   */
  getUpLevelCfg(): HatchLevelRow | null {
    return this.rowAt(this.level - 1) ?? this.getLevelCfg()
  }

  getMaterialPartnerList(code: number) {
    return this.config.instead_show?.[code]
  }

  getMaterialPartnerListPos(count: number) {
    return this.config.instead_show_pos?.[count]
  }

  /** @public */
  getPartnerHave(): ItemObject | null {
    return models.CardModel.getCard(GUEST)
  }

  /** @public */
  getNextXlFreeTime(): number {
    return zq.timer.getTodayLeftTime()
  }

  // ---------------------------------------------------------------- the bag of automatic hatching

  getAutoAwardList(): readonly ItemObject[] {
    return this.autoAwards.value
  }

  /** @public */
  getAutoAwardSize(): number {
    return this.autoAwards.value.length
  }

  /** Gives the three best partners in the bag. @public */
  getAutoAwardShowList(): ItemObject[] {
    // filter makes a new array, so sort leaves the bag's own order alone. Partners with worths of
    // 12, 20, 15, 30 and 18 give 30, 20, 18.
    return this.autoAwards.value
      .filter((item) => isPartner(item) && worthOf(item) >= BEST_SHOWN)
      .sort((a, b) => worthOf(b) - worthOf(a))
      .slice(0, 3)
  }

  /** @public */
  hasRedPartner(): boolean {
    return this.autoAwards.value.some((item) => isPartner(item) && (item.cfg?.quality ?? 0) >= Quality.Red)
  }

  setupAutoAward(list: Message<'Res_Hatch_Bag'>['data']): void {
    // The old bag's spells must be picked out before the next line replaces the list.
    const charms = this.autoAwards.value.filter(isSpell)
    this.autoAwards.value = GameUtils.createProps(list, 1)
    // The new count cancels the delayed additions that onAddAutoAward scheduled against the
    // previous bag.
    this.bags++
    if (this.autoAwards.value.length === 0) {
      // spells found while the player was away are cast when he empties the bag
      for (const [at, { code }] of charms.entries()) {
        // The index serves as the delay in seconds: three spells are cast after 0, 1 and 2
        // seconds.
        zq.timer.scheduleOnce(() => zq.gms.dispatchEvent('ExpUseSpell', { code }), at)
      }
    }
  }

  /** Adds the awards of a hatched egg. */
  onAddAutoAward(result: Message<'Res_Hatch'>): void {
    const items = transferGainList(result, false)
    if (this.isAuto) {
      // spells are used at once, so they don't go into the bag
      const found = transferGainList(result).filter((item) => !isSpell(item))
      // if the server has sent the whole bag in the meantime, it contains these awards
      const { bags } = this
      zq.timer.scheduleOnce(() => {
        // With `bags` captured as 4, a whole bag arriving within the second makes it 5 and the
        // finds are left out; otherwise they would be listed twice.
        if (bags === this.bags) {
          // Reads the list when the timer fires, so two results within a second both stay in it.
          this.autoAwards.value = [...this.autoAwards.value, ...found]
        }
      }, BAG_SECONDS)
    }
    // chips have the same place as the partner that they were made from
    let at = 0
    const effLvs: number[] = []
    const ids: number[] = []
    for (const item of items) {
      effLvs.push(result.effect_lv[at] ?? 0)
      ids.push(result.id[at] ?? 0)
      // A chip entry leaves `at` unchanged, so the item after it reads the same place: a partner,
      // chips, their partner and another partner get places 0, 1, 1, 2.
      at += item.options === Options.TransFragment ? 0 : 1
      const point = REPORTED[item.cfg?.id ?? 0]
      if (point) {
        shared.SdkUtils?.burialPoint(point)
      }
    }
    // Must come before the event, whose listeners in HatchPanel and HatchDropMgr read
    // singleAwards. An empty result clears the list but sends nothing.
    this.singleAwards = items
    if (items.length > 0) {
      zq.gms.dispatchEvent('HatchSingleAward', { effLvs, ids })
    }
  }

  // ---------------------------------------------------------------- level

  getUpgradeExp(): { exp: number; exp_max: number; can_upgrade: boolean; open: boolean; full: boolean } {
    // Experience is a running total, and so are the values in the rows. With 130 in total, 100 in
    // this row and 180 in the next, the result is 30 of 80.
    const all = this.value('exp')
    const next = this.rowAt(this.level + 1)
    if (!next) {
      return { exp: all, exp_max: all, can_upgrade: false, open: true, full: true }
    }
    const begun = this.getLevelCfg()?.exp ?? 0
    const [exp, exp_max] = [all - begun, (next.exp ?? 0) - begun]
    return { exp, exp_max, can_upgrade: exp >= exp_max, open: true, full: false }
  }

  getNextLevelOpenLeftDays(): number {
    const { dlc = 0 } = this.rowAt(this.level + 1) ?? {}
    const { ServerModel } = models
    return dlc > ServerModel.getDlc() ? ServerModel.getNextDlcDay() : 0
  }

  /**
   * The stage must lie above level_open_explore, whereas total_times may just equal
   * level_open_num. Missing config values count as 0.
   */
  private get isReady(): boolean {
    const { level_open_explore = 0, level_open_num = 0 } = this.config
    return (
      this.getUpgradeExp().can_upgrade &&
      models.ExploreModel.guanka > level_open_explore &&
      this.value('total_times') >= level_open_num &&
      this.getNextLevelOpenLeftDays() === 0
    )
  }

  checkCanUpgrade(): boolean {
    return GameUtils.checkOpenLimit(uiidOf('HatchUpgradeWin'), false) && this.isReady
  }

  get totalTimes(): number {
    return this.value('total_times')
  }

  /** Returns the partners that can hatch from the level after this row on. */
  unlockedBy(row: HatchLevelRow | null): readonly number[] {
    return (models.ChargeModel.isBuyFirstRecharge() ? row?.unlock_partner2 : row?.unlock_partner) ?? []
  }

  /**
   * isNext is true when the unlock lies beyond the next level. At level 5, partners first listed
   * in row 7 give lockLv 8 and true; in row 5 they give 6 and false. With nothing left to unlock,
   * lockLv is 0.
   */
  getNextUnLockLevel(): { arry: readonly number[]; lockLv: number; isNext: boolean } {
    const row = this.getLockConfig()[0]
    const lockLv = row ? row.id + 1 : 0
    return { arry: this.unlockedBy(row ?? null), lockLv, isNext: lockLv > this.level + 1 }
  }

  getLockConfig(): HatchLevelRow[] {
    return this.levels.filter((row) => row.id >= this.level && this.unlockedBy(row).length > 0)
  }

  /** Gives the level that opens a privilege of the hatchery. */
  getTQOpenLv(key: number | string): number {
    // Key 3 wants speed_show 2: if rows 1, 5 and 9 hold 0, 1.5 and 2, the result is 9. If the
    // wanted value doesn't occur, the last row with a non-zero column counts; an unknown key gives
    // 0.
    const [column, wanted] = PRIVILEGES[key] ?? []
    let last = 0
    for (const row of column ? this.levels : []) {
      last = row[column as keyof HatchLevelRow] ? row.id : last
      if (row[column as keyof HatchLevelRow] === wanted) {
        break
      }
    }
    return last
  }

  get autoHatchLevel(): number {
    return this.levels.find(({ auto_open }) => auto_open)?.id ?? 0
  }

  get isOpenAutoHatch(): boolean {
    return (this.getLevelCfg()?.auto_open ?? 0) > 0
  }

  get isReachTopAotoTimes(): boolean {
    return this.value('auto_times') >= (this.config.auto_max ?? 0)
  }

  // ---------------------------------------------------------------- score

  getHatchScore(): number {
    return this.value('score')
  }

  getHatchScoreCfg(round = 1) {
    return this.config.point_reward?.[round]
  }

  getHatchScoreState(): string {
    return String(this.get(Keys.score_state) ?? '')
  }

  /** Gives the state of an award: 0 not reached, 1 claimable, 2 claimed. */
  getScoreState(round: number): number {
    // Claimed rounds are looked up as text, so a state of 13 means that rounds 1 and 3 are
    // claimed. This presumes single-digit rounds.
    if (this.getHatchScoreState().includes(String(round))) {
      return 2
    }
    return this.getHatchScore() >= this.pointsOf(round) ? 1 : 0
  }

  /**
   * A round without a config entry needs infinitely many points, so it can't be reached.
   */
  private pointsOf(round: number): number {
    return this.getHatchScoreCfg(round)?.[0] ?? Number.POSITIVE_INFINITY
  }

  /**
   * A claimable round comes first, then the next one out of reach, else 1. With 100, 200 and 300
   * points for rounds 1 to 3, a score of 250 and round 1 claimed gives round 2; once 2 is claimed
   * too, it gives 3.
   */
  getHatchScoreRound(): number {
    const due = SCORE_ROUNDS.find((round) => this.getScoreState(round) === 1)
    return due ?? SCORE_ROUNDS.find((round) => this.pointsOf(round) > this.getHatchScore()) ?? 1
  }

  getHatchCan(): boolean {
    return this.getHatchScore() >= this.pointsOf(this.getHatchScoreRound())
  }

  // ---------------------------------------------------------------- badges

  /** badge -> whether it is lit */
  private readonly checks: { readonly [badge: number]: (() => boolean) | undefined } = {
    [Red.upgrade]: () => this.isReady,
    [Red.bag]: () => !this.isAuto && this.autoAwards.value.length > 0,
    [Red.score]: () => this.getHatchCan(),
  }

  protected override checkRed(): void {
    for (const id of Object.values(Red)) {
      zq.rd.setRdTimes(id, this.checks[id]?.() ? 1 : 0)
    }
  }

  override onSetMetaData(key: number): void {
    switch (key) {
      case Keys.auto_times:
        models.BagModel.setReduceFake(this.getHatchCost().code, this.value('auto_times'))
        break
      case Keys.exp:
        zq.guide?.logic.triggerHatchUpgrade()
        break
      case Keys.level:
        zq.gms.dispatchEvent('HatchLevelChange')
        break
    }
  }

  // ---------------------------------------------------------------- running animations

  setIsAction(isRunning: boolean): void {
    this.actionSince = isRunning ? game.clock.now() : null
  }

  getIsAction(): boolean {
    // The flag expires at the moment of asking: started at 1000, it still holds at 6000 and is off
    // at 6001. Without this limit a lost answer would keep btnHatch blocked.
    if (this.actionSince !== null && game.clock.now() - this.actionSince > ACTION_MS) {
      this.actionSince = null
    }
    return this.actionSince !== null
  }

  set lastVOUUID(uuid: unknown) {
    this.lastPop = uuid
  }

  /** Keeps the find for later when the player is on another page. */
  openHatchPopWin(data: HatchPop): void {
    const { uuid } = data.vo
    // A repeat of the last uuid is refused, while finds without a uuid pass.
    if (uuid !== undefined && uuid === this.lastPop) {
      log.business.warn('连续打开同一个uuid的VO！！！！！')
      return
    }
    this.lastPop = uuid
    if (!zq.guide.logic.isInGuajiView()) {
      // One find can wait, and a later one replaces it. On the home page nothing is stored,
      // because HatchPanel.present opens the window itself.
      this.hatchPopData = data
    }
  }

  checkopenHatchPopWin(): void {
    if (zq.guide.logic.isInGuajiView()) {
      this.hatchPopData = null
    }
  }
}
