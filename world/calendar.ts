import { hubOf, SINGLE_HUB } from '../src/app/events/rules'
import { WEEK_DAYS } from '../src/app/spans'

// The days on which limited-time events begin: about a dozen run at a time, and all have run after six weeks.

export const TURNS_DAYS = 6 * WEEK_DAYS

/** The day of the six weeks on which a feast begins. */
const FEASTS: { readonly [hub: number]: number | undefined } = {
  25: 0, // 七日仙缘
  16: 0, // 神机
  3: WEEK_DAYS, // 秋山盛会
  53: WEEK_DAYS + 1, // 云泽垂钓
  2: 2 * WEEK_DAYS, // 月华庆典
  5: 2 * WEEK_DAYS + 1, // 乾坤棋会
  4: 3 * WEEK_DAYS, // 同心盛典
  7: 3 * WEEK_DAYS + 1, // 广寒桂宴
  11: 4 * WEEK_DAYS, // 星君降世
  6: 4 * WEEK_DAYS, // 万象春宴
  12: 4 * WEEK_DAYS + 1, // 龙舟盛会
  10: 5 * WEEK_DAYS, // 天机宝会
  9: 5 * WEEK_DAYS, // 上元灯会
  28: 5 * WEEK_DAYS + 2, // 凤鸣九霄
}

/** Events without a feast, and events that begin later than their feast. */
const SINGLES: { readonly [event: number]: number | undefined } = {
  101101: WEEK_DAYS, // 七日签灯
  100101: WEEK_DAYS + 2, // 云市特惠
  102801: WEEK_DAYS + 2, // 霓裳战令
  104101: WEEK_DAYS + 4, // 华裳直购
  100901: WEEK_DAYS + 3, // 开门红包
  101501: 2 * WEEK_DAYS + 2, // 一元锦鲤
  103601: 2 * WEEK_DAYS + 3, // 新颜初现
  101201: 2 * WEEK_DAYS + 3, // 九尾灯市
  // second week of 月华庆典: the snow is announced during the first one
  200501: 3 * WEEK_DAYS,
  200701: 3 * WEEK_DAYS,
  201901: 3 * WEEK_DAYS,
  202101: 3 * WEEK_DAYS,
  202201: 3 * WEEK_DAYS,
  203801: 3 * WEEK_DAYS,
  102501: 3 * WEEK_DAYS + 2, // 红包雨
  104401: 4 * WEEK_DAYS, // 九尾临凡
  105501: 4 * WEEK_DAYS, // 招财灵猫, as long as the ranking to which it leads
  101801: 5 * WEEK_DAYS, // 异兽华裳
  100902: 5 * WEEK_DAYS + 1, // 夜市红包
  102802: 5 * WEEK_DAYS + 3, // 玄天战令
}

/** Events with pages of their own, by their modules. */
const PAGES: { readonly [module: number]: number | undefined } = {
  69: WEEK_DAYS + 2, // 群仙蟠桃会
  231: WEEK_DAYS + 4, // 灵猿宝殿
  89: 2 * WEEK_DAYS + 3, // 女娲补天
  92: 3 * WEEK_DAYS + 3, // 福星来临
  249: 4 * WEEK_DAYS + 3, // 仙魔神殿
  97: 5 * WEEK_DAYS + 2, // 盘古创世
}

/** Days from the first day of an event's last turn to this day of the world. */
const passedSince = (event: number, day: number): number => (day + TURNS_DAYS - (turnOf(event) ?? day)) % TURNS_DAYS

/** Days from this day of the world until the next turn of a feast or event, which lasts a week. */
export function untilTurn(event: number, day: number): number {
  const passed = passedSince(event, day)
  return passed < WEEK_DAYS ? 0 : TURNS_DAYS - passed
}

/** Days from this day of the world until the last day of the turn that runs or comes next. */
const untilLast = (event: number, day: number): number =>
  (TURNS_DAYS + WEEK_DAYS - 1 - passedSince(event, day)) % TURNS_DAYS

/** An estimate of the days until a player can take part in an event. */
export interface Estimate {
  readonly days: number
  /** the days by which it may be wrong */
  readonly doubt: number
}

/**
 * Days from this day of the world until a player meets an event. The turns are six weeks apart: the player is told another turn
 * only when the estimate leaves no doubt, since the date would else jump back and forth. `told`: the days that are left until the
 * date that he was told.
 */
export function untilMet(event: number, day: number, { days, doubt }: Estimate, told?: number): number {
  const next = days + untilTurn(event, day + days)
  if (told === undefined) {
    return next
  }
  const lastOf = (date: number) => date + untilLast(event, day + date)
  const [last, lastTold] = [lastOf(next), lastOf(told)]
  const isOther = last < lastTold ? days + doubt <= last : days - doubt > lastTold
  if (isOther || lastTold <= 0) {
    return next
  }
  // the turn has begun without the player, but he may still be in time
  return told > 0 ? told : Math.min(next, lastTold)
}

/** The day of an event's turn; undefined for events that run at all times. */
export function turnOf(event: number): number | undefined {
  const hub = hubOf(event)
  return PAGES[event] ?? SINGLES[event] ?? (hub === SINGLE_HUB ? undefined : FEASTS[hub])
}
