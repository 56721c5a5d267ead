/*
 * Pays the awards of a merger's message, each once per player. A player claims them by request
 * before the day of the merger; when a day ends on or after it, the rest are settled by mail. Both
 * ways run through the same claim, whose count prevents a second payment.
 */
import { Ask } from '../../proto'
import { cfg } from '../config'
import { sell } from '../ledger'
import { ModuleId } from '../modules'
import { mergeDayOf } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { settle } from './dues'

const MERGER = ModuleId.ServerMergerModel
/** a server is merged at most once */
const MERGE = 1

const rows = () => cfg.get('Systemopen').get('MergeForetell').get(MERGE)

function claim(player: Player, cid: number): void {
  const award = rows()?.get(cid)?.award ?? player.refuse(Tip.unknownRequest)
  // With MERGE 1, award 2 is counted under key 102. The sale comes before the award, so a repeated
  // claim is refused with nothing given.
  sell(player, { counts: [[MERGER, 100 * MERGE + cid]], limit: 1 })
  player.award(0, award)
}

/** Awards of the message that announces a merger of servers. */
export const merger = part({
  name: 'merger',
  dayEnds(player) {
    const { day } = player.facts
    const merge = mergeDayOf(player)
    // players who began later didn't get the message
    if (day > 0 && day < merge && merge <= player.world.today()) {
      settle(player, MERGER)
    }
  },
  owes(player, module) {
    const claims = rows()?.values.map((row) => () => claim(player, row.cid))
    return module === MERGER && claims ? { name: '合服来信', claims } : undefined
  },
  requests: {
    [Ask.claimMergeAward](player, { cid }) {
      const merge = mergeDayOf(player)
      // Infinity means that no merger is planned. On the day of the merger itself claims are
      // closed too.
      if (merge === Number.POSITIVE_INFINITY || merge <= player.world.today()) {
        player.refuse(Tip.notOpen)
      }
      claim(player, cid)
    },
  },
})
