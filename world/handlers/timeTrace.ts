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
import { goTo } from './explore'
import { nextWave } from './idleBattle'
import { asPairs, earned } from './idleIncome'

declare module '../Player' {
  interface State {
    /** hours of the idle battle that were traded today */
    traced?: number
  }
}

const HOURS = 6
const STAGES_AN_HOUR = 2

/** The waves of so many stages, and no more than these, that lie ahead. */
function wavesOfStages(player: Player, stages: number): Wave[] {
  const end = stageOf(player) + stages
  const waves: Wave[] = []
  for (let wave = nextWave(player); wave.id < end; wave = waveAfter(wave)) {
    waves.push(wave)
  }
  return waves
}

/** Whole stages that the line-up wins on its way: nobody is taken where he couldn't stand. */
function stagesAhead(player: Player, most: number): number {
  const waves = wavesOfStages(player, most)
  const beaten = wavesAhead(player, waves.length).length
  return (waves[beaten]?.id ?? stageOf(player) + most) - stageOf(player)
}

/** What a number of hours brings, as things stand now: what they earn, and what lies on the way. */
function offerOf(player: Player, hour: number, ahead: number): Message<'Time_Trace_Offer'> {
  const passage = Math.min(ahead, STAGES_AN_HOUR * hour)
  const finds = wavesOfStages(player, passage).flatMap(({ reward }) => reward)
  return { hour, passage, award: asPairs(together([...earned(player, hour * HOUR), ...finds])) }
}

/** `ahead`: as many stages as could be won, at most; the window asks for them when it opens. */
function tell(player: Player, ahead: number): void {
  // others have their days, too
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

/** The idle battle goes on by whole hours, for a price. */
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
      // who can't get on where he stands still has what the hours earn there
      if (passage > 0) {
        goTo(player, stageOf(player) + passage)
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
