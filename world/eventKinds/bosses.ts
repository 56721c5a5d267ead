/*
 * Lets a player send three line-ups against three bosses and turns the damage into points of a
 * race. The line-ups and the best damage for each boss are kept in the player's values for the
 * event: catchUp fills in the defaults, swap exchanges two line-ups, and a fight raises the best
 * results. Only the gain over the stored results is passed on to bossRace, on which bossRank is
 * built.
 */
import { BossAct, type BossRow, Yunying46Val } from '../../src/events/luck/boss/Yunying46Model'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { damageOf } from '../handlers/battle'
import { endFights } from '../handlers/dungeons/ground'
import { type Player, Tip } from '../Player'
import { advance } from '../races'
import { BOSS_RANK, BOSSES } from '../tables/events/luck/bosses'
import { raceIn, rankedBy } from './races'

const { Form1, Form2, Form3, Boss1, Boss2, Boss3 } = Yunying46Val.Keys
const TEAMS = [Form1, Form2, Form3] as const
const DAMAGE = [Boss1, Boss2, Boss3] as const

const RANK_PLAN: EventPlan = { id: BOSS_RANK, weight: 35, days: 7, since: 1 }
export const bossRace = raceIn(RANK_PLAN, 'bosses', 3_000_000)
export const bossRank = rankedBy(bossRace, RANK_PLAN, 27)

/** Fights the bosses. Only damage above the best result so far counts for the ranking. */
function strike(player: Player, id: number, told: Parameters<typeof endFights>[2]): void {
  const lineUps = TEAMS.map((key) => player.get(id, key))
  // A line-up that has no formation, or an empty one, is refused before a fight begins.
  if (!lineUps.every((lineUp) => (player.state.formations[lineUp]?.formation_data.length ?? 0) > 0)) {
    player.refuse(Tip.squadsNotFilled)
  }
  const bosses: readonly BossRow[] = eventTable(id, 'Befall').values
  // Bosses and line-ups are matched by position, and the results below are read in the same order.
  // Reordering one of the lists would credit damage to the wrong boss.
  const orders = bosses.map(({ fight }, at) => ({ fightId: fight, lineUp: lineUps[at] ?? 0 }))
  const fights = endFights(player, orders, told) ?? []
  // A fight without a result counts as 0, which leaves the old best in place.
  const best = DAMAGE.map((key, at) => {
    const fight = fights[at]
    return [key, Math.max(player.get(id, key), fight ? Math.round(damageOf(fight)) : 0)] as const
  })
  // The gain has to be summed before the new results are stored, or it would come out as 0. With
  // bests of 100, 200 and 300 and new damage of 150, 180 and 400, the stored values become 150,
  // 200 and 400, and the race advances by 150.
  const more = best.reduce((sum, [key, damage]) => sum + damage - player.get(id, key), 0)
  player.set(id, Object.fromEntries(best))
  advance(player, bossRace, more)
}

function swap(player: Player, id: number, one: number, other: number): void {
  // Both keys come from the request. Without this check a swap could move other values of the
  // event, such as the best damage, into a line-up.
  const places: readonly number[] = TEAMS
  if (!places.includes(one) || !places.includes(other)) {
    player.refuse(Tip.unknownRequest)
  }
  // Both values are read before the write, so no temporary copy is needed. Swapping a place with
  // itself changes nothing.
  player.set(id, { [one]: player.get(id, other), [other]: player.get(id, one) })
}

/** Three line-ups fight three bosses that can't be beaten, for damage. */
export const bosses: EventRules = {
  kind: 46,
  plans: [{ id: BOSSES, weight: 40, days: 7, since: 1 }],
  catchUp(player, id) {
    // The first line-up stands for all three: once it is set, the defaults aren't written again,
    // so the player's own arrangement stays.
    if (!player.get(id, Form1)) {
      player.set(id, Yunying46Val._default)
    }
  },
  act(player, id, { action, key = 0, value, verify_data }) {
    if (action === BossAct.fight) {
      strike(player, id, verify_data)
    } else if (action === BossAct.swap) {
      swap(player, id, key, Number(value))
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
}
