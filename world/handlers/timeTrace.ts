import type { Message } from '../../proto'
import { cfg } from '../config'
import { isOpen } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { uiidOf } from '../views'
import { goTo } from './explore'
import { asPairs, EXPLORE, earned } from './idleIncome'

declare module '../Player' {
  interface State {
    /** hours of the idle battle that were traded today */
    traced?: number
  }
}

const HOURS = 6
const STAGES_AN_HOUR = 2
const HOUR = 3600
const GUANKA = 1

/** What a number of hours brings, as things stand now. */
const offerOf = (player: Player, hour: number): Message<'Time_Trace_Offer'> => ({
  hour,
  passage: STAGES_AN_HOUR * hour,
  award: asPairs(earned(player, hour * HOUR)),
})

function tell(player: Player): void {
  const used_hour = player.state.traced ?? 0
  const left_hour = HOURS - used_hour
  const awards = Array.from({ length: left_hour }, (_, at) => offerOf(player, at + 1))
  player.push(37502, { left_hour, used_hour, awards })
}

/** The idle battle goes on by whole hours, for a price. */
export const timeTrace = part({
  name: 'timeTrace',
  day(player) {
    player.state.traced = 0
    tell(player)
  },
  login: tell,
  requests: {
    17502: tell,
    17501(player, { hour }) {
      const { traced = 0 } = player.state
      if (!isOpen(player, uiidOf('TimeTracWin')) || !Number.isInteger(hour) || hour < 1 || hour > HOURS - traced) {
        player.refuse(Tip.unknownRequest)
      }
      const [code, price] = cfg.get('TimeBack').get('Common').cost_change
      const { passage, award } = offerOf(player, hour)
      player.pay([[code, price * hour]])
      player.state.traced = traced + hour
      goTo(player, player.get(EXPLORE, GUANKA) + passage)
      player.award(
        0,
        award.map(({ key, value }): Reward => [key, Number(value)]),
      )
      tell(player)
    },
  },
  sells: (_, { id }) => (cfg.get('TimeBack').get('Common').giftid_charge?.includes(id) ? {} : undefined),
})
