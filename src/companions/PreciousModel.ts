/*
 * Keeps one PreciousVO per treasure code and answers questions about ownership, power and possible
 * growth from that map. Server records enter through setOnePrecious, which updates a known
 * treasure or adds a new one, and tells CombatModel and the listeners of game events about it. The
 * badge checks run the same tests per code as the tags and the sorting, so a lit badge and the
 * mark on a treasure follow one rule. Prices come from the Precious tables and chip counts from
 * the bag at the moment of asking; neither is cached here.
 */
import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { GlobalVar } from '../app/GlobalVar'
import { GameUtils } from '../app/items/GameUtils'
import { CHIP } from '../app/items/things'
import { Known, KnownMap } from '../app/reads'
import { GameEvent, models, UIID } from '../app/registry'
import { big } from '../app/utils/big'
import { MathUtls } from '../app/utils/MathUtls'
import { zq } from '../app/zq'
import { log } from '../framework/log'
import { BAG_TYPE } from '../items/BagEnum'
import { green } from '../items/trace'
import { Tag } from './CompanionModel'
import { PreciousVO } from './PreciousVO'

export const PreciousVal = { red: { unlock: 70290701, upstar: 70290702, upLevl: 70290703 } } as const

/**
 * Looked up at each call, so nothing is read from the tables while the modules load.
 */
const precious = () => zq.cfg.get('Precious')

/** Holds the player's treasures and the level of their atlas. */
export class PreciousModel extends BaseModel {
  declare static readonly ins: PreciousModel

  private readonly preciouses = new KnownMap<number, PreciousVO>()
  private readonly atlas = new Known({ level: 1, point: 0 })

  /**
   * A code without a row in the table is logged and dropped, so the map holds no treasure that was
   * unknown to the table on arrival.
   */
  setOnePrecious({ precious: record }: Message<'Res_Precious'>): void {
    const { code } = record
    if (!precious().get('Precious').get(code)) {
      log.model.error(`PreciousModel-Error => precious ${green(code)} is not exist`)
      return
    }
    const known = this.preciouses.get(code)
    if (known) {
      // Has to run before the update: it compares the task count still held by the treasure with
      // the new one, and afterwards the two would be equal.
      this.checkTaskChange(known, record)
      known.update(record)
    } else {
      const vo = new PreciousVO(record)
      // Stored before the strength check and the event, so that whoever reacts to the unlock
      // already finds the treasure by its code.
      this.preciouses.set(code, vo)
      models.CombatModel.checkStrength()
      zq.gms.dispatchEvent(GameEvent.PreciousUnLock, vo)
    }
  }

  /** Announces each further batch of tasks, until the limit of the day is reached. */
  checkTaskChange(vo: PreciousVO, record: Message<'Precious'>): void {
    const { max = 0 } = vo.cfg ?? {}
    // Both counts use the star held so far. With task_num 10 and a limit of 2, going from 19 to 31
    // tasks gives 2 - 1 = 1, while 31 to 39 gives 2 - 2 = 0.
    const changeCnt = vo.batchesOf(record.tasks) - vo.batchesOf(vo.tasksCount)
    if (changeCnt !== 0) {
      // the power of the whole line-up has changed without a request of the player
      models.CombatModel.checkCombatInterest()
    }
    // A fall in batches stops at the combat check above. With max 50, a record with day_tasks 51
    // raises no event either.
    if (changeCnt > 0 && max >= record.day_tasks) {
      zq.gms.dispatchEvent(GameEvent.PreciousTask, { vo, changeCnt })
    }
  }

  getVoByCode(code: number): PreciousVO | null {
    return this.preciouses.get(code) ?? null
  }

  /**
   * A fresh array, so a caller may forget codes while walking through it.
   */
  get ownCodes(): number[] {
    return [...this.preciouses.keys()]
  }

  /** Deletes a treasure that the server no longer has. */
  forget(code: number): void {
    this.preciouses.delete(code)
    models.CombatModel.checkStrength()
  }

  /**
   * Sorts a copy by ascending code; the order of the map stays that of arrival.
   */
  getAllPreciouses(): PreciousVO[] {
    return [...this.preciouses.values()].sort((a, b) => a.code - b.code)
  }

  getActPreciousNum(): number {
    return this.preciouses.size
  }

  getActCntByQua(quality: number): number {
    return this.getAllPreciouses().filter((vo) => vo.quality === quality).length
  }

  /**
   * Each power is a string, so the sum is built with big numbers; plain addition would join the
   * texts. Without treasures it starts and ends at 0.
   */
  getAllPreciousPower(): string {
    const sum = this.getAllPreciouses().reduce((total, vo) => total.plus(vo.power), big(0))
    return MathUtls.toOneSimple(sum)
  }

  // the atlas

  setTuJianData(level: number, point: number): void {
    this.atlas.value = { level, point }
    models.CombatModel.markPowerChanged()
  }

  getTuJianData(): { level: number; point: number } {
    return this.atlas.value
  }

  // badges

  override get badgeChecks(): readonly (() => void)[] {
    return [this.checkComposeRed, this.checkUpStarAllCard, this.checkUpLevelAllVo]
  }

  /**
   * Writes 1 or 0, so a check that fails also puts out a badge lit earlier.
   */
  private light(badge: number, isLit: boolean): void {
    zq.rd.setRdTimes(badge, Number(isLit))
  }

  private checkComposeRed(): void {
    // Until the game is entered and the page is open to the player, the badge keeps its state; it
    // is not cleared.
    if (GlobalVar.isEnterGame && GameUtils.checkOpenLimit(UIID.PreciousPage, false)) {
      const chips = models.BagModel.getItemByMark(BAG_TYPE.PRECIOUS)
      this.light(
        PreciousVal.red.unlock,
        chips.some(({ cfg }) => this.checkComposeVo(cfg?.image ?? 0)),
      )
    }
  }

  private checkUpStarAllCard(): void {
    this.light(
      PreciousVal.red.upstar,
      this.ownCodes.some((code) => this.checkUpStarRdByCode(code)),
    )
  }

  private checkUpLevelAllVo(): void {
    this.light(
      PreciousVal.red.upLevl,
      this.ownCodes.some((code) => this.checkUpLevelRdByCode(code)),
    )
  }

  /** Tells whether the player has the chips to unlock a treasure that he lacks. */
  checkComposeVo(code: number): boolean {
    const row = precious().get('Precious').get(code)
    // The first star row holds the unlock price, in a column named after the quality: quality 5
    // reads star_cost_5. An unknown code or an absent column leaves the price undefined, which
    // counts as not affordable rather than free.
    const price = precious().get('PreciousStar').get(1)?.[`star_cost_${row?.quality ?? 0}`]
    return !this.preciouses.has(code) && price !== undefined && chipsOf(code) >= price
  }

  /**
   * Takes the price from the row one step above the current star. A treasure not owned, or one
   * with no further star row, has no price and gives false.
   */
  checkUpStarRdByCode(code: number): boolean {
    const vo = this.getVoByCode(code)
    const price = vo?.getStarCfg(1)?.[`star_cost_${vo.quality}`]
    return price !== undefined && chipsOf(code) >= price
  }

  checkUpLevelRdByCode(code: number): boolean {
    const vo = this.getVoByCode(code)
    // Null at the last level and undefined for a treasure not owned; both end in false without a
    // look at the bag.
    const next = vo?.getLevelCfg(1)
    return !!next && GameUtils.isEnoughItem(next[`upgrade_cost_${vo?.quality ?? 0}`] ?? [])
  }

  checkTagRed(code: number): boolean {
    return this.checkComposeVo(code) || this.checkUpStarRdByCode(code) || this.checkUpLevelRdByCode(code)
  }

  /**
   * Goes by the badges as last set and does not count chips again. Unlocking wins over a star, and
   * a possible level alone gives Tag.none.
   */
  getEffAct(): number {
    const { unlock, upstar } = PreciousVal.red
    const isLit = (id: number) => (zq.rd.checkRedTimes(id) ?? 0) > 0
    return isLit(unlock) ? Tag.unlock : isLit(upstar) ? Tag.upStar : Tag.none
  }

  getEffNameByVo({ code }: PreciousVO): number {
    return this.checkComposeVo(code) ? Tag.unlock : this.checkUpStarRdByCode(code) ? Tag.upStar : Tag.none
  }

  /**
   * The order of the entries is the order of importance: quality, can be unlocked, can gain a
   * star, star, level. The two answers become 1 or 0 so that they compare like the numbers.
   */
  private ranksOf({ quality, code, star, level }: PreciousVO): readonly number[] {
    return [quality, Number(this.checkComposeVo(code)), Number(this.checkUpStarRdByCode(code)), star, level]
  }

  /** @public */
  sortPrecious(a: PreciousVO, b: PreciousVO): number {
    // Works out both sets of ranks, with their bag lookups, at each call; for a whole list
    // `sorted` does this once per treasure.
    return highestFirst(this.ranksOf(a), this.ranksOf(b))
  }

  /** Sorts treasures: the best first, and among equals those that can be unlocked or raised. */
  sorted(treasures: readonly PreciousVO[]): PreciousVO[] {
    // the ranks are computed once for each treasure, not for each comparison
    const ranks = new Map(treasures.map((vo) => [vo, this.ranksOf(vo)] as const))
    return [...treasures].sort((a, b) => highestFirst(ranks.get(a) ?? [], ranks.get(b) ?? []))
  }
}

/**
 * The first place that differs decides, larger number first. For [5, 1, 0, 2, 1] and [5, 0, 1, 3,
 * 9] that is the second place: 0 - 1 = -1, so the first treasure leads despite its lower star.
 * Equal ranks give 0 and keep their order.
 */
function highestFirst(a: readonly number[], b: readonly number[]): number {
  const at = a.findIndex((rank, place) => rank !== b[place])
  return at < 0 ? 0 : (b[at] ?? 0) - (a[at] ?? 0)
}

/**
 * Chips are separate items whose code is that of the treasure plus the fixed offset CHIP.
 */
const chipsOf = (code: number): number => models.BagModel.getItemCount(code + CHIP)
