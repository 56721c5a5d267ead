// The copies that artifacts and relics take for their stars. Further rules of them stand in `src/treasures/rules.ts`.

/** the star of the copies that an artifact or a relic takes for its next one */
export const COPY_STAR = 1

/** the highest quality with a column of its own; treasures of this quality can awaken once, those of lower qualities never */
export const RED = 5

/** The number of the column that tells how many copies a star takes. */
export const copiesColumn = (quality: number): number => Math.min(quality, RED)
