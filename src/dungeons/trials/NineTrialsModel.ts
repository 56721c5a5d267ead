import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { Claim } from '../../app/claims'
import type { SplitUint } from '../../app/utils/collections/pairs'
import { zq } from '../../app/zq'
import { NineTrialsVal } from './NineTrialsVal'
import { ALL_STARS, countAll, countOf, frontierAt, STARS, starsIn, USUAL } from './stars'

const { Keys, Red, _default, claimed } = NineTrialsVal

export interface Chapter {
  readonly chaperId: number
  readonly name: string
  /** null before the first victory in the chapter */
  readonly item: SplitUint | null
  readonly star: number
  readonly allStar: number
}

/** A stronghold on the map. */
export interface Place {
  readonly chaperId: number
  readonly cid: number
}

const chapters = () => zq.cfg.get('Nine').get('Chapter')
const rules = () => zq.cfg.get('Nine').get('Common')

function chapterOf(chaperId: number, mask?: number): Chapter {
  const item = mask === undefined ? null : starsIn(Number(mask))
  return { chaperId, item, star: countAll(item), allStar: ALL_STARS, name: chapters().get(chaperId)?.name ?? '' }
}

/** The player's stars in the nine trials, and the claimed awards. */
export class NineTrialsModel extends BaseModel {
  declare static readonly ins: NineTrialsModel

  /** all chapters up to the newest open one, and the next one */
  chaperList: readonly Chapter[] = []
  /** the newest open chapter, and its highest won stronghold */
  maxChaper = 1
  maxGuanKa = 0
  isOpenView = false
  /** the chapter whose last stronghold the player fights for */
  isEnterNext: number | null = null
  /** the stronghold that the map shows after a fight; null for the newest one */
  battleBackMap: Place | null = null

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  openModelView(): void {
    this.isOpenView = true
    if (this.chaperList.length === 0) {
      this.initData()
    }
  }

  exitModelView(): void {
    this.isOpenView = false
  }

  // ---------------------------------------------------------------- chapters

  initData({ data = [] }: Partial<Message<'Res_Trial_Stars'>> = {}): void {
    const masks = new Map(data.map(({ key, value }) => [Number(key), Number(value)]))
    const last = Math.max(0, ...masks.keys())
    this.chaperList = Array.from({ length: last }, (_, at) => chapterOf(at + 1, masks.get(at + 1)))
    this.maxChaper = 1
    this.maxGuanKa = 0
    this.goOn(last)
  }

  updateData({ key, value }: Message<'Int_Int'>): void {
    const chapter = Number(key)
    if (this.chaperList[chapter - 1]) {
      this.chaperList = this.chaperList.map((one, at) => (at === chapter - 1 ? chapterOf(chapter, value) : one))
      this.goOn(chapter)
    }
  }

  /** Opens the next chapter if new stars in this one allow it. */
  private goOn(told: number): void {
    const stars = this.chaperList[told - 1]?.item
    if (stars && told >= this.maxChaper) {
      const { chapter, cleared } = frontierAt(told, stars, chapters())
      this.maxGuanKa = chapter === this.maxChaper ? Math.max(this.maxGuanKa, cleared) : cleared
      this.maxChaper = chapter
    }
    for (let next = this.chaperList.length + 1; next <= this.maxChaper + 1 && chapters().has(next); next++) {
      this.chaperList = [...this.chaperList, chapterOf(next)]
    }
  }

  getGkaStarNum = (stars: SplitUint | null | undefined, stronghold: number | undefined): number =>
    stars && stronghold ? countOf(stars, stronghold) : 0

  /** The next stronghold of the newest chapter. */
  get nextCid(): number {
    return Math.min(this.maxGuanKa + 1, ALL_STARS / STARS.length)
  }

  get hasCleared(): boolean {
    return this.maxChaper > 1 || this.maxGuanKa > 0
  }

  // ---------------------------------------------------------------- counts and awards

  getAllStarNum(): number {
    return this.number(Keys.allStarNum)
  }

  getThreeStarNum(): number {
    return this.number(Keys.threeStarNum)
  }

  getComSaoDangNum(): number {
    return this.number(Keys.comSaoDangNum)
  }

  getCanSaoDandNum(): number {
    return this.dailySweeps - this.getComSaoDangNum()
  }

  get dailySweeps(): number {
    return rules().sweep_num || USUAL.sweeps
  }

  get dailyFights(): number {
    return rules().fightlimit_num || USUAL.fights
  }

  /** The number of strongholds that can still be won today. */
  getCurBattleNum(): number {
    return this.dailyFights - this.number(Keys.comBattle)
  }

  private number(key: number): number {
    return Number(this.get(key) ?? 0)
  }

  /** The states of the chapter's awards. */
  getChaperAwardState(chapter: number): Claim[] {
    const { star = 0 } = this.chaperList[chapter - 1] ?? {}
    const needed = chapters().get(chapter)?.star_require ?? USUAL.forAwards
    return STARS.map((award) => {
      if (this.number(claimed(chapter, award)) !== 0) {
        return Claim.claimed
      }
      return star >= (needed[award - 1] ?? ALL_STARS + 1) ? Claim.ready : Claim.pending
    })
  }

  isAwardReady = ({ star, chaperId }: Chapter): boolean =>
    star > 0 && this.getChaperAwardState(chaperId).includes(Claim.ready)

  get canSweep(): boolean {
    return this.hasCleared && this.getCanSaoDandNum() > 0
  }

  protected override checkRed(): void {
    const { canSweep } = this
    const hasAward = this.chaperList.some(this.isAwardReady)
    zq.rd.setRdTimes(Red.StarGet, Number(hasAward))
    zq.rd.setRdTimes(Red.SouDang, Number(canSweep))
    zq.rd.setRdTimes(Red.MainId, Number(hasAward || canSweep))
  }
}
