import type { ItemPair } from '../../../src/app/cfg/rows'
import { table } from '../../table'
import { ATTACK, DEFENCE, fromTo, HP, LING_QI } from '../gear/growth'
import { chipRows } from './chips'
import { columns } from './growth'

const NAMES = [
  ['青玉笛', 3],
  ['紫檀棋', 3],
  ['冰蚕帕', 4],
  ['夜明珠', 4],
  ['凤首壶', 5],
  ['龙纹砚', 5],
  ['星图卷', 6],
] as const
const LAST_STAR = 10
const LAST_LEVEL = 30

const treasures = NAMES.map(([name, quality], place) => ({
  id: 12400100 + place * 100,
  name,
  quality,
  attribute_1: { [place % 2 ? ATTACK : HP]: (place % 2 ? 40 : 400) * quality },
  attribute_2: { [DEFENCE]: 6 * quality },
  att_id: place % 3 === 0 ? 0 : HP,
  add_attribute: fromTo(1, LAST_STAR).map((star) => 20 * star),
  add_limit: fromTo(1, LAST_STAR).map((star) => 10 * star),
  task_num: 10,
  max: 50,
  special_des: '每完成{0}次任务，气血提升{1}',
  dec: `${name}，观之心静。`,
}))

/** Precious treasures: they help without fighting. */
export const preciousTables = [
  table('Precious', 'Precious', treasures),
  table('Prop', 'Prop', chipRows(2005, treasures)),
  table(
    'Precious',
    'PreciousUp',
    fromTo(0, LAST_LEVEL).map((level) => ({
      id: level,
      attribute_1: level * 0.1,
      ...columns('upgrade_cost_', (quality): ItemPair[] => (level === 0 ? [] : [[LING_QI, 80 * quality * level]])),
    })),
  ),
  table(
    'Precious',
    'PreciousStar',
    fromTo(1, LAST_STAR).map((star) => ({
      id: star,
      attribute_1: (star - 1) * 0.2,
      attribute_2: (star - 1) * 0.1,
      ...columns('star_cost_', (quality) => 4 * quality * star),
    })),
  ),
  table(
    'Precious',
    'PreciousAtlas',
    fromTo(1, 10).map((level) => ({
      id: level,
      upgrade_cost: 10 * level,
      attribute: { [HP]: 200 * level, [ATTACK]: 20 * level },
    })),
  ),
]
