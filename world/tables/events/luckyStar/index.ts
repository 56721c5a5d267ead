// The shop of the lucky star: the longer a server plays, the richer its packs.

import type { ChargeConfigRow, ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import { A_MUST } from '../../../../src/events/themed/luckyStar/rules'
import { type TablePart, table } from '../../../table'
import { inTurn, uiidOf } from '../../../views'
import { filled } from '../../commerce/spirit'
import { hours } from '../../items/hours'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN } from '../../welfare/things'

/**
 * Repeats one list of packs for three levels and enlarges the contents with the level. Charge rows
 * carry the price and the contents, shop rows the level, the place and a tag, and chargeOf links
 * the two. Only the contents are scaled here, not the prices. An icon row opens the view and
 * refers to the red dot declared beside it.
 */
export const STAR_LEVELS = 3
const FIRST_CHARGE = 250100
const WORTH_IT = 2
const [DAY, EVER] = [1, 4]

/**
 * The tag is meant for the shop row alone and is taken off before a pack becomes a charge row.
 */
type Pack = Omit<ChargeConfigRow, 'id' | 'props'> & { readonly props: readonly ItemPair[]; readonly tag?: number }

const packs: readonly Pack[] = [
  {
    name: '福星日赠',
    buy_time: 1,
    recharge_limit_type: DAY,
    props: [[JADE, 30], hours(PILL, 1)],
  },
  {
    name: '玉匣',
    currency: [JADE, 100],
    type: 1,
    buy_time: 5,
    recharge_limit_type: EVER,
    props: [hours(BREAK_PILL, 1), [FLAME, 6]],
  },
  {
    name: '一元开运',
    money: 1,
    buy_time: 1,
    recharge_limit_type: EVER,
    props: [[JADE, 60], hours(FRUIT, 1)],
    tag: A_MUST,
  },
  {
    name: '六合福袋',
    money: 6,
    buy_time: 3,
    recharge_limit_type: EVER,
    props: [[JADE, 60], [GOLDEN, 1], hours(PILL, 2)],
  },
  {
    name: '高照礼盒',
    money: 30,
    buy_time: 3,
    recharge_limit_type: EVER,
    props: [[JADE, 300], [GOAT_EGG, 8], hours(SAND, 3)],
    tag: WORTH_IT,
  },
  {
    name: '满堂至宝',
    money: 98,
    buy_time: 2,
    recharge_limit_type: EVER,
    props: [
      [JADE, 980],
      [CRIMSON, 12],
      [GOLDEN, 12],
    ],
  },
]

/** spirit energy makes players stronger at once, so larger packs don't have more of it */
const [SPIRIT] = hours(LING_QI, 1)
const levels = Array.from({ length: STAR_LEVELS }, (_, at) => at + 1)
/**
 * Level 1 has 250110 to 250115 and level 3 has 250130 to 250135; an eleventh pack would run into
 * the ids of the next level.
 */
const chargeOf = (level: number, at: number): number => FIRST_CHARGE + 10 * level + at

export const luckyStarTables: readonly TablePart[] = [
  table(
    'Charge',
    'ChargeConfig',
    levels.flatMap((level) =>
      packs.map(({ tag: _, ...pack }, at) => {
        // things that players on new servers lack keep their number; all others grow
        const { props = [], ...row } = filled({ id: chargeOf(level, at), ...pack })
        // Level 1 keeps the count, level 2 gives 7/6 of it and level 3 gives 8/6: 60 becomes 70,
        // then 80. A count of 1 stays 1 on these levels, since 1.17 and 1.33 round down.
        const grown = (count: number): number => Math.round((count * (level + 5)) / 6)
        return { ...row, props: props.map(([code, count]): ItemPair => [code, code === SPIRIT ? count : grown(count)]) }
      }),
    ),
  ),
  table(
    'Rankingact',
    'GoodStarShop',
    levels.flatMap((level) =>
      packs.map(({ tag }, at) => ({
        id: level,
        cid: at + 1,
        recharge_id: chargeOf(level, at),
        ...(tag && { tag }),
      })),
    ),
  ),
  table('RedDot', 'RedDot', [{ id: 70201201 }]),
  table('Systemopen', 'Icon', [
    {
      id: 92,
      name: '福星来临',
      open: uiidOf('FuXingLaiLinWin'),
      icon_pos: 3,
      sort: 30,
      red_dot: 70201201,
      after_stage: inTurn(30, 92),
    },
  ]),
]
