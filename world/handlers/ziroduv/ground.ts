// The map of the war, read from the clients' map file.
import { landFile } from '../../../art/ziroduv/file'
import { readTmx } from '../../../src/engine/tiled/tmx'
import { TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import { landOf } from '../../../src/mapwar/ziroduv/map/readLand'

interface Ground {
  /** building -> its type */
  readonly types: ReadonlyMap<number, number>
  /** buildings in which guilds begin */
  readonly homes: readonly number[]
  /** building -> buildings with a direct road */
  readonly near: ReadonlyMap<number, readonly number[]>
  /** Number of cells on the way, with both ends; 0 if there is no way. */
  distance(from: number, to: number): number
  /** The buildings on the way, with the last one. */
  passed(from: number, to: number): number[]
}

function read(): Ground {
  const { buildings, roads, mapData } = landOf(readTmx(landFile()))
  const byCell = new Map(Object.values(buildings).map(({ id, cellStr }) => [cellStr, id]))
  // a building on several cells is found by its middle cell
  const buildingOn = (cell: string) => byCell.get(mapData.tmxObjectMap[cell]?.centerCellStr ?? cell)
  const types = new Map(Object.values(buildings).map(({ id, typeId }) => [id, typeId]))
  const linksOf = (id: number) => Object.keys(roads.conntBuildInfo[id]?.roadCells ?? {}).map(Number)
  return {
    types,
    homes: [...types].filter(([, type]) => type === TdhwBuildType.Guild).map(([id]) => id),
    near: new Map([...types.keys()].map((id) => [id, linksOf(id)])),
    distance: (from, to) => roads.seekTdhwPath(from, to)[0].length,
    passed: (from, to) => [
      ...new Set(
        roads
          .seekTdhwPath(from, to)[0]
          .flatMap((cell) => buildingOn(cell) ?? [])
          .filter((id) => id !== from),
      ),
    ],
  }
}

let known: Ground | undefined

export function ground(): Ground {
  known ??= read()
  return known
}
