// Buys all offers on a day of the ordinary world and compares the goods with the texts of the offers.

import { Ask, Tell } from '../../../proto'
import { cfg } from '../../../world/config'
import { ModuleId } from '../../../world/modules'
import { type Player, Refusal, type Reward } from '../../../world/Player'
import type { Owed } from '../../../world/part'
import { together } from '../../../world/rewards'
import { DAY_PACK_TASKS } from '../../../world/tables/commerce/vipShop'
import { PASS_TOKEN } from '../../../world/tables/events/orderPass'
import { PASS } from '../../../world/tables/fishing'
import { MERIT as WAR_MERIT } from '../../../world/tables/mapwar/divinity'
import { NV_WA, PAN_GU } from '../../../world/tables/orders'
import { BADGE, MERIT_OF_FIGHTS } from '../../../world/tables/privileges'
import { singleLooks } from '../../../world/tables/role/looks'
import { MERIT } from '../../../world/tables/welfare/things'
import { dice, stranger, type Visitor, visit } from '../../../world/testing'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { DadoZarAr } from '../../app/items/GlobalConst'
import { JADE } from '../../app/items/things'
import { givesVouchers } from '../../app/items/vouchers'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { PassKeys, STAGE_LADDERS, TIMED_LADDERS, trackClaims } from '../../commerce/privileges/ladders'
import { KunlunVar } from '../../dungeons/kunlun/KunlunVar'
import { NineTrialsVal } from '../../dungeons/trials/NineTrialsVal'
import { Yunying54Val } from '../../life/fishing/Yunying54Model'
import { TierMatchOrderVar } from '../../pvp/tier_match/TierMatchVal'
import { inGame } from '../home'
import { Market, type Offer } from './market'

const [MONEY, THINGS, VOUCHERS, GOODS, VIP_GIFT] = [
  Ask.gmCharge,
  Ask.buyForThings,
  Ask.payWithVouchers,
  Ask.buyInShop,
  Ask.buyVipPack,
]
/** module of charges: the number of purchases of each, and from this key on the totals */
const [CHARGES, TOTALS] = [ModuleId.ChargeModel, 10_000]
const [ROLE, HIGHEST_VIP] = [ModuleId.RoleModel, 15]
const [FLOORS, MATCHES, KUNLUN, TRIALS, DAY_PACK] = [
  ModuleId.TrialTowerModel,
  ModuleId.TierMatchOrderModel,
  ModuleId.KunlunModel,
  ModuleId.NineTrialsModel,
  ModuleId.SixGiftModel,
]
const PLENTY = 1_000_000
/** days on which the player visits, and days after which all of his purchases have ended */
const [VISITS, END] = [8, 35]

type Request = Pick<Offer, 'id' | 'body'>

const charges = () => cfg.get('Charge').get('ChargeConfig')
const allGoods = () =>
  cfg
    .get('Shop')
    .get('Goods')
    .values.flatMap(({ values }) => values)

// ---------------------------------------------------------------- the customer

/** Returns a player who has come far and has plenty of everything that offers cost. */
function customer(day: number): Visitor {
  // without a client the world computes strengths by itself again
  zq.net = null as never
  const first = visit({ gm: true })
  const { player } = first
  first.ask(Ask.gmCommand, { command: 'stage 200' })
  player.set(ROLE, { 101: HIGHEST_VIP, 102: PLENTY })
  const prices = [...allGoods().map(({ cost }) => cost), ...charges().values.map(({ currency }) => currency)]
  const codes = new Set(prices.flatMap((price) => price?.[0] ?? []))
  player.give([...codes].map((code): Reward => [code, PLENTY]))
  first.close()
  first.wait((day - 1) * DAY)
  return stranger({ world: first.world })
}

/** Does everything that passes count. */
export function practise(player: Player): void {
  // points of the first week come only in that week
  const ofWeek = player.facts.goals?.isOver ? [] : [MERIT]
  const others = [DadoZarAr, PASS_TOKEN, BADGE, MERIT_OF_FIGHTS, WAR_MERIT, NV_WA.points[0], PAN_GU.points[0]]
  const points = [...ofWeek, ...others]
  player.give(points.map((code): Reward => [code, PLENTY]))
  player.set(PASS, { [Yunying54Val.Keys.lv]: 500 })
  player.set(TIMED_LADDERS.points.module, { [PassKeys.exp]: PLENTY })
  player.set(MATCHES, { [TierMatchOrderVar.Keys.MatchNum]: 60 })
  player.set(FLOORS, { 1: 50 })
  player.set(KUNLUN, { [KunlunVar.Keys.Progress]: 30 })
  player.set(TRIALS, { [NineTrialsVal.Keys.allStarNum]: 100 })
  player.set(DAY_PACK, Object.fromEntries(DAY_PACK_TASKS.map(({ id, count }) => [1000 + id, count])))
}

/** Runs a function and undoes all of its changes. */
export function tryOut<Value>(player: Player, act: () => Value): Value {
  const taken = new Error('taken back')
  let value: Value | undefined
  try {
    player.attempt(() => {
      value = act()
      throw taken
    })
  } catch (error) {
    if (error !== taken) {
      throw error
    }
  }
  return value as Value
}

const ask = ({ world, player }: Visitor, { id, body }: Request): void => world.handlerOf(id, player)(player, body)

/** Returns the tip of a refusal. */
function refusalOf(visitor: Visitor, request: Request): number | undefined {
  try {
    tryOut(visitor.player, () => ask(visitor, request))
    return undefined
  } catch (error) {
    if (error instanceof Refusal) {
      return error.tip
    }
    throw error
  }
}

// ---------------------------------------------------------------- goods

interface Due {
  readonly name: string
  readonly things: readonly Reward[]
}

/** Returns the requests that claim awards: the permanent ones and those of a day. */
function requestsOf({ player }: Visitor): Request[] {
  const cards = Object.keys(player.facts.cards).map((id) => ({ id: Ask.claimPrivilegeCard, body: { id: Number(id) } }))
  const days = [1, 2, 3].map((day) => ({ id: Ask.claimFirstCharge, body: { day } }))
  const stages = Object.values(STAGE_LADDERS).flatMap(({ index }) =>
    [1, 2, 3, 4, 5].map((stage) => ({ id: trackClaims[index], body: { stage } })),
  )
  return [...cards, ...days, ...stages]
}

/** Claims all awards that are due now and names the source of each. */
function claim(visitor: Visitor): Due[] {
  const { player, world } = visitor
  const owed = Object.keys(player.facts.modules).flatMap((module) =>
    world.parts.flatMap((part) => part.owes?.(player, Number(module)) ?? []),
  )
  const own: Owed = { name: '', claims: requestsOf(visitor).map((request) => () => ask(visitor, request)) }
  return [own, ...owed].map(({ name, claims, points = [] }) => ({
    name,
    things: player.gather(claims).filter(([code]) => !points.includes(code)),
  }))
}

const sum = (dues: readonly Due[]): Reward[] => together(dues.flatMap(({ things }) => things))

/** Returns the rewards of the first list that the second one lacks. */
export function without(all: Iterable<Reward>, some: readonly Reward[]): Reward[] {
  const counts = new Map(some)
  return [...all].map(([code, count]): Reward => [code, count - (counts.get(code) ?? 0)]).filter(([, left]) => left > 0)
}

/** Makes some requests, or none, then claims all awards for some days. */
function liveOn(visitor: Visitor, requests: readonly Request[], days: number): Reward[] {
  const { player } = visitor
  practise(player)
  const came = player.gather(requests.map((request) => () => ask(visitor, request)))
  const dues: Due[] = [{ name: '', things: came }]
  for (let day = 0; day <= days; day++) {
    if (day > 0) {
      visitor.close()
      visitor.wait(DAY)
      visitor.login()
      practise(player)
    }
    dues.push(...claim(visitor))
  }
  return sum(dues)
}

// ---------------------------------------------------------------- faults

const nameOf = (code: number): string => cfg.get('Prop').get('Prop').get(code)?.name ?? String(code)
const listed = (things: readonly Reward[]): string =>
  things.map(([code, count]) => `${nameOf(code)}x${count}`).join(', ')

function chargeOf({ id: request, body }: Request): ChargeConfigRow | null {
  if (request === GOODS || request === VIP_GIFT) {
    return null
  }
  const { id, recharge_id, charge_id } = body as { id?: number; recharge_id?: number; charge_id?: number }
  return charges().get(recharge_id ?? charge_id ?? id ?? 0)
}

/** Buys with vouchers where possible, because a payment of money brings awards of its own. */
function quietly(offer: Request): Request {
  const row = offer.id === MONEY ? chargeOf(offer) : null
  return row && !givesVouchers(row) ? { id: VOUCHERS, body: { id: row.id, count: 1 } } : offer
}

/** Returns the offers that no window has shown, with the client's request for each. */
function others(visitor: Visitor, seen: readonly Offer[]): Offer[] {
  const asked = new Set(seen.map(({ body }) => JSON.stringify(body)))
  const known = new Set(seen.map((one) => chargeOf(one)?.id))
  const rest = charges()
    .values.filter(({ id }) => !known.has(id))
    .map(({ id, money, name = '', props = [] }): Offer => {
      const request = money
        ? { id: MONEY, body: { id } }
        : { id: THINGS, body: { recharge_id: id, type: 1, amount: 1 } }
      return { ...request, place: name, lists: [props as readonly Reward[]], words: '' }
    })
  const goods = allGoods().map(({ cid = 0, item, number = 1 }): Offer => {
    const body = { shop_id: Math.floor(cid / 1000), goods_id: cid, num: 1 }
    return { id: GOODS, body, place: `goods ${cid}`, lists: [[[item, number]]], words: '' }
  })
  return [...rest, ...goods.filter(({ body }) => !asked.has(JSON.stringify(body)))].filter(
    (one) => refusalOf(visitor, one) === undefined,
  )
}

const propsOf = (offer: Offer): readonly Reward[] => (chargeOf(offer)?.props ?? []) as readonly Reward[]

/** Returns all goods that the window promises. Some windows show other items beside a pack's price. */
function toldBy(offer: Offer): readonly Reward[] {
  const props = propsOf(offer)
  const most = new Map<number, number>()
  for (const [code, count] of offer.lists.flat()) {
    most.set(code, Math.max(count, most.get(code) ?? 0))
  }
  return props.length === 0 || props.some(([code]) => most.has(code)) ? [...most] : props
}

/** Returns a list of immediate goods that promises more than the offer has. */
function exaggerated(offer: Offer): readonly Reward[] | undefined {
  const props = propsOf(offer)
  const codesOf = (things: readonly Reward[]) =>
    things
      .map(([code]) => code)
      .sort()
      .join()
  const alike = offer.lists.filter((list) => props.length > 0 && codesOf(list) === codesOf(props))
  return alike.every((list) => without(list, props).length > 0) ? alike[0] : undefined
}

class Till {
  readonly lines: string[] = []
  /** purchases with goods that come later */
  private readonly later: Offer[] = []
  private readonly without: { now?: Reward[]; days?: Reward[] } = {}

  constructor(private readonly visitor: Visitor) {}

  private report(offer: Offer, what: string): void {
    this.lines.push(`${offer.place} "${chargeOf(offer)?.name ?? JSON.stringify(offer.body)}": ${what}`)
  }

  check(offers: readonly Offer[]): void {
    const sold = offers.filter((offer) => {
      const tip = refusalOf(this.visitor, offer)
      if (tip !== undefined) {
        this.report(offer, `is offered, and refused with tip ${tip}`)
      }
      const more = exaggerated(offer)
      if (more) {
        this.report(offer, `tells ${listed(more)}, and brings ${listed(propsOf(offer))}`)
      }
      return tip === undefined
    })
    // several prices may stand below one list of items
    const lists = new Map<string, Offer[]>()
    for (const offer of sold) {
      const list = `${offer.place} ${offer.lists}`
      lists.set(list, [...(lists.get(list) ?? []), offer])
    }
    for (const list of lists.values()) {
      this.checkThings(list)
    }
    this.checkCounts(sold)
    this.checkDoubles(sold)
    this.checkLetters()
    this.checkBids()
  }

  private checkThings(offers: readonly Offer[]): void {
    const [first] = offers
    const { visitor, later } = this
    const { player } = visitor
    const told = first ? toldBy(first) : []
    const atOnce = tryOut(player, () => player.gather(offers.map((offer) => () => ask(visitor, offer))))
    if (!first || without(told, together(atOnce)).length === 0) {
      return
    }
    later.push(...offers)
    const bought = offers.map(quietly)
    this.without.now ??= tryOut(player, () => liveOn(visitor, [], 0))
    const now = tryOut(player, () => liveOn(visitor, bought, 0))
    if (without(told, without(now, this.without.now)).length === 0) {
      return
    }
    this.without.days ??= liveOn(visitor.twin(), [], VISITS)
    const days = liveOn(visitor.twin(), bought, VISITS)
    const left = without(told, without(days, this.without.days))
    if (left.length > 0) {
      this.report(first, `tells ${listed(told)}; of that never came ${listed(left)}`)
    }
  }

  /** Bids for all lots for an hour: the jade that counts as spent must have left the player's purse. */
  private checkBids(): void {
    const twin = this.visitor.twin()
    // others bid by chance, which stands still in the tests' world
    Object.assign(twin.world, { random: dice() })
    const { player } = twin
    const now = () => [player.count(JADE), player.facts.deeds?.jade ?? 0] as const
    const [held, spent] = now()
    for (let minute = 0; minute < 60; minute++) {
      for (const { body } of twin.ask(Ask.watchAuction, { action: 1 }).filter(({ id }) => id === Tell.lot)) {
        const { price = [0, 0], price_add = 0 } = cfg.get('Auction').get('Commodity').get(body.id) ?? {}
        const next = body.role_id ? Math.floor(body.price + price[1] * price_add) : body.price
        twin.ask(Ask.bid, { uniq_id: body.uniq_id, price: next, is_one: 0 })
      }
      twin.wait(60)
    }
    // until all lots are sold
    twin.wait(2 * 3600)
    const [left, counted] = now()
    if (counted - spent !== held - left) {
      this.lines.push(`an hour of bids counts as ${counted - spent} jade spent, and has taken ${held - left}`)
    }
  }

  private checkCounts(offers: readonly Offer[]): void {
    const { player } = this.visitor
    const counts = (): { readonly [key: string]: unknown } => ({ ...player.facts.modules[CHARGES] })
    const before = counts()
    const writers = new Map<string, Offer>()
    for (const offer of offers.filter(chargeOf)) {
      const after = tryOut(player, () => {
        ask(this.visitor, offer)
        return counts()
      })
      const own = Object.keys(after).filter(
        (key) => after[key] !== before[key] && Math.floor(Number(key) / TOTALS) !== 1,
      )
      for (const key of own) {
        const other = writers.get(key) ?? offer
        writers.set(key, other)
        if (chargeOf(other) !== chargeOf(offer)) {
          this.report(offer, `writes the same count as "${chargeOf(other)?.name}"`)
        }
      }
    }
  }

  /** A second copy of a look must be of use to the player. */
  private checkDoubles(offers: readonly Offer[]): void {
    const twin = this.visitor.twin()
    const looks = new Set(
      offers.flatMap((offer) => toldBy(offer).map(([code]) => code)).filter((code) => singleLooks.has(code)),
    )
    for (let copies = 0; copies < 2; copies++) {
      twin.player.give([...looks].map((code): Reward => [code, 1]))
      twin.wait(1)
    }
    for (const code of looks) {
      if (twin.player.count(code) > 0) {
        this.lines.push(`a second ${nameOf(code)} is of no use`)
      }
    }
  }

  /** Buys everything, claims nothing and goes offline: mails must bring the due awards. */
  private checkLetters(): void {
    const twin = this.visitor.twin()
    const { player } = twin
    practise(player)
    for (const offer of this.later) {
      player.gather([() => ask(twin, quietly(offer))])
    }
    const due = tryOut(player, () => claim(twin)).filter(({ name, things }) => name && things.length > 0)
    twin.close()
    twin.wait(END * DAY)
    twin.login()
    const letters = player.facts.mailbox?.mails ?? []
    for (const { name, things } of due) {
      const own = letters.filter(({ title_placeholder: [title = ''] = [] }) => title.includes(`「${name}」`))
      const mailed = own.flatMap(({ attachments = [] }) =>
        attachments.map(({ key = 0, value = 0 }): Reward => [key, Number(value)]),
      )
      const left = without(together(things), together(mailed))
      if (left.length > 0) {
        this.lines.push(`${name}: a player who is away when it ends never gets ${listed(left)}`)
      }
    }
  }
}

/** Returns the faults of all offers on that day of the world. */
export async function trade(day: number): Promise<string[]> {
  const visitor = customer(day)
  const told = visitor.login()
  const robot = await inGame(() => ({ visitor, told }))
  // the client learns the time
  robot.own.wait(60)
  await robot.wait(2)
  const offers = await new Market(robot).visit()
  const till = new Till(visitor)
  till.check([...offers, ...others(visitor, offers)])
  return till.lines
}
