// The feast of spring: a lacquered table with a golden tray in its middle, and dishes for prizes.
import { composed, type Drawing, type Pictures } from '../drawing'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { letters } from '../letters'

const GOLD = '#f2c25c'
const [WIDTH, HEIGHT] = [712, 462] as const
const [DISH_WIDTH, DISH_HEIGHT] = [116, 94] as const

const blossom = (x: number, y: number, size: number, turn: number): string =>
  `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${turn.toFixed(0)}) scale(${(size / 20).toFixed(2)})">${times(
    5,
    (i) =>
      `<circle transform="rotate(${i * 72})" cy="-11" r="9" fill="#ffd3de" stroke="#c9476a" stroke-width="1.500"/>`,
  )}<circle r="5" fill="${GOLD}"/></g>`

/** draws a table seen from above, with round ends */
const top = (inset: number, more: string): string =>
  `<rect x="${inset}" y="${inset}" width="${WIDTH - 2 * inset}" height="${HEIGHT - 2 * inset}" rx="${150 - inset * 0.8}" ${more}/>`

function table(): Drawing {
  const random = randomFrom('feast of spring')
  const fallen = times(16, () => {
    const side = random() < 0.5 ? -1 : 1
    const [x, y] = [WIDTH / 2 + side * (196 + random() * 26), 90 + random() * 290]
    return blossom(x, y, 8 + random() * 8, random() * 72)
  })
  return composed(WIDTH, HEIGHT, () => [
    defs(
      linear('lacquer', ['#a8282a', '#5c1018']),
      linear('tray', ['#ffe6a0', '#c98a34']),
      radial('warm', ['#ff9a5a66', '#ff9a5a00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    top(4, `fill="url(#lacquer)" stroke="${GOLD}" stroke-width="7"`),
    top(16, `fill="none" stroke="${GOLD}" stroke-width="2" opacity=".6"`),
    `<ellipse cx="${WIDTH / 2}" cy="${HEIGHT / 2}" rx="330" ry="210" fill="url(#warm)"/>`,
    `<rect x="150" y="119" width="412" height="224" rx="70" fill="url(#tray)" stroke="#6a3208" stroke-width="5"/>`,
    `<rect x="161" y="130" width="390" height="202" rx="60" fill="none" stroke="#fff6d0" stroke-width="3" opacity=".7"/>`,
    fallen,
  ])
}

const GLAZES = {
  Outer: ['#ffffff', '#dfe9ee', '#2f6fa8'],
  Inner: ['#fff3c4', '#f0b545', '#9a2a1c'],
  Gate: ['#d8432f', '#8a1a18', '#ffd873'],
} as const

/** Draws a porcelain dish with a painted rim; the dish that leads to the middle has a character on it. */
function dish(kind: keyof typeof GLAZES): Drawing {
  const [light, dark, rim] = GLAZES[kind]
  const box = (inset: number, more: string) =>
    `<rect x="${inset}" y="${inset}" width="${DISH_WIDTH - 2 * inset}" height="${DISH_HEIGHT - 2 * inset}" rx="${32 - inset}" ${more}/>`
  return composed(DISH_WIDTH, DISH_HEIGHT, () => [
    defs(linear('glaze', [light, dark])),
    `<rect x="5" y="8" width="${DISH_WIDTH - 10}" height="${DISH_HEIGHT - 10}" rx="28" fill="#2a060a" opacity=".45"/>`,
    box(4, `fill="url(#glaze)" stroke="${rim}" stroke-width="4"`),
    box(11, `fill="none" stroke="${rim}" stroke-width="2" stroke-dasharray="5 5" opacity=".55"`),
    kind === 'Gate' ? letters('春', DISH_WIDTH / 2, DISH_HEIGHT / 2, { size: 58, fill: GOLD, outline: '#5a1008' }) : '',
  ])
}

export const pictures: Pictures = [
  [/^yunying17_1#img_table$/, table],
  [/^yunying17_1#img_cell(Outer|Inner|Gate)$/, ([, kind]) => dish(kind as keyof typeof GLAZES)],
]
