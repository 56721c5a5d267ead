/*
 * Holds what the server has told about the contest and answers the views from it. State messages
 * go through merge, which folds changed fields into the data and drops racers, round logs and
 * guesses when another contest begins. The other setters fill their own fields, and several
 * getters replace missing values with 0 or an empty list, so views can read them before an answer
 * has come.
 */
import type { Message } from '../../../proto'
import { Answers } from '../../app/Answers'
import { BaseModel } from '../../app/BaseModel'
import { RecordedClaim } from '../../app/claims'
import type { RankRow } from '../../app/ranks'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { Bracket, type Racer } from '../Bracket'
import { TopDuelStage as Stage, TopDuelUpgrade, TopDuelVal } from './TopDuelVal'
import { stageOfRace } from './titles'

export type { Racer }
export type TopRecord = Message<'Top_Record'>
export type GuessRecord = Message<'Top_Guess_Record'>
export type TopWinner = Message<'Top_Winner'>
export type Side = 1 | 2

/** The state of the contest; fields that the server hasn't sent are missing. */
export interface TopData extends Partial<Message<'Res_Top_State'>>, Partial<Message<'Res_Top_Guesses'>> {}

const { Keys } = TopDuelVal
/** the round of racers who have not reached the bracket */
export const OUTSIDE = 128

/**
 * A function, so that the table is looked up at each use and not while the module loads.
 */
const config = () => zq.cfg.get('NewPeaks').get('Config')
/**
 * The space keeps pairs apart: stage 1 with round 12 gives "1 12", stage 11 with round 2 gives "11
 * 2".
 */
const keyOf = (stage: number, round: number): string => `${stage} ${round}`

/** Stores the server's data about the contest. */
export class TopDuelStore extends BaseModel {
  protected _data: TopData = {}
  protected bracket = newBracket()
  private _serverList: readonly number[] = []
  protected readonly _roundList = new Map<string, readonly TopRecord[]>()
  /** the player's own fights and guesses */
  readonly log = new Answers<TopRecord>()
  readonly guessLog = new Answers<GuessRecord>()
  private readonly _taskMap = new Map<number, Message<'Top_Task'>>()
  private _historyThree: readonly TopWinner[] = []
  private ownHistory: RankRow | undefined = undefined
  private _chatStatus = 0
  /** stored apart from the other data, since it changes seldom */
  private _season = 0

  get data(): Readonly<TopData> {
    return this._data
  }

  get stage(): number {
    return this._data.stage ?? 0
  }

  /** Number of the last finished contest, or of the one after it. */
  private get contest(): number {
    // With season 7, stage 3 gives 8 and stage 6 gives 7. When contest 8 ends and season 8 arrives
    // together with stage 6, the result is still 8, so its data stay for the views until the next
    // one starts.
    return (this._data.season ?? 0) + Number(this.stage < Stage.over)
  }

  protected merge(body: TopData): void {
    // Both values must be read before the data change, since the check below compares them with
    // the new ones.
    const { stage, contest } = this
    const known: { readonly [name: string]: unknown } = { ...this._data }
    // Undefined fields are dropped so that a partial message doesn't erase what is known. Arrays
    // and objects are compared by identity, so a newly received one counts as news even with equal
    // content.
    const news = Object.entries(body).filter(([name, value]) => value !== undefined && value !== known[name])
    if (news.length > 0) {
      this._data = { ...this._data, ...Object.fromEntries(news) }
      this._season = this._data.season ?? 0
    }
    // A stage that goes back, such as from 6 to 1, or another contest number means that the stored
    // racers are out of date.
    if (this.stage < stage || this.contest !== contest) {
      this.forgetContest()
    }
  }

  /** Forgets the racers, because the next contest has other ones. */
  private forgetContest(): void {
    this.bracket = newBracket()
    this._roundList.clear()
    this.log.forget()
    this.guessLog.forget()
    this.clearGuessInfo()
  }

  clearGuessInfo(): void {
    // Taking the five guess fields out leaves the others in rest, so stage, season and score
    // survive.
    const { role_id, challenge_id, rival_id, own_stage, own_round, ...rest } = this._data
    this._data = rest
  }

  setRaceData({ list, servers }: Message<'Res_Top_Race'>): void {
    this.bracket.begin(list)
    this._serverList = servers
  }

  setUpgradeData(body: Message<'Res_Peak_Upgrade'>): void {
    this.bracket.goOn(body)
  }

  /** Stores the battles of a round, which always arrive together. */
  addRoundLog({ list }: Message<'Res_Top_Records'>): void {
    // The keys stand at the same indices as the records, which the filter below relies on.
    const keys = list.map(({ champion_type, round }) => keyOf(stageOfRace(champion_type), round))
    // The set visits each round once. A round in the message replaces its stored list as a whole,
    // and rounds not in the message stay.
    for (const key of new Set(keys)) {
      this._roundList.set(
        key,
        list.filter((_, at) => keys[at] === key),
      )
    }
  }

  setTask({ list }: Message<'Res_Top_Tasks'>): void {
    // Tasks are replaced one by one by id, so a message with only some tasks leaves the others as
    // they were.
    for (const task of list) {
      this._taskMap.set(task.id, task)
    }
  }

  clearHistoryThree(): void {
    this._historyThree = []
    this.ownHistory = undefined
  }

  setHistoryThree({ list }: Message<'Res_Top_Winners'>): void {
    // Sorting works in place, so it is done on a copy and the message's own list keeps its order.
    this._historyThree = [...list].sort((a, b) => a.order - b.order)
  }

  updateHistoryThreeByHistoryRank({ order, like }: Message<'Res_Top_History_Rank'>): void {
    // Only the winner at this place gets the new number of likes; if nobody holds the place, the
    // winners stay the same.
    this._historyThree = this._historyThree.map((one) => (one.order === order ? { ...one, like } : one))
  }

  setOwnHistory(row: RankRow): void {
    this.ownHistory = row
  }

  setChatState(status: number): void {
    this._chatStatus = status
  }

  // ---------------------------------------------------------------- data for views

  get taskMap(): ReadonlyMap<number, Message<'Top_Task'>> {
    return this._taskMap
  }

  get historyThree(): readonly TopWinner[] {
    return this._historyThree
  }

  get serverList(): readonly number[] {
    return this._serverList
  }

  /** The racers of the bracket, the champion first. */
  get rankList(): readonly Racer[] {
    return this.bracket.order
  }

  get chatStatus(): number {
    return this._chatStatus
  }

  get score(): number {
    return this._data.score ?? 0
  }

  /** The last finished contest. */
  get prevSeason(): number | undefined {
    // Season 0 stands for no finished contest and becomes undefined.
    return this._season || undefined
  }

  /** The player's place in the last finished contest. */
  get myRank(): RankRow {
    const { role_id, role_name: name, head, power } = models.RoleModel
    const unranked = { index: 0, role_id: Number(role_id), value: '0', name, head, power: String(power) }
    // Used until the server's row has arrived: index 0 marks the player as unranked, and the id
    // and power are converted to the types of a rank row.
    return this.ownHistory ?? { type: RankEnum.Type.TopDuelHistory, ...unranked }
  }

  getRankItemByIndex(place: number): TopWinner | undefined {
    return this._historyThree.find(({ order }) => order === place)
  }

  checkIsLike(place: number): boolean {
    // The place itself is the key, since keys 1 to 3 hold the likes.
    return !!this.get(place)
  }

  get isLikeLimited(): boolean {
    // With a limit of 3, the third like already makes this true.
    return (this.get(Keys.likedNum) ?? 0) >= config().good_limit
  }

  checkTaskDoneById(id: number): RecordedClaim {
    const task = this._taskMap.get(id)
    const { target = 0 } = zq.cfg.get('NewPeaks').get('Task').get(id) ?? {}
    // Claimed is tested first, because a claimed task has usually reached its target too. With a
    // target of 5, value 4 is pending and value 5 ready.
    if (task?.is_claimed) {
      return RecordedClaim.claimed
    }
    return (task?.value ?? 0) >= target ? RecordedClaim.ready : RecordedClaim.pending
  }

  getRecordList(stage: number, round: number): readonly TopRecord[] {
    return this._roundList.get(keyOf(stage, round)) ?? []
  }
}

function newBracket(): Bracket {
  // Type 3 has size 8; a type that is not in the table counts as outside the bracket.
  return new Bracket({ first: OUTSIDE, isRound: false, sizeOf: (type) => TopDuelUpgrade[type] ?? OUTSIDE })
}
