// Presses each paid button until it brings nothing more, to find prices that are taken for nothing.
import { Ask } from '../../../proto'
import type { Player, Reward } from '../../../world/Player'
import { collector, dice, veteran } from '../../../world/testing'
import { grants, lossesSince, paidRequests, type Request, textOf, times } from './requests'
import { tryOut } from './sales'

/** presses in a row */
const PRESSES = 120
const PLENTY = 1e7
const BATCHES = [1, 5, 10, 50, 100, 500, 1000]
const EVENTS = 100_000
/** fields that only note what was paid */
const BOOKS: readonly string[] = ['deeds', 'races', 'power', 'dues', 'renewals', 'events', 'loops', 'targets']

const players = { collector, veteran } as const
export const wasteJobs = Object.keys(players)

type Values = ReadonlyMap<string, string>

/** The values of the player as texts, without books, items and counters of events. */
function valuesOf(player: Player): Values {
  const modules = Object.entries(player.facts.modules).filter(([id]) => Number(id) < EVENTS)
  const others = [...player.texts].filter(([name]) => !BOOKS.includes(name) && name !== 'items' && name !== 'modules')
  return new Map([...others, ['modules', JSON.stringify(modules)]])
}

/** Returns the things that the player can claim now in the event of the request. */
function claimsOf(player: Player, { body, id }: Request): readonly Reward[] {
  const event = id === Ask.eventAction ? Number(body.id) : 0
  const owed = event ? player.world.parts.flatMap((part) => part.owes?.(player, event) ?? []) : []
  return tryOut(player, () => player.gather(owed.flatMap(({ claims }) => claims)))
}

interface Outcome {
  readonly price: readonly Reward[]
  /** whether the press has brought more items, other values, or a new claim */
  readonly isOfUse: boolean
}

function press(player: Player, request: Request): Outcome | null {
  const [items, values, claims] = [{ ...player.facts.items }, valuesOf(player), claimsOf(player, request).length]
  if (!grants(player, request)) {
    return null
  }
  const gained = Object.entries(player.facts.items).some(([code, count]) => count > (items[Number(code)] ?? 0))
  const isOfUse =
    gained ||
    [...valuesOf(player)].some(([name, text]) => values.get(name) !== text) ||
    claimsOf(player, request).length > claims
  return { price: lossesSince(player, items), isOfUse }
}

/** Takes a batch, and then all claims that it has opened; returns the price, and all gains as text. */
function takeAll(player: Player, request: Request): { readonly price: number; readonly gains: string } | null {
  const items = { ...player.facts.items }
  if (!grants(player, request)) {
    return null
  }
  const price = lossesSince(player, items).reduce((sum, [, count]) => sum + count, 0)
  const gains = Object.entries(player.facts.items).filter(([code, count]) => count > (items[Number(code)] ?? 0))
  return { price, gains: JSON.stringify([gains, claimsOf(player, request), [...valuesOf(player)]]) }
}

/**
 * Returns what the last presses took for nothing. Without a refusal these may lead to an award that is still far, as long as they
 * aren't more than the presses for an earlier one.
 */
function wasted(player: Player, request: Request): readonly Reward[] {
  let lost: readonly Reward[] = []
  let furthest = 0
  for (let left = PRESSES; left > 0; left--) {
    const result = press(player, request)
    if (!result) {
      return lost
    }
    furthest = result.isOfUse ? Math.max(furthest, lost.length) : furthest
    lost = result.isOfUse ? [] : [...lost, ...result.price]
  }
  return lost.length > furthest ? lost : []
}

/** Returns the larger of two amounts that bring the same, if it costs more. */
function excess(player: Player, request: Request): number | undefined {
  const results = BATCHES.flatMap((amount) => {
    const batch = times(request, amount)
    const result = batch && tryOut(player, () => takeAll(player, batch))
    return result ? [{ amount, ...result }] : []
  })
  return results.find(({ gains, price }, at) => {
    const before = results[at - 1]
    return before && before.gains === gains && before.price < price
  })?.amount
}

export function findWaste(who: string): Promise<string[]> {
  const { visitor } = players[who as keyof typeof players]({ hasAllEvents: true })
  Object.assign(visitor.world, { random: dice() })
  const { player, world } = visitor
  player.attempt(() => player.give(Object.keys(player.facts.items).map((code): Reward => [Number(code), PLENTY])))
  return Promise.resolve(
    paidRequests(player).flatMap((request) => {
      const lost = tryOut(player, () => wasted(player, request))
      const [code = 0, count] = lost[0] ?? []
      const most = excess(player, request)
      return [
        ...(code
          ? [`${who}: ${textOf(request)} takes ${count} ${world.nameOf(code)} and brings nothing, ${lost.length} times`]
          : []),
        ...(most ? [`${who}: ${textOf(request)} takes more for ${most} than for fewer, and brings the same`] : []),
      ]
    }),
  )
}
