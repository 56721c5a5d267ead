// Tracks whose awards belong to passes, and the daily awards of privilege cards.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import { PrivilegeIndex } from '../../../src/commerce/privileges/ladders'
import type { LevelRow, TrackRow } from '../../../src/commerce/privileges/tables'
import { PICK } from '../../../src/life/mining/shaft'
import { TREASURE_CARD, WelfareVal } from '../../../src/welfare/WelfareVal'
import { table } from '../../table'
import { inTurn, opensAfter, uiidOf } from '../../views'
import { goodsFor, SINGLES } from '../commerce/shops'
import { heights } from '../dungeons/climbs'
import { hang } from '../items/badges'
import { hourOr, hours, TIMED } from '../items/hours'
import { comesIn, plannedDay } from '../plan'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN } from '../welfare/things'

/**
 * Five of these index the tracks in stages; huoyue, doufa and zhanmo index the passes for a while.
 * They enter the charge ids, so equal indexes would make ids collide.
 */
const { xuedan, fengyao, huoyue, doufa, jintie, jindi, zhanmo, tianmo } = PrivilegeIndex
const { fulicard, zhoucard, yuecard, zhongshencard } = WelfareVal.ActId
/** given for duels, and for fights in dungeons: the progress of passes */
export const BADGE = 20001053
export const MERIT_OF_FIGHTS = 20001054
const COIN = 1001
/**
 * Levels in one stage of a track. Thresholds, stage names and the openings of the later tabs are
 * multiplied by it, so they move together; the passes for a while have their own `levels`.
 */
const LEVELS = 10
const PAGE = uiidOf('PrivilegePage')

/**
 * Ten ids are set aside for an index: 0 for a pass without stages, 1 and up for stages. Index 3
 * with stage 2 gives 210732. A tenth stage would take the id of the next index.
 */
const charge = (index: number, stage = 0): number => 210_700 + 10 * index + stage
const upTo = (count: number): number[] => Array.from({ length: count }, (_, at) => at + 1)

// ---------------------------------------------------------------- tracks in stages

interface Track {
  readonly index: number
  readonly name: string
  readonly stages: number
  /** between two levels */
  readonly step: number
  readonly unit: string
  /** the price of the first stage's pass */
  readonly money: number
  /** the things of the free track, and of the paid track */
  readonly free: number
  readonly paid: number
}
/**
 * Thresholds run from 2 to 100 over the five stages, whose passes cost 30, 30, 68, 68 and 98.
 */
const MAIN: Track = {
  index: xuedan,
  name: '通关赐福',
  stages: 5,
  step: 2,
  unit: '关',
  money: 30,
  free: PILL,
  paid: FRUIT,
}
const TOWER: Track = {
  index: fengyao,
  name: '登塔赐福',
  stages: 5,
  step: 1,
  unit: '层',
  money: 30,
  free: BREAK_PILL,
  paid: SAND,
}
const ROCK: Track = {
  index: jintie,
  name: '金铁赐福',
  stages: 5,
  step: 3,
  unit: '关',
  money: 30,
  free: IRON,
  paid: GOLDEN,
}
/**
 * dayAt has no entry for this track, so its free awards are the plain least numbers: 3, 6 and 9
 * SAND by stage, and 10, 20 and 30 at the last levels.
 */
const KUNLUN: Track = {
  index: jindi,
  name: '禁地赐福',
  stages: 3,
  step: 1,
  unit: '层',
  money: 68,
  free: SAND,
  paid: CRIMSON,
}
const TRIALS: Track = {
  index: tianmo,
  name: '天魔赐福',
  stages: 5,
  // its last level needs no more stars than a partner can have
  step: 2,
  unit: '星',
  money: 68,
  free: FLAME,
  paid: CRIMSON,
}

/** the number of chips for the hours in which other things are counted */
const CHIPS = 5
/** a pass costs more with every stage */
const moneyOf = ({ money }: Track, stage: number): number => (stage <= 2 ? money : stage <= 4 ? 68 : 98)

/** the planned day of a position, for tracks along the road and the trial tower */
const dayAt: { readonly [track: number]: ((at: number) => number) | undefined } = {
  // Positions below 4, the first one in the plan's stage course, are raised to it; otherwise the
  // first level, at 2, would be read from before the plan's first moment.
  [xuedan]: (at) => plannedDay('stage', Math.max(4, at)),
  [jintie]: (at) => plannedDay('stage', Math.max(4, at)),
  // The floors course holds shares of a mode's height, so the floor is first divided by the height
  // of the tower.
  [fengyao]: (at) => plannedDay('floors', at / heights.tower),
}

/** The number of a free award, which a player gets once: a share of that day's income, and at least this number. */
function freeCount({ free, index }: Track, at: number, least: number, isLast: boolean): number {
  const day = dayAt[index]?.(at)
  // comesIn counts in days, so 20 minutes, or 90 at a stage's last level, are divided by the
  // minutes of a day. Position 60 of MAIN falls on day 1: PILL then comes in at about 4470 a day,
  // which makes 280 for 90 minutes, well above the least of 30. Tracks without a planned day get
  // `least`.
  return day === undefined ? least : Math.max(least, comesIn(free, day, (isLast ? 90 : 20) / (24 * 60)))
}

const levelsOf = (track: Track): TrackRow[] => {
  const { stages, step, unit, free, paid } = track
  return upTo(stages).flatMap((id) =>
    upTo(LEVELS).map((cid) => {
      // What the earlier stages have used up, so thresholds go on rising across stages. Stage 2 of
      // MAIN starts from 20, its levels ask for 22 to 40, and its first row, the only one with a
      // name, is called 22-40关.
      const from = (id - 1) * LEVELS * step
      const isLast = cid === LEVELS
      // Sizes the paid award: in stage 3 it is 6, and 18 at the last level, which means 3 or 9
      // hours of a timed thing, or 30 or 90 chips of another. The JADE beside it follows the
      // pass's price instead: for 30 it is 15, and 180 at the last level.
      const count = (isLast ? 6 : 2) * id
      return {
        id,
        cid,
        exp: from + cid * step,
        ...(cid === 1 && { name: `${from + step}-${from + LEVELS * step}${unit}` }),
        free_award: [[free, freeCount(track, from + cid * step, (isLast ? 10 : 3) * id, isLast)] as const],
        pay_award: [
          [JADE, (isLast ? 6 : 0.5) * moneyOf(track, id)],
          TIMED.includes(paid) ? hours(paid, count / 2) : [paid, CHIPS * count],
        ] as const,
      }
    }),
  )
}

/**
 * Maps charge ids back to stages for the config's unlock entries. The ids come from the same
 * charge() as the ChargeConfig rows, so the two tables agree on which pass belongs to which stage.
 */
const passesOf = ({ index, stages }: Track) =>
  Object.fromEntries(upTo(stages).map((stage) => [charge(index, stage), stage]))

// ---------------------------------------------------------------- passes for a while

interface Pass {
  readonly index: number
  readonly name: string
  readonly levels: number
  readonly step: number
  readonly money: number
  /**
   * The order counts: rows take turns through the list, and the last thing is also the paid award
   * of every fifth level.
   */
  readonly things: readonly number[]
  /** the things that come with the pass itself */
  readonly props?: readonly ItemPair[]
}
const POINTS: Pass = {
  index: huoyue,
  name: '勤修战令',
  levels: 20,
  step: 60,
  money: 30,
  things: [PILL, BREAK_PILL, FRUIT],
}
const BATTLE: Pass = {
  index: doufa,
  name: '斗法战令',
  levels: 20,
  step: 20,
  money: 68,
  things: [IRON, SAND, GOLDEN],
  props: [
    [BADGE, 40],
    [JADE, 300],
  ],
}
const BOSS: Pass = {
  index: zhanmo,
  name: '镇魔战令',
  levels: 20,
  step: 20,
  money: 68,
  things: [FLAME, SAND, CRIMSON],
  props: [[JADE, 680]],
}

/**
 * By default the ids are 1 to 20 and the first row asks for one step. BOSS passes 0, so its ids
 * run from 0 to 19, its first row asks for nothing and its last for 380. The shop offer reads its
 * `enough` from the same rows and must use the same start.
 */
const rowsOf = ({ levels, step, things }: Pass, from = 1): LevelRow[] =>
  upTo(levels).map((at) => {
    const isGreat = at % 5 === 0
    // The free award takes things[at % things.length] and an ordinary paid one the next in turn,
    // so such a level gives two different things: level 1 of POINTS has BREAK_PILL free and FRUIT
    // paid. JADE would stand in only if `things` were empty.
    return {
      id: at - 1 + from,
      exp: (at - 1 + from) * step,
      free_award: [hourOr(things[at % things.length] ?? JADE, isGreat ? 12 : 4)],
      pay_award: [
        [JADE, isGreat ? 80 : 15] as const,
        isGreat ? hourOr(things.at(-1) ?? JADE, 3) : hourOr(things[(at + 1) % things.length] ?? JADE, 5),
      ],
    }
  })

// ---------------------------------------------------------------- openings of the tabs

const behind = (tab: number, view: ViewName, stage: number) => ({ ...opensAfter(view, stage), id: `${PAGE}#${tab}` })
/** A stage of the tower's track opens with its floors, and a stage of the stones' track with those of the road. */
const towerKey = (stage: number): string => (stage === 1 ? `${PAGE}#5` : `${PAGE}#5#${stage}`)
/**
 * Tabs of stages 2 to 5 of ROCK, in that order: the place in the list decides the opening, at 30,
 * 60, 90 and 120 on the road.
 */
const ROCK_TABS = [14, 15, 16, 18]
const tabs = [
  behind(5, 'TrialTowerPage', 16),
  behind(7, 'ArenaMainWin', 18),
  behind(13, 'ExplorePage', 20),
  behind(30, 'KunlunPage', 14),
  behind(31, 'CopyPage', 22),
  behind(32, 'MiningWin', 17),
  behind(33, 'NineTrialsWin', 16),
  behind(39, 'FusangTreePage', 24),
  { id: `${PAGE}#12`, open_vip: 1 },
  ...ROCK_TABS.map((tab, at) => ({ id: `${PAGE}#${tab}`, open_explore: (at + 1) * ROCK.step * LEVELS })),
  ...upTo(TOWER.stages)
    .slice(1)
    .map((stage) => ({ id: towerKey(stage), open_tower: (stage - 1) * LEVELS })),
]

const RED = 702004
const TIPS = { 900204: 'VIP{0}后开放', 900208: '解锁战令后方可购买等级' }
/**
 * The badge of the track itself comes first, then one for each stage, with two digits added: track
 * 2 gives 70200402, then 7020040201 and so on.
 */
const stageReds = (track: number, stages: number): number[] => [
  70200400 + track,
  ...upTo(stages).map((stage) => 100 * (70200400 + track) + stage),
]

/** badge of a pass whose tab opens later than the page -> the tab */
const LATE_TABS: { readonly [red: number]: number | undefined } = { 70200404: 7, 70200407: 31 }

/**
 * Only the charge rows are made from this list. A new track also needs its own level table, and
 * its unlock and jump entries in the config.
 */
const TRACKS = [MAIN, TOWER, ROCK, KUNLUN, TRIALS]
const PASSES = [POINTS, BATTLE, BOSS]

export const privilegeTables = [
  table('Privilege', 'MainlevelWelfare', levelsOf(MAIN)),
  table('Privilege', 'TowerWelfare', levelsOf(TOWER)),
  table('Privilege', 'RockWelfare', levelsOf(ROCK)),
  table('Privilege', 'ProhibitWelfare', levelsOf(KUNLUN)),
  table('Privilege', 'SkyWelfare', levelsOf(TRIALS)),
  table('Privilege', 'ActiveWelfare', rowsOf(POINTS)),
  table('Privilege', 'BattleWelfare', rowsOf(BATTLE)),
  table('Privilege', 'BossWelfare', rowsOf(BOSS, 0)),
  table('Privilege', 'Config', {
    mainlevel_unlock: passesOf(MAIN),
    mainlevel_jump: String(uiidOf('ExplorePage')),
    tower_unlock: passesOf(TOWER),
    tower_jump: String(uiidOf('TrialTowerPage')),
    tower_stage: Object.fromEntries(upTo(TOWER.stages).map((stage) => [stage, towerKey(stage)])),
    rock_unlock: passesOf(ROCK),
    rock_jump: String(uiidOf('ExplorePage')),
    prohibit_unlock: passesOf(KUNLUN),
    prohibit_jump: String(uiidOf('KunlunPage')),
    sky_unlock: passesOf(TRIALS),
    sky_jump: String(uiidOf('NineTrialsWin')),
    active_unlock: charge(huoyue),
    active_jump: String(uiidOf('TaskWin')),
    active_continue: 14,
    battle_unlock: charge(doufa),
    battle_jump: String(uiidOf('ArenaMainWin')),
    battle_continue: 2,
    boss_unlock: { [charge(zhanmo)]: 1 },
    boss_jump: String(uiidOf('CopyPage')),
    boss_continue: 7,
    boss_property: MERIT_OF_FIGHTS,
    recommended_1: [16, 36, 56, 76],
    recommended_2: [15, 25, 35, 45],
    push_3: '道友进境神速！此时解锁，已过关卡的奖励立即可领。',
  }),
  table('Charge', 'ChargeConfig', [
    ...TRACKS.flatMap((track) =>
      upTo(track.stages).map((stage) => ({
        id: charge(track.index, stage),
        name: `${track.name}·${stage}`,
        money: moneyOf(track, stage),
        buy_time: 1,
      })),
    ),
    ...PASSES.map(({ index, name, money, props }) => ({
      id: charge(index),
      name,
      money,
      buy_time: 1,
      ...(props && { props }),
    })),
    {
      id: TREASURE_CARD,
      name: '挖矿月卡',
      money: 30,
      props: [[JADE, 300], hours(BREAK_PILL, 20), [GOAT_EGG, 2]],
    },
  ]),
  table('Prop', 'Prop', [
    { id: BADGE, name: '斗法令', quality: 4, dec: '与人斗法所得，积多则斗法战令升级。', mark: COIN, icon: BADGE },
    {
      id: MERIT_OF_FIGHTS,
      name: '镇魔令',
      quality: 4,
      dec: '于副本中降妖所得，积多则镇魔战令升级。',
      mark: COIN,
      icon: MERIT_OF_FIGHTS,
    },
  ]),
  goodsFor(SINGLES, [[MERIT_OF_FIGHTS, 20, [JADE, 100], { enough: rowsOf(BOSS, 0).at(-1)?.exp ?? 0 }]], 15),
  table('Privilege', 'Privilege', [
    { id: fulicard, rewards_daily: [hours(LING_QI, 1)] },
    {
      id: zhoucard,
      rewards_daily: [[JADE, 300], hours(SAND, 2), [CRIMSON, 1]],
    },
    {
      id: yuecard,
      rewards_daily: [[JADE, 400], hours(SAND, 3), [CRIMSON, 1]],
    },
  ]),
  table('Privilege', 'lifelong', [
    {
      id: zhongshencard,
      duration: 7200,
      rewards_daily: [[JADE, 120], hours(BREAK_PILL, 1)],
      extra_bonus: [[GOLDEN, 3]],
    },
    {
      id: 210_110,
      duration: 14_400,
      rewards_daily: [[JADE, 180], hours(BREAK_PILL, 1), hours(SAND, 1)],
      extra_bonus: [
        [CRIMSON, 3],
        [GOLDEN, 5],
      ],
    },
  ]),
  table('Privilege', 'Mine', [
    {
      id: TREASURE_CARD,
      rewards_daily: [
        [PICK, 10],
        [JADE, 60],
      ],
    },
  ]),
  table('Systemopen', 'Icon', [
    { id: 2120, name: '特权', open: PAGE, icon_pos: 3, sort: 10, red_dot: RED, after_stage: inTurn(10) },
  ]),
  table('Systemopen', 'SystemOpen', tabs),
  table('Systemopen', 'SystemCurrency', [{ id: String(PAGE), currency: [JADE, LING_QI] }]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
  table(
    'RedDot',
    'RedDot',
    hang(RED, [
      ...stageReds(1, 6),
      ...stageReds(2, 5),
      ...stageReds(5, 5),
      ...stageReds(6, 5),
      ...stageReds(9, 5),
      70200403,
      70200404,
      70200407,
      70200408,
      70200411,
      70200412,
      70200413,
      70200420,
    ]).map((row) => {
      // Only two badges have an entry. Their rows get the id of the tab, spelled as in `tabs`; the
      // others keep what hang gave them.
      const tab = LATE_TABS[row.id]
      return tab ? { ...row, system_id: `${PAGE}#${tab}` } : row
    }),
  ),
]
