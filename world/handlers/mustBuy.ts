import { WEEK_DAYS } from '../../src/app/spans'
import { ActChaoZhiVal } from '../../src/commerce/gifts/mustBuy'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { ModuleId } from '../modules'
import { openDaysOf } from '../openings'
import type { Player } from '../Player'
import { part } from '../part'
import { MUST_BUY_DAYS, MUST_BUY_ROUNDS } from '../tables/commerce/packs'
import { forget, type Place, purchasesOf } from './counts'

declare module '../Player' {
  interface State {
    /** the server's week whose round the player has */
    mustBuyWeek?: number
  }
}

const MUST_BUY = ModuleId.ActChaoZhiModel
const { Keys } = ActChaoZhiVal
/** days between two rounds, and days for which a round's packs are offered */
const OFFERED = 5

const rowsOf = (round: number) => cfg.get('Welfare').get('Mustbuy').get(round)?.values ?? []

/** The server's week and its day, both from 0, and the week's round. */
function roundNow(player: Player) {
  const days = openDaysOf(player) - 1
  const week = Math.floor(days / WEEK_DAYS)
  return { week, day: days % WEEK_DAYS, round: 1 + (week % MUST_BUY_ROUNDS) }
}

/** Sends the state of the round. A new round begins without purchases. */
function begin(player: Player): void {
  const { week, day, round } = roundNow(player)
  // compares weeks, since rounds repeat and the player may return in the same round
  if (player.state.mustBuyWeek !== week) {
    player.state.mustBuyWeek = week
    const places = rowsOf(round).flatMap(({ cid }): Place[] => [[MUST_BUY, cid], purchasesOf(cid)])
    forget(player, places)
  }
  player.set(MUST_BUY, {
    [Keys.round]: round,
    [Keys.day]: Math.min(day + 1, MUST_BUY_DAYS),
    [Keys.open]: Number(day < OFFERED),
    [Keys.end_time]: midnightOf(player.world.today() + OFFERED - day),
  })
}

/** Weekly rounds of packs, with new ones every day. */
export const mustBuy = part({
  name: 'mustBuy',
  day: begin,
  sells(player, { id }) {
    // a late payment is for the round in which the pack was ordered
    const { day, round } = roundNow(player)
    const row = rowsOf(round).find(({ cid }) => cid === id)
    return row && day < OFFERED && row.day <= day + 1 ? { counts: [[MUST_BUY, id]] } : undefined
  },
})
