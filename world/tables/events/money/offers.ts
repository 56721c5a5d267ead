// Events for money: awards for charges, and packs with a title, with a new skin, with draws, and in a cycle.

import type { ChargeConfigRow, ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import type { NoticeConfig } from '../../../../src/events/money/gifts/XueZhaoNoticeModel'
import type { CycleMallRow } from '../../../../src/events/money/offers/YunYing31Model'
import type { NewSkinConfig } from '../../../../src/events/money/offers/Yunying36Model'
import type { TopUpRow } from '../../../../src/events/money/topUps/TotalTopUpModel'
import { actTable, type TablePart, table } from '../../../table'
import { uiidOf } from '../../../views'
import { previewFight } from '../../commerce/preview'
import { hours } from '../../items/hours'
import { skinOf } from '../../partners/roster'
import { singleLooks } from '../../role/looks'
import { BEST_EGG, CRIMSON, FLAME, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { odds, prizes } from '../draws/pools'
import { ownOf } from '../own'

/**
 * Builds the table parts of six money events: awards for total charges, a title and a skin on
 * sale, packs with a draw, a notice and packs that change by cycle. What is sold becomes a row
 * through charges, and the event's own tables refer to it by charge id, so both sides must use the
 * same number. The draw tables, the notice and the explained odds are computed from PACKS and WON,
 * so a change there reaches them together. The names here take their ids by place.
 */
export const [TOP_UPS, TITLE, GIFTS, NOTICE, CYCLE, NEW_SKIN] = [
  1600201, 1601301, 200501, 200601, 1603101, 103601,
] as const

const ever = { recharge_limit_type: 4 } as const
/**
 * The row is spread last, so a row with its own recharge_limit_type would override the shared one.
 */
const charges = (rows: readonly ChargeConfigRow[]): TablePart =>
  table(
    'Charge',
    'ChargeConfig',
    rows.map((row) => ({ ...ever, ...row })),
  )

// ---------------------------------------------------------------- awards for charges

const EARLY: readonly (readonly [total: number, ...award: ItemPair[]])[] = [
  [6, [JADE, 100], hours(PILL, 1)],
  [30, [GOLDEN, 10], hours(BREAK_PILL, 1)],
  [68, hours(FRUIT, 1), [FLAME, 12]],
  [128, hours(SAND, 7), [JADE, 600]],
  [328, ownOf(TOP_UPS), [CRIMSON, 12], [GOLDEN, 30]],
  [648, [BEST_EGG, 5], [JADE, 2000]],
]
/**
 * The second reward doubles the counts of the first: the award at 6 yuan has 100 jade, then 200.
 * Chips of the event's own prize double too, from 6 to 12.
 */
const topUps: readonly TopUpRow[] = EARLY.map(([total, ...award], at) => ({
  id: at + 1,
  name: `累计充值${total}元`,
  total,
  reward1: award,
  // older servers know larger numbers
  reward2: award.map(([code, count]): ItemPair => [code, 2 * count]),
}))

/**
 * show_1 and show_2 repeat by hand the eggs of the 648 award, single and doubled, so they must
 * change with it. The two phases meet without a gap, at 30 and 31.
 */
const topUpTables: readonly TablePart[] = [
  actTable(TOP_UPS, 'Tota', topUps),
  actTable(TOP_UPS, 'Config', {
    phase: [
      [1, 30],
      [31, 99_999],
    ],
    show_1: [BEST_EGG, 5],
    show_2: [BEST_EGG, 10],
    skip: String(uiidOf('VipShopWin')),
  }),
]

// ---------------------------------------------------------------- a title, a new skin

const HONOUR = 20702010
/**
 * The passes number their charges from 230000 in tens, and LOOK_PASS holds 230011 and 230012; a
 * third tier of it would take the title's 230013.
 */
const [TITLE_CHARGE, SKIN_CHARGE] = [230_013, 230_036] as const
const DRAGON = 12055100
const SKIN = skinOf(DRAGON, 1)
/** the stored fight that shows the skin */
const SKIN_FIGHT = 12_000_036
/**
 * recharge_id must name the charge row that sells the skin, and fight_id the fight that
 * previewFight stores; both rows are made in lookTables.
 */
const newSkin: NewSkinConfig = {
  recharge_id: SKIN_CHARGE,
  move: SKIN,
  effect: 51063601,
  fight_id: SKIN_FIGHT,
  preview: '烛龙睁目则昼，闭目则夜；九幽之火，照彻长空。',
}

/**
 * The skin's pack gives an item whose id is the skin's number less 40,000,000, while the config
 * and the fight use the skin's number itself.
 */
const lookTables: readonly TablePart[] = [
  actTable(TITLE, 'TitleBuy', { recharge_id: TITLE_CHARGE, effect: 60310009 }),
  actTable(NEW_SKIN, 'Config', newSkin),
  ...previewFight({ id: SKIN_FIGHT, title: '九幽照夜', name: '烛龙·九幽', partner: DRAGON, skin: SKIN }),
  charges([
    {
      id: TITLE_CHARGE,
      name: '福泽苍生',
      money: 30,
      buy_time: 1,
      discount: 200,
      props: [
        [HONOUR, 1],
        [JADE, 600],
        [GOLDEN, 10],
      ],
    },
    {
      id: SKIN_CHARGE,
      name: '烛龙·九幽',
      money: 128,
      buy_time: 1,
      props: [[SKIN - 40_000_000, 1], [JADE, 1280], [CRIMSON, 10], hours(SAND, 10)],
    },
  ]),
]

// ---------------------------------------------------------------- packs with a draw each

const FREE = 230_050
/**
 * The place of a pack decides its charge id, its prize number and the factor of its prizes, so
 * packs stand from cheap to dear.
 */
const PACKS: readonly (readonly [name: string, money: number, ...props: ItemPair[]])[] = [
  ['瑞雪礼', 6, [JADE, 60], hours(PILL, 1)],
  ['寒梅礼', 30, [JADE, 300], [GOLDEN, 6]],
  ['松风礼', 68, [JADE, 680], [CRIMSON, 4]],
  ['丰年礼', 128, [JADE, 1280], [BEST_EGG, 1]],
]
/** the chance of each prize in percent; the first one is the big prize */
const CHANCES = [2, 6, 10, 12, 14, 16, 20, 20] as const
/**
 * The order counts: chances are matched by place, the first entry is the one with radio, and the
 * notice shows the first four or five. The eight chances add up to 100, so a new prize needs the
 * others rebalanced.
 */
const WON: readonly ItemPair[] = [
  ownOf(GIFTS),
  [CRIMSON, 2],
  hours(SAND, 2),
  [GOLDEN, 4],
  [FLAME, 5],
  hours(FRUIT, 1),
  hours(BREAK_PILL, 1),
  hours(LING_QI, 1),
]
/**
 * The factor raises the counts and leaves the chances alone. With factor 4, the 4 golden items
 * become 16, still at 12%. An entry of WON without a partner in CHANCES would get a chance of 1.
 */
const pool = (factor: number) =>
  prizes(WON.map(([code, count], at) => [[code, count * factor], CHANCES[at] ?? 1, at === 0 ? { radio: 1 } : {}]))
/** under this number draws of a pack are counted, and its prizes lie */
const prizeOf = (at: number): number => at + 1

/**
 * A pack's charge id leads to its prize number, and that number selects the prize rows. In those
 * rows id is overwritten with the prize number, so the id that pool gave moves to cid, which tells
 * the prizes of one pack apart. The first charge, FREE, has no row in TergigaPack and so leads to
 * no draw; the packs follow from FREE + 1.
 */
const giftTables: readonly TablePart[] = [
  actTable(GIFTS, 'Config', { recharge: FREE }),
  actTable(
    GIFTS,
    'TergigaPack',
    PACKS.map((_, at) => ({ id: FREE + at + 1, prize: prizeOf(at) })),
  ),
  actTable(
    GIFTS,
    'Prize',
    PACKS.flatMap((_, at) => pool(at + 1).map((row) => ({ ...row, id: prizeOf(at), cid: row.id }))),
  ),
  charges([
    {
      id: FREE,
      name: '初雪见面礼',
      buy_time: 1,
      props: [[JADE, 60], hours(PILL, 1)],
    },
    ...PACKS.map(([name, money, ...props], at) => ({ id: FREE + at + 1, name, money, buy_time: 5, props })),
  ]),
]

/**
 * Servers in the first range see single counts, as in the cheapest pack. The others see counts
 * times PACKS.length, which equals the factor of the last pack: 2 crimson items are shown as 8.
 * The ranges repeat those of the top-ups.
 */
const notice: NoticeConfig = {
  type: { award_new: [1, 30], award_old: [31, 99_999] },
  award_new: WON.slice(0, 4),
  // the contents of the dearest pack
  award_old: WON.slice(0, 5).map(([code, count]): ItemPair => [code, PACKS.length * count]),
  skip: String(GIFTS),
}

// ---------------------------------------------------------------- packs of a cycle

type Pack = Omit<ChargeConfigRow, 'id'> & { readonly tag?: number }
/** one list a cycle, in turn */
const CYCLES: readonly (readonly Pack[])[] = [
  [
    {
      name: '神机见面礼',
      buy_time: 1,
      props: [[JADE, 60], hours(BREAK_PILL, 1)],
    },
    {
      name: '灵玉丹匣',
      type: 1,
      currency: [JADE, 280],
      buy_time: 5,
      props: [hours(PILL, 5), hours(BREAK_PILL, 5)],
    },
    {
      name: '神炉薪火',
      money: 12,
      buy_time: 3,
      tag: 1,
      props: [
        [FLAME, 30],
        [JADE, 120],
      ],
    },
    {
      name: '橙灵宝匣',
      money: 30,
      buy_time: 2,
      discount: 140,
      props: [
        [GOLDEN, 18],
        [JADE, 300],
      ],
    },
    {
      name: '神机至宝',
      money: 98,
      buy_time: 1,
      tag: 2,
      props: [ownOf(CYCLE), [CRIMSON, 20], [BEST_EGG, 2], [JADE, 980]],
    },
  ],
  [
    {
      name: '玄机见面礼',
      buy_time: 1,
      props: [[JADE, 60], hours(FRUIT, 1)],
    },
    { name: '灵玉果篮', type: 1, currency: [JADE, 320], buy_time: 5, props: [hours(FRUIT, 10)] },
    {
      name: '玄砂礼盒',
      money: 12,
      buy_time: 3,
      tag: 1,
      props: [hours(SAND, 14), [JADE, 120]],
    },
    {
      name: '玄机至宝',
      money: 98,
      buy_time: 1,
      tag: 2,
      props: [ownOf(CYCLE), [CRIMSON, 25], hours(SAND, 30), [JADE, 980]],
    },
  ],
]
export const CYCLE_COUNT = CYCLES.length
/**
 * Twenty ids belong to a cycle, and both indexes start at 0: the first list has 230300 to 230304,
 * the second 230320 to 230323.
 */
const packId = (cycle: number, at: number): number => 230_300 + 20 * cycle + at

/**
 * Each pack is split in two: the tag goes to the mall row, with 0 where none is given, and the
 * rest to the charge row. The mall's cid is the charge id itself, so both must come from packId
 * with the same arguments.
 */
const cycleTables: readonly TablePart[] = [
  actTable(
    CYCLE,
    'LimitedMall',
    CYCLES.flatMap((packs, cycle) =>
      packs.map(({ tag = 0 }, at): CycleMallRow => ({ id: cycle + 1, cid: packId(cycle, at), tag })),
    ),
  ),
  charges(CYCLES.flatMap((packs, cycle) => packs.map(({ tag: _, ...row }, at) => ({ ...row, id: packId(cycle, at) })))),
]

// ---------------------------------------------------------------- where they are found

const explainGifts = [
  '每购买一份礼包，可得一次开启该礼包宝箱的机会；活动结束时未开启的宝箱自动开启，所得以邮件送达。',
  ...PACKS.map(([name], at) => `${name}：<br/>${odds(pool(at + 1))}`),
].join('<br/>')

/**
 * The notice has no explanation of its own; its skip names GIFTS, the event whose prizes it shows.
 */
export const offerEventTables: readonly TablePart[] = [
  ...announce([
    { id: TOP_UPS, name: '累充豪礼', explain: '活动期间累计充值达到档位即可领取，充值以实付金额计算。' },
    {
      id: TITLE,
      name: '福泽苍生',
      explain: `购买礼包即得专属称号；已有此称号者，改得云锦x${singleLooks.get(HONOUR)?.silk}。`,
    },
    { id: GIFTS, name: '瑞雪兆丰', explain: explainGifts },
    { id: NOTICE, name: '瑞雪将至' },
    { id: CYCLE, name: '神机礼包', explain: '每次开启活动，礼包内容各有不同；限购次数于活动结束时清零。' },
    { id: NEW_SKIN, name: '新颜初现' },
  ]),
  ...topUpTables,
  ...lookTables,
  ...giftTables,
  actTable(NOTICE, 'Config', notice),
  ...cycleTables,
]
