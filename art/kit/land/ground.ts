// Draws the ground of a land.
import { linear, type Random, stroke, times } from '../svg'
import { lobes, mixed, taper } from './ink'
import type { Palette } from './light'

/**
 * Draws four grounds, each as a string of SVG that fills the land from top down to height, and the
 * reflection of a site for the water. Depth comes from powers and growing steps that crowd things
 * at the far edge and enlarge them at the near one. The terrace places everything by count, while
 * the others use the random source they are given. Gradients are found by id: clouds, reflection
 * and water define their own, but the terrace and meadow need floor, and the terrace also stone,
 * sun and wash, from the picture around them.
 */
export type Ground = 'terrace' | 'meadow' | 'clouds' | 'water'
/** floors of some sites, in place of slabs and grass */
export type Floor = 'snow' | 'sand' | 'embers' | 'cobbles' | 'boards'

export function terrace(width: number, height: number, top: number, palette: Palette): string {
  const [, , line] = palette.ground
  const depth = height - top
  const middle = width / 2
  const across = [0.07, 0.17, 0.31, 0.5, 0.75]
    .map((at) => stroke(`M0 ${top + depth * at}H${width}`, line, 2 + at * 3, 0.45))
    .join('')
  // Lines are 72 apart at the far edge and 240 at the near one, so they fan out from the middle.
  const along = times(11, (i) =>
    stroke(`M${middle + (i - 5) * 72} ${top}L${middle + (i - 5) * 240} ${height}`, line, 3, 0.35),
  )
  const posts = times(
    13,
    (i) =>
      `<path d="M${i * 62 - 18} ${top + 4}V${top - 34}Q${i * 62 - 10} ${top - 46} ${i * 62 - 2} ${top - 34}V${top + 4}Z" fill="url(#stone)" stroke="${line}" stroke-width="2"/>`,
  )
  const rails = [
    `<rect y="${top - 26}" width="${width}" height="9" fill="url(#stone)" stroke="${line}" stroke-width="1.500"/>`,
    `<rect y="${top - 8}" width="${width}" height="12" fill="url(#stone)" stroke="${line}" stroke-width="1.500"/>`,
  ].join('')
  // The rings are squashed to lie flat, and flatter still on a shallow floor: 720 wide and 260
  // deep gives a scale of 0.328, so the outer ring reaches about 102 up from a middle 109 below
  // top and stays on the floor.
  const circle = [
    `<g transform="translate(${middle} ${top + depth * 0.42}) scale(1 ${Math.min(0.42, (depth * 0.4) / (width * 0.44)).toFixed(3)})" fill="none" stroke="${line}" opacity=".4">`,
    `<circle r="${width * 0.43}" stroke-width="9"/>`,
    `<circle r="${width * 0.39}" stroke-width="3"/>`,
    `<circle r="${width * 0.3}" stroke-width="30" stroke-dasharray="70 16 16 16"/>`,
    `<circle r="${width * 0.2}" stroke-width="5"/>`,
    '</g>',
  ].join('')
  const slab = `y="${top}" width="${width}" height="${depth}" fill="url(#floor)"`
  const slabs = `<rect ${slab}/><rect ${slab} filter="url(#wash)" opacity=".4"/>`
  const light = `<ellipse cx="${middle}" cy="${top + depth * 0.4}" rx="${width * 0.62}" ry="${depth * 0.42}" fill="url(#sun)" opacity=".6"/>`
  // Remainders of large steps scatter the leaves without random. depth - 40 is a divisor here, so
  // a depth of exactly 40 would give NaN.
  const leaves = times(26, (i) => {
    const x = (i * 137) % width
    const y = top + 20 + ((i * 89) % (depth - 40))
    return `<ellipse cx="${x}" cy="${y}" rx="7" ry="3" transform="rotate(${i * 40} ${x} ${y})" fill="${i % 3 ? palette.near : '#d9785a'}" opacity=".3"/>`
  })
  // Slabs come after rails and posts and cover the lowest 4 units of both, so these seem to stand
  // behind the edge.
  return [rails, posts, slabs, light, across, along, circle, leaves].join('')
}

export function meadow(
  random: Random,
  width: number,
  height: number,
  top: number,
  palette: Palette,
  isWild = false,
): string {
  // x is a share of the width, but down is in units below top.
  const at = (x: number, down: number) => `${width * x} ${top + down}`
  const hill = `M${at(0, 20)}Q${at(0.25, -20)} ${at(0.55, 10)}Q${at(0.8, 30)} ${at(1, 0)}V${height}H0Z`
  // Left and right are the two edges of one path: left runs down to the lower edge, a line crosses
  // over, and right runs back up.
  const left = `M${at(0.46, 14)}Q${at(0.3, 120)} ${at(0.5, 220)}Q${at(0.7, 330)} ${width * 0.3} ${height}`
  const right = `Q${at(0.94, 320)} ${at(0.66, 200)}Q${at(0.44, 100)} ${at(0.52, 12)}Z`
  // This draw is taken for wild meadows too, so the tufts grow in the same places with or without
  // a path.
  const turned = random() < 0.5 ? '' : ` transform="matrix(-1 0 0 1 ${width} 0)"`
  const path = isWild ? '' : `<path${turned} d="${left}H${width * 0.86}${right}" fill="${palette.mist}" opacity=".5"/>`
  const tufts = times(34, () => {
    const x = random() * width
    const y = top + 30 + random() * (height - top - 40)
    return stroke(`M${x} ${y}q-3-14-9-18M${x} ${y}q0-16 2-22M${x} ${y}q4-12 11-15`, palette.ground[2], 3, 0.5)
  })
  return `<path d="${hill}" fill="url(#floor)"/>${path}${tufts}`
}

/** a curl of ink, thick at its beginning */
const curl = (x: number, y: number, size: number, colour: string): string =>
  `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size.toFixed(2)})" opacity=".5">${taper([-46, 10], [-40, -30], [0, -26], [2, 7], colour)}${taper([0, -26], [32, -22], [22, 4], [7, 5], colour)}${taper([22, 4], [8, 16], [0, -2], [5, 1.5], colour)}</g>`

/** Draws banks of clouds behind each other, larger in front, each in the shadow of the next one. */
export function cloudSea(random: Random, width: number, height: number, top: number, palette: Palette): string {
  const [rows, depth] = [6, height - top]
  const { mist, far } = palette
  const ink = mixed(far, palette.near, 0.3)
  // Sizes are meant for 720 by 260, where unit is 1. The tighter side decides: 1440 by 260 still
  // gives 1.
  const unit = Math.min(width / 720, depth / 260)
  const bank = (row: number, at: number) => {
    const near = row / (rows - 1)
    const bulk = 0.6 + random() * 0.9
    // Before unit and bulk, a bank grows from 130 by 40 in the last row to 320 by 124 in front.
    const [wide, high] = [(130 + 190 * near) * unit * bulk, (40 + 84 * near) * unit * bulk]
    const x = (at + random()) * (width / (3.4 - near)) - 0.1 * width
    // The random shift grows with near, so the furthest row stays level at the horizon.
    const y = top + 40 * unit + depth * 0.9 * near ** 1.2 + (random() - 0.5) * 60 * near * unit
    return (
      lobes(x, y, wide, high, 5, 'url(#bank)') + curl(x - wide * 0.34, y - high * 0.36, unit * bulk * (0.5 + near), ink)
    )
  }
  // rise ends in the colour of the rectangle below it, and the extra unit of height hides the
  // seam. mist must be written as #rrggbb, because two digits of opacity are added to it.
  return [
    linear('bank', [mixed(mist, '#ffffff', 0.5), mist, mixed(mist, far, 0.3)]),
    linear('rise', [`${mist}00`, mixed(mist, far, 0.3)]),
    `<rect y="${top - depth * 0.1}" width="${width}" height="${depth * 0.1 + 1}" fill="url(#rise)"/>`,
    `<rect y="${top}" width="${width}" height="${depth}" fill="${mixed(mist, far, 0.3)}"/>`,
    times(rows, (row) => times(4, (at) => bank(row, at))),
  ].join('')
}

/** Draws the reflection of a site, half as high, in the water at its foot. It fades with the distance. */
export function reflection(site: string, width: number, top: number, depth: number): string {
  const [pale, none] = ['#ffffff99', '#ffffff00']
  // Maps y to 1.5 * top - y / 2, so the waterline stays in place: with top at 600, a point at 400
  // appears at 700. The mask starts at 0.6 of full strength.
  return [
    linear('fade', [pale, none]),
    `<mask id="still"><rect y="${top}" width="${width}" height="${depth}" fill="url(#fade)"/></mask>`,
    `<g mask="url(#still)"><g transform="translate(0 ${1.5 * top}) scale(1 -.5)">${site}</g></g>`,
  ].join('')
}

/** Draws still water with light on it. */
export function water(
  random: Random,
  width: number,
  height: number,
  top: number,
  { sky, near, mist, sun }: Palette,
): string {
  const depth = height - top
  const ripples = times(60, () => {
    // A larger far lies lower in the picture and so closer to the viewer. The power gathers
    // ripples near the horizon: 0.5 becomes 0.33.
    const far = random() ** 1.6
    const [x, y] = [random() * width, top + 8 + far * depth]
    const long = width * (0.02 + far * 0.12)
    return stroke(
      `M${(x - long).toFixed(0)} ${y.toFixed(0)}q${long.toFixed(0)} ${(3 + far * 6).toFixed(0)} ${(2 * long).toFixed(0)} 0`,
      far > 0.5 ? near : sun,
      1.5 + far * 3,
      0.4,
    )
  })
  return [
    `<linearGradient id="water" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${mist}"/><stop offset=".1" stop-color="${sky[1]}"/><stop offset="1" stop-color="${mixed(sky[0], near, 0.45)}"/></linearGradient>`,
    `<rect y="${top}" width="${width}" height="${depth}" fill="url(#water)"/>`,
    ripples,
  ].join('')
}
