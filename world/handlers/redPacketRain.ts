import { Ask } from '../../proto'
import { RedPackRainVal } from '../../src/events/themed/redPackets/RedPackRainModel'
import { ClassTypeEnum } from '../../src/social/chat/channels'
import { plans } from '../eventKinds'
import { hasPackets, isPacketHour } from '../eventKinds/redPackets'
import { isRunning, roundOf } from '../eventRounds'
import { eventTable } from '../events'
import type { Player } from '../Player'
import { part } from '../part'
import { RAIN } from '../tables/events/redPackets'

const { active, clickNum } = RedPackRainVal.Keys
/** request with a line for all servers */
const SAID = Ask.sayAcrossServers

const isGreeting = (text: string): boolean => Object.values(eventTable(RAIN, 'Config').text).includes(text.trim())

function mayRain(player: Player): boolean {
  const plan = plans.find(({ id }) => id === RAIN)
  const runs = plan && isRunning(player.world, roundOf(player.world, player.state.nid, plan))
  return runs === true && isPacketHour(player.world, RAIN) && hasPackets(player, RAIN, clickNum)
}

/** Red packets that fall after a greeting in the channel of all servers. */
export const redPacketRain = part({
  name: 'redPacketRain',
  login(player) {
    // a new client doesn't show the rain any more
    if (player.get(RAIN, active)) {
      player.set(RAIN, { [active]: 0 })
    }
  },
  did(player, { id, body }) {
    if (id === SAID && body.class_type === ClassTypeEnum.text && isGreeting(body.content) && mayRain(player)) {
      player.set(RAIN, { [active]: 1 })
    }
  },
})
