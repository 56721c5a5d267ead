// Draws the distance: peaks in mist, clouds and birds; also the gradients and filters of a land.
import { blur, linear, type Random, radial, stroke, times } from '../svg'
import { brush, wash } from './brush'
import { mixed } from './ink'
import type { Palette } from './light'

interface Peak {
  x: number
  width: number
  height: number
}

/**
 * Splits the width into `count` equal slots and puts one peak in each, so the ridge never bunches
 * up on one side. With random values from 0 to 1, a peak stays within 15% to 85% of its slot: for
 * 3 peaks on a width of 720 the first lies between 36 and 204.
 */
function peaksOf(random: Random, count: number, width: number, height: number): Peak[] {
  return Array.from({ length: count }, (_, i) => ({
    x: ((i + 0.15 + random() * 0.7) / count) * width,
    width: width * (0.07 + random() * 0.09),
    height: height * (0.45 + random() * 0.55),
  }))
}

/**
 * Needs at least one peak, since `Math.max` of an empty list is -Infinity.
 */
function ridgeHeight(peaks: readonly Peak[], x: number): number {
  // Each peak is a bell curve around its `x`. `Math.abs` is needed because a negative number to
  // the power 1.7 is NaN. A peak of height 100 still has about 37 at one `width` from its middle.
  const heights = peaks.map((peak) => peak.height * Math.exp(-(Math.abs((x - peak.x) / peak.width) ** 1.7)))
  // The maximum keeps the summits apart, and 12% of the sum lifts the saddles where slopes
  // overlap. A lone peak of height 100 therefore reaches 112, more than its own `height`.
  return Math.max(...heights) + heights.reduce((sum, one) => sum + one * 0.12, 0)
}

/**
 * `layer` picks the gradient `land0` to `land3` from `paints`, so it must stay within 0 to 3. It
 * also adds a peak per layer and shifts the sine of the roughness, so that layers don't run
 * parallel.
 */
export function mountains(random: Random, layer: number, width: number, base: number, height: number): string {
  const peaks = peaksOf(random, 3 + layer, width, height)
  const points: string[] = []
  // Starts and ends outside the picture, so that the side edges of the shape stay out of view. For
  // a width of 720 the last point is at 728, and the closing line runs from there to 732.
  for (let x = -12; x <= width + 12; x += 5) {
    const rough = random() * 5 + 5 * Math.abs(Math.sin(x * 0.09 + layer))
    points.push(`${x} ${(base - ridgeHeight(peaks, x) - rough).toFixed(1)}`)
  }
  // The shape reaches below `base` because its gradient turns transparent at the lowest edge; the
  // ridge dissolves there and shows no hard line.
  const foot = base + 60
  return `<path d="M-12 ${foot}L${points.join('L')}L${width + 12} ${foot}Z" fill="url(#land${layer})" filter="url(#wash)"/>`
}

/** flat-bottomed cloud with scrolls, as on old silk */
export function cloudShape(x: number, y: number, size: number, fill: string, line: string, opacity = 1): string {
  // The last curve ends at 130 30 and `Z` returns to -150 30; this straight line is the flat
  // bottom. The outline is used twice, for the fill and for the line around it.
  const outline =
    'M-150 30Q-176-4-132-14Q-124-54-78-42Q-54-86-4-66Q34-98 72-62Q116-70 122-30Q172-28 152 14Q150 30 130 30Z'
  const scrolls =
    'M-104 14q-10-26 16-26q22 4 12 22M-22 4q-12-36 24-34q30 6 14 30q-14 10-20-6M78 12q-8-24 18-24q20 4 10 22'
  return [
    `<g transform="translate(${x} ${y}) scale(${size})" opacity="${opacity}">`,
    `<path d="${outline}" fill="${fill}"/>`,
    stroke(outline, line, 3, 0.55),
    stroke(scrolls, line, 4, 0.6),
    '</g>',
  ].join('')
}

export function birds(random: Random, width: number, height: number, colour: string): string {
  return times(5, (i) => {
    const x = width * 0.16 + i * 34 + random() * 14
    // The remainder scatters the five heights without a random value: 0, 37, 28, 19 and 10 for `i`
    // from 0 to 4.
    const y = height * 0.15 + ((i * 37) % 46)
    return [
      `<g transform="translate(${x} ${y}) scale(${0.5 + random() * 0.45})">`,
      stroke('M-18-6Q-8-11 0 0Q8-11 18-6', colour, 3.5, 0.75),
      '</g>',
    ].join('')
  })
}

export function paints(palette: Palette, width: number, height: number): string {
  const { far, near, mist, sky } = palette
  // Layers 0 and 1 take `far`, 2 and 3 take `near`. The share of that colour at the summit grows
  // from 0.55 to 0.97, so distant ridges sink into the sky. A fifth entry would reach 1.11, and
  // `mixed` doesn't clamp.
  const land = [far, far, near, near]
    .map((colour, i) =>
      [
        `<linearGradient id="land${i}" x1="0" y1="0" x2="0" y2="1">`,
        `<stop offset="0" stop-color="${mixed(sky[1], colour, 0.55 + i * 0.14)}"/>`,
        `<stop offset=".55" stop-color="${mixed(sky[2], i < 2 ? far : colour, 0.5 + i * 0.12)}"/>`,
        `<stop offset=".9" stop-color="${mist}"/>`,
        `<stop offset="1" stop-color="${mist}" stop-opacity="0"/>`,
        '</linearGradient>',
      ].join(''),
    )
    .join('')
  // `userSpaceOnUse` measures the gradient in picture coordinates, not by the shape it fills. At a
  // height of 1000 it runs from 400 to 1000, and everything above 400 has the plain far colour.
  const floor = [
    `<linearGradient id="floor" gradientUnits="userSpaceOnUse" x1="0" y1="${height * 0.4}" x2="0" y2="${height}">`,
    `<stop offset="0" stop-color="${palette.ground[0]}"/>`,
    `<stop offset="1" stop-color="${palette.ground[1]}"/>`,
    '</linearGradient>',
  ].join('')
  return (
    linear('sky', palette.sky) +
    linear('cloud', [mist, mist, `${mist}55`]) +
    land +
    floor +
    linear('stone', ['#ffffff', palette.ground[0], palette.ground[1]]) +
    radial('sun', [palette.sun, `${palette.sun}cc`, `${palette.sun}00`], 'cx="50%" cy="50%" r="50%"') +
    radial('lamp', ['#ffd68acc', '#ffb04a44', '#ffb04a00'], 'cx="50%" cy="50%" r="50%"') +
    // set once, because each filter would otherwise convert all colours to linear light and back
    `<g color-interpolation-filters="sRGB">${blur('mist', Math.round(width * 0.03))}${wash}${brush(mixed(near, sky[1], 0.55))}</g>`
  )
}
