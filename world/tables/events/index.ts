// The calendar of limited-time events, and their contents.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { together } from '../../rewards'
import { actTable, type TablePart, table } from '../../table'
import { inTurn, uiidOf } from '../../views'
import { hours } from '../items/hours'
import { type Announced, announce, hubTables } from './announce'
import { ownOf } from './own'
import { saleTables } from './sales'

const FLAME = 20110006
const GOLDEN = 20110022
const CRIMSON = 20110023
const GOAT_EGG = 20115003

const MAP = 23105

const EVENTS: readonly Announced[] = [
  { id: 100101, name: '云市特惠', explain: '云市限时开张，各礼包在活动期间限购数次，购满即止。' },
  { id: 100102, name: '旧市清仓' },
  { id: 101101, name: '七日签灯', explain: '活动期间每日登录，可点亮一盏灯，领取当日好礼。' },
  { id: 200101, name: '月华礼市', explain: '月华礼包可用灵玉或现金购买，限购次数于活动结束时清零。' },
  { id: 200102, name: '丹霞小铺', explain: '破境所需，一应俱全。' },
  { id: 200801, name: '百宝自选', explain: '礼包逐一开启，其中部分好物由仙友自选。' },
  { id: 202201, name: '月华兑换', explain: '以所余之物换所需之物，兑换次数于活动结束时清零。' },
  { id: 203801, name: '仙缘基金', explain: '活动期间累充达标即激活基金，此后每日可领一份。' },
  { id: 201101, name: '共赏明月', explain: '累计登录天数达成，即可领取对应奖励。' },
  { id: 201901, name: '登楼望月', explain: '解锁进阶奖励后，已达成天数的进阶奖励可立即领取。' },
  { id: 202101, name: '三宝同辉', explain: '每日登录，三路奖励同时前行。' },
  { id: 301901, name: '秋山问道' },
  { id: 302101, name: '枫林集福' },
]

// ---------------------------------------------------------------- packs

type Pack = Omit<ChargeConfigRow, 'id'> & { readonly mark?: number }

const ever = { recharge_limit_type: 4 } as const
const packs = (...given: Pack[]): readonly Pack[] => given

const MALLS: { readonly [event: number]: readonly Pack[] } = {
  100101: packs(
    { name: '云市见面礼', buy_time: 1, props: [[JADE, 50]], ...ever },
    {
      name: '灵气小盒',
      type: 1,
      currency: [JADE, 60],
      buy_time: 5,
      props: [hours(LING_QI, 4), hours(PILL, 1)],
      ...ever,
    },
    {
      name: '薪火束',
      money: 6,
      buy_time: 2,
      props: [
        [FLAME, 12],
        [JADE, 60],
      ],
      mark: 1,
      ...ever,
    },
    {
      name: '破境丹匣',
      type: 1,
      currency: [JADE, 180],
      buy_time: 3,
      props: [hours(BREAK_PILL, 4), hours(PILL, 3)],
      discount: 140,
      ...ever,
    },
    {
      name: '太虚宝囊',
      money: 30,
      buy_time: 2,
      props: [ownOf(100101), hours(SAND, 7), [GOLDEN, 8], [JADE, 300]],
      ...ever,
    },
  ),
  100102: packs({ name: '旧市余货', type: 1, currency: [JADE, 10], buy_time: 1, props: [hours(PILL, 1)], ...ever }),
  200101: packs(
    {
      name: '望月赠礼',
      buy_time: 1,
      props: [hours(PILL, 1), hours(LING_QI, 1)],
      ...ever,
    },
    {
      name: '月华丹匣',
      type: 1,
      currency: [JADE, 100],
      buy_time: 10,
      props: [hours(BREAK_PILL, 4)],
      discount: 150,
      ...ever,
    },
    {
      name: '橙灵礼包',
      type: 1,
      currency: [JADE, 680],
      buy_time: 3,
      props: [[GOLDEN, 250], hours(FRUIT, 2)],
      mark: 2,
      ...ever,
    },
    {
      name: '月下兽蛋',
      money: 12,
      buy_time: 3,
      props: [
        [GOAT_EGG, 5],
        [JADE, 120],
      ],
      ...ever,
    },
    {
      name: '广寒至宝',
      money: 68,
      buy_time: 1,
      props: [ownOf(200101), [CRIMSON, 20], hours(SAND, 10), [JADE, 680]],
      mark: 1,
      ...ever,
    },
    {
      name: '贵客专享',
      money: 30,
      buy_time: 1,
      vip_limit: 3,
      props: [
        [GOLDEN, 18],
        [JADE, 300],
      ],
      ...ever,
    },
  ),
  200102: packs(
    { name: '试丹', buy_time: 1, props: [hours(BREAK_PILL, 2)], ...ever },
    { name: '丹霞礼盒', type: 1, currency: [JADE, 200], buy_time: 5, props: [hours(BREAK_PILL, 6)], ...ever },
    {
      name: '丹霞宝鼎',
      money: 30,
      buy_time: 2,
      props: [ownOf(200102), hours(BREAK_PILL, 40), [JADE, 300]],
      mark: 1,
      ...ever,
    },
  ),
}

/** ids of packs follow from the event that sells them */
const packId = (event: number, at: number): number => 10 * event + at

const malls: readonly TablePart[] = Object.entries(MALLS).flatMap(([event, own]) => {
  const ids = own.map((_, at) => packId(Number(event), at + 1))
  return [
    table(
      'Charge',
      'ChargeConfig',
      own.map(({ mark: _, ...row }, at) => ({ ...row, id: ids[at] as number })),
    ),
    actTable(
      Number(event),
      'LimitedMall',
      own.map(({ mark }, at) => ({ id: ids[at], ...(mark && { tag: mark }) })),
    ),
  ]
})

// ---------------------------------------------------------------- days on which the player came

/** the page with tasks for players who wait for the next day */
const TASKS = String(uiidOf('TaskWin'))
const DAILY: readonly ItemPair[] = [
  [JADE, 50],
  hours(PILL, 1),
  hours(BREAK_PILL, 1),
  [JADE, 60],
  hours(FRUIT, 1),
  [FLAME, 6],
  [GOLDEN, 5],
]
const times = ([code, count]: ItemPair, factor: number): ItemPair => [code, count * factor]

const days = (tracks: (award: ItemPair, day: number) => object): object[] =>
  DAILY.map((award, at) => ({ id: at + 1, ...tracks(award, at + 1) }))

/** A player who comes on all days gets the event's own prize. */
const free = (event: Parameters<typeof ownOf>[0], award: ItemPair, day: number): ItemPair =>
  day === DAILY.length ? ownOf(event) : award

/**
 * The award of a paid track on a day. Only the first day has the jade that belongs to any charge, so that late buyers get it,
 * too.
 */
const paid = (money: number, day: number, things: readonly ItemPair[]): readonly ItemPair[] =>
  day === 1 ? [[JADE, 10 * money]] : together(things)

const TRACKS = {
  201901: { award_g: 2_019_011 },
  301901: { award_g: 3_019_011 },
  202101: { award_g: 2_021_011, award_h: 2_021_012 },
  302101: { award_g: 3_021_011, award_h: 3_021_012 },
} as const
const trackCharge = (id: number, name: string, money: number) => ({ id, name, money, buy_time: 1, ...ever })

const loginTables: readonly TablePart[] = [
  ...([101101, 201101] as const).map((id) =>
    actTable(
      id,
      'Register',
      days((award, day) => ({
        name: `累计登录${day}天`,
        award: [free(id, award, day), hours(LING_QI, 1)],
        link: TASKS,
      })),
    ),
  ),
  ...([201901, 301901] as const).map((id) =>
    actTable(
      id,
      'Register',
      days((award, day) => ({ award: [free(id, award, day)], award_g: paid(30, day, [times(award, 2), [JADE, 10]]) })),
    ),
  ),
  ...([202101, 302101] as const).map((id) =>
    actTable(
      id,
      'Register',
      days((award, day) => ({
        award: [free(id, award, day)],
        award_g: paid(12, day, [award]),
        award_h: paid(68, day, [times(award, 5)]),
      })),
    ),
  ),
  table('Charge', 'ChargeConfig', [
    trackCharge(TRACKS[201901].award_g, '登楼望月·进阶', 30),
    trackCharge(TRACKS[301901].award_g, '秋山问道·进阶', 30),
    trackCharge(TRACKS[202101].award_g, '三宝同辉·进阶', 12),
    trackCharge(TRACKS[202101].award_h, '三宝同辉·至尊', 68),
    trackCharge(TRACKS[302101].award_g, '枫林集福·进阶', 12),
    trackCharge(TRACKS[302101].award_h, '枫林集福·至尊', 68),
  ]),
]

// ---------------------------------------------------------------- where they are found

export const eventsTables: readonly TablePart[] = [
  ...announce(EVENTS),
  ...hubTables,
  ...Object.entries(TRACKS).map(([id, unlock]) => actTable(Number(id), 'Config', { unlock })),
  table('Systemopen', 'Icon', [
    {
      id: MAP,
      name: '秋山游园',
      open: uiidOf('YunyingServerMergerPage'),
      icon_pos: 4,
      sort: 60,
      after_stage: inTurn(60),
    },
  ]),
  table('ActivityTotal', 'MapSkin', [
    { id: MAP, cid: 301901, type: 301901, coordinate: [-200, 150], end_time: 1 },
    { id: MAP, cid: 302101, type: 302101, coordinate: [190, 60], end_time: 1 },
    { id: MAP, cid: 101101, type: 101101, coordinate: [-150, -120] },
    { id: MAP, cid: 100101, type: 100101, coordinate: [170, -230] },
  ]),
  table('Systemopen', 'SystemCurrency', [
    // until one of their events is shown
    ...[uiidOf('YunyingPage'), uiidOf('YunyingServerMergerPage')].map((page) => ({
      id: String(page),
      currency: [JADE, LING_QI] as const,
    })),
    { id: `${uiidOf('YunyingServerMergerPage')}#${MAP}`, title: '活动', currency: [JADE, LING_QI] as const },
  ]),
  table('RedDot', 'RedDot', [{ id: 7001 }]),
  ...malls,
  ...loginTables,
  ...saleTables,
]
