// Spirits and lots: their tokens, results, packs and targets.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { BREAK_PILL, CHIP, FRUIT, JADE, PILL, SAND } from '../../../src/app/items/things'
import type { HuntPrize } from '../../../src/events/hunt/tables'
import type { SpiritShopRow } from '../../../src/events/spirits/tables'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { byView } from '../../../src/ui/names'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { goodsFor } from '../commerce/shops'
import { hang } from '../items/badges'
import { hours } from '../items/hours'
import { colourOf } from '../names'
import { roster } from '../partners/roster'
import { CRIMSON, GOLDEN } from '../welfare/things'

/** tokens: one calls a spirit, the other one pays for a lot */
export const [CALL, LOT] = [20305001, 20305002]

// ---------------------------------------------------------------- results

/** the number of chips in one result, and the chance of the quality, which all its partners share */
const CHIPS: { readonly [quality: number]: readonly [number: number, chance: number] } = {
  3: [8, 0.7],
  4: [6, 0.234],
  5: [5, 0.066],
}
const chanceOf = (quality: number): number => {
  const [, chance = 0] = CHIPS[quality] ?? []
  return chance / roster.filter((one) => one.quality === quality).length
}

const pool = roster.flatMap(({ id, quality }): Omit<HuntPrize, 'id'> | [] => {
  const [number] = CHIPS[quality] ?? []
  return number ? { drop: id + CHIP, number, show_prob: chanceOf(quality) } : []
})

const percent = (share: number): string => `${Number((share * 100).toFixed(2))}%`

/** The text above each quality, made from the real chances. */
const dec = Object.fromEntries(
  Object.entries(CHIPS).map(([quality, [, all]]) => {
    const [name, each] = [colourOf(Number(quality)), chanceOf(Number(quality))]
    return [quality, `${name}品异兽　合计${percent(all)}，每种${percent(each)}`]
  }),
)

// ---------------------------------------------------------------- packs

const FIRST_PACK = 761_001
type Pack = Omit<ChargeConfigRow, 'id' | 'name'> & Pick<SpiritShopRow, 'tag'>
const packs: readonly (readonly [name: string, pack: Pack])[] = [
  ['每日唤灵', { buy_time: 1, recharge_limit_type: Period.day, props: [[CALL, 2]] }],
  [
    '唤灵小匣',
    {
      type: 1,
      currency: [JADE, 400],
      buy_time: 5,
      recharge_limit_type: Period.week,
      props: [[CALL, 6], hours(PILL, 1)],
    },
  ],
  [
    '唤灵宝匣',
    {
      money: 30,
      discount: 400,
      buy_time: 2,
      recharge_limit_type: Period.week,
      tag: 1,
      props: [
        [CALL, 20],
        [JADE, 300],
        [GOLDEN, 4],
      ],
    },
  ],
  [
    '万灵来朝',
    {
      money: 98,
      discount: 600,
      buy_time: 1,
      recharge_limit_type: Period.month,
      tag: 2,
      props: [
        [CALL, 80],
        [JADE, 980],
        [CRIMSON, 6],
      ],
    },
  ],
  [
    '贵客灵匣',
    {
      money: 198,
      discount: 800,
      buy_time: 1,
      recharge_limit_type: Period.month,
      vip_limit: 4,
      props: [
        [CALL, 180],
        [JADE, 1980],
        [CRIMSON, 15],
      ],
    },
  ],
]

// ---------------------------------------------------------------- targets

const targets: readonly (readonly [target: number, ...award: ItemPair[]])[] = [
  [10, [JADE, 60], hours(PILL, 1)],
  [30, [CALL, 3], hours(BREAK_PILL, 1)],
  [60, [GOLDEN, 2], [JADE, 100]],
  [100, [CALL, 10], hours(FRUIT, 1)],
  [200, [GOLDEN, 6], hours(SAND, 2)],
  [400, [CRIMSON, 3], [JADE, 400]],
  [800, [CRIMSON, 8], [CALL, 30]],
]

// ---------------------------------------------------------------- doors

const STAGE = 8
const BADGES = 7016
/** each draw's own */
const [SPIRIT_BADGES, LOT_BADGES] = [701610, 701611]
/** goods of the common shop */
const FIRST_GOODS = 911
const PAGES = { PrayGodWin: '祈愿求签', XianLingWin: '万灵召唤', XianLingPage: '灵蛋唤灵' } as const

const things = [
  { id: CALL, name: '唤灵符', price: 80, dec: '焚此一符，山中之灵便来相见。', leads: 'XianLingPage' },
  { id: LOT, name: '问神签', price: 80, dec: '神前求得一签，可知与何方异兽有缘。', leads: 'PrayGodWin' },
] as const

export const spiritTables = [
  table('HatchXian', 'Config', {
    com_cost: [CALL, 1],
    dec,
    explain: '唤灵与求签皆从此池而出，每次依所示概率得一种异兽碎片。每日首次单抽免费。',
  }),
  table('PrayGod', 'Config', { com_cost: [LOT, 1] }),
  table(
    'HatchXian',
    'Pool',
    pool.map((row, at) => ({ id: at + 1, ...row })),
  ),
  table(
    'HatchXian',
    'Shop',
    packs.map(([, { tag }], at) => ({ id: FIRST_PACK + at, order: at + 1, ...(tag && { tag }) })),
  ),
  table(
    'HatchXian',
    'TargetAct',
    targets.map(([target, ...award], at) => ({ id: at + 1, target, dec: '累计唤灵{0}次', award })),
  ),
  table(
    'Charge',
    'ChargeConfig',
    packs.map(([name, { tag: _, ...pack }], at) => ({ id: FIRST_PACK + at, name, ...pack })),
  ),
  table(
    'Prop',
    'Prop',
    things.map(({ id, name, dec, leads }, at) => ({
      id,
      name,
      dec,
      quality: 4,
      icon: id,
      mark: BAG_TYPE.CONSUMABLE,
      jump_link: String(uiidOf(leads)),
      shop_id: ShopEnum.ID.Common * 1000 + FIRST_GOODS + at,
    })),
  ),
  goodsFor(
    ShopEnum.ID.Common,
    things.map(({ id, price }) => [id, 1, [JADE, price], { once_limit: 100 }] as const),
    FIRST_GOODS,
  ),
  // the drawer with their icons lights up, too
  table('RedDot', 'RedDot', [
    { id: BADGES, parent: [7000] },
    ...hang(BADGES, [701601, 701602, SPIRIT_BADGES, LOT_BADGES]),
    ...[701601, 701602].flatMap((id) => [
      { id: id * 100 + 1, parent: [id, SPIRIT_BADGES] },
      { id: id * 100 + 2, parent: [id, LOT_BADGES] },
    ]),
    ...[70161001, 70161002].map((id) => ({ id, parent: [SPIRIT_BADGES] })),
  ]),
  table(
    'Systemopen',
    'SystemOpen',
    byView(PAGES).map(([view]) => opensAfter(view, STAGE)),
  ),
  table('Systemopen', 'Icon', [
    { id: 24301, name: '唤灵', open: uiidOf('XianLingWin'), icon_pos: 2, sort: 8, red_dot: SPIRIT_BADGES },
    { id: 24300, name: '求签', open: uiidOf('PrayGodWin'), icon_pos: 2, sort: 9, red_dot: LOT_BADGES },
  ]),
  table(
    'Systemopen',
    'SystemCurrency',
    // the top bar shows their tokens, on two pages also jade
    byView(PAGES).map(([view, title]) => ({
      id: String(uiidOf(view)),
      title,
      currency: view === 'XianLingPage' ? [JADE] : [],
    })),
  ),
]
