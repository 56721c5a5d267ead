// Things on the city's square: seats, lanterns, stalls, and piles of wood.
import { LANTERN } from './lantern'
import { stroke, times } from './svg'

const EDGE = '#5c4a3a'
const RED = '#d8432f'
const WOOD = '#8a5a36'

/**
 * Parts are drawn around their own origin and moved here as one group, so the same drawing serves
 * for any spot. The position is rounded to whole units, but the scale is not.
 */
const placed = (x: number, y: number, size: number, parts: readonly string[]): string =>
  `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size})">${parts.join('')}</g>`

/** a lantern on a post, with its light on the ground */
const lantern = (x: number, y: number): string =>
  placed(x, y, 1, [
    '<ellipse cy="4" rx="64" ry="24" fill="#ffe08a" opacity=".38"/>',
    '<ellipse cy="3" rx="16" ry="6" fill="#3c3a34" opacity=".4"/>',
    `<path d="M0 0V-118M-4-114Q18-126 30-112" fill="none" stroke="${EDGE}" stroke-width="8" stroke-linecap="round"/>`,
    `<g transform="translate(30 -80) scale(.22)">${LANTERN}</g>`,
    `<path d="M30-52V-34" stroke="${RED}" stroke-width="5" stroke-linecap="round"/>`,
  ])

/**
 * Each pair is the dark rim and the light top of a cushion.
 */
const SEATS = [
  ['#d8604a', '#f0a088'],
  ['#3f8f8a', '#8fcfc4'],
] as const

/** Draws a round cushion, or a low table with tea. */
function seat(x: number, y: number, at: number): string {
  // Every third place is a table: with twelve places these are 2, 5, 8 and 11, which leaves eight
  // cushions.
  if (at % 3 === 2) {
    return placed(x, y, 1, [
      '<ellipse cy="12" rx="56" ry="22" fill="#3c3a34" opacity=".25"/>',
      `<ellipse cy="4" rx="52" ry="22" fill="#5a3420"/><ellipse rx="52" ry="22" fill="${WOOD}" stroke="${EDGE}" stroke-width="3"/>`,
      '<path d="M-14-4Q-16-24 0-24T14-4Q0 4-14-4Z" fill="#eaf4ee" stroke="#3a6a66" stroke-width="3"/>',
      '<ellipse cx="-30" cy="0" rx="8" ry="5" fill="#eaf4ee" stroke="#3a6a66" stroke-width="2.500"/><ellipse cx="30" cy="2" rx="8" ry="5" fill="#eaf4ee" stroke="#3a6a66" stroke-width="2.500"/>',
    ])
  }
  // The parity of the place picks the colour, so 0, 4, 6 and 10 are red and 1, 3, 7 and 9 are
  // teal.
  const [dark, light] = SEATS[at % 2] as (typeof SEATS)[0]
  return placed(x, y, 1, [
    '<ellipse cy="8" rx="40" ry="17" fill="#3c3a34" opacity=".25"/>',
    `<ellipse cy="3" rx="37" ry="16" fill="${dark}" stroke="${EDGE}" stroke-width="3"/>`,
    `<ellipse cy="-3" rx="33" ry="13" fill="${light}"/><ellipse cy="-3" rx="20" ry="7" fill="none" stroke="${dark}" stroke-width="2.500"/>`,
  ])
}

/** wood for the next fire */
const pile = (x: number, y: number): string =>
  placed(x, y, 1, [
    ...[-36, -12, 12, 36].map((dx) => stroke(`M${dx} 12L${dx * 0.2} -48`, '#4a2a1a', 19)),
    ...[-36, -12, 12, 36].map((dx) => stroke(`M${dx} 12L${dx * 0.2} -48`, WOOD, 13)),
    ...[-36, -12, 12, 36].map((dx) => `<ellipse cx="${dx}" cy="13" rx="8" ry="5" fill="#e0b888" stroke="#4a2a1a"/>`),
  ])

/** a stall under a striped roof */
function stall(x: number, y: number, [dark, light]: readonly [string, string], goods: readonly string[]): string {
  // Six stripes of 28 units fill the roof from -84 to 84. Their upper ends are drawn in to 72
  // percent, so the first runs from -60.48 to -40.32 at the top and from -84 to -56 at the eaves.
  // Another number of stripes needs another width or start.
  const stripes = times(6, (at) => {
    const [from, to] = [-84 + at * 28, -56 + at * 28]
    const fill = at % 2 === 0 ? dark : light
    return `<path d="M${from * 0.72}-166H${to * 0.72}L${to}-112Q${(from + to) / 2}-98 ${from}-112Z" fill="${fill}" stroke="${EDGE}" stroke-width="3"/>`
  })
  // Later parts cover earlier ones: the counter hides the feet of the posts, and the roof hides
  // their tops. The goods start at -58 and are 29 apart, so five of them are centred on the
  // counter; a sixth would hang over its end.
  return placed(x, y, 1, [
    '<ellipse cy="4" rx="104" ry="22" fill="#3c5a44" opacity=".35"/>',
    `<path d="M-72 0V-120M72 0V-120" stroke="${EDGE}" stroke-width="9"/>`,
    `<rect x="-82" y="-54" width="164" height="54" rx="6" fill="${WOOD}" stroke="${EDGE}" stroke-width="4"/>`,
    '<path d="M-82-30H82" stroke="#5a3420" stroke-width="3"/>',
    `<rect x="-90" y="-64" width="180" height="14" rx="5" fill="#d8a868" stroke="${EDGE}" stroke-width="4"/>`,
    ...goods.map(
      (fill, at) => `<circle cx="${-58 + at * 29}" cy="-75" r="12" fill="${fill}" stroke="${EDGE}" stroke-width="3"/>`,
    ),
    stripes,
  ])
}

/** angles in degrees; lanterns at the back stand further inwards, away from the statues */
const LANTERNS = [23, 67, 113, 157, 203, 260, 280, 337]

/** `x`, `y`: the middle of the square; `fire`: height of the fire above it */
export function feast(x: number, y: number, fire: number): string {
  // Takes radians and gives a point on an ellipse, flattened to 0.58 of its height to look like a
  // circle on the ground. As y grows downwards, angles between 0 and 180 degrees lie in front of
  // the middle.
  const at = (angle: number, radius: number): [x: number, y: number] => [
    x + radius * Math.cos(angle),
    y + radius * 0.58 * Math.sin(angle),
  ]
  // The list is also the paint order, so the stalls cover whatever they overlap. The half step
  // keeps seats off the axes: place 0 is at 15 degrees, about 319 to the right of the middle and
  // 50 below it. LANTERNS holds degrees and is converted here.
  return [
    pile(x, y - fire),
    times(12, (place) => seat(...at(((place + 0.5) * Math.PI) / 6, 330), place)),
    ...LANTERNS.map((degrees) => lantern(...at((degrees * Math.PI) / 180, 528))),
    stall(x - 452, y + 300, ['#d8604a', '#fff1d6'], ['#f0a03c', '#e2574a', '#f0a03c', '#e2574a', '#f0a03c']),
    stall(x + 452, y + 300, ['#3f8f8a', '#fff1d6'], ['#8fcf7a', '#f4d060', '#8fcf7a', '#f4d060', '#8fcf7a']),
  ].join('')
}
