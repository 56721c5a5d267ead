// Maps of tiles in the TMX format. Reads text only, so that a server can know the map of its clients.
import type { Size, Vec2 } from '../math'
import { readTags, type Tag } from './tags'

/** An object on the map; with a `gid` it is a picture. Places are pixels of the map, y downwards. */
export interface TiledObject {
  readonly id: number
  /** 0 for a mere place */
  readonly gid: number
  readonly name: string
  readonly width: number
  readonly height: number
  /** of a picture its lower left corner */
  readonly offset: Vec2
}

export interface TileLayerData {
  readonly name: string
  readonly isVisible: boolean
  /** row by row; 0 is empty */
  readonly gids: readonly number[]
}

export interface ObjectGroupData {
  readonly name: string
  readonly isVisible: boolean
  readonly objects: readonly TiledObject[]
}

export type TileProperties = { readonly [name: string]: string | undefined }

/** a tile with a picture of its own */
export interface Tile {
  /** as the file names it, from its own folder */
  readonly image: string
  /** none when the file gives none */
  readonly properties: TileProperties | undefined
}

export interface TiledMapData {
  readonly orientation: string
  /** axis along which every other line of cells is shifted */
  readonly staggerAxis: 'X' | 'Y'
  readonly staggerIndex: 'odd' | 'even'
  readonly renderOrder: string
  readonly tileSize: Size
  /** of the flat sides of hexagons */
  readonly sideLength: number
  /** columns and rows */
  readonly cells: Size
  /** from the back to the front */
  readonly layers: readonly (TileLayerData | ObjectGroupData)[]
  readonly tiles: ReadonlyMap<number, Tile>
}

/** the upper bits of a number say that the tile is mirrored, which no map of ours uses */
const GID = 0x1fffffff

const numberOf = ({ values }: Tag, name: string): number => Number(values[name] ?? 0)
const isVisible = ({ values }: Tag): boolean => values.visible !== '0'

function propertiesOf(tag: Tag): TileProperties | undefined {
  const list = tag.children.find(({ name }) => name === 'properties')
  return (
    list &&
    Object.fromEntries(list.children.map(({ values, text }) => [values.name ?? '', values.value ?? text] as const))
  )
}

function tilesIn(sets: readonly Tag[]): Map<number, Tile> {
  const tiles = new Map<number, Tile>()
  for (const set of sets) {
    if (set.values.source !== undefined || set.children.some(({ name }) => name === 'image')) {
      throw new Error(`each tile of "${set.values.source ?? set.values.name}" needs a picture, in the map's own file`)
    }
    for (const tile of set.children.filter(({ name }) => name === 'tile')) {
      const image = tile.children.find(({ name }) => name === 'image')?.values.source ?? ''
      tiles.set(numberOf(set, 'firstgid') + numberOf(tile, 'id'), { image, properties: propertiesOf(tile) })
    }
  }
  return tiles
}

function tileLayer(tag: Tag): TileLayerData {
  const data = tag.children.find(({ name }) => name === 'data')
  if (data?.values.encoding !== 'csv') {
    throw new Error(`the layer "${tag.values.name}" has to be saved as CSV`)
  }
  const gids = data.text.split(',').map((gid) => Number(gid) & GID)
  return { name: tag.values.name ?? '', isVisible: isVisible(tag), gids }
}

function objectGroup(tag: Tag): ObjectGroupData {
  const objects = tag.children
    .filter(({ name }) => name === 'object')
    .map((one) => ({
      id: numberOf(one, 'id'),
      gid: numberOf(one, 'gid') & GID,
      name: one.values.name ?? '',
      width: numberOf(one, 'width'),
      height: numberOf(one, 'height'),
      offset: { x: numberOf(one, 'x'), y: numberOf(one, 'y') },
    }))
  return { name: tag.values.name ?? '', isVisible: isVisible(tag), objects }
}

const LAYERS: { readonly [tag: string]: ((tag: Tag) => TileLayerData | ObjectGroupData) | undefined } = {
  layer: tileLayer,
  objectgroup: objectGroup,
}

export function readTmx(text: string): TiledMapData {
  const map = readTags(text)
  const { name, values, children } = map
  if (name !== 'map') {
    throw new Error(`the file has no map, but "${name}"`)
  }
  return {
    orientation: values.orientation ?? 'orthogonal',
    staggerAxis: values.staggeraxis === 'y' ? 'Y' : 'X',
    staggerIndex: values.staggerindex === 'even' ? 'even' : 'odd',
    renderOrder: values.renderorder ?? 'right-down',
    tileSize: { width: numberOf(map, 'tilewidth'), height: numberOf(map, 'tileheight') },
    sideLength: numberOf(map, 'hexsidelength'),
    cells: { width: numberOf(map, 'width'), height: numberOf(map, 'height') },
    layers: children.flatMap((tag) => LAYERS[tag.name]?.(tag) ?? []),
    tiles: tilesIn(children.filter(({ name }) => name === 'tileset')),
  }
}

// ---------------------------------------------------------------- cells

/** From cell to cell, and how far every other line is shifted. */
function stepsOf({ orientation, staggerAxis, tileSize: { width, height }, sideLength }: TiledMapData) {
  if (orientation !== 'hexagonal') {
    return { across: width, down: height, aside: 0, below: 0 }
  }
  return staggerAxis === 'X'
    ? { across: (width + sideLength) / 2, down: height, aside: 0, below: height / 2 }
    : { across: width, down: (height + sideLength) / 2, aside: width / 2, below: 0 }
}

export function pixelSize(map: TiledMapData): Size {
  const { across, down, aside, below } = stepsOf(map)
  const { cells, tileSize } = map
  return {
    width: (cells.width - 1) * across + tileSize.width + aside,
    height: (cells.height - 1) * down + tileSize.height + below,
  }
}

/** Tells the upper left corner of a cell's box. */
export function cellPlaces(map: TiledMapData): (column: number, row: number) => Vec2 {
  const { across, down, aside, below } = stepsOf(map)
  const shifted = map.staggerIndex === 'odd' ? 1 : 0
  return (column, row) => ({
    x: column * across + (row % 2 === shifted ? aside : 0),
    y: row * down + (column % 2 === shifted ? below : 0),
  })
}
