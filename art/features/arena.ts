// Pictures of the arenas.
import { composed, type Drawing, landscape, type Pictures, part, skin, stretched } from '../drawing'
import type { Land } from '../kit/scenery'
import { defs, linear, radial } from '../kit/svg'
import { letters } from '../letters'
import { figureFor } from '../people'
import { figure, flag, GOLDEN } from '../signs'

interface Mode {
  readonly name: string
  readonly land: Land
  readonly fighters: readonly [string, string]
  /** the prize between the fighters; its foot is 0, 0 */
  readonly prize: string
}
const WIDTH = 720
/** height of the card; a short phone shows only the lower 389 */
const HEIGHT = 520
/** upper edge of the dark strip with the player's place, which covers the fighters below the waist */
const WAIST = 460
const INK = '#1b1620'

/** two banners with crossed poles */
const banners = [-1, 1]
  .map(
    (side) =>
      `<g transform="scale(${side} 1)"><path d="M70 10L-74-214" stroke="${INK}" stroke-width="13" stroke-linecap="round"/><path d="M70 10L-74-214" stroke="#e8b550" stroke-width="6" stroke-linecap="round"/><path d="M-70-208Q-20-226 20-190Q-2-166 14-128Q-20-150-34-144Z" fill="${side < 0 ? '#c8281f' : '#f2b63c'}" stroke="${INK}" stroke-width="5" stroke-linejoin="round"/><circle cx="-77" cy="-219" r="9" fill="#fff0b0" stroke="${INK}" stroke-width="4"/></g>`,
  )
  .join('')

/** the golden tripod, with lightning behind it */
const tripod = [
  '<path d="M-150-300L-96-226L-118-222L-40-150L-66-146L-12-112M160-310L112-240L132-236L76-176" fill="none" stroke="#d6f0ff" stroke-width="7" stroke-linejoin="round" stroke-linecap="round"/>',
  `<g fill="url(#tripod)" stroke="${INK}" stroke-width="6" stroke-linejoin="round"><path d="M-66-50L-78 12H-50L-38-40ZM66-50L78 12H50L38-40ZM-13-40L-10 20H10L13-40Z"/><path d="M-84-122Q-100-176-64-178L-58-122M84-122Q100-176 64-178L58-122" fill="none" stroke-width="20"/><path d="M-84-122Q-100-176-64-178L-58-122M84-122Q100-176 64-178L58-122" fill="none" stroke="#f2b63c" stroke-width="10"/><path d="M-92-112H92Q96-34 0-30Q-96-34-92-112Z"/><rect x="-102" y="-130" width="204" height="22" rx="8"/></g>`,
  '<path d="M-62-84H-36V-62H-50M62-84H36V-62H50M-16-86H16V-58H-16Z" fill="none" stroke="#8a4a10" stroke-width="6"/>',
].join('')

/** white steps into the night, which get smaller */
const ladder = Array.from({ length: 12 }, (_, at) => {
  const size = 1 - at * 0.065
  return `<g transform="translate(${(at % 2 ? 7 : -7) * size} ${-at * 25 + at * at * 0.5}) scale(${size.toFixed(2)})"><path d="M-84 0H84L68 15H-68Z" fill="#7fa2c0"/><rect x="-90" y="-11" width="180" height="13" rx="4" fill="#f6fbff"/></g>`
}).join('')

/** the banners of the hub, by their places */
const MODES: { readonly [place: string]: Mode | undefined } = {
  1: {
    name: '斗法台',
    land: { mood: 'demon', ground: 'terrace', site: 'ring', horizon: 0.84 },
    fighters: ['12035200', '12000500'],
    prize: banners,
  },
  2: {
    name: '问鼎',
    land: { mood: 'storm', ground: 'clouds', site: 'gate', horizon: 0.83 },
    fighters: ['12025100', '12000700'],
    prize: tripod,
  },
  3: {
    name: '问仙梯',
    land: { mood: 'night', ground: 'clouds', site: 'isles', horizon: 0.84 },
    fighters: ['12023200', '12055300'],
    prize: ladder,
  },
}

/** Draws two fighters who face each other, cut at the waist, with their prize between them. */
function card(place: string) {
  const { name, land, fighters, prize } = MODES[place] ?? (MODES[1] as Mode)
  const [left, right] = fighters.map((code) => figure(figureFor(code), 400))
  const stand = (one: Drawing | undefined, turn: string) =>
    one ? `<g transform="${turn}">${part(one, { x: 150 - one.width / 2, y: WAIST - 263 })}</g>` : ''
  return composed(WIDTH, HEIGHT, () => [
    GOLDEN,
    defs(
      linear('tripod', ['#fff0a8', '#f2b63c', '#a8620f']),
      radial('glow', ['#fff3c8b0', '#fff3c800'], 'cx="50%" cy="60%" r="42%"'),
      linear('strip', ['#0a1a2200', '#0a1a2266']),
    ),
    part(landscape(`${name}台`, WIDTH, HEIGHT, land), { x: 0, y: 0 }),
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#glow)"/>`,
    `<g transform="translate(360 ${WAIST - 14})">${prize}</g>`,
    stand(left, ''),
    stand(right, `translate(${WIDTH} 0) scale(-1 1)`),
    `<rect y="${WAIST}" width="${WIDTH}" height="${HEIGHT - WAIST}" fill="#0c1c26"/>`,
    `<path d="M0 ${WAIST}H${WIDTH}M0 ${HEIGHT - 2}H${WIDTH}" stroke="#e8b550" stroke-width="4"/>`,
    letters(name, 360, WAIST - 267, { size: 70, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }, 300),
  ])
}

/** Draws stones in the mist between two steps of the ladder. */
function steps(goesLeft: boolean) {
  const [width, height] = [230, 120]
  const stones = [0, 1, 2, 3].map((at) => {
    const x = 28 + at * 58
    return `<ellipse cx="${goesLeft ? width - x : x}" cy="${18 + at * 27}" rx="24" ry="9" fill="#bfe0d6" stroke="#2c5a60" stroke-width="3"/>`
  })
  return composed(width, height, () => stones)
}

const ring = () =>
  composed(96, 96, () => ['<circle cx="48" cy="48" r="42" fill="none" stroke="#ffd25a" stroke-width="8"/>'])

export const pictures: Pictures = [
  [/^against\/img#imgIcon([123])$/, ([, place = '1']) => card(place)],
  [/^arena1#img_jinggong$/, () => flag('攻', 54, 34)],
  [/^arena1#img_fangshou$/, () => flag('守', 54, 34)],
  [/^arena1#img_shengf_0([12])$/, ([, kind]) => stretched(skin(kind === '1' ? 'rowOwn' : 'row'), 528, 132)],
  [/^arena1#img_line([LR])$/, ([, side]) => steps(side === 'L')],
  [/^arena1#img_ring$/, () => ring()],
  [/^arena1#img_ready$/, () => flag('可领取', 84, 32)],
  [/^arena1#img_me$/, () => flag('我', 64, 36)],
  [/^clear2#lose_bg_g3$/, () => stretched(skin('glass'), 640, 330)],
  [/^clear1#gxhd_bg_g3$/, () => stretched(skin('band'), 640, 330)],
]
