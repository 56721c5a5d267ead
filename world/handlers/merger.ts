import { Ask } from '../../proto'
import { cfg } from '../config'
import { sell } from '../ledger'
import { ModuleId } from '../modules'
import { Tip } from '../Player'
import { part } from '../part'

const MERGER = ModuleId.ServerMergerModel
/** the merge that comes next for every server here */
const MERGE = 1

/** Awards of the letter that announces a merge. */
export const merger = part({
  name: 'merger',
  requests: {
    [Ask.claimMergeAward](player, { cid }) {
      const row = cfg.get('Systemopen').get('MergeForetell').get(MERGE)?.get(cid)
      const key = 100 * MERGE + cid
      const award = row?.award ?? player.refuse(Tip.unknownRequest)
      sell(player, { counts: [[MERGER, key]], limit: 1 })
      player.award(0, award)
    },
  },
})
