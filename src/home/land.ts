import { models } from '../app/registry'
import { zq } from '../app/zq'

const PLACES = 'picture@map/explore_map/'
export const FIRST_PLACE = '60810001'
/** the layers of a place: the ground, which moves with the units on it, the scenery behind it, and the mountains */
export const FARTHEST = 3
export const LAND_LAYERS = [1, 2, FARTHEST] as const

/** The place of a stage: the one with the highest threshold that the stage has reached. */
export function mapOf(stage: number, maps: { readonly [map: string]: readonly number[] } = {}): string | undefined {
  let found: string | undefined
  let highest = Number.NEGATIVE_INFINITY
  for (const [map, thresholds] of Object.entries(maps)) {
    for (const threshold of thresholds) {
      if (threshold <= stage && threshold > highest) {
        highest = threshold
        found = map
      }
    }
  }
  return found
}

/** The place of the idle battle: the scene that the player has chosen. With the first scene the stage decides. */
export function landAt(stage: number): string | undefined {
  const chosen = String(models.RoleModel.vo.curExploreBg || FIRST_PLACE)
  return chosen === FIRST_PLACE ? mapOf(stage, zq.cfg.get('Explore').get('Config').map_replace) : chosen
}

export const landPicture = (land = FIRST_PLACE, layer: number): string => `${PLACES}${land}/${layer}`
