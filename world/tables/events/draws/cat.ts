// The lucky cat: packs in their order, the factors of the ring, and awards for many packs.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { DadoZarAr } from '../../../../src/app/items/GlobalConst'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import type { RunnerRow } from '../../../../src/events/draws/cat/Yunying55Model'
import type { TargetRow } from '../../../../src/events/draws/tables'
import { actTable, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { percents } from '../../percents'
import { RUSH } from '../../races'
import { BEST_EGG, CRIMSON, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'

export const CAT = 105501
export const CAT_RECORD = 900671
const VOUCHERS_A_YUAN = 100
const chargeOf = (step: number): number => 100 * CAT + step
const worthOf = (money: number): readonly ItemPair[] => [[DadoZarAr, money * VOUCHERS_A_YUAN]]

const PRICES = [1, 6, 6, 12, 12, 18, 30, 30, 68, 68, 98, 128] as const
/** clockwise, in hundredths; later packs have more to win */
const RINGS = [
  [100, 150, 120, 200, 110, 180, 130, 300],
  [110, 180, 130, 250, 120, 200, 150, 500],
  [120, 200, 150, 300, 130, 250, 180, 800],
] as const
const WEIGHTS = [240, 110, 190, 60, 210, 90, 85, 15] as const

const runner: readonly RunnerRow[] = PRICES.map((money, at) => ({
  id: at + 1,
  charge_id: chargeOf(at + 1),
  hatch_prob: WEIGHTS,
  times: RINGS[Math.floor((at * RINGS.length) / PRICES.length)] ?? RINGS[0],
  charge_award: worthOf(money),
}))

const rewards: readonly (readonly [steps: number, reward: readonly ItemPair[], isFeatured?: boolean])[] = [
  [1, [[JADE, 60] as const, hours(PILL, 1)]],
  [3, [[GOLDEN, 5] as const, hours(BREAK_PILL, 1)], true],
  [5, [hours(SAND, 3), [JADE, 200] as const]],
  [8, [[CRIMSON, 10] as const, hours(FRUIT, 1)], true],
  [12, [ownOf(CAT), [BEST_EGG, 5] as const, [JADE, 1000] as const], true],
]
const targets: readonly TargetRow[] = rewards.map(([schedule, reward1, isFeatured], at) => ({
  id: at + 1,
  schedule,
  reward1,
  dec: `累计招财${schedule}次`,
  ...(isFeatured && { show: reward1.slice(0, 1) }),
}))

const chances = percents(WEIGHTS)
const explain = [
  '依次购买招财礼包，每次由转盘决定返还代金券的倍数。',
  '招财礼包不能以代金券购买。',
  `共可招财${PRICES.length}次，活动结束时清零。累计招财可领额外奖励。`,
  ...RINGS.map((ring, at) => {
    const lines = ring.map((times, slot) => `x${times / 100}　${chances[slot]}`)
    const size = PRICES.length / RINGS.length
    return `第${at * size + 1}至${(at + 1) * size}次：<br/>${lines.join('<br/>')}`
  }),
].join('<br/>')

export const catTables: readonly TablePart[] = [
  ...announce([{ id: CAT, name: '招财灵猫', explain }]),
  table(
    'Charge',
    'ChargeConfig',
    PRICES.map((money, at) => ({
      id: chargeOf(at + 1),
      name: `招财礼包·${at + 1}`,
      money,
      buy_time: 1,
      recharge_limit_type: 4,
      props: worthOf(money),
    })),
  ),
  actTable(CAT, 'Config', { peri_record: CAT_RECORD, skip_1: RUSH }),
  actTable(CAT, 'Runner', runner),
  actTable(CAT, 'Achieve', targets),
]
