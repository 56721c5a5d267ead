import { IHurtSign } from '../../battle/BattleUtils'
import { BlackBoardEnum } from '../../battle/blackboard'
import type { FightDataVO } from '../../battle/FightDataVO'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import type { HpRecord, HurtEntry } from '../../battle/report/BattleRecord'
import { checkDeath, newUpdateHp } from '../scene/deaths'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { hitsOf, hpAfter } from './boutHits'
import type { FightBaseBeHavior } from './FightBaseBeHavior'
import type { HitTiming } from './HitTiming'

/** Only tell that a unit is gone, or back. */
export const isPresence = ({ hurtSign }: HurtEntry): boolean =>
  hurtSign === IHurtSign.Swallow || hurtSign === IHurtSign.UnSwallow

/** A change of the second bar alone. */
export const isSpareHp = ({ hpData }: HurtEntry): boolean => hpData?.maxBackupHp !== undefined

/** The damage of torch and tap hits to a unit, which the report doesn't contain. */
function fireDamage({ blackboard, idle }: FightBaseBeHavior, slot: number): number {
  return idle ? (blackboard.read<{ [slot: string]: number }>(BlackBoardEnum.ActFireHurtData)?.[slot] ?? 0) : 0
}

function setHp(node: FightBaseBeHavior, fight: FightDataVO, unit: PartnerUnit, record: HpRecord): void {
  const scene = node.battleSence
  if (scene && unit.vo) {
    // counted from the HP on the screen, so that the totals of the sides stay right
    newUpdateHp(unit, { hpData: { ...record, preHp: unit.vo.hp } }, fight, scene, node.idle)
  }
}

/**
 * Changes the HP on the screen by the change of a hit: hits may be shown in another order than they happened, and torch and
 * tap hits come between them. A unit gets to 0 only when the report, less those hits, lets it fall.
 */
function changeHp(node: FightBaseBeHavior, fight: FightDataVO, unit: PartnerUnit, hit: HurtEntry, by: number): void {
  const { vo } = unit
  const record = hit.hpData
  if (!vo || !record || (vo.hp <= 0 && hit.hurtSign !== IHurtSign.Reborn)) {
    return
  }
  const falls = record.curHp - fireDamage(node, vo.idx) <= 0
  const curHp = Math.min(Math.max(vo.hp + by, falls ? 0 : 1), record.maxHp)
  setHp(node, fight, unit, { ...record, curHp })
}

export function applyHit(node: FightBaseBeHavior, fight: FightDataVO, unit: PartnerUnit, hit: HurtEntry): void {
  const { hpData } = hit
  if (hpData) {
    // a deadly blow kills at once, also when other hits haven't been shown yet
    const isLast = hpData.curHp <= 0 && hpData.preHp > 0
    changeHp(node, fight, unit, hit, isLast ? Number.NEGATIVE_INFINITY : hpData.curHp - hpData.preHp)
  }
}

/** A change in shares, each rounded up: the last may go a little too far. */
export function shareOut(change: number, rates: readonly number[]): number[] {
  const all = rates.reduce((sum, rate) => sum + rate, 0) || 1
  return rates.map((rate) => Math.sign(change) * Math.ceil((Math.abs(change) * rate) / all))
}

/** Shows one hit in several parts; the rest is added when the bout closes. */
export function applyParts(
  node: FightBaseBeHavior,
  fight: FightDataVO,
  unit: PartnerUnit,
  hit: HurtEntry,
  { rates, at }: Pick<HitTiming, 'rates' | 'at'>,
): void {
  const { vo } = unit
  const record = hit.hpData
  if (!vo || !record) {
    return
  }
  const bout = fight.currentBout
  shareOut(record.curHp - record.preHp, rates).forEach((change, part) => {
    node.later(() => {
      if (unit.vo === vo && fight.currentBout === bout && !vo.isSync) {
        changeHp(node, fight, unit, hit, change)
      }
    }, at(part))
  })
}

/** Closes the bout: every unit gets the HP of the report, also when parts of hits weren't shown. */
export function settleBout(node: FightBaseBeHavior, fight: FightDataVO): void {
  const records = new Map<number, HpRecord[]>()
  for (const { slot, hit } of hitsOf(fight.getCurBoutInfo())) {
    if (hit.hpData) {
      records.set(slot, [...(records.get(slot) ?? []), hit.hpData])
    }
  }
  const burnt = node.idle ? (node.blackboard.read<number[]>(BlackBoardEnum.FireDieEmyIdxs) ?? []) : []
  for (const [slot, list] of records) {
    const vo = fight.unitsInfo[slot]
    if (vo instanceof PartnerUnitVO && !burnt.includes(slot)) {
      const hp = hpAfter(list, vo.preHp)
      if (hp !== undefined) {
        settleUnit(node, fight, vo, Math.max(hp - fireDamage(node, slot), 0))
      }
    }
  }
}

function settleUnit(node: FightBaseBeHavior, fight: FightDataVO, vo: PartnerUnitVO, hp: number): void {
  const unit = node.battleSence?.getUnitByIdx(vo.idx)
  if (hp !== vo.hp) {
    const record = { curHp: hp, preHp: vo.hp, maxHp: vo.maxHp }
    if (unit?.vo === vo) {
      setHp(node, fight, unit, record)
    } else {
      fight.onHpChange(hp - vo.hp, vo.idx)
      vo.newUpdateHp(record)
    }
  }
  if (unit?.vo !== vo) {
    return
  }
  if (unit.isDie && hp > 0) {
    unit.rebirth()
  } else {
    checkDeath(unit, undefined, node.senceType, node.timeScale)
  }
}
