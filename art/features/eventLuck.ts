// Luck in events: the machine with three reels, the pictures of its packs, a pond with lucky carps, and three bosses.
import { bossDesigns } from '../../world/tables/events/luck/bosses'
import { wildOf } from '../../world/tables/partners/roster'
import { composed, type Drawing, iconOf, type Pictures, part, skin, stretched } from '../drawing'
import { defs, linear, radial, times } from '../kit/svg'
import { letters } from '../letters'
import { figureFor } from '../people'
import { figure, title } from '../signs'
import { lotus } from './fishing'

const [WIDTH, HEIGHT, PITCH] = [640, 330, 160] as const

/** Draws red lacquer with lamps around three windows. */
function machine(): Drawing {
  const middle = WIDTH / 2
  // Places 0 to 10 run from x 62 to 578, which leaves 62 on both sides. A row has eleven lamps, an
  // odd count, so the lower row starts with the other colour.
  const lamps = times(22, (i) => {
    const [row, place] = [i < 11 ? 0 : 1, i % 11]
    const colour = i % 2 ? '#fff6c8' : '#ffb347'
    return `<circle cx="${62 + place * 51.6}" cy="${row ? HEIGHT - 30 : 46}" r="8" fill="${colour}" stroke="#7a3a10" stroke-width="2"/>`
  })
  const windows = [-1, 0, 1].map((place) => {
    // 68 is half the width of a window, so the windows start at 92, 252 and 412, with gaps of 24
    // between them.
    const x = middle + place * PITCH - 68
    return `<rect x="${x}" y="82" width="136" height="180" rx="16" fill="url(#paper)" stroke="#6a3208" stroke-width="5"/><path d="M${x + 4} 96Q${x + 68} 74 ${x + 132} 96" fill="none" stroke="#7a4a20" stroke-width="8" opacity=".25"/>`
  })
  // The lacquer covers the rim from y 66 to 280. The lamps at y 46 and 300 therefore lie on the
  // golden strips left free above and below it.
  return composed(WIDTH, HEIGHT, () => [
    defs(linear('lacquer', ['#d8402f', '#8a1a14']), linear('rim', ['#fff0a8', '#c9822a'])),
    defs(linear('paper', ['#e9d2a0', '#fffaea', '#e9d2a0'])),
    `<rect x="14" y="18" width="${WIDTH - 28}" height="${HEIGHT - 24}" rx="44" fill="url(#rim)" stroke="#6a3208" stroke-width="5"/>`,
    `<rect x="34" y="66" width="${WIDTH - 68}" height="${HEIGHT - 116}" rx="26" fill="url(#lacquer)" stroke="#6a3208" stroke-width="4"/>`,
    lamps,
    windows.join(''),
  ])
}

const TONES = ['jade', 'sky', 'bronze', 'steel', 'gold', 'violet'] as const
/**
 * Numbers count from 1 and the tones repeat after six: pack 1 is jade, 6 is violet, and 7 is jade
 * again.
 */
const slip = (number: number): Drawing => iconOf('slip', 96, TONES[(number - 1) % TONES.length])

// ---------------------------------------------------------------- carps

const [POND, DEPTH] = [672, 620] as const

/** draws a carp from above, white with patches of its colour */
const carp = (x: number, y: number, turn: number, size: number, colour: string): string =>
  [
    `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" stroke="#5a2412" stroke-width="3" stroke-linejoin="round">`,
    `<path d="M22 -16Q6 -44 -10 -36L2 -14ZM22 16Q6 44 -10 36L2 14ZM-52 0Q-74 -34 -96 -26Q-84 0 -96 26Q-74 34 -52 0Z" fill="${colour}" fill-opacity=".75"/>`,
    '<path d="M66 0C58 -26 4 -28 -58 0C4 28 58 26 66 0Z" fill="#fffaf0"/>',
    `<path d="M56 -12Q40 -20 28 -19Q24 0 40 8Q54 6 56 -12ZM10 -20Q-10 -18 -22 -14Q-24 8 -4 12Q14 6 10 -20Z" fill="${colour}" stroke="none"/>`,
    '<circle cx="52" cy="-10" r="3" fill="#2a1408" stroke="none"/><circle cx="52" cy="10" r="3" fill="#2a1408" stroke="none"/></g>',
  ].join('')

const rings = (x: number, y: number): string =>
  `<g fill="none" stroke="#ffffff" stroke-width="3" opacity=".3"><ellipse cx="${x}" cy="${y}" rx="46" ry="20"/><ellipse cx="${x}" cy="${y}" rx="82" ry="36"/></g>`

/**
 * The clip rounds the corners and cuts whatever reaches over the edge, so its group must close
 * last. Ripples lie under the carps, and the lotuses on top. A carp is drawn with its nose to the
 * right, so a turn of 158 makes the second one swim left.
 */
const pond = (): Drawing =>
  composed(POND, DEPTH, () => [
    defs(linear('water', ['#7fd0c6', '#35919a', '#1f6478'])),
    `<clipPath id="cut"><rect width="${POND}" height="${DEPTH}" rx="16"/></clipPath><g clip-path="url(#cut)">`,
    `<rect width="${POND}" height="${DEPTH}" fill="url(#water)"/>`,
    rings(170, 90),
    rings(520, 190),
    carp(210, 116, -24, 1, '#e0402c'),
    carp(450, 150, 158, 1.15, '#f0a022'),
    carp(330, 262, 12, 0.8, '#e0402c'),
    lotus(70, 66, 1.1),
    lotus(610, 84, 1.2),
    lotus(560, 284, 0.8),
    lotus(56, 272, 0.9),
    lotus(350, 52, 0.6),
    '</g>',
  ])

/**
 * The bosses have no row here; bossPicture finds theirs from a path.
 */
export const pictures: Pictures = [
  [/^yunying15_1#img_pond/, pond],
  [/^yunying45_1#img_machine/, machine],
  [/^yunying45_1#img_pack_(\d)/, ([, number]) => slip(Number(number))],
]

// ---------------------------------------------------------------- bosses

const TALL = 420
const [SIGN, HEAD] = [104, 118] as const

function painting(code: number): Drawing {
  const beast = figure(figureFor(code), TALL - 50)
  // Only shrinks, never enlarges: a beast 500 wide gets 400 / 500 = 0.8, while one of 300 keeps
  // its size. Height takes the same factor, so the proportions hold.
  const scale = Math.min(1, (TALL - 20) / beast.width)
  const [width, height] = [beast.width * scale, beast.height * scale]
  // y is counted back from the height, so the feet stand at 396 at whatever scale, on the shadow
  // centred at 394.
  return composed(TALL, TALL, () => [
    defs(radial('ire', ['#ff7a3caa', '#b8241c55', '#5a100800'], 'cx="50%" cy="50%" r="50%"')),
    `<circle cx="${TALL / 2}" cy="${TALL / 2}" r="${TALL / 2}" fill="url(#ire)"/>`,
    `<ellipse cx="${TALL / 2}" cy="${TALL - 26}" rx="150" ry="20" fill="#1a0c10" opacity=".4"/>`,
    part(beast, { x: (TALL - width) / 2, y: TALL - 24 - height, width, height }),
  ])
}

function sign(code: number, number: number): Drawing {
  const beast = figure(figureFor(code), HEAD)
  const scale = Math.min(1, 84 / beast.width)
  const [width, height] = [beast.width * scale, beast.height * scale]
  // The factor 0.82 must be the same in y and in height; then the lower edge of the beast stays at
  // 78, above the words placed at 86. The numerals cover bosses 1 to 3, so a fourth boss needs a
  // fourth numeral.
  return composed(SIGN, SIGN, () => [
    part(stretched(skin('tabOff'), SIGN, SIGN), { x: 0, y: 0 }),
    part(beast, { x: (SIGN - width) / 2, y: SIGN - 26 - height * 0.82, width, height: height * 0.82 }),
    letters(`${'一二三'[number - 1]}阵`, SIGN / 2, SIGN - 18, { size: 24, fill: '#fff8e4', outline: '#15262e' }, 80),
  ])
}

/** `path`: "tag/boss_1_…" its picture, "tag/boss_tab1_…" a tab, "tag/boss_name1_…" its name */
export function bossPicture(path: string): Drawing | undefined {
  // The empty alternative in the group lets "tag/boss_1_" match with what as '', which ends in the
  // painting. A tab or a name puts its word there instead.
  const [, what, number] = /^tag\/boss_(tab|name|)(\d)_/.exec(path) ?? []
  // Without a match number is undefined, the index becomes NaN and no boss is found. The check
  // below thus handles foreign paths as well as numbers outside the table.
  const boss = bossDesigns[Number(number) - 1]
  if (!boss) {
    return undefined
  }
  return what === 'tab'
    ? sign(wildOf(boss.code), Number(number))
    : what === 'name'
      ? title(boss.name, 52)
      : painting(wildOf(boss.code))
}
