import type { AttributeMap, ImageRow, ItemPair, PropRow } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { JADE } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { table, tablesOf, valueIn } from '../../table'
import { uiidOf } from '../../views'
import { rateOf } from '../core/attributes'
import { ATTACK, fromTo, HP } from '../gear/growth'
import { REALMS } from './realms'

const LAST_STAR = 10
const RAREST = 6

/** the price of a look, and the silk for a useless copy of it */
export const SILK_BY_QUALITY: { readonly [quality: number]: number } = { 2: 3, 3: 5, 4: 8, 5: 14, 6: 24 }

/** The source of a look: all players have it, a stage, realm or VIP level gives it, a shop sells it, or only feasts give it. */
type Source = 'all' | 'feast' | readonly [kind: 'stage' | 'realm' | 'vip' | 'shop', from: number]

interface More {
  /** the number of days for which the look lasts */
  readonly days?: number
  readonly isEmpty?: boolean
  /** corners of a speech bubble that sparkle */
  readonly effect?: readonly number[] | number
  readonly word_colour?: string
  /** the way to win it, if it comes from no feast */
  readonly won?: string
  /** added when goods of shops already had their numbers, so it is sold after all others */
  readonly isLate?: boolean
}
type Design = readonly [id: number, name: string, quality: number, from: Source, more?: More]

interface Kind {
  readonly table:
    | 'RoleSkin'
    | 'MountSkin'
    | 'BackDecoration'
    | 'Title'
    | 'HeadFrame'
    | 'Bubble'
    | 'CallingCard'
    | 'ExploreMap'
    | 'FarmMap'
  /** code of its first item */
  readonly items: number
  /** the id that has the first item: the others follow by their ids, not by their places in the list */
  readonly first?: number
  /** its name in the bag */
  readonly word: string
  readonly hasAttributes?: boolean
  /** further items raise its stars */
  readonly hasStars?: boolean
  /** lists show them by their items, also those that all players have */
  readonly isShownByItem?: boolean
  readonly looks: readonly Design[]
}

const LATE: More = { isLate: true }

/** The half year has a new look every week or two: `npm run calendar` prints the weeks. */
const KINDS: readonly Kind[] = [
  {
    table: 'RoleSkin',
    items: 20701001,
    word: '仙装',
    hasAttributes: true,
    hasStars: true,
    // room between the codes: each skin has a figure for each sex
    looks: [
      [60110010, '青衫', 2, 'all'],
      [60110020, '素衣', 3, ['stage', 6]],
      [60110030, '云纹道袍', 4, ['stage', 20]],
      [60110040, '霜雪羽衣', 4, ['realm', 4]],
      [60110050, '赤霞战袍', 4, ['stage', 50]],
      [60110060, '墨竹长衫', 3, ['realm', 2]],
      [60110070, '紫极星袍', 5, ['vip', 4]],
      [60110080, '鎏金龙袍', 5, ['stage', 100]],
      [60110090, '灯市华裳', 4, ['stage', 30], { days: 7 }],
      [60110100, '凤鸣霓裳', 6, 'feast'],
      [60110110, '流光鹤氅', 5, ['realm', 18], LATE],
      [60110120, '九天玄衣', 5, ['realm', 22], LATE],
    ],
  },
  {
    table: 'MountSkin',
    items: 20706001,
    word: '灵骑',
    hasAttributes: true,
    hasStars: true,
    looks: [
      [60410001, '青牛', 2, ['stage', 8]],
      [60410002, '白鹿', 3, ['realm', 3]],
      [60410003, '踏云麒麟', 5, ['stage', 65]],
      [60410004, '赤炎狮', 4, ['vip', 2]],
      [60410005, '玄冰狼', 4, ['realm', 8]],
      [60410006, '紫电虎', 4, ['stage', 25], { days: 7 }],
      [60410007, '沧海蛟龙', 5, ['vip', 6]],
      [60410008, '九霄金凤', 6, 'feast'],
      [60410009, '赤焰驹', 5, ['realm', 15], LATE],
      [60410010, '霜翎仙鹤', 5, ['realm', 20], LATE],
      [60410011, '紫霄天龙', 5, ['realm', 24], LATE],
    ],
  },
  {
    table: 'BackDecoration',
    items: 20707001,
    word: '背饰',
    hasAttributes: true,
    hasStars: true,
    looks: [
      [60700100, '无背饰', 0, 'all', { isEmpty: true }],
      [60710001, '葫芦', 2, ['stage', 4]],
      [60710002, '剑匣', 3, ['realm', 5]],
      [60710003, '凤羽', 5, ['stage', 80]],
      [60710004, '玉笛', 3, ['vip', 1]],
      [60710005, '宝莲灯', 4, ['realm', 10]],
      [60710006, '火云翼', 4, ['stage', 40], { days: 7 }],
      [60710007, '玄天幡', 6, 'feast'],
    ],
  },
  {
    table: 'Title',
    items: 20702001,
    first: 60310000,
    word: '称号',
    hasAttributes: true,
    looks: [
      [60300100, '无称号', 0, 'all', { isEmpty: true }],
      [60310001, '初入仙途', 2, ['stage', 2]],
      [60310002, '百战散修', 3, ['stage', 16]],
      [60310003, '一方真君', 4, ['realm', 6]],
      [60310004, '御兽宗师', 4, ['vip', 3]],
      [60310005, '剑指苍穹', 5, ['stage', 100]],
      [60310006, '丹道圣手', 3, ['realm', 9]],
      [60310007, '万妖辟易', 5, ['realm', 14]],
      [60310008, '天下第一', 6, 'feast', { days: 7, won: '问鼎夺冠奖励' }],
      [60310009, '福泽苍生', 6, 'feast'],
      [60310010, '雷劫不惊', 4, ['realm', 12], LATE],
      [60310011, '凌虚御风', 4, ['realm', 16], LATE],
      [60310012, '万劫不磨', 5, ['realm', 19], LATE],
      [60310013, '诸天来贺', 5, ['realm', 21], LATE],
      [60310014, '踏遍千山', 4, ['stage', 875], LATE],
      [60310015, '半载同灯', 5, ['stage', 975], LATE],
      [60310016, '道法自然', 5, ['realm', 25], LATE],
      [60310017, '返璞归真', 5, ['realm', 30], LATE],
      // after the half year, and for players who are faster
      [60310018, '云外听钟', 4, ['stage', 1050], LATE],
      [60310019, '一苇渡海', 4, ['stage', 1100], LATE],
      [60310020, '星河入怀', 5, ['realm', 26], LATE],
      [60310021, '阅尽沧桑', 5, ['stage', 1250], LATE],
      [60310022, '万古长明', 5, ['realm', 28], LATE],
      [60310023, '山海为家', 5, ['stage', 1300], LATE],
      [60310024, '与道同尘', 5, ['realm', 29], LATE],
      [60310025, '千关不倦', 5, ['stage', 1400], LATE],
      [60310030, '巅峰剑主', 4, ['shop', ShopEnum.ID.PeakDuel]],
      [60310031, '百战不殆', 5, ['shop', ShopEnum.ID.Competitive]],
      [60310032, '天阙上宾', 4, ['shop', ShopEnum.ID.Welfare]],
      [60310033, '踏遍仙途', 4, ['shop', ShopEnum.ID.Pavilion]],
      [60310034, '太古行者', 4, ['shop', ShopEnum.ID.Ruins]],
      [60310035, '九炼真金', 5, ['shop', ShopEnum.ID.NineTrials]],
      [60310036, '神域尊者', 5, ['shop', ShopEnum.ID.Divinity]],
      [60310037, '诸界行尊', 5, ['shop', ShopEnum.ID.Realms]],
      [60310038, '代天行道', 5, ['shop', ShopEnum.ID.ZiroDuv]],
      [60310039, '九霄魁首', 5, 'feast', { days: 42, won: '九霄夺宝榜前三' }],
      [60310040, '灯会魁首', 5, 'feast', { days: 42, won: '灯会夺魁榜前三' }],
      [60310041, '镇魔元帅', 5, 'feast', { days: 42, won: '镇魔榜前三' }],
      [60310042, '论道魁首', 5, 'feast', { days: 42, won: '本周论道榜前三' }],
      [60310043, '沧浪钓叟', 5, 'feast', { days: 42, won: '垂钓榜前三' }],
      [60310044, '蟾宫折桂', 4, 'feast', { days: 42, won: '「折桂有礼」奖励' }],
      [60310045, '天轮垂青', 4, 'feast', { days: 42, won: '「乾坤天轮」累计奖励' }],
      [60310046, '星愿得偿', 4, 'feast', { days: 42, won: '「神机许愿」累计奖励' }],
      [60310047, '周天行者', 4, 'feast', { days: 42, won: '「周天灵盘」累计奖励' }],
    ],
  },
  {
    table: 'HeadFrame',
    items: 20705001,
    word: '头像框',
    looks: [
      [60200001, '素木框', 1, 'all'],
      [60210001, '青竹框', 2, ['stage', 2]],
      [60210002, '流云框', 3, ['stage', 12]],
      [60210003, '金乌框', 5, ['vip', 5]],
      [60210004, '寒霜框', 4, ['realm', 7]],
      [60210005, '紫藤框', 4, ['stage', 25]],
      [60210006, '龙纹框', 6, 'feast'],
      [60210007, '霜月框', 4, ['realm', 13]],
      [60210008, '碧海框', 4, ['realm', 17]],
      [60210009, '松风框', 4, ['stage', 850]],
      [60210010, '星阙框', 5, ['realm', 23]],
      [60210011, '灯火框', 5, ['stage', 950]],
      [60210012, '混元框', 5, ['realm', 27]],
    ],
  },
  {
    table: 'Bubble',
    items: 20707111,
    word: '聊天气泡',
    isShownByItem: true,
    looks: [
      [60600001, '素笺', 1, 'all'],
      [60610002, '流云笺', 3, ['stage', 8]],
      [60610003, '桃夭笺', 4, ['vip', 2], { effect: [1, 4] }],
      [60610004, '星河笺', 6, 'feast', { effect: [1, 2, 3, 4] }],
      [60610005, '竹露笺', 3, ['stage', 500]],
      [60610006, '晚霞笺', 4, ['stage', 675], { effect: [1, 4] }],
      [60610007, '潮音笺', 4, ['stage', 825], { effect: [2, 3] }],
      [60610008, '雪灯笺', 5, ['stage', 925], { effect: [1, 4] }],
      [60610009, '松烟笺', 5, ['stage', 1150], { effect: [2, 3] }],
    ],
  },
  {
    table: 'CallingCard',
    items: 20720001,
    word: '名帖',
    looks: [
      [62010001, '云水', 2, 'all'],
      [62010002, '松鹤', 3, ['stage', 16]],
      [62010003, '丹霞', 4, ['realm', 6]],
      [62010004, '星夜', 5, ['vip', 4], { effect: 50000015, word_colour: '#fff4d8' }],
      [62010005, '雪岭', 6, 'feast', { effect: 50000016 }],
      [62010006, '沧浪', 4, ['realm', 12]],
      [62010007, '幽篁', 4, ['stage', 600]],
      [62010008, '长河', 4, ['stage', 725]],
      [62010009, '云阙', 5, ['stage', 900]],
      [62010010, '灯海', 5, ['stage', 950]],
      [62010011, '归舟', 5, ['stage', 1200]],
      [62010012, '晴川', 5, ['stage', 1350]],
    ],
  },
  {
    table: 'ExploreMap',
    items: 20708001,
    word: '冒险场景',
    looks: [
      // the look changes with the player's stage
      [60810001, '随关而变', 2, 'all'],
      [60810002, '竹海', 3, ['stage', 12]],
      [60810003, '枫林暮色', 4, ['realm', 5]],
      [60810004, '月下灵台', 5, 'feast'],
    ],
  },
  {
    table: 'FarmMap',
    items: 20709001,
    word: '仙府场景',
    looks: [
      [60910001, '茅庐', 2, 'all'],
      [60910002, '云台', 3, ['stage', 40]],
      [60910003, '月宫', 5, 'feast'],
    ],
  },
]

const [MAN, WOMAN] = [1, 2]
/** portraits of the hero in his robes; all players have the first ones, the others come with their skins */
const HEADS: readonly (readonly [id: number, name: string, skin: number, sex: number])[] = [
  [60012011, '少侠', 60110010, MAN],
  [60012012, '灵女', 60110010, WOMAN],
  [60010001, '游侠', 60110020, MAN],
  [60010002, '素心', 60110020, WOMAN],
  [60010003, '剑仙', 60110030, MAN],
  [60010004, '药师', 60110040, WOMAN],
  [60010005, '战神', 60110050, MAN],
  [60010006, '墨客', 60110060, MAN],
  [60010007, '星君', 60110070, WOMAN],
  [60010008, '天子', 60110080, MAN],
  [60010009, '花魁', 60110090, WOMAN],
  [60010010, '凤仪', 60110100, WOMAN],
  [60010011, '鹤仙', 60110110, MAN],
  [60010012, '玄女', 60110120, WOMAN],
]
const PLAIN_HEADS = 4

/** skin -> its head */
export const headOfSkin = new Map(HEADS.slice(PLAIN_HEADS).map(([head, , skin]) => [skin, head]))
/** head -> its figure */
export const figureOfHead = new Map(HEADS.map(([head, , skin, sex]) => [String(head), String(skin + sex)]))

/** The head that shows this skin for this sex, if there is one. */
export const headOf = (sex: number, skin: number): number | undefined =>
  HEADS.find(([, , of, its]) => of === skin && its === sex)?.[0]

const all = KINDS.flatMap((kind) =>
  kind.looks.map((design, at) => {
    const [id, name, quality, from, more = {}] = design
    const place = kind.first ? id - kind.first : at
    const item = from === 'all' && !kind.isShownByItem ? 0 : kind.items + place
    return { kind, id, name, quality, from, more, item }
  }),
)
type Look = (typeof all)[number]

/** By kind, in the order of its looks: attributes against classes, against elements, and against blocking or control. */
const RATES: { readonly [table in Kind['table']]?: readonly number[] } = {
  RoleSkin: [3211, 3221, 3231, 3241, 3251],
  BackDecoration: [3212, 3222, 3232, 3242, 3252],
  MountSkin: [2316, 2304, 2314, 2306],
  Title: [2512, 2522, 2532],
}
/** the value of a look's rate, for each quality */
const RATE_WORTH = 0.0005

function attributeOf({ kind, id, quality }: Look): AttributeMap {
  const rates = RATES[kind.table] ?? []
  const place = kind.looks.findIndex(([look]) => look === id)
  const rate = rates[place % rates.length] as number
  return { [HP]: 200 * quality, [ATTACK]: 18 * quality, ...rateOf(rate, RATE_WORTH * quality) }
}

/** one column a quality */
const columns = (name: string, worth: number) =>
  Object.fromEntries(fromTo(1, 6).map((quality) => [`${name}${quality}`, worth]))

const PLAIN = '初入仙途即可拥有'
const RARE = '盛会限时可得'

/** The source of the look, and the page that leads there. */
function way({ from, more }: Look): Pick<ImageRow, 'jump'> & { readonly dec: string } {
  if (typeof from === 'string') {
    return { dec: more.won ?? (from === 'all' ? PLAIN : RARE) }
  }
  const [kind, number] = from
  if (kind === 'shop') {
    return { dec: `可在${valueIn(`Shop.Shop.${number}.name`)}换取`, jump: `${uiidOf('ShopWin')}#${number}` }
  }
  if (more.days) {
    // the stage gives it only once
    return {
      dec: `冒险通关第${number}关奖励，其后可在天衣阁换取`,
      jump: `${uiidOf('ShopWin')}#${ShopEnum.ID.Wardrobe}`,
    }
  }
  const [dec, view, tab = ''] = {
    stage: [`冒险通关第${number}关奖励`, 'ExplorePassAwardWin'],
    realm: [`境界踏入${REALMS[number]}奖励`, 'RoleRealmPage'],
    vip: [`VIP${number}礼包`, 'VipShopWin', '#1'],
  }[kind] as [string, ViewName, string?]
  const uiid = uiidOf(view)
  return { dec, ...(Number(uiid) > 0 && { jump: `${uiid}${tab}` }) }
}

/** Whether further items of the look raise its stars. */
const isStarred = ({ kind, item, more }: Look): boolean => !!kind.hasStars && item > 0 && !more.isEmpty

const row = (look: Look): ImageRow => {
  const { id, name, quality, from, item, kind, more } = look
  const worth = kind.hasAttributes && !more.isEmpty ? quality : 0
  return {
    id,
    name,
    quality,
    image: id,
    day: more.days ?? 0,
    ...way(look),
    ...(item && { condition: item }),
    ...(from === 'all' && { unlock: 1 }),
    ...(more.isEmpty && { is_kong: 1, system: 1 }),
    ...(more.effect !== undefined && { effect: more.effect }),
    ...(more.word_colour && { word_colour: more.word_colour }),
    ...((worth > 2 || isStarred(look)) && { attribute: attributeOf(look) }),
  }
}

/** item -> its look, and the silk for a useless copy; a look that ends can be renewed by a further item */
const spares = (looks: readonly Look[]): ReadonlyMap<number, { readonly id: number; readonly silk: number }> =>
  new Map(
    looks
      .filter((look) => look.item && !look.more.days)
      .map(({ item, id, quality }) => [item, { id, silk: SILK_BY_QUALITY[quality] ?? 0 }]),
  )
export const lastingLooks = spares(all)
/** looks without stars, of which a second one has no use */
export const singleLooks = spares(all.filter((look) => !isStarred(look)))

/** Describes how long a look lasts, and the use of further items: they renew a look that ends. */
function lasting(look: Look): string {
  const { days } = look.more
  if (days) {
    return `${days}日，多余的${isStarred(look) ? '可助其升星，' : ''}到期时自动续用`
  }
  return isStarred(look) ? '，多余的可助其升星，满星后化为云锦' : ''
}

/** Items that grant looks; further ones raise their stars. */
const items: readonly PropRow[] = all
  .filter(({ item }) => item)
  .map((look) => {
    const { id, name, quality, item, kind } = look
    return {
      id: item,
      name,
      quality,
      icon: item,
      image: id,
      mark: BAG_TYPE.SURFACE,
      dec: `可得${kind.word}「${name}」${lasting(look)}。`,
    }
  })

/** Looks that only feasts give: they can't be bought or earned elsewhere. */
export const rareLookItems: ReadonlySet<number> = new Set(
  all.filter(({ from }) => from === 'feast').map(({ item }) => item),
)

/** Items of the looks that a player gets at this stage, realm or VIP level. */
export const looksFor = (kind: 'stage' | 'realm' | 'vip', from: number): ItemPair[] =>
  all.filter((look) => look.from[0] === kind && look.from[1] === from).map(({ item }): ItemPair => [item, 1])

/** Permanent looks that a player with this progress has earned, the finest last. */
export const earnedLooks = (table: Kind['table'], far: { readonly [kind in 'stage' | 'realm' | 'vip']: number }) =>
  all
    .filter(({ kind, from, more }) => kind.table === table && !more.days && typeof from !== 'string')
    .filter(({ from }) => Number(from[1]) <= far[from[0] as keyof typeof far])
    .sort((a, b) => a.quality - b.quality)
    .map(({ id }) => id)

/**
 * Looks by the source of the first one, for the sale of further ones for their stars; feasts give their own looks again. Looks
 * without stars leave a gap, because goods are identified by their places.
 */
export const copiesOf = (from: 'stage' | 'realm' | 'vip') =>
  all
    .filter(({ kind, from: [source], more }) => kind.hasAttributes && source === from && !more.isLate)
    .map((look) => {
      const { item, name, quality, from } = look
      return isStarred(look) ? { item, name, quality, from: Number(from[1]) } : null
    })

/** The same for looks that were added later. */
export const lateCopies = all
  .filter((look) => look.more.isLate && isStarred(look))
  .map(({ item, quality, from }) => ({ item, quality, realm: Number(from[1]) }))

/** The looks that a stage or realm gives, by item, for announcements. */
export const comingLooks = all.flatMap(({ item, name, kind, from: [source, at] }) =>
  source === 'stage' || source === 'realm' ? [{ item, name, word: kind.word, source, at: Number(at) } as const] : [],
)

/** the data for a look's pictures, and the look of an item */
export const lookFacts = new Map(all.map(({ id, name, quality }) => [String(id), { name, quality }]))
export const lookOfItem = new Map(all.filter(({ item }) => item).map(({ id, item }) => [String(item), String(id)]))

/** skin -> its name */
export const skinNames = new Map(all.filter(({ kind }) => kind.table === 'RoleSkin').map(({ id, name }) => [id, name]))

export const lookTables = [
  ...KINDS.map((kind) => table('Image', kind.table, all.filter((look) => look.kind === kind).map(row))),
  table(
    'Image',
    'Head',
    HEADS.map(([id, name, skin], at) => ({
      id,
      name,
      image: id,
      ...(at < PLAIN_HEADS
        ? { dec: PLAIN, unlock: 1 }
        : { dec: `获得仙装「${all.find((look) => look.id === skin)?.name}」后解锁` }),
    })),
  ),
  table(
    'Image',
    'ImageUpStar',
    fromTo(0, LAST_STAR).map((star) => ({
      id: star,
      ...columns('fragment_cost', star),
      // looks of feasts need few copies, because feasts are rare
      [`fragment_cost${RAREST}`]: Math.min(1, star),
      ...columns('up_value', star * 0.1),
    })),
  ),
  ...tablesOf({
    Prop: { Prop: items },
    Image: {
      Config: {
        buy: [JADE, 200],
        gender: [JADE, 100],
        dec: ['道友，今日可要同去秘境？', '正有此意，稍候片刻。', '云海之上，不见不散！'],
      },
    },
  }),
]
