// The positions of the gods' places: three rings around the highest one, as on the pictures of the land.

import type { PositionRow } from '../../../src/mapwar/divinity/tables'

export const SIDE = 3072
const MIDDLE = [51, 53] as const

/** distance from the middle, and the levels of the buildings there, in turns */
interface Ring {
  readonly far: number
  readonly count: number
  readonly levels: readonly number[]
}
const RINGS: readonly Ring[] = [
  { far: 0, count: 1, levels: [10] },
  { far: 14, count: 6, levels: [7, 8] },
  { far: 26, count: 12, levels: [4, 5, 6, 5] },
  { far: 38, count: 18, levels: [1, 2, 3] },
]
/** a zone of the second level has richer buildings */
const RICHER = 2

const firstOf = (ring: number): number => 1 + RINGS.slice(0, ring).reduce((sum, { count }) => sum + count, 0)
const codeAt = (ring: number, at: number): number => {
  const { count = 1 } = RINGS[ring] ?? {}
  return firstOf(ring) + ((at + count) % count)
}

/** The neighbours in the ring, and the nearest place of the next ring inwards. */
function linksOf(ring: number, at: number): number[] {
  const { count } = RINGS[ring] as Ring
  if (ring === 0) {
    return []
  }
  const inner = RINGS[ring - 1] as Ring
  const isAtGate = ring === 1 ? at % 2 === 0 : at % (count / inner.count) === 0 || ring === 2
  const beside = at % 3 === 2 && ring > 1 ? [] : [codeAt(ring, at + 1)]
  return isAtGate ? [...beside, codeAt(ring - 1, Math.round((at * inner.count) / count))] : beside
}

export const positions: readonly PositionRow[] = RINGS.flatMap(({ far, count, levels }, ring) =>
  Array.from({ length: count }, (_, at) => {
    const angle = (2 * Math.PI * at) / count - Math.PI / 2
    const level = levels[at % levels.length] ?? 1
    return {
      id: codeAt(ring, at),
      pos: [Math.round(MIDDLE[0] + far * Math.cos(angle)), Math.round(MIDDLE[1] + far * Math.sin(angle))],
      link: linksOf(ring, at),
      war_lv_1: level,
      war_lv_2: level + RICHER,
    }
  }),
)
