import { PassKeys, TIMED_LADDERS } from '../../../src/commerce/privileges/ladders'
import type { Player } from '../../Player'
import { part } from '../../part'
import { MAILS } from '../../tables/social/mails'
import { WASH_DEW } from '../../tables/souls/kinds'
import { forget } from '../counts'
import { sendMail } from '../mails'
import { salesOf } from '../privileges/tracks'

const WASHES = 3

/** Skills of souls give other attributes than before: each worn soul can be washed some times for nothing. */
function letWashAgain(player: Player): void {
  const worn = Object.values(player.state.partners).flatMap(({ souls = [] }) => souls)
  if (worn.length > 0) {
    sendMail(player, {
      code: MAILS.relearnt,
      attachments: [{ key: WASH_DEW, value: WASHES * worn.length }],
    })
  }
}

export const release = part({
  name: 'release 0.2',
  begin(player) {
    // passes that run for a while are sold once a run now: what earlier runs have sold bars nobody from this one
    const open = Object.values(TIMED_LADDERS).filter(({ module }) => !player.get(module, PassKeys.isBuy))
    forget(player, open.map(salesOf))
    letWashAgain(player)
  },
})
