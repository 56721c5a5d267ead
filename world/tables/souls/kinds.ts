export const KINDS = ['磷火', '青焰', '紫炎', '金焰', '赤莲业火', '混沌真火'] as const
/** souls of the last kind grow further, star by star */
export const LAST_KIND = KINDS.length - 1

/** the first kind that takes a flame, and whose skills can be washed */
export const FIRST_NOBLE = 3

/** The items that make a soul of the two best kinds, whose skills the player chooses. */
export const SOUL_SHAPERS = [20201011, 20201012] as const
export const FIRST_SHAPED = KINDS.length - SOUL_SHAPERS.length

export const soulCode = (place: number): number => 35000100 + place * 100
export const flameCode = (place: number): number => 35100100 + place * 100

/** By quality; the last two work only for one partner. */
export const FLAMES: readonly (readonly [name: string, partner?: number])[] = [
  ['余温'],
  ['微明'],
  ['不熄'],
  ['青烬'],
  ['焚心'],
  ['照夜'],
  ['归墟'],
  ['九曜'],
  ['九尾狐火', 12000500],
  ['烛龙之照', 12055100],
]
