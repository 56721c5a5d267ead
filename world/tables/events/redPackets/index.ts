// Red packets: their hours and contents, and the greetings that start a rain of them.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { HOUR } from '../../../../src/app/spans'
import type { PacketConfig } from '../../../../src/events/themed/redPackets/RedPacketModel'
import { actTable, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { CRIMSON, FLAME, GLASS, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { odds, prizes } from '../draws/pools'
import { ownOf } from '../own'

export const [DAY_PACKETS, NIGHT_PACKETS, RAIN] = [100901, 100902, 102501] as const
export const PacketTip = { spent: 909801, over: 909802 } as const

const TIPS = [
  [PacketTip.spent, '今日红包已领完，明日再来'],
  [PacketTip.over, '红包雨已经停歇'],
] as const

const Effect = { packet: 51060901, coins: 51060902, lanterns: 51060903 } as const

/**
 * Each greeting is later keyed by its place counted from one, so moving or inserting a line
 * changes the number under which the following ones are stored.
 */
const GREETINGS = [
  '恭祝诸位仙友万事如意，仙途坦荡！',
  '一元复始，愿诸位道友福泽绵长！',
  '紫气东来，祝四海仙友财源广进！',
  '花好月圆，愿三界同乐，岁岁平安！',
  '祝诸位早证大道，得偿所愿！',
] as const

/**
 * The day and the night event differ only in the first prize, which is why it is a parameter. The
 * nine weights add up to 1000, so the own item has 10 in 1000, one percent; when one weight rises,
 * lower another to keep that reading.
 */
const daily = (own: ItemPair) =>
  prizes([
    [own, 10],
    [[JADE, 10], 290],
    [[JADE, 30], 120],
    [[JADE, 188], 10],
    [[GLASS, 2], 200],
    [hours(PILL, 1), 150],
    [hours(BREAK_PILL, 1), 120],
    [hours(FRUIT, 1), 60],
    [[GOLDEN, 2], 40],
  ])
const festive = prizes([
  [ownOf(RAIN), 8],
  [[JADE, 20], 292],
  [[JADE, 66], 100],
  [[JADE, 388], 8],
  [[FLAME, 2], 180],
  [hours(SAND, 1), 160],
  [hours(BREAK_PILL, 1), 140],
  [[GOLDEN, 3], 80],
  [[CRIMSON, 1], 32],
])

type Design = Pick<PacketConfig, 'open_time' | 'smoke' | 'effect1' | 'effect2' | 'text'>

/**
 * smoke serves twice, as the daily number in the explanation and as a field of the Config row, and
 * the odds are worked out from the same rows that go to Packet, so what players read follows the
 * data.
 */
function packets(id: number, name: string, rules: string, rows: typeof festive, design: Design): readonly TablePart[] {
  return [
    ...announce([{ id, name, explain: `${rules}<br/>每日可抽取${design.smoke}个，次日重新计数。<br/>${odds(rows)}` }]),
    actTable(id, 'Config', { ...design, show: [...new Set(rows.map(({ award }) => award))] }),
    actTable(id, 'Packet', rows),
  ]
}

/**
 * The day event ends at the hour at which the night event begins, so together they cover 8 to 24;
 * the rain, from 10 to 23, overlaps both. Only the rain has a text, with the keys 1 to 5.
 */
export const redPacketTables: readonly TablePart[] = [
  ...packets(DAY_PACKETS, '开门红包', '白日红包自天而降，轻点即可拆开。', daily(ownOf(DAY_PACKETS)), {
    open_time: [8 * HOUR, 20 * HOUR],
    smoke: 10,
    effect1: Effect.packet,
    effect2: Effect.coins,
  }),
  ...packets(NIGHT_PACKETS, '夜市红包', '华灯初上，红包自天而降，轻点即可拆开。', daily(ownOf(NIGHT_PACKETS)), {
    open_time: [20 * HOUR, 24 * HOUR],
    smoke: 10,
    effect1: Effect.packet,
    effect2: Effect.lanterns,
  }),
  ...packets(RAIN, '红包雨', '开启时段内，于跨服频道送出祝福，即降红包雨。', festive, {
    open_time: [10 * HOUR, 23 * HOUR],
    smoke: 15,
    effect1: Effect.packet,
    effect2: Effect.lanterns,
    text: Object.fromEntries(GREETINGS.map((words, at) => [at + 1, words])),
  }),
  table(
    'Tips',
    'Tips',
    TIPS.map(([id, dec]) => ({ id, dec, tips_type: [1] })),
  ),
]
