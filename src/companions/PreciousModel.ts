import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { GlobalVar } from '../app/GlobalVar'
import { GameUtils } from '../app/items/GameUtils'
import { CHIP } from '../app/items/things'
import { KnownMap } from '../app/reads'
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

const precious = () => zq.cfg.get('Precious')

/** The player's precious treasures and the level of their atlas. */
export class PreciousModel extends BaseModel {
  declare static readonly ins: PreciousModel

  private readonly preciouses = new KnownMap<number, PreciousVO>()
  private readonly starRdMap = new KnownMap<number, boolean>()
  private readonly levelRdMap = new KnownMap<number, boolean>()
  private atlas = { level: 1, point: 0 }

  setOnePrecious({ precious: record }: Message<'Res_Precious'>): void {
    const { code } = record
    if (!precious().get('Precious').get(code)) {
      log.model.error(`PreciousModel-Error => precious ${green(code)} is not exist`)
      return
    }
    const known = this.preciouses.get(code)
    if (known) {
      this.checkTaskChange(known, record)
      known.update(record)
    } else {
      const vo = new PreciousVO(record)
      this.preciouses.set(code, vo)
      models.CombatModel.checkStrength()
      zq.gms.dispatchEvent(GameEvent.PreciousUnLock, vo)
    }
    this.checkComposeRed()
    this.checkUpStarRdByCode(code)
    this.checkUpLevelRdByCode(code)
  }

  /** Tells of each further batch of tasks, as long as the day's count is not used up. */
  checkTaskChange(vo: PreciousVO, record: Message<'Precious'>): void {
    const { max = 0 } = vo.cfg ?? {}
    const changeCnt = vo.batchesOf(record.tasks) - vo.batchesOf(vo.tasksCount)
    if (changeCnt !== 0) {
      // nobody has asked for it, but everybody in the line-up is stronger now
      models.CombatModel.checkCombatInterest()
    }
    if (changeCnt > 0 && max >= record.day_tasks) {
      zq.gms.dispatchEvent(GameEvent.PreciousTask, { vo, changeCnt })
    }
  }

  getVoByCode(code: number): PreciousVO | null {
    return this.preciouses.get(code) ?? null
  }

  get ownCodes(): number[] {
    return [...this.preciouses.keys()]
  }

  /** The server knows of none, though it has told of one. */
  forget(code: number): void {
    this.preciouses.delete(code)
    this.starRdMap.delete(code)
    this.levelRdMap.delete(code)
    models.CombatModel.checkStrength()
  }

  getAllPreciouses(): PreciousVO[] {
    return [...this.preciouses.values()].sort((a, b) => a.code - b.code)
  }

  getActPreciousNum(): number {
    return this.preciouses.size
  }

  getActCntByQua(quality: number): number {
    return this.getAllPreciouses().filter((vo) => vo.quality === quality).length
  }

  getAllPreciousPower(): string {
    const sum = this.getAllPreciouses().reduce((total, vo) => total.plus(vo.power), big(0))
    return MathUtls.toOneSimple(sum)
  }

  // the atlas

  setTuJianData(level: number, point: number): void {
    this.atlas = { level, point }
    models.CombatModel.markPowerChanged()
    zq.gms.dispatchEvent(GameEvent.PreciousTuJianUpdate)
  }

  getTuJianData(): { level: number; point: number } {
    return this.atlas
  }

  // badges

  private light(id: number, on: boolean): boolean {
    zq.rd.setRdTimes(id, on ? 1 : 0)
    if (on) {
      zq.gms.dispatchEvent(GameEvent.updateTabFarm)
    }
    return on
  }

  override get badgeChecks(): readonly (() => void)[] {
    return [this.checkComposeRed, this.checkUpStarAllCard, this.checkUpLevelAllVo]
  }

  checkComposeRed(): boolean {
    if (!GlobalVar.isEnterGame || !GameUtils.checkOpenLimit(UIID.PreciousPage, false)) {
      return false
    }
    const chips = models.BagModel.getItemByMark(BAG_TYPE.PRECIOUS)
    return this.light(
      PreciousVal.red.unlock,
      chips.some(({ cfg }) => this.checkComposeVo(cfg?.image ?? 0)),
    )
  }

  /** Whether the chips of one that the player lacks unlock it. */
  checkComposeVo(code: number): boolean {
    const row = precious().get('Precious').get(code)
    const price = precious().get('PreciousStar').get(1)?.[`star_cost_${row?.quality ?? 0}`]
    return !this.preciouses.has(code) && price !== undefined && chipsOf(code) >= price
  }

  checkUpStarAllCard(): void {
    for (const code of this.preciouses.keys()) {
      this.checkUpStarRdByCode(code, true)
    }
    this.updateStarAllRd()
  }

  checkUpStarRdByCode(code: number, skipTotal = false): boolean {
    const vo = this.getVoByCode(code)
    if (!vo) {
      return false
    }
    const price = vo.getStarCfg(1)?.[`star_cost_${vo.quality}`]
    const can = price !== undefined && chipsOf(code) >= price
    this.starRdMap.set(code, can)
    if (!skipTotal) {
      this.updateStarAllRd()
    }
    return can
  }

  updateStarAllRd(): boolean {
    return this.light(PreciousVal.red.upstar, [...this.starRdMap.values()].some(Boolean))
  }

  checkUpLevelAllVo(): void {
    for (const code of this.preciouses.keys()) {
      this.checkUpLevelRdByCode(code, true)
    }
    this.updateLevelAllRd()
  }

  checkUpLevelRdByCode(code: number, skipTotal = false): boolean {
    const vo = this.getVoByCode(code)
    if (!vo) {
      return false
    }
    const next = vo.getLevelCfg(1)
    const can = !!next && GameUtils.isEnoughItem(next[`upgrade_cost_${vo.quality}`] ?? [])
    this.levelRdMap.set(code, can)
    if (!skipTotal) {
      this.updateLevelAllRd()
    }
    return can
  }

  updateLevelAllRd(): boolean {
    return this.light(PreciousVal.red.upLevl, [...this.levelRdMap.values()].some(Boolean))
  }

  getLevelRedByCode(code: number): boolean {
    return this.levelRdMap.get(code) ?? false
  }

  checkTagRed(code: number): boolean {
    return this.checkComposeVo(code) || (this.starRdMap.get(code) ?? false) || this.getLevelRedByCode(code)
  }

  getEffAct(): number {
    const { unlock, upstar } = PreciousVal.red
    const isLit = (id: number) => (zq.rd.checkRedTimes(id) ?? 0) > 0
    return isLit(unlock) ? Tag.unlock : isLit(upstar) ? Tag.upStar : Tag.none
  }

  getEffNameByVo({ code }: PreciousVO): number {
    return this.checkComposeVo(code) ? Tag.unlock : this.checkUpStarRdByCode(code, true) ? Tag.upStar : Tag.none
  }

  private ranksOf({ quality, code, star, level }: PreciousVO): readonly number[] {
    return [quality, Number(this.checkComposeVo(code)), Number(this.checkUpStarRdByCode(code, true)), star, level]
  }

  /** @public */
  sortPrecious(a: PreciousVO, b: PreciousVO): number {
    return highestFirst(this.ranksOf(a), this.ranksOf(b))
  }

  /** The best first; what can be unlocked or raised comes before its equals. */
  sorted(treasures: readonly PreciousVO[]): PreciousVO[] {
    // each is looked at once, however often it is compared
    const ranks = new Map(treasures.map((vo) => [vo, this.ranksOf(vo)] as const))
    this.updateStarAllRd()
    return [...treasures].sort((a, b) => highestFirst(ranks.get(a) ?? [], ranks.get(b) ?? []))
  }
}

function highestFirst(a: readonly number[], b: readonly number[]): number {
  const at = a.findIndex((rank, place) => rank !== b[place])
  return at < 0 ? 0 : (b[at] ?? 0) - (a[at] ?? 0)
}

const chipsOf = (code: number): number => models.BagModel.getItemCount(code + CHIP)
