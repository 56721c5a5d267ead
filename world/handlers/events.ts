import { Ask, Tell } from '../../proto'
import { hubIdOf, hubOf } from '../../src/app/events/rules'
import { DAY } from '../../src/app/spans'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { plans, rulesOf } from '../eventKinds'
import { contentCycle, dayOfRound, isRunning, roundAfter, roundOf, startDayOf } from '../eventRounds'
import { type EventPlan, type EventRound, noteDeed } from '../events'
import { neighbours } from '../neighbours'
import { hasIcon } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { tellOwnPlace } from '../ranks'
import type { World } from '../World'
import { purchasesOf } from './counts'
import { conclude, keepOwed } from './dues'
import { goOn, tellRecords } from './eventRecords'

declare module '../Player' {
  interface State {
    /**
     * event -> the round in which the player takes part, the last day on which he did, whether the client knows the event, and
     * whether the player has paid or done something there
     */
    events?: { [id: number]: { cycle: number; day: number; isTold: boolean; isActive?: boolean } }
    /** time at which the next event begins or ends */
    eventsDue?: number
  }
}

/** kind of the messages that are sent again after a broken connection */
const KIND = 'event'
/** states of an event in messages: it runs, or it is announced */
const [RUNS, ANNOUNCED] = [1, 2]

const nameOf = (id: number): string => cfg.get('ActivityTotal').get('Activity').get(hubOf(id))?.get(id)?.name1 ?? ''

/** Tells whether the player's last round is over, or whether the client still shows an event that has ended. */
function isPast({ world, state }: Player, { id }: EventPlan, round: EventRound): boolean {
  const known = state.events?.[id]
  return !!known && (isRunning(world, round) ? known.cycle !== round.cycle : known.isTold)
}

/** Ends the player's part in events. All at once, since a claim of one event may depend on a choice in another. */
function clear(player: Player, ids: readonly number[]): void {
  const charges = ids.flatMap((id) => Object.keys(rulesOf(id)?.sells?.(player, id) ?? {}))
  conclude(
    player,
    ids,
    charges.map((charge) => purchasesOf(Number(charge))),
  )
  // points of an event end with the event
  for (const token of ids.flatMap((id) => rulesOf(id)?.points ?? [])) {
    player.give([[token, -player.count(token)]])
  }
}

/** Counts a day on which the player takes part; each day counts once. */
function takePart(player: Player, { id }: EventPlan, { cycle }: EventRound): void {
  player.state.events ??= {}
  const known = player.state.events[id]
  const own = known?.cycle === cycle ? known : { cycle, day: 0, isTold: false }
  player.state.events[id] = own
  const today = player.world.today()
  if (own.day !== today) {
    own.day = today
    rulesOf(id)?.day?.(player, id)
  }
  rulesOf(id)?.catchUp?.(player, id)
}

/** Tells whether the player can know the event: he has seen its icon, or done something there. */
const hasMet = (player: Player, id: number): boolean =>
  player.facts.events?.[id]?.isActive || hasIcon(player, id, hubIdOf(id))

function tell(player: Player, plan: EventPlan, { start, end, cycle }: EventRound, status: number): void {
  const { id, weight = 0, prize = 0 } = plan
  const { world, state } = player
  player.push(Tell.event, {
    id,
    status,
    start_time: start,
    end_time: end,
    weight,
    cycle: contentCycle(plan, cycle),
    act_open_days: dayOfRound(world, { start, end, cycle }),
    start_time_server_days: startDayOf(world, state.nid, plan),
    custom_schedule: prize,
  })
}

/** Announces the event to which a notice belongs. */
function announce(player: Player, id: number): void {
  const target = rulesOf(id)?.announces?.(id)
  const plan = plans.find((one) => one.id === target)
  const { world, state } = player
  if (plan && !isRunning(world, roundOf(world, state.nid, plan))) {
    tell(player, plan, roundAfter(world, state.nid, plan), ANNOUNCED)
  }
}

/** Sends all events. The values come last, since badges and lists are updated only by values. */
function tellAll(player: Player): void {
  const { world, state } = player
  const rounds = plans.map((plan) => [plan, roundOf(world, state.nid, plan)] as const)
  const running = rounds.filter(([, round]) => isRunning(world, round))
  const past = rounds.filter(([plan, round]) => isPast(player, plan, round))
  // removes the state of old rounds before new ones begin
  clear(
    player,
    past.map(([{ id }]) => id),
  )
  for (const [plan, round] of running) {
    takePart(player, plan, round)
    tell(player, plan, round, RUNS)
    player.push(Tell.eventTime, { id: plan.id, start_time: round.start })
    player.push(Tell.eventOpened, { id: plan.id })
  }
  for (const [{ id }] of running) {
    player.pushModule(id, player.state.modules[id] ?? {}, 1)
    const known = state.events?.[id]
    if (known) {
      known.isTold = true
    }
  }
  for (const [{ id }, round] of rounds) {
    if (!isRunning(world, round) && state.events?.[id]?.isTold) {
      end(player, id)
    }
  }
  for (const [{ id }] of running) {
    announce(player, id)
  }
  // events that end at midnight begin their next round then, with `day`
  const turns = rounds.flatMap(([, { start, end: over }]) => [start, over])
  state.eventsDue = Math.min(...turns.filter((turn) => turn > world.now()))
}

function tellEnd(player: Player, id: number): void {
  player.push(Tell.event, {
    id,
    status: 0,
    start_time: 0,
    end_time: player.world.now(),
    weight: 0,
    cycle: 0,
    act_open_days: 0,
    start_time_server_days: 0,
    custom_schedule: 0,
  })
}

function end(player: Player, id: number): void {
  player.lose(KIND, id)
  tellEnd(player, id)
  const known = player.state.events?.[id]
  if (known) {
    known.isTold = false
    // if developers begin the event again today, it has its first day again
    known.day = 0
  }
}

function running(player: Player, id: number): EventPlan {
  const plan = plans.find((one) => one.id === id)
  return plan && isRunning(player.world, roundOf(player.world, player.state.nid, plan))
    ? plan
    : player.refuse(player.facts.events?.[id] ? Tip.eventIsOver : Tip.notOpen)
}

/** Events that run on the player's server and whose kind handles this hook. */
function hearing(player: Player, what: 'charged' | 'spent' | 'minute'): readonly EventPlan[] {
  const { world, state } = player
  const heard = plans.filter(({ id }) => rulesOf(id)?.[what])
  return heard.filter((plan) => isRunning(world, roundOf(world, state.nid, plan)))
}

/** Sends by mail the awards of the day that ends, with its date. */
function keepOfDay(player: Player): void {
  const { clock } = player.world
  const end = midnightOf(player.facts.day + 1) - 1
  for (const { id } of plans) {
    const { act, ofDay } = rulesOf(id) ?? {}
    const claims = ofDay?.(player, id).map(
      (action) => () => clock.makeUp(end, () => act?.(player, id, { ...action, id })),
    )
    keepOwed(player, { name: nameOf(id), claims: claims ?? [] })
  }
}

function everyMinute(world: World): void {
  if (world.clock.isLongPast) {
    return
  }
  goOn(world)
  for (const player of [...world.players.values()].filter(({ isOnline }) => isOnline)) {
    for (const { id } of hearing(player, 'minute')) {
      rulesOf(id)?.minute?.(player, id)
    }
  }
}

export const events = part({
  name: 'events',
  isOnlyShown: true,
  commons: { eventRounds: () => ({}), eventWins: () => ({}) },
  clock: { minute: everyMinute },
  login(player) {
    // the message about its end may have been lost with the connection
    for (const id of player.lost(KIND).map(Number)) {
      tellEnd(player, id)
    }
    tellAll(player)
  },
  dayEnds: keepOfDay,
  day(player) {
    if (player.isOnline) {
      tellAll(player)
    }
  },
  second(player) {
    if (player.world.now() >= (player.state.eventsDue ?? 0)) {
      tellAll(player)
    }
  },
  isInSeason({ world, facts }, item) {
    const { activity_id } = cfg.get('Prop').get('Prop').get(item) ?? {}
    const own = plans.find(({ id }) => id === activity_id || rulesOf(id)?.points === item)
    return own && isRunning(world, roundOf(world, facts.nid, own))
  },
  owes(player, id, isLate) {
    const { act, unclaimed, points } = rulesOf(id) ?? {}
    // after its end it has paid already, and owes nothing when it returns
    const isOpen = isLate || (player.state.events?.[id]?.isTold && hasMet(player, id))
    const claims = isOpen ? unclaimed?.(player, id) : undefined
    return (
      claims && {
        name: nameOf(id),
        points: points ? [points] : [],
        claims: claims.map((action) => () => act?.(player, id, { ...action, id })),
      }
    )
  },
  sells(player, { id: charge }, ordered) {
    const own = plans.find(({ id }) => rulesOf(id)?.sells?.(player, id, ordered)[charge])
    return own && running(player, own.id) && rulesOf(own.id)?.sells?.(player, own.id, ordered)[charge]
  },
  charged(player, yuan) {
    for (const { id } of hearing(player, 'charged')) {
      rulesOf(id)?.charged?.(player, id, yuan)
      noteDeed(player, id)
    }
  },
  spent(player, costs) {
    for (const { id } of hearing(player, 'spent')) {
      rulesOf(id)?.spent?.(player, id, costs)
    }
  },
  sold(player, { row }) {
    const own = plans.find(({ id }) => rulesOf(id)?.sells?.(player, id)[row.id])
    if (own) {
      noteDeed(player, own.id)
    }
  },
  requests: {
    [Ask.eventAction](player, action) {
      const { id } = running(player, action.id)
      const act = rulesOf(id)?.act ?? player.refuse(Tip.unknownRequest)
      act(player, id, action)
      noteDeed(player, id)
    },
    [Ask.eventRecords](player, { id }) {
      const { ranking } = rulesOf(running(player, id).id) ?? {}
      tellRecords(player, id)
      if (ranking) {
        tellOwnPlace(player, ranking)
      }
    },
  },
  texts: {
    /** "event 200101 end", "event 200101 day 3"; also for the servers that share its ranking */
    event(player, [text = '', what, number]) {
      const { world, state } = player
      const id = Number(text)
      const plan = plans.find((one) => one.id === id) ?? player.refuse(Tip.unknownRequest)
      const now = world.now()
      const start = now - (Number(number) - 1 || 0) * DAY
      const times = what === 'end' ? { start: now - DAY, end: now } : { start, end: start + plan.days * DAY }
      for (const nid of neighbours(world, state.nid)) {
        world.common('eventRounds', nid)[id] = { ...times, cycle: roundOf(world, nid, plan).cycle }
      }
      tellAll(player)
    },
  },
})
