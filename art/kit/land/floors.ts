// Floors that belong to a site: snow, sand, cooled lava, the stones of a lane.
import { type Random, stroke, times } from '../svg'
import { cloudSea, type Floor, type Ground, meadow, terrace, water } from './ground'
import { mixed, taper } from './ink'
import type { Palette } from './light'

/**
 * Chooses and draws the ground between top and height as a string of SVG. groundOf hands one Field
 * to the chosen drawer, and clouds and water are decided before a site's own floor is looked at.
 * The floors get their depth by making things larger, and mostly further apart, towards the lower
 * edge. They refer to floor, wash and lamp by id, so the picture around them must define these.
 * Snow, sand and embers draw from the field's random source, so the order of their steps is part
 * of the result.
 */
interface Field {
  readonly random: Random
  readonly width: number
  readonly height: number
  readonly top: number
  readonly palette: Palette
}

/** a place on the floor: near places lie lower, and their things are larger and further apart */
function spot({ random, width, height, top }: Field): readonly [x: number, y: number, near: number] {
  // A power below 1 moves things a little to the front: 0.5 becomes 0.57.
  const near = random() ** 0.8
  return [random() * width, top + 14 + near * (height - top), near]
}

/**
 * The curve rises about half as far as its control point: a rise of 16 lifts the crest some 5
 * above top, and 24 some 9.
 */
const hill = ({ width, height, top }: Field, fill: string, rise = 16): string =>
  `<path d="M0 ${top + 4}Q${width * 0.3} ${top - rise} ${width * 0.6} ${top + 6}Q${width * 0.84} ${top + rise} ${width} ${top - 4}V${height}H0Z" fill="${fill}"/>`

function snow(field: Field): string {
  const { width, top, height, palette, random } = field
  const depth = height - top
  const shade = palette.ground[1]
  const drifts = [0.16, 0.34, 0.58, 0.86].map((at, i) => {
    const y = top + depth * at
    // Drifts start by turns outside the left edge and at 0.3 of the width, so their thin ends
    // don't line up.
    const [from, bend] = [width * (i % 2 ? 0.3 : -0.1), width * (0.5 + random() * 0.3)]
    return taper([from, y], [from + bend * 0.6, y - 26 - i * 12], [from + bend + 160, y + 12], [2, 10 + i * 12], shade)
  })
  const prints = times(14, (i) => {
    const near = i / 13
    // The sides alternate for left and right feet, 4 from the middle of the track when far and 19
    // when near. The power of 1.5 sets far prints closer together.
    const [x, y] = [
      width * (0.56 - 0.3 * near + 0.12 * Math.sin(near * 5)) + (i % 2 ? 1 : -1) * (4 + near * 15),
      top + 16 + near ** 1.5 * depth * 0.8,
    ]
    return `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${(3 + near * 12).toFixed(1)}" ry="${(1.6 + near * 7).toFixed(1)}" fill="${shade}"/>`
  })
  // Drifts and prints share one colour and one group, whose opacity applies to the whole, so
  // places where they overlap don't get darker.
  return `${hill(field, 'url(#floor)')}<g opacity=".75">${drifts.join('')}${prints}</g>`
}

function sand(field: Field): string {
  const line = field.palette.ground[2]
  const ripples = times(46, () => {
    const [x, y, near] = spot(field)
    const long = 30 + near * 150
    // Reaches 30 to each side at the far edge and 180 at the near one.
    return taper([x - long, y], [x, y - 8 - near * 16], [x + long, y + 4], [1, 1.5 + near * 5], line)
  })
  const stones = times(7, () => {
    const [x, y, near] = spot(field)
    const size = 7 + near * 24
    return `<path d="M${x - size} ${y}Q${x - size * 0.8} ${y - size * 0.9} ${x} ${y - size * 0.8}Q${x + size} ${y - size * 0.5} ${x + size} ${y}Z" fill="${line}"/>`
  })
  return `${hill(field, 'url(#floor)', 24)}<g opacity=".34">${ripples}</g><g opacity=".6">${stones}</g>`
}

function embers(field: Field): string {
  const { width, top, height, palette, random } = field
  const depth = height - top
  const crack = (x: number, near: number) => {
    const points = Array.from({ length: 5 }, (_, i) => [
      x + (random() - 0.4) * 60 * near + i * 54 * near,
      top + depth * near ** 1.6 + i * 15 * near + random() * 26 * near,
    ])
    const path = `M${points.map((one) => one.map((value) => value.toFixed(0)).join(' ')).join('L')}`
    // The wide dim line lies under the narrow bright one, which makes the crack glow.
    return stroke(path, '#e8481c', 4 + near * 13, 0.45) + stroke(path, '#ffb04a', 1.5 + near * 5)
  }
  // Nearness starts at 0.14, as a crack at 0 would have no length. Cracks run to the right, so
  // they may start left of the picture.
  const cracks = times(22, (i) => crack(random() * width * 1.1 - width * 0.14, 0.14 + (i / 21) * 0.86))
  // slabs of cooled lava with glowing edges
  const edge = Array.from(
    { length: 16 },
    (_, i) => `${((i / 15) * width).toFixed(0)} ${(top - random() * 22).toFixed(0)}`,
  )
  const slabs = `M${edge.join('L')}V${height}H0Z`
  // The glow is painted before the slabs, which cover its lower half and leave a bright rim.
  return [
    stroke(`M${edge.join('L')}`, '#e8481c', 14, 0.4) + stroke(`M${edge.join('L')}`, '#ffb04a', 5, 0.8),
    `<path d="${slabs}" fill="${mixed(palette.near, palette.ground[1], 0.35)}"/>`,
    `<path d="${slabs}" fill="url(#floor)" filter="url(#wash)" opacity=".3"/>`,
    cracks,
  ].join('')
}

function cobbles(field: Field): string {
  const { width, top, height, palette } = field
  const depth = height - top
  const [, fill, line] = palette.ground
  const rows = 13
  const stones = times(rows, (row) => {
    // A row ends where the next begins, as both use the same power: the first takes 2% of the
    // depth, the last 11%.
    const [near, next] = [(row / rows) ** 1.5, ((row + 1) / rows) ** 1.5]
    const [y, high] = [top + near * depth, (next - near) * depth]
    const wide = width * (0.05 + 0.14 * next)
    // One stone more than fits, so that odd rows, moved left by half a stone, still reach the
    // right edge. The last row has stones of 0.19 of the width: 6 to fill it, and 1 more.
    return times(Math.ceil(width / wide) + 1, (i) => {
      const x = width / 2 + (i - Math.ceil(width / wide) / 2 - (row % 2) / 2) * wide
      // The shade comes from row and place, from 0 to 0.28 in steps of 0.07, without a random
      // draw.
      const tone = mixed(fill, i % 3 ? line : palette.ground[0], ((i * 7 + row * 5) % 5) * 0.07)
      return `<rect x="${x.toFixed(0)}" y="${y.toFixed(0)}" width="${(wide * 0.94).toFixed(0)}" height="${(high * 0.9).toFixed(0)}" rx="${(high * 0.4).toFixed(0)}" fill="${tone}"/>`
    })
  })
  const gleam = [0.12, 0.38, 0.62, 0.88].map(
    (share) =>
      `<ellipse cx="${width * share}" cy="${top + depth * 0.3}" rx="${width * 0.08}" ry="${depth * 0.36}" fill="url(#lamp)" opacity=".6"/>`,
  )
  return `<rect y="${top}" width="${width}" height="${depth}" fill="${mixed(line, palette.near, 0.5)}"/>${stones}${gleam.join('')}`
}

function boards({ width, top, height, palette }: Field): string {
  const depth = height - top
  const [, , line] = palette.ground
  // The 17 seams are 0.09 of the width apart at the far edge and 0.34 at the near one, which gives
  // the view its depth.
  const joints = times(
    17,
    (i) => `M${width / 2 + (i - 8) * width * 0.09} ${top}L${width / 2 + (i - 8) * width * 0.34} ${height}`,
  )
  const carpet = `<path d="M${width * 0.3} ${top + depth * 0.06}H${width * 0.7}L${width * 1.06} ${height}H${width * -0.06}Z" fill="${palette.accent}" stroke="#e8b550" stroke-width="${width * 0.011}"/>`
  return `<rect y="${top}" width="${width}" height="${depth}" fill="${mixed(line, palette.near, 0.3)}"/>${stroke(joints, palette.near, 4, 0.6)}<g opacity=".7">${carpet}</g>`
}

/**
 * The Record type makes a new Floor an error until it has a drawer here.
 */
const FLOORS: Record<Floor, (field: Field) => string> = { snow, sand, embers, cobbles, boards }

/** Draws the ground; a site may have its own floor in place of firm ground. */
export function groundOf(ground: Ground, field: Field, floor?: Floor, isWild?: boolean): string {
  const { random, width, height, top, palette } = field
  if (ground === 'clouds') {
    return cloudSea(random, width, height, top, palette)
  }
  if (ground === 'water') {
    return water(random, width, height, top, palette)
  }
  if (floor) {
    return FLOORS[floor](field)
  }
  return ground === 'terrace'
    ? terrace(width, height, top, palette)
    : meadow(random, width, height, top, palette, isWild)
}
