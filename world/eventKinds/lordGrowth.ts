/*
 * Gives awards for the steps a partner has grown, where the partner is the one wished for in the
 * event that Config links to. One number for each ladder row tells how many steps were claimed,
 * and a claim takes all reached steps after it.
 */
import { type AscendRow, ladderKey, stepsOf } from '../../src/events/growth'
import { LordFallVal } from '../../src/events/luck/lordFall/LordFallModel'
import { type EventRules, eventTable } from '../events'
import { grownTo } from '../growth'
import { Tip } from '../Player'
import { LORD_GROWTH } from '../tables/events/luck/lordFall'

/** Awards for the growth of the partner that the player has wished for in another event. */
export const lordGrowth: EventRules = {
  kind: 43,
  plans: [{ id: LORD_GROWTH, weight: 50, days: 7, since: 1 }],
  unclaimed(player, id) {
    const { link } = eventTable(id, 'Config')
    const key = player.get(link, LordFallVal.Keys.wish)
    const rows: readonly AscendRow[] = eventTable(id, 'Ascend').get(key)?.values ?? []
    return rows.map(({ cid }) => ({ key, value: String(cid) }))
  },
  /** Claims all steps up to the first one that isn't reached. */
  act(player, id, { key = 0, value }) {
    // The wish is read anew with each claim, so a request for a partner wished for earlier is
    // refused.
    const wish = player.get(eventTable(id, 'Config').link, LordFallVal.Keys.wish)
    const row: AscendRow =
      (key === wish && eventTable(id, 'Ascend').get(key)?.get(Number(value))) || player.refuse(Tip.unknownRequest)
    const steps = stepsOf(row)
    const claimed = player.get(id, ladderKey(row))
    // Steps must be numbered from 1 in order, as ccid is compared with a count. With 2 claimed and
    // step 5 the first not reached, the index is 4 and steps 3 and 4 are due.
    const open = steps.findIndex(
      ({ ccid, cid, star: [code, level] }) => ccid > claimed && grownTo(player, cid, code) < level,
    )
    const due = steps.slice(claimed, open < 0 ? steps.length : open)
    if (due.length === 0) {
      player.refuse(claimed >= steps.length ? Tip.alreadyTaken : Tip.notReached)
    }
    player.set(id, { [ladderKey(row)]: claimed + due.length })
    player.award(
      0,
      due.flatMap(({ pack }) => pack),
    )
  },
}
