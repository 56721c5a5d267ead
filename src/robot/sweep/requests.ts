// All requests that a client could send, tried in the local world without a client.
import { Ask, velmora } from '../../../proto'
import { cfg } from '../../../world/config'
import { type Player, Refusal, type Reward } from '../../../world/Player'
import type { Messages } from '../../app/registry'
import { eventsOf } from '../month/lookIn'
import { tryOut } from './sales'

export interface Request {
  readonly id: keyof Messages
  readonly name: string
  readonly body: { readonly [field: string]: unknown }
}

/** requests without a price, or for developers: logins, settings, and fights that a client decides */
const OTHERS = /^(gm|reset\w+|login|ping|heartbeat|createRole|end\w*Fight|endWave|say|leaveGuild|foundGuild|kick)/
/** fields that say how many things a request takes; events have it in `key` */
const AMOUNTS: readonly string[] = ['num', 'count', 'cnt', 'amount', 'hour']
const SMALL = [0, 1, 2, 3]
const ACTIONS = [1, 2, 3, 4, 5, 6]
/** more values for a field make too many requests */
const MOST = 1000

/** Returns ids of things that the player has, some of each kind. */
function owned({ facts }: Player): number[] {
  const few = (all: object = {}) => Object.keys(all).slice(0, 3).map(Number)
  const formation = facts.formations[1]?.formation_data ?? []
  return [
    ...formation.map(({ value }) => value),
    ...Object.values(facts.companions).flatMap(few),
    ...Object.values(facts.gear).flatMap(few),
    ...few(facts.looks),
  ]
}

/** Returns items of the bag that can be used. */
const usable = (player: Player): number[] =>
  cfg
    .get('Prop')
    .get('Prop')
    .values.filter(({ id, use_type }) => use_type && player.count(id) > 0)
    .map(({ id }) => id)

function combinations(fields: readonly (readonly [name: string, values: readonly unknown[]])[]): Request['body'][] {
  let all: Request['body'][] = [{}]
  for (const [name, values] of fields) {
    all = all.flatMap((one) => values.map((value) => ({ ...one, [name]: value }))).slice(0, MOST)
  }
  return all
}

/** Returns requests with likely values, each with the amount 1. */
function requestsOf(player: Player): Request[] {
  const things = owned(player)
  const bag = usable(player)
  const events = eventsOf(player)
  return Object.entries(Ask).flatMap(([name, id]): Request[] => {
    const toRequest = (body: Request['body']) => ({ id, name, body })
    if (OTHERS.test(name)) {
      return []
    }
    if (id === Ask.eventAction) {
      return events.flatMap((event) =>
        combinations([
          ['id', [event]],
          ['action', ACTIONS],
          ['key', [0, 1, 2, 10]],
        ]).map(toRequest),
      )
    }
    const valuesOf = (field: string, value: unknown): readonly unknown[] => {
      if (AMOUNTS.includes(field)) {
        return [1]
      }
      return typeof value !== 'number' ? [value] : id === Ask.useThing && field === 'code' ? bag : [...SMALL, ...things]
    }
    const fields = Object.entries(velmora.pass(velmora.map[id] as never, {}) as object)
    return combinations(fields.map(([field, value]) => [field, valuesOf(field, value)])).map(toRequest)
  })
}

/** Returns the same request for more things; undefined if it has no amount. */
export function times(request: Request, amount: number): Request | undefined {
  const field = request.id === Ask.eventAction ? 'key' : AMOUNTS.find((name) => name in request.body)
  return field === undefined ? undefined : { ...request, body: { ...request.body, [field]: amount } }
}

function send(player: Player, { id, body }: Request): void {
  const whole = velmora.pass(velmora.map[id] as never, body as never)
  player.world.handlerOf(id, player)(player, whole as never)
}

/** Sends a request; returns whether the world granted it. Other errors than refusals go on. */
export function grants(player: Player, request: Request): boolean {
  try {
    player.attempt(() => send(player, request))
    return true
  } catch (error) {
    if (error instanceof Refusal) {
      return false
    }
    throw error
  }
}

/** Returns the things that the player has less of than before. */
export const lossesSince = (player: Player, before: { readonly [code: string]: number }): Reward[] =>
  Object.entries(before).flatMap(([code, count]): Reward[] => {
    const lost = count - player.count(Number(code))
    return lost > 0 ? [[Number(code), lost]] : []
  })

/** requests of one name with the same price, or with the same goods */
const ALIKE = 2

/** Returns requests for which `effectOf` gives something, some for each name and effect. */
function requestsWith(player: Player, effectOf: (request: Request) => readonly Reward[]): Request[] {
  const seen = new Map<string, number>()
  return requestsOf(player).filter((request) => {
    const effect = tryOut(player, () => effectOf(request))
    const kind = `${request.name} ${request.body.id} ${effect}`
    const count = (seen.get(kind) ?? 0) + 1
    seen.set(kind, count)
    return effect.length > 0 && count <= ALIKE
  })
}

const priceOf = (player: Player, request: Request): Reward[] => {
  const before = { ...player.facts.items }
  return grants(player, request) ? lossesSince(player, before) : []
}

/** Returns the awards of a free request. */
export const goodsOf = (player: Player, request: Request): readonly Reward[] =>
  tryOut(player, () => priceOf(player, request).length > 0) ? [] : player.gather([() => send(player, request)])

/** Returns requests that take a price from the player. */
export const paidRequests = (player: Player): Request[] => requestsWith(player, (one) => priceOf(player, one))
/** Returns requests that give the player something for nothing. */
export const claims = (player: Player): Request[] => requestsWith(player, (one) => goodsOf(player, one))

export const textOf = ({ name, body }: Request): string => `${name} ${JSON.stringify(body)}`
