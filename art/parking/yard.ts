// The ground of the parking yard: a stone terrace above the clouds, and the road around it, which leads off on all sides.
import { boder, border_size, gridPixel, path_size } from '../../src/minigames/parking/ConstValue'
import type { Drawing } from '../drawing'
import { cloudShape, paints } from '../kit/land/hills'
import { type Mood, PALETTES } from '../kit/land/light'
import { defs, picture, randomFrom, stroke, times } from '../kit/svg'
import { box } from './solids'

const WIDTH = 720
const HEIGHT = 1680
/** thickness of the terrace */
const DEPTH = 20
const TILE = 5 * gridPixel
const CHEVRONS = 4

interface Edges {
  left: number
  top: number
  right: number
  bottom: number
}

const frame = ({ left, top, right, bottom }: Edges, more = 0, r = 0): string =>
  box(left - more, top - more, right - left + 2 * more, bottom - top + 2 * more, r)

/** the four roads cross each other at the corners */
function roads({ left, top, right, bottom }: Edges): string {
  return [
    `M0 ${top - path_size}H${WIDTH}V${top}H0Z`,
    `M0 ${bottom}H${WIDTH}V${bottom + path_size}H0Z`,
    `M${left - path_size} 0H${left}V${HEIGHT}H${left - path_size}Z`,
    `M${right} 0H${right + path_size}V${HEIGHT}H${right}Z`,
  ].join('')
}

/** arrows on the road, which is one-way and clockwise */
function arrows({ left, top, right, bottom }: Edges, colour: string): string {
  const half = path_size / 2
  const along = (x: number, y: number, angle: number) =>
    `<g transform="translate(${x} ${y}) rotate(${angle})">${stroke('M-7-11L5 0L-7 11', colour, 5, 0.5)}</g>`
  const part = (from: number, to: number, i: number) => from + ((to - from) * (i + 0.5)) / CHEVRONS
  return times(CHEVRONS, (i) =>
    [
      along(part(left, right, i), top - half, 0),
      along(right + half, part(top, bottom, i), 90),
      along(part(left, right, i), bottom + half, 180),
      along(left - half, part(top, bottom, i), 270),
    ].join(''),
  )
}

function floor(edges: Edges, line: string): string {
  const { left, top, right, bottom } = edges
  const across = times(Math.floor((bottom - top) / TILE), (i) =>
    stroke(`M${left} ${top + i * TILE}H${right}`, line, 2, 0.28),
  )
  const down = times(Math.floor((right - left) / TILE), (i) =>
    stroke(`M${left + i * TILE} ${top}V${bottom}`, line, 2, 0.28),
  )
  const ring = (r: number, width: number, more = '') =>
    `<circle r="${r}" fill="none" stroke="${line}" stroke-width="${width}" ${more}/>`
  const circle = `<g transform="translate(${(left + right) / 2} ${(top + bottom) / 2})" opacity=".3">${ring(200, 7)}${ring(178, 2)}${ring(140, 24, 'stroke-dasharray="62 14 12 14"')}${ring(96, 4)}</g>`
  return across + down + circle
}

function clouds(mood: Mood): string {
  const { mist, far } = PALETTES[mood]
  const random = randomFrom(`yard ${mood}`)
  return times(36, (i) =>
    cloudShape((i % 2) * 400 + random() * 330, 20 + Math.floor(i / 2) * 96, 0.7 + random() * 0.4, mist, far, 0.95),
  )
}

export function yardPicture(mood: Mood, [across, down]: readonly [number, number]): Drawing {
  const palette = PALETTES[mood]
  const [light, dark, line] = palette.ground
  const [width, height] = [across * gridPixel, down * gridPixel]
  const edges = {
    left: (WIDTH - width) / 2,
    top: (HEIGHT - height) / 2,
    right: (WIDTH + width) / 2,
    bottom: (HEIGHT + height) / 2,
  }
  const way = roads(edges)
  const ground = [
    `<path d="${way}" fill="${dark}"/>`,
    `<path d="${frame(edges, boder, 6)}" fill="${line}"/>`,
    `<path d="${frame(edges, border_size, 3)}" fill="#e8b550"/>`,
    `<path d="${frame(edges)}" fill="${light}"/>`,
  ].join('')
  const body = [
    defs(paints(palette, WIDTH, HEIGHT)),
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="${palette.sky[0]}"/>`,
    clouds(mood),
    `<path d="${way}" transform="translate(0 ${DEPTH})" fill="${line}" stroke="${line}" stroke-width="8"/>`,
    `<path d="${way}" fill="none" stroke="${line}" stroke-width="8"/>`,
    ground,
    // one filter for the whole ground, because it takes most of the time
    `<g filter="url(#wash)" opacity=".5">${ground}</g>`,
    arrows(edges, light),
    floor(edges, line),
  ]
  return { svg: picture(WIDTH, HEIGHT, body.join('')), width: WIDTH, height: HEIGHT }
}
