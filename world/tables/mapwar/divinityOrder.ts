import type { ItemPair } from '../../../src/app/cfg/rows'
import { FRUIT, JADE, PILL, SAND } from '../../../src/app/items/things'
import { DivinityOrderVar } from '../../../src/mapwar/divinity/order/DivinityOrderVar'
import type { OrderQuestRow } from '../../../src/mapwar/divinity/order/tables'
import { table } from '../../table'
import { hours } from '../items/hours'
import { CRYSTAL, MERIT } from './divinity'

export const DIVINITY_ORDER = 210803
const LEVELS = 20
const MERIT_A_LEVEL = 120

const paid = (level: number): readonly ItemPair[] => [
  [CRYSTAL, 40 + 10 * level],
  [JADE, 15 + level],
  level % 5 === 0 ? [SAND, level] : hours(FRUIT, 1),
]

/** The measures of quests; each number is also the key of its progress. */
export const DivinityQuest = {
  wins: 201,
  occupied: 202,
  robs: 203,
  claims: 204,
  dominated: 205,
  resisted: 206,
  helped: 207,
  merit: 31,
} as const

const { wins, occupied, robs, claims, dominated, resisted, helped, merit } = DivinityQuest
type Quest = readonly [quest: number, target: number, dec: string, worth: number]
const QUESTS: readonly Quest[] = [
  [occupied, 1, '占据1处神位', 40],
  [claims, 3, '收取3次产出', 40],
  [wins, 5, '在神域获胜5次', 60],
  [robs, 3, '掠夺成功3次', 60],
  [dominated, 1, '收服1名侍者', 60],
  [resisted, 1, '反抗主人成功1次', 60],
  [helped, 1, '助他人脱困1次', 60],
  [wins, 20, '在神域获胜20次', 120],
  [robs, 10, '掠夺成功10次', 120],
  [claims, 20, '收取20次产出', 120],
  [merit, 600, '累计获得600战功', 150],
]

const questOf = ([quest, target, dec, worth]: Quest, at: number): OrderQuestRow => ({
  id: at + 1,
  type: quest > 200 ? 1 : 2,
  quest,
  target,
  dec,
  award: [
    [MERIT, worth],
    [JADE, worth / 2],
  ],
})

const { Red } = DivinityOrderVar

/** The pass of the war. */
export const divinityOrderTables = [
  table(
    'Privilege',
    'DivinityWelfare',
    Array.from({ length: LEVELS }, (_, at) => ({
      id: at + 1,
      exp: (at + 1) * MERIT_A_LEVEL,
      pay_award: paid(at + 1),
      ...(at % 2 === 0 && { free_award: [at % 4 === 0 ? [CRYSTAL, 40 + 5 * at] : hours(PILL, 1)] }),
    })),
  ),
  table('Privilege', 'DivinityQuest', QUESTS.map(questOf)),
  table('Privilege', 'Config', { divinity_property: MERIT, divinity_unlock: { [DIVINITY_ORDER]: 1 } }),
  table('Charge', 'ChargeConfig', [
    { id: DIVINITY_ORDER, name: '神域战令', money: 30, buy_time: 1, recharge_limit_type: 2 },
  ]),
  table('RedDot', 'RedDot', [
    { id: 700516, parent: [7005] },
    { id: Red.order, parent: [700516] },
    { id: Red.levels, parent: [Red.order] },
    { id: Red.quests, parent: [Red.order] },
  ]),
]
