import type { World } from './World'

/** allows longer names than clients do, because the names of new players are drawn with digits */
const FIT = /^[\u3400-\u9fffA-Za-z\d]{1,14}$/
const NameTip = { taken: 900901, unfit: 900902 } as const

export const isTaken = (world: World, nid: number, name: string): boolean =>
  [...world.players.values()].some(({ facts }) => facts.nid === nid && facts.name === name)

/** The tip that refuses a role's name; 0 for a good one. Invisible characters would make two names look the same. */
export function nameFault(world: World, nid: number, name: string): number {
  if (isTaken(world, nid, name)) {
    return NameTip.taken
  }
  return FIT.test(name) ? 0 : NameTip.unfit
}
