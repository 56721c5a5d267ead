import { table } from '../../table'
import { ATTACK, fromTo, HP, LING_QI, SAND, sumOf } from './growth'
import { gearSkill } from './skills'

const LEVELS = 30

const levelCost = (level: number) => [[LING_QI, 500 * level]] as const

const kinds = ['主攻', '主御', '主疗'].map((name, at) => ({
  id: at + 1,
  name: `${name}之道`,
  dec: '择一而精。',
  skill_id_1: [gearSkill(at, 2), gearSkill(at + 1, 2)],
  skill_id_2: [gearSkill(at + 2, 3), gearSkill(at + 3, 3)],
  skill_id_3: [gearSkill(at + 4, 4), gearSkill(at + 5, 4)],
}))
const levels = fromTo(0, LEVELS).map((level) => ({
  id: level,
  upgrade_cost: level === 0 ? [] : levelCost(level),
  attribute: { [ATTACK]: 15 * level, [HP]: 140 * level },
  reborn_upgrade_cost: sumOf(fromTo(1, level).map(levelCost)),
}))
const breaks = fromTo(0, 2).map((step) => ({
  id: step,
  lv: step * 10,
  star_limit: step * 2,
  break_cost_1: step,
  break_cost_2: step === 0 ? [] : ([[SAND, 3 * step]] as const),
  skill_lv: [1 + step, step, Math.max(0, step - 1)],
  attribute: { [ATTACK]: 120 * step },
  reborn_cost_1: (step * (step + 1)) / 2,
  reborn_cost_2: step === 0 ? [] : ([[SAND, (3 * step * (step + 1)) / 2]] as const),
}))

/** What artifacts and relics specialise in. */
export const essenceTables = [
  table('Equip', 'EquipEssence', kinds),
  table('Equip', 'EquipRelicEssence', kinds),
  table('Equip', 'EquipEssenceUp', levels),
  table('Equip', 'EquipRelicEssenceUp', levels),
  table('Equip', 'EquipEssenceBreak', breaks),
  table('Equip', 'EquipRelicEssenceBreak', breaks),
]

export const essenceRules = {
  open_essence: 4,
  relic_open_essence: 4,
  unlock_essence: [2, 3, 5, 8],
  relic_unlock_essence: [2, 3, 5, 8],
  essence_unlock_cost: [0, 1, [SAND, 5]],
  relic_essence_unlock_cost: [0, 1, [SAND, 5]],
  essence_replace_cost: [[LING_QI, 20000]],
} as const
