// The road of the endless battle in three layers that move at different speeds. Each layer is continued by its own mirror
// image, so that nothing may end at an edge.
import type { Drawing } from '../drawing'
import { type Ground, meadow, terrace } from './land/ground'
import { birds, mountains, paints } from './land/hills'
import { lobes, mixed } from './land/ink'
import { type Mood, PALETTES, type Palette } from './land/light'
import type { Sight, Tones } from './land/sight'
import { SITES, type SiteName } from './land/sites'
import { flowering, pineTree, youngBamboo } from './land/woods'
import { sightOf } from './scenery'
import { defs, picture, randomFrom } from './svg'

/** wider than the screen, so that a shaken scene shows no edge */
const WIDTH = 768
/**
 * In each of these, top is the height in the layer's own picture at which its ground begins, so
 * the three values can't be compared with each other. The far land stands at 900 of 940, with only
 * 40 left under it.
 */
const GROUND = { height: 940, top: 50 }
const NEAR = { height: 400, top: 372 }
const FAR = { height: 940, top: 900 }

/**
 * Each layer reads only its own part: the ground layer uses ground, the near one beside, the far
 * one site. The mood gives all three their palette, which keeps their light the same.
 */
interface Road {
  readonly mood: Mood
  readonly ground: Ground
  readonly site: SiteName
  /** things close to the road; their foot is 0, 0 */
  readonly beside: (tones: Tones) => string
}

const FIRST: Road = { mood: 'dawn', ground: 'terrace', site: 'pines', beside: pineTree }
/** by the code of the scene */
const ROADS: { readonly [code: string]: Road | undefined } = {
  60810001: FIRST,
  60810002: { mood: 'jade', ground: 'meadow', site: 'bamboo', beside: youngBamboo },
  60810003: {
    mood: 'dusk',
    ground: 'meadow',
    site: 'maples',
    beside: (tones) => flowering(tones, mixed('#b8361f', tones.near, 0.2), '#ff9c4a'),
  },
  60810004: { mood: 'night', ground: 'terrace', site: 'palace', beside: pineTree },
  60810005: { mood: 'dawn', ground: 'meadow', site: 'orchard', beside: youngBamboo },
  60810006: { mood: 'dawn', ground: 'terrace', site: 'isles', beside: pineTree },
  60810007: { mood: 'dawn', ground: 'meadow', site: 'fields', beside: youngBamboo },
  60810008: { mood: 'night', ground: 'terrace', site: 'street', beside: pineTree },
  60810009: { mood: 'autumn', ground: 'terrace', site: 'library', beside: pineTree },
  60810010: { mood: 'jade', ground: 'meadow', site: 'lotus', beside: youngBamboo },
  60810011: { mood: 'noon', ground: 'terrace', site: 'ring', beside: pineTree },
  60810012: { mood: 'noon', ground: 'meadow', site: 'desert', beside: () => '' },
  60810013: { mood: 'dawn', ground: 'meadow', site: 'worldTree', beside: youngBamboo },
  60810014: { mood: 'jade', ground: 'terrace', site: 'garden', beside: youngBamboo },
  60810015: { mood: 'noon', ground: 'terrace', site: 'furnace', beside: pineTree },
  60810016: { mood: 'night', ground: 'meadow', site: 'stars', beside: pineTree },
  60810017: { mood: 'storm', ground: 'terrace', site: 'tower', beside: pineTree },
  60810018: { mood: 'jade', ground: 'meadow', site: 'waterfall', beside: youngBamboo },
  60810019: { mood: 'demon', ground: 'meadow', site: 'lava', beside: () => '' },
  60810020: { mood: 'jade', ground: 'meadow', site: 'cave', beside: youngBamboo },
  60810021: { mood: 'dusk', ground: 'meadow', site: 'ruins', beside: pineTree },
  60810022: { mood: 'winter', ground: 'meadow', site: 'snowPass', beside: pineTree },
  60810023: { mood: 'dusk', ground: 'meadow', site: 'lake', beside: youngBamboo },
  60810024: { mood: 'storm', ground: 'meadow', site: 'camp', beside: pineTree },
  60810025: { mood: 'noon', ground: 'terrace', site: 'gate', beside: pineTree },
  60810026: { mood: 'night', ground: 'terrace', site: 'heavens', beside: pineTree },
  60810027: { mood: 'night', ground: 'terrace', site: 'feast', beside: pineTree },
}
/**
 * Keys of an object are strings even if written as numbers, so the code '60810002' finds its
 * entry. A code without a road gets FIRST, and callers needn't check for undefined.
 */
export const roadOf = (code: string): Road => ROADS[code] ?? FIRST

/** Keeps trunks away from the edges, where the layer meets its mirror image. */
const inside = (sight: Sight): Sight => ({
  ...sight,
  // Squeezes the shares 0 to 1 into 0.14 to 0.86, which is about 108 to 660 of the 768. Size and
  // height pass through unchanged, and so does everything that a site draws with across.
  at: (share, ...rest) => sight.at(0.14 + share * 0.72, ...rest),
})

function far(name: string, { site }: Road, palette: Palette): string {
  const { height, top } = FAR
  // Mountains, birds and the site all get this one generator, seeded with the code. A changed
  // order of these calls can therefore change the land of every road, even if nothing else is
  // touched.
  const random = randomFrom(name)
  const { draw, sun, ridge } = SITES[site]
  const sight = inside(sightOf(random, palette, WIDTH, top))
  // The nearer range stands lower and is less high: with a ridge of 1, layer 0 has its foot at 840
  // and a height of 330, layer 1 has 880 and 240. They are made even for a ridge of 0 and then
  // left out below.
  const peaks = [0, 1].map((layer) =>
    mountains(random, layer, WIDTH, top - 60 + layer * 40, (330 - layer * 90) * ridge),
  )
  // A site without a sun gets the size 0. Both circles then have no radius and draw nothing, so no
  // separate case is needed.
  const [share, up, size] = sun ?? [0.7, 320, 0]
  return [
    `<rect width="${WIDTH}" height="${height}" fill="url(#sky)"/>`,
    sight.at(
      share,
      `<circle r="${size * 3.4}" fill="url(#sun)" opacity=".55"/><circle r="${size}" fill="${palette.sun}"/>`,
      1,
      up,
    ),
    birds(random, WIDTH, top, palette.near),
    ridge > 0 ? peaks.join('') : '',
    `<g filter="url(#brush)">${draw(sight)}</g>`,
  ].join('')
}

function near({ beside }: Road, palette: Palette): string {
  // The seed is fixed, so it doesn't vary with the road. The low top of 372 sets the unit here:
  // 372 / 400 = 0.93 is less than 768 / 720, so things beside the road are drawn a little smaller
  // than in the far layer.
  const sight = sightOf(randomFrom('beside the road'), palette, WIDTH, NEAR.top)
  // May be empty, as for the desert and the lava; then only the bushes remain.
  const grown = beside(sight.tones)
  const bush = lobes(0, 24, 120, 50, 6, palette.near)
  // The same tree is used twice. Its size of -0.7 mirrors the second one from left to right, while
  // sightOf takes the height without the sign, so it stays upright.
  return `<g filter="url(#brush)">${sight.at(0.14, grown + bush, 0.94)}${sight.at(0.9, grown, -0.7)}${sight.at(0.84, bush, 0.8)}</g>`
}

/** 1: the ground, 2: things beside the road, 3: the land and its sky */
export function roadLayer(code: string, layer: 1 | 2 | 3): Drawing {
  const road = roadOf(code)
  const palette = PALETTES[road.mood]
  const { height, top } = { 1: GROUND, 2: NEAR, 3: FAR }[layer]
  // A function, so that the floor is made only when layer 1 asks for it.
  const floor = () =>
    road.ground === 'meadow'
      ? meadow(randomFrom(code), WIDTH, height, top, palette)
      : terrace(WIDTH, height, top, palette)
  // The far land is seeded with the code as given, not with the road that was found. An unknown
  // code shares the site and mood of FIRST but can get other mountains.
  const body = layer === 1 ? floor() : layer === 2 ? near(road, palette) : far(code, road, palette)
  // the light on the floor begins at the horizon of each picture
  return {
    svg: picture(WIDTH, height, defs(paints(palette, WIDTH, layer === 1 ? height / 4 : height)) + body),
    width: WIDTH,
    height,
  }
}
