import { Tell } from '../../proto'
import type { TeamRecord } from '../../src/battle/BattleInput'
import { WON } from '../../src/battle/rules'
import { ExploreVal } from '../../src/home/ExploreVal'
import { fightAgain } from '../battles'
import { outdateCast, stagesBeside } from '../cast/cast'
import { ownTeam } from '../lineUps'
import { achieve } from '../measures'
import type { Player } from '../Player'
import { together } from '../rewards'
import { MOST_WAVES_AWAY } from '../tables/explore/away'
import { fightIn, sentFight, stageOf, type Wave, waveAfter } from '../tables/explore/stages'
import { nextWave } from './idleBattle'
import { asPairs, EXPLORE } from './idleIncome'
import { asItComes } from './partnerRecords'

const { Keys } = ExploreVal
export const WORTH_TELLING = 600
/** a wave takes longer than in the presence of the player, who speeds up the battle */
const SECONDS_A_WAVE = 60
/** number of attempts for each wave */
const TRIES = 5
const FIGURE_OF_PARTNER = 49_000_000
const RANKED = 100

interface Fought {
  /** the team as text */
  readonly team: string
  /** fight and seed -> whether the team has won */
  readonly ends: Map<string, boolean>
}
/**
 * Results of the last fights of each player. A login needs the same fights up to three times: for the waves won, and for the
 * forecasts of all hunts and of a single one.
 */
const fought = new WeakMap<Player, Fought>()

function endsOf(player: Player, asItWas: TeamRecord): Fought['ends'] {
  const team = JSON.stringify(asItWas)
  const before = fought.get(player)
  const { ends } = before?.team === team ? before : { ends: new Map<string, boolean>() }
  fought.set(player, { team, ends })
  return ends
}

/**
 * Tells whether the team wins the wave. The seeds depend on the wave alone, so that the forecast and the real fight have the
 * same result.
 */
function canWin(ends: Fought['ends'], asItWas: TeamRecord, wave: Wave, tries: number): boolean {
  const told = sentFight(fightIn(wave))
  return Array.from({ length: tries }, (_, at) => 1 + (((wave.fight + at) * 7919) % 199_998)).some((seed) => {
    const fight = `${wave.fight} ${seed}`
    const isWon = ends.get(fight) ?? fightAgain(null, { fightId: wave.fight, told, seed, asItWas })?.result === WON
    ends.set(fight, isWon)
    return isWon
  })
}

/** Returns the next waves that the player's line-up would win, each with full HP. The player's stage doesn't change. */
export function wavesAhead(player: Player, most: number, tries = TRIES): Wave[] {
  if (most === 0) {
    return []
  }
  const team = ownTeam(player)
  const ends = endsOf(player, team)
  const won: Wave[] = []
  for (let wave = nextWave(player); won.length < most && canWin(ends, team, wave, tries); wave = waveAfter(wave)) {
    won.push(wave)
  }
  return won
}

/** Figures of the last enemies of these stages. */
export function lastEnemiesOf(from: number, to: number): number[] {
  const stages = Array.from({ length: Math.max(0, to - from) }, (_, at) => stageOf(from + at))
  return stages.map(({ fights }) => (fights[fights.length - 1]?.head_id ?? 0) + FIGURE_OF_PARTNER)
}

/** The player's place among the players of his server that have reached the stage; 0 beyond the ranked places. */
export function orderAt(player: Player, stage: number): number {
  const order = 1 + stagesBeside(player, stage).filter((other) => other > stage).length
  return order <= RANKED ? order : 0
}

export const secondsAway = ({ world, state }: Player): number => world.now() - state.seen

const wasLongAway = (player: Player): boolean => secondsAway(player) >= WORTH_TELLING

function wonAway(player: Player): Wave[] {
  const most = Math.min(MOST_WAVES_AWAY, Math.floor(secondsAway(player) / SECONDS_A_WAVE))
  // each wave has as many attempts as there was time for: otherwise a wave with a chance of one in ten would stop the battle
  // for days
  return wasLongAway(player) ? wavesAhead(player, most, most) : []
}

/** Steps that work out the fights before `catchUp` needs them: the same team has the same results. */
export const foreseeRoad: readonly ((player: Player) => void)[] = [
  (player) => void (wasLongAway(player) && ownTeam(player)),
  (player) => void wonAway(player),
]

/** Wins the waves that the line-up would have won while the player was away. */
export function catchUp(player: Player, moveOn: (wave: Wave) => void): void {
  const away = secondsAway(player)
  const before = player.get(EXPLORE, Keys.guanka)
  const won = wonAway(player)
  if (won.length === 0) {
    return
  }
  const awards = asPairs(
    together(
      asItComes(
        player,
        won.flatMap(({ reward }) => reward),
      ),
    ),
  )
  for (const wave of won) {
    moveOn(wave)
  }
  outdateCast(player.world, player.state.nid)
  achieve(player, 'waves', won.length)
  const after = player.get(EXPLORE, Keys.guanka)
  player.push(Tell.awayBattle, {
    before,
    after,
    before_order: orderAt(player, before),
    after_order: orderAt(player, after),
    boss: lastEnemiesOf(before, after),
    awards,
    offline_time: away,
  })
}
