/*
 * Turns the roster of partners into unit rows, with skill 1 as the normal attack and a wild skin
 * beside the usual one. The other three kinds have a single unit each, under an exported id.
 */
import type { UnitRow } from '../../../src/battle/BattleCfg'
import { roster, skillOf, skillsOf, wildOf } from '../partners/roster'

export const partners: readonly UnitRow[] = roster.map((design) => ({
  id: design.id,
  name: design.name,
  camp: design.camp,
  orienta: design.orienta,
  normal_attack: skillOf(design.id, 1),
  skill: skillsOf(design),
  skin_group: [design.id, wildOf(design.id)],
}))

export const DIVINE_POWER = 12100100
export const FAIRY = 12200100
export const MATRIX = 12300100

export const beauties: readonly UnitRow[] = [{ id: DIVINE_POWER, name: '织霞' }]
export const fairies: readonly UnitRow[] = [{ id: FAIRY, name: '素衣' }]
export const matrices: readonly UnitRow[] = [{ id: MATRIX, name: '两仪阵' }]
