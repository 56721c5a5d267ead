import { collector, type Visitor, visit } from '../world/testing'

/** Makes a world with this many players online, who all have some of everything; gives the first player. */
export function crowd(count: number): Visitor {
  const { visitor } = collector()
  const { role_id, uid, nid, name, ...things } = visitor.player.copyState()
  for (let number = 2; number <= count; number++) {
    const { player } = visit({ world: visitor.world, uid: `player${number}` })
    player.attempt(() => Object.assign(player.state, structuredClone(things)))
  }
  return visitor
}
