/*
 * Pays two kinds of awards for passed stages. The fixed ones are rows of a table, and claimed ids
 * are kept as one comma-separated text, so a row pays once. The lottery goes through its boxes by
 * number: a hatch request fills one of three pools in the player's state, and a claim pays one
 * filled pool and moves on to the next box with empty pools. The client learns the state of the
 * lottery at login and after both requests.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { ExploreVal } from '../../src/home/ExploreVal'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { draw } from '../tables/home/lottery'
import { EXPLORE } from './idleIncome'

type Pool = Message<'Res_Explore_Lottery'>['pool_a']

declare module '../Player' {
  interface State {
    /** the lottery of passed stages: its number, and its three pools */
    lottery: { id: number; pools: [Pool, Pool, Pool] }
  }
}

const { guanka, passExplore, pass_awards } = ExploreVal.Keys

function tell(player: Player): void {
  const { id, pools } = player.state.lottery
  const [pool_a, pool_b, pool_c] = pools
  player.push(Tell.passAwards, { id, pool_a, pool_b, pool_c })
}

/**
 * Requests count pools from 1, so pool 3 is index 2, and 0 or 4 finds nothing and is refused. An
 * empty pool is still an array and passes.
 */
function poolOf(player: Player, poolId: number): Pool {
  return player.state.lottery.pools[poolId - 1] ?? player.refuse(Tip.unknownRequest)
}

const lotteryOf = (player: Player) =>
  cfg.get('Box').get('Box').get(player.state.lottery.id) ?? player.refuse(Tip.notOpen)

/** Returns the ids of the fixed awards for passed stages that the player has claimed. */
export const claimedPasses = (player: Player): string[] => player.text(EXPLORE, pass_awards).split(',').filter(Boolean)

/** Claims a fixed award for passed stages. */
export function claimPass(player: Player, id: number): void {
  const row = cfg.get('Explore').get('Reward').get(id) ?? player.refuse(Tip.unknownRequest)
  const claimed = claimedPasses(player)
  // Claimed ids are text, so the number must be turned into text before the comparison.
  if (player.get(EXPLORE, passExplore) < row.explore || claimed.includes(String(id))) {
    player.refuse(Tip.unknownRequest)
  }
  // Claimed ids 1 and 2 with a new 5 become "1,2,5".
  player.set(EXPLORE, { [pass_awards]: [...claimed, id].join(',') })
  player.award(ResAwardType.CommonWin, row.reward as Reward[])
}

/** Three pools of prizes for every few stages, of which the player takes one. */
export const lottery = part({
  name: 'lottery',
  isOnlyShown: true,
  begin(player) {
    player.state.lottery = { id: 1, pools: [[], [], []] }
  },
  login: tell,
  requests: {
    [Ask.hatchPassAward](player, { pool_id }) {
      const { id } = lotteryOf(player)
      // A filled pool can't be drawn again before the next box.
      if (poolOf(player, pool_id).length > 0) {
        player.refuse(Tip.unknownRequest)
      }
      player.state.lottery.pools[pool_id - 1] = draw(id, player.world.random).map(([key, count]) => ({
        key,
        value: String(count),
      }))
      tell(player)
    },
    [Ask.claimPassAward](player, { pool_id }) {
      const { id, explore = 0 } = lotteryOf(player)
      const pool = poolOf(player, pool_id)
      // The stage must be above the box's number: with 10, stage 10 is refused and 11 passes. A
      // fixed award already accepts the equal number.
      if (pool.length === 0 || player.get(EXPLORE, guanka) <= explore) {
        player.refuse(Tip.notOpen)
      }
      // The prizes stay reachable through pool, while the two pools not taken are dropped.
      player.state.lottery = { id: id + 1, pools: [[], [], []] }
      tell(player)
      player.award(
        ResAwardType.CommonWin,
        pool.map(({ key, value }): Reward => [key, Number(value)]),
      )
    },
  },
})
