import { assets, JsonAsset } from '../../engine'

const FOLDER = 'parking/config/'

/** Returns a table of the mini-game, or the table's entry under `key`. The bundle must be loaded. */
// biome-ignore lint/suspicious/noExplicitAny: each table has a shape of its own
export function getCfg(name: string, key?: string | number): any {
  const table = assets.bundle('minigame')?.get(`${FOLDER}${name}`, JsonAsset)?.json as { [key: string]: unknown }
  return key === undefined ? table : table?.[key]
}
