import { Quality } from '../../app/items/GameEnum'
// The copies that artifacts and relics take for their stars. Further rules of them stand in `src/treasures/rules.ts`.

/** the star of the copies that an artifact or a relic takes for its next one */
export const COPY_STAR = 1

/** The number of the column that tells how many copies a star takes. Treasures above red have the column of red ones. */
export const copiesColumn = (quality: number): number => Math.min(quality, Quality.Red)
