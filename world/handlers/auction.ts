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
  /** role id of the highest bidder; 0 without a bid */
  leader: number
  /** currency of the highest bid */
  paid: number
  readonly start_time: number
  readonly end_time: number
  /** role ids of the bidders, and of the players that follow the sale */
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
    /** bids that were outbid while the player was away */
    lostBids?: { ids: number[]; items: Reward[] }
    /** prices of goods that the player won while he was away */
    wonBids?: Reward[]
    /** ids of the goods that the player has bought on that day */
    lots?: { day: number; ids: number[] }
  }
}

const Action = { enter: 1, leave: 2 } as const
const Status = { open: 0, leads: 1, outbid: 2, gone: 10 } as const
const Sold = { byBid: 0, atOnce: 1 } as const
const LONGEST_LOG = 30
/** chance that a role of the cast bids within a minute, and the highest share of the fixed price that the cast bids */
const [EAGER, MOST] = [0.25, 0.8]
/** durations of the sales in minutes, in turn, and the delay with which some of them begin */
const LENGTHS = [20, 35, 50, 65, 80] as const
const LATER = 4

const inside = new WeakSet<Player>()
const rowOf = ({ id }: { readonly id: number }) => cfg.get('Auction').get('Commodity').get(id)
const houseOf = (world: World, nid: number) => world.common('auction', nid)

/** A player may buy each of the goods once a day: the shops sell them by the day, too. */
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

/** Opens a new sale for each of the goods that has none. */
function renew(world: World, nid: number): void {
  const house = houseOf(world, nid)
  const now = world.now()
  // after an update the goods of a sale may be gone: it is closed, and its bid is paid back
  for (const sale of house.sales.filter((one) => !rowOf(one))) {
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

/** Pays the last bid back to its bidder as soon as another bid is higher. */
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
 * Sends the goods by mail. The bid counts as spent from now on; for a player who is away, from his next login on, since his
 * day has to begin first.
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

/** Lets roles of the cast bid. */
function letCastBid(world: World, nid: number): void {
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

/** Servers with at least one player that isn't of the cast. */
const inhabited = (world: World): Set<number> =>
  new Set([...world.players.values()].filter((one) => !isOfCast(one)).map(({ facts }) => facts.nid))

/** Empties the log at midnight, as it lists the sales of today. */
function day(world: World): void {
  for (const nid of inhabited(world)) {
    houseOf(world, nid).log = []
  }
}

function minute(world: World): void {
  for (const nid of inhabited(world)) {
    const ended = houseOf(world, nid).sales.filter((sale) => sale.end_time <= world.now() && rowOf(sale))
    for (const sale of ended) {
      close(world, nid, sale, Sold.byBid)
      const winner = world.players.get(sale.leader)
      const item = rowOf(sale)?.item
      if (winner && item && !isOfCast(winner)) {
        win(winner, sale, item)
      }
    }
    renew(world, nid)
    if (houseOf(world, nid).sales.length > 0) {
      letCastBid(world, nid)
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

/** Goods that are sold to the highest bidder. */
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
        // the player's own last bid pays a part of the price
        giveBack(world, sale, player)
        player.pay([[currency, row.fixed_price[1]]])
        Object.assign(sale, { price: row.fixed_price[1], leader: state.role_id })
        noteLot(player, sale)
        close(world, state.nid, sale, Sold.atOnce)
        player.award(0, [row.item])
        return
      }
      // another player may have bid in the meantime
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
