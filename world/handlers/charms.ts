import type { Player } from '../Player'
import { part } from '../part'
import { allCharms, worthOfCharm } from '../tables/items/charms'

declare module '../Player' {
  interface State {
    /**
     * damage that the active charms do to the idle battle's enemies, the seconds for which it lasts, and the time of the last
     * charm
     */
    charms?: { worth: number; seconds: number; since: number }
  }
}

/** seconds for which a charm lasts; several charms work one after the other */
const SECONDS = 40

const atWork = ({ state }: Player) => (state.charms?.seconds ? state.charms : { worth: 0, seconds: 0, since: 0 })

export const worthOfCharms = (player: Player): number => atWork(player).worth

/** Takes the duration of a wave off the active charms. `began` is the time at which the wave began. */
export function spendCharms(player: Player, began: number): void {
  const { worth, seconds, since } = atWork(player)
  const fought = player.world.now() - Math.max(began, since)
  if (seconds > fought) {
    player.state.charms = { worth, seconds: seconds - fought, since }
  } else {
    delete player.state.charms
  }
}

/** Charms begin to work at once, and are never in the bag. */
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
