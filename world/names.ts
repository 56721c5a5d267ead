import { hasBreaks } from '../src/app/items/texts'
import type { World } from './World'

/** names of older players are longer than those that clients let people choose now */
const LONGEST = 14
const NameTip = { taken: 900901, unfit: 900902 } as const

/** The tip that refuses a role's name; 0 for a good one. */
export function nameFault(world: World, nid: number, name: string): number {
  if ([...world.players.values()].some(({ facts }) => facts.nid === nid && facts.name === name)) {
    return NameTip.taken
  }
  const isFit = name.trim() === name && name.length > 0 && name.length <= LONGEST && !hasBreaks(name)
  return isFit ? 0 : NameTip.unfit
}
