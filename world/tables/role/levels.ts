import type { ItemPair } from '../../../src/app/cfg/rows'
import { FRUIT, LING_QI, SAND } from '../../../src/app/items/things'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP } from '../gear/growth'
import { priceOf } from '../plan'

const LEVELS_PER_BREAK = 20
const BREAKS = 9
export const LAST_LEVEL = LEVELS_PER_BREAK * (BREAKS + 1)

/** what goes into the hero's levels and breaks */
const [IN_LEVELS, IN_BREAKS] = [0.1, 0.25]

/** what goes into his breaks of all sand; much of it is left over once the laws of divine powers wait for stars */
const IN_SAND = [0, 0, 0, 0, 0.18, 0.18, 0.45, 0.45, 0.45, 0.45] as const

const deplete = (level: number): ItemPair[] => {
  const step = { from: (level - 1) / LAST_LEVEL, to: level / LAST_LEVEL, part: IN_LEVELS }
  return [[LING_QI, priceOf(LING_QI, { ...step, early: 30 + level * 10 })]]
}
const breakCost = (step: number): ItemPair[] => {
  const way = { from: (step - 1) / (BREAKS + 1), to: step / (BREAKS + 1), part: IN_BREAKS }
  const sand = IN_SAND[step] ?? 0
  return [
    [FRUIT, priceOf(FRUIT, { ...way, early: 5 * step })],
    ...(sand > 0 ? [[SAND, priceOf(SAND, { ...way, part: sand })] as const] : []),
  ]
}

export const levelTables = [
  table('Role', 'Config', { skill_unlock: [0, 1, 3, 5], upgrade_number: [1, 5, 10], red_dot_limit: 1 }),
  table(
    'Role',
    'Practice',
    fromTo(1, LAST_LEVEL).map((level) => ({
      id: level,
      breakthrough: Math.floor((level - 1) / LEVELS_PER_BREAK),
      deplete: level === 1 ? [] : deplete(level),
      attribute: { [HP]: 120 * level, [ATTACK]: 12 * level, [DEFENCE]: 5 * level },
    })),
  ),
  table(
    'Role',
    'PracticeBreak',
    fromTo(0, BREAKS).map((step) => ({
      id: step,
      name: `${step}转`,
      lv: step * LEVELS_PER_BREAK,
      break_cost: step === 0 ? [] : breakCost(step),
      upgrade_attribute: { [HP]: 1500 * step, [ATTACK]: 150 * step },
    })),
  ),
]
