import type { ItemPair } from '../../../src/app/cfg/rows'
import { FRUIT, LING_QI } from '../../../src/app/items/things'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, rising, steepness } from '../gear/growth'

const LEVELS_PER_BREAK = 20
const BREAKS = 9
export const LAST_LEVEL = LEVELS_PER_BREAK * (BREAKS + 1)

const deplete = (level: number): ItemPair[] => [[LING_QI, Math.round((30 + level * 10) * steepness(level))]]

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
      break_cost: step === 0 ? [] : [[FRUIT, Math.round(5 * step * rising(step * LEVELS_PER_BREAK) ** 2)]],
      upgrade_attribute: { [HP]: 1500 * step, [ATTACK]: 150 * step },
    })),
  ),
]
