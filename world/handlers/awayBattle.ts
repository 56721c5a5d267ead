import { ExploreGkType, ExploreVal } from '../../src/home/ExploreVal'
import { fightAgain } from '../battles'
import type { Player, Reward } from '../Player'
import { stageOf, type Wave } from '../tables/explore/stages'
import { nextWave } from './idleBattle'
import { asPairs, EXPLORE } from './idleIncome'

const { Keys } = ExploreVal
const WORTH_TELLING = 600
/** nobody cheers the partners on: a wave takes them longer */
const SECONDS_A_WAVE = 60
const MOST_WAVES = 30
const WON = 1
const FIGURE_OF_PARTNER = 49_000_000

/** players for whom it is being worked out: the fights ask for what a login tells */
const busy = new Set<number>()

function together(rewards: readonly Reward[]): Reward[] {
  const counts = new Map<number, number>()
  for (const [code, count] of rewards) {
    counts.set(code, (counts.get(code) ?? 0) + count)
  }
  return [...counts]
}

/** The battle went on without the player: as far as his line-up comes, each stage with everybody well. */
export function catchUp(player: Player, moveOn: (wave: Wave) => void): void {
  const { role_id, seen } = player.state
  const away = player.world.now() - seen
  if (away < WORTH_TELLING || busy.has(role_id)) {
    return
  }
  busy.add(role_id)
  try {
    const before = player.get(EXPLORE, Keys.guanka)
    const won: Wave[] = []
    while (won.length < Math.min(MOST_WAVES, Math.floor(away / SECONDS_A_WAVE))) {
      const wave = nextWave(player)
      const seed = 1 + Math.floor(player.world.random() * 199_998)
      if (fightAgain(player, { fightId: wave.fight, seed })?.result !== WON) {
        break
      }
      moveOn(wave)
      won.push(wave)
    }
    tell(player, before, away, won)
  } finally {
    busy.delete(role_id)
  }
}

function tell(player: Player, before: number, offline_time: number, won: readonly Wave[]): void {
  if (won.length > 0) {
    const bosses = won.filter(({ type }) => type === ExploreGkType.Boss)
    player.push(30608, {
      before,
      after: player.get(EXPLORE, Keys.guanka),
      boss: bosses.map(({ id, cid }) => (stageOf(id).fights[cid - 1]?.head_id ?? 0) + FIGURE_OF_PARTNER),
      awards: asPairs(together(won.flatMap(({ reward }) => reward))),
      offline_time,
    })
  }
}
