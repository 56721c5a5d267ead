// Gifts that are offered to one player for a while: for his level, for a thing that he lacks, or for his progress.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { DAY, HOUR } from '../../../src/app/spans'
import type { PushedRow } from '../../../src/commerce/tables'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { heldIn, hours } from '../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'
import { filled } from './spirit'

/** The contents of such a gift for each yuan, besides jade; `tiers` are its prices. */
interface Design {
  readonly name: string
  readonly tiers: readonly number[]
  /** contents at the lowest price; higher prices multiply them */
  readonly props: readonly ItemPair[]
  readonly times?: number
  readonly discount?: number
}
type Pushed = Design & Pick<PushedRow, 'open' | 'time'>

const charges: ChargeConfigRow[] = []
/** Gives its tiers ids, one after the other. */
function sold(first: number, { name, tiers, props, times = 1, discount }: Design): number[] {
  return tiers.map((money, at) => {
    const factor = Math.round(money / (tiers[0] ?? money))
    const id = first + at
    charges.push({
      id,
      name,
      money,
      buy_time: times,
      recharge_limit_type: Period.ever,
      props: [...props.map(([code, count]): ItemPair => [code, count * factor]), [JADE, 10 * money]],
      ...(discount && { discount }),
    })
    return id
  })
}
const sheet = (first: number, gifts: readonly Pushed[]): PushedRow[] =>
  gifts.map(({ open, time = DAY, ...design }, at) => ({
    id: at + 1,
    time,
    recharge_id: sold(first + 10 * at, design),
    ...(open !== undefined && { open }),
  }))

const server = sheet(202301, [
  {
    name: '开服三日礼',
    open: 3,
    time: 2 * DAY,
    tiers: [6, 30, 68],
    props: [[GOLDEN, 2], hours(PILL, 2)],
  },
  {
    name: '开服七日礼',
    open: 7,
    time: 2 * DAY,
    tiers: [30],
    props: [[CRIMSON, 4], hours(BREAK_PILL, 4)],
  },
])
const vip = sheet(202401, [
  {
    name: '贵客之礼',
    open: 1,
    tiers: [12],
    props: [[GOLDEN, 5], hours(BREAK_PILL, 3)],
  },
  {
    name: '上宾之礼',
    open: 4,
    tiers: [30, 98],
    props: [[CRIMSON, 5], hours(SAND, 3)],
  },
  {
    name: '至尊之礼',
    open: 10,
    tiers: [198, 328],
    props: [
      [BEST_EGG, 8],
      [CRIMSON, 20],
    ],
  },
])
const materials = sheet(202501, [
  { name: '破境急援', time: 3 * HOUR, tiers: [6], discount: 400, times: 3, props: [hours(BREAK_PILL, 8)] },
  {
    name: '锻造急援',
    time: 3 * HOUR,
    tiers: [12],
    discount: 400,
    times: 3,
    props: [hours(IRON, 8), hours(SAND, 4)],
  },
  {
    name: '灵果急援',
    time: 3 * HOUR,
    tiers: [12],
    discount: 400,
    times: 3,
    props: [hours(FRUIT, 10), [FLAME, 15]],
  },
])
const systems = sheet(202601, [
  {
    name: '神兵初现',
    open: uiidOf('EquipPage'),
    tiers: [12],
    props: [hours(IRON, 8), hours(SAND, 4)],
  },
  {
    name: '破劫筑基',
    open: uiidOf('RoleRealmPage'),
    tiers: [18],
    props: [hours(BREAK_PILL, 12), hours(PILL, 12)],
  },
])
const rescue = sheet(202701, [
  {
    name: '东山再起',
    time: 2 * HOUR,
    tiers: [6, 12],
    props: [hours(PILL, 5), hours(LING_QI, 2)],
  },
])

const step = (id: number, first: number, design: Design) => ({ id, time: DAY, recharge_id: sold(first, design) })
const STAGES = [10, 20, 40, 60, 80, 100, 150, 200] as const
const levels = STAGES.map((stage, at) => ({
  ...step(stage, 202801 + 10 * at, {
    name: `第${stage}关贺礼`,
    tiers: at % 2 === 0 ? [6, 30, 68] : [12],
    discount: 380,
    // a dearer one from the start holds as much more
    props: at % 2 === 0 ? [[GOLDEN, 2], hours(BREAK_PILL, 4)] : [[GOLDEN, 4], hours(BREAK_PILL, 8)],
  }),
  cid: 1,
}))
const floors = [10, 30, 50].map((floor, at) =>
  step(floor, 202901 + 10 * at, {
    name: `第${floor}层贺礼`,
    tiers: [12, 30],
    props: [hours(SAND, 4), hours(IRON, 8)],
  }),
)
const bodies = [3, 6, 9, 12].map((level, at) =>
  step(level, 203001 + 10 * at, {
    name: '境界贺礼',
    tiers: [6],
    discount: 450,
    props: [hours(FRUIT, 5), hours(PILL, 4)],
  }),
)
const eggs = [5, 10].flatMap((level, at) =>
  [12, 30].map((money, tier) => ({
    ...step(level, 203101 + 10 * at + tier, {
      name: '血蛋贺礼',
      tiers: [money],
      props: [
        [GOAT_EGG, money / 6],
        [HORN_EGG, (money * 5) / 6],
      ],
    }),
    cid: tier + 1,
  })),
)

/** A player who lacks a thing is offered the gifts that contain it, also in hours; all gifts contain jade. */
const held = charges
  .map(filled)
  .flatMap(({ id, props = [] }) => props.map(([code]) => [heldIn(code) ?? code, id] as const))
const sources = [...new Set(held.map(([thing]) => thing))]
  .filter((thing) => thing !== JADE)
  .map((thing) => ({ id: thing, push_id: held.filter(([one]) => one === thing).map(([, charge]) => charge) }))

export const pushedTables = [
  table('Prop', 'Prop', sources),
  table('ActiPush', 'ServerPush', server),
  table('ActiPush', 'VIPPush', vip),
  table('ActiPush', 'MaterialsPush', materials),
  table('ActiPush', 'LimitedPack', systems),
  table('ActiPush', 'GamePlay', rescue),
  table('ActiPush', 'MainlevelPush', levels),
  table('ActiPush', 'TowerPush', floors),
  table('ActiPush', 'BodyPush', bodies),
  table('ActiPush', 'HatchPush', eggs),
  table('ActiPush', 'Config', {
    push_1: '恭贺踏破第{0}关，限时好礼助你更进一步',
    push_2: '登临第{0}层，塔中所得不及此礼',
    push_3: '境界精进{0}重，好礼相贺',
    // for levels of the nest and of VIP alike
    push_4: '恭喜更进一步，专享好礼，过时不候',
    push_5: '开服{0}日盛典，限时特惠',
    push_6: '所缺之物，此礼可添一程',
  }),
  table('Charge', 'ChargeConfig', charges),
]
