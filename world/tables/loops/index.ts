/*
 * Turns the plans of the looping events into tables: goals with their awards and links, goods,
 * rules, icons and badges. Each sale is split in two: the charge table holds its price and
 * contents, and the events' tables just point to it by id. The same rows are written under two
 * names, for merged servers and for others, so a change to a plan reaches both.
 */
import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE, LING_QI } from '../../../src/app/items/things'
import { UIID } from '../../../src/app/registry'
import { TOP_PRIZE_AFTER } from '../../../src/events/loop/rules'
import type { LoopQuest, LoopSale } from '../../../src/events/loop/tables'
import { type TablePart, table } from '../../table'
import { inTurn, opensAfter, uiidOf } from '../../views'
import { goodsFor, SINGLES } from '../commerce/shops'
import { hang } from '../items/badges'
import { AXE, CALENDAR, goalsOf, LOOP_EVENTS, type LoopEventPlan, salesOf } from './events'
import { targetTables } from './targets'
import { treePrizes } from './tree'

/**
 * The plans use the groups 0 to 9; an event with a higher group would be missing from `tag`.
 */
const GROUPS = 10
/**
 * Only the events of this group that have quests are listed in `tips`.
 */
const WEEKLY_GROUP = 1
/**
 * Used for the axe's `shop_id` and for the goods themselves; the two must be the same.
 */
const GOODS = 40
/** the first stages are enough to learn */
const STAGE = 6
/**
 * The comparison is with undefined because 0 is a valid turn. With 5 days a land without a turn
 * reopens every 5 days, and one that takes turns every 10.
 */
const landRules = ({ turn }: LoopEventPlan): readonly string[] => [
  // lands that take turns are open in every second round
  turn === undefined
    ? `福地每${CALENDAR.land.days}日重开一次。`
    : `福地开放${CALENDAR.land.days}日，与另一处轮流，每${2 * CALENDAR.land.days}日重开一次。`,
  '达成目标即可领取本轮奖励，随即开启下一轮，共十轮。',
  '超出目标的部分计入下一轮，福地重开时进度清零。',
]
/**
 * The count in the text is the same constant that `guaran` gets in `Config`, so the words cannot
 * drift from the table.
 */
const TREE_RULES = [
  '以灵木斧伐灵树，一次一把，所得依奖池所示概率而定。',
  `每伐${TOP_PRIZE_AFTER}次，必得榜首之奖。`,
  '灵木斧可由四时盛会与福地获得，亦可以灵玉换取。',
]
/** tabs of a page behind its links */
const TABS: { readonly [event: number]: string | undefined } = { 15: '#2', 16: '#2', 17: '#3', 18: '#3' }

/** Later rows have higher awards; older servers have richer ones. */
const awardsOf = (award: readonly ItemPair[], at: number) => {
  // Rounding up keeps counts whole, and a single thing never shrinks to none.
  const times = (factor: number) => award.map(([code, count]): ItemPair => [code, Math.ceil(count * factor)])
  // The first goal has a share of 1, the second 1.5, the third 2. For the third goal 40 jade
  // becomes 80, 100 and 120 in the three awards; a single axe in the first goal becomes 1, 2 and
  // 2.
  const share = 1 + at / 2
  return { award_1: times(share), award_2: times(share * 1.25), award_3: times(share * 1.5) }
}

/**
 * Goals are filtered before they are numbered, so `cid` has no gaps, and a goal left out lowers
 * the number and the awards of those after it. The place runs on across the quests of an event and
 * does not start again with each.
 */
function questsOf(event: LoopEventPlan): LoopQuest[] {
  const { id, wheel = 1, award = [] } = event
  return goalsOf(event)
    .filter(({ quest }) => quest.view in UIID)
    .map(({ quest, target }, at) => ({
      id,
      cid: at + 1,
      quest: quest.id,
      target,
      wheel,
      link: `${uiidOf(quest.view)}${TABS[id] ?? ''}`,
      ...awardsOf(award, at),
    }))
}

/**
 * Worked out once, so that the charge table and the rows pointing to it share the same ids.
 */
const sales = LOOP_EVENTS.map((event) => ({ event, ...salesOf(event) }))
/**
 * The computed key takes either list under one name. A row has the event as `id` and the charge as
 * `cid`.
 */
const rowsOf = (part: 'packs' | 'shop'): LoopSale[] =>
  sales.flatMap(({ event, [part]: list }) => list.map((pack) => ({ id: event.id, cid: pack.id })))

/**
 * Groups without events would still get an empty list in `tag`, which keeps place and group the
 * same. Goals that share a quest write the same name to the same key in `tips_name`, so repeats do
 * no harm.
 */
const loopTables = (name: 'NewLoopEvents' | 'OneLoopEvents'): TablePart[] => [
  table(name, 'Config', {
    sort: LOOP_EVENTS.map(({ id }) => id),
    tag: Array.from({ length: GROUPS }, (_, at) => LOOP_EVENTS.filter(({ group }) => group === at).map(({ id }) => id)),
    // tasks that advance by themselves would be announced without end
    tips: LOOP_EVENTS.filter(({ group, quests }) => group === WEEKLY_GROUP && quests).map(({ id }) => id),
    tips_name: Object.fromEntries(LOOP_EVENTS.flatMap(goalsOf).map(({ quest }) => [quest.id, quest.name])),
    tips_jump: 2,
    cut: [AXE, 1],
    guaran: TOP_PRIZE_AFTER,
    dec: { 5: '灵树之上，皆有机缘' },
  }),
  table(name, 'Quest', LOOP_EVENTS.flatMap(questsOf)),
  table(name, 'Pack', rowsOf('packs')),
  table(name, 'Shop', rowsOf('shop')),
  table(name, 'Tree', treePrizes),
]

/** Looping events, on servers that were merged and on others. */
export const loopEventTables: readonly TablePart[] = [
  ...targetTables,
  ...loopTables('NewLoopEvents'),
  ...loopTables('OneLoopEvents'),
  table(
    'Charge',
    'ChargeConfig',
    sales.flatMap(({ packs, shop }) => [...packs, ...shop]).map((pack) => ({ ...pack, recharge_limit_type: 4 })),
  ),
  table('Prop', 'Prop', [
    {
      id: AXE,
      name: '灵木斧',
      quality: 4,
      dec: '伐灵树一次，所许之愿或可成真。',
      icon: AXE,
      mark: 1002,
      shop_id: SINGLES * 1000 + GOODS,
      jump_link: String(uiidOf('ActLoopTreePage')),
    },
  ]),
  goodsFor(SINGLES, [[AXE, 1, [JADE, 80]]], GOODS),
  table('Systemopen', 'SystemExplain', [
    ...LOOP_EVENTS.filter(({ time }) => time === 'land').map((event) => ({
      id: `${uiidOf('ActLoopPage')}#${event.id}`,
      name: event.name,
      dec: landRules(event).join('\\n'),
    })),
    ...[`${uiidOf('ActLoopPage')}#13`, String(uiidOf('ActLoopTreePage'))].map((id) => ({
      id,
      name: '许愿灵树',
      dec: TREE_RULES.join('\\n'),
    })),
  ]),
  table('RedDot', 'RedDot', [
    ...hang(
      702010,
      [70201001, 70201002, 70201003, 70201004, 70201005, 70201006, 70201007, 70201008, 70201010, 70201011],
    ),
    { id: 702601 },
  ]),
  table('Systemopen', 'SystemOpen', [opensAfter('ActLoopPage', STAGE), opensAfter('ActLoopTreePage', STAGE)]),
  table('Systemopen', 'Icon', [
    {
      id: 2316,
      name: '四时盛会',
      open: uiidOf('ActLoopPage'),
      icon_pos: 4,
      sort: 6,
      red_dot: 702010,
      after_stage: inTurn(6),
    },
    {
      id: 2317,
      name: '许愿灵树',
      open: uiidOf('ActLoopTreePage'),
      icon_pos: 4,
      sort: 7,
      red_dot: 702601,
      after_stage: inTurn(7),
    },
  ]),
  table(
    'Systemopen',
    'SystemCurrency',
    (['ActLoopPage', 'ActLoopTreePage'] as const).map((page) => ({
      id: String(uiidOf(page)),
      currency: [JADE, LING_QI] as const,
    })),
  ),
]
