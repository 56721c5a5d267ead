import type { FightDataVO } from '../../battle/FightDataVO'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { isRivalSlot, matrixZhuIdx, noLifeIdxs, roleIdxs } from '../../battle/slots'
import type { PartnerUnit } from '../../battle_view/scene/PartnerUnit'
import type { SceneUnits } from '../../battle_view/scene/SceneUnits'

const HERO = roleIdxs[0] as number
const MATRIX = matrixZhuIdx[0] as number

const isUnit = (vo: unknown): vo is PartnerUnitVO => vo instanceof PartnerUnitVO
const bySlot = (a: PartnerUnitVO, b: PartnerUnitVO): number => a.idx - b.idx

/** The units that have to be created for a wave. The list is taken from its end, so the own side comes first. */
export function creationQueue(fight: FightDataVO, heroComesLater: boolean): PartnerUnitVO[] {
  const fighters = Object.values(fight.unitsInfo).filter(isUnit).sort(bySlot)
  const heroes = fight.roleSkins.filter(isUnit).filter(({ idx }) => !isRivalSlot(idx))
  const own = fighters.filter(({ idx }) => !isRivalSlot(idx))
  const fairies = Object.values(fight.xianLv).filter(({ idx }) => !isRivalSlot(idx))
  const matrices = Object.values(fight.matrixMap).filter(({ idx }) => !isRivalSlot(idx))
  const rivals = fighters.filter(({ idx }) => isRivalSlot(idx))
  return heroComesLater
    ? [...rivals, ...fairies, ...own, ...heroes, ...matrices]
    : [...rivals, ...heroes, ...fairies, ...own, ...matrices]
}

/** Own figures whose looks are the same stay for the next wave; enemies and fallen units are created anew. */
export function keepOwnSide(units: SceneUnits, fight: FightDataVO): void {
  const [hero] = fight.roleSkins
  const matrix = fight.matrixMap[MATRIX]
  const nextOf = (slot: number) => (slot === HERO ? hero : fight.unitsInfo[slot])
  units.keep((slot: number, unit: PartnerUnit) => {
    if (isRivalSlot(slot) || !unit.vo || unit.isDie || unit.vo.hp <= 0) {
      return false
    }
    const next = noLifeIdxs.includes(slot) ? (slot === MATRIX ? matrix : undefined) : nextOf(slot)
    return isUnit(next) && next.skin === unit.fileName
  })
}
