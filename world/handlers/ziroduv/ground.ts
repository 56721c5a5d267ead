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
  /** Buildings that the way passes, and the one where it ends. */
  passed(from: number, to: number): number[]
}

function read(): Ground {
  const { buildings, roads, mapData } = landOf(readTmx(landFile()))
  const byCell = new Map(Object.values(buildings).map(({ id, cellStr }) => [cellStr, id]))
  // those that cover several cells stand on the one in their middle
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
