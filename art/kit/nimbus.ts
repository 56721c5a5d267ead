// Draws the background of a portrait: a disc with signs of the partner's race around it.
import { defs, linear, picture, radial, times } from './svg'

interface Home {
  /** light, middle, line */
  readonly colours: readonly [string, string, string]
  /** drawn upwards from the ring, about 60 high */
  readonly sign: string
}

const CURL = 'M-34 4C-40-14-20-26-8-16C-4-34 24-34 26-14C42-14 42 6 28 8C12 12-20 12-34 4Z'
const CREST = 'M-38 8C-34-22 4-40 26-18C36-6 26 6 14 0C20-8 8-16 0-8C-6-2-2 6 8 10C-6 14-24 14-38 8Z'
const LEAF = 'M0 10C-26-8-22-36 0-52C22-36 26-8 0 10Z'
const FLAME = 'M0 10C-26 6-28-18-12-32C-14-20-6-18-4-24C-6-40 4-50 14-58C10-42 26-32 24-12C22 4 14 10 0 10Z'
const STAR = 'M0-50L10-24L36-14L10-4L0 22L-10-4L-36-14L-10-24Z'

/** by race: heaven, ocean, wilds, underworld, creation */
const HOMES: readonly Home[] = [
  { colours: ['#fffdf0', '#ffe7a4', '#d9a441'], sign: CURL },
  { colours: ['#f4fdff', '#a9e2f0', '#3f93b4'], sign: CREST },
  { colours: ['#fbffec', '#c4e6a4', '#5b9a5a'], sign: LEAF },
  { colours: ['#fff4f8', '#e3b4e6', '#94569c'], sign: FLAME },
  { colours: ['#ffffff', '#cfd6ff', '#7d83cf'], sign: STAR },
]

const SIGNS = 16
/**
 * Signs start 12 outside the ring and rise about 60, which makes 270 + 12 + 60 = 342. That still
 * fits into the 350 between the middle and the edge; a larger ring would push their tips out of
 * the picture.
 */
const RING = 270

export function nimbus(race: number, size: number): string {
  // Races count from 1, so race 2 takes the second home. A number without a home, such as 0 or 6,
  // gets the first one.
  const { colours, sign } = HOMES[race - 1] ?? (HOMES[0] as Home)
  // Two digits for opacity are appended to light and middle further down, as in #fffdf0dd. Colours
  // in HOMES therefore have to be written with six digits.
  const [light, middle, line] = colours
  // The scale stands last in the transform, so it shrinks the sign alone and not its distance from
  // the middle. Sign 1 is turned by 22.5 degrees and drawn at 0.66, still 282 out.
  const around = times(SIGNS, (i) => {
    const scale = i % 2 === 0 ? 1 : 0.66
    return `<path transform="rotate(${(i * 360) / SIGNS}) translate(0 ${-RING - 12}) scale(${scale})" d="${sign}"/>`
  })
  const rays = times(24, (i) => `<path transform="rotate(${i * 15})" d="M-9-120L0-256L9-120Z"/>`)
  return picture(
    size,
    size,
    [
      defs(
        radial('glow', [light, `${light}dd`, `${middle}99`, `${middle}00`], 'cx="50%" cy="50%" r="50%"'),
        linear('rim', ['#fff6cc', line]),
      ),
      '<g transform="translate(350 350)">',
      '<circle r="350" fill="url(#glow)"/>',
      `<g fill="${middle}" fill-opacity=".7" stroke="${line}" stroke-width="3" stroke-linejoin="round">${around}</g>`,
      `<circle r="${RING}" fill="${light}" fill-opacity=".75" stroke="url(#rim)" stroke-width="9"/>`,
      `<circle r="${RING - 16}" fill="none" stroke="${line}" stroke-opacity=".55" stroke-width="2.500"/>`,
      `<g fill="${middle}" fill-opacity=".45">${rays}</g>`,
      '</g>',
    ].join(''),
    '0 0 700 700',
  )
}
