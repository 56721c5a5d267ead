// The halls of the demon monkey, and of fairies and demons.

import type { ChargeConfigRow, ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import { BAG_TYPE } from '../../../../src/items/BagEnum'
import { fields, type TablePart, table } from '../../../table'
import { opensAfter, uiidOf } from '../../../views'
import { goodsFor } from '../../commerce/shops'
import { hang } from '../../items/badges'
import { hours } from '../../items/hours'
import { chipOf } from '../../partners/roster'
import { CRIMSON, FLAME, GOLDEN } from '../../welfare/things'
import { DRAW_SHOP, keepable, targetsFor } from '../draws/pools'
import { laddersFor, type Presented } from './ladders'
import { FAIRY_TOKEN, hallPrizes, MONKEY_TOKEN, rulesFor, SURE_AFTER } from './prizes'

/** the world's refusal to draw before the player has chosen a wish */
export const NO_WISH = 900141
const [MONKEY, FAIRY] = ['DemonMonkeyPage', 'FairyDemonPage'] as const
/** the stage behind which the halls open */
const STAGE = 6

// ---------------------------------------------------------------- partners and gear in the halls

const [HORN, BELL] = [32000500, 32000600]
const [LAMP, SEAL] = [36000300, 36000400]
const MONKEY_GUESTS: readonly Presented[] = [
  { partner: 12035200, artifact: HORN, relic: LAMP },
  { partner: 12045100, artifact: BELL, relic: LAMP },
  { partner: 12015300, artifact: HORN, relic: SEAL },
]
const DRAGON: Presented = { partner: 12055100, artifact: HORN, relic: SEAL }
const FOX: Presented = { partner: 12000500, artifact: 32000700, relic: LAMP }
const PHOENIX: Presented = { partner: 12055300, artifact: BELL, relic: SEAL }
const JIAO: Presented = { partner: 12025100, artifact: BELL, relic: LAMP }
const FAIRY_GUESTS = [DRAGON, FOX, PHOENIX, JIAO] as const
const chipsOf = (guests: readonly Presented[]): number[] => guests.map(({ partner }) => chipOf(partner))

const PERIODS = [
  { id: 1, wish: chipsOf([DRAGON, FOX]), goal: 1, pack: 1, present: chipsOf([DRAGON, FOX]) },
  { id: 2, wish: chipsOf([PHOENIX]), goal: 2, pack: 2, present: chipsOf([PHOENIX, JIAO]) },
]

/** the distance by which prizes float, and the seconds for it */
const speed = { 1: [10, 1.6], 2: [14, 1.9], 3: [12, 1.7], 4: [16, 2.1] } as const

// ---------------------------------------------------------------- packs

type Pack = Omit<ChargeConfigRow, 'id'> & { readonly tag?: number }
const ever = { recharge_limit_type: 4 } as const

const packsWith = (token: number): readonly Pack[] => [
  { name: '每日供奉', buy_time: 1, recharge_limit_type: 1, props: [[token, 2] as const, hours(LING_QI, 1)] },
  { name: '殿前小礼', type: 1, currency: [JADE, 120], buy_time: 10, props: [[token, 3]], ...ever },
  {
    name: '入殿礼包',
    money: 6,
    buy_time: 2,
    discount: 600,
    tag: 1,
    ...ever,
    props: [[token, 10], hours(FRUIT, 1)],
  },
  {
    name: '心愿礼包',
    money: 30,
    buy_time: 3,
    discount: 700,
    tag: 2,
    ...ever,
    props: [[token, 40], hours(SAND, 3), [GOLDEN, 5]],
  },
  {
    name: '镇殿宝匣',
    money: 98,
    buy_time: 2,
    discount: 880,
    ...ever,
    props: [[token, 120], [CRIMSON, 10], hours(BREAK_PILL, 2), [FLAME, 40], hours(PILL, 3)],
  },
]
const charges = (first: number, packs: readonly Pack[]) => packs.map((pack, at) => ({ ...pack, id: first + at }))
const MONKEY_PACKS = charges(2_300_001, packsWith(MONKEY_TOKEN))
const FAIRY_PACKS = PERIODS.map(({ pack }) => charges(2_480_001 + 100 * pack, packsWith(FAIRY_TOKEN)))

// ---------------------------------------------------------------- tokens

const tokens = [
  { id: MONKEY_TOKEN, name: '灵猿令', dec: '持令入殿，猿王侧目。', page: MONKEY },
  { id: FAIRY_TOKEN, name: '仙魔符', dec: '一符两界，仙魔同听。', page: FAIRY },
] as const
const PRICE: ItemPair = [JADE, 60]

// ---------------------------------------------------------------- tables

const numbered = [MONKEY_TOKEN, FAIRY_TOKEN].map((id) => id % 1000)
const BADGES = [702024, 702026] as const

const monkeyTables: readonly TablePart[] = [
  fields('Rankingact', 'Config', {
    wish: chipsOf(MONKEY_GUESTS),
    prop_3: MONKEY_TOKEN,
    baodi: SURE_AFTER,
    speed,
  }),
  table('Rankingact', 'Befall', hallPrizes(chipOf(MONKEY_GUESTS[0]?.partner ?? 0))),
  table(
    'Rankingact',
    'Achieve',
    targetsFor('抽取').map(({ cid: _, ...row }) => row),
  ),
  table('Rankingact', 'Ascend', MONKEY_GUESTS.flatMap(laddersFor)),
  table(
    'Rankingact',
    'LimitedMall',
    MONKEY_PACKS.map(({ id, tag = 0 }) => ({ id, tag })),
  ),
]

const fairyTables: readonly TablePart[] = [
  table('Shrine', 'Config', {
    prop: FAIRY_TOKEN,
    baodi: SURE_AFTER,
    speed,
    skip: String(uiidOf(FAIRY)),
    font_color: {
      12055100: ['ffe9c0', '8a2f1c'],
      12000500: ['ffe3ea', '8a2450'],
      12055300: ['fff0c8', '9a3a10'],
      12025100: ['e2f4ff', '1d4f86'],
    },
  }),
  table('Shrine', 'Periods', PERIODS),
  table('Shrine', 'Befall', hallPrizes(chipOf(DRAGON.partner))),
  table(
    'Shrine',
    'Achieve',
    PERIODS.flatMap(({ goal }) => targetsFor('抽取').map((row, at) => ({ ...row, id: goal, cid: at + 1 }))),
  ),
  table('Shrine', 'Ascend', FAIRY_GUESTS.flatMap(laddersFor)),
  table(
    'Shrine',
    'LimitedMall',
    FAIRY_PACKS.flatMap((packs, at) => packs.map(({ id: cid, tag = 0 }) => ({ id: at + 1, cid, tag }))),
  ),
]

const doors = [
  { page: MONKEY, name: '灵猿宝殿', token: tokens[0], sort: 30, red: BADGES[0] },
  { page: FAIRY, name: '仙魔神殿', token: tokens[1], sort: 31, red: BADGES[1] },
] as const
const TABS = [
  'DemonMonkeyAscendView',
  'DemonMonkeyLimitBuyView',
  'FairyDemonLimitBuyView',
  'FairyDemonAscendView',
] as const

export const hallTables: readonly TablePart[] = [
  ...monkeyTables,
  ...fairyTables,
  table(
    'Charge',
    'ChargeConfig',
    [...MONKEY_PACKS, ...FAIRY_PACKS.flat()].map(({ tag: _, ...row }) => row),
  ),
  table('Prop', 'Prop', [
    ...tokens.map(({ page, dec, ...row }, at) => ({
      ...row,
      dec: keepable(dec),
      quality: 4,
      icon: row.id,
      mark: BAG_TYPE.CONSUMABLE,
      shop_id: DRAW_SHOP * 1000 + (numbered[at] ?? 0),
      jump_link: String(uiidOf(page)),
    })),
    // the wished partner is shown in the hall
    ...[...MONKEY_GUESTS, ...FAIRY_GUESTS].map(({ partner }) => ({ id: chipOf(partner), cfg: { image: partner } })),
  ]),
  ...tokens.map(({ id }, at) => goodsFor(DRAW_SHOP, [[id, 1, PRICE]], numbered[at])),
  table('RedDot', 'RedDot', [
    ...hang(BADGES[0], [70202401, 7020240101, 7020240102, 7020240103, 70202402, 7020240201, 70202403, 7020240301]),
    ...hang(BADGES[1], [
      70202601,
      7020260101,
      7020260102,
      7020260103,
      7020260201,
      ...FAIRY_GUESTS.map((_, at) => 7020260301 + at),
    ]),
  ]),
  table(
    'Systemopen',
    'Icon',
    doors.map(({ page, name, sort, red }) => ({
      id: uiidOf(page),
      name,
      open: uiidOf(page),
      icon_pos: 4,
      sort,
      red_dot: red,
    })),
  ),
  table(
    'Systemopen',
    'SystemOpen',
    doors.map(({ page }) => opensAfter(page, STAGE)),
  ),
  table(
    'Systemopen',
    'SystemExplain',
    doors.map(({ page, name, token }) => ({ id: uiidOf(page), name, dec: rulesFor(token.name) })),
  ),
  table('Systemopen', 'SystemCurrency', [
    ...doors.map(({ page, token }) => ({ id: String(uiidOf(page)), currency: [JADE, token.id] as const })),
    ...TABS.map((tab) => ({ id: String(uiidOf(tab)), currency: [JADE, LING_QI] as const })),
  ]),
  table(
    'Tips',
    'Tips',
    [NO_WISH].map((id) => ({ id, dec: '请先选定心愿', tips_type: [1] })),
  ),
]
