// The stages at which features open that a new player doesn't need at once: each day of the first week has something new,
// and so has each week of the half year.
import { HUB } from '../../../src/app/events/rules'
import type { ViewName } from '../../../src/app/registry'
import { modes } from '../names'
import { stageOfJoining } from '../partners/joining'
import { planned, plannedDay } from '../plan'

/** The days of a new player on which views open; the first day is 0 to 1. */
const DAYS: { readonly [view in ViewName]?: number } = {
  BeastSoulCopyPage: 0.02,
  KunlunPage: 0.03,
  ActLoopPage: 0.04,
  ActLoopTreePage: 0.04,
  SixGiftWin: 0.05,
  LimitGiftWin: 0.05,
  VipFlPopWin: 0.07,
  ActCailiaoWin: 0.1,

  TowerCampPage: 1.15,

  TimeTracWin: 2.05,
  TierMatchPage: 2.1,
  NineTrialsWin: 2.15,
  ChatQuiz: 2.2,
  ChatServerName: 2.2,
  HeavenSceneWin: 2.45,
  HeavenActivityPage: 2.45,
  HeavenCalendarWin: 2.45,
  PreciousPage: 2.6,
  RuinsLevelPage: 2.8,

  FairylandMainView: 3.1,
  XianLingWin: 3.2,
  XianLingPage: 3.2,
  PrayGodWin: 3.2,
  EvaluateScoreWin: 3.3,
  MagicartsWin: 3.4,
  WonderLandPage: 3.6,

  DivinityPage: 4.1,
  DivinityOrderWin: 4.1,
  GuildTransPage: 4.3,
  XunBaoPage: 4.5,

  GuildWarPage: 5.1,
  TrialRulePage: 5.3,
  RulePanel: 5.3,
  FindBabyPage: 5.7,

  PeakDuelPage: 6.1,
  AncientGodPage: 6.4,
  FairyTalenPanel: 6.8,

  RealmsPage: 7.2,
  GuildFreePkMain: 8,
  ZiroDuvSearonWin: 9,
  TopDuelPage: 11,

  // events with a page of their own: their turns come ten days later at the most
  DemonMonkeyPage: 86,
  NvWaBuTianPage: 92,
  FairyDemonPage: 107,
  PanGuChuangShiPage: 112,
}

export interface LateFeast {
  readonly name: string
  /** from this day on the next turn in the calendar is an eager player's first one */
  readonly from: number
  readonly view?: ViewName
}
/** Feasts that are held back until their day, by their icons. */
export const FEASTS: { readonly [icon: number]: LateFeast | undefined } = {
  [53 * HUB]: { name: modes.fishing, from: 41 },
  [5 * HUB]: { name: '乾坤棋会', from: 48 },
  [7 * HUB]: { name: '广寒桂宴', from: 55 },
  [12 * HUB]: { name: '龙舟盛会', from: 62 },
  [28 * HUB]: { name: '凤鸣九霄', from: 70 },
  92: { name: '福星来临', from: 99, view: 'FuXingLaiLinWin' },
  100901: { name: '开门红包', from: 127 },
  102501: { name: '红包雨', from: 140 },
  // sells a skin of 烛龙, who joins then
  103601: { name: '新颜初现', from: plannedDay('stage', stageOfJoining(12055100)) },
  105501: { name: '招财灵猫', from: 145 },
  [9 * HUB]: { name: '上元灯会', from: 152 },
}

/** The stage that the road reaches on that day. */
export const stageOn = (day: number): number => Math.round(planned('stage', day))

/** The stage behind which a view opens, if it has a day of its own. */
export function stageFor(view: ViewName): number | undefined {
  const day = DAYS[view]
  return day === undefined ? undefined : stageOn(day)
}

/** The stage behind which a player gets a feast, if it has a day of its own. */
export function stageForFeast(icon: number): number | undefined {
  const feast = FEASTS[icon]
  return feast && stageOn(feast.from)
}
