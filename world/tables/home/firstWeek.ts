// What nobody needs for his first steps opens one after the other: each day of the first week has something new.
import type { ViewName } from '../../../src/app/registry'
import { planned } from '../plan'

/** The days of a new player on which they open, the first one being 0 to 1. */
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
  DemonMonkeyPage: 3.8,
  FairyDemonPage: 3.8,

  DivinityPage: 4.1,
  DivinityOrderWin: 4.1,
  GuildTransPage: 4.3,
  XunBaoPage: 4.5,
  NvWaBuTianPage: 4.8,
  PanGuChuangShiPage: 4.8,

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
}

/** The stage that the road reaches on that day. */
export const stageOn = (day: number): number => Math.round(planned('stage', day))

/** The stage behind which it opens, if it has a day of its own. */
export function stageFor(view: ViewName): number | undefined {
  const day = DAYS[view]
  return day === undefined ? undefined : stageOn(day)
}
