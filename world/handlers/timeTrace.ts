import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { HOUR } from '../../src/app/spans'
import { cfg } from '../config'
import { isOpen, stageOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { type Wave, waveAfter } from '../tables/explore/stages'
import { uiidOf } from '../views'
import { wavesAhead } from './awayBattle'
import { passAtOnce } from './explore'
import { nextWave } from './idleBattle'
import { asPairs, earned } from './idleIncome'

declare module '../Player' {
  interface State {
    /** hours of the idle battle that were bought today */
    traced?: number
  }
}

const HOURS = 6
const STAGES_AN_HOUR = 2

/** The next waves, up to the end of a number of stages. */
function wavesOfStages(player: Player, stages: number): Wave[] {
  const end = stageOf(player) + stages
  const waves: Wave[] = []
  for (let wave = nextWave(player); wave.id < end; wave = waveAfter(wave)) {
    waves.push(wave)
  }
  return waves
}

/** The number of whole stages that the line-up would win. */
function stagesAhead(player: Player, most: number): number {
  const waves = wavesOfStages(player, most)
  const beaten = wavesAhead(player, waves.length).length
  return (waves[beaten]?.id ?? stageOf(player) + most) - stageOf(player)
}

/** The awards for a number of hours: their income, and the awards of the waves that are won. */
function offerOf(player: Player, hour: number, ahead: number): Message<'Time_Trace_Offer'> {
  const passage = Math.min(ahead, STAGES_AN_HOUR * hour)
  const finds = wavesOfStages(player, passage).flatMap(({ reward }) => reward)
  return { hour, passage, award: asPairs(together([...earned(player, hour * HOUR), ...finds])) }
}

/** Sends the offers. `ahead`: the number of stages that could be won. The exact number is calculated when the window opens. */
function tell(player: Player, ahead: number): void {
  // `day` also runs for absent players
  if (!player.isOnline) {
    return
  }
  const used_hour = player.state.traced ?? 0
  const left_hour = HOURS - used_hour
  const awards = Array.from({ length: left_hour }, (_, at) => offerOf(player, at + 1, ahead))
  player.push(Tell.timeTrace, { left_hour, used_hour, awards })
}

const hoursLeft = ({ state }: Player): number => HOURS - (state.traced ?? 0)
const tellExactly = (player: Player): void => tell(player, stagesAhead(player, STAGES_AN_HOUR * hoursLeft(player)))
const tellQuickly = (player: Player): void => tell(player, STAGES_AN_HOUR * HOURS)

/** Hours of the idle battle for a price. */
export const timeTrace = part({
  name: 'timeTrace',
  isOnlyShown: true,
  day(player) {
    player.state.traced = 0
    tellQuickly(player)
  },
  login: tellQuickly,
  requests: {
    [Ask.timeTrace]: tellExactly,
    [Ask.traceTime](player, { hour }) {
      const { traced = 0 } = player.state
      if (!isOpen(player, uiidOf('TimeTracWin')) || !Number.isInteger(hour) || hour < 1 || hour > hoursLeft(player)) {
        player.refuse(Tip.unknownRequest)
      }
      const [code, price] = cfg.get('TimeBack').get('Common').cost_change
      const { passage, award } = offerOf(player, hour, stagesAhead(player, STAGES_AN_HOUR * hour))
      player.pay([[code, price * hour]])
      player.state.traced = traced + hour
      // without a new stage the player still gets the income of the hours
      if (passage > 0) {
        passAtOnce(player, wavesOfStages(player, passage).length, stageOf(player) + passage)
      }
      player.award(
        0,
        award.map(({ key, value }): Reward => [key, Number(value)]),
      )
      tellExactly(player)
    },
  },
  sells: (_, { id }) => (cfg.get('TimeBack').get('Common').giftid_charge?.includes(id) ? {} : undefined),
})
