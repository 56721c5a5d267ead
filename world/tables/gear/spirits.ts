import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP } from './growth'

const SPIRITS = ['风灵', '火灵', '水灵', '土灵'] as const
const LEVELS = 8
/** from this level on a step takes more of its like */
const HARD = 5

/** What lies in the holes of artifacts and relics. */
export const spiritTables = [
  table(
    'Equip',
    'EquipSpirit',
    SPIRITS.flatMap((name, at) =>
      fromTo(1, LEVELS).map((level) => ({
        id: 37000100 + at * 100,
        cid: level,
        name: `${name}·${'一二三四五六七八'.charAt(level - 1)}转`,
        quality: Math.min(2 + Math.floor(level / 2), 6),
        hole_type: at + 1,
        attribute: { [[ATTACK, HP, DEFENCE, ATTACK][at] as number]: ([30, 260, 16, 24][at] as number) * level },
        upgrade_cost: level < HARD ? 1 : 2,
      })),
    ),
  ),
]

export const spiritRules = {
  unlock_spirit: { 1: 1, 2: 2, 3: 4, 4: 6 },
  relic_unlock_spirit: { 1: 1, 2: 2, 3: 4, 4: 6 },
} as const
