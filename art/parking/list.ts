// The list of the files in the bundle "minigame", which has the parking puzzle. It needs no drawings.
import mapCfg from '../../assets/minigame/parking/config/mapCfg.json'
import thingCfg from '../../assets/minigame/parking/config/thingCfg.json'
import type { AssetEntry } from '../../src/engine/assets/source'
import { eThingType } from '../../src/minigames/parking/ConstValue'

const things = Object.values(thingCfg)
const frames = things.flatMap(({ res, size: [length, width] }) =>
  (length === width ? [0] : [0, 1, 2, 3]).map((heading) => `parking_main/${res}_${heading}`),
)
const maps = Object.values(mapCfg).map(({ image }) => `map_${image}`)
const moving = things.filter(({ type }) => type !== eThingType.BARRIER).map(({ res }) => res)

const entries = (kind: AssetEntry['kind'], ending: string, paths: readonly string[]): Record<string, AssetEntry> =>
  Object.fromEntries(paths.map((path) => [path, { kind, file: path + ending }]))

export const miniGameAssets: Record<string, AssetEntry> = {
  ...entries('image', '.webp', [
    ...['progress', 'bar', 'thumb'].map((name) => `common/image/parking/${name}`),
    ...[...frames, ...maps, 'finger'].map((name) => `parking/image/${name}`),
  ]),
  ...entries(
    'skeleton',
    '.json',
    moving.map((res) => `parking/spine/${res}`),
  ),
  ...entries(
    'json',
    '.json',
    ['levelCfg', 'thingCfg', 'mapCfg'].map((name) => `parking/config/${name}`),
  ),
}
