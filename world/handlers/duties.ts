import { Ask, Tell } from '../../proto'
import { JADE } from '../../src/app/items/things'
import { WEEK_DAYS } from '../../src/app/spans'
import { ResAwardType } from '../../src/items/gain/award'
import type { AchievementRow } from '../../src/welfare/tables'
import { cfg } from '../config'
import { achieve, countDeed, deedsNow, type Measure, measured, noteReached, standingOf } from '../measures'
import { ModuleId } from '../modules'
import { isOpen, stageOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { viewOf } from '../tables/deedViews'
import { goalOf } from '../tables/home/goals'
import { DAILY, FEATS, WEEKLY } from '../tables/welfare/duties'
import { uiidOf } from '../views'
import { keepOwed } from './dues'
import { obey } from './gm'

declare module '../Player' {
  interface State {
    /** the player's measures at the beginning of the day and of the week, and the Monday of that week */
    dutiesSince?: { day: { [measure: string]: number }; week: { [measure: string]: number }; monday: number }
    /** tasks whose points were claimed, and claimed levels of achievements */
    dutiesDone?: { [id: number]: number }
    /** progress as it was sent to the client */
    dutiesTold?: { [id: number]: number }
  }
}

const TRACKS = ModuleId.TaskDailyModel
const FEAT_PROGRESS = ModuleId.TaskAchievementModel
/** days from the last Monday of 1969 to the first day of 1970 */
const AFTER_MONDAY = 3
const Track = { day: 1, week: 2 } as const

const mondayOf = (day: number): number => day - ((day + AFTER_MONDAY) % WEEK_DAYS)
const dutiesOf = (track: number) => (track === Track.day ? DAILY : WEEKLY)
const pointsKey = (track: number): number => track + 1
const claimedKey = (track: number): number => 10 * track

/** Saves values and sends all values of the module, since the client keeps only those of the last message. */
function setTracks(player: Player, values: { readonly [key: number]: number | string }): void {
  player.set(TRACKS, { ...player.state.modules[TRACKS], ...values })
}

function beginTrack(player: Player, track: number): void {
  setTracks(player, { [pointsKey(track)]: 0, [claimedKey(track)]: '' })
  const done = { ...player.state.dutiesDone }
  for (const { id } of dutiesOf(track)) {
    delete done[id]
  }
  player.state.dutiesDone = done
}

const progressOf = (player: Player, track: number, { measure }: (typeof DAILY)[number]): number =>
  measured(player, measure, track === Track.day ? player.facts.dutiesSince?.day : player.facts.dutiesSince?.week)

/** Sends progress that has changed, or all of it. */
function tell(player: Player, isAll = false): void {
  const before = player.facts.dutiesTold ?? {}
  const told: { [id: number]: number } = {}
  const done = player.facts.dutiesDone ?? {}
  for (const track of Object.values(Track)) {
    for (const duty of dutiesOf(track)) {
      const value = Math.min(progressOf(player, track, duty), duty.target)
      if (isAll || before[duty.id] !== value) {
        told[duty.id] = value
        player.push(Tell.task, { id: duty.id, type: track, value, done: done[duty.id] ?? 0 })
      }
    }
  }
  for (const { id, measure } of FEATS) {
    const value = measured(player, measure)
    if (isAll || before[id] !== value) {
      told[id] = value
      tellFeat(player, id, value)
    }
  }
  if (Object.keys(told).length > 0) {
    player.state.dutiesTold = { ...before, ...told }
  }
}

function tellFeat(player: Player, id: number, value: number): void {
  const { modules, dutiesDone = {} } = player.state
  modules[FEAT_PROGRESS] = Object.assign(modules[FEAT_PROGRESS] ?? {}, { [id]: value })
  player.push(Tell.achievement, { data: { key: id, value }, done: dutiesDone[id] ?? 0 })
}

function submit(player: Player, id: number, track: number): void {
  const duty = dutiesOf(track).find((one) => one.id === id) ?? player.refuse(Tip.unknownRequest)
  if (player.state.dutiesDone?.[id] || progressOf(player, track, duty) < duty.target) {
    player.refuse(Tip.unknownRequest)
  }
  player.state.dutiesDone = { ...player.state.dutiesDone, [id]: 1 }
  setTracks(player, { [pointsKey(track)]: player.get(TRACKS, pointsKey(track)) + duty.award })
  player.push(Tell.task, { id, type: track, value: duty.target, done: 1 })
  player.push(Tell.taskDone, {})
  achieve(player, 'taskPoints', duty.award)
}

/** Opens all chests for which there are enough points. */
function openChests(player: Player, track: number): void {
  const config = cfg.get('DailyTask').get('Config')
  const chests = Object.entries(track === Track.day ? config.day_active : config.week_active)
  const claimed = player.text(TRACKS, claimedKey(track)).split('|').filter(Boolean)
  const points = player.get(TRACKS, pointsKey(track))
  const ready = chests.filter(([active]) => Number(active) <= points && !claimed.includes(active))
  if (ready.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  setTracks(player, { [claimedKey(track)]: [...claimed, ...ready.map(([active]) => active)].join('|') })
  player.award(
    0,
    ready.map(([, award]): Reward => award),
  )
  player.push(Tell.taskChestsOpened, {})
}

/** Claims the points of finished tasks, and then sends the chests by mail, at the end of the day or week. */
function settleTrack(player: Player, track: number, name: string): void {
  const tasks = dutiesOf(track).map(
    ({ id }) =>
      () =>
        submit(player, id, track),
  )
  const claims = isOpen(player, uiidOf('TaskWin')) ? [...tasks, () => openChests(player, track)] : []
  keepOwed(player, { name, claims })
}

function claimFeat(player: Player, id: number, cid: number): void {
  const feat = FEATS.find((one) => one.id === id) ?? player.refuse(Tip.unknownRequest)
  const claimed = player.state.dutiesDone?.[id] ?? 0
  const stage = (cfg
    .get('DailyTask')
    .get('Achievement')
    .get(id)
    ?.get(claimed + 1) ?? player.refuse(Tip.unknownRequest)) as AchievementRow
  const value = measured(player, feat.measure)
  if (stage.cid !== cid || value < stage.target || stageOf(player) - 1 < (stage.open_explore ?? 0)) {
    player.refuse(Tip.unknownRequest)
  }
  player.state.dutiesDone = { ...player.state.dutiesDone, [id]: cid }
  tellFeat(player, id, value)
  player.award(ResAwardType.CommonTips, [stage.award])
}

// ---------------------------------------------------------------- for developers

/** Measures that can't be counted up, with the command that sets them. */
const RAISED_BY: { readonly [measure: string]: string | undefined } = {
  stage: 'stage',
  tower: 'tower',
  tree: 'tree',
  kunlun: '设置昆仑禁地关卡',
}

interface Counted {
  readonly id: number
  readonly measure: Measure
}

/** Adds to a task's count. Instead of a task's id, the id of a goal with the same page can be given. */
function addTo(player: Player, tasks: readonly Counted[], [id, more]: readonly string[]): void {
  const goal = goalOf(Number(id))
  const task = tasks.find((one) => one.id === Number(id) || (goal && viewOf(one.measure) === goal.way))
  const { measure } = task ?? player.refuse(Tip.unknownRequest)
  const count = Number(more) || 1
  const held = standingOf(player, measure)
  if (held === undefined) {
    countDeed(player, measure, count)
  } else {
    obey(player, [RAISED_BY[measure] ?? '', String(held + count)])
  }
  tell(player)
}

const jadeIn = (costs: readonly Reward[]): number =>
  costs.reduce((sum, [code, count]) => sum + (code === JADE ? count : 0), 0)

/** Daily and weekly tasks with their chests, and achievements. */
export const duties = part({
  name: 'duties',
  isOnlyShown: true,
  begin(player) {
    player.state.dutiesSince = { day: {}, week: {}, monday: mondayOf(player.world.today()) }
  },
  dayEnds(player) {
    settleTrack(player, Track.day, '每日任务')
    if (mondayOf(player.world.today()) !== player.state.dutiesSince?.monday) {
      settleTrack(player, Track.week, '本周任务')
    }
  },
  day(player) {
    const monday = mondayOf(player.world.today())
    const { week = {}, monday: last = 0 } = player.state.dutiesSince ?? {}
    const isNewWeek = monday !== last
    player.state.dutiesSince = { day: deedsNow(player), week: isNewWeek ? deedsNow(player) : week, monday }
    beginTrack(player, Track.day)
    if (isNewWeek) {
      beginTrack(player, Track.week)
    }
    achieve(player, 'logins')
    tell(player, true)
  },
  login(player) {
    noteReached(player)
    tell(player, true)
  },
  achieved: countDeed,
  did(player) {
    noteReached(player)
    tell(player)
  },
  // a guild may take the player in without his request
  changed: noteReached,
  spent: (player, costs) => achieve(player, 'jade', jadeIn(costs)),
  texts: {
    /** "adddaily 801102 1"; also for weekly tasks */
    adddaily: (player, words) => addTo(player, [...DAILY, ...WEEKLY], words),
    /** "addachieve 802207 1" */
    addachieve: (player, words) => addTo(player, FEATS, words),
  },
  requests: {
    [Ask.claimTask]: (player, { id, type }) => submit(player, id, type),
    [Ask.openTaskChests]: (player, { type }) => openChests(player, type),
    [Ask.claimAchievement]: (player, { id, cid }) => claimFeat(player, id, cid),
  },
})
