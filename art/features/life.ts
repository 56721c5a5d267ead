// Pictures of the hatchery: rows of chances, its privileges, and the marks of its scores.
import { composed, type Drawing, icon, type Pictures } from '../drawing'
import type { IconName } from '../kit/icons'
import { defs, linear } from '../kit/svg'
import { flag, iconOn } from '../signs'
import { column } from '../values'

/** Draws a strip of silk in a quality's colour, which fades to the right. */
function strip(light: string, dark: string): Drawing {
  const [width, height] = [560, 42]
  return composed(width, height, () => [
    defs(linear('silk', [light, dark])),
    `<rect width="${width}" height="${height}" rx="10" fill="url(#silk)"/>`,
    `<rect x="1.500" y="1.500" width="${width - 3}" height="${height - 3}" rx="9" fill="none" stroke="${dark}" stroke-opacity=".5" stroke-width="2"/>`,
  ])
}

/** violet, golden and red, on paper and on dark ground */
const ON_PAPER: readonly (readonly [string, string])[] = [
  ['#f3e6fb', '#e2cbf2'],
  ['#fdecd0', '#f6d6a6'],
  ['#fbdcd4', '#f2bcae'],
]
const ON_DARK: readonly (readonly [string, string])[] = [
  ['#4a2f66', '#39234f'],
  ['#66461c', '#4f3513'],
  ['#69291f', '#511d15'],
]
const stripOf = (colours: typeof ON_PAPER, place: number): Drawing =>
  strip(...(colours[place] ?? ['#eee3c8', '#dccca4']))

const PRIVILEGES: readonly IconName[] = ['wheel', 'feather', 'wing', 'lightning', 'spirit', 'soul']

/** Draws a step of a score, reached or not. */
function step(isReached: boolean): Drawing {
  const [fill, rim] = isReached ? ['#ffd25a', '#fff6cc'] : ['#41606a', '#7f9ba3']
  return composed(36, 36, () => [
    `<circle cx="18" cy="18" r="13" fill="${fill}" stroke="${rim}" stroke-width="4"/>`,
    isReached
      ? '<path d="M11 18L16 23L25 13" fill="none" stroke="#7a4a0c" stroke-width="4" stroke-linecap="round"/>'
      : '',
  ])
}

export const pictures: Pictures = [
  // the token that flies to the same token on the bar
  [/^incubate#icon_xuedanbiaoqian$/, () => icon('starMedal', 48)],
  [/^hatch1#img_fhdb_0(\d)/, ([, place]) => stripOf(ON_PAPER, Number(place) - 2)],
  [/^hatch4#img_fhdb_0(\d)/, ([, place]) => stripOf(ON_DARK, Number(place) - 6)],
  [/^hatch1#img_tequan(\d)/, ([, key]) => iconOn('medal', PRIVILEGES[Number(key) - 1] ?? 'spirit')],
  [/^clear6#img_(wdc|dc)/, ([, state]) => step(state === 'dc')],
  [/^partner1_zh#zz_x_ys(\d+)/, ([, level = '']) => flag(`资质${level}`, 100, 38), column('Partner.qualification')],
]
