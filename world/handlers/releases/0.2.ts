import { WASH_DEW } from '../../../src/app/items/things'
import { PassKeys, TIMED_LADDERS } from '../../../src/commerce/privileges/ladders'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { stageOf } from '../../openings'
import type { Player, Reward } from '../../Player'
import { part } from '../../part'
import { lateJoiners } from '../../tables/explore/stages'
import { lastingLooks } from '../../tables/role/looks'
import { MAILS } from '../../tables/social/mails'
import { forget } from '../counts'
import { keep } from '../dues'
import { sendMail } from '../mails'
import { claimedPasses } from '../passAwards'
import { salesOf } from '../privileges/tracks'
import { owns } from '../wearing'

const WASHES = 3

/** Gives free washes for all worn souls, since this release changes the attributes of their skills. */
export function letWashAgain(player: Player): void {
  const worn = Object.values(player.state.partners).flatMap(({ souls = [] }) => souls)
  if (worn.length > 0) {
    sendMail(player, {
      code: MAILS.relearnt,
      attachments: [{ key: WASH_DEW, value: WASHES * worn.length }],
    })
  }
}

/** Sends partners and looks that this release adds to stages and awards which the player already has behind him. */
export function sendAdded(player: Player): void {
  const passes = cfg.get('Explore').get('Reward').getSome(claimedPasses(player))
  const realms = cfg
    .get('Role')
    .get('Rewards')
    .values.filter(({ id }) => player.get(ModuleId.RoleRealmModel, id) > 0)
  const claimed = [...passes.flatMap(({ reward }) => reward), ...realms.flatMap(({ rewards = [] }) => rewards)]
  const added = [
    ...lateJoiners.filter(({ stage }) => stage < stageOf(player)).map(({ id }): Reward => [id, 1]),
    ...claimed.filter(([code]) => {
      const look = lastingLooks.get(code)
      return look && !owns(player, look.id)
    }),
  ]
  if (added.length > 0) {
    keep(player, '旧途新礼', added)
  }
}

export const release = part({
  name: 'release 0.2',
  begin(player) {
    // this release sells passes once in each run: purchases of earlier runs must not count
    const open = Object.values(TIMED_LADDERS).filter(({ module }) => !player.get(module, PassKeys.isBuy))
    forget(player, open.map(salesOf))
    letWashAgain(player)
    sendAdded(player)
  },
})
