// Draws the buildings of the mansion: halls with curved roofs, each with the sign of its work.
import { composed, type Drawing, iconOf, landscape, part, skin, stretched } from './drawing'
import type { Material } from './kit/icon-table'
import type { IconName } from './kit/icons'
import type { Mood } from './kit/land/light'
import { defs, linear, times } from './kit/svg'
import { greyed } from './signs'
import { yard } from './yard'

interface Hall {
  floors: number
  /** colours of the tiles, light and dark */
  roof: readonly [string, string]
  sign: IconName
  /** the colour of the sign; its usual one by default */
  material?: Material
}

const TEAL = ['#4f9a9c', '#1d4f5c'] as const
const RED = ['#d9694c', '#7e2420'] as const
const GOLD = ['#f2c25c', '#a8661c'] as const
const GREEN = ['#7db06c', '#2f6442'] as const
const VIOLET = ['#9a7cc4', '#46306e'] as const

/** by the ids of the buildings */
const HALLS: { readonly [id: string]: Hall | undefined } = {
  1: { floors: 3, roof: RED, sign: 'lightning' },
  2: { floors: 2, roof: VIOLET, sign: 'lotus' },
  3: { floors: 1, roof: TEAL, sign: 'yinYang' },
  4: { floors: 1, roof: TEAL, sign: 'spiritStone' },
  5: { floors: 2, roof: GREEN, sign: 'skillBook' },
  6: { floors: 3, roof: GOLD, sign: 'chestGold' },
  7: { floors: 1, roof: RED, sign: 'flameRed' },
  8: { floors: 1, roof: GREEN, sign: 'forge' },
}
const PLAIN: Hall = { floors: 1, roof: TEAL, sign: 'knot' }

const WIDTH = 200
const HEIGHT = 230
const MIDDLE = WIDTH / 2
const EDGE = '#14262e'

function roof(half: number, y: number): string {
  const eaves = `M${MIDDLE - half} ${y}Q${MIDDLE - half * 0.7} ${y - 8} ${MIDDLE - half * 0.5} ${y - 34}H${MIDDLE + half * 0.5}Q${MIDDLE + half * 0.7} ${y - 8} ${MIDDLE + half} ${y}Q${MIDDLE} ${y - 12} ${MIDDLE - half} ${y}Z`
  const tiles = times(7, (i) => {
    const x = (i - 3) / 3.5
    return `<path d="M${MIDDLE + x * half * 0.48} ${y - 33}L${MIDDLE + x * half * 0.86} ${y - 7}" stroke="${EDGE}" stroke-opacity=".3" stroke-width="2.500"/>`
  })
  return `<path d="${eaves}" fill="url(#tiles)" stroke="${EDGE}" stroke-width="4" stroke-linejoin="round"/>${tiles}<path d="M${MIDDLE - half * 0.54} ${y - 35}H${MIDDLE + half * 0.54}" stroke="#f2c25c" stroke-width="7" stroke-linecap="round"/>`
}

function walls(half: number, top: number, height: number): string {
  const pillar = (x: number) => `<rect x="${x - 4}" y="${top}" width="8" height="${height}" fill="#b23a2c"/>`
  return [
    `<rect x="${MIDDLE - half}" y="${top}" width="${2 * half}" height="${height}" fill="#fbeed2" stroke="${EDGE}" stroke-width="4"/>`,
    ...[-1, -0.4, 0.4, 1].map((place) => pillar(MIDDLE + place * (half - 6))),
  ].join('')
}

/** Draws a hall; its lowest floor is the widest. */
function hall({ floors, roof: tiles, sign, material }: Hall): Drawing {
  const storeys = Array.from({ length: floors }, (_, at) => {
    const half = 74 - at * 15
    const bottom = 192 - at * 50
    return walls(half - 12, bottom - 30, 30) + roof(half + 10, bottom - 28)
  })
  return composed(WIDTH, HEIGHT, () => [
    defs(linear('tiles', tiles)),
    '<ellipse cx="100" cy="206" rx="92" ry="18" fill="#0a141a" opacity=".35"/>',
    `<path d="M18 204L30 186H170L182 204Z" fill="#dccba6" stroke="${EDGE}" stroke-width="4" stroke-linejoin="round"/>`,
    ...storeys,
    part(iconOf(sign, 60, material), { x: 70, y: 154 }),
  ])
}

const LIT = '<filter id="lit"><feColorMatrix values="1.2 0 0 0 .06 0 1.2 0 0 .06 0 0 1.2 0 .06 0 0 0 1 0"/></filter>'

/** Draws a building while it is pressed. */
function lit(drawing: Drawing): Drawing {
  const svg = drawing.svg.replace(/^(<svg[^>]*>)/, `$1${LIT}<g filter="url(#lit)">`).replace(/<\/svg>$/, '</g></svg>')
  return { ...drawing, svg }
}

/** "4"; "4_h": locked; "4_p": pressed */
function building(name: string): Drawing {
  const [id = '', state] = name.split('_')
  const drawn = hall(HALLS[id] ?? PLAIN)
  return state === 'h' ? greyed(drawn) : state === 'p' ? lit(drawn) : drawn
}

/** the land with mirrored halls */
const TURNED = '60910002'
const MOODS: { readonly [code: string]: Mood | undefined } = { 60910002: 'dawn', 60910003: 'night' }
const moodOf = (name: string): Mood => MOODS[name.slice(0, 8)] ?? 'jade'

/** halls in a view of the whole mansion: place as shares of the picture, and size */
const YARD = [
  ['5', 0.2, 0.42, 0.8],
  ['6', 0.72, 0.4, 0.9],
  ['1', 0.46, 0.56, 1.1],
  ['3', 0.16, 0.74, 1],
  ['8', 0.8, 0.76, 1],
] as const

/** in a view of the whole mansion, all halls have the same colours */
const FAR = { roof: GREEN, material: 'sky' } as const

/** Draws the land with its houses, for the choice of a mansion; `room`: the part of the picture in which the houses stand. */
export function mansionView(code: string, width: number, height: number, room = 1): Drawing {
  const land = landscape(code, width, height, { mood: moodOf(code), ground: 'meadow', horizon: 0.34 })
  const unit = (Math.min(width, height) / 700) * room
  const inside = (share: number) => 0.5 + (share - 0.5) * room
  return composed(width, height, () => [
    part(land, { x: 0, y: 0 }),
    ...YARD.map(([id, x, y, size]) => {
      const [w, h] = [WIDTH * size * unit * 1.1, HEIGHT * size * unit * 1.1]
      return part(hall({ ...(HALLS[id] ?? PLAIN), ...FAR }), {
        x: inside(x) * width - w / 2,
        y: inside(y) * height - h / 2,
        width: w,
        height: h,
      })
    }),
  ])
}

/** Draws the ground of the page; the table puts the halls between its houses. */
function estate(name: string): Drawing {
  const mood = moodOf(name)
  const land = landscape(name, 720, 1680, { mood, ground: 'meadow', horizon: 0.24, wild: true })
  return composed(720, 1680, () => [part(land, { x: 0, y: 0 }), yard(mood, name.startsWith(TURNED))])
}

/** "60910001/60910001_bg_0", "…_img_name", "…_img_4_h" */
export function mansion(name: string): Drawing {
  const [, part = ''] = /_img_(\w+)$/.exec(name) ?? []
  if (part === 'name') {
    return stretched(skin('tabOff'), 46, 150)
  }
  return part ? building(part) : estate(name)
}
