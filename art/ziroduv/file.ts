// Writes the land as a map file in the format of map editors. The client and the world read the same file.
import { TdhwBuildType, TdhwRoadType } from '../../src/mapwar/ziroduv/land'
import { BUILDINGS, type BuildingLook } from './buildings'
import { type Building, CELL_HEIGHT, CELL_WIDTH, COLUMNS, type Ground, landPlan, ROWS } from './plan'

/** pictures of the ground are higher than their hexagon, because they show its thickness below */
export const GROUND_HEIGHT = 178
const STEP = CELL_WIDTH * 0.75

interface TileOrder {
  readonly image: string
  readonly width: number
  readonly height: number
  readonly properties?: { readonly [name: string]: string | number }
}

/** Numbers tiles in the order of their first use. */
class Tiles {
  private readonly gids = new Map<string, number>()
  private rows = ''

  gidOf({ image, width, height, properties }: TileOrder): number {
    const key = JSON.stringify([image, properties])
    const known = this.gids.get(key)
    if (known !== undefined) {
      return known
    }
    const gid = this.gids.size + 1
    this.gids.set(key, gid)
    const values = Object.entries(properties ?? {}).map(
      ([name, value]) => `<property name="${name}" value="${value}"/>`,
    )
    const own = values.length > 0 ? `<properties>${values.join('')}</properties>` : ''
    this.rows += `  <tile id="${gid - 1}">${own}<image width="${width}" height="${height}" source="tiles/${image}.png"/></tile>\n`
    return gid
  }

  get tag(): string {
    const count = this.gids.size
    return ` <tileset firstgid="1" name="land" tilewidth="${CELL_WIDTH}" tileheight="${GROUND_HEIGHT}" tilecount="${count}" columns="0">\n${this.rows} </tileset>`
  }
}

interface Place {
  readonly x: number
  /** lower edge */
  readonly y: number
}

/** upper left corner of a cell's box */
function boxOf(cell: string): Place {
  const [column = 0, row = 0] = cell.split('_').map(Number)
  return { x: STEP * column, y: CELL_HEIGHT * (row + (column % 2) / 2) }
}

const groundTile = ({ kind, form }: Ground): TileOrder => ({
  image: `${kind}${form}`,
  width: CELL_WIDTH,
  height: GROUND_HEIGHT,
  properties: { rtype: kind === 'road' || kind === 'site' ? TdhwRoadType.Run : TdhwRoadType.NoRun },
})

function buildingTile({ type, cells }: Building): TileOrder {
  const { image, width, height, outline } = BUILDINGS[type] as BuildingLook
  const properties = { ttype: type, pystr: outline, ...(cells.length > 1 && { muicell: cells.join(',') }) }
  return { image, width, height, properties }
}

/** Returns the place of a building in the middle of its cell. */
function buildingPlace({ type, cells }: Building): Place {
  const { width, below } = BUILDINGS[type] as BuildingLook
  const { x, y } = boxOf(cells[0] as string)
  return { x: x + (CELL_WIDTH - width) / 2, y: y + CELL_HEIGHT / 2 + below }
}

export function landFile(): string {
  const { grounds, buildings } = landPlan()
  const tiles = new Tiles()
  let id = 0
  const object = (tile: TileOrder, { x, y }: Place): string =>
    `  <object id="${++id}" gid="${tiles.gidOf(tile)}" x="${x}" y="${y}" width="${tile.width}" height="${tile.height}"/>`
  const group = (name: string, objects: readonly string[] = []): string =>
    ` <objectgroup name="${name}">\n${objects.join('\n')}\n </objectgroup>`

  // buildings come first, so that their numbers stay the same when the ground changes
  const houses = buildings.map((one) => [one, object(buildingTile(one), buildingPlace(one))] as const)
  const housesOf = (isPalace: boolean): string[] =>
    houses.filter(([{ type }]) => (type === TdhwBuildType.Palace) === isPalace).map(([, text]) => text)
  // lower cells cover the edge of the cells behind them, so they are drawn later
  const cells = [...grounds].sort(([one], [other]) => boxOf(one).y - boxOf(other).y)
  const ground = cells.map(([cell, one]) => {
    const { x, y } = boxOf(cell)
    return object(groundTile(one), { x, y: y + GROUND_HEIGHT })
  })
  const mist = tiles.gidOf({ image: 'mist', width: CELL_WIDTH, height: GROUND_HEIGHT })
  const stand = Array.from({ length: ROWS }, () => `${mist},`.repeat(COLUMNS)).join('\n')
  return [
    '<?xml version="1.0" encoding="UTF-8"?>',
    `<map version="1.10" orientation="hexagonal" renderorder="right-down" width="${COLUMNS}" height="${ROWS}" tilewidth="${CELL_WIDTH}" tileheight="${CELL_HEIGHT}" hexsidelength="${CELL_WIDTH / 2}" staggeraxis="x" staggerindex="odd" infinite="0">`,
    tiles.tag,
    ` <layer name="standlayer" width="${COLUMNS}" height="${ROWS}">\n  <data encoding="csv">\n${stand.replace(/,$/, '')}\n  </data>\n </layer>`,
    group('roadlayer', ground),
    group('roadpathlayer'),
    group('rthinglayer', housesOf(false)),
    group('rthingtoplayer', housesOf(true)),
    group('thinginfolayer'),
    group('toplayer'),
    '</map>',
    '',
  ].join('\n')
}
