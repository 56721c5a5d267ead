// Buys and earns things shortly before the hours at which something ends, leaves them, and finds those that are gone without a
// mail.
import { achieve } from '../../../world/measures'
import type { Player, Reward } from '../../../world/Player'
import { together } from '../../../world/rewards'
import { DAILY, FEATS, WEEKLY } from '../../../world/tables/welfare/duties'
import { collector, type Visitor } from '../../../world/testing'
import { HOUR, MINUTE } from '../../app/spans'
import { claims, goodsOf, grants, lossesSince, paidRequests, type Request, textOf } from './requests'
import { practise, tryOut, without } from './sales'

/** the world's age on the first of the days */
const AGE = 20
const PLENTY = 1e7
/** Something may end at each half hour: the player buys some minutes before, and looks again some minutes later. */
const [STEP, BEFORE] = [HOUR / 2, 5 * MINUTE]
/** claims of one kind, one after the other, at most */
const IN_A_ROW = 20
/** things that each day offers anew to players who come (ads, free draws, tries, signs), and stores that can be full */
const OFFERED =
  /^(collectTribute|noteWatchedAd|takeAdGift|signIn|worshipLeader|fightGuildBoss|(hunt|seek)Treasure|draw\w+|findBaby|sweep\w+)$/
/** fields that only note what was paid, or when the player was there */
const BOOKS: readonly string[] = ['items', 'deeds', 'seen']

/** the days of a week, and a night without the game */
export const closingJobs = ['1', '2', '3', '4', '5', '6', '7', 'night']

type Values = ReadonlyMap<string, unknown>

/** Returns all values below a place. */
function valuesIn(place: string, value: unknown, found = new Map<string, unknown>()): Values {
  if (typeof value === 'object' && value !== null) {
    for (const [key, one] of Object.entries(value)) {
      valuesIn(`${place}.${key}`, one, found)
    }
  } else {
    found.set(place, value)
  }
  return found
}

/** Returns the places at which two players have different values. */
function differences(one: Player, other: Player): Set<string> {
  const places = new Set<string>()
  for (const name of new Set([...one.texts.keys(), ...other.texts.keys()])) {
    const [text, otherText] = [one.texts.get(name), other.texts.get(name)]
    if (text !== otherText && !BOOKS.includes(name)) {
      const [own, others] = [text, otherText].map((json) => valuesIn(name, json && JSON.parse(json))) as [
        Values,
        Values,
      ]
      for (const place of [...own.keys(), ...others.keys()]) {
        if (own.get(place) !== others.get(place)) {
          places.add(place)
        }
      }
    }
  }
  return places
}

/** Returns all things that mails bring to a player. */
function sentTo({ facts }: Player): readonly Reward[] {
  const mails = facts.mailbox?.mails ?? []
  const sent = mails.flatMap(({ attachments = [] }) =>
    attachments.map(({ key = 0, value = 0 }): Reward => [key, Number(value)]),
  )
  return together([...sent, ...Object.values(facts.dues ?? {}).flat()])
}

interface Purchase {
  readonly request: Request
  /** places of the player's values that the purchase has changed, and the price alone wouldn't */
  readonly places: readonly string[]
}

/** Lets one player buy and another one pay the same price for nothing. */
function buy(buyer: Player, payer: Player, request: Request): Purchase | undefined {
  const items = { ...buyer.facts.items }
  const before = differences(buyer, payer)
  if (!grants(buyer, request)) {
    return undefined
  }
  payer.attempt(() => payer.pay(lossesSince(buyer, items)))
  const gained = Object.entries(buyer.facts.items).some(([code, count]) => count > (items[Number(code)] ?? 0))
  const places = [...differences(buyer, payer)].filter((place) => !before.has(place))
  return gained ? undefined : { request, places }
}

type Pause = (visitor: Visitor) => void

/** Returns purchases that are gone after a pause. */
function lostPurchases(visitor: Visitor, requests: readonly Request[], pause: Pause): string[] {
  const [one, other] = [visitor.twin(), visitor.twin()]
  const bought = requests.flatMap((request) => buy(one.player, other.player, request) ?? [])
  pause(one)
  pause(other)
  const left = differences(one.player, other.player)
  return bought
    .filter(({ places }) => places.length > 0 && !places.some((place) => left.has(place)))
    .map(({ request }) => `${textOf(request)} was paid, and is gone`)
}

/** Makes each claim until it is refused; returns the things that it has brought. */
const take = ({ player }: Visitor, requests: readonly Request[]): readonly (readonly Reward[])[] =>
  requests.map((request) => {
    const things: Reward[] = []
    for (let left = IN_A_ROW; left > 0; left--) {
      const next = tryOut(player, () => goodsOf(player, request))
      if (next.length === 0 || !grants(player, request)) {
        break
      }
      things.push(...next)
    }
    return things
  })

/** Returns awards that can't be claimed after a pause, and that no mail has brought. */
function lostAwards(visitor: Visitor, requests: readonly Request[], pause: Pause): string[] {
  const [quick, slow] = [visitor.twin(), visitor.twin()]
  const early = take(quick, requests)
  pause(quick)
  pause(slow)
  const sent = without(sentTo(slow.player), sentTo(quick.player))
  const [again, late] = [take(quick, requests), take(slow, requests)]
  return requests.flatMap((request, at) => {
    const due = together([...(early[at] ?? []), ...(again[at] ?? [])])
    const lost = without(without(due, together(late[at] ?? [])), sent)
    const words = lost.map(([code, count]) => `${visitor.world.nameOf(code)} x${count}`)
    return lost.length > 0 ? [`${textOf(request)} was due, and is gone: ${words}`] : []
  })
}

/** Does everything that tasks and passes count. */
function earn(player: Player): void {
  const measures = new Set([...DAILY, ...WEEKLY, ...FEATS].map(({ measure }) => measure))
  player.attempt(() => {
    practise(player)
    for (const measure of measures) {
      achieve(player, measure, 100)
    }
  })
}

export function leaveThings(job: string): Promise<string[]> {
  const later = Number(job) - 1 || 0
  const { visitor } = collector({ age: AGE + later, later })
  const { player } = visitor
  player.attempt(() => player.give(Object.keys(player.facts.items).map((code): Reward => [Number(code), PLENTY])))
  earn(player)
  const paid = paidRequests(player)
  const free = claims(player).filter(({ name }) => !OFFERED.test(name))
  const found = new Map<string, string>()
  const look = (when: string, pause: Pause) => {
    for (const line of [...lostPurchases(visitor, paid, pause), ...lostAwards(visitor, free, pause)]) {
      found.set(line, found.get(line) ?? when)
    }
  }
  if (job === 'night') {
    look('after a night', (one) => {
      one.close()
      one.wait(9 * HOUR)
      one.reconnect()
    })
  } else {
    visitor.wait(STEP - (visitor.world.now() % STEP) - BEFORE)
    for (let steps = 48; steps > 0; steps--) {
      const hour = new Date((visitor.world.now() + BEFORE) * 1000)
      look(`${hour.getHours()}:${hour.getMinutes()}`, (one) => void one.wait(2 * BEFORE))
      visitor.wait(STEP)
    }
  }
  return Promise.resolve([...found].map(([line, when]) => `day ${job}, ${when}: ${line}`))
}
