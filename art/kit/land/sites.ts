// All sites, and the place of sun or moon above them.
import type { Floor, Ground } from './ground'
import { halls } from './halls'
import type { Mood } from './light'
import type { Site } from './sight'
import { waters } from './waters'
import { wilds } from './wilds'
import { woods } from './woods'

/**
 * Everything needed to show a site: its drawing and the defaults that go with it. The entries in
 * `SKIES` hold all but `draw`, which `SITES` adds.
 */
interface Look {
  readonly draw: Site
  /** default light and ground */
  readonly mood: Mood
  readonly ground: Ground
  /** share of the width, height above the horizon, size */
  readonly sun?: readonly [number, number, number]
  /** height of the mountains behind it; 0 for none */
  readonly ridge: number
  readonly floor?: Floor
  /** the site doesn't reach into the sky of a tall picture */
  readonly low?: true
}

/**
 * The four groups share one set of names: if two of them used the same key, the later group would
 * replace the drawing of the earlier one.
 */
const DRAWN = { ...woods, ...waters, ...halls, ...wilds }
export type SiteName = keyof typeof DRAWN

/**
 * `SiteName` comes from the keys of `DRAWN`, so a new drawing doesn't compile until it has an
 * entry here, and an entry without a drawing is refused too. As an example of `sun`, `lake` has it
 * at 0.26 of the width, which is about 187 of 720, and 190 above the horizon.
 */
const SKIES: Record<SiteName, Omit<Look, 'draw'>> = {
  pines: { mood: 'dawn', ground: 'terrace', low: true, ridge: 1, sun: [0.78, 250, 44] },
  bamboo: { mood: 'jade', ground: 'meadow', ridge: 0 },
  orchard: { mood: 'dawn', ground: 'meadow', ridge: 0.8 },
  maples: { mood: 'autumn', ground: 'meadow', ridge: 0.5, sun: [0.4, 210, 52] },
  worldTree: { mood: 'dawn', ground: 'meadow', ridge: 0.6, sun: [0.5, 300, 130] },
  waterfall: { mood: 'jade', ground: 'clouds', ridge: 0 },
  lake: { mood: 'noon', ground: 'water', low: true, ridge: 0.7, sun: [0.26, 190, 40] },
  snowPass: { mood: 'winter', ground: 'meadow', ridge: 0, floor: 'snow' },
  isles: { mood: 'dawn', ground: 'clouds', ridge: 0.4 },
  palace: { mood: 'dusk', ground: 'terrace', low: true, ridge: 0.5, sun: [0.5, 330, 70] },
  tower: { mood: 'storm', ground: 'clouds', ridge: 0.7, sun: [0.2, 230, 48] },
  street: { mood: 'night', ground: 'terrace', ridge: 0, floor: 'cobbles' },
  camp: { mood: 'storm', ground: 'meadow', low: true, ridge: 0.7 },
  ring: { mood: 'noon', ground: 'terrace', low: true, ridge: 0, floor: 'sand' },
  gate: { mood: 'noon', ground: 'clouds', low: true, ridge: 0 },
  garden: { mood: 'jade', ground: 'terrace', low: true, ridge: 0.9 },
  desert: { mood: 'noon', ground: 'meadow', low: true, ridge: 0, floor: 'sand', sun: [0.36, 150, 86] },
  lava: { mood: 'demon', ground: 'terrace', ridge: 0.4, floor: 'embers' },
  ruins: { mood: 'dusk', ground: 'meadow', low: true, ridge: 0.6, sun: [0.3, 210, 74] },
  cave: { mood: 'jade', ground: 'meadow', ridge: 0.8, floor: 'sand' },
  stars: { mood: 'night', ground: 'clouds', ridge: 0 },
  heavens: { mood: 'night', ground: 'clouds', ridge: 0 },
  furnace: { mood: 'night', ground: 'terrace', ridge: 0, floor: 'cobbles' },
  library: { mood: 'autumn', ground: 'terrace', ridge: 0, floor: 'boards' },
  feast: { mood: 'night', ground: 'terrace', ridge: 0, floor: 'cobbles' },
  lotus: { mood: 'jade', ground: 'water', low: true, ridge: 0.8, sun: [0.4, 180, 40] },
  fields: { mood: 'dawn', ground: 'meadow', low: true, ridge: 1 },
}

/**
 * Joins each entry with the drawing of the same name. `Object.entries` and `Object.fromEntries`
 * lose the exact key type, hence the two casts; they hold because `SKIES` and `DRAWN` have the
 * same keys.
 */
export const SITES = Object.fromEntries(
  Object.entries(SKIES).map(([name, sky]) => [name, { ...sky, draw: DRAWN[name as SiteName] }]),
) as Record<SiteName, Look>

/** default site for each light and ground */
const USUAL: Record<Mood, readonly [terrace: SiteName, meadow: SiteName, clouds: SiteName]> = {
  dawn: ['pines', 'orchard', 'isles'],
  noon: ['ring', 'desert', 'lake'],
  jade: ['garden', 'bamboo', 'waterfall'],
  autumn: ['palace', 'maples', 'maples'],
  winter: ['snowPass', 'snowPass', 'snowPass'],
  dusk: ['palace', 'maples', 'lake'],
  night: ['street', 'snowPass', 'stars'],
  storm: ['tower', 'ruins', 'cave'],
  demon: ['camp', 'ruins', 'lava'],
}

/**
 * Finds a site for a wanted light and ground. The site's own defaults can differ from what was
 * asked: autumn on a terrace gives `palace`, whose own mood is dusk, and noon with clouds gives
 * `lake`, whose own ground is water. A caller that needs the wanted values must keep them and not
 * read them from `SITES`.
 */
export function usualSite(mood: Mood, ground: Ground): SiteName {
  const [terrace, meadow, clouds] = USUAL[mood]
  // `USUAL` has no column for water, because that ground leads to `lake` in every mood. `as const`
  // keeps the literal type; as a plain string it wouldn't fit `SiteName`.
  return { terrace, meadow, clouds, water: 'lake' as const }[ground]
}
