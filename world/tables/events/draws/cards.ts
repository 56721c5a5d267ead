// Cards that hide prizes.
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass, type PrizeRow, type TargetRow } from '../../../../src/events/draws/tables'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOLDEN, SOUL_BOX } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { drawToken, EACH_ROUND, odds, prizes, tokenOf } from './pools'

export const CARDS = 1004701
/** below the middle of the others */
const BIG_CARD = 4
const BAODI = 50

/** The prize under a card; the big prize is the player's wish. */
export interface HiddenPrize extends PrizeRow {
  readonly card: number
  readonly name?: string
}

const pool: readonly HiddenPrize[] = [
  ...prizes([
    [[CRIMSON, 2], 25],
    [[GOLDEN, 3], 45],
    [hours(SAND, 1), 60],
    [hours(FRUIT, 1), 90],
    [[JADE, 40], 110],
    [[FLAME, 4], 140],
    [hours(BREAK_PILL, 1), 160],
    [hours(PILL, 1), 170],
    [[GLASS, 1], 180],
  ]).map((row, at) => ({ ...row, card: [1, 2, 3, 5][at % 4] as number })),
  { id: 10, card: BIG_CARD, name: '心愿大奖', award_num: 1, radio: PrizeClass.biggest, weight: 20 },
]

const target = (id: number, schedule: number, reward1: TargetRow['reward1'], isFeatured = false): TargetRow => ({
  id,
  schedule,
  reward1,
  dec: `累计抽奖${schedule}次`,
  ...(isFeatured && { show: reward1?.slice(0, 1) }),
})
const targets = [
  target(1, 10, [[JADE, 60]]),
  target(2, 30, [hours(FRUIT, 1), hours(BREAK_PILL, 1)], true),
  target(3, 60, [ownOf(CARDS), [JADE, 100]], true),
  target(4, 100, [hours(SAND, 5), hours(PILL, 1)], true),
  target(5, 180, [
    [CRIMSON, 5],
    [JADE, 300],
  ]),
  target(
    6,
    300,
    [
      [BEST_EGG, 2],
      [JADE, 500],
    ],
    true,
  ),
  target(
    7,
    500,
    [
      [DIVINE_BOX, 1],
      [CRIMSON, 10],
    ],
    true,
  ),
]

const explain = [
  '先选定心愿大奖，再翻牌抽奖。每次抽奖消耗一枚天机签，活动期间每日首次登录赠十二枚。',
  `每抽满${BAODI}次，该次必得心愿大奖；${EACH_ROUND}`,
  `各奖品概率：<br/>${odds(pool)}`,
].join('<br/>')

export const cardTables: readonly TablePart[] = [
  ...announce([{ id: CARDS, name: '天机翻牌', explain, costs: [JADE, tokenOf(47)] }]),
  ...drawToken(CARDS, { name: '天机签', dec: '一签一牌，天机自现。', price: 60 }),
  actTable(CARDS, 'Config', {
    prop: tokenOf(47),
    baodi: BAODI,
    phase: [[1, 99_999]],
    explain_1: explain,
    wish: [DIVINE_BOX, SOUL_BOX],
  }),
  actTable(
    CARDS,
    'Befall1',
    [1, 2, 3, 4, 5].map((id) => ({ id, ...(id === BIG_CARD && { radio: PrizeClass.biggest }) })),
  ),
  actTable(CARDS, 'Pool', pool),
  actTable(CARDS, 'Achieve1', targets),
]
