import { table, tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { ATTACK, DEFENCE, fromTo, HP, SPEED } from './growth'

const SLOTS = [
  ['青龙石', ATTACK, 40],
  ['朱雀石', HP, 420],
  ['白虎石', DEFENCE, 24],
  ['玄武石', SPEED, 3],
] as const
const LEVELS = 10

/** One kind of stone for each slot; two equal stones make one of the next level. */
export const plaidTables = [
  table(
    'Equip',
    'EquipPlaid',
    SLOTS.flatMap(([name, attribute, worth], at) =>
      fromTo(1, LEVELS).map((level) => ({
        id: 34000100 + at * 100,
        cid: level,
        type: at + 1,
        name,
        quality: Math.min(1 + Math.floor(level / 2), 6),
        dec: '四象之力凝于一石。',
        attribute_1: { [attribute]: worth * level * level },
        nextnum: 1,
        stage: Math.min(1 + Math.floor(level / 4), 3),
      })),
    ),
  ),
  ...tablesOf({ Equip: { Config: { skip_module2: [['冒险通关', String(uiidOf('ExplorePage'))]] } } }),
]
