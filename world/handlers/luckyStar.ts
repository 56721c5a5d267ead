import { DAY } from '../../src/app/spans'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { isRunning, roundOf } from '../eventRounds'
import type { EventPlan } from '../events'
import { ModuleId } from '../modules'
import { type Player, wholeCount } from '../Player'
import { part } from '../part'
import { STAR_LEVELS } from '../tables/events/luckyStar'
import { forget, type Place, purchasesOf } from './counts'

declare module '../Player' {
  interface State {
    /** the round of the shop that the player has last seen */
    luckyStar?: number
  }
}

const STAR = ModuleId.FuXingLaiLinModel
const [END, LEVEL] = [1, 2]
/** the shop stays for some days, and returns with better packs */
const PLAN: EventPlan = { id: STAR, days: 5, since: 1 }

const roundNow = ({ world, state }: Player) => roundOf(world, state.nid, PLAN)
const levelOf = (cycle: number): number => Math.min(STAR_LEVELS, cycle)
const chargesOf = (level: number): readonly number[] =>
  cfg
    .get('Rankingact')
    .get('GoodStarShop')
    .get(level)
    ?.values.map(({ recharge_id }) => recharge_id) ?? []

/** Opens the shop; in a new round its packs can be bought again. */
function open(player: Player): void {
  const { cycle, end } = roundNow(player)
  if (player.state.luckyStar !== cycle) {
    const all = Array.from({ length: STAR_LEVELS }, (_, at) => chargesOf(at + 1)).flat()
    const bought = all.filter((charge) => player.get(STAR, charge) > 0)
    forget(
      player,
      bought.flatMap((charge): Place[] => [[STAR, charge], purchasesOf(charge)]),
    )
    player.state.luckyStar = cycle
  }
  player.set(STAR, { [END]: end, [LEVEL]: levelOf(cycle) })
}

/** The shop of the lucky star. */
export const luckyStar = part({
  name: 'luckyStar',
  isOnlyShown: true,
  login: open,
  day(player) {
    if (player.isOnline) {
      open(player)
    }
  },
  sells(player, { id }) {
    const round = roundNow(player)
    const isOffered = isRunning(player.world, round) && chargesOf(levelOf(round.cycle)).includes(id)
    return isOffered ? { counts: [[STAR, id]] } : undefined
  },
  texts: {
    /** "luckystar 2": begins a new round with the packs of level 2 */
    luckystar(player, [level = '']) {
      const start = midnightOf(player.world.today())
      const round = { start, end: start + PLAN.days * DAY, cycle: wholeCount(player, level) }
      player.common('eventRounds')[PLAN.id] = round
      delete player.state.luckyStar
      open(player)
    },
  },
})
