// Which marks a cell has room for, so that the thing itself can be seen and every letter read. Its picture, quality,
// stars and count are always there, and whatever tells it from its like; all else belongs to the tip.

/** from which size on the screen */
const FROM = {
  /** of a beast or a hero: it lies on the face */
  level: 62,
  /** first or second divine power */
  sign: 62,
  /** what a box gives, whether a look is full, how long it lasts */
  flag: 90,
  /** how often equipment broke through, and its tempered lines */
  lines: 90,
  /** of a partner who has risen above his stars */
  stage: 108,
  /** spirits or essence of artifacts and relics */
  spirits: 108,
} as const
export type MarkKind = keyof typeof FROM

export const hasRoom = (size: number, mark: MarkKind): boolean => size >= FROM[mark]
