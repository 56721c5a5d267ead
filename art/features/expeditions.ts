// The fairyland's path.
import { NODES, placeOf, ROAD } from '../../src/dungeons/fairyland/road'
import { composed, type Drawing, icon, iconOf, type Pictures, part } from '../drawing'
import type { IconName } from '../kit/icons'
import { ascent } from '../kit/land/ascent'
import { defs, linear, radial } from '../kit/svg'

/** drawings count from the top, the map from the bottom */
const pointOf = (node: number): readonly [number, number] => {
  const [x, y] = placeOf(node)
  return [x, ROAD.height - y]
}

export const fairylandRoad = (): Drawing =>
  composed(ROAD.width, ROAD.height, () => [
    ascent(
      ROAD.width,
      ROAD.height,
      Array.from({ length: NODES }, (_, at) => pointOf(at + 1)),
    ),
  ])

/** node type -> thing on the node */
const THINGS: { readonly [name: string]: IconName | undefined } = {
  img_guanqia: 'pagoda',
  img_shenmisd: 'shop',
  img_guai: 'tigerHead',
}
const GROUNDS: { readonly [name: string]: readonly [string, string, string] | undefined } = {
  img_guanqia: ['#fff3c4', '#e0a83c', '#7a4a12'],
  img_shenmisd: ['#d8fff0', '#4fae8c', '#14523e'],
  img_guai: ['#ffd9cc', '#c4563c', '#5e1a10'],
}
const DARK = ['#c9ced2', '#87929a', '#3a464e'] as const
const SIDE = 116

/** Draws an island in the clouds; it is grey until the player reaches it. */
function island(name: string, isReached: boolean): Drawing {
  const [light, middle, dark] = isReached ? (GROUNDS[name] ?? DARK) : DARK
  const thing = THINGS[name] ?? 'pagoda'
  return composed(SIDE, SIDE, () => [
    defs(linear('earth', [middle, dark]) + radial('top', [light, middle])),
    '<ellipse cx="58" cy="104" rx="44" ry="9" fill="#1c2c34" opacity=".25"/>',
    `<path d="M8 76Q24 102 46 100L58 110L72 100Q96 100 108 76Z" fill="url(#earth)" stroke="${dark}" stroke-width="4" stroke-linejoin="round"/>`,
    `<ellipse cx="58" cy="76" rx="51" ry="18" fill="url(#top)" stroke="${dark}" stroke-width="4"/>`,
    part(isReached ? icon(thing, 82) : iconOf(thing, 82, 'steel'), { x: 17, y: 2, opacity: isReached ? 1 : 0.8 }),
  ])
}

const arrow = (): Drawing =>
  composed(44, 50, () => [
    '<path d="M22 46L4 24H14V4H30V24H40Z" fill="#ffe08a" stroke="#8a4a14" stroke-width="4" stroke-linejoin="round"/>',
  ])

export const pictures: Pictures = [
  [/^fairyland#road$/, () => fairylandRoad()],
  [/^fairyland#img_arrow$/, () => arrow()],
  [/^fairyland#(img_guai|img_guanqia|img_shenmisd)0([12])$/, ([, name = '', state]) => island(name, state === '1')],
]
