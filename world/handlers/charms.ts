import type { Player } from '../Player'
import { part } from '../part'
import { allCharms, worthOfCharm } from '../tables/items/charms'

declare module '../Player' {
  interface State {
    /** HP that the charms at work can take from the idle battle's enemies, and for how many seconds of its waves */
    charms?: { worth: number; seconds: number }
  }
}

/** They strike one after the other, and rest while there are no enemies. */
const SECONDS = 40

const atWork = ({ state }: Player) => (state.charms?.seconds ? state.charms : { worth: 0, seconds: 0 })

export const worthOfCharms = (player: Player): number => atWork(player).worth

/** A wave is over that took so long: what was at work in it still counted for it. */
export function tireCharms(player: Player, fought: number): void {
  const { worth, seconds } = atWork(player)
  if (seconds > fought) {
    player.state.charms = { worth, seconds: seconds - fought }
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
        player.state.charms = { worth: worth + count * own, seconds: seconds + count * SECONDS }
      },
    ]),
  ),
})
