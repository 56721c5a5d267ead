import type { Player } from '../Player'
import { part } from '../part'
import { allCharms, worthOfCharm } from '../tables/items/charms'

declare module '../Player' {
  interface State {
    /** HP that the charms at work can take from the idle battle's enemies, and until when */
    charms?: { worth: number; until: number }
  }
}

/** They strike one after the other, and rest while there are no enemies. */
const SECONDS = 40

const atWork = ({ state, world }: Player) =>
  state.charms && state.charms.until > world.now() ? state.charms : { worth: 0, until: world.now() }

export const worthOfCharms = (player: Player): number => atWork(player).worth

/** Charms lie in no bag: who gets one sees it fight for him at once. */
export const charms = part({
  name: 'charms',
  gives: Object.fromEntries(
    allCharms.map((charm) => [
      charm.id,
      (player: Player, _: number, count: number) => {
        const { worth, until } = atWork(player)
        const own = worthOfCharm(charm, Number(player.state.hero.level))
        player.state.charms = { worth: worth + count * own, until: until + count * SECONDS }
      },
    ]),
  ),
})
