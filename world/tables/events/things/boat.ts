// The dragon boat: the awards along its way, and the shared progress of the server.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import type { BoatConfig, ReachRow } from '../../../../src/events/things/boat/Yunying57Model'
import { actTable, nameOf, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, tokenOf } from '../draws/pools'
import { PEARL } from './exchanges'

export const BOAT = 1205701
export const DRUMSTICK = tokenOf(57)
const [SPENT_TIP, ARRIVED_TIP] = [900675, 900676]

const PHOENIX = { look: 60410008, item: 20706008 }
/** has no use for a second time */
export const SNOW_CARD = { look: 62010005, item: 20720005, instead: [PEARL, 80] } as const

/**
 * Schedules rise from step to step and count all drum beats so far, as the explanation tells
 * players. The third value marks a great award.
 */
const WAY: readonly (readonly [schedule: number, reward: ItemPair, isGreat?: boolean])[] = [
  [5, [PEARL, 10]],
  [10, [JADE, 60]],
  [20, hours(BREAK_PILL, 1)],
  [35, [GOLDEN, 5], true],
  [50, [PEARL, 40]],
  [80, hours(FRUIT, 1)],
  [120, [SNOW_CARD.item, 1], true],
  [160, hours(PILL, 2)],
  [200, hours(SAND, 10)],
  [260, [CRIMSON, 10], true],
  [320, [PEARL, 120]],
  [400, [BEST_EGG, 5]],
  [500, [PHOENIX.item, 1], true],
]
/**
 * show1 is left out, rather than set to something empty, for steps that are not great: step 4 at
 * 35 has it, step 5 at 50 does not.
 */
const reach: readonly ReachRow[] = WAY.map(([schedule, reward, isGreat], at) => ({
  id: at + 1,
  schedule,
  reward1: [reward],
  ...(isGreat && { show1: [reward] }),
}))

/**
 * The keys 1 and 2 tie together quest, dec and position_show. Each quest gives a look with the
 * number of owners needed, then the gift. The sentences in dec repeat the 5 and the 3 by hand, so
 * change both places together.
 */
const config: Omit<BoatConfig, 'explain'> = {
  prop: DRUMSTICK,
  quest: {
    1: [
      [PHOENIX.look, 5],
      [JADE, 30],
    ],
    2: [
      [SNOW_CARD.look, 3],
      [PEARL, 10],
    ],
  },
  dec: {
    1: '每有5人激活灵骑「九霄金凤」，全服皆可领取灵玉',
    2: '每有3人激活名帖「雪岭」，全服皆可领取珍珠',
  },
  position_show: { 1: [0, -90, 1], 2: [0, 20, 1] },
}

/**
 * The name and number of the pearls given in place of a second card are taken from PEARL and
 * SNOW_CARD, so this sentence follows them.
 */
const explain = [
  '击鼓消耗龙舟鼓槌，累计击鼓越多，龙舟行得越远，沿途奖励即可领取。',
  `活动期间每日赠送鼓槌，亦可用灵玉购买。`,
  `已有名帖「雪岭」的仙友，所得名帖改为${nameOf(PEARL)}x${SNOW_CARD.instead[1]}。`,
  '全服共贺：激活珍稀外观的仙友每满一定人数，全服仙友皆可领取一份贺礼。',
].join('<br/>')

export const boatTables: readonly TablePart[] = [
  ...announce([{ id: BOAT, name: '龙舟竞渡', explain, costs: [JADE, DRUMSTICK] }]),
  ...drawToken(BOAT, { name: '龙舟鼓槌', dec: '鼓声一起，龙舟破浪。', price: 20 }),
  actTable(BOAT, 'Config', config),
  actTable(BOAT, 'Reach', reach),
  table('Tips', 'Tips', [
    { id: SPENT_TIP, tips_type: [1], dec: '击鼓{0}次，龙舟破浪前行！' },
    { id: ARRIVED_TIP, tips_type: [1], dec: '龙舟已抵终点，鼓槌可留至下次竞渡' },
  ]),
]
