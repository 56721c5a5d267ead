// Small round pictures at a unit's feet, one for each status without an effect of its own.
import type { IconName } from '../../kit/icons'
import { letters } from '../../letters'
import type { Act, Effect, Piece, Tones } from './kind'
import { thing } from './worn'

const PLATE: Piece = {
  name: 'plate',
  size: [84, 84],
  draw: ([light, middle, dark]: Tones) =>
    `<circle r="39" fill="#0b161c"/><circle r="34" fill="${dark}"/><circle r="34" fill="#10202a" opacity=".5"/><circle r="34" fill="none" stroke="${middle}" stroke-width="6"/><circle r="36" fill="none" stroke="${light}" stroke-width="2" opacity=".8"/>`,
}

const BEAT = 1600
const NONE = '0 0 0'
const AT_EDGE = [25, 22] as const
const COUNTS = [2, 3, 4, 5] as const

const count = (layers: number): Piece => ({
  name: `count${layers}`,
  size: [46, 46],
  draw: () => letters(String(layers), 0, 0, { size: 50, fill: '#ffffff', outline: '#10181c' }, 44),
})

/** The picture grows and shrinks, so that it is visible among figures that stand still. */
const badge = (icon: IconName): Effect => ({
  loop: true,
  length: BEAT,
  pieces: [PLATE, thing(icon, 58)],
  bones: {
    plate: { piece: 'plate' },
    thing: { piece: 'thing', size: `0 1 1 soft, ${BEAT / 2} 1.1 1.1 soft, ${BEAT} 1 1` },
  },
})

/** Draws a status with layers: the animations "two" to "five" show their number. */
function counted(icon: IconName): Effect {
  const plain = badge(icon)
  const shown = (layers?: number): Act['bones'] =>
    Object.fromEntries(COUNTS.map((one) => [`count${one}`, { size: one === layers ? '0 1 1' : NONE }]))
  const { thing: beats } = plain.bones
  const act = (layers: number): Act => ({
    loop: true,
    length: BEAT,
    bones: { thing: { size: beats?.size }, ...shown(layers) },
  })
  return {
    ...plain,
    pieces: [...plain.pieces, ...COUNTS.map(count)],
    bones: {
      ...plain.bones,
      ...Object.fromEntries(COUNTS.map((one) => [`count${one}`, { piece: `count${one}`, at: AT_EDGE, size: NONE }])),
    },
    more: { two: act(2), three: act(3), four: act(4), five: act(5) },
  }
}

export const bleedBadge = counted('bleeding')
export const tauntBadge = badge('horn')
export const regrowthBadge = badge('lotusJade')
export const furyBadge = counted('tigerHead')
export const armourBadge = badge('brokenShield')
export const insightBadge = badge('heavenEye')
export const wearyBadge = counted('knot')
export const droughtBadge = badge('sun')
export const tideBadge = counted('waterDrop')
export const satedBadge = badge('gourd')
export const chillBadge = counted('ice')
export const sealedBadge = badge('seal')
export const gateBadge = badge('heavenGate')
export const cloudBadge = badge('cloud')
export const kinBadge = counted('friends')
