// Pictures of the war between guilds: roads in a guild's colour, marches, and the overview of the land.

import { TdhwBuildType } from '../../src/mapwar/ziroduv/land'
import { composed, type Pictures, part } from '../drawing'
import { defs, INK, linear } from '../kit/svg'
import { BUILDINGS, buildingPaints } from '../ziroduv/buildings'

/** white, because views tint it */
const hexagon = (width: number, height: number, inner: string) => {
  const [quarter, middle] = [width / 4, height / 2]
  const path = (edge: number) =>
    `M${edge * 1.15} ${middle}L${quarter + edge * 0.5} ${edge}H${width - quarter - edge * 0.5}L${width - edge * 1.15} ${middle}L${width - quarter - edge * 0.5} ${height - edge}H${quarter + edge * 0.5}Z`
  return composed(width, height, () => [
    `<path d="${path(0)}" fill="#fff" opacity="${inner}"/>`,
    `<path d="${path(4)}" fill="none" stroke="#fff" stroke-width="7" stroke-linejoin="round"/>`,
  ])
}

const STRIPS = [
  ['#fff0a0', '#d8941c'],
  ['#ffb09c', '#c42f24'],
  ['#ffffff', '#3aa4cc'],
] as const

/** draws one arrow to the left; a row of them is a road */
const arrow = (kind: number) => {
  const [light, dark] = STRIPS[kind - 1] ?? STRIPS[0]
  return composed(64, 40, () => [
    `<rect y="6" width="64" height="28" fill="${dark}" opacity=".45"/>`,
    `<path d="M26 8L10 20L26 32H44L28 20L44 8Z" fill="${light}" stroke="${dark}" stroke-width="2.500" stroke-linejoin="round"/>`,
    `<path d="M0 6H64M0 34H64" stroke="${light}" stroke-width="2.500" opacity=".8"/>`,
  ])
}

const chosen = () =>
  composed(64, 72, () => [
    defs(linear('gold', ['#fffbe0', '#ffc93c', '#d8841c'])),
    `<path d="M20 4H44V34H60L32 68L4 34H20Z" fill="url(#gold)" stroke="${INK}" stroke-width="4" stroke-linejoin="round"/>`,
  ])

/** Draws a small picture of the building. */
function house(name: string, size: number) {
  const look = Object.values(BUILDINGS).find((one) => one?.image === name) ?? BUILDINGS[TdhwBuildType.Guild]
  const { width = 1, height = 1, draw = () => '' } = look ?? {}
  const share = Math.min(size / width, size / height)
  const whole = composed(width, height, () => [buildingPaints, draw()])
  return composed(size, size, () => [
    part(whole, {
      x: (size - width * share) / 2,
      y: size - height * share,
      width: width * share,
      height: height * share,
    }),
  ])
}

export const pictures: Pictures = [
  [/ziroduvmain#dk_17/, () => hexagon(171, 137, '.5')],
  [/ziroduvmain#lins_jingong(\d)/, ([, kind]) => arrow(Number(kind))],
  [/ziroduvmain#chosen/, chosen],
  [
    /ziroduvbigmap#icon_(\w+)/,
    ([, name = '']) => house(name, name === 'palace' ? 96 : 58),
    ['guild', 'spring', 'mine', 'tower', 'city', 'palace'],
  ],
  [
    /ziroduvbigmap#img_(\w+)/,
    ([, name = '']) => house(name, 60),
    ['guild', 'spring', 'mine', 'tower', 'city', 'palace'],
  ],
]
