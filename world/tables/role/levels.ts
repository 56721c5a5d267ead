import type { ItemPair } from '../../../src/app/cfg/rows'
import { FRUIT, LING_QI, SAND } from '../../../src/app/items/things'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, grown, HP, rising } from '../gear/growth'
import { BREAKS, breakFor, breakStep, LEVELS, levelStep, priceOf } from '../plan'

/** the share of the income for the hero's levels and breakthroughs */
const [IN_LEVELS, IN_BREAKS] = [0.12, 0.25]

/** the share of all sand for the hero's breakthroughs; much of it is left over once the laws of divine powers wait for stars */
const IN_SAND = [0, 0, 0, 0, 0.3, 0.3, 0.3, 0.35, 0.35, 0.4, 0.7, 1.4] as const

/** the last breaks take more fruit: by then little else does */
const ample = [0.85, 6] as const

/** from here on each level gives more than the previous one */
const GROWN_UP = 60

const deplete = (level: number): ItemPair[] => [
  [LING_QI, priceOf(LING_QI, { ...levelStep(level), part: IN_LEVELS, early: 30 + level * 10 })],
]
const breakCost = (step: number): ItemPair[] => {
  const way = { ...breakStep(step), part: IN_BREAKS }
  const sand = IN_SAND[step] ?? 0
  return [
    [FRUIT, priceOf(FRUIT, { ...way, ample, early: 5 * step })],
    ...(sand > 0 ? [[SAND, priceOf(SAND, { ...way, part: sand })] as const] : []),
  ]
}

export const levelTables = [
  table('Role', 'Config', { skill_unlock: [0, 1, 3, 5], upgrade_number: [1, 5, 10], red_dot_limit: 1 }),
  table(
    'Role',
    'Practice',
    fromTo(1, LEVELS.last).map((level) => ({
      id: level,
      breakthrough: breakFor(level),
      deplete: level === 1 ? [] : deplete(level),
      attribute: grown({ [HP]: 120, [ATTACK]: 12, [DEFENCE]: 5 }, rising(level, GROWN_UP)),
    })),
  ),
  table(
    'Role',
    'PracticeBreak',
    fromTo(0, BREAKS).map((step) => ({
      id: step,
      name: `${step}转`,
      lv: step * LEVELS.perBreak,
      break_cost: step === 0 ? [] : breakCost(step),
      upgrade_attribute: { [HP]: 1500 * step, [ATTACK]: 150 * step },
    })),
  ),
]
