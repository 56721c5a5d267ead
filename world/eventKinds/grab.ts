// The grab for treasure, in which neighbouring servers share one counter for the big prize.

import { MINUTE } from '../../src/app/spans'
import { DuoBaoVal, type GrabConfig, isWithin } from '../../src/events/draws/grab/DuoBaoModel'
import { POLL, SERVERS } from '../../src/events/draws/grab/rules'
import { DRAW } from '../../src/events/draws/rules'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { GENERAL_PRIZE, Yunying49Val } from '../../src/events/draws/weekGrab/WeekGrabModels'
import { castOf } from '../cast/cast'
import { isUp } from '../cast/people'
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
import { tellWins } from '../eventWins'
import { hostOf, neighbours } from '../neighbours'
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

declare module '../Commons' {
  interface Commons {
    /** event -> value of the counter, the time of its last update, and that of the last draw for which the cast rests */
    grabLuck: { [id: number]: { value: number; at: number; drawn?: number } }
  }
}

/** seconds in which the cast adds one draw */
const PACE = 8
/** The cast takes the big prize at this share of the counter, so that no player can wait for its end. */
const RUSH = 0.75
/** For so long after a draw the cast leaves the counter to a player who has drawn as often as the cast leaves open. */
const REST = 10 * MINUTE
/** key of the server alone: the player's draws since his last big prize */
const OWN = 3

const config = (id: number): GrabConfig => eventTable(id, 'Config')
const isBig = ({ radio }: PrizeRow): boolean => radio === PrizeClass.biggest
/** the value at which the cast takes the big prize */
const limitOf = (id: number): number => Math.ceil(RUSH * (config(id).baodi ?? 1))

/** Whether anybody can draw at this hour. */
const isOpen = (world: World, id: number): boolean => isWithin(config(id).time, world.now() - midnightOf(world.today()))

/** The prizes of a round. The general prize in the table stands for that of the plan. */
function poolOf(world: World, nid: number, plan: EventPlan): readonly PrizeRow[] {
  const sheet = eventTable(plan.id, `Treasure${phaseOf(world, nid, plan)}`)
  const { cycle } = roundOf(world, nid, plan)
  const rows: readonly PrizeRow[] = (plan.cycles ? sheet.get(contentCycle(plan, cycle)) : sheet).values
  return rows.map((row) => (row.award === GENERAL_PRIZE && plan.prize ? { ...row, award: plan.prize } : row))
}

/** Lets a role of the cast win the big prize, so that players see why the counter has fallen. */
function takeBig({ world, state }: Player, plan: EventPlan): void {
  const others = castOf(world, state.nid).filter(isUp)
  const winner = others[Math.floor(world.random() * others.length)]
  const big = poolOf(world, state.nid, plan).find(isBig)
  if (winner && big) {
    tellWins(winner, plan.id, [rewardOf(big)])
  }
}

/**
 * Returns the common counter with the draws of the cast, which also wins the big prize and sets it back. A player who only waits
 * until the counter is nearly full must not win more often than others.
 */
function vesselOf(player: Player, plan: EventPlan) {
  const { world, state } = player
  const { id } = plan
  const vessels = world.common('grabLuck', hostOf(world, state.nid))
  const now = world.now()
  vessels[id] ??= { value: Math.floor(world.random() * 60), at: now }
  const vessel = vessels[id]
  const more = Math.floor((now - vessel.at) / PACE)
  if (more > 0) {
    vessel.at = now
  }
  if (isOpen(world, id) && now - (vessel.drawn ?? 0) >= REST) {
    const limit = limitOf(id)
    if (vessel.value + more >= limit) {
      takeBig(player, plan)
    }
    vessel.value = (vessel.value + more) % limit
  }
  return vessel
}

/** The luck with which the player draws: the common counter, and at least as much as he has drawn without a big prize. */
const luckOf = (player: Player, plan: EventPlan): number =>
  Math.max(vesselOf(player, plan).value, player.get(plan.id, OWN))

function tellLuck(player: Player, plan: EventPlan): void {
  const value = luckOf(player, plan)
  if (player.get(plan.id, DuoBaoVal.Keys.luck) !== value) {
    player.set(plan.id, { [DuoBaoVal.Keys.luck]: value })
  }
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

function draw(player: Player, { kind, plan, isLimited = false, ranking, earn }: Grab, key?: number): void {
  const { id } = plan
  const { world, state } = player
  const { baodi = 1 } = config(id)
  if (!isOpen(world, id)) {
    player.refuse(DrawTip.closed)
  }
  const pool = poolOf(world, state.nid, plan)
  const luck = { value: luckOf(player, plan), most: baodi, isBig, beginsAnew: true }
  const keyOf = ({ cid = 0 }: PrizeRow) => Yunying49Val.won + cid
  const left = leftBy<PrizeRow>((row) => player.get(id, keyOf(row)))
  // as many as are left
  const prizes = drawAndPay(player, [tokenOf(kind), 1], key, (most) =>
    drawPrizes(world, pool, most, { luck, ...(isLimited && { left }) }),
  )
  const count = prizes.length || player.refuse(Tip.soldOut)
  for (const row of isLimited ? new Set(prizes) : []) {
    player.set(id, { [keyOf(row)]: player.get(id, keyOf(row)) + prizes.filter((one) => one === row).length })
  }
  const last = prizes.map(isBig).lastIndexOf(true)
  // a player who has all big prizes leaves the next one to others
  const after = (value: number) => (last < 0 ? Math.min(value + count, baodi - 1) : count - 1 - last)
  const own = pool.some((row) => isBig(row) && left(row) > 0) ? after(player.get(id, OWN)) : 0
  player.set(id, { [OWN]: own })
  const vessel = vesselOf(player, plan)
  vessel.value = after(vessel.value)
  if (own > baodi - limitOf(id)) {
    vessel.drawn = world.now()
  }
  tellLuck(player, plan)
  awardDraws(player, id, prizes)
  earn(player, count)
  tellOwnPlace(player, ranking)
}

const grabBy = (way: Grab): EventRules => ({
  kind: way.kind,
  plans: [way.plan],
  ranking: way.ranking,
  day(player, id) {
    tokensOfDay(tokenOf(way.kind))(player)
    if (way.plan.cycles) {
      player.set(id, { [Yunying49Val.Keys.phase]: startDayOf(player.world, player.state.nid, way.plan) })
    }
  },
  catchUp: (player) => tellLuck(player, way.plan),
  act(player, id, { action, key }) {
    if (action === DRAW) {
      draw(player, way, key)
    } else if (action === POLL) {
      tellLuck(player, way.plan)
    } else if (action === SERVERS) {
      answerDraw(player, id, neighbours(player.world, player.state.nid), SERVERS)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id) =>
    isOpen(world, id) ? rewardOf(drawOne(world, poolOf(world, world.servers[0]?.id ?? 0, way.plan))) : undefined,
})

const WEEK = { days: 7, since: 2, cycles: 2 } as const

export const grab = grabBy({
  kind: 29,
  plan: { id: GRAB, weight: 50, days: 7, since: 1 },
  ranking: GRAB_RANK,
  earn(player, draws) {
    addPoints(player, config(GRAB).skip_2 ?? 0, draws)
    advance(player, grabRace, draws)
  },
})
const ofWeek = { ranking: WEEK_RANK, earn: earnByDraws } as const
export const weekGrab = grabBy({ kind: 32, plan: { ...WEEK, id: WEEK_GRAB, weight: 60 }, ...ofWeek })
export const boardGrab = grabBy({
  kind: 49,
  plan: { ...WEEK, id: BOARD_GRAB, weight: 55, prize: BOARD_PRIZE },
  isLimited: true,
  ...ofWeek,
})
