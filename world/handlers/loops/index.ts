import { Ask, Tell } from '../../../proto'
import { DAY } from '../../../src/app/spans'
import type { LoopQuest } from '../../../src/events/loop/tables'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { roundOf } from '../../eventRounds'
import { loopRound, loopStage, loopTable, runningLoops } from '../../loops'
import { deedsBeforeToday, measured } from '../../measures'
import { ModuleId } from '../../modules'
import { hasIcon, mergesOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import {
  CALENDAR,
  goalsOf,
  LOOP_EVENTS,
  type LoopEventPlan,
  loopEventOfCharge,
  salesOf,
} from '../../tables/loops/events'
import { uiidOf } from '../../views'
import { forget, type Place, purchasesOf } from '../counts'
import { settle } from '../dues'

declare module '../../Player' {
  interface State {
    /** looping events by id: the player's state in their round */
    loops?: { [event: number]: LoopState }
  }
}

interface LoopState {
  readonly cycle: number
  /** number of the present pass through all quests, from 1 on */
  wheel: number
  /** one entry for each quest; 1: claimed */
  list: number[]
  /** the player's measures at the beginning of the pass */
  before: { [measure: string]: number }
  /** progress as it was sent to the client */
  told: { [quest: number]: number }
}

const LOOPS = ModuleId.ActLoopModel
const PAGE = uiidOf('ActLoopPage')
export const nameOfPage = (): string => cfg.get('Systemopen').get('Icon').get(PAGE)?.name ?? ''

const rowsOf = (id: number): readonly LoopQuest[] => loopTable().get('Quest').get(id)?.values ?? []

// ---------------------------------------------------------------- progress

const measuresOf = (event: LoopEventPlan) => new Map(goalsOf(event).map(({ quest }) => [quest.id, quest.measure]))

const progressOf = (player: Player, event: LoopEventPlan, { before }: LoopState) =>
  [...measuresOf(event)].map(([key, measure]) => ({
    key,
    value: Math.max(0, measured(player, measure) - (before[measure] ?? 0)),
  }))

const cycleOf = ({ world, state }: Player, { id }: LoopEventPlan): number => loopRound(world, state.nid, id).cycle

/** Events whose last round is over and still has a state. */
const overFor = (player: Player): readonly LoopEventPlan[] =>
  LOOP_EVENTS.filter((event) => {
    const own = player.facts.loops?.[event.id]
    return own !== undefined && own.cycle !== cycleOf(player, event)
  })

/** Pays open claims of rounds that are over, and removes their state. */
function endRounds(player: Player): void {
  const over = overFor(player)
  if (over.length > 0) {
    settle(player, LOOPS)
  }
  for (const { id } of over) {
    delete player.state.loops?.[id]
  }
}

/** The player's state in the present round. A new round begins without the state of the last one. */
function stateIn(player: Player, event: LoopEventPlan): LoopState {
  const cycle = cycleOf(player, event)
  if (player.facts.loops?.[event.id]?.cycle !== cycle) {
    endRounds(player)
  }
  player.state.loops ??= {}
  const own = player.state.loops[event.id] ?? begin(player, event, cycle)
  player.state.loops[event.id] = own
  // the tables may have more quests than before
  own.list = rowsOf(event.id).map((_, at) => own.list[at] ?? 0)
  return own
}

function begin(player: Player, event: LoopEventPlan, cycle: number): LoopState {
  const { packs, shop } = salesOf(event)
  forget(
    player,
    [...packs, ...shop].flatMap(({ id }): Place[] => [[LOOPS, id], purchasesOf(id)]),
  )
  const { logins } = deedsBeforeToday(player)
  const before = [...measuresOf(event).values()].map((measure) => [measure, measured(player, measure)])
  return { cycle, wheel: 1, list: [], before: { ...Object.fromEntries(before), logins }, told: {} }
}

// ---------------------------------------------------------------- messages

function tell(player: Player, event: LoopEventPlan, isQuiet = false): void {
  const own = stateIn(player, event)
  const value = progressOf(player, event, own)
  const before = value.map(({ key }) => ({ key, value: own.told[key] ?? 0 }))
  own.told = Object.fromEntries(value.map(({ key, value: now }) => [key, now]))
  const { wheel, list } = own
  player.push(Tell.loopQuests, { id: event.id, value, list, wheel, before, no_notify: isQuiet ? 1 : 0 })
}

const running = ({ world, state }: Player): LoopEventPlan[] => runningLoops(world, state.nid)

function tellAll(player: Player): void {
  endRounds(player)
  const events = running(player)
  const hd_list = events.map(({ id }) => ({ key: id, value: loopRound(player.world, player.state.nid, id).end }))
  player.push(Tell.loopEvents, { hd_list, stage: loopStage(player), new_cfg: 0, is_combine: mergesOf(player) })
  for (const event of events.filter(({ quests }) => quests)) {
    tell(player, event, true)
  }
}

/** Sends events with new progress. */
function tellProgress(player: Player): void {
  for (const event of running(player).filter(({ quests }) => quests)) {
    const own = stateIn(player, event)
    if (progressOf(player, event, own).some(({ key, value }) => own.told[key] !== value)) {
      tell(player, event)
    }
  }
}

// ---------------------------------------------------------------- claims

const eventFor = (player: Player, id: number): LoopEventPlan =>
  running(player).find((event) => event.id === id) ?? player.refuse(Tip.notOpen)

/** Begins the next pass after all quests are claimed. Progress beyond the targets counts for it. */
function turnWheel(event: LoopEventPlan, own: LoopState): void {
  const { wheel = 1 } = event
  const isLast = own.wheel >= wheel
  // lands subtract their targets after the last pass, too
  if (own.list.includes(0) || (isLast && event.time !== 'land')) {
    return
  }
  if (!isLast) {
    own.wheel++
    own.list = own.list.map(() => 0)
  }
  const furthest = new Map<string, number>()
  for (const { quest, target } of goalsOf(event)) {
    furthest.set(quest.measure, Math.max(target, furthest.get(quest.measure) ?? 0))
  }
  for (const [measure, target] of furthest) {
    own.before[measure] = (own.before[measure] ?? 0) + target
  }
}

function pay(player: Player, event: LoopEventPlan, own: LoopState, row: LoopQuest): void {
  own.list[row.cid - 1] = 1
  turnWheel(event, own)
  player.award(0, row[`award_${loopStage(player)}`] ?? row.award_1 ?? [])
}

const doneFor = (player: Player, event: LoopEventPlan, own: LoopState, { quest }: LoopQuest): number =>
  progressOf(player, event, own).find(({ key }) => key === quest)?.value ?? 0

/** Claims all quests that were finished in a round that is over. Only progress up to the round's end counts. */
function claimRest(player: Player, event: LoopEventPlan): void {
  const own = player.state.loops?.[event.id] ?? player.refuse(Tip.unknownRequest)
  for (const [quest, measure] of measuresOf(event)) {
    own.before[measure] = measured(player, measure) - (own.told[quest] ?? 0)
  }
  const next = () =>
    rowsOf(event.id).find((row) => !own.list[row.cid - 1] && doneFor(player, event, own, row) >= row.target)
  for (let row = next(); row; row = next()) {
    pay(player, event, own, row)
  }
}

function claim(player: Player, id: number, cid: number): void {
  const event = eventFor(player, id)
  const own = stateIn(player, event)
  const row = rowsOf(id).find((one) => one.cid === cid) ?? player.refuse(Tip.unknownRequest)
  if (own.list[cid - 1]) {
    player.refuse(Tip.alreadyTaken)
  }
  if (doneFor(player, event, own, row) < row.target) {
    player.refuse(Tip.unknownRequest)
  }
  pay(player, event, own, row)
  tell(player, event, true)
}

// ---------------------------------------------------------------- for developers

function advance(player: Player, id: number, more: number): void {
  const own = stateIn(player, eventFor(player, id))
  for (const measure of Object.keys(own.before)) {
    own.before[measure] = (own.before[measure] ?? 0) - more
  }
}

/** Begins a new round of everything, today. */
function beginRounds({ world, state }: Player): void {
  const rounds = world.common('eventRounds', state.nid)
  const start = midnightOf(world.today())
  for (const plan of Object.values(CALENDAR)) {
    const { cycle } = roundOf(world, state.nid, plan)
    rounds[plan.id] = { start, end: start + plan.days * DAY, cycle: cycle + 1 }
  }
}

/** Events that come again and again, with quests, packs and shops. */
export const loops = part({
  name: 'loops',
  isOnlyShown: true,
  login: tellAll,
  day(player) {
    // other players get the messages at their login
    if (player.isOnline) {
      tellAll(player)
    }
  },
  did: tellProgress,
  owes: (player, module) =>
    module === LOOPS && hasIcon(player, PAGE)
      ? { name: nameOfPage(), claims: overFor(player).map((event) => () => claimRest(player, event)) }
      : undefined,
  sells(player, { id }) {
    const event = loopEventOfCharge(id)
    return event && running(player).includes(event) ? { counts: [[LOOPS, id]] } : undefined
  },
  requests: {
    [Ask.claimLoopQuest]: (player, { id, cid }) => claim(player, id, cid),
  },
  texts: {
    /** "loop end": the next round of everything; "loop 1 200": adds 200 to the progress of event 1 */
    loop(player, [what, more]) {
      if (what === 'end') {
        beginRounds(player)
      } else {
        advance(player, Number(what), Number(more))
      }
      tellAll(player)
    },
  },
})
