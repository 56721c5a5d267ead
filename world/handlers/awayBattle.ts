import { Tell } from '../../proto'
import type { TeamRecord } from '../../src/battle/BattleInput'
import { ExploreVal } from '../../src/home/ExploreVal'
import { fightAgain } from '../battles'
import { letFollow, stagesBeside } from '../cast/cast'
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
/** nobody cheers the partners on: a wave takes them longer */
const SECONDS_A_WAVE = 60
const WON = 1
/** a lost wave is fought again */
const TRIES = 5
const FIGURE_OF_PARTNER = 49_000_000
const RANKED = 100

interface Fought {
  /** as text: who fights */
  readonly team: string
  /** fight and seed -> whether it was won */
  readonly ends: Map<string, boolean>
}
/** A return home asks for the same fights up to three times: what was won, what hunts would bring, and what one brings. */
const fought = new WeakMap<Player, Fought>()

function endsOf(player: Player, asItWas: TeamRecord): Fought['ends'] {
  const team = JSON.stringify(asItWas)
  const before = fought.get(player)
  const { ends } = before?.team === team ? before : { ends: new Map<string, boolean>() }
  fought.set(player, { team, ends })
  return ends
}

/**
 * The same for the same wave: what is foretold comes true. The team is ready and the wave is told, so any client can fight
 * it: nobody has to look again and again whether the player is still the same.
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

/** Waves that the player's line-up would win from here on, each with everybody well. He stays where he is. */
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

/** Figures of those who keep the ends of these stages. */
export function keepersOf(from: number, to: number): number[] {
  const stages = Array.from({ length: Math.max(0, to - from) }, (_, at) => stageOf(from + at))
  return stages.map(({ fights }) => (fights[fights.length - 1]?.head_id ?? 0) + FIGURE_OF_PARTNER)
}

/**
 * The player's place among those of his server, by stage, as soon as others have heard how far he is; 0 when he is not
 * among the first.
 */
export function orderAt(player: Player, stage: number): number {
  const order = 1 + stagesBeside(player, stage).filter((other) => other > stage).length
  return order <= RANKED ? order : 0
}

export const secondsAway = ({ world, state }: Player): number => world.now() - state.seen

const wasLongAway = (player: Player): boolean => secondsAway(player) >= WORTH_TELLING

function wonAway(player: Player): Wave[] {
  const most = Math.min(MOST_WAVES_AWAY, Math.floor(secondsAway(player) / SECONDS_A_WAVE))
  // the partners try all the time: else a wave that is won once in ten times would bar the road for days
  return wasLongAway(player) ? wavesAhead(player, most, most) : []
}

/** Who fights, and how it ends: `catchUp` asks for both in a moment, and the same team has the same ends. */
export const foreseeRoad: readonly ((player: Player) => void)[] = [
  (player) => void (wasLongAway(player) && ownTeam(player)),
  (player) => void wonAway(player),
]

/** The battle went on without the player, as far as his line-up comes. */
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
  letFollow(player.world, player.state.nid)
  achieve(player, 'waves', won.length)
  const after = player.get(EXPLORE, Keys.guanka)
  player.push(Tell.awayBattle, {
    before,
    after,
    before_order: orderAt(player, before),
    after_order: orderAt(player, after),
    boss: keepersOf(before, after),
    awards,
    offline_time: away,
  })
}
