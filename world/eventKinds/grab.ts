// The grab for treasure, in which neighbouring servers share a ranking. A player's own draws lead to the big prize.

import { DuoBaoVal, type GrabConfig, isWithin } from '../../src/events/draws/grab/DuoBaoModel'
import { POLL, SERVERS } from '../../src/events/draws/grab/rules'
import { DRAW } from '../../src/events/draws/rules'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { GENERAL_PRIZE, Yunying49Val } from '../../src/events/draws/weekGrab/WeekGrabModels'
import { midnightOf } from '../days'
import {
  answerDraw,
  awardDraws,
  DrawTip,
  drawAndPay,
  drawOne,
  drawPrizes,
  leftBy,
  rewardOf,
  tokensOfDay,
} from '../draws'
import { contentCycle, phaseOf, roundOf, startDayOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { neighbours } from '../neighbours'
import { type Player, Tip } from '../Player'
import { advance } from '../races'
import { tellOwnPlace } from '../ranks'
import { GRAB } from '../tables/events/draws/grab'
import { tokenOf } from '../tables/events/draws/pools'
import { BOARD_GRAB, BOARD_PRIZE, WEEK_GRAB } from '../tables/events/draws/weekGrab'
import { GRAB_RANK, WEEK_RANK } from '../tables/races'
import type { World } from '../World'
import { addPoints } from './prayTargets'
import { earnByDraws, grabRace } from './races'

/**
 * The event value that carries luck from one draw request to the next.
 */
const { luck: LUCK } = DuoBaoVal.Keys

const config = (id: number): GrabConfig => eventTable(id, 'Config')
const isBig = ({ radio }: PrizeRow): boolean => radio === PrizeClass.biggest

/** Whether anybody can draw at this hour. */
const isOpen = (world: World, id: number): boolean => isWithin(config(id).time, world.now() - midnightOf(world.today()))

/** The prizes of a round. The general prize in the table stands for that of the plan. */
function poolOf(world: World, nid: number, plan: EventPlan): readonly PrizeRow[] {
  // The round's phase is part of the sheet name, so phase 2 reads Treasure2. With cycles the sheet
  // is nested by content cycle; without them it holds the rows directly.
  const sheet = eventTable(plan.id, `Treasure${phaseOf(world, nid, plan)}`)
  const { cycle } = roundOf(world, nid, plan)
  const rows: readonly PrizeRow[] = (plan.cycles ? sheet.get(contentCycle(plan, cycle)) : sheet).values
  // A replaced row is a copy, so the shared table keeps its general prize for the other plans.
  return rows.map((row) => (row.award === GENERAL_PRIZE && plan.prize ? { ...row, award: plan.prize } : row))
}

interface Grab {
  readonly kind: number
  readonly plan: EventPlan
  /** whether a player can win each prize only a number of times */
  readonly isLimited?: boolean
  /** id of the ranking that counts the draws */
  readonly ranking: number
  /** counts the draws for targets and rankings */
  earn(player: Player, draws: number): void
}

/**
 * Draws once or several times for one variant. The hour is checked before anything is paid, and
 * whatever follows the payment works with the prizes really drawn, not with the number asked for.
 */
function draw(player: Player, { kind, plan, isLimited = false, ranking, earn }: Grab, key?: number): void {
  const { id } = plan
  const { world, state } = player
  if (!isOpen(world, id)) {
    player.refuse(DrawTip.closed)
  }
  const pool = poolOf(world, state.nid, plan)
  // The object is handed to drawPrizes, and its value is read back afterwards to be stored.
  // Without baodi in Config the bound is 1.
  const luck = { value: player.get(id, LUCK), most: config(id).baodi ?? 1, isBig, beginsAnew: true }
  const keyOf = ({ cid = 0 }: PrizeRow) => Yunying49Val.won + cid
  // Reads the stored wins of a row; it reaches drawPrizes only for a limited variant.
  const left = leftBy<PrizeRow>((row) => player.get(id, keyOf(row)))
  // as many as are left
  const prizes = drawAndPay(player, [tokenOf(kind), 1], key, (most) =>
    drawPrizes(world, pool, most, { luck, ...(isLimited && { left }) }),
  )
  // An empty result means that nothing was left to win, so the request ends here and neither luck
  // nor points change.
  const count = prizes.length || player.refuse(Tip.soldOut)
  player.set(id, { [LUCK]: luck.value })
  // The set visits each distinct row once, while the filter counts its repeats. With one earlier
  // win of A, the prizes A, A, B store 3 for A; without the set both would be added twice, which
  // makes 5. Rows are compared as objects, so the prizes have to come from a single pool.
  for (const row of isLimited ? new Set(prizes) : []) {
    player.set(id, { [keyOf(row)]: player.get(id, keyOf(row)) + prizes.filter((one) => one === row).length })
  }
  awardDraws(player, id, prizes)
  // Points and ranking are updated before the player is told the new place.
  earn(player, count)
  tellOwnPlace(player, ranking)
}

/**
 * Builds the event rules of a variant; the variants differ only in the values of their Grab.
 */
const grabBy = (way: Grab): EventRules => ({
  kind: way.kind,
  plans: [way.plan],
  ranking: way.ranking,
  day(player, id) {
    tokensOfDay(tokenOf(way.kind))(player)
    if (way.plan.cycles) {
      // Keeps the first day of the round with the player's values, which only plans with cycles
      // need.
      player.set(id, { [Yunying49Val.Keys.phase]: startDayOf(player.world, player.state.nid, way.plan) })
    }
  },
  act(player, id, { action, key }) {
    if (action === DRAW) {
      draw(player, way, key)
    } else if (action === SERVERS) {
      // The list of neighbouring servers goes out as the answer to a draw would, marked with its
      // own action.
      answerDraw(player, id, neighbours(player.world, player.state.nid), SERVERS)
    } else if (action !== POLL) {
      // the luck is sent with each draw, so a poll finds nothing new
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id) =>
    isOpen(world, id) ? rewardOf(drawOne(world, poolOf(world, world.servers[0]?.id ?? 0, way.plan))) : undefined,
})

/**
 * Shared timing of the two weekly variants. Since cycles is set, their pools are looked up by
 * content cycle.
 */
const WEEK = { days: 7, since: 2, cycles: 2 } as const

export const grab = grabBy({
  kind: 29,
  plan: { id: GRAB, weight: 50, days: 7, since: 1 },
  ranking: GRAB_RANK,
  // Draws count both as points and as progress in the race.
  earn(player, draws) {
    addPoints(player, config(GRAB).skip_2 ?? 0, draws)
    advance(player, grabRace, draws)
  },
})
/**
 * Both weekly variants name the same ranking and the same way to earn.
 */
const ofWeek = { ranking: WEEK_RANK, earn: earnByDraws } as const
export const weekGrab = grabBy({ kind: 32, plan: { ...WEEK, id: WEEK_GRAB, weight: 60 }, ...ofWeek })
export const boardGrab = grabBy({
  kind: 49,
  plan: { ...WEEK, id: BOARD_GRAB, weight: 55, prize: BOARD_PRIZE },
  isLimited: true,
  ...ofWeek,
})
