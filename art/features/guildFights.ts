// Pictures of the fights between guilds: the drums for a team, the way to a match, the stars of the war.
import { composed, icon, iconOf, type Pictures, part, skin } from '../drawing'
import type { IconName } from '../kit/icons'
import { greyed } from '../signs'

const DRUMS = ['jade', 'violet', 'fire'] as const
const SIZE = 200

/** Draws a drum over a flame, which is hotter for each tier. */
function drum(tier: number) {
  const tone = DRUMS[tier - 1] ?? 'fire'
  return composed(96, 96, () => [
    part(skin('medal'), { x: 0, y: 0, width: 96, height: 96 }),
    part(iconOf('drum', 64, tone), { x: 16, y: 12 }),
  ])
}

/** Draws a large medal with the icon of an activity. */
function way(name: IconName) {
  return composed(SIZE, SIZE, () => [
    part(skin('medal'), { x: 0, y: 0, width: SIZE, height: SIZE }),
    part(icon(name, 128), { x: 36, y: 26 }),
  ])
}

export const pictures: Pictures = [
  [/gfreepkbug#img_xzlieb_0(\d)/, ([, tier]) => drum(Number(tier))],
  [/guildfreepk#match/, () => way('arena')],
  [/guildfreepk#closed/, () => greyed(way('arena'))],
  [/guildWar#img_xing_01/, () => skin('star')],
  [/guildWar#img_xing_02/, () => skin('starEmpty')],
]
