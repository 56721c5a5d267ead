import type { World } from './World'

/** what clients let people choose, and longer: newcomers' names are drawn with digits */
const FIT = /^[\u3400-\u9fffA-Za-z\d]{1,14}$/
const NameTip = { taken: 900901, unfit: 900902 } as const

export const isTaken = (world: World, nid: number, name: string): boolean =>
  [...world.players.values()].some(({ facts }) => facts.nid === nid && facts.name === name)

/** The tip that refuses a role's name; 0 for a good one. Letters that nobody sees would make it look like another one. */
export function nameFault(world: World, nid: number, name: string): number {
  if (isTaken(world, nid, name)) {
    return NameTip.taken
  }
  return FIT.test(name) ? 0 : NameTip.unfit
}
