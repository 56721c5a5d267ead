// Goods that are sent by mail: awards for absent players, and claims that end unclaimed.
import { isOfCast } from '../cast/people'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { type Player, Refusal, type Reward, type State, Tip } from '../Player'
import { type Owed, part } from '../part'
import { MAILS } from '../tables/social/mails'
import { forget, LATEST, notePast, type Place } from './counts'
import { sendMail } from './mails'

declare module '../Player' {
  interface State {
    /** goods by their source, for the next mail */
    dues?: { readonly [what: string]: readonly Reward[] }
    /** words of the mail that replace the name of the source */
    reasons?: { readonly [what: string]: string }
    /** states of passes and seasons that have ended, the oldest first, for payments that arrive after the end */
    concluded?: { readonly [place: number]: Concluded }
  }
}

/** The state of a module when it was concluded. */
interface Concluded {
  /** missing in older records, which have these states by module */
  readonly module?: number
  readonly at: number
  /** the state is forgotten after some time, and only the time of the end is left */
  readonly values?: { readonly [key: number]: number | string }
  /** items that counted for its claims */
  readonly points?: readonly Reward[]
  /** the player's part in the event that the module belongs to */
  readonly event?: NonNullable<State['events']>[number]
}

const WHILE_AWAY = '外出时所得'

/** Sends goods by mail, also to a player who is online. `reason` replaces `what` in the words of the mail. */
export function keep(player: Player, what: string, things: readonly Reward[], reason?: string): void {
  if (isOfCast(player)) {
    player.give(things)
    return
  }
  const { dues } = player.state
  const all = new Map(dues?.[what])
  for (const [code, count] of things) {
    all.set(code, (all.get(code) ?? 0) + count)
  }
  player.state.dues = { ...dues, [what]: [...all] }
  if (reason) {
    player.state.reasons = { ...player.state.reasons, [what]: reason }
  }
  if (player.isOnline) {
    send(player)
  }
}

function send(player: Player): void {
  const { dues, reasons } = player.state
  for (const [what, things] of Object.entries(dues ?? {})) {
    const attachments = things.map(([key, value]) => ({ key, value }))
    const content_placeholder = [reasons?.[what] ?? what]
    sendMail(player, { code: MAILS.due, title_placeholder: [what], content_placeholder, attachments })
  }
  player.state.dues = undefined
  player.state.reasons = undefined
}

/** Gives goods at once if the player is online, and by mail otherwise. For awards of the player's own actions. */
export function handOver(player: Player, what: string, things: readonly Reward[]): void {
  if (player.isOnline) {
    player.award(0, things)
  } else {
    keep(player, what, things)
  }
}

/** Collects open claims one after the other, since the points that one claim gives count for the next ones. */
function gather(player: Player, { claims, points = [] }: Owed): readonly Reward[] {
  return claims.flatMap((claim) => {
    const things = player.gather([claim])
    player.give(things.filter(([code]) => points.includes(code)))
    return things.filter(([code]) => !points.includes(code))
  })
}

/** Sends by mail the awards that the player has earned and can no longer claim. */
export function keepOwed(player: Player, owed: Owed): void {
  const things = gather(player, owed)
  if (things.length > 0) {
    keep(player, `「${owed.name}」未领奖励`, things)
  }
}

/** Sends by mail all open claims of a module. */
export function settle(player: Player, module: number, isLate = false): void {
  for (const part of player.world.parts) {
    const owed = part.owes?.(player, module, isLate)
    if (owed) {
      keepOwed(player, owed)
    }
  }
}

/**
 * Ends a pass or a season: pays the open claims of its modules, then sets the modules and the counts to zero. `end`: the time of
 * its end, which an absent player has missed. Most end at midnight.
 */
export function conclude(
  player: Player,
  modules: readonly number[],
  counts: readonly Place[] = [],
  end = midnightOf(player.world.today()),
): void {
  for (const module of modules) {
    settle(player, module)
  }
  note(player, modules, end)
  notePast(player, counts, () => end)
  const keys = modules.flatMap((module) =>
    Object.keys(player.state.modules[module] ?? {}).map((key): Place => [module, Number(key)]),
  )
  forget(player, [...keys, ...counts])
}

/** The things that count towards the claims of a module. */
const pointsOf = (player: Player, module: number): readonly number[] =>
  player.world.parts.flatMap((part) => part.owes?.(player, module)?.points ?? [])

/**
 * Awards things to a player. One who is away gets those at once that count towards other awards: these may end before he opens a
 * mail.
 */
export function awardPaid(player: Player, type: number, things: readonly Reward[]): void {
  const modules = player.isOnline ? [] : Object.keys(player.facts.modules).map(Number)
  const points = new Set(modules.flatMap((module) => pointsOf(player, module)))
  player.give(things.filter(([code]) => points.has(code)))
  const others = things.filter(([code]) => !points.has(code))
  if (others.length > 0) {
    player.award(type, others)
  }
}

type ModuleState = Pick<Ended, 'values' | 'event'>
type Ended = Required<Pick<Concluded, 'module' | 'values' | 'points'>> & Concluded

const stateOf = ({ facts }: Player, module: number): ModuleState => {
  const event = facts.events?.[module]
  return { values: { ...facts.modules[module] }, ...(event && { event: { ...event } }) }
}

const endedOf = ({ facts }: Player) =>
  Object.entries(facts.concluded ?? {}).map(([place, one]) => ({ module: Number(place), ...one }))

/** Saves the state of modules for late payments, or until the goods that the player has ordered before are delivered. */
function note(player: Player, modules: readonly number[], at: number): void {
  const now = player.world.now()
  const { ordered: orders = [] } = player.facts
  const isNeeded = (end: number) => now - end < LATEST || orders.some(({ ordered = now }) => ordered < end)
  const before = endedOf(player)
  const forgotten = new Map(before.filter((one) => !isNeeded(one.at)).map((one) => [one.module, one.at]))
  player.state.concluded = [
    ...[...forgotten].map(([module, end]) => ({ module, at: end })),
    ...before.filter((one) => isNeeded(one.at)),
    ...modules.map((module) => {
      const points = pointsOf(player, module).map((code): Reward => [code, player.count(code)])
      return { module, at, points, ...stateOf(player, module) }
    }),
  ]
}

/** Replaces the values of a module, and the player's part in its event. */
function replace(player: Player, module: number, { values, event }: ModuleState): void {
  const zeros = Object.fromEntries(Object.keys(player.facts.modules[module] ?? {}).map((key) => [key, 0]))
  player.set(module, { ...zeros, ...values })
  if (event) {
    player.state.events = { ...player.state.events, [module]: { ...event } }
  }
}

/**
 * Saves the state of ended modules for the next late payment: its points add to those that have come now, and it opens no claim
 * again.
 */
function noteAgain(player: Player, ended: readonly Ended[]): void {
  player.state.concluded = endedOf(player).map((one) => {
    const { module, at, points = [] } = one
    return ended.some((other) => other.module === module && other.at === at)
      ? { module, at, points: points.map(([code]): Reward => [code, player.count(code)]), ...stateOf(player, module) }
      : one
  })
}

/** Gives or takes things until the player has these numbers of them. */
function hold(player: Player, things: readonly Reward[]): void {
  for (const [code, count] of things) {
    player.give([[code, count - player.count(code)]])
  }
}

/**
 * Delivers goods that come too late. Returns false, and keeps no change, if they are refused or if the player has got nothing:
 * neither things nor a mail.
 */
function bringsThings(player: Player, deliver: () => void): boolean {
  const got = () => JSON.stringify([player.shown, player.facts.dues, player.facts.mailbox?.last])
  const before = got()
  try {
    player.attempt(() => {
      deliver()
      if (got() === before) {
        player.refuse(Tip.nothingGained)
      }
    })
    return true
  } catch (error) {
    if (!(error instanceof Refusal)) {
      throw error
    }
    return false
  }
}

/**
 * Delivers an order as if the modules that have ended after `ordered` still had the state of their first end since then, and
 * sends the claims that it opens by mail. Returns false, and keeps no change, if the order concerns none of these modules or
 * brings nothing.
 */
export function deliverBeforeEnd(player: Player, ordered: number, sellIt: () => void): boolean {
  const since = endedOf(player).filter(({ at }) => at > ordered)
  const first = since.filter((one) => one === since.find(({ module }) => module === one.module))
  const ended = first.flatMap(({ values, points = [], ...one }): Ended[] =>
    values ? [{ ...one, values, points }] : [],
  )
  if (ended.length === 0) {
    return false
  }
  const present = ended.map(({ module }) => [module, stateOf(player, module)] as const)
  const points = ended.flatMap((one) => one.points)
  const pointsNow = points.map(([code]): Reward => [code, player.count(code)])
  return bringsThings(player, () => {
    ended.forEach((one) => void replace(player, one.module, one))
    hold(player, points)
    sellIt()
    const concerned = ended.filter(({ module, values }) =>
      Object.entries(player.facts.modules[module] ?? {}).some(([key, value]) => (values[Number(key)] ?? 0) !== value),
    )
    if (concerned.length === 0) {
      player.refuse(Tip.nothingGained)
    }
    concerned.forEach(({ module }) => void settle(player, module, true))
    noteAgain(player, ended)
    hold(player, pointsNow)
    present.forEach(([module, state]) => void replace(player, module, state))
  })
}

/**
 * Delivers an order whose offer has ended, and sends the claims that it opens by mail: its event may have paid all claims
 * already, without having been cleared. A module that was cleared since the order can't tell the claims any more.
 */
export function deliverAfterEnd(player: Player, ordered: number, sellIt: () => void): boolean {
  const cleared = new Set(endedOf(player).flatMap(({ module, at }) => (at > ordered ? [module] : [])))
  const before = new Map(Object.entries(player.facts.modules).map(([id, values]) => [id, JSON.stringify(values)]))
  return bringsThings(player, () => {
    sellIt()
    for (const [id, values] of Object.entries(player.facts.modules)) {
      if (before.get(id) !== JSON.stringify(values) && !cleared.has(Number(id))) {
        settle(player, Number(id), true)
      }
    }
  })
}

export const nameOfCharge = (charge: number): string => cfg.get('Charge').get('ChargeConfig').get(charge)?.name ?? ''

/** Sends the goods that wait for a player, at his login. Goods of a day that is over don't wait if he is online. */
export const dues = part({
  name: 'dues',
  login: send,
  day(player) {
    if (player.isOnline && player.facts.dues) {
      send(player)
    }
  },
  absent: (player, things) => keep(player, WHILE_AWAY, things),
})
