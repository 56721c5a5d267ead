// The marks for which a cell has room, so that the item can be seen and every letter read. Its picture, quality, stars and
// count are always shown, and so are marks that tell it from similar items; everything else belongs to the tip.

/** from which size on the screen */
const FROM = {
  /** of a beast or a hero: it lies on the face */
  level: 62,
  /** first or second divine power */
  sign: 62,
  /** the content of a box, whether a look is full, how long it lasts */
  flag: 90,
  /** how often equipment broke through, and its tempered lines */
  lines: 90,
  /** for partners who have risen above their stars */
  stage: 108,
  /** spirits or essence of artifacts and relics */
  spirits: 108,
} as const
export type MarkKind = keyof typeof FROM

export const hasRoom = (size: number, mark: MarkKind): boolean => size >= FROM[mark]
