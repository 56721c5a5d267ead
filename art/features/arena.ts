// Pictures of the arenas.
import { composed, landscape, type Pictures, part, skin, stretched } from '../drawing'
import type { Mood } from '../kit/land/light'
import { letters } from '../letters'
import { figureFor } from '../people'
import { figure, flag, GOLDEN } from '../signs'
import { filled, upTo } from '../values'

interface Mode {
  readonly name: string
  readonly mood: Mood
  readonly fighters: readonly [string, string]
}
/** the hub's cards, by their places */
const MODES: { readonly [place: string]: Mode | undefined } = {
  1: { name: '斗法台', mood: 'dusk', fighters: ['12000500', '12035200'] },
  2: { name: '问鼎', mood: 'demon', fighters: ['12025100', '12000700'] },
  3: { name: '问仙梯', mood: 'night', fighters: ['12055300', '12023200'] },
}
const WIDTH = 664
const HEIGHT = 340

/** two who face each other before a land, below the name of what they fight for */
function card(place: string) {
  const { name, mood, fighters } = MODES[place] ?? (MODES[1] as Mode)
  const land = landscape(`${name}台`, WIDTH, HEIGHT, { mood, ground: 'terrace', horizon: 0.72 })
  const [left, right] = fighters.map((code) => figure(figureFor(code), 264))
  const mirrored = right && `<g transform="translate(${WIDTH - 14} 62) scale(-1 1)">${part(right, { x: 0, y: 0 })}</g>`
  return composed(WIDTH, HEIGHT, () => [
    GOLDEN,
    `<clipPath id="card"><rect x="4" y="4" width="656" height="${HEIGHT - 8}" rx="18"/></clipPath><g clip-path="url(#card)">`,
    part(land, { x: 0, y: 0 }),
    left ? part(left, { x: WIDTH - 396, y: 62 }) : '',
    mirrored ?? '',
    '</g>',
    `<rect x="4" y="4" width="656" height="${HEIGHT - 8}" rx="18" fill="none" stroke="#e8b550" stroke-width="5"/>`,
    letters(name, 170, 76, { size: 74, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }, 300),
  ])
}

/** stones in the mist that lead from one step of the ladder to the next one */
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
  [/^#imgIcon(\d)$/, ([, place = '1']) => card(place)],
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

export const names = [...filled('gui/against/img/imgIcon*', upTo(3))]
