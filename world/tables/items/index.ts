import { kindOf } from '../../../src/app/cfg/kinds'
import { SystemType } from '../../../src/app/items/GameEnum'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { beastSoulCode, ROLLS_UNTIL } from '../gear/beasts'
import { AWAKENED } from '../gear/treasures'
import { DEW, DIVINE_BOX, GLASS, SILK, SOUL_BOX } from '../welfare/things'
import { badgeTables } from './badges'
import { allCharms } from './charms'
import { giftTables } from './gifts'
import { hours, hourTables } from './hours'

/*
 * At least one thing of every kind of plain item. The first three digits of a
 * code are its kind, "mark" is its drawer of the bag.
 */

const Mark = { item: 1000, coin: 1001, consumable: 1002, gift: 1003 } as const

/** the way in which a box gives its contents */
export const DropRule = { all: 1, oneOf: 2, choice: 3 } as const

/** 0 not usable, 1 use, 3 compose */
const UseType = { use: 1, compose: 3 } as const

interface Design {
  readonly id: number
  readonly name: string
  readonly quality: number
  readonly dec: string
  /** its price when the player sells it: [code, count] */
  readonly return_prop?: readonly [number, number]
  /** the view in which it is used */
  readonly jump_link?: string
  /** the event in which the item is used */
  readonly activity_id?: number
}
interface BoxDesign extends Design {
  readonly rule: number
  /** [code, count] */
  readonly drops: readonly (readonly [number, number])[]
}

const coins: readonly Design[] = [
  { id: JADE, name: '灵玉', quality: 5, dec: '天地灵脉凝成的美玉，三界通用。' },
  { id: LING_QI, name: '灵气', quality: 3, dec: '吐纳所得，修炼万物之本。' },
  { id: 20001098, name: '折扣券', quality: 4, dec: '购买礼包时，一张抵一元。' },
  { id: 20001099, name: '代金券', quality: 5, dec: '购买礼包时，一百张抵一元。' },
  { id: 20302001, name: '仙府令', quality: 4, dec: '庆典阁与天阙阁中，只认此令。' },
]

const materials: readonly Design[] = [
  { id: 20001004, name: '灵蛋', quality: 4, dec: '蛋壳微温，里面有心跳声。' },
  { id: PILL, name: '聚灵丹', quality: 2, dec: '采晨露炼成，异兽服之长进一分。' },
  { id: BREAK_PILL, name: '破境丹', quality: 3, dec: '突破瓶颈时必备。' },
  { id: FRUIT, name: '天元果', quality: 4, dec: '三百年一熟，主角突破所需。' },
  { id: IRON, name: '玄铁精', quality: 3, dec: '锻造装备的上等材料。' },
  { id: SAND, name: '太虚砂', quality: 5, dec: '可令神器更进一重。' },
  { id: 20110006, name: '薪火', quality: 3, dec: '投入火把，历练更疾，火光可灼敌。' },
  { id: 20110007, name: '斩魔令', quality: 4, dec: '斩妖除魔所得，功勋之证。' },
  {
    id: SILK,
    name: '云锦',
    quality: 4,
    dec: '勤修者每日可得。天衣阁以此织就华裳，重复者可助其升星。',
  },
  { id: DEW, name: '兽灵露', quality: 3, dec: '滴入兽魂，其灵自长。' },
]

const EGGS = ['凡兽蛋', '灵兽蛋', '玄兽蛋', '圣兽蛋', '神兽蛋'] as const
const eggs: readonly Design[] = EGGS.map((name, at) => ({
  id: 20115001 + at,
  name,
  quality: Math.min(5, 1 + at),
  dec: '于冒险页的血蛋孵化中孵化，不知会走出什么。',
  jump_link: String(uiidOf('IncubateWin')),
}))

const things: readonly Design[] = [
  {
    id: 20301001,
    name: '花灯残片',
    quality: 2,
    dec: '灯会已散，可换些灵气。',
    return_prop: [LING_QI, 300],
    activity_id: 100102,
  },
  { id: 20302002, name: '旧庆典令', quality: 3, dec: '庆典已过，可换灵玉。', return_prop: [JADE, 2] },
]

const boxes: readonly BoxDesign[] = [
  {
    id: 20401001,
    name: '新手礼包',
    quality: 3,
    dec: '打开获得其中全部物品。',
    rule: DropRule.all,
    drops: [hours(LING_QI, 1), hours(PILL, 1), [20115002, 1]],
  },
  {
    id: 20501001,
    name: '血蛋自选匣',
    quality: 4,
    dec: '三种血蛋，任选其一。',
    rule: DropRule.choice,
    drops: [
      [20115002, 3],
      [20115003, 2],
      [20115004, 1],
    ],
  },
  {
    id: 20601001,
    name: '乾坤福袋',
    quality: 4,
    dec: '伸手进去，摸到什么是什么。',
    rule: DropRule.oneOf,
    drops: [[GLASS, 4], [JADE, 200], hours(BREAK_PILL, 6), hours(SAND, 6)],
  },
  {
    id: 20602004,
    name: '天工宝匣',
    quality: 4,
    dec: '匣中藏着一件神器或圣器。',
    rule: DropRule.oneOf,
    drops: [32000100, 32000200, 32000300, 32000400, 36000100, 36000200].map((code) => [code, 1] as const),
  },
  {
    id: DIVINE_BOX,
    name: '天工神匣',
    quality: 6,
    dec: '五件已觉醒的金品神器与圣器，任选其一。',
    rule: DropRule.choice,
    drops: [32000900, 32001100, 32000800, 36000500, 36000600].map((code) => [code + AWAKENED, 1] as const),
  },
  {
    id: SOUL_BOX,
    name: '兽魂宝匣',
    quality: 6,
    dec: `匣中封着一整套${ROLLS_UNTIL}级的金品睚眦兽魂。`,
    rule: DropRule.all,
    drops: [1, 2, 3, 4].map((hole) => [beastSoulCode(6, 1, hole) + ROLLS_UNTIL, 1] as const),
  },
  {
    id: 20601201,
    name: '丹药锦囊',
    quality: 2,
    dec: '打开获得一种丹药。',
    rule: DropRule.oneOf,
    drops: [
      [PILL, 10],
      [BREAK_PILL, 3],
    ],
  },
]

const rows = (mark: number, designs: readonly Design[]) =>
  designs.map((design) => ({
    ...design,
    mark,
    icon: design.id,
  }))

/** Boxes of this kind say that chance decides, unless their row says otherwise. */
const isByChance = (id: number): boolean => kindOf(id) === SystemType.RandomBox

const boxRows = boxes.map(({ rule, drops: _, ...box }) => ({
  ...box,
  ...(isByChance(box.id) && rule !== DropRule.oneOf && { badge: 1 }),
  mark: Mark.gift,
  icon: box.id,
  use_type: UseType.use,
  use_number: 1,
  use_id: [box.id],
}))

const charmRows = allCharms.map(({ id, name, quality, dec }) => ({
  id,
  name,
  quality,
  dec,
  mark: Mark.consumable,
  icon: id,
}))

const drops = boxes.map(({ id, rule, drops: contents }) => ({
  id,
  drop_rule: rule,
  drop_list_c: contents.map(([code]) => code),
  drop_num: contents.map(([, count]) => count),
}))

export const itemTables = [
  ...badgeTables,
  ...giftTables,
  ...hourTables,
  table('Prop', 'Prop', [
    ...rows(Mark.coin, coins),
    ...rows(Mark.consumable, materials),
    ...rows(Mark.item, [...eggs, ...things]),
    ...charmRows,
    ...boxRows,
  ]),
  table('Prop', 'Drop', drops),
]
