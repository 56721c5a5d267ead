// The grab for treasure: all servers that play together fill one vessel of luck.
import { DuoBaoVal, type GrabConfig, isWithin } from '../../src/events/draws/grab/DuoBaoModel'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { midnightOf } from '../days'
import { answerDraw, awardDraws, DrawTip, drawOne, drawPrizes, payDraws, rewardOf, tokensOfDay } from '../draws'
import { type EventRules, eventTable } from '../events'
import { neighbours } from '../neighbours'
import { type Player, Tip } from '../Player'
import { advance } from '../races'
import { GRAB } from '../tables/events/draws/grab'
import { tokenOf } from '../tables/events/draws/pools'
import { addPoints } from './prayTargets'
import { grabRace } from './races'

declare module '../Commons' {
  interface Commons {
    /** event -> how much luck is in its vessel, and when others were last at it */
    grabLuck: { [id: number]: { value: number; at: number } }
  }
}

const [DRAW, POLL, SERVERS] = [1, 2, 3]
const TOKEN = tokenOf(29)
/** seconds in which the others bring one more */
const PACE = 8

const config = (id: number): GrabConfig => eventTable(id, 'Config')
const pool = (id: number): readonly PrizeRow[] => eventTable(id, 'Treasure1').values
const isBig = ({ radio }: PrizeRow): boolean => radio === PrizeClass.biggest

/** What is in the vessel now; the others never empty it before the eyes of a player. */
function vesselOf({ world, state }: Player, id: number) {
  const [home = state.nid] = neighbours(world, state.nid)
  const vessels = world.common('grabLuck', home)
  const now = world.now()
  vessels[id] ??= { value: Math.floor(world.random() * 60), at: now }
  const vessel = vessels[id] as { value: number; at: number }
  const more = Math.floor((now - vessel.at) / PACE)
  if (more > 0) {
    vessel.value = Math.min(vessel.value + more, (config(id).baodi ?? 1) - 1)
    vessel.at = now
  }
  return vessel
}

function tellLuck(player: Player, id: number): void {
  const { value } = vesselOf(player, id)
  if (player.get(id, DuoBaoVal.Keys.luck) !== value) {
    player.set(id, { [DuoBaoVal.Keys.luck]: value })
  }
}

function draw(player: Player, id: number, key?: number): void {
  const { time, baodi = 1, skip_2 = 0 } = config(id)
  const now = player.world.now()
  if (!isWithin(time, now - midnightOf(player.world.today()))) {
    player.refuse(DrawTip.closed)
  }
  const count = payDraws(player, TOKEN, key)
  const vessel = vesselOf(player, id)
  const luck = { value: vessel.value, most: baodi, isBig, beginsAnew: true }
  const prizes = drawPrizes(player.world, pool(id), count, { luck })
  vessel.value = luck.value % baodi
  tellLuck(player, id)
  awardDraws(player, id, prizes)
  addPoints(player, skip_2, count)
  advance(player, grabRace, count)
}

export const grab: EventRules = {
  kind: 29,
  plans: [{ id: GRAB, weight: 50, days: 7, since: 1 }],
  day: tokensOfDay(TOKEN),
  act(player, id, { action, key }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === POLL) {
      tellLuck(player, id)
    } else if (action === SERVERS) {
      answerDraw(player, id, neighbours(player.world, player.state.nid), SERVERS)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id) => rewardOf(drawOne(world, pool(id))),
}
