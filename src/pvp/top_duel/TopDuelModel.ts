import { RecordedClaim } from '../../app/claims'
import { GmsMgr } from '../../app/GmsMgr'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import type { Racer } from '../Bracket'
import { transChatInfo } from './chatLines'
import { setPushTips } from './notices'
import { PushWindows } from './PushWindows'
import { OUTSIDE, type TopData, TopDuelStore, type TopRecord } from './TopDuelStore'
import { PLACES, TopDuelStage as Stage, TopDuelStatus as Status, TopDuelUpgrade, TopDuelVal } from './TopDuelVal'
import { stageOfRace, titles, turnOf } from './titles'

const { Red } = TopDuelVal
const FINAL = 2
const FROM_WON = 1

const config = () => zq.cfg.get('NewPeaks').get('Config')
const same = (one: number | string | undefined, other: number | string | undefined): boolean =>
  String(one) === String(other)

/** The contest between two servers, on whose matches all players can bet. */
export class TopDuelModel extends TopDuelStore {
  declare static readonly ins: TopDuelModel

  private readonly windows = new PushWindows()
  private resultTimer = ''

  // ---------------------------------------------------------------- messages of the server

  setTopDuelData(body: TopData): void {
    const { raceEnemy } = this
    this.merge(body)
    if (!same(raceEnemy, this.raceEnemy)) {
      GmsMgr.dispatchEvent('UpdateRaceEnemy')
    }
  }

  /** Requests the data that a new step adds: the pairs before a round, and its results afterwards. */
  reqByStageChange({ stage = this.stage, status, sub_round = 0 }: TopData, steps = 1): void {
    const isInRounds = stage >= Stage.choose && stage < Stage.over
    if (stage >= Stage.choose && (this._roundList.size === 0 || steps > 1)) {
      zq.proxy.topDuel.reqRoundLog({ stage: 0, round: 0 })
    } else if (isInRounds && status !== Status.guess) {
      zq.proxy.topDuel.reqRoundLog({ stage, round: sub_round })
    }
    this.reqGuessResult()
  }

  // ---------------------------------------------------------------- stages and rounds

  get isTopRaceOver(): boolean {
    return this.stage >= Stage.over
  }

  /** Whether the rounds have begun. */
  checkOpen(): boolean {
    return this.stage >= Stage.choose && GameUtils.checkOpenLimit(UIID.TopDuelPage, false)
  }

  readonly getStageByRaceType = stageOfRace
  readonly getTitle = titles.round
  readonly getTitleByStage = titles.stage
  readonly getTitleByStageRound = titles.stageRound
  readonly transChatInfo = transChatInfo

  /** The name of the present round. */
  get currTitle(): string {
    const { type } = this._data
    return type ? titles.round(TopDuelUpgrade[type] ?? 0) : titles.stage(this.stage)
  }

  /** Counts through all stages. */
  get currRound(): number {
    return turnOf(this.stage, this._data.sub_round ?? 0)
  }

  private isCurrent(stage: number, round: number): boolean {
    return this.stage === stage && this._data.sub_round === round && this._data.status === Status.battle
  }

  private isPast(stage: number, round: number): boolean {
    return turnOf(stage, round) < this.currRound
  }

  checkCanPlay(stage: number, round: number): boolean {
    return this.isPast(stage, round) || this.isCurrent(stage, round)
  }

  /** Whether the results may be shown: a little before the end of the fights. */
  checkBattlekEnd(stage: number, round: number): boolean {
    const left = (this._data.end_time ?? 0) - zq.timer.getServerTime()
    return this.isPast(stage, round) || (this.isCurrent(stage, round) && left <= config().show_result_time)
  }

  getBattleResult(stage: number, round: number, challenger: number, rival: number): TopRecord | undefined {
    return this.getRecordList(stage, round).find(
      ({ from_info, to_info }) => same(from_info.role_id, challenger) && same(to_info.role_id, rival),
    )
  }

  /** Points that a player has won before the bracket. */
  scoreOf(roleId: number): number {
    const { session_number, add_integral } = config()
    const rounds = Array.from({ length: session_number }, (_, at) => this.getRecordList(Stage.choose, at + 1))
    const hasWon = ({ result, from_info, to_info }: TopRecord) =>
      result > 0 && same((result === FROM_WON ? from_info : to_info).role_id, roleId)
    return add_integral * rounds.flat().filter(hasWon).length
  }

  // ---------------------------------------------------------------- the bracket

  /** The racers of a round. `isPromoted`: in the order of the round before, which groups keep. */
  getRace(size: number, isPromoted = false): readonly Racer[] | null {
    const { type } = this._data
    if (type && size < (TopDuelUpgrade[type] ?? 0)) {
      return null
    }
    return isPromoted ? this.bracket.winnersIn(size) : this.bracket.round(size)
  }

  getReportByRoleIdGroup(roleId: number | string, size: number): string | undefined {
    return this.bracket.report(roleId, size)
  }

  private get own(): Racer | undefined {
    return this.bracket.get(models.RoleModel.role_id)
  }

  get canJoin(): boolean {
    return this.own !== undefined
  }

  get ownRace(): number {
    return this.own?.lastGroup ?? OUTSIDE
  }

  /** The player's fight in the present round, or the last one before the bracket. */
  private get ownRecord(): TopRecord | undefined {
    // later stages count their own rounds
    const round = this.stage > Stage.choose ? config().session_number : (this._data.sub_round ?? 0)
    const { role_id } = models.RoleModel
    return this.getRecordList(Stage.choose, round).find(
      ({ from_info, to_info }) => same(from_info.role_id, role_id) || same(to_info.role_id, role_id),
    )
  }

  /** The player's present or last opponent. */
  get raceEnemy(): number | undefined {
    const { own, ownRecord, ownRace } = this
    if (!own || this._data.enemy_id) {
      return own && this._data.enemy_id
    }
    if (ownRace < OUTSIDE) {
      return this.bracket.rivalIn(Math.max(FINAL, ownRace), own.role_id)?.role_id
    }
    const { from_info, to_info } = ownRecord ?? {}
    return same(from_info?.role_id, own.role_id) ? to_info?.role_id : from_info?.role_id
  }

  /** The battle that concerns the player: the running one, or the one that decided the player's place. */
  get curReport(): string | undefined {
    const { own, ownRace } = this
    if (this._data.uuid || !own) {
      return this._data.uuid || undefined
    }
    if (ownRace <= 1) {
      return this.getReportByRoleIdGroup(own.role_id, 1)
    }
    return ownRace < OUTSIDE
      ? this.getReportByRoleIdGroup(this.raceEnemy ?? 0, ownRace >> 1)
      : this.ownRecord?.uuid || undefined
  }

  // ---------------------------------------------------------------- guesses

  get hasGuessed(): boolean {
    return !!this._data.role_id
  }

  /** Whether the player can still stake points on the present guess. */
  get canStake(): boolean {
    const { status, staked = 0, prop_num = 0 } = this._data
    return this.hasGuessed && status === Status.guess && staked === 0 && prop_num > 0
  }

  /** The award for the player's guess in this round can be claimed. */
  isRoundDue(round: number): boolean {
    return (this._data.data?.find(({ key }) => key === round)?.value[0]?.value ?? 0) > 0
  }

  /** The battle of the match that players can bet on. */
  get guessReport(): string | undefined {
    const { guess_stage: stage = 0, guess_round: round = 0, challenge_id = 0, rival_id = 0 } = this._data
    if (stage === Stage.choose) {
      return this.getBattleResult(stage, round, challenge_id, rival_id)?.uuid || undefined
    }
    const size = { [Stage.out]: 2 ** (5 - round), [Stage.champion]: 2 ** (2 - round), [Stage.over]: 1 }[stage] ?? 0
    return this.getReportByRoleIdGroup(challenge_id, size) || this.getReportByRoleIdGroup(rival_id, size)
  }

  /** Shows the result of the player's guess shortly before the end of the round. */
  reqGuessResult(): void {
    const { status, end_time = 0 } = this._data
    const delay = end_time - zq.timer.getServerTime() - config().show_result_time
    zq.timer.unschedule(this.resultTimer)
    if (status === Status.battle && delay > 0) {
      this.resultTimer = zq.timer.scheduleOnce(() => this.tellGuess(), delay)
    }
  }

  private tellGuess(): void {
    const { role_id: guessed, sub_round: round = 0 } = this._data
    if (!guessed || this.isTopRaceOver) {
      return
    }
    const record = this.getRecordList(this.stage, round).find(
      ({ is_guess_group, champion_type, from_info, to_info }) =>
        is_guess_group || (champion_type > 0 && [from_info, to_info].some(({ role_id }) => same(role_id, guessed))),
    )
    if (record) {
      const isRight = same(record.from_info.role_id, guessed) === (record.result === FROM_WON)
      setPushTips({ stage: this.stage, round, result: isRight ? 1 : 2 })
    }
  }

  // ---------------------------------------------------------------- the home page

  get isOnMatch(): boolean {
    return this.stage >= Stage.begin && this.stage < Stage.over
  }

  /** Seconds until the next contest begins; less than 0 while one is running. */
  private get secondsToStart(): number {
    const start = DateUtils.getTimeByHHMMSS(config().peak_start_time)
    return DateUtils.getDayZeroTime(this._data.stage_end_time ?? 0) + start - zq.timer.getServerTime()
  }

  /** The same, but before the contest until the end of the stage. */
  checkRemainTime(): number {
    const { stage_end_time: end = 0 } = this._data
    return this.stage <= Stage.begin ? end - zq.timer.getServerTime() : this.secondsToStart
  }

  showIconTimeTxt(): string {
    return DateUtils.getFormatBySecond3_2(this.checkRemainTime())
  }

  /** Text for the list of contests: the time until the beginning, or the present round. */
  showDftTimeTxt(): string {
    if (!this.stage) {
      return ''
    }
    const left = this.secondsToStart
    return left > 0 ? DateUtils.getFormatBySecond24(left) : this.currTitle
  }

  /** Keeps a window for a quiet moment: the results between two contests, otherwise the entrance to the running one. */
  checkOpenPushWin(): void {
    if (this.stage <= Stage.begin || this.isTopRaceOver) {
      this.windows.offerResults(this.prevSeason)
    } else {
      this.windows.offerTips(this.prevSeason)
    }
  }

  getPushWin(uiid: number): number | null {
    return this.windows.take(uiid)
  }

  // ---------------------------------------------------------------- badges

  setCanLikeRed(): void {
    const canLike = !!this.prevSeason && !this.isLikeLimited && PLACES.some((place) => !this.checkIsLike(place))
    zq.rd.setRdTimes(Red.canLike, Number(canLike))
  }

  setCanGuessRed(): void {
    zq.rd.setRdTimes(Red.canGuess, Number(this._data.status === Status.guess && !this.hasGuessed && this.checkOpen()))
  }

  setCanGain(): void {
    const ids = zq.cfg
      .get('NewPeaks')
      .get('Task')
      .values.map(({ id }) => id)
    zq.rd.setRdTimes(Red.canGain, ids.filter((id) => this.checkTaskDoneById(id) === RecordedClaim.ready).length)
  }

  setGuessCain(): void {
    const states = (this._data.data ?? []).flatMap(({ value }) => value)
    zq.rd.setRdTimes(Red.canGuessAward, states.filter(({ value = 0 }) => value > 0).length)
  }

  protected override checkRed(): void {
    this.setCanLikeRed()
    this.setCanGuessRed()
    this.setCanGain()
    this.setGuessCain()
  }
}
