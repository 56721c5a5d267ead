// The lattices of a layer and the ways between them, for the game tables, the page, and the picture of the land.

export const LEVELS = 9
/** number of lattices on each level between the first and the last one */
const WIDE = 3
const A_LEVEL = 100

export const levelOf = (lattice: number): number => Math.floor(lattice / A_LEVEL)
export const numberOf = (lattice: number): number => lattice % A_LEVEL
const latticesOn = (level: number): number[] =>
  Array.from({ length: level === 1 || level === LEVELS ? 1 : WIDE }, (_, at) => level * A_LEVEL + at + 1)

/** by ascending id: the way begins at the first lattice, and ends at the last one */
export const LATTICES: readonly number[] = Array.from({ length: LEVELS }, (_, at) => latticesOn(at + 1)).flat()
export const START = LATTICES[0] ?? 0

/** The lattices that can be reached next. From the left or right side only the nearer ones of the next level can be reached. */
export function waysFrom(lattice: number): number[] {
  const next = latticesOn(levelOf(lattice) + 1).filter((one) => LATTICES.includes(one))
  const isWide = latticesOn(levelOf(lattice)).length > 1 && next.length > 1
  return next.filter((one) => !isWide || Math.abs(numberOf(one) - numberOf(lattice)) < 2)
}

export const LAND = { width: 720, height: 2360 } as const
const [FOOT, STEP] = [130, 236] as const
/** shift of each level to the side, so that no two levels look the same */
const SHIFTS = [0, 26, -20, 12, -30, 22, -12, 28, 0] as const

/** Middle of a lattice: from the left, and up from the foot. */
export function placeOf(lattice: number): readonly [x: number, y: number] {
  const level = levelOf(lattice)
  const count = latticesOn(level).length
  const column = count === 1 ? 0 : numberOf(lattice) - 2
  const shift = SHIFTS[level - 1] ?? 0
  return [LAND.width / 2 + column * 212 + shift, FOOT + (level - 1) * STEP - column * column * 34 + column * shift]
}

/** The point where ways begin and end: the top of the lattice's stone, from the land's upper left corner. */
export function footOf(lattice: number): readonly [x: number, y: number] {
  const [x, y] = placeOf(lattice)
  return [x, LAND.height - y + 10]
}
