import type { Message } from '../../../proto'
import { Answers } from '../../app/Answers'
import { BaseModel } from '../../app/BaseModel'
import { GmsMgr } from '../../app/GmsMgr'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { Duel } from '../../battle/duels'
import { Bracket, type Racer, roundTitle } from '../Bracket'
import { ANYBODY, CHAMPION, ENTRANTS, Entry, PeakDuelStage, PeakDuelVal, sizeOf } from './PeakDuelVal'

export type { Racer }
export type Candidate = Message<'Peak_Candidate'>
export type DuelRecord = Message<'Res_Peak_Log'>

/** The state of the contest; fields that the server hasn't sent are missing. */
export interface PeakData extends Partial<Message<'Res_Peak_State'>> {
  /** the candidates for the champion */
  list?: readonly Candidate[]
}

const { Red } = PeakDuelVal
const FINAL = 2

const isOwn = ({ role_id }: { readonly role_id: number | string }): boolean =>
  String(role_id) === String(models.RoleModel.role_id)

/** The contest of 64 players of several servers. */
export class PeakDuelModel extends BaseModel {
  declare static readonly ins: PeakDuelModel
  static readonly fightId = Duel.contest

  private _data: PeakData = {}
  private readonly bracket = new Bracket({ first: ENTRANTS, isRound: true, sizeOf })
  /** stored apart from the other data, since it changes seldom */
  private _stage = 0
  /** the player's own fights */
  readonly log = new Answers<DuelRecord>()

  constructor() {
    super()
    GmsMgr.on('CrossInfoChange', this.reset, this)
  }

  /** The group of servers that play together has changed: the contest begins anew. */
  private reset(): void {
    this._data = { stage: PeakDuelStage.identity }
    this._stage = PeakDuelStage.identity
    this.bracket.clear()
  }

  // ---------------------------------------------------------------- messages of the server

  setPeakDuelData(body: PeakData): void {
    const told = Object.entries(body).filter(([, value]) => value !== undefined)
    this._data = { ...this._data, ...Object.fromEntries(told) }
    if (this._data.list?.length === 0) {
      // messages can't leave a list out: an empty one means that there are no candidates yet
      delete this._data.list
    }
    this._stage = this._data.stage ?? 0
  }

  setRaceData({ list }: Message<'Res_Peak_Race'>): void {
    this.bracket.begin(list)
  }

  setUpgradeData(body: Message<'Res_Peak_Upgrade'>): void {
    this.bracket.goOn(body)
  }

  get data(): Readonly<PeakData> {
    return this._data
  }

  get stage(): number {
    return this._stage
  }

  /** until the stage ends */
  get secondsLeft(): number {
    return (this._data.stage_end_time ?? 0) - zq.timer.getServerTime()
  }

  // ---------------------------------------------------------------- the bracket

  get rank64(): readonly Racer[] {
    return this.bracket.order
  }

  get rankIn64(): number {
    return this.rank64.findIndex(isOwn) + 1
  }

  /** The racers of a round; null before the round has begun. */
  getRace(size: number): readonly Racer[] | null {
    const { type } = this._data
    return type && size < sizeOf(type) ? null : this.bracket.round(size)
  }

  getReportByRoleIdGroup(roleId: number | string, size: number): string | undefined {
    return this.bracket.report(roleId, size)
  }

  readonly getTitle = roundTitle

  private get own(): Racer | undefined {
    return this.bracket.get(models.RoleModel.role_id)
  }

  get isRace(): boolean {
    return this.own !== undefined
  }

  get curRace(): number | undefined {
    return this.bracket.reached
  }

  get ownRace(): number | undefined {
    return this.own?.lastGroup
  }

  get isOut(): boolean {
    return this.ownRace === undefined || this.ownRace > (this.curRace ?? 0)
  }

  get isTopRaceOver(): boolean {
    return this._data.type === CHAMPION || this.stage >= PeakDuelStage.over
  }

  /** The player's present opponent, or the one who has beaten the player. */
  get raceEnemy(): number | undefined {
    const { own } = this
    if (!own) {
      return undefined
    }
    return this._data.rival || this.bracket.rivalIn(Math.max(FINAL, own.lastGroup), own.role_id)?.role_id
  }

  /** The battle that concerns the player: the running one, or the one that decided the player's place. */
  get curReport(): string | undefined {
    const { own } = this
    if (this._data.uuid || !own) {
      return this._data.uuid || undefined
    }
    return own.lastGroup <= 1
      ? this.getReportByRoleIdGroup(own.role_id, own.lastGroup)
      : this.getReportByRoleIdGroup(this.raceEnemy ?? 0, own.lastGroup / 2)
  }

  // ---------------------------------------------------------------- the player's part

  get state(): number {
    if (this._data.order) {
      return Entry.entered
    }
    return canEnter(this.stage) ? Entry.none : Entry.missed
  }

  get leftTimes(): number {
    const { buy_times = 0, match_times = 0 } = this._data
    return buy_times + config().challenge_num - match_times
  }

  get leftPurchases(): number {
    return Math.max(0, config().buy_num - (this._data.buy_times ?? 0))
  }

  checkBuyLimit(): boolean {
    return (this._data.buy_times ?? 0) < config().buy_num
  }

  /** Nothing without a guess. */
  get isGuessRight(): boolean | undefined {
    const { index, list = [] } = this._data
    const champion = this.rank64[0]
    if (!index) {
      return undefined
    }
    const isChampion = ({ role_id }: Candidate) => String(role_id) === String(champion?.role_id)
    return index === ANYBODY ? !list.some(isChampion) : list.slice(index - 1, index).some(isChampion)
  }

  protected override checkRed(): void {
    const { stage, order, match_times = 0 } = this._data
    const isFree = stage === PeakDuelStage.identity && !!order && match_times < config().challenge_num
    zq.rd.setRdTimes(Red.canApply, Number(canEnter(stage) && !order))
    zq.rd.setRdTimes(Red.freeChallenge, Number(isFree))
  }
}

const config = () => zq.cfg.get('Peak').get('Config')

/** Entry is still possible while other players have their matches. */
const canEnter = (stage = 0): boolean => stage <= PeakDuelStage.identity
