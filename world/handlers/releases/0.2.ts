import { PassKeys, TIMED_LADDERS } from '../../../src/commerce/privileges/ladders'
import type { Player } from '../../Player'
import { part } from '../../part'
import { MAILS } from '../../tables/social/mails'
import { WASH_DEW } from '../../tables/souls/kinds'
import { forget } from '../counts'
import { sendMail } from '../mails'
import { salesOf } from '../privileges/tracks'

const WASHES = 3

/** Gives free washes for all worn souls, since this release changes the attributes of their skills. */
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
    // this release sells passes once in each run: purchases of earlier runs must not count
    const open = Object.values(TIMED_LADDERS).filter(({ module }) => !player.get(module, PassKeys.isBuy))
    forget(player, open.map(salesOf))
    letWashAgain(player)
  },
})
