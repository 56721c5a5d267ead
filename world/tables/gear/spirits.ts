import type { AttributeMap } from '../../../src/app/cfg/rows'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, times } from './growth'

const [BLOCK, TOUGHNESS, CRIT, LESS_DAMAGE] = [2315, 2308, 2305, 2312]
const LEVELS = '一二三四五六七八'

/** [name, hole, gain of each level, quality at the first level]; the first kind of a hole gives it its name */
const KINDS: readonly (readonly [name: string, hole: number, attribute: AttributeMap, quality: number])[] = [
  ['风灵', 1, { [ATTACK]: 30 }, 2],
  ['火灵', 2, { [HP]: 260 }, 2],
  ['水灵', 3, { [DEFENCE]: 16 }, 2],
  ['土灵', 4, { [ATTACK]: 24 }, 2],
  ['雷灵', 1, { [ATTACK]: 36, [CRIT]: 0.004 }, 3],
  ['日灵', 2, { [HP]: 310, [BLOCK]: 0.004 }, 3],
  ['月灵', 3, { [DEFENCE]: 20, [LESS_DAMAGE]: 0.003 }, 3],
  ['星灵', 4, { [ATTACK]: 30, [TOUGHNESS]: 0.004 }, 3],
]

export const spiritTables = [
  table(
    'Equip',
    'EquipSpirit',
    KINDS.flatMap(([name, hole_type, attribute, quality], at) =>
      fromTo(1, LEVELS.length).map((level) => ({
        id: 37000100 + at * 100,
        cid: level,
        name: `${name}·${LEVELS.charAt(level - 1)}转`,
        quality: Math.min(quality + Math.floor(level / 2), 6),
        hole_type,
        attribute: times(attribute, level),
        // higher levels take more spirits of the same kind
        upgrade_cost: Math.max(1, Math.floor((level - 1) / 2)),
      })),
    ),
  ),
]

/** Stars that open the holes, and where spirits come from. */
export const spiritRules = {
  unlock_spirit: { 1: 1, 2: 2, 3: 4, 4: 6 },
  relic_unlock_spirit: { 1: 1, 2: 2, 3: 4, 4: 6 },
} as const
