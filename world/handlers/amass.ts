/*
 * Lets a player gather spirit energy in portions whose size depends on his stage and a privilege.
 * The request checks the day's limit, takes the price and counts the portions before `gather` pays
 * them out. `gather` itself checks and counts nothing towards that limit, so other callers, such
 * as the ads, must do their own counting.
 */
import { Ask, Tell } from '../../proto'
import { MOST_PORTIONS, portionAt, RICHER } from '../../src/home/rules'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { achieve } from '../measures'
import { ModuleId } from '../modules'
import { privilegeOf, stageOf, vipOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { LUCK } from '../tables/home/amass'
import { Period, tally } from './counts'

const AMASS = ModuleId.JulingModel
const TIMES = 2

const portion = (player: Player): Reward =>
  portionAt(cfg.get('Amass'), stageOf(player), privilegeOf(player, RICHER)) ?? player.refuse(Tip.notOpen)

/** Gives a number of portions, each with its own random multiple. */
export function gather(player: Player, times: number): void {
  const [code, count] = portion(player)
  const multiple = Array.from({ length: times }, () => {
    const chance = player.world.random()
    // The first row whose bound lies above the random number wins, so the bounds in `LUCK` must
    // ascend. With bounds of 0.5 and 0.8, 0.6 takes the second row; a number above all bounds
    // gives the multiple 1.
    return LUCK.find(([below]) => chance < below)?.[1] ?? 1
  })
  // Each portion is rounded by itself and stays a separate entry, so that gains and multiples
  // match by position in the message.
  const gains = multiple.map((one): Reward => [code, Math.round(count * one)])
  player.give(gains)
  achieve(player, 'amass', times)
  const data = gains.map(([key, value]) => ({ key, value: String(value) }))
  player.pushLast(Tell.gatheredSpirit, { type: ResAwardType.CommonWin, data, multiple: multiple.map(String) })
}

/** Spirit energy that the player gathers in portions: a few a day are free. */
export const amass = part({
  name: 'amass',
  requests: {
    [Ask.gatherSpirit](player, { cnt }) {
      const { free_time, amass_limit, amass_cost } = cfg.get('Amass').get('Config')
      const done = player.get(AMASS, TIMES)
      const most = amass_limit + (cfg.get('Vip').get('Vip').get(vipOf(player))?.amass ?? 0)
      const isFree = done < free_time
      // While free portions are left, only one may be gathered at a time, so a request never mixes
      // free and paid ones. With a limit of 20 and 18 done, 2 more pass and 3 are refused.
      if (!Number.isInteger(cnt) || cnt < 1 || cnt > (isFree ? 1 : MOST_PORTIONS) || done + cnt > most) {
        player.refuse(Tip.soldOut)
      }
      if (!isFree) {
        player.pay([[amass_cost[0], amass_cost[1] * cnt]])
      }
      tally(player, [AMASS, TIMES], cnt, Period.day)
      gather(player, cnt)
    },
  },
})
