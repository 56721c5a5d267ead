import { PassKeys, TIMED_LADDERS } from '../../../src/commerce/privileges/ladders'
import { part } from '../../part'
import { forget } from '../counts'
import { salesOf } from '../privileges/tracks'

/** Passes that run for a while are sold once a run now: what earlier runs have sold bars nobody from this one. */
export const release = part({
  name: 'release 0.2',
  begin(player) {
    const open = Object.values(TIMED_LADDERS).filter(({ module }) => !player.get(module, PassKeys.isBuy))
    forget(player, open.map(salesOf))
  },
})
