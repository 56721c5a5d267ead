import { Ask, Tell } from '../../proto'
import { MINUTE } from '../../src/app/spans'
import { nextBid } from '../../src/commerce/auction/rules'
import { castOf } from '../cast/cast'
import { isOfCast } from '../cast/people'
import { cfg } from '../config'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { AuctionTip } from '../tables/auction'
import type { World } from '../World'
import { keep } from './dues'

interface Sale {
  readonly uniq_id: number
  readonly id: number
  price: number
  /** 0: nobody */
  leader: number
  /** what the highest bid was put up in */
  paid: number
  readonly start_time: number
  readonly end_time: number
  /** who has bid, and who follows it */
  readonly bidders: number[]
  readonly fans: number[]
}
interface Line {
  readonly type: number
  readonly role_id: number
  readonly role_name: string
  readonly id: number
  readonly price: number
}
declare module '../Commons' {
  interface Commons {
    auction: { last: number; sales: Sale[]; log: Line[] }
  }
}
declare module '../Player' {
  interface State {
    /** bids that were lost while he was away */
    lostBids?: { ids: number[]; items: Reward[] }
    /** what he has paid for goods that he won while he was away */
    wonBids?: Reward[]
    /** goods of which he has had his lot on that day */
    lots?: { day: number; ids: number[] }
  }
}

const Action = { enter: 1, leave: 2 } as const
const Status = { open: 0, leads: 1, outbid: 2, gone: 10 } as const
const Sold = { byBid: 0, atOnce: 1 } as const
const LONGEST_LOG = 30
/** how often somebody of the cast bids in a minute, and for how much of the fixed price at most */
const [EAGER, MOST] = [0.25, 0.8]
/** minutes for which goods are up for sale, in turn, and which of them begin later */
const LENGTHS = [20, 35, 50, 65, 80] as const
const LATER = 4

const inside = new WeakSet<Player>()
const rowOf = ({ id }: { readonly id: number }) => cfg.get('Auction').get('Commodity').get(id)
const houseOf = (world: World, nid: number) => world.common('auction', nid)

/** One lot of each a day: what the town sells by the day would be for sale without end here. */
const hasHad = ({ facts, world }: Player, { id }: { readonly id: number }): boolean =>
  facts.lots?.day === world.today() && facts.lots.ids.includes(id)

function noteLot(player: Player, { id }: Sale): void {
  const day = player.world.today()
  const { lots } = player.state
  player.state.lots = { day, ids: [...(lots?.day === day ? lots.ids : []), id] }
}

function seenBy({ state: { role_id } }: Player, sale: Sale, isGone = false) {
  const { uniq_id, id, price, leader, start_time, end_time } = sale
  const stays = leader === role_id ? Status.leads : sale.bidders.includes(role_id) ? Status.outbid : Status.open
  return {
    uniq_id,
    id,
    price,
    start_time,
    end_time,
    role_id: leader === 0 ? '' : String(leader),
    status: isGone ? Status.gone : stays,
    like: sale.fans.includes(role_id) ? 1 : 0,
  }
}

function tellAll(world: World, nid: number, sale: Sale, isGone = false): void {
  for (const player of world.players.values()) {
    if (inside.has(player) && player.facts.nid === nid && (isGone || !hasHad(player, sale))) {
      player.push(Tell.lot, seenBy(player, sale, isGone))
    }
  }
}

/** Whatever has no sale gets a new one. */
function renew(world: World, nid: number): void {
  const house = houseOf(world, nid)
  const now = world.now()
  // a clock that was ahead and is put right would leave them, and what was bid, to wait for some day
  for (const sale of house.sales.filter(({ start_time }) => start_time > now + 3 * MINUTE)) {
    giveBack(world, sale)
    sale.leader = 0
    close(world, nid, sale, Sold.byBid)
  }
  for (const [at, { id, price }] of cfg.get('Auction').get('Commodity').values.entries()) {
    if (house.sales.some((sale) => sale.id === id)) {
      continue
    }
    house.last++
    const start_time = now + (house.last % LATER === 0 ? 3 * MINUTE : 0)
    const end_time = start_time + (LENGTHS[(at + house.last) % LENGTHS.length] ?? 20) * MINUTE
    const sale = {
      uniq_id: house.last,
      id,
      price: price[1],
      leader: 0,
      paid: 0,
      start_time,
      end_time,
      bidders: [],
      fans: [],
    }
    house.sales.push(sale)
    tellAll(world, nid, sale)
  }
}

/** The money of whoever is no longer ahead goes back at once. */
function giveBack(world: World, { id, leader, price, paid: currency }: Sale, buyer?: Player): void {
  const loser = world.players.get(leader)
  if (!loser || isOfCast(loser)) {
    return
  }
  loser.give([[currency, price]])
  if (loser === buyer) {
    return
  }
  const { ids = [], items = [] } = loser.state.lostBids ?? {}
  const others = items.filter(([code]) => code !== currency)
  const [, before] = items.find(([code]) => code === currency) ?? [currency, 0]
  loser.state.lostBids = { ids: [...ids, id], items: [...others, [currency, before + price]] }
  if (loser.isOnline) {
    tellLost(loser)
  }
}

function tellLost(player: Player): void {
  const { lostBids } = player.state
  if (lostBids) {
    const { ids, items } = lostBids
    player.push(Tell.outbid, { ids, return_items: items.map(([key, value]) => ({ key, value: String(value) })) })
    player.state.lostBids = undefined
  }
}

/**
 * Only now has the bid been spent; who is away does so when he comes, as his day has to begin first. A letter brings the
 * lot: nobody waits for the last minute with his hands in his lap.
 */
function win(winner: Player, sale: Sale, item: Reward): void {
  const { price, paid } = sale
  noteLot(winner, sale)
  winner.state.wonBids = [...(winner.state.wonBids ?? []), [paid, price]]
  if (winner.isOnline) {
    spendWon(winner)
  }
  keep(winner, '竞拍所得', [item])
}

function spendWon(player: Player): void {
  const { wonBids } = player.state
  if (wonBids) {
    player.state.wonBids = undefined
    player.spend(wonBids)
  }
}

function close(world: World, nid: number, sale: Sale, type: number): void {
  const house = houseOf(world, nid)
  const buyer = world.players.get(sale.leader)
  house.sales = house.sales.filter((one) => one !== sale)
  tellAll(world, nid, sale, true)
  if (buyer) {
    const { role_id, name } = buyer.state
    house.log = [...house.log, { type, role_id, role_name: name, id: sale.id, price: sale.price }].slice(-LONGEST_LOG)
  }
}

const nextPrice = (sale: Sale): number => nextBid(rowOf(sale), sale.price, sale.leader === 0)

function lead(world: World, nid: number, sale: Sale, bidder: Player, price: number, paid = 0): void {
  giveBack(world, sale)
  const { role_id } = bidder.state
  Object.assign(sale, { price, leader: role_id, paid })
  if (!sale.bidders.includes(role_id)) {
    sale.bidders.push(role_id)
  }
  tellAll(world, nid, sale)
}

/** Those who live there bid, too. */
function letRivalsBid(world: World, nid: number): void {
  const people = castOf(world, nid)
  for (const sale of houseOf(world, nid).sales) {
    const price = nextPrice(sale)
    const rival = people[Math.floor(world.random() * people.length)]
    const isOpen = sale.start_time <= world.now()
    const isWorthIt = price <= MOST * (rowOf(sale)?.fixed_price[1] ?? 0)
    if (rival && isOpen && isWorthIt && rival.state.role_id !== sale.leader && world.random() < EAGER) {
      lead(world, nid, sale, rival, price)
    }
  }
}

/** Servers on which somebody plays. */
const inhabited = (world: World): Set<number> =>
  new Set([...world.players.values()].filter((one) => !isOfCast(one)).map(({ facts }) => facts.nid))

/** The log tells what was sold today. */
function day(world: World): void {
  for (const nid of inhabited(world)) {
    houseOf(world, nid).log = []
  }
}

function minute(world: World): void {
  for (const nid of inhabited(world)) {
    for (const sale of houseOf(world, nid).sales.filter(({ end_time }) => end_time <= world.now())) {
      close(world, nid, sale, Sold.byBid)
      const winner = world.players.get(sale.leader)
      const item = rowOf(sale)?.item
      if (winner && item && !isOfCast(winner)) {
        win(winner, sale, item)
      }
    }
    renew(world, nid)
    if (houseOf(world, nid).sales.length > 0) {
      letRivalsBid(world, nid)
    }
  }
}

const saleOf = (player: Player, uniq_id: number): Sale =>
  houseOf(player.world, player.state.nid).sales.find((sale) => sale.uniq_id === uniq_id) ??
  player.refuse(AuctionTip.gone)

function tellLots(player: Player): void {
  for (const sale of houseOf(player.world, player.state.nid).sales.filter((one) => !hasHad(player, one))) {
    player.push(Tell.lot, seenBy(player, sale))
  }
}

/** Goods that go to whoever bids most. */
export const auction = part({
  name: 'auction',
  commons: { auction: () => ({ last: 0, sales: [], log: [] }) },
  clock: { day, minute },
  day(player) {
    if (inside.has(player)) {
      tellLots(player)
    }
  },
  login(player) {
    inside.delete(player)
    tellLost(player)
    spendWon(player)
  },
  requests: {
    [Ask.bid](player, { uniq_id, price, is_one }) {
      const { world, state } = player
      const sale = saleOf(player, uniq_id)
      const row = rowOf(sale) ?? player.refuse(Tip.unknownRequest)
      // a voucher is worth a tenth of what it would stand for here
      const [currency] = row.price
      if (hasHad(player, sale)) {
        player.refuse(AuctionTip.enough)
      }
      const now = world.now()
      if (now < sale.start_time) {
        player.refuse(Tip.notOpen)
      }
      if (now >= sale.end_time) {
        // the next minute closes it
        player.refuse(AuctionTip.gone)
      }
      if (is_one === 1) {
        // his own bid pays a part of it
        giveBack(world, sale, player)
        player.pay([[currency, row.fixed_price[1]]])
        Object.assign(sale, { price: row.fixed_price[1], leader: state.role_id })
        noteLot(player, sale)
        close(world, state.nid, sale, Sold.atOnce)
        player.award(0, [row.item])
        return
      }
      // somebody may have been faster
      if (sale.leader === state.role_id || price !== nextPrice(sale)) {
        player.refuse(AuctionTip.priceChanged)
      }
      player.putUp([[currency, price]])
      lead(world, state.nid, sale, player, price, currency)
    },
    [Ask.watchAuction](player, { action }) {
      if (action !== Action.enter) {
        inside.delete(player)
        return
      }
      renew(player.world, player.state.nid)
      inside.add(player)
      tellLots(player)
    },
    [Ask.likeLot](player, { uniq_id }) {
      const sale = saleOf(player, uniq_id)
      const { role_id } = player.state
      const at = sale.fans.indexOf(role_id)
      if (at < 0) {
        sale.fans.push(role_id)
      } else {
        sale.fans.splice(at, 1)
      }
      player.push(Tell.lot, seenBy(player, sale))
    },
    [Ask.auctionLog](player) {
      for (const line of houseOf(player.world, player.state.nid).log) {
        player.push(Tell.auctionLog, line)
      }
    },
  },
})
