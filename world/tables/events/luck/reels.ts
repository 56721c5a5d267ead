// Packs whose value is drawn at their purchase.

import type { ChargeConfigRow } from '../../../../src/app/cfg/rows'
import { DadoZarAr } from '../../../../src/app/items/GlobalConst'
import { JADE, PILL } from '../../../../src/app/items/things'
import type { VoucherRow } from '../../../../src/events/luck/reels/Yunying45Model'
import { actTable, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { percents } from '../../percents'
import { RUSH } from '../../races'
import { announce } from '../announce'

/**
 * Sells six packs and lists for each the factors that its value can be drawn with. The place in
 * PACKS decides the runner row's id, the charge id in both tables and the row of TIMES, so the
 * order of the packs matters. The explanation is built from the same lists, so its figures follow
 * the tables.
 */
export const REELS = 1104501
const FIRST_CHARGE = 231_100
const VOUCHERS_A_YUAN = 100

/** the factors of the value in hundredths, and their weights; dearer packs can win more */
const TIMES = [
  [105, 118, 138, 168, 258, 388],
  [110, 128, 158, 188, 288, 588],
  [120, 138, 168, 218, 388, 888],
] as const
/**
 * They add up to 1000 and belong to the factors by place: the first factor has 40%, the last 0.8%.
 */
export const WEIGHTS = [400, 300, 180, 80, 32, 8] as const

const worthOf = (yuan: number): ChargeConfigRow['props'] => [[DadoZarAr, yuan * VOUCHERS_A_YUAN]]
/** no vouchers among the prizes: they are sold for money, and the jade that they buy would come back as more vouchers */
const PACKS: readonly Pick<ChargeConfigRow, 'name' | 'money' | 'buy_time' | 'currency' | 'type' | 'props'>[] = [
  { name: '见面灵签', money: 0, buy_time: 1, props: worthOf(1) },
  { name: '灵玉灵签', type: 1, currency: [JADE, 120], buy_time: 5, props: [hours(PILL, 4)] },
  { name: '青铜灵签', money: 6, buy_time: 5 },
  { name: '白银灵签', money: 30, buy_time: 3 },
  { name: '黄金灵签', money: 68, buy_time: 2 },
  { name: '琉璃灵签', money: 128, buy_time: 1 },
]

/**
 * Places 0 and 1 get the first row of TIMES, 2 and 3 the second, 4 and 5 the third. The quotient
 * stays below TIMES.length, so the fallback only satisfies the types.
 */
const rows: readonly VoucherRow[] = PACKS.map((_, at) => ({
  id: at + 1,
  charge_id: FIRST_CHARGE + at + 1,
  times: TIMES[Math.floor((at * TIMES.length) / PACKS.length)] ?? TIMES[0],
}))

const chances = percents(WEIGHTS)
const explain = [
  '购买灵签，三轮转定返还比例，按此比例发放签中之物。',
  '灵玉灵签内为丹炉，其余各签内为代金券。含代金券的灵签不能用代金券购买。',
  ...TIMES.map((times, at) => {
    // Relies on two packs to a row of TIMES, so it must change if the number of packs does.
    const names = PACKS.slice(at * 2, at * 2 + 2).map(({ name }) => name)
    const lines = times.map((one, place) => `${one}%　${chances[place]}`)
    return `${names.join('、')}：<br/>${lines.join('<br/>')}`
  }),
].join('<br/>')

/**
 * A pack's own props are spread later and so replace the vouchers worked out from its price.
 * Without that the free pack would hold 0 vouchers instead of 100; the pack for 6 yuan gets 600.
 */
export const reelTables: readonly TablePart[] = [
  ...announce([{ id: REELS, name: '三转灵签', explain }]),
  table(
    'Charge',
    'ChargeConfig',
    PACKS.map((pack, at) => ({
      props: worthOf(pack.money ?? 0),
      ...pack,
      id: FIRST_CHARGE + at + 1,
      recharge_limit_type: 4,
    })),
  ),
  actTable(REELS, 'Config', { skip_1: RUSH }),
  actTable(REELS, 'Runner', rows),
]
