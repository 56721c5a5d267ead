import { Tip } from '../src/app/tips'
import type { World } from './World'

/** allows longer names than clients do, because the names of new players are drawn with digits */
const FIT = /^[\u3400-\u9fffA-Za-z\d]{1,14}$/

export const isTaken = (world: World, nid: number, name: string): boolean =>
  [...world.players.values()].some(({ facts }) => facts.nid === nid && facts.name === name)

/** The tip that refuses a role's name; 0 for a good one. Invisible characters would make two names look the same. */
export function nameFault(world: World, nid: number, name: string): number {
  if (isTaken(world, nid, name)) {
    return Tip.nameIsTaken
  }
  return FIT.test(name) ? 0 : Tip.nameIsUnfit
}
