/*
 * Answers a request for one or ten draws: it checks the number and the opening, settles the price,
 * draws from the season's pool and hands out the prizes. The counter for sure prizes is kept in
 * the same module values as the time of the last free draw.
 */
import { Ask } from '../../proto'
import { FindBabyVal } from '../../src/events/findBaby/FindBabyModel'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { isOpen } from '../openings'
import { Tip } from '../Player'
import { part } from '../part'
import { uiidOf } from '../views'
import { awardHunt, drawHunt, priceOf, SureCounter, surePrize } from './hunt/drawing'
import { seasonPool } from './hunt/treasures'

const BONDS = ModuleId.FindBabyModel
const AT_ONCE: readonly number[] = [1, 10]
const { Keys } = FindBabyVal

/** Draws from the season's pool of treasures. */
export const findBaby = part({
  name: 'findBaby',
  requests: {
    [Ask.findBaby](player, { cnt }) {
      if (!AT_ONCE.includes(cnt)) {
        player.refuse(Tip.unknownRequest)
      }
      if (!isOpen(player, uiidOf('FindBabyPage'))) {
        player.refuse(Tip.notOpen)
      }
      const rules = cfg.get('Fairyland').get('Config')
      const [now, last] = [player.world.now(), player.get(BONDS, Keys.free_num)]
      // Only a single draw can be free, at first or once cd_time has passed: with last = 1000 and
      // cd_time = 100, from 1100 on. A paid draw doesn't restart the waiting time.
      if (cnt === 1 && (last === 0 || last + rules.cd_time <= now)) {
        player.set(BONDS, { [Keys.free_num]: now })
      } else {
        player.pay(priceOf(rules.com_cost, cnt))
      }
      const pool = seasonPool(player, 'Pool_h')
      const counter = new SureCounter(rules, player.get(BONDS, Keys.count_num), player.get(BONDS, Keys.mini_num))
      const prizes = drawHunt(player, pool, cnt, () => (counter.next() ? surePrize(player, pool) : undefined))
      // The callback above moves the counter on, so its values are saved only after drawHunt.
      player.set(BONDS, { [Keys.count_num]: counter.count, [Keys.mini_num]: counter.mini })
      awardHunt(player, ResAwardType.CommonWin, prizes)
    },
  },
})
