// The land of the war, as the clients' own map file has it.
import { landFile } from '../../../art/ziroduv/file'
import { readTmx } from '../../../src/engine/tiled/tmx'
import { TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import { landOf } from '../../../src/mapwar/ziroduv/map/readLand'

interface Ground {
  /** building -> its type */
  readonly types: ReadonlyMap<number, number>
  /** where guilds begin */
  readonly homes: readonly number[]
  /** building -> those to which a road leads that passes no other */
  readonly near: ReadonlyMap<number, readonly number[]>
  /** Cells of the way, both ends included; 0 when there is none. */
  distance(from: number, to: number): number
}

function read(): Ground {
  const { buildings, roads } = landOf(readTmx(landFile()))
  const types = new Map(Object.values(buildings).map(({ id, typeId }) => [id, typeId]))
  const linksOf = (id: number) => Object.keys(roads.conntBuildInfo[id]?.roadCells ?? {}).map(Number)
  return {
    types,
    homes: [...types].filter(([, type]) => type === TdhwBuildType.Guild).map(([id]) => id),
    near: new Map([...types.keys()].map((id) => [id, linksOf(id)])),
    distance: (from, to) => roads.seekTdhwPath(from, to)[0].length,
  }
}

let known: Ground | undefined

export function ground(): Ground {
  known ??= read()
  return known
}
