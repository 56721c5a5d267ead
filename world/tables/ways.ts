// Finds the sources of things, from the contents of the road, the shops and all other places.

import { kindOf } from '../../src/app/cfg/kinds'
import type { GetWayRow, GoodsRow, SystemOpenRow } from '../../src/app/cfg/rows'
import { SystemType } from '../../src/app/items/GameEnum'
import { DadoZarAr, ZhekouQuan } from '../../src/app/items/GlobalConst'
import { ShopEnum } from '../../src/app/items/ShopEnum'
import { CHIP, JADE } from '../../src/app/items/things'
import type { ViewName } from '../../src/app/registry'
import type { ShopRow } from '../../src/commerce/shops/tables'
import { ChatChannelEnum } from '../../src/social/chat/channels'
import { fields, rowsOf, type TablePart, table } from '../table'
import { uiidOf } from '../views'
import { hallThings } from './dungeons/resources'
import { HAMMER } from './egg'
import { BLOSSOM, LAUREL } from './events/fairyTree'
import { givenAt } from './explore/stages'
import { FISHING } from './fishing'
import { fromTo } from './gear/growth'
import { HOURGLASS } from './home/amass'
import { heldIn } from './items/hours'
import { contents } from './life/eggs'
import { materials } from './life/hatching'
import { modes, resourceTabs } from './names'
import { wildCosts } from './partners/items'
import { rareLookItems } from './role/looks'
import { DIVINE_BOX, SOUL_BOX, SOUL_TICKET } from './welfare/things'

/** A place that gives things. */
interface Place extends GetWayRow {
  /** columns of tables that contain its things */
  readonly holds?: readonly string[]
  /** things that no such column contains */
  readonly things?: readonly number[]
  /** columns whose things other places also give, and more easily */
  readonly besides?: readonly string[]
}

const page = (view: ViewName, tab: number | string = '') => ({ module: `${uiidOf(view)}${tab && `#${tab}`}` })

/** later stages give no new things, and earlier ones some that are too simple for later players */
const [EARLY, STAGES] = [100, 300]
const givenFrom = (first: number, last: number): ReadonlySet<number> =>
  new Set(fromTo(first, last).flatMap((stage) => givenAt(stage).map(([code]) => code)))
const later = givenFrom(EARLY, STAGES)
/** The endless road, with its income and its stages' awards. */
const road: Place = {
  id: 1,
  name: modes.road,
  ...page('ExplorePage'),
  holds: ['Explore/Idle.income', 'Explore/Reward.reward', 'Explore/LevelAward.reward'],
  things: [...later],
}
const roadsBegin: Place = {
  id: 30,
  name: `${modes.road}（前${EARLY - 1}关）`,
  ...page('ExplorePage'),
  things: [...givenFrom(1, EARLY - 1)].filter((code) => !later.has(code)),
}

/** The things of halls are free, so halls are named before all shops. */
const halls: readonly Place[] = hallThings.map(({ type, things }) => ({
  id: 40 + type,
  name: `${modes.resources}·${resourceTabs[type as keyof typeof resourceTabs]}`,
  ...page('DemonPage', type),
  things,
}))
const spring: Place = { id: 40, name: modes.spring, ...page('JulingWin'), holds: ['Amass/AmassPool.award'] }
const free = [road, roadsBegin, ...halls, spring]

/** Places for things that neither the road, the halls nor a shop has. */
const places: readonly Place[] = [
  {
    id: 2,
    name: modes.hatchery,
    ...page('ExplorePage'),
    holds: ['Hatch/Level.partner'],
    things: materials.map(({ item: [code] }) => code),
  },
  {
    id: 31,
    name: `${modes.hatchery}（首充后）`,
    ...page('ExplorePage'),
    holds: ['Hatch/Level.partner2'],
    besides: ['Hatch/Level.partner'],
  },
  {
    id: 3,
    name: modes.bloodEggs,
    ...page('IncubateWin'),
    things: Object.values(contents).flatMap((list) => list.map(([code]) => code)),
  },
  { id: 4, name: modes.spirits, ...page('XianLingWin'), holds: ['HatchXian/Pool.drop'] },
  { id: 5, name: modes.lots, ...page('PrayGodWin'), holds: ['HatchXian/Pool.drop'] },
  { id: 6, name: '首充豪礼', ...page('FirstRechargePage') },
  { id: 7, name: modes.hunt, ...page('Xunbao2Win', 1), holds: ['Treasure/treasure.drop', 'Treasure/Pool_h.drop'] },
  { id: 8, name: modes.powerHunt, ...page('Xunbao2Win', 2), holds: ['Treasure/godtreasure.drop'] },
  { id: 9, name: modes.fairyHunt, ...page('Xunbao2Win', 3), holds: ['Treasure/Peri.drop'] },
  { id: 10, name: '每日与每周任务', ...page('TaskWin'), holds: ['DailyTask/Config.day_active'] },
  {
    id: 11,
    name: modes.beastSouls,
    ...page('BeastSoulCopyPage'),
    holds: ['SoulArea/SoulArea.award'],
    things: [SOUL_TICKET],
  },
  { id: 12, name: modes.torches, ...page('ExploreTorchWin'), holds: ['Explore/Torch.cost'] },
  { id: 13, name: modes.quiz, ...page('ChatWin', ChatChannelEnum.cross), holds: ['City/Config.answer_reward1'] },
  { id: 14, name: modes.trace, ...page('TimeTracWin'), things: [HOURGLASS] },
  { id: 15, name: '境界奖励', ...page('RoleRealmPage'), holds: ['Role/Rewards.rewards'] },
  { id: 16, name: 'VIP礼包', ...page('VipShopWin', 1), holds: ['Vip/Vip.privilege_award'] },
  { id: 17, name: '充值', ...page('VipShopWin'), things: [DadoZarAr] },
  { id: 18, name: '问鼎夺冠', ...page('TopDuelPage'), holds: ['NewPeaks/RankAward.rank_award'] },
  { id: 19, name: modes.trials, ...page('NineTrialsWin'), holds: ['Nine/Close.first_award'] },
  { id: 20, name: modes.escort, ...page('GuildTransPage'), holds: ['GuildCarry/Task.award'] },
  { id: 21, name: modes.divinity, ...page('DivinityPage'), holds: ['DivinityBattle/Build.harvest'] },
  { id: 22, name: modes.realms, ...page('RealmsPage'), holds: ['Battlefield/Building.award'] },
  { id: 23, name: modes.ziroduv, ...page('ZiroDuvSearonWin'), holds: ['Vazoziz/RewardRole.rank_award'] },
  { id: 24, name: modes.immortals, ...page('ImmortalsActPage'), holds: ['Immortals/ImmortalsQuest.award'] },
  { id: 25, name: modes.goldenEgg, ...page('JinDanWin'), holds: ['Rankingact/EggQuest.award'], things: [HAMMER] },
  { id: 26, name: modes.fishing, module: String(FISHING), holds: [`${FISHING}/Bait.item`] },
  { id: 27, name: modes.laurel, module: String(LAUREL), things: [BLOSSOM] },
  { id: 28, name: '满星异兽的余片', ...page('BagWin'), things: Object.values(wildCosts).flatMap(Object.values) },
]
/** Things from feasts, without the name of a certain feast. */
const FEASTS: Place = { id: 29, name: '限时盛会', things: [...rareLookItems, DIVINE_BOX, SOUL_BOX, ZhekouQuan] }

const PARTNERS = 12
const ownKind = (code: number): number => Math.floor(code / 1_000_000)

/** A partner whom the player has already comes as chips; an item of hours is a way to its material. */
const broughtBy = (code: number): number[] => [ownKind(code) === PARTNERS ? code + CHIP : code, heldIn(code) ?? code]

/** Eight digits are a thing's. */
const codesIn = (value: unknown): number[] =>
  (JSON.stringify(value)?.match(/\b\d{8}\b/g) ?? []).map(Number).flatMap(broughtBy)

type Row = { readonly [column: string]: unknown }
function toldBy(parts: readonly TablePart[], columns: readonly string[]): ReadonlySet<number> {
  const told = columns.flatMap((column) => {
    const [path = '', name = ''] = column.split('.')
    return rowsOf(parts, path).flatMap((row) => codesIn(row[name]))
  })
  return new Set(told)
}

function thingsAt(parts: readonly TablePart[], { holds = [], things = [], besides = [] }: Place): readonly number[] {
  const others = toldBy(parts, besides)
  return [...new Set([...things, ...toldBy(parts, holds)])].filter((code) => !others.has(code))
}

/** The permanent goods of shops: the merchant has other goods each day, and some goods are for merged servers. */
function shopPlaces(parts: readonly TablePart[]): Place[] {
  const goods = rowsOf(parts, 'Shop/Goods') as unknown as readonly GoodsRow[]
  return (rowsOf(parts, 'Shop/Shop') as unknown as readonly ShopRow[])
    .filter(({ id, show }) => !show && id !== ShopEnum.ID.Yunyou)
    .map(({ id, name }) => ({
      id,
      name,
      ...page('ShopWin', id),
      things: goods.filter((one) => one.id === id && !one.open_fly).flatMap(({ item = 0 }) => broughtBy(item)),
    }))
}

/** lists of ways to any gear of a kind, by the column of `Equip/Config` */
const GEAR = {
  skip_module: SystemType.Treasured,
  relic_skip_module: SystemType.Relic,
  skip_spirit: SystemType.Spirit,
  relic_skip_spirit: SystemType.Spirit,
} as const

type Ask = (things: readonly number[]) => boolean
/** Finds the places that have the things of a question. */
type Guide = (has: Ask) => readonly number[]

function guideThrough(parts: readonly TablePart[], shops: readonly Place[]): Guide {
  // places with free things and shops need no further hints, and feasts come last
  const groups = [[...free, ...shops], places, [FEASTS]].map((group) =>
    group.map((place) => ({ id: place.id, things: thingsAt(parts, place) })),
  )
  return (has) =>
    groups
      .map((group) => group.filter(({ things }) => has(things)).map(({ id }) => id))
      .find(({ length }) => length > 0) ?? []
}

/** tables whose rows name the ways to a thing, with the question for each row: souls are made of plainer souls */
const TOLD: { readonly [path: string]: ((id: number) => Ask) | undefined } = {
  'Prop/Prop': (id) => (things) => things.includes(id),
  'Equip/EquipSoul': (id) => ofKind(kindOf(id)),
}
const ofKind =
  (kind: number): Ask =>
  (things) =>
    things.some((code) => kindOf(code) === kind)

function told(part: TablePart, guide: Guide): TablePart {
  const askFor = TOLD[`${part.table}/${part.subTable}`]
  const withOwn = (row: Row): Row => {
    const get_way = askFor ? guide(askFor(Number(row.id))) : []
    return get_way.length > 0 ? { ...row, get_way } : row
  }
  return askFor ? { ...part, rows: (part.rows as readonly Row[]).map(withOwn) } : part
}

const stageOf = ({ open_explore = 0 }: SystemOpenRow): number => open_explore

/** A shop opens with the first place that gives its money; a shop whose money can be got from the beginning has no row. */
function shopOpenings(parts: readonly TablePart[], guide: Guide, all: readonly Place[]): readonly SystemOpenRow[] {
  const rules = new Map(
    (rowsOf(parts, 'Systemopen/SystemOpen') as unknown as readonly SystemOpenRow[]).map((row) => [row.id, row]),
  )
  const modules = new Map(all.map(({ id, module = '' }) => [id, module]))
  const ruleOf = (way: number): SystemOpenRow | undefined => {
    const module = modules.get(way) ?? ''
    return rules.get(module) ?? rules.get(module.split('#')[0] ?? '')
  }
  return rowsOf(parts, 'Systemopen/SystemCurrency').flatMap(({ id, currency }) => {
    const money = String(id).startsWith(`${uiidOf('ShopWin')}#`)
      ? codesIn(currency).filter((code) => code !== JADE)
      : []
    const givers = money.flatMap((code) => guide((things) => things.includes(code)).map(ruleOf))
    const [first] = givers.flatMap((rule) => rule ?? []).sort((a, b) => stageOf(a) - stageOf(b))
    return first && !givers.includes(undefined) ? [{ ...first, id: String(id) }] : []
  })
}

/** The tables, with the ways to all their things. */
export function withWays(parts: readonly TablePart[]): readonly TablePart[] {
  const shops = shopPlaces(parts)
  const all = [...free, ...places, FEASTS, ...shops]
  const guide = guideThrough(parts, shops)
  const gear = Object.entries(GEAR).map(([column, kind]) => [column, guide(ofKind(kind))])
  return [
    ...parts.map((part) => told(part, guide)),
    fields('Equip', 'Config', Object.fromEntries(gear)),
    table('Systemopen', 'SystemOpen', shopOpenings(parts, guide, all)),
    table(
      'Prop',
      'GetWay',
      all.map(({ holds: _, things: __, besides: ___, ...way }) => way),
    ),
  ]
}
