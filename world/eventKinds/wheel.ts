/*
 * Runs a wheel on which the player must choose a wish before drawing. The chosen candidate joins
 * the ordinary prizes in the pool, and the other candidates stay out of it. A draw is paid, made
 * against the stored counters and written back to them, and only then awarded and answered.
 * Targets are claimed on a separate path.
 */
import { CHOOSE, CLAIM, DRAW } from '../../src/events/draws/rules'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { CANDIDATE, RotaryPlace, RotaryVal, type TurntableRow } from '../../src/events/draws/wheel/RotaryModel'
import {
  answerDraw,
  awardDraws,
  claimTargets,
  DrawTip,
  drawOne,
  drawPrizes,
  leftBy,
  payDraws,
  rewardOf,
  tokensOfDay,
} from '../draws'
import { type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { tokenOf } from '../tables/events/draws/pools'
import { WHEEL } from '../tables/events/draws/wheel'

const { Keys } = RotaryVal
const TOKEN = tokenOf(23)
/** number of the tables with a wish on the wheel */
const WITH_WISH = 1

const prizesOf = (id: number): readonly TurntableRow[] => eventTable(id, `Turntable${WITH_WISH}`).values
const isCandidate = ({ show }: TurntableRow): boolean => show === CANDIDATE

function draw(player: Player, id: number, key?: number): void {
  // A missing wish is refused before anything is paid.
  const wish = player.get(id, Keys.wish) || player.refuse(DrawTip.noWish)
  const count = payDraws(player, TOKEN, key)
  const before = player.get(id, Keys.leiji_count)
  const cameOut = ({ id: prize }: PrizeRow) => player.get(id, RotaryPlace.drawn + prize)
  const isBig = ({ radio }: PrizeRow) => radio === PrizeClass.biggest
  // `value` is the number of draws before this request, so it must be read before the count is
  // raised.
  const luck = { value: before, most: eventTable(id, 'Config').baodi as number, isBig }
  const pool = prizesOf(id).filter((row) => !isCandidate(row) || row.id === wish)
  const prizes = drawPrizes(player.world, pool, count, { left: leftBy(cameOut), luck })
  // A prize drawn several times becomes one entry: with 2 stored and 3 in this draw, it's set to
  // 5. `cameOut` must still read the old counts here, so this comes before `player.set`.
  const counts = Object.fromEntries(
    [...new Set(prizes)].map((row) => [
      RotaryPlace.drawn + row.id,
      cameOut(row) + prizes.filter((one) => one === row).length,
    ]),
  )
  player.set(id, { [Keys.leiji_count]: before + count, ...counts })
  awardDraws(player, id, prizes)
  answerDraw(
    player,
    id,
    prizes.map((row) => row.id),
  )
}

export const wheel: EventRules = {
  kind: 23,
  plans: [{ id: WHEEL, weight: 50, days: 7, since: 1 }],
  day(player, id) {
    tokensOfDay(TOKEN)(player)
    player.set(id, { [Keys.readTag]: WITH_WISH })
  },
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key = 0 }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claimTargets(player, id, eventTable(id, `Reach${WITH_WISH}`).values)
    } else if (action === CHOOSE && prizesOf(id).some((row) => isCandidate(row) && row.id === key)) {
      // Only ids of candidates get here, and a new wish replaces the old one.
      player.set(id, { [Keys.wish]: key })
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  // Without a player there is no wish, so all candidates are in the pool.
  wins: (world, id) => rewardOf(drawOne(world, prizesOf(id))),
}
