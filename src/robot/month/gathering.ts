// Collects a sensible player's income: due awards, eggs, boxes, and purchases in the shops.
import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import { hatchSpeed } from '../../../world/handlers/hatching'
import { poolFor } from '../../../world/handlers/hunt/hunts'
import { stageOf } from '../../../world/openings'
import type { Player } from '../../../world/Player'
import { MAP, SLIP } from '../../../world/tables/hunt/things'
import { hours, TIMED } from '../../../world/tables/items/hours'
import { GOD_SHARD, SAGE_STONE } from '../../../world/tables/partners/items'
import { comesIn, plannedDay } from '../../../world/tables/plan'
import { DAILY, FEATS, WEEKLY } from '../../../world/tables/welfare/duties'
import { CRIMSON, GOLDEN } from '../../../world/tables/welfare/things'
import { kindOf } from '../../app/cfg/kinds'
import { SystemType } from '../../app/items/GameEnum'
import { ShopEnum } from '../../app/items/ShopEnum'
import { CHIP, JADE, LING_QI } from '../../app/items/things'
import { XunbaoType } from '../../events/hunt/kinds'

/** Sends a request to the world; returns whether the world granted it. */
export type Asking = (id: number, body: object) => boolean
/** The request of a button. */
export type Press = readonly [id: number, body: object]

export const MAIN = 1
/** levels in one request, as the buttons offer them */
export const MANY = 10
/** presses on each thing that can grow, before the player leaves the rest for tomorrow */
export const MOST_ROUNDS = 40

const [VALOUR, TREASURE_BOX] = [20110007, 20602004]
/** jade that the player keeps */
export const SAVED = 500
/** price of a mark of valour, and the number of marks in one purchase */
const [PRICE, AT_ONCE] = [10, 200]
/** with more marks than this the player buys anything for them */
const MUCH_VALOUR = 1000
/** for divine powers and for fairies: the token, the requests that draw, wish and claim, and the shop for its currency */
const { Common, Shenqi, Curios, Shentong, Xianlv, PeakDuel, Competitive, NineTrials } = ShopEnum.ID
const HUNTS = [
  {
    token: MAP,
    kind: XunbaoType.canbao,
    draw: Ask.drawPrecious,
    wish: Ask.wishPrecious,
    claim: Ask.claimPreciousTask,
    shop: Shentong,
  },
  {
    token: SLIP,
    kind: XunbaoType.xunxian,
    draw: Ask.drawImmortal,
    wish: Ask.wishImmortal,
    claim: Ask.claimImmortalTask,
    shop: Xianlv,
  },
] as const
/** with more jade than this the player buys more draws, ten at a time */
const RICH = 3000
/** items for growth, each with the box that holds an hour of its income */
const HOURS = [LING_QI, ...TIMED].map((thing) => [thing, hours(thing, 1)[0]] as const)
/** materials that partners need above this number of stars */
const STONES: readonly number[] = [SAGE_STONE, GOD_SHARD]
const SAGE_STARS = 10
/** eggs that hatch during one visit without paid speed; kinds of blood eggs */
const [HATCHED, BLOOD_EGGS] = [60, 5]

/** kinds of mail */
const LETTERS = [1, 2, 3] as const
const [CLAIM, THROW_AWAY] = [1, 2]

export const membersOf = ({ facts }: Player): number[] =>
  (facts.formations[MAIN]?.formation_data ?? []).map(({ value }) => value)

/** Repeats a request until it is refused or was sent often enough. */
export function repeat(press: () => boolean, most = MOST_ROUNDS): void {
  for (let left = most; left > 0 && press(); ) {
    left--
  }
}

/**
 * Claims a player's daily dues: income, quests, signs, tasks, feats, mails, and awards of cards, stages and realms. Torches
 * are kept for lighting.
 */
export function claim(player: Player, ask: Asking): void {
  ask(Ask.claimIdleIncome, { msg: 1 })
  ask(Ask.gatherSpirit, { cnt: 1 })
  for (const id of cfg.get('Explore').get('Torch').keys.map(Number)) {
    ask(Ask.lightTorch, { id, num: 1 })
  }
  repeat(() => ask(Ask.claimQuest, { msg: 1 }))
  ask(Ask.signIn, { msg: 1 })
  ask(Ask.claimSevenSigns, { msg: 1 })
  do {
    ask(Ask.hatchPassAward, { pool_id: 1 })
  } while (ask(Ask.claimPassAward, { pool_id: 1 }))
  for (const [type, duties] of [DAILY, WEEKLY].entries()) {
    for (const { id } of duties) {
      ask(Ask.claimTask, { id, type: type + 1 })
    }
    ask(Ask.openTaskChests, { type: type + 1 })
  }
  for (const { id, targets } of FEATS) {
    for (let cid = 1; cid <= targets.length; cid++) {
      ask(Ask.claimAchievement, { id, cid })
    }
  }
  for (const id of Object.keys(player.facts.cards ?? {})) {
    ask(Ask.claimPrivilegeCard, { id: Number(id) })
  }
  for (const type of LETTERS) {
    ask(Ask.handleMails, { action: CLAIM, type })
    ask(Ask.handleMails, { action: THROW_AWAY, type })
  }
  for (const { id } of cfg
    .get('Explore')
    .get('LevelAward')
    .values.filter((one) => one.id <= stageOf(player))) {
    ask(Ask.claimStageAward, { id })
  }
  for (const { id } of cfg
    .get('Explore')
    .get('Reward')
    .values.filter((one) => one.explore < stageOf(player))) {
    ask(Ask.claimStageAward, { msg: id })
  }
  for (const { id } of cfg.get('Role').get('Rewards').values) {
    ask(Ask.claimRealmAward, { id })
  }
}

/** Opens all boxes, except those with a choice. */
export function openBags(player: Player, ask: Asking): void {
  const bags = cfg
    .get('Prop')
    .get('Prop')
    .values.filter(({ id, use_type = 0 }) => use_type > 0 && player.count(id) > 0)
  const use_list = bags.map(({ id, use_number = 1 }) => ({ key: id, value: Math.floor(player.count(id) / use_number) }))
  for (const one of use_list.filter(({ value }) => value > 0)) {
    ask(Ask.useThings, { use_list: [one] })
  }
}

/** Hatches eggs during the visit, at the highest speed that is open. */
function hatch(player: Player, ask: Asking): void {
  ask(Ask.hatchByItself, { quick: 1, auto: 0 })
  repeat(() => ask(Ask.hatch, { msg: 1 }), HATCHED * hatchSpeed(player))
  ask(Ask.upgradeHatchery, { msg: 1 })
  ask(Ask.claimHatchScore, { msg: 0 })
  for (let type = 1; type <= BLOOD_EGGS; type++) {
    repeat(() => ask(Ask.incubate, { type, cnt: MANY }))
  }
  ask(Ask.takeIncubated, { msg: 1 })
}

const tables = () => cfg.get('Partner')
const starOf = ({ facts }: Player, code: number): number => facts.partners[code]?.star ?? 0

/** Turns wild chips into chips of the member of the line-up with the fewest stars; spare chips of others become wild first. */
function tameChips(player: Player, ask: Asking): void {
  ask(Ask.exchangeSpareChips, { msg: 1 })
  const growing = membersOf(player)
    .filter((code) => tables().get('PartnerStar').get(starOf(player, code), 1))
    .sort((a, b) => starOf(player, a) - starOf(player, b))
    .map((code) => code + CHIP)
  for (const wild of Object.values(tables().get('Config').omnipotent_cost ?? {})) {
    const [box = 0] = cfg.get('Prop').get('Prop').get(wild)?.use_id ?? []
    const kinds = cfg.get('Prop').get('Drop').get(box)?.drop_list_c ?? []
    const chip = growing.find((one) => kinds.includes(one))
    if (chip && player.count(wild) > 0) {
      ask(Ask.useThing, { code: wild, count: player.count(wild), index: kinds.indexOf(chip) })
    }
  }
}

/** Returns the chips missing for the next star, or for the partner itself. */
function missing(player: Player, chip: number): number {
  const code = chip - CHIP
  const { 123: matrices, 124: relics } = player.facts.companions
  const quality = (cfg.get('Matrix').get('Matrix').get(code) ?? cfg.get('Precious').get('Precious').get(code))?.quality
  const [own, relic] = [matrices[code], relics[code]]
  const price =
    kindOf(chip) === SystemType.PreciousChip
      ? cfg
          .get('Precious')
          .get('PreciousStar')
          .get((relic?.star ?? 0) + 1)?.[`star_cost_${quality ?? 0}`]
      : own
        ? cfg.get('Matrix').get('Star').get(own.star, 1)?.[`fragment_cost${quality ?? 0}`]
        : cfg.get('Matrix').get('Config').unlock[quality ?? 0]
  return (price ?? Number.POSITIVE_INFINITY) - player.count(chip)
}

type Buy = (shop: number, isWanted: (thing: number) => boolean, num?: number) => boolean

/** Buys the first of the wanted things that the player can afford. */
const buyer =
  (player: Player, ask: Asking): Buy =>
  (shop_id, isWanted, num = 1) =>
    (cfg.get('Shop').get('Goods').get(shop_id)?.values ?? [])
      .filter(({ item }) => isWanted(item))
      .sort((one, other) => (shop_id === Curios ? missing(player, one.item) - missing(player, other.item) : 0))
      .some(({ cid: goods_id }) => ask(Ask.buyInShop, { shop_id, goods_id, num }))

/** Buys longer idle income, the best use of the first jade. */
function lengthenIdle(ask: Asking): void {
  for (const recharge_id of cfg.get('Explore').get('Config').add_forever_recharge ?? []) {
    ask(Ask.buyForThings, { recharge_id, amount: 1 })
  }
}

/** Keeps some jade and spends the rest on chips, copies of treasures, and materials for gear: one of each in turn. */
function shop(player: Player, buy: Buy): void {
  if (membersOf(player).some((code) => starOf(player, code) >= SAGE_STARS)) {
    repeat(() => player.count(JADE) > SAVED && buy(Common, (thing) => STONES.includes(thing)))
  }
  // nothing else gives as much strength at once
  repeat(() => player.count(JADE) > SAVED && buy(Common, (thing) => thing === HOURS[0]?.[1]))
  const spare = Math.floor((player.count(JADE) - SAVED) / PRICE)
  if (spare > 0 && player.count(VALOUR) < AT_ONCE) {
    buy(Common, (thing) => thing === VALOUR, Math.min(AT_ONCE, spare))
  }
  const wishes = [
    () => buy(Curios, (thing) => kindOf(thing) === SystemType.MatrixChip),
    () => buy(Curios, (thing) => kindOf(thing) === SystemType.PreciousChip),
    () => buy(Shenqi, (thing) => thing === TREASURE_BOX),
    () => buy(NineTrials, (thing) => thing === CRIMSON || thing === GOLDEN),
  ]
  repeat(() => wishes.filter((wish) => wish()).length > 0)
  // hours of an item are bought when the player has less of it than a day brings
  const day = plannedDay('stage', stageOf(player))
  const buyHours = (shop: number): boolean =>
    HOURS.filter(([thing, hour]) => player.count(thing) < comesIn(thing, day, 1) && buy(shop, (one) => one === hour))
      .length > 0
  for (const id of [PeakDuel, NineTrials, Shenqi]) {
    repeat(() => buyHours(id))
  }
  repeat(() => player.count(JADE) > SAVED && buyHours(Common))
  for (const id of [PeakDuel, Shenqi, Competitive]) {
    repeat(() => player.count(VALOUR) > MUCH_VALOUR && buy(id, () => true))
  }
}

/** Draws for free and with tokens; a rich player buys more tokens. */
function hunt(player: Player, ask: Asking, buy: Buy): void {
  for (const { token, kind, draw, wish, claim, shop } of HUNTS) {
    repeat(() => player.count(JADE) > RICH && buy(Common, (thing) => thing === token, MANY))
    const [best] = poolFor(player, kind).filter((row) => row.prob_baodi === 1)
    repeat(() => {
      ask(wish, { code: best?.drop })
      return ask(draw, { cnt: MANY }) || ask(draw, { cnt: 1 })
    })
    ask(claim, { id: 0 })
    repeat(() => buy(shop, () => true))
  }
}

export function gather(player: Player, ask: Asking): void {
  const buy = buyer(player, ask)
  hatch(player, ask)
  lengthenIdle(ask)
  shop(player, buy)
  hunt(player, ask, buy)
  tameChips(player, ask)
}
