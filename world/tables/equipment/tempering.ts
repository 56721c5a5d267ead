import { LING_QI } from '../../../src/app/items/things'
import { table, tablesOf } from '../../table'
import { fromTo } from '../gear/growth'

export const STONE = 20110031
export const SEAL = 20110032
/** puts a chosen attribute on a line */
export const CHARM = 20201001

const QUALITIES = 6
/** [attribute, its highest value in ten-thousandths] */
const RATES = [
  [2001, 800],
  [2002, 800],
  [2003, 800],
  [2305, 300],
  [2306, 300],
  [2307, 500],
  [2308, 500],
  [2311, 250],
  [2312, 250],
  [2313, 200],
  [2314, 300],
  [2315, 300],
] as const

const share = (most: number, quality: number): number => Math.round((most * quality) / QUALITIES)

export const temperTables = [
  table('Prop', 'Prop', [
    {
      id: STONE,
      name: '淬火石',
      quality: 3,
      mark: 1002,
      icon: STONE,
      dec: '淬炼装备所需，触之微烫。',
    },
    {
      id: SEAL,
      name: '锁灵玉',
      quality: 4,
      mark: 1002,
      icon: SEAL,
      dec: '封住称心的词条，淬炼时不会改变。',
    },
    {
      id: CHARM,
      name: '点化符',
      quality: 5,
      mark: 1002,
      use_type: 1,
      icon: CHARM,
      dec: '择一属性，点化到装备的词条上。',
    },
  ]),
  table(
    'Equip',
    'EquipQuench',
    RATES.map(([id, most], at) => ({
      id,
      order: at + 1,
      ...Object.fromEntries(
        fromTo(0, QUALITIES - 1).map((quality) => [
          `attribute_${quality}`,
          [share(most, quality) + 10, share(most, quality + 1)],
        ]),
      ),
    })),
  ),
  ...tablesOf({
    Equip: {
      Config: {
        quench_limit: [1, 10, 30, 60, 100],
        quench_unlock_cost: [[STONE, 10]],
        quench_cost: [
          [STONE, 5],
          [LING_QI, 2000],
        ],
        quench_lock_cost: [[SEAL, 1]],
        quench_extra_limit: { 1: 6000, 2: 70_000, 3: 4000, 4: 60 },
        quench_extra_att: { 1: 5, 2: 60, 3: 4, 4: 1 },
        quench_show: [STONE, SEAL, LING_QI],
        quench_interval_time: 0.8,
        quench_mode: { 1: '淬得所求便自动锁定，再淬其余', 2: '淬得所求便停下' },
        quench_prefect: ['凡品', '良品', '上品', '极品', '仙品', '神品'],
        quench_speed: 1,
        custom_quench_cost: [[CHARM, 1]],
        quench_max_limit: 5,
      },
    },
  }),
]
