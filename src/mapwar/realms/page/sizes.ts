// How large the realms' buildings are on their land.

/** pixels of a unit of the places */
export const UNIT = 30
const USUAL = [307, 250] as const
/** by level */
const SIZES: readonly (readonly [width: number, height: number])[] = [
  [174, 119],
  [241, 171],
  [219, 142],
  [304, 187],
  [279, 204],
  [307, 200],
  [307, 216],
]

export const sizeOf = (level: number): readonly [width: number, height: number] => SIZES[level] ?? USUAL
