// The rules of the dungeons' page for each dungeon: a line about the player, badges, and conditions to enter.

import { getCfgByCode } from '../../app/cfg/codes'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { models, rankRules, UIID, type ViewName } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { MiningModel } from '../../life/mining/MiningModel'
import { RealmsVar } from '../../mapwar/realms/RealmsVar'
import { AreanType } from '../../pvp/arena/AreanType'
import { Entry, PeakDuelStage } from '../../pvp/peak_duel/PeakDuelVal'
import { RankEnum } from '../../ranks/RankEnum'
import { uiidOf } from '../../ui'
import { byView, openView } from '../../ui/names'
import { TowerCampModel } from '../camps/TowerCampModel'
import { AncientGodModel } from '../gods/AncientGodModel'
import { KunlunModel } from '../kunlun/KunlunModel'
import { TrialRuleModel } from '../law/TrialRuleModel'
import { DemonModel } from '../resources/DemonModel'
import { BeastSoulCopyModel } from '../souls/BeastSoulCopyModel'
import { WonderLandModel } from '../wonderland/WonderLandModel'
import { closedLine, floorLine, getSweepText, type Line, leftLine, line, plain, sweepLine, untilLine } from './lines'

/** Whether the player may enter; a refusal shows its own reason. `again` repeats the tap. */
type Check = (again: () => void) => boolean

/**
 * Tells a cell how to draw and guard one dungeon. All parts are optional: without `line` no
 * progress is shown, and without a check the mode refuses nobody.
 */
export interface Mode {
  readonly line?: (space: string) => Line
  /** drawn every second */
  readonly ticks?: true
  /**
   * One badge or several; the page also reads them to find out whether something is left to do
   * today.
   */
  readonly red?: number | readonly number[]
  /** text about the present state of the contest */
  readonly tag?: () => string
  /**
   * Asked first by both kinds of cells; the additional condition follows only if this one agrees.
   */
  readonly mayEnter?: Check
  /** additional conditions, one for the page's cells and one for the list's cells */
  readonly mayEnterPage?: Check
  readonly mayEnterList?: Check
}

/**
 * Sweeps are counted over the types 1 to 4.
 */
const TYPES = 4
/** Without a won stage there is a text in place of the sweeps. */
const orUntried = (sweeps: Line): Line => (sweeps.length > 0 ? sweeps : line('nineBattle.nobattle'))
const { Position: POSITION } = RealmsVar.Keys

/**
 * The result is `false`, so a check can end in `|| refuse(...)`. A string is a text key, which the
 * second argument tells `toast`; a number is passed as a tip's id.
 */
const refuse = (tip: number | string): false => {
  zq.module.toast(tip, typeof tip === 'string')
  return false
}
/** Opens a page about the season instead of the dungeon. */
const showSeason = (view: ViewName): false => {
  openView(view)
  return false
}
const notDuringCross: Check = () => !GameUtils.checkDuringCross(true)

/**
 * The order decides what the player learns first: without a guild that is the reason given, even
 * when no season is open. A closed season leads to a page instead of a toast.
 */
function mayJoinRealms(): boolean {
  const { RealmsModel: realms } = models
  if (!models.GuildModel.guild_id) {
    return refuse(Tip.noGuild)
  }
  if (!realms.checkSeasonOpen()) {
    return showSeason('RealmsOpenPage')
  }
  return realms.checkCanJoinIn() || refuse(Tip.notInSeason)
}

/**
 * Number of the last hold in a chapter.
 */
const LAST_HOLD = 9

/**
 * The cases exclude each other in this order: nothing cleared yet, sweeps left today, and
 * otherwise the furthest hold. Progress is therefore hidden while sweeps remain.
 */
function trialsLine(): Line {
  const { maxChaper, maxGuanKa, hasCleared } = models.NineTrialsModel
  const sweeps = models.NineTrialsModel.getCanSaoDandNum()
  const progress = `${localized('common.jindu')}：`
  if (!hasCleared) {
    return plain(`${progress}${localized('nineBattle.nobattle')}`)
  }
  if (sweeps > 0) {
    return line('nineBattle.jinricansannum', sweeps)
  }
  // When `maxGuanKa` is 0, no hold of the current chapter counts yet, so the last one of the
  // chapter before is shown. Chapter 4 with 0 gives 3-9, and chapter 4 with 2 gives 4-2.
  const [chapter, hold] = maxGuanKa === 0 ? [maxChaper - 1, LAST_HOLD] : [maxChaper, maxGuanKa]
  return plain(`${progress}${localized('copy.gkanew')}${chapter}-${hold}`)
}

function crossArenaLine(): Line {
  const { ArenaModel } = models
  // State 0 means closed: the line counts down to the opening, which is why the mode has `ticks`,
  // and `mayEnter` refuses in the same state.
  if (ArenaModel.getState() === 0) {
    return untilLine('copy.juliwanfakaiqi', ArenaModel.getLeftTime(AreanType.arena_cross))
  }
  const { rank_cross } = ArenaModel
  return rank_cross ? line('copy.kuafudui', rank_cross) : line('copy.kuafuwsb')
}

/**
 * The same remaining time decides in `mayEnter`, so the closed line and the refusal go together.
 */
function wonderlandLine(): Line {
  const left = WonderLandModel.ins.getResidueeTime()
  return left > 0 ? untilLine('copy.julibenqijieshu', left) : closedLine('wonderland.kaiqishijian')
}

function miningLine(): Line {
  const { itemIds, maxKuangNum } = MiningModel.ins
  // The second item is the one counted here; without it the code falls back to 0.
  const [, code = 0] = itemIds
  // the greatest number is only known once the shaft was opened
  const counts = [models.BagModel.getItemCount(code), ...(maxKuangNum > 0 ? [maxKuangNum] : [])]
  const numbers = counts.map((count) => MathUtls.toOneSimple(count))
  // With a known maximum the two numbers are joined by a slash, otherwise the count stands alone.
  return plain(`${getCfgByCode(code)?.name ?? ''}: ${numbers.join('/')}`)
}

const gradeLine = (): Line => plain(rankRules[RankEnum.Type.TierMatch]?.words?.(models.TierMatchModel.curGrade) ?? '')

const { apply, identity, guess, champion, over } = PeakDuelStage
const DUEL_STAGES: { readonly [stage: number]: string | undefined } = {
  [apply]: 'peakDuel.baoming',
  [identity]: 'peakDuel.zigesaijiesuan1',
  [guess]: 'peakDuel.jingcaijiangli',
  [champion]: 'peakDuel.zuiqiangdianfeng',
  [over]: 'peakDuel.dianfeiweijieshu',
}
/**
 * A stage that is not in the table gets the last text.
 */
const duelLine = (): Line => line(DUEL_STAGES[models.PeakDuelModel.stage] ?? 'peakDuel.dianfeiweikaiqi')
/** A reminder to sign up, as long as that is possible. */
const duelTag = (): string => {
  // The comparison includes the stages after `apply`, so the reminder stays until `state` is no
  // longer `Entry.none`.
  const { stage, state } = models.PeakDuelModel
  return stage >= apply && state === Entry.none ? localized('peakDuel.baoming') : ''
}

/** by the mode's view */
const MODES: { readonly [view in ViewName]?: Mode } = {
  TrialTowerPage: { line: () => floorLine(models.TrialTowerModel.getLevel()), red: 700501 },
  FusangTreePage: { line: () => floorLine(models.FusangTreeModel.getLevel()), red: 700511 },
  TrialRulePage: { line: () => floorLine(TrialRuleModel.ins.floor), red: 700518 },
  TowerCampPage: {
    // `mop_num` holds for each type: with 3 a day and two types open, the whole number is 6.
    line: (space) => orUntried(getSweepText(TowerCampModel.ins, TYPES, TowerCampModel.ins.config.mop_num, space)),
    red: 700506,
    mayEnterPage: () => TowerCampModel.ins.checkHasOpen() || refuse('towercamp.all_close_prompt'),
  },
  DemonPage: {
    line: (space) => orUntried(sweepLine(DemonModel.ins.getSweepText(), space)),
    red: 700505,
  },
  BeastSoulCopyPage: {
    line() {
      const { freeTimes, config } = BeastSoulCopyModel.ins
      return leftLine(localized('copy.mfcs2'), freeTimes, config.fight_num)
    },
    red: 700519,
  },
  KunlunPage: {
    line: () => floorLine(KunlunModel.ins.progress),
    // the first badge of this group belongs to the ruins
    red: [70050402, 70050403, 70050404],
  },
  RuinsLevelPage: {
    line: () => untilLine('copy.julibenqijieshu', models.RuinsModel.getResetTime()),
    ticks: true,
    red: 70050401,
    // `checkEnter` answers true when the way is barred, so its result is turned round. It receives
    // `again` to be able to repeat the tap.
    mayEnter: (again) => !models.RuinsModel.checkEnter(again),
  },
  FairylandMainView: { line: () => floorLine(models.FairylandModel.newLevel - 1), red: 700515 },
  NineTrialsWin: { line: trialsLine, ticks: true, red: 700510 },
  WonderLandPage: {
    line: wonderlandLine,
    ticks: true,
    red: 70290501,
    mayEnter: () => WonderLandModel.ins.getResidueeTime() > 0 || refuse(Tip.wonderlandClosed),
  },
  AncientGodPage: {
    // Rank 0 means not ranked. The condition on cross-server times applies to the list's cells
    // here, but to the page's cells for `ArenaMainWin`.
    line() {
      const { rank } = AncientGodModel.ins
      return rank === 0 ? line('copy.paimingwsb') : line('copy.paimingdi', rank)
    },
    red: 700502,
    mayEnterList: notDuringCross,
  },
  ArenaMainWin: { line: () => arenaLine(), red: 700507, mayEnterPage: notDuringCross },
  ArenaWin: { line: () => arenaLine(), red: 700507 },
  MagicartsWin: {
    line: crossArenaLine,
    ticks: true,
    red: 700508,
    // The closed state is refused first; `notDuringCross` is asked only outside state 0.
    mayEnter: (again) => (models.ArenaModel.getState() === 0 ? refuse(Tip.arenaClosed) : notDuringCross(again)),
  },
  TierMatchPage: { line: gradeLine, red: 700517 },
  PeakDuelPage: { line: duelLine, red: 700512, tag: duelTag },
  RealmsPage: {
    line() {
      const { RealmsModel: realms } = models
      // The building is looked up only in an open season and with a position set. `||` rather than
      // `??` below also replaces an empty name by `realms.nowhere`.
      const building = realms.checkSeasonOpen() && realms.get(POSITION) ? realms.getBuilding() : null
      return plain(localized('realms.position', [building?.name || localized('realms.nowhere')]))
    },
    red: 700514,
    mayEnterPage: mayJoinRealms,
  },
  DivinityPage: {
    line() {
      const place = models.DivinityModel.getBuilding(undefined, true)?.getNameWithoutColor()
      return plain(localized('divinity.position', [place || localized('divinity.no_building')]))
    },
    red: 700516,
    // In a closed season the tap opens the season's page, and the `false` it returns keeps the
    // dungeon itself from opening.
    mayEnterPage: () => models.DivinityModel.checkSeasonOpen() || showSeason('DivinityOpenPage'),
  },
  MiningWin: { line: miningLine, red: 700509 },
}

/**
 * A rank of 0 or less counts as not ranked.
 */
function arenaLine(): Line {
  const { rank } = models.ArenaModel
  return rank > 0 ? line('copy.benfudi', rank) : line('copy.benfuwsb')
}

/**
 * Shared by all rows without rules of their own, so callers can read a mode without testing for
 * null.
 */
const NOTHING: Mode = {}

/** The view of a row's `jump`, without its tabs. */
export const viewOf = (jump = ''): string => jump.split('#')[0] ?? ''

/**
 * Ids are compared as strings, because `jump` is text that may carry tabs: "1500#2" is looked up
 * as "1500". A missing `jump` becomes an empty text, matches no view and gives `NOTHING`.
 */
export function modeOf(jump?: string): Mode {
  const target = viewOf(jump)
  const found = byView(MODES).find(([view]) => String(uiidOf(view)) === target)
  return found?.[1] ?? NOTHING
}

export const isCrossArena = (jump?: string): boolean => Number(viewOf(jump)) === UIID.MagicartsWin
