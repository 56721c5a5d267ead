// Draws prizes of events by the weights in their tables, which the help texts show, too.

import { Tell } from '../proto'
import { Claim } from '../src/app/claims'
import { CLAIMED, DRAWS } from '../src/events/draws/rules'
import { PrizeClass, type PrizeRow, type TargetRow } from '../src/events/draws/tables'
import { bannerOfPrize } from './banners'
import { tellWins } from './eventWins'
import { type Player, type Reward, Tip, wholeCount } from './Player'
import { together } from './rewards'
import type { World } from './World'

export { DrawTip } from './tables/events/draws/pools'

/** more draws than any button offers */
const MOST = 100

type Weighted = Pick<PrizeRow, 'weight'>

/** Draws one row by its weight; without weights all rows are equally likely. Returns undefined if there is no row. */
export function drawOne<Row extends Weighted>(world: World, rows: readonly Row[]): Row | undefined {
  const all = rows.reduce((sum, { weight = 0 }) => sum + weight, 0)
  let at = world.random() * (all || rows.length)
  return rows.find(({ weight = 0 }) => {
    at -= all ? weight : 1
    return at < 0
  })
}

/** Counts the draws until a big prize is certain; the counter goes on with each draw. */
export interface Luck<Row> {
  value: number
  /** the number of draws after which a big prize is certain */
  readonly most: number
  isBig(row: Row): boolean
  /** whether a big prize that comes by chance resets the counter */
  readonly beginsAnew?: boolean
}

interface Drawing<Row> {
  /** how many of a prize are left before this drawing; unlimited when absent */
  left?(row: Row): number
  readonly luck?: Luck<Row>
  /**
   * whether this prize ends the drawing, as the wished one does: then the player makes a new choice. `isUsedUp`: it was the last one
   * of its kind
   */
  endsWith?(row: Row, isUsedUp: boolean): boolean
}

/** Tells whether the next draw certainly brings a big prize. A guarantee that has become shorter holds at once. */
const isDue = <Row>({ value, most, beginsAnew }: Luck<Row>): boolean =>
  beginsAnew ? value + 1 >= most : (value + 1) % most === 0

/** Draws as many prizes as asked for, as many as there are, or up to the one that ends the drawing. */
export function drawPrizes<Row extends Weighted>(
  world: World,
  rows: readonly Row[],
  count: number,
  { left, luck, endsWith }: Drawing<Row> = {},
): Row[] {
  const drawn: Row[] = []
  const isThere = (row: Row) => !left || left(row) > drawn.filter((one) => one === row).length
  while (drawn.length < count) {
    const there = rows.filter(isThere)
    const isSure = luck !== undefined && isDue(luck)
    const big = isSure ? there.filter((row) => luck.isBig(row)) : []
    const prize = drawOne(world, big.length > 0 ? big : there)
    if (!prize) {
      break
    }
    drawn.push(prize)
    if (luck) {
      luck.value = luck.beginsAnew && luck.isBig(prize) ? 0 : luck.value + 1
    }
    if (endsWith?.(prize, !isThere(prize))) {
      break
    }
  }
  return drawn
}

/** Returns how many of a prize are left, from the number that has been drawn; prizes without a limit never run out. */
export const leftBy =
  <Row extends PrizeRow>(cameOut: (row: Row) => number) =>
  (row: Row): number =>
    row.left_num ? row.left_num - cameOut(row) : Number.POSITIVE_INFINITY

/** Returns the number of draws that a request asks for; refuses numbers that no button offers. */
function countDraws(player: Player, sent: number | string | undefined): number {
  const count = wholeCount(player, sent ?? 0)
  return count > MOST ? player.refuse(Tip.unknownRequest) : count
}

/** Takes the price of the draws; gives their number. */
export function payDraws(player: Player, item: number, sent: number | string | undefined): number {
  const count = countDraws(player, sent)
  player.pay([[item, count]])
  return count
}

/**
 * Makes a number of draws that may end early, and takes the price of those that were made. The player needs the price of all of
 * them: otherwise he could ask again until the first draw is the wished one.
 */
export function drawAndPay<Row>(
  player: Player,
  [item, each]: Reward,
  sent: number | string | undefined,
  draw: (count: number) => readonly Row[],
): readonly Row[] {
  const count = countDraws(player, sent)
  if (player.count(item) < each * count) {
    player.refuse(Tip.lacksItem, player.world.nameOf(item))
  }
  const made = draw(count)
  player.pay([[item, each * made.length]])
  return made
}

export const rewardOf = ({ award = 0, award_num = 1 }: PrizeRow = { id: 0 }): Reward => [award, award_num]

/**
 * Gives the prizes of a draw and announces them. Call it after the event's values have changed and before `answerDraw`.
 * `classOf` gives the class of a prize (`PrizeClass`); by default its `radio` does.
 */
export function awardDraws<Row extends PrizeRow>(
  player: Player,
  id: number,
  prizes: readonly Row[],
  classOf: (row: Row, at: number) => number = ({ radio = 0 }) => radio,
): void {
  const classes = prizes.map(classOf)
  player.award(id, prizes.map(rewardOf), { params: classes.map(String) })
  const big = prizes.filter((_, at) => classes[at])
  const first = prizes.find((_, at) => classes[at] === PrizeClass.biggest)
  if (first) {
    bannerOfPrize(player, id, rewardOf(first))
  }
  tellWins(player, id, (big.length > 0 ? big : prizes.slice(0, 1)).map(rewardOf))
}

/** Tells the view which animation to play; the view has the award already. */
export function answerDraw(player: Player, id: number, params: readonly number[], action = 1): void {
  player.pushLast(Tell.eventAction, { id, action, params: [...params], params_t: [] })
}

/** Returns the target that the request names, or all targets that are due; refuses if there is none. */
export function dueTargets<Row>(
  player: Player,
  rows: readonly Row[],
  stateOf: (row: Row) => Claim,
  isNamed?: (row: Row) => boolean,
): readonly Row[] {
  const asked = isNamed ? rows.filter(isNamed) : rows
  const due = asked.filter((row) => stateOf(row) === Claim.ready)
  if (due.length === 0) {
    const isTaken = isNamed && asked.some((row) => stateOf(row) === Claim.claimed)
    player.refuse(isTaken ? Tip.alreadyTaken : Tip.notReached)
  }
  return due
}

/** Pays all targets that are due, for events that store the last claimed target under `last`. */
export function claimNext(
  player: Player,
  id: number,
  rows: readonly TargetRow[],
  { last, progress }: { readonly last: number; readonly progress: number },
): void {
  const claimed = player.get(id, last)
  const due = dueTargets(player, rows, (row) =>
    row.id <= claimed ? Claim.claimed : row.schedule <= progress ? Claim.ready : Claim.pending,
  )
  player.set(id, { [last]: due.at(-1)?.id ?? claimed })
  player.award(0, together(due.flatMap(({ reward1 = [] }) => reward1)))
}

/** Pays the target that the request names, or all that are due; `progress` is the number of draws by default. */
export function claimTargets(
  player: Player,
  id: number,
  rows: readonly TargetRow[],
  { key, progress = player.get(id, DRAWS) }: { readonly key?: number | undefined; readonly progress?: number } = {},
): void {
  const numberOf = (row: TargetRow) => row.cid ?? row.id
  const stateOf = (row: TargetRow) =>
    player.get(id, CLAIMED + numberOf(row)) ? Claim.claimed : row.schedule <= progress ? Claim.ready : Claim.pending
  const due = dueTargets(player, rows, stateOf, key ? (row) => numberOf(row) === key : undefined)
  player.set(id, Object.fromEntries(due.map((row) => [CLAIMED + numberOf(row), 1])))
  player.award(0, together(due.flatMap(({ reward1, reward = [] }) => reward1 ?? reward)))
}

/** Makes the `day` function of an event that gives this many tokens every day. */
export const tokensOfDay =
  (token: number, count = 12) =>
  (player: Player): void =>
    player.give([[token, count]])

/** Adds up the values that several draws of one request change. */
export function tallyOf(player: Player, id: number) {
  const changed: { [key: number]: number } = {}
  const get = (key: number): number => changed[key] ?? player.get(id, key)
  const set = (key: number, value: number): void => {
    changed[key] = value
  }
  return { changed, get, set, add: (key: number, more = 1): void => set(key, get(key) + more) }
}

interface Turn<Row> {
  readonly there: readonly Row[]
  /** the prizes of which this draw certainly gives one, while any are left */
  isSure?(row: Row): boolean
}

/** Draws prizes one by one; each prize changes the list from which the next one is drawn. */
export function drawInTurn<Row extends Weighted>(
  world: World,
  count: number,
  look: () => Turn<Row>,
  take: (prize: Row) => void,
): Row[] {
  return Array.from({ length: count }, () => {
    const { there, isSure } = look()
    const sure = isSure ? there.filter(isSure) : []
    const prize = drawOne(world, sure.length > 0 ? sure : there) as Row
    take(prize)
    return prize
  })
}
