import type { UnitRow } from '../../../src/battle/BattleCfg'

interface PartnerDesign {
  name: string
  /** five factions, five classes */
  camp: number
  orienta: number
  passives: number
}

const designs: readonly PartnerDesign[] = [
  { name: '炎麟', camp: 1, orienta: 1, passives: 1 },
  { name: '金猊', camp: 2, orienta: 1, passives: 1 },
  { name: '玄龟', camp: 3, orienta: 2, passives: 1 },
  { name: '山魈', camp: 4, orienta: 2, passives: 1 },
  { name: '九尾', camp: 1, orienta: 3, passives: 1 },
  { name: '鸣蛇', camp: 5, orienta: 3, passives: 0 },
  { name: '青鸾', camp: 2, orienta: 4, passives: 0 },
  { name: '白泽', camp: 3, orienta: 4, passives: 1 },
  { name: '夜叉', camp: 4, orienta: 5, passives: 1 },
  { name: '穷奇', camp: 5, orienta: 5, passives: 1 },
]

/** Codes and skill ids carry the partner's number in their fourth to sixth digits. */
const codeOf = (number: number): number => 12000000 + number * 100
const skillOf = (number: number, place: number): number => 42000000 + number * 100 + place

export const partners: readonly UnitRow[] = designs.map(({ name, camp, orienta, passives }, at) => ({
  id: codeOf(at + 1),
  name,
  camp,
  orienta,
  normal_attack: skillOf(at + 1, 1),
  skill: passives ? [skillOf(at + 1, 2), skillOf(at + 1, 3)] : [skillOf(at + 1, 2)],
  skin_group: [codeOf(at + 1)],
}))

export const DIVINE_POWER = 12100100
export const FAIRY = 12200100
export const MATRIX = 12300100

export const beauties: readonly UnitRow[] = [{ id: DIVINE_POWER, name: '织霞' }]
export const fairies: readonly UnitRow[] = [{ id: FAIRY, name: '素衣' }]
export const matrices: readonly UnitRow[] = [{ id: MATRIX, name: '两仪阵' }]
