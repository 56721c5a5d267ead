// The laurel on the moon: each stroke at it wins prizes, points for targets, and blossoms for the shop.
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass, type PrizeRow } from '../../../../src/events/draws/tables'
import type { PointsRow } from '../../../../src/events/points/PointsModel'
import { BAG_TYPE } from '../../../../src/items/BagEnum'
import { actTable, type TablePart, table } from '../../../table'
import { goodsFor } from '../../commerce/shops'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GLASS, GOAT_EGG, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, keepable, odds, prizes, tokenOf } from '../draws/pools'
import { ownOf } from '../own'

export const LAUREL = 702001
export const LAUREL_TARGETS = 701401
export const LAUREL_SHOP = 702201
/** the money of the shop */
export const BLOSSOM = 20_303_120
const SHOP = 932
const AXE = tokenOf(20)
/** scenes for the road and the mansion, which only this feast has */
const [MOON_TERRACE, MOON_PALACE] = [20708004, 20709003]

const pool: readonly PrizeRow[] = prizes([
  [[BEST_EGG, 4], 6, { radio: PrizeClass.biggest }],
  [[CRIMSON, 5], 8, { radio: PrizeClass.biggest }],
  [[GOLDEN, 4], 30, { radio: PrizeClass.big }],
  [hours(SAND, 2), 30, { radio: PrizeClass.big }],
  [ownOf(LAUREL), 36, { radio: PrizeClass.big }],
  [[JADE, 60], 90],
  [hours(FRUIT, 1), 100],
  [[BLOSSOM, 5], 220],
  [[FLAME, 3], 130],
  [hours(BREAK_PILL, 1), 120],
  [hours(PILL, 1), 120],
  [[GLASS, 1], 110],
])

const explain = [
  '每次砍伐消耗一把玉斧，活动期间每日首次登录赠十二把。一次最多可砍五十下。',
  '每砍一下得一积分，积分达到目标，可在“折桂有礼”中领取奖励。',
  '落下的金桂花，可在“玉兔商铺”中换取好物。',
  `各奖品概率：<br/>${odds(pool.map((row) => (row.award === BLOSSOM ? { ...row, name: '金桂花' } : row)))}`,
].join('<br/>')

const TARGETS: readonly (readonly [schedule: number, ...reward1: NonNullable<PointsRow['reward1']>])[] = [
  [10, [JADE, 60], hours(PILL, 1)],
  [30, hours(FRUIT, 1), hours(BREAK_PILL, 1)],
  [60, ownOf(LAUREL_TARGETS), [JADE, 100]],
  [100, hours(SAND, 3), [FLAME, 20]],
  [180, [GOLDEN, 10], [JADE, 200]],
  [300, [CRIMSON, 8], [BLOSSOM, 100]],
  [500, [BEST_EGG, 3], [CRIMSON, 12]],
]
const targets = TARGETS.map(
  ([schedule, ...reward1], at): PointsRow => ({ id: at + 1, schedule, dec: `砍伐${schedule}次`, reward1 }),
)

const goods = goodsFor(SHOP, [
  [GOAT_EGG, 10, [BLOSSOM, 15], { limit: 10, reset_type: 4 }],
  [GOLDEN, 20, [BLOSSOM, 20], { limit: 10, reset_type: 4 }],
  [CRIMSON, 10, [BLOSSOM, 30], { limit: 8, reset_type: 4 }],
  [BEST_EGG, 5, [BLOSSOM, 120], { limit: 2, reset_type: 4 }],
  [...hours(SAND, 3), [BLOSSOM, 10], { limit: 20, reset_type: 4 }],
  [...hours(FRUIT, 2), [BLOSSOM, 6]],
  [...hours(PILL, 1), [BLOSSOM, 3]],
  [MOON_TERRACE, 1, [BLOSSOM, 200], { limit: 1, reset_type: 4 }],
  [MOON_PALACE, 1, [BLOSSOM, 300], { limit: 1, reset_type: 4 }],
])

export const fairyTreeTables: readonly TablePart[] = [
  ...announce([
    { id: LAUREL, name: '月宫伐桂', explain, skin: 1, costs: [JADE, AXE] },
    { id: LAUREL_TARGETS, name: '折桂有礼', explain: '砍伐月桂所得积分达到目标，即可领取奖励。' },
    {
      id: LAUREL_SHOP,
      name: '玉兔商铺',
      costs: [JADE, BLOSSOM],
      explain: '以月桂上落下的金桂花换取好物，兑换次数于活动结束时清零。',
    },
  ]),
  ...drawToken(LAUREL, { name: '玉斧', dec: '桂树随砍随合，斧痕之中自有造化。', price: 60 }),
  table('Prop', 'Prop', [
    {
      id: BLOSSOM,
      name: '金桂花',
      quality: 3,
      dec: keepable('月桂所落，玉兔最爱。'),
      icon: BLOSSOM,
      mark: BAG_TYPE.CONSUMABLE,
      activity_id: LAUREL,
      jump_link: String(LAUREL_SHOP),
    },
  ]),
  goods,
  actTable(LAUREL, 'Config', {
    prop: AXE,
    button: 50,
    skip: String(LAUREL_TARGETS),
    skip_1: String(LAUREL_SHOP),
  }),
  actTable(LAUREL, 'Pool', pool),
  actTable(LAUREL_TARGETS, 'Config', {
    skip: String(LAUREL),
    show_way: 1,
    phase: [[1, 99_999]],
    tips_name: { 1: '月宫伐桂' },
    show1: [ownOf(LAUREL_TARGETS), [BEST_EGG, 3], [CRIMSON, 12], [GOLDEN, 10], hours(SAND, 3)],
  }),
  actTable(LAUREL_TARGETS, 'Reach', targets),
  actTable(
    LAUREL_SHOP,
    'Exchange',
    Array.from({ length: 9 }, (_, at) => ({ id: SHOP * 1000 + at + 1, order: at + 1 })),
  ),
]
