// The road of the endless battle in three layers that move past each other. Each is continued by its own mirror
// image, so nothing may end at an edge.
import type { Drawing } from '../drawing'
import {
  cloudShape,
  type Ground,
  type Mood,
  meadow,
  mountains,
  PALETTES,
  paints,
  pavilion,
  pine,
  terrace,
} from './scenery'
import { defs, picture, randomFrom } from './svg'

/** wider than the screen, so that a shaken scene shows no edge */
const WIDTH = 768
const GROUND = { height: 940, top: 50 }
const NEAR = { height: 400, top: 372 }
const FAR = { height: 940, top: 900 }

type Palette = (typeof PALETTES)[Mood]

function far(name: string, palette: Palette): string {
  const { height, top } = FAR
  const random = randomFrom(name)
  const peaks = [0, 1, 2, 3].map((layer) => {
    const veil = `<ellipse cx="${WIDTH * random()}" cy="${top - 150 + layer * 48}" rx="${WIDTH * 0.7}" ry="40" fill="${palette.mist}" opacity=".7" filter="url(#mist)"/>`
    return mountains(random, layer, WIDTH, top - 150 + layer * 50, 330 - layer * 62) + veil
  })
  const cloud = (x: number, y: number, size: number) => cloudShape(x, y, size, 'url(#cloud)', palette.far, 0.9)
  return [
    `<rect width="${WIDTH}" height="${height}" fill="url(#sky)"/>`,
    `<circle cx="530" cy="590" r="220" fill="url(#sun)" opacity=".55"/>`,
    `<circle cx="530" cy="590" r="58" fill="${palette.sun}"/>`,
    cloud(140, 560, 0.72),
    cloud(640, 470, 0.6),
    ...peaks,
    cloud(330, 800, 0.6),
  ].join('')
}

function near(palette: Palette): string {
  const { top } = NEAR
  return [
    pavilion(210, top - 20, 0.95, palette.near),
    pavilion(610, top - 8, 1.2, palette.near),
    // the trunks must not fall into the seam
    pine(58, top + 10, 1.02, palette.near),
    pine(WIDTH - 52, top + 6, -0.86, palette.near),
  ].join('')
}

/** 1 the ground, 2 trees and houses behind it, 3 mountains and sky */
export function roadLayer(name: string, layer: 1 | 2 | 3, mood: Mood, ground: Ground): Drawing {
  const palette = PALETTES[mood]
  const { height, top } = { 1: GROUND, 2: NEAR, 3: FAR }[layer]
  const floor = () =>
    ground === 'meadow' ? meadow(randomFrom(name), WIDTH, height, top, palette) : terrace(WIDTH, height, top, palette)
  const body = layer === 1 ? floor() : layer === 2 ? near(palette) : far(name, palette)
  // the floor's light begins at the horizon, wherever that lies in the picture
  return {
    svg: picture(WIDTH, height, defs(paints(palette, WIDTH, layer === 1 ? height / 4 : height)) + body),
    width: WIDTH,
    height,
  }
}
