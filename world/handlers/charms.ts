import type { Player } from '../Player'
import { part } from '../part'
import { allCharms, worthOfCharm } from '../tables/items/charms'

declare module '../Player' {
  interface State {
    /** HP that the charms at work can take from the idle battle's enemies, for how many seconds of its waves, and when the last one came */
    charms?: { worth: number; seconds: number; since: number }
  }
}

/** They strike one after the other, and rest while there are no enemies. */
const SECONDS = 40

const atWork = ({ state }: Player) => (state.charms?.seconds ? state.charms : { worth: 0, seconds: 0, since: 0 })

export const worthOfCharms = (player: Player): number => atWork(player).worth

/** A wave is over that began then: what was at work in it still counted for it, and what came late goes on in the next. */
export function tireCharms(player: Player, began: number): void {
  const { worth, seconds, since } = atWork(player)
  const fought = player.world.now() - Math.max(began, since)
  if (seconds > fought) {
    player.state.charms = { worth, seconds: seconds - fought, since }
  } else {
    delete player.state.charms
  }
}

/** Charms lie in no bag: who gets one sees it fight for him at once. */
export const charms = part({
  name: 'charms',
  gives: Object.fromEntries(
    allCharms.map((charm) => [
      charm.id,
      (player: Player, _: number, count: number) => {
        const { worth, seconds } = atWork(player)
        const own = worthOfCharm(charm, Number(player.state.hero.level))
        player.state.charms = {
          worth: worth + count * own,
          seconds: seconds + count * SECONDS,
          since: player.world.now(),
        }
      },
    ]),
  ),
})
