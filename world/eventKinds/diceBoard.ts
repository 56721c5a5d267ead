// The board of dice: throws, the shop and the cards.
import { Tell } from '../../proto'
import type { GoodsRow } from '../../src/app/cfg/rows'
import { ShopEnum } from '../../src/app/items/ShopEnum'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import {
  BIG,
  type CellRow,
  DiceAct,
  type DiceConfig,
  type IncidentRow,
  Incidents,
  LabaDiceVal,
} from '../../src/events/themed/dice/LabaDiceModel'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { answerDraw, DrawTip, drawOne, payDraws, tallyOf } from '../draws'
import { awardOf, type EventRules, eventTable } from '../events'
import { offerOf } from '../handlers/shops'
import { sell } from '../ledger'
import { type Player, type Reward, Tip, wholeCount } from '../Player'
import { DICE, DICE_TARGETS, DICE_TOKEN, DiceTip, FIRST_TICKETS, HIGH_DICE } from '../tables/events/dice'
import { addPoints } from './prayTargets'

const { Keys, Place, EventType } = LabaDiceVal
const FACES = 6
const TOKENS_OF_DAY: readonly Reward[] = [
  [DICE_TOKEN, 12],
  [HIGH_DICE, 1],
]

type Tally = ReturnType<typeof tallyOf>
type Weighed = IncidentRow & Pick<PrizeRow, 'weight'>

const config = (id: number): DiceConfig => eventTable(id, 'Config')
/**
 * The rows of one group: tales of the normal cells, goods of the shop, cards, or big awards.
 */
const incidents = (id: number, group: number): readonly Weighed[] => eventTable(id, 'Incident1').get(group).values

// ---------------------------------------------------------------- the ring

interface Landing {
  readonly rewards: readonly Reward[]
  /** [type, number, 0]; empty for an award */
  readonly incident: readonly number[]
}

/** Opens the shop with all goods in stock. */
function openShop(player: Player, id: number, tally: Tally): void {
  // The moment of opening is stored, and buy works out from it when the shop closes. The counts of
  // bought goods go back to 0, so each new opening gives the full limits again.
  tally.set(Keys.reset_time, player.world.now())
  for (const { product = 0 } of incidents(id, Incidents.shop)) {
    tally.set(Place.product + product, 0)
  }
}

/**
 * Works out what one cell gives. A normal cell draws a tale and gives the tale's award; other
 * cells give their own award, and a shop or ticket cell also changes the tally. Nothing is paid
 * out here: roll gathers the rewards of all throws first.
 */
function land(player: Player, id: number, tally: Tally, cell: CellRow): Landing {
  const { incident = 0, award = [] } = cell
  if (incident === EventType.normal) {
    const tale = drawOne(player.world, incidents(id, Incidents.normal))
    return { rewards: tale?.award ?? [], incident: [incident, tale?.cid ?? 0, 0] }
  }
  if (incident === EventType.shop) {
    openShop(player, id, tally)
  } else if (incident === EventType.juan) {
    tally.add(Keys.juan_count)
  }
  return { rewards: award, incident: incident ? [incident, cell.id, 0] : [] }
}

/** Moves along the ring, throw by throw, and gives the awards. */
function roll(player: Player, id: number, faces: readonly number[], action: number): void {
  const ring: readonly CellRow[] = eventTable(id, 'TreasureHunt1').values
  const tally = tallyOf(player, id)
  // The throws are handled in order on one tally, so each starts from the cell where the one
  // before it ended.
  const landings = faces.map((face) => {
    // The place counts from 1 and the array from 0, and the remainder leads past the end to the
    // start again. On a ring of 30 cells, place 28 and a face of 5 give (28 - 1 + 5) % 30 = 2, the
    // third cell. Its id is stored as the new place, so the ids must run from 1 in the order of
    // the ring.
    const cell = ring[(tally.get(Keys.lat) - 1 + face) % ring.length] as CellRow
    tally.set(Keys.lat, cell.id)
    return { ...land(player, id, tally, cell), cell: cell.id }
  })
  tally.add(Keys.dice_num, faces.length)
  // The new place, tickets and shop are stored before the awards are given and the client is told.
  player.set(id, tally.changed)
  const rewards = landings.flatMap((landing) => landing.rewards)
  if (rewards.length > 0) {
    player.award(id, rewards)
  }
  const isOne = action === DiceAct.one
  // A single throw tells the client the incident of its cell, which may be empty. Several throws
  // tell only the cells passed, one for each throw.
  const params = isOne ? landings.flatMap(({ incident }) => incident) : landings.map(({ cell }) => cell)
  player.pushLast(Tell.eventAction, { id, action, params, params_t: faces.map(String) })
  addPoints(player, DICE_TARGETS, faces.length)
}

/**
 * The action codes for one and ten throws serve as the number of throws too, so count is both what
 * is paid and the action told to the client. Ten at once need a number of earlier throws, which
 * roll counts in dice_num.
 */
function throwDice(player: Player, id: number, count: number): void {
  if (count === DiceAct.ten && player.get(id, Keys.dice_num) < (config(id).open_ten ?? 0)) {
    player.refuse(Tip.notReached)
  }
  payDraws(player, DICE_TOKEN, count)
  // Rounding down gives 0 to 5, and adding 1 makes it a face from 1 to 6: a random value of 0.5
  // gives 4.
  const faces = Array.from({ length: count }, () => 1 + Math.floor(player.world.random() * FACES))
  roll(player, id, faces, count)
}

function throwHigh(player: Player, id: number, face: number): void {
  // The player picks the face here, so it is checked before the special die is paid. It then moves
  // and is answered like a single throw.
  if (wholeCount(player, face) > FACES) {
    player.refuse(Tip.unknownRequest)
  }
  player.pay([[HIGH_DICE, 1]])
  roll(player, id, [face], DiceAct.one)
}

// ---------------------------------------------------------------- the shop

function buy(player: Player, id: number, cid: number, value: string): void {
  const isOffered = incidents(id, Incidents.shop).some(({ product }) => product === cid)
  const goods: GoodsRow | null | undefined = cfg.get('Shop').get('Goods').get(ShopEnum.ID.Dice)?.get(cid)
  // The goods must be on offer in this event and also exist in the general table of the shop, from
  // which the offer is read.
  if (!isOffered || !goods) {
    player.refuse(Tip.unknownRequest)
  }
  // The shop is closed from the very moment when its time is over. Opened at 1000 with a duration
  // of 600, it still sells at 1599 but refuses at 1600.
  if (player.world.now() >= player.get(id, Keys.reset_time) + (config(id).continue ?? 0)) {
    player.refuse(DiceTip.shopGone)
  }
  const count = wholeCount(player, value)
  // Purchases are counted under the same key that openShop sets back to 0, so a limit holds for
  // one opening.
  sell(player, { ...offerOf(goods), counts: [[id, Place.product + cid]] }, count)
  // The amount in one purchase defaults to 1 and is multiplied by the count: goods of 5 bought 3
  // times give 15.
  player.award(0, [[goods.item, (goods.number ?? 1) * count]])
}

// ---------------------------------------------------------------- the cards

interface Turned {
  readonly index: number
  readonly card: IncidentRow
  readonly big: IncidentRow
}

/**
 * The big card holds only a mark; what it gives is the award that the player chose.
 */
const prizeOf = ({ card, big }: Turned): readonly Reward[] => (card.feature === BIG ? big : card).award ?? []

/** Ends the round after the big award: turns all cards over again, and removes the choice of the big award. */
function winBig(tally: Tally, indices: readonly number[], cid: number): void {
  // The wins of this one award are compared with its quantity, and the wins in all decide which
  // awards unlocked offers next.
  tally.add(Place.won + cid)
  tally.add(Keys.big_award_num)
  for (const key of [Keys.big_award, ...indices.map((index) => Place.card + index)]) {
    tally.set(key, 0)
  }
}

/** Draws one of the prizes that aren't turned yet, all with the same chance. */
function turn(player: Player, id: number, tally: Tally, index: number): Turned {
  const cards = incidents(id, Incidents.card)
  const indices = cards.map((_, at) => at + 1)
  const chosen = tally.get(Keys.big_award)
  // The chosen award is looked up before the draw, because winBig clears the choice. It travels
  // along in the result, so that prizeOf and the answer can still use it.
  const big = incidents(id, Incidents.big).find(({ cid }) => cid === chosen) as IncidentRow
  // Collects the cids that already lie open; hidden places hold 0. Leaving these cards out means
  // that a card comes only once in a round, and the big one at the latest on the last place.
  const open = indices.map((one) => tally.get(Place.card + one))
  const card = drawOne(
    player.world,
    cards.filter(({ cid }) => !open.includes(cid)),
  ) as IncidentRow
  tally.add(Keys.juan_count, -1)
  tally.set(Place.card + index, card.cid)
  if (card.feature === BIG) {
    winBig(tally, indices, chosen)
  }
  return { index, card, big }
}

/** Turns cards, as long as there are tickets and a chosen big award. */
function turnCards(player: Player, id: number, indices: readonly number[], action: number): void {
  if (!player.get(id, Keys.big_award)) {
    player.refuse(DrawTip.noWish)
  }
  if (player.get(id, Keys.juan_count) < 1) {
    player.refuse(DiceTip.noTicket)
  }
  const tally = tallyOf(player, id)
  const turned: Turned[] = []
  for (const index of indices) {
    // Checked again before each card, since turn takes a ticket and a win clears the choice. With
    // 2 tickets and 5 hidden cards, 2 are turned at most, and a win on the first ends the loop
    // there.
    if (tally.get(Keys.big_award) && tally.get(Keys.juan_count) > 0) {
      turned.push(turn(player, id, tally, index))
    }
  }
  // Tickets and cards are stored before the awards go out.
  player.set(id, tally.changed)
  const params = turned.map(({ card }) => String(card.feature === BIG ? PrizeClass.biggest : PrizeClass.usual))
  player.award(ResAwardType.LabaDiceCard, turned.flatMap(prizeOf), { params })
  // Each card gets its own answer, with its place, its cid and the big award that was chosen when
  // it was turned.
  for (const { index, card, big } of turned) {
    answerDraw(player, id, [index, card.cid, big.cid], action)
  }
}

/**
 * Places count from 1, and a place with 0 hasn't been turned in this round.
 */
const hidden = (player: Player, id: number): readonly number[] =>
  incidents(id, Incidents.card)
    .map((_, at) => at + 1)
    .filter((index) => !player.get(id, Place.card + index))

function turnOne(player: Player, id: number, index: number): void {
  // Refuses a place that is off the board as well as one that is already turned.
  if (!hidden(player, id).includes(index)) {
    player.refuse(Tip.unknownRequest)
  }
  turnCards(player, id, [index], DiceAct.card)
}

/** The big awards that can be chosen after a number of wins. */
function unlocked(id: number, won: number): readonly number[] {
  const tiers: { readonly [count: string]: readonly number[] } = eventTable(id, 'Config').award_type1
  // A tier opens at its number of wins and stays open. With tiers 0: [1, 2] and 3: [5], 2 wins
  // give 1 and 2, and 3 wins give 1, 2 and 5. Number keys come in rising order, so the last cid
  // belongs to the highest open tier.
  return Object.entries(tiers).flatMap(([count, cids]) => (Number(count) <= won ? cids : []))
}

const quantityOf = (id: number, cid: number): number =>
  incidents(id, Incidents.big).find((row) => row.cid === cid)?.quantity ?? 0

/** Uses the tickets that are left at the end. If no big award is chosen, it takes the best one. */
function turnRest(player: Player, id: number): void {
  const tally = tallyOf(player, id)
  const prizes: Reward[] = []
  // Ends because each turn uses up one ticket. A win clears the choice, so the next pass picks a
  // big award again.
  while (tally.get(Keys.juan_count) > 0) {
    if (!tally.get(Keys.big_award)) {
      const isLeft = (cid: number) => tally.get(Place.won + cid) < quantityOf(id, cid)
      // Awards that have been won as often as their quantity allows are left out. The last one
      // that remains comes from the highest tier.
      tally.set(Keys.big_award, unlocked(id, tally.get(Keys.big_award_num)).filter(isLeft).at(-1) ?? 0)
    }
    // Takes the first hidden place; adding 1 turns the array index into a place.
    const index = incidents(id, Incidents.card).findIndex((_, at) => !tally.get(Place.card + at + 1)) + 1
    prizes.push(...prizeOf(turn(player, id, tally, index)))
  }
  player.set(id, tally.changed)
  awardOf(player, id, prizes)
}

function choose(player: Player, id: number, cid: number): void {
  // The award must be unlocked by the wins so far and must not be used up. A new choice replaces
  // an earlier one, and the cards already turned stay as they are.
  if (!unlocked(id, player.get(id, Keys.big_award_num)).includes(cid)) {
    player.refuse(Tip.notOpen)
  }
  if (player.get(id, Place.won + cid) >= quantityOf(id, cid)) {
    player.refuse(Tip.soldOut)
  }
  player.set(id, { [Keys.big_award]: cid })
  answerDraw(player, id, [cid], DiceAct.choose)
}

type Act = (player: Player, id: number, key: number, value: string) => void
/** action of the server alone: the client has no button for it */
const REST = 0
const ACTS: { readonly [action: number]: Act | undefined } = {
  [REST]: turnRest,
  [DiceAct.one]: (player, id) => throwDice(player, id, DiceAct.one),
  [DiceAct.ten]: (player, id) => throwDice(player, id, DiceAct.ten),
  [DiceAct.high]: throwHigh,
  [DiceAct.buy]: buy,
  [DiceAct.card]: turnOne,
  [DiceAct.allCards]: (player, id) => turnCards(player, id, hidden(player, id), DiceAct.allCards),
  [DiceAct.choose]: choose,
}

export const diceBoard: EventRules = {
  kind: 16,
  plans: [{ id: DICE, weight: 60, days: 7, since: 1 }],
  day(player, id) {
    player.give(TOKENS_OF_DAY)
    // A place of 0 means that the player hasn't entered the board yet. The start on cell 1 and the
    // first tickets are therefore given once, while the tokens come with each call.
    if (!player.get(id, Keys.lat)) {
      player.set(id, { [Keys.lat]: 1, [Keys.juan_count]: FIRST_TICKETS })
    }
  },
  // One request is enough for the end of the event, because turnRest uses all tickets that are
  // left.
  unclaimed: () => [{ action: REST }],
  act(player, id, { action = 0, key = 0, value = '' }) {
    const act = ACTS[action] ?? player.refuse(Tip.unknownRequest)
    act(player, id, key, value)
  },
}
