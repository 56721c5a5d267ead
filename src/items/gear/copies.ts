/** the star of the copies that an artifact or a relic takes for its next one */
export const COPY_STAR = 1

/** the highest quality with a column of its own */
const RED = 5
/** The number of the column that tells how many copies a star takes. */
export const copiesColumn = (quality: number): number => Math.min(quality, RED)
