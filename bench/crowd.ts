import { collector, type Visitor, visit } from '../world/testing'

/** Makes a world with so many players online, each of whom has some of everything; gives the first one. */
export function crowd(count: number): Visitor {
  const { visitor } = collector()
  const { role_id, uid, nid, name, ...things } = visitor.player.copyState()
  for (let number = 2; number <= count; number++) {
    const { player } = visit({ world: visitor.world, uid: `player${number}` })
    player.attempt(() => Object.assign(player.state, structuredClone(things)))
  }
  return visitor
}
