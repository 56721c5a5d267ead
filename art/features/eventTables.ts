// Draws of events: tables with a running light, the house of lanterns, and boards of bubbles.
import { composed, type Drawing, icon, type Pictures, part } from '../drawing'
import { LANTERN } from '../kit/lantern'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { letters } from '../letters'
import { title } from '../signs'
import { GRADES } from '../values'
import { lotus } from './fishing'

const GOLD = '#f2c25c'

// ---------------------------------------------------------------- tables

const [BOARD_WIDTH, BOARD_HEIGHT] = [688, 450] as const
const [CELL_WIDTH, CELL_HEIGHT] = [124, 102] as const

/** Draws a lacquer board with clouds and a golden middle. */
function board(): Drawing {
  // The relative curves add up to 110 across and 6 down, then the absolute H runs back to x - 14.
  // A cloud therefore spans 124 units, and the last one, at x 530, ends at 640 inside the board.
  const cloud = (x: number, y: number) =>
    `<path d="M${x} ${y}q16 -26 42 -12q20 -22 42 0q26 -4 26 18H${x - 14}Q${x - 14} ${y + 4} ${x} ${y}Z" fill="${GOLD}" opacity=".16"/>`
  // The court fills y 112 to 338, so the clouds at 60 and 410 stay in the free bands above and
  // below it.
  return composed(BOARD_WIDTH, BOARD_HEIGHT, () => [
    defs(linear('lacquer', ['#1d5258', '#0d2f38']), linear('court', ['#7a1f22', '#4a1118'])),
    `<rect x="5" y="5" width="${BOARD_WIDTH - 10}" height="${BOARD_HEIGHT - 10}" rx="30" fill="url(#lacquer)" stroke="${GOLD}" stroke-width="5"/>`,
    `<rect x="14" y="14" width="${BOARD_WIDTH - 28}" height="${BOARD_HEIGHT - 28}" rx="24" fill="none" stroke="${GOLD}" stroke-width="2" opacity=".5"/>`,
    [30, 250, 470].map((x) => cloud(x, 60) + cloud(x + 60, 410)).join(''),
    `<rect x="140" y="112" width="408" height="226" rx="20" fill="url(#court)" stroke="${GOLD}" stroke-width="4"/>`,
  ])
}

/**
 * Rows hold the light colour, the dark colour and the edge. The keys must equal the words in the
 * img_cell pattern, because the cast there hides a mismatch from the type check.
 */
const GROUNDS = {
  Outer: ['#fdf3da', '#ecd6a6', '#a8772e'],
  Inner: ['#fff0b8', '#f2b64a', '#8a3a12'],
  Gate: ['#c9402f', '#8a1d1c', '#ffd873'],
} as const

function cell(kind: keyof typeof GROUNDS): Drawing {
  const [light, dark, edge] = GROUNDS[kind]
  // The icon of 84 starts at x 20, as (124 - 84) / 2 = 20 centres it across the cell. Other kinds
  // add an empty string, which draws nothing.
  return composed(CELL_WIDTH, CELL_HEIGHT, () => [
    defs(linear('cell', [light, dark])),
    `<rect x="4" y="4" width="${CELL_WIDTH - 8}" height="${CELL_HEIGHT - 8}" rx="16" fill="url(#cell)" stroke="${edge}" stroke-width="4"/>`,
    kind === 'Gate' ? part(icon('heavenGate', 84), { x: 20, y: 8 }) : '',
  ])
}

/**
 * 20 units larger than a cell both ways, so it overhangs by 10 on every side when centred on one.
 * The middle of the gradient is transparent and lets the cell show through. Its radius of 62%
 * passes the sides, which lie at 50%, so the last colour is full only towards the corners.
 */
const light = (): Drawing =>
  composed(144, 122, () => [
    defs(radial('shine', ['#fff6c000', '#ffc24a44', '#ff8a1ecc'], 'cx="50%" cy="50%" r="62%"')),
    '<rect x="6" y="6" width="132" height="110" rx="22" fill="url(#shine)" stroke="#fffbe0" stroke-width="7"/>',
    '<rect x="3" y="3" width="138" height="116" rx="25" fill="none" stroke="#ff7a1a" stroke-width="5" opacity=".9"/>',
  ])

// ---------------------------------------------------------------- lanterns

const FLOORS = ['初上华灯', '星桥火树', '鱼龙竞舞', '月满琼楼'] as const

/**
 * Adding the length before the remainder keeps the index from going negative: floor 1 gives (1 +
 * 3) % 4 = 0, and floor 0 would give 3 instead of -1.
 */
const floorTitle = (floor: number): Drawing => title(FLOORS[(floor + FLOORS.length - 1) % FLOORS.length] as string, 42)

/** Draws strings of small lanterns along the upper edge. */
function lanternString(): Drawing {
  const random = randomFrom('lantern house')
  // The cord runs from the upper edge down to y, where the icon begins. The icon is twice size
  // wide and starts at x - size, so it hangs centred on the cord, with a glow twice as large
  // behind it.
  const lamp = (x: number, y: number, size: number) =>
    `<path d="M${x} 0V${y}" stroke="${GOLD}" stroke-width="2" opacity=".7"/><circle cx="${x}" cy="${y + size}" r="${size * 2}" fill="url(#warm)"/>${part(icon('paperLantern', size * 2), { x: x - size, y })}`
  // Places 3 to 5 stay empty, which opens a gap between the cords at x 194 and 494. They also draw
  // no random numbers, so filling one would change the lamps to its right. The lowest lantern ends
  // above 28 + 44 = 72, within the height of 90.
  return composed(688, 90, () => [
    defs(radial('warm', ['#ffd06a99', '#ffb04a33', '#ffb04a00'], 'cx="50%" cy="50%" r="50%"')),
    // leaves the middle free for the floor's name
    times(9, (i) => (i > 2 && i < 6 ? '' : lamp(44 + i * 75, 6 + random() * 22, 14 + random() * 8))),
  ])
}

/** the lantern with the big award */
const lantern = (): Drawing =>
  composed(260, 290, () => [
    defs(radial('glow', ['#ffe49aaa', '#ffb04a44', '#ffb04a00'], 'cx="50%" cy="50%" r="50%"')),
    `<ellipse cx="130" cy="144" rx="130" ry="144" fill="url(#glow)"/><g transform="translate(130 142) scale(.96)">${LANTERN}</g>`,
  ])

/** the button to choose another award */
const change = (): Drawing =>
  composed(60, 60, () => [
    '<circle cx="30" cy="30" r="27" fill="#14494f" stroke="#f2c25c" stroke-width="4"/>',
    '<path d="M16 27A15 15 0 0 1 42 22M44 33A15 15 0 0 1 18 38" fill="none" stroke="#fff3c4" stroke-width="6" stroke-linecap="round"/>',
    '<path d="M46 12V27H31ZM14 48V33H29Z" fill="#fff3c4"/>',
  ])

// ---------------------------------------------------------------- bubbles

/** by quality: white, green, blue, purple, orange, red, gold */
const BUBBLES = ['#e8f2f4', '#9be8a8', '#8fd0ff', '#c9a2ff', '#ffc070', '#ff8f80', '#ffe28a'] as const

function bubble(quality: number): Drawing {
  // Clamps to 1 to 7, so 0 gives white and 9 gives gold. The colours must stay six-digit hex,
  // because the gradient appends two digits of opacity to them.
  const colour = BUBBLES[Math.min(BUBBLES.length, Math.max(1, quality)) - 1] as string
  return composed(150, 150, () => [
    defs(radial('skin', ['#ffffff22', `${colour}44`, `${colour}dd`], 'cx="50%" cy="50%" r="50%"')),
    `<circle cx="75" cy="75" r="70" fill="url(#skin)" stroke="${colour}" stroke-width="3"/>`,
    '<path d="M28 58Q36 30 64 22" fill="none" stroke="#ffffff" stroke-width="9" stroke-linecap="round" opacity=".85"/>',
    '<circle cx="112" cy="112" r="6" fill="#ffffff" opacity=".7"/>',
  ])
}

// ---------------------------------------------------------------- the pool

const [POOL_WIDTH, POOL_HEIGHT] = [700, 330] as const
/**
 * The centre of the rim and of the water; the wall, joints and ripples are placed from it as well.
 */
const [MIDDLE, WATER] = [POOL_WIDTH / 2, 136] as const

/** Draws a stone basin with clear water and lotuses. */
function pool(): Drawing {
  const random = randomFrom('pool of blessings')
  const round = (rx: number, ry: number, more: string, cy: number = WATER) =>
    `<ellipse cx="${MIDDLE}" cy="${cy}" rx="${rx}" ry="${ry}" ${more}/>`
  // Each joint runs from the outer edge of the stone to the water, so its radii must equal those
  // of the two round calls below. The added 0.1 turns the set a little off the axis: the first
  // joint goes from 688 149 to 660 147.
  const joints = times(28, (i) => {
    const angle = (i / 28) * 2 * Math.PI + 0.1
    const at = (rx: number, ry: number) =>
      `${(MIDDLE + rx * Math.cos(angle)).toFixed(0)} ${(WATER + ry * Math.sin(angle)).toFixed(0)}`
    return `M${at(340, 130)}L${at(312, 108)}`
  })
  // The square root spreads the ripples evenly over the surface. With a reach below 0.8 and a
  // half-width of at most 50, a ripple ends before 350 + 232 + 50 = 632, short of the water's edge
  // at 662.
  const rings = times(14, () => {
    const [angle, reach] = [random() * 2 * Math.PI, Math.sqrt(random()) * 0.8]
    const [x, y] = [MIDDLE + 290 * reach * Math.cos(angle), WATER + 100 * reach * Math.sin(angle)]
    return `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${(24 + random() * 26).toFixed(0)}" ry="7" fill="none" stroke="#f0fff8" stroke-width="3" opacity="${(0.2 + random() * 0.3).toFixed(2)}"/>`
  })
  // Built from the back to the front: shadow, wall, stone, joints, water, ripples, lotuses. The
  // wall's lower arc repeats the rim's radii of 340 and 130, 48 units further down, so a wider rim
  // also needs new ends in place of 10 and 690. The stone hides the wall's straight upper edge.
  return composed(POOL_WIDTH, POOL_HEIGHT, () => [
    defs(
      linear('stone', ['#f4e8cc', '#c4b4a0']),
      linear('wall', ['#8f8080', '#5a4a58']),
      radial('deep', ['#8ff0dc', '#36a8b0', '#125a74']),
    ),
    round(346, 128, 'fill="#1a1420" opacity=".3"', 200),
    `<path d="M10 ${WATER}V184A340 130 0 0 0 690 184V${WATER}Z" fill="url(#wall)" stroke="#4a3c48" stroke-width="5"/>`,
    round(340, 130, 'fill="url(#stone)" stroke="#4a3c48" stroke-width="5"'),
    `<path d="${joints}" stroke="#6a5a5c" stroke-width="3" opacity=".6"/>`,
    round(312, 108, 'fill="url(#deep)" stroke="#4a3c48" stroke-width="5"'),
    rings,
    lotus(130, 160, 0.8) + lotus(540, 186, 0.9) + lotus(330, 222, 0.7) + lotus(450, 62, 0.5) + lotus(606, 116, 0.5),
  ])
}

/**
 * Both ends are notched 16 units deep, at x 240 and 20, and the words sit at 130 29, the middle of
 * the picture.
 */
const ribbon = (words: string): Drawing =>
  composed(260, 58, () => [
    defs(linear('silk', ['#d8432f', '#8a1a18'])),
    `<path d="M4 6H256L240 29L256 52H4L20 29Z" fill="url(#silk)" stroke="${GOLD}" stroke-width="3"/>`,
    letters(words, 130, 29, { size: 30, fill: '#fff3c4', outline: '#5a1008' }, 200),
  ])

/**
 * These patterns end with $, so a name must match in full. The bubble row takes numbers of several
 * digits and relies on the clamp in bubble for those beyond the colours.
 */
export const pictures: Pictures = [
  [/^yunying35_1#img_board$/, board],
  [/^yunying35_1#img_cell(Outer|Inner|Gate)$/, ([, kind]) => cell(kind as keyof typeof GROUNDS)],
  [/^yunying(?:17|35)_1#img_light$/, light],
  [/^yunying26_1#img_title_([123])$/, ([, floor]) => floorTitle(Number(floor))],
  [/^yunying26_1#img_house$/, lanternString],
  [/^yunying26_1#img_lantern$/, lantern],
  [/^yunying26_1#img_change$/, change],
  [/^yunying(?:5|30|39|56)_[01]#img_qipao_(\d+)$/, ([, quality]) => bubble(Number(quality)), GRADES],
  [/^yunying56_0#img_pool$/, pool],
  [/^yunying30_1#img_top$/, () => ribbon('心愿大奖在此')],
]
