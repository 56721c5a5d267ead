// Landscapes: each site has its own silhouette and is drawn in the given light. The same name always gives the same land.
import { groundOf } from './land/floors'
import { type Ground, reflection } from './land/ground'
import { birds, mountains, paints } from './land/hills'
import { lobes, mixed } from './land/ink'
import { type Mood, PALETTES, type Palette } from './land/light'
import type { Sight, Tones } from './land/sight'
import { SITES, type SiteName, usualSite } from './land/sites'
import { defs, picture, type Random, randomFrom } from './svg'

export interface Land {
  mood: Mood
  ground: Ground
  /** the site that gives the land its silhouette */
  site?: SiteName
  /** where the ground begins, from 0 (top) to 1 (bottom) */
  horizon: number
  /** a meadow without its path */
  wild?: boolean
}

/** the width for which sites are drawn, and their height */
const [DRAWN, HIGH] = [720, 400] as const

export function tonesOf({ near, mist, sky, accent }: Palette): Tones {
  return {
    far: mixed(near, sky[1], 0.72),
    mid: mixed(near, sky[1], 0.42),
    near,
    mist,
    lit: mixed(sky[2], mist, 0.5),
    accent,
  }
}

/** Makes the site smaller in a low picture, so that it isn't cut off. */
export function sightOf(random: Random, palette: Palette, width: number, top: number): Sight {
  const unit = Math.min(width / DRAWN, Math.max(top / HIGH, width / DRAWN / 2.2))
  return {
    random,
    unit,
    width,
    tones: tonesOf(palette),
    at: (share, drawn, size = 1, up = 0) =>
      `<g transform="translate(${(width * share).toFixed(1)} ${(top - up * unit).toFixed(1)}) scale(${(size * unit).toFixed(3)} ${(Math.abs(size) * unit).toFixed(3)})">${drawn}</g>`,
    across: (drawn, up = 0) =>
      `<g transform="translate(${width / 2} ${(top - up * unit).toFixed(1)}) scale(${(width / DRAWN).toFixed(3)} ${unit.toFixed(3)})">${drawn}</g>`,
  }
}

/** Draws clouds in the upper part of a tall land, which would be empty. */
function highClouds({ at, random }: Sight, { sky, mist, sun }: Palette): string {
  const colour = mixed(sky[1], mist, 0.5)
  const way = random() < 0.5 ? 0 : 1
  const bank = (share: number, up: number, wide: number) =>
    at(
      Math.abs(way - share),
      [
        lobes(0, 0, wide, wide * 0.3, 6, mixed(colour, sky[0], 0.3)),
        lobes(-wide * 0.2, wide * 0.02, wide * 0.66, wide * 0.18, 5, colour),
        lobes(-wide * 0.36, -wide * 0.06, wide * 0.3, wide * 0.1, 4, mixed(colour, sun, 0.6)),
      ].join(''),
      1,
      up,
    )
  const [high, low] = [560 + random() * 80, 380 + random() * 60]
  return `<g opacity=".7">${bank(0.04, high, 190 + random() * 70)}${bank(0.94, low, 110 + random() * 50)}${bank(0.62 + random() * 0.1, high + 60, 80)}</g>`
}

export function scenery(name: string, width: number, height: number, land: Land): string {
  const palette = PALETTES[land.mood]
  const random = randomFrom(name)
  const top = height * land.horizon
  const { draw, sun, ridge, floor, low } = SITES[land.site ?? usualSite(land.mood, land.ground)]
  const sight = sightOf(random, palette, width, top)
  const veil = (at: number) =>
    `<ellipse cx="${width * random()}" cy="${top * at}" rx="${width * 0.7}" ry="${height * 0.03}" fill="${palette.mist}" opacity=".7" filter="url(#mist)"/>`
  const high = Math.min(top * 0.5, width * 0.6) * ridge
  const far = [0, 1].map(
    (layer) =>
      mountains(random, layer, width, top * (0.88 + layer * 0.07), high * (1 - layer * 0.3)) + veil(0.9 + layer * 0.08),
  )
  const light =
    sun &&
    sight.at(
      sun[0],
      `<circle r="${sun[2] * 3.4}" fill="url(#sun)" opacity=".55"/><circle r="${sun[2]}" fill="${palette.sun}"/>`,
      1,
      sun[1],
    )
  const sky = [
    defs(paints(palette, width, height)),
    `<rect width="${width}" height="${height}" fill="url(#sky)"/>`,
    light ?? '',
    low && top > sight.unit * HIGH * 1.3 ? highClouds(sight, palette) : '',
    ridge > 0 ? birds(random, width, top, palette.near) + far.join('') : '',
  ]
  const silhouette = `<g filter="url(#brush)">${draw(sight)}</g>`
  const body = [
    ...sky,
    silhouette,
    groundOf(land.ground, { random, width, height, top, palette }, floor, land.wild),
    land.ground === 'water' ? reflection(silhouette, width, top, 0.5 * HIGH * sight.unit) : '',
  ].join('')
  return picture(width, height, body)
}
