// The scene of two rivals: one land in two lights, with lightning between them.
import { composed, type Drawing, icon, landscape, type Pictures, part } from '../drawing'
import { HAIR, ROBES } from '../kit/dress'
import type { FigureSpec } from '../kit/figures'
import { taper } from '../kit/land/ink'
import type { Mood } from '../kit/land/light'
import { defs, linear, radial, stroke, times } from '../kit/svg'
import { letters } from '../letters'
import { figure } from '../signs'

const [WIDTH, HEIGHT] = [720, 1000] as const
/** from the sky down to the ground */
const BOLT = [
  [452, -20],
  [398, 130],
  [430, 150],
  [352, 330],
  [388, 350],
  [318, 560],
  [352, 580],
  [262, 1020],
] as const
const line = BOLT.map((spot) => spot.join(' ')).join('L')

const half = (mood: Mood): Drawing =>
  landscape('where rivals meet', WIDTH, HEIGHT, { mood, ground: 'clouds', site: 'gate', horizon: 0.42 })

/** sparks at the place that the lightning hits */
const sparks = (): string =>
  times(16, (at) => {
    const [x, y] = BOLT[1 + (at % 6)] ?? BOLT[1]
    const side = at % 2 ? 1 : -1
    const [dx, dy] = [side * (26 + ((at * 37) % 70)), ((at * 53) % 90) - 45]
    return stroke(`M${x + dx * 0.5} ${y + dy * 0.5}L${x + dx} ${y + dy}`, at % 3 ? '#fff6c8' : '#ffffff', 4, 0.9)
  })

const battlefield = (): Drawing => {
  const [cool, hot] = [half('noon'), half('demon')]
  return composed(WIDTH, HEIGHT, () => [
    `<defs><clipPath id="right"><path d="M${line}H${WIDTH}V-20Z"/></clipPath><filter id="glow" x="-40%" y="-10%" width="180%" height="120%"><feGaussianBlur stdDeviation="16"/></filter></defs>`,
    part(cool, { x: 0, y: 0 }),
    `<g clip-path="url(#right)">${part(hot, { x: 0, y: 0 })}</g>`,
    `<g filter="url(#glow)">${stroke(`M${line}`, '#ffe9a0', 46, 0.9)}</g>`,
    stroke(`M${line}`, '#ffd45a', 18),
    stroke(`M${line}`, '#ffffff', 9),
    sparks(),
  ])
}

/** crossed blades in a burst of light */
const versus = (): Drawing =>
  composed(220, 220, () => [
    defs(
      radial('burst', ['#ffffff', '#ffe48a', '#ff9a3acc', '#ff7a2a00'], 'cx="50%" cy="50%" r="50%"'),
      linear('gold', ['#fff6c8', '#ffc83a', '#e0761a']),
    ),
    '<circle cx="110" cy="110" r="108" fill="url(#burst)"/>',
    part(icon('arena', 190), { x: 15, y: 15 }),
    letters('VS', 110, 112, { size: 92, fill: 'url(#gold)', outline: '#6a1410', rim: '#fff6dc' }),
  ])

// ---------------------------------------------------------------- two swords cross

const SWORDSMEN: readonly FigureSpec[] = [
  {
    name: 'the sword of the river',
    cultivator: {
      woman: false,
      age: 'young',
      hairStyle: 'ponytail',
      hair: HAIR.ink,
      robe: ROBES.sky,
      pose: 'sword',
      stand: 'ground',
      trait: 'none',
      armour: false,
    },
  },
  {
    name: 'the sword of the fire',
    cultivator: {
      woman: true,
      age: 'young',
      hairStyle: 'ponytail',
      hair: HAIR.red,
      robe: ROBES.crimson,
      pose: 'sword',
      stand: 'ground',
      trait: 'none',
      armour: false,
    },
  },
]

/** the middle of the left sword */
const MIDDLE = 212

export const fencers = (): Drawing => {
  const [width, height, tall] = [720, 430, 400] as const
  const [left, right] = SWORDSMEN.map((one) => figure(one, tall)) as [Drawing, Drawing]
  const foot = (x: number) => `<ellipse cx="${x}" cy="${height - 20}" rx="112" ry="18" fill="#14202a" opacity=".32"/>`
  const ray = (at: number) =>
    `<path transform="rotate(${at * 30} 360 128)" d="M360 128L${at % 2 ? 355 : 351} ${at % 2 ? 62 : 22}H${at % 2 ? 365 : 369}Z" fill="#fff3b0" opacity=".9"/>`
  return composed(width, height, () => [
    defs(radial('clash', ['#ffffff', '#fff0a8', '#ffc04a88', '#ffb03a00'], 'cx="50%" cy="50%" r="50%"')),
    foot(MIDDLE) + foot(width - MIDDLE),
    `<g opacity=".85">${taper([10, 350], [70, -20], [356, 112], [4, 74], '#9fdcff')}${taper([34, 330], [96, 16], [350, 116], [3, 34], '#ffffff')}</g>`,
    `<g opacity=".85">${taper([710, 350], [650, -20], [364, 112], [4, 74], '#ff9a70')}${taper([686, 330], [624, 16], [370, 116], [3, 34], '#fff3d0')}</g>`,
    '<circle cx="360" cy="128" r="126" fill="url(#clash)"/>',
    times(12, ray),
    `<g transform="rotate(9 ${MIDDLE} ${height - 20})">${part(left, { x: MIDDLE - left.width / 2, y: height - 14 - tall })}</g>`,
    `<g transform="matrix(-1 0 0 1 ${width} 0) rotate(9 ${MIDDLE} ${height - 20})">${part(right, { x: MIDDLE - right.width / 2, y: height - 14 - tall })}</g>`,
  ])
}

/** the shadow of an unknown rival */
const awaited = (): Drawing => {
  const one = figure(SWORDSMEN[0] as FigureSpec, 330)
  return composed(one.width, one.height, () => [
    '<filter id="dark"><feColorMatrix values="0 0 0 0 .02 0 0 0 0 .05 0 0 0 0 .09 0 0 0 .86 0"/></filter>',
    `<g filter="url(#dark)">${part(one, { x: 0, y: 0 })}</g>`,
    letters('?', one.width / 2, one.height * 0.3, { size: 120, fill: '#fff6dc', outline: '#1b2a30' }),
  ])
}

export const pictures: Pictures = [
  [/^topDuel#awaited$/, () => awaited()],
  [/^tierMatch#fencers$/, () => fencers()],
  [/^topDuel#battlefield$/, () => battlefield()],
  [/^topDuel#vs$/, () => versus()],
]
