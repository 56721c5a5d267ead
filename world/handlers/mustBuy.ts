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
const WEEK = 7
const OFFERED = 5

const rowsOf = (round: number) => cfg.get('Welfare').get('Mustbuy').get(round)?.values ?? []

/** Sends the state of the round. A new round begins without purchases. */
function begin(player: Player): void {
  const days = openDaysOf(player) - 1
  const day = days % WEEK
  const week = Math.floor(days / WEEK)
  const round = 1 + (week % MUST_BUY_ROUNDS)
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
    const row = rowsOf(player.get(MUST_BUY, Keys.round)).find(({ cid }) => cid === id)
    const isOffered = player.get(MUST_BUY, Keys.open) === 1 && row && row.day <= player.get(MUST_BUY, Keys.day)
    return isOffered ? { counts: [[MUST_BUY, id]] } : undefined
  },
})
