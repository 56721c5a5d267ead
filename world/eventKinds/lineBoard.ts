/*
 * Plays a board whose cells are lit by random draws, with awards for full lines and for the number
 * of full lines. Cells, claimed marks, board number and wish are all values of the player's event,
 * and the state of a line or target is worked out from them each time. The first day call begins
 * board 1, then a wish has to be chosen before drawing. Once all lines are full, the player can go
 * on to the next board, which pays what is still open and clears the old values.
 */
import { Claim } from '../../src/app/claims'
import {
  CELLS,
  LinePlace,
  type LineRow,
  type LineTargetRow,
  YunYing40Val,
} from '../../src/events/draws/lines/YunYing40Model'
import type { PrizeRow } from '../../src/events/draws/tables'
import { answerDraw, DrawTip, drawAndPay, drawOne, drawPrizes, dueTargets, rewardOf, tokensOfDay } from '../draws'
import { startDayOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { tellWin } from '../eventWins'
import { type Player, type Reward, Tip } from '../Player'
import { LINES } from '../tables/events/draws/lines'
import { tokenOf } from '../tables/events/draws/pools'

const { now_lun, wish, phase } = YunYing40Val.Keys
const Act = { draw: 1, line: 2, target: 3, wish: 4, next: 5 } as const
const TOKEN = tokenOf(40)
const PLAN: EventPlan = { id: LINES, weight: 60, days: 7, since: 1, cycles: 1 }

/**
 * These sheets are nested one level deeper than the pool, and the rows are read from entry 1.
 */
const rowsOf = <Row>(id: number, name: string): readonly Row[] => eventTable(id, name).get(1).values
const pool = (id: number): readonly PrizeRow[] => eventTable(id, 'Pool').values
const cells = Array.from({ length: CELLS }, (_, at) => at + 1)

const fullLines = (player: Player, id: number): readonly LineRow[] =>
  rowsOf<LineRow>(id, 'Ligature1').filter(({ ligature }) => ligature.every((cell) => player.get(id, cell)))

/**
 * A claimed mark counts before anything else, so a claimed award can't become ready again on the
 * same board.
 */
function stateOf(player: Player, id: number, key: number, isReached: boolean): Claim {
  return player.get(id, key) ? Claim.claimed : isReached ? Claim.ready : Claim.pending
}

/**
 * The row is searched as an object, so callers must pass one from the table and not a copy.
 */
const lineState =
  (player: Player, id: number) =>
  (row: LineRow): Claim =>
    stateOf(player, id, LinePlace.line + row.cid, fullLines(player, id).includes(row))

/**
 * A target with schedule 3 stays pending with two full lines and becomes ready with the third.
 */
const targetState =
  (player: Player, id: number) =>
  ({ cid, schedule }: LineTargetRow): Claim =>
    stateOf(player, id, LinePlace.target + cid, schedule <= fullLines(player, id).length)

// ---------------------------------------------------------------- drawing

/** Hits random cells, one with each draw, until all are lit. A draw that hits a lit cell changes nothing. */
function hit(player: Player, id: number, most: number): readonly number[] {
  // A local copy of the unlit cells; the player's values aren't changed here, so the caller can
  // still tell which cells are new.
  const dark = new Set(cells.filter((cell) => !player.get(id, cell)))
  const struck: number[] = []
  while (struck.length < most && dark.size > 0) {
    const cell = 1 + Math.floor(player.world.random() * CELLS)
    // Hits on lit cells are recorded too, because each of them is a draw. If only cell 4 is dark
    // and 10 draws are wanted, hitting 7 and then 4 returns two draws.
    struck.push(cell)
    dark.delete(cell)
  }
  return struck
}

function draw(player: Player, id: number, key?: number): void {
  if (!player.get(id, wish)) {
    player.refuse(DrawTip.noWish)
  }
  const isFull = () => cells.every((cell) => player.get(id, cell))
  // A full board is refused before payment, since no draw could light anything.
  if (isFull()) {
    player.refuse(DrawTip.boardFull)
  }
  const struck = drawAndPay(player, [TOKEN, 1], key, (count) => hit(player, id, count))
  // Reads the values from before the draw. With 5 already lit, hits on 3, 3 and 5 light only 3.
  const lit = [...new Set(struck)].filter((cell) => !player.get(id, cell))
  player.set(id, Object.fromEntries(lit.map((cell) => [cell, 1])))
  // Each draw gives a prize from the pool, whether or not it lit a cell.
  player.award(id, drawPrizes(player.world, pool(id), struck.length).map(rewardOf))
  answerDraw(player, id, lit)
  // The values have changed since the first check. As a full board is refused above, only the draw
  // that completes the board is announced.
  if (isFull()) {
    tellWin(player, id, [player.state.name])
  }
}

// ---------------------------------------------------------------- rewards

/** The award of a target: the wished one, or the first one if the wish isn't offered any more. */
function prizeOf(player: Player, id: number, { reward, optional = [] }: LineTargetRow): readonly Reward[] {
  // A fixed reward goes before the wish; a target with neither reward nor options gives nothing.
  const wished = optional.find(([code]) => code === player.get(id, wish)) ?? optional[0]
  return reward ?? (wished ? [wished] : [])
}

/** Marks lines as claimed and gives their awards. */
function claimLines(player: Player, id: number, due: readonly LineRow[]): readonly Reward[] {
  // Only marks and collects: the caller has to hand the returned awards to the player.
  player.set(id, Object.fromEntries(due.map(({ cid }) => [LinePlace.line + cid, 1])))
  return due.flatMap(({ reward }) => reward)
}

function claimTargets(player: Player, id: number, due: readonly LineTargetRow[]): readonly Reward[] {
  player.set(id, Object.fromEntries(due.map(({ cid }) => [LinePlace.target + cid, 1])))
  return due.flatMap((row) => prizeOf(player, id, row))
}

function choose(player: Player, id: number, code: number): void {
  // The options of the last target decide which wishes are valid.
  const last = rowsOf<LineTargetRow>(id, 'Achieve1').at(-1)
  if (!last?.optional?.some(([offered]) => offered === code)) {
    player.refuse(Tip.unknownRequest)
  }
  // A first wish is accepted at any time. Changing it is possible only until the last target is
  // reached, so the award can't be swapped when it is ready or taken.
  if (player.get(id, wish) && targetState(player, id)(last) !== Claim.pending) {
    player.refuse(Tip.alreadyTaken)
  }
  player.set(id, { [wish]: code })
}

/** Begins a new board. All keys are sent, since the client removes the old board's values. */
function renew(player: Player, id: number, number: number): void {
  // Lines and targets have their own offsets, so that equal cids don't collide with each other or
  // with the cells. The wish is cleared as well and must be chosen again before the next draw.
  const lines = rowsOf<LineRow>(id, 'Ligature1').map(({ cid }) => LinePlace.line + cid)
  const targets = rowsOf<LineTargetRow>(id, 'Achieve1').map(({ cid }) => LinePlace.target + cid)
  player.set(id, {
    ...Object.fromEntries([...cells, ...lines, ...targets, wish].map((key) => [key, 0])),
    [now_lun]: number,
    [phase]: startDayOf(player.world, player.state.nid, PLAN),
  })
}

/** Begins the next board, after the open awards of the old one were paid. */
function next(player: Player, id: number): void {
  const lines = rowsOf<LineRow>(id, 'Ligature1')
  // Full lines are enough to go on; their awards needn't have been claimed.
  if (fullLines(player, id).length < lines.length) {
    player.refuse(Tip.notReached)
  }
  const isDue = (state: Claim) => state === Claim.ready
  // Has to come before the renewal, which clears the cells and marks that decide what is ready,
  // and the wish that decides the award of a target.
  const left = [
    ...claimLines(
      player,
      id,
      lines.filter((row) => isDue(lineState(player, id)(row))),
    ),
    ...claimTargets(
      player,
      id,
      rowsOf<LineTargetRow>(id, 'Achieve1').filter((row) => isDue(targetState(player, id)(row))),
    ),
  ]
  renew(player, id, player.get(id, now_lun) + 1)
  // Nothing is awarded if the player had claimed everything before.
  if (left.length > 0) {
    player.award(0, left)
  }
}

export const lineBoard: EventRules = {
  kind: 40,
  plans: [PLAN],
  day(player, id) {
    tokensOfDay(TOKEN)(player)
    // The board number is 0 only before the first board, so later days leave a board in progress
    // alone.
    if (!player.get(id, now_lun)) {
      renew(player, id, 1)
    }
  },
  // Names every line and target whatever its state; the claim itself works out which are due.
  unclaimed: (_, id) => [
    ...rowsOf<LineRow>(id, 'Ligature1').map(({ cid: key }) => ({ action: Act.line, key })),
    ...rowsOf<LineTargetRow>(id, 'Achieve1').map(({ cid: key }) => ({ action: Act.target, key })),
  ],
  act(player, id, { action, key = 0 }) {
    const isNamed = ({ cid }: { cid: number }) => cid === key
    if (action === Act.draw) {
      draw(player, id, key)
    } else if (action === Act.line) {
      const due = dueTargets(player, rowsOf<LineRow>(id, 'Ligature1'), lineState(player, id), isNamed)
      player.award(0, claimLines(player, id, due))
    } else if (action === Act.target) {
      const due = dueTargets(player, rowsOf<LineTargetRow>(id, 'Achieve1'), targetState(player, id), isNamed)
      player.award(0, claimTargets(player, id, due))
    } else if (action === Act.wish) {
      choose(player, id, key)
    } else if (action === Act.next) {
      next(player, id)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id) => rewardOf(drawOne(world, pool(id))),
}
