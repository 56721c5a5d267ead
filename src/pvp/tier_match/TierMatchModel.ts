/*
 * Holds the state of the three-team match and works out from it what the windows show: the
 * season's times, matches left, gifts, awards for places, hidden teams and red marks. The stored
 * values are read by key, while the opponent and the records arrive through setters and the log
 * that the proxy fills. A change of grade enters by rankChange, which shows it, keeps it until the
 * fight is over, or resets the values for a new season. beginFight must therefore come before the
 * fight's result, and onFightOver releases what was kept.
 */
import type { Message } from '../../../proto'
import { Answers } from '../../app/Answers'
import type { ItemPair } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import { MultiFormatModel } from '../../formations/MultiFormatModel'
import { ExpEnterMgr } from '../../home/awards/ExpEnterMgr'
import { RankEnum } from '../../ranks/RankEnum'
import { RankModel } from '../../ranks/RankModel'
import { hiddenCount, hideCode, isHidden } from './hiding'
import { seasonAt } from './seasons'
import { FORMATIONS_AFTER, LINE_UPS, TierMatchVal } from './TierMatchVal'
import type { ClassRewardRow, RankRewardRow, TierRow } from './tables'

export type MatchRecord = Message<'Res_Dws_Battle_Log'>
type Team = Message<'Battle_Report_Team'>
type Operation = (typeof TierMatchVal.RankOperateType)[keyof typeof TierMatchVal.RankOperateType]

export interface GradeChange {
  readonly from: number
  readonly to: number
}

const { Keys, Red, _default, RankOperateType } = TierMatchVal

const tables = () => zq.cfg.get('TierMatch')
const config = () => tables().get('Config')
/**
 * The last two digits of a line-up's key are its slot, the number the server's requests use: 1203
 * would give 3.
 */
const slotOf = (key: number): number => key % 100
/**
 * The leading 0 makes an empty list give 0, where Math.max alone would give minus infinity.
 */
const largest = (numbers: readonly number[]): number => Math.max(0, ...numbers)

/** The match of three teams, season by season. */
export class TierMatchModel extends MultiFormatModel {
  declare static readonly ins: TierMatchModel

  readonly logMaxCount = 100
  readonly log = new Answers<MatchRecord>()
  private _showBattledRed = false
  private _matchInfo: Message<'Res_Dws_Match_Data'> | undefined = undefined
  private readonly _matchTeam = new Map<number, Team>()
  /** a change of grade that is shown after the match */
  private kept: GradeChange | null = null
  private isFighting = false
  /** the grade with which the new season begins, until the player has seen it */
  private inherited: GradeChange | null = null

  constructor() {
    super()
    GmsMgr.on('BattleResultWinClose', (_, fight) => this.onFightOver(fight), this)
  }

  // ---------------------------------------------------------------- values

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  /** For a line-up, the stored number is converted into its formation. */
  override get<T extends number | string = number>(key: number): T | undefined {
    // An undefined value is passed on as it is; adding the offset would turn it into NaN, and an
    // empty line-up would no longer look empty.
    const value = super.get<T>(key)
    const isPlace = LINE_UPS.some((place) => place === key) && value !== undefined
    return isPlace ? ((Number(value) + FORMATIONS_AFTER) as T) : value
  }

  override onSetMetaData(key: number, previous: number | string | undefined): void {
    // Compares the stored value through super.get, so no formation offset gets in. Values set
    // before the game is entered are not news, which keeps the login data from raising the red
    // mark.
    const isNews = super.get<number | string>(key) !== previous && GlobalVar.isEnterGame
    if (key === Keys.AttackedState && isNews) {
      // A mark that is already set stays set; with the record window open no new one is raised,
      // since the player is looking at the list.
      this._showBattledRed ||= !zq.module.has(UIID.TierMatchRecordWin)
    }
  }

  private number(key: number): number {
    return this.get(key) ?? 0
  }

  get matchTimes(): number {
    return this.number(Keys.MatchTimes)
  }

  get buyTimes(): number {
    return this.number(Keys.BuyTimes)
  }

  get hideLine(): string {
    return String(this.get<number | string>(Keys.HideLineId) ?? '')
  }

  // ---------------------------------------------------------------- grades

  get curGrade(): number {
    return this.number(Keys.GradeId)
  }

  getGrade(id: number = this.curGrade): TierRow | null {
    return tables().get('Tier').has(id) ? tables().get('Tier').get(id) : null
  }

  /**
   * In these three, an id that is missing or undefined means the current grade, because getGrade's
   * default parameter steps in. An id without a row gives an empty text or 0.
   */
  getGradeStr = (id?: number): string => this.getGrade(id)?.class ?? ''
  getGradeStar = (id?: number): number => this.getGrade(id)?.star ?? 0
  getGradeImg = (id?: number): string => this.getGrade(id)?.tier_img ?? ''

  /** The next gift that can be claimed; when all are claimed, the last one. */
  get showGradeGiftId(): number {
    const claimed = this.number(Keys.GetMaxGradeGiftId)
    return tables()
      .get('ClassReward')
      .has(claimed + 1)
      ? claimed + 1
      : claimed
  }

  getGradeGift(): ClassRewardRow | null {
    const rows = tables().get('ClassReward')
    return rows.has(this.showGradeGiftId) ? rows.get(this.showGradeGiftId) : null
  }

  checkGradeGift(): void {
    const rows = tables().get('ClassReward')
    // Looks at claimed + 1 rather than showGradeGiftId, which falls back to the last claimed gift
    // and would leave the mark lit after everything is claimed.
    const next = this.number(Keys.GetMaxGradeGiftId) + 1
    const grade = rows.has(next) ? rows.get(next)?.tier?.[0] : undefined
    const isReached = grade !== undefined && this.number(Keys.SeasonMaxGradeId) >= grade
    zq.rd.setRdTimes(Red.gradeGift, Number(isReached && this.isOpen))
  }

  /** Applies a change of the grade. For a new season it clears all values, before the server sends the new ones. */
  rankChange(from: number, to: number, operation: Operation): void {
    if (operation === RankOperateType.inherit) {
      // The reset comes before the server's new values; run after them, it would wipe them out.
      this.beginSeason()
      this.inherited = { from, to }
      // the windows about the player's absence come first
      ExpEnterMgr.ins.checkAfterGuideOrRetrunExpPop()
    } else if (this.isFighting) {
      // Only the latest change is kept: 12 to 13 followed by 13 to 14 leaves the second one to be
      // shown.
      this.kept = { from, to }
    } else {
      zq.module.open(UIID.TierMatchGradeAlertWin, { from, to })
    }
  }

  /**
   * Hands out the change once; a second call returns null until another season is inherited.
   */
  takeInherited(): GradeChange | null {
    const { inherited } = this
    this.inherited = null
    return inherited
  }

  private beginSeason(): void {
    this.log.dropNewest()
    this._showBattledRed = false
    for (const key of this.getKeys()) {
      const value = _default[key]
      // A key without a default is removed instead of set, so that get returns undefined for it
      // again.
      if (value === undefined) {
        this.delData(key)
      } else {
        this.setData(key, value)
      }
    }
  }

  /** From now on, news about the grade wait: they would reveal the result of the match. */
  beginFight(): void {
    this.isFighting = true
  }

  private onFightOver(fight: FightDataVO | undefined): void {
    // a replay returns to the result window, which still belongs to the match
    if (fight?.fightType === BattleType.MATCHING && !models.CommonModel.resultData) {
      this.isFighting = false
      // Cleared after it is shown, so that the end of the next fight does not show it again.
      if (this.kept) {
        zq.module.open(UIID.TierMatchGradeAlertWin, this.kept)
        this.kept = null
      }
    }
  }

  // ---------------------------------------------------------------- the season's ranking

  get rank(): number {
    return RankModel.ins.getRankDatas(RankEnum.Tag.RankMine, RankEnum.Type.TierMatch)?.index ?? 0
  }

  getRanksAwardsByFly(): readonly RankRewardRow[] {
    const { isFly, flyCnt } = models.ServerModel
    // Tries the sheets from the highest count down. With flyCnt 2 the names end in Fly2, Fly1 and
    // Fly0, and the first that exists is used; otherwise, and on servers without isFly, the plain
    // RankReward sheet serves.
    const counts = isFly ? Array.from({ length: flyCnt + 1 }, (_, at) => flyCnt - at) : []
    const sheet = counts.map((count) => `RankReward_Fly${count}`).find((name) => tables().has(name)) ?? 'RankReward'
    return tables().get(sheet as 'RankReward').values
  }

  getRankAwards(place: number): readonly ItemPair[] {
    // A last place of 0 or none leaves the range open: [4, 10] holds place 7, and [101, 0] holds
    // place 500. Rows without a rank are skipped by the caller, since the defaults would let them
    // match every place.
    const isIn = ({ rank: [first = 0, last = 0] = [] }: RankRewardRow) => first <= place && (!last || last >= place)
    return this.getRanksAwardsByFly().find((row) => row.rank && isIn(row))?.reward ?? []
  }

  getMatchTime(): readonly [start: number, end: number] {
    const [start, end] = [this.number(Keys.StartTime), this.number(Keys.EndTime)]
    // Times from the server win if both are set; otherwise the season is worked out from the
    // configured opening time. If that gives none, the stored pair is returned, which may be two
    // zeros.
    if (start > 0 && end > 0) {
      return [start, end]
    }
    return seasonAt(config().open_time, zq.timer.getServerTime(), DateUtils.getDayZeroTime()) ?? [start, end]
  }

  get isOpen(): boolean {
    const [start, end] = this.getMatchTime()
    const now = zq.timer.getServerTime()
    // The start belongs to the season and the end does not. A pair of zeros counts as closed.
    return start <= now && now < end
  }

  // ---------------------------------------------------------------- matches

  get leftTimes(): number {
    const { challenge_number, buy_challenge_vip } = config()
    const { vip } = models.RoleModel
    // The table maps a number of extra matches to the VIP level it needs, and the largest number
    // within reach counts, not the sum. With { 1: 3, 2: 6 } and level 5 the extra is 1; 5 basic
    // matches, 2 bought and 4 played then leave 5 + 2 - 4 + 1 = 4.
    const further = Object.entries(buy_challenge_vip).filter(([, level]) => level <= vip)
    const ofVip = largest(further.map(([count]) => Number(count)))
    return Math.max(0, challenge_number + this.buyTimes - this.matchTimes + ofVip)
  }

  get leftPurchases(): number {
    // The highest purchase number in the price table is the limit: with prices up to 5 and 2
    // bought, 3 remain.
    return Math.max(0, largest(Object.keys(config().buy_challenge_cost).map(Number)) - this.buyTimes)
  }

  checkMatchNum(): boolean {
    return this.isOpen && this.leftTimes > 0
  }

  checkMatchNumRed(): void {
    zq.rd.setRdTimes(Red.matchNum, Number(this.checkMatchNum()))
  }

  protected override checkRed(): void {
    this.checkMatchNumRed()
    this.checkGradeGift()
    zq.rd.setRdTimes(Red.challenged, Number(this._showBattledRed))
  }

  get matchInfo(): Message<'Res_Dws_Match_Data'> | undefined {
    return this._matchInfo
  }

  /** @public */
  get matchTeam(): ReadonlyMap<number, Team> {
    return this._matchTeam
  }

  /** The opponent's teams in the order of their fights. */
  get enemies(): Team[] {
    // A Map keeps the order of arrival, so the teams are sorted by their team_order here.
    return [...this._matchTeam].sort(([a], [b]) => a - b).map(([, team]) => team)
  }

  setMatchInfo(body: Message<'Res_Dws_Match_Data'>): void {
    this._matchInfo = body
  }

  setMatchTeam({ team_order, team }: Message<'Res_Dws_Match_Team'>): void {
    this._matchTeam.set(team_order, team)
  }

  /** An opponent waits. */
  isVaildMatch(): boolean {
    // An id that begins with '0' means no opponent, even while the map still holds teams. Before
    // any match data has arrived the first test passes, and the number of teams decides.
    return !this._matchInfo?.id.startsWith('0') && this._matchTeam.size > 0
  }

  // ---------------------------------------------------------------- records

  get record_list(): readonly MatchRecord[] {
    return this.log.list.slice(-this.logMaxCount)
  }

  openTierMatchRecordsWin(): void {
    this._showBattledRed = false
  }

  // ---------------------------------------------------------------- line-ups

  override getFormationIndexes(): readonly number[] {
    return LINE_UPS
  }

  judgeTeamsComple(): boolean {
    return this.checkAllFormated()
  }

  changeFormationIndex(above: number, below: number): void {
    zq.proxy.tierMatch.reqChanageTeam(slotOf(above), slotOf(below))
  }

  /** `place` counts from 0; without it, the result tells whether any team is hidden. */
  judgeTeamIsHide(place?: number, digits: string = this.hideLine): boolean {
    return isHidden(digits, place)
  }

  getHideCode(slot: number, flag: 0 | 1): string {
    return hideCode(this.hideLine, slot, flag)
  }

  checkCanHideTeam(): boolean {
    // The first row holds the grade at which hiding starts; with an empty table the limit is
    // infinite and hiding stays locked.
    return this.number(Keys.GradeId) >= (config().hide_tier[0]?.[0] ?? Number.POSITIVE_INFINITY)
  }

  get hideTotal(): number {
    const grade = this.number(Keys.GradeId)
    // With rows [10, 1] and [20, 2], grade 15 may hide one team, grade 25 two and grade 5 none.
    return largest(config().hide_tier.flatMap(([from, teams]) => (from <= grade ? [teams] : [])))
  }

  hideFormation(key: number, flag: 0 | 1): void {
    // The limit applies only to hiding a further team; showing one again must stay possible at the
    // limit. The stored digits are not touched here, only sent in their new form.
    if (flag === 1 && hiddenCount(this.hideLine) >= this.hideTotal) {
      zq.module.toast(Tip.tooManyHidden)
    } else {
      zq.proxy.tierMatch.reqHideTeam(this.getHideCode(slotOf(key), flag))
    }
  }
}
