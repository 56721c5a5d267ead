// Reads cells and buildings from the map's file. Faults in the file are logged, and the rest of the file is read.
import { AstarHexagons } from '../../../app/geometry/AstarHexagons'
import { HexagonsMapUtils } from '../../../app/geometry/HexagonsMapUtils'
import type { ObjectGroupData, TiledMapData, TiledObject, TileProperties } from '../../../engine/tiled/tmx'
import { pixelSize } from '../../../engine/tiled/tmx'
import { log } from '../../../framework/log'
import { TdhwBuildId, TdhwBuildIdColor, TdhwBuildType, TdhwColor } from '../land'
import type { TdhwBuildInfo } from '../state'
import { type LandCell, type LandThing, ZiroDuvMapData } from './ZiroDuvMapData'

const TWO_GROUNDS = '同一层同个格子不能编辑了多个地块'
const TWO_THINGS = '同一上层同个格子不能编辑了多个事物'

/** size of the first building: all buildings on a single cell have the same size */
interface ThingSize {
  readonly halfWidth: number
  readonly quarterHeight: number
  readonly halfHeight: number
}

interface Place {
  readonly cx: number
  readonly cy: number
}

/**
 * One run reads one map: `read()` fills the `ZiroDuvMapData` and the geometry handed in, and
 * collects the buildings here.
 */
export class LandReader {
  /** by the ids that the client and the server share */
  readonly buildings: { [buildId: string]: TdhwBuildInfo } = {}
  /**
   * Taken from the first object by `readThings()`; `readThing()` needs it for objects of the top
   * layer too, so that layer comes later.
   */
  size: ThingSize = { halfWidth: 0, quarterHeight: 0, halfHeight: 0 }

  constructor(
    private readonly map: TiledMapData,
    private readonly data: ZiroDuvMapData,
    private readonly geometry: HexagonsMapUtils,
  ) {}

  /**
   * The order matters: cells can't be found before the geometry knows the map, buildings are kept
   * only on cells that have ground, and large buildings replace what the layer below put on their
   * centre.
   */
  read(): this {
    this.describe()
    this.readGrounds(this.objectsOf('roadlayer'))
    this.readThings(this.objectsOf('rthinglayer'))
    for (const object of this.objectsOf('rthingtoplayer', true)) {
      this.readTopThing(object)
    }
    return this
  }

  private describe(): void {
    const { map, data } = this
    const { width: mapWidth, height: mapHeight } = pixelSize(map)
    Object.assign(data, {
      mapWidth,
      mapHeight,
      mapAxisType: map.staggerAxis,
      tieldLayerRenderOrder: map.renderOrder,
      ceilWidth: map.tileSize.width,
      ceilHeight: map.tileSize.height,
      xSize: map.cells.width,
      ySize: map.cells.height,
    })
    // Last, as it takes the sizes from `data`.
    this.geometry.updateMapInfo(data)
  }

  private objectsOf(name: string, isOptional = false): readonly TiledObject[] {
    const layer = this.map.layers.find((one): one is ObjectGroupData => one.name === name && 'objects' in one)
    if (!layer && !isOptional) {
      // Stops the reading, unlike faults in single objects, which are logged or skipped.
      throw new Error(`the map lacks the layer "${name}"`)
    }
    return layer?.objects ?? []
  }

  /**
   * Properties belong to the tile, so objects with the same `gid` share them.
   */
  private propertiesOf({ gid }: TiledObject): TileProperties | undefined {
    return this.map.tiles.get(gid)?.properties
  }

  private readGrounds(objects: readonly TiledObject[]): void {
    const { ceilWidth, ceilHeight, tmxObjectMap } = this.data
    for (const object of objects) {
      const { id, gid, height, offset } = object
      // An object's offset is its lower left corner, with y counting down. For a cell of 100 by 80
      // at (0, 80) the middle is (50, 40).
      const [cx, cy] = this.geometry.getCellByWorldPixel(offset.x + ceilWidth / 2, offset.y - ceilHeight / 2)
      const cellStr = `${cx}_${cy}`
      // The first ground keeps the cell.
      if (tmxObjectMap[cellStr]) {
        log.custom.warn(TWO_GROUNDS, cx, cy)
        continue
      }
      const properties = this.propertiesOf(object)
      // A tile without a road type counts as 0.
      const [rType, pyStr] = [Number(properties?.rtype ?? 0), properties?.pystr]
      const ground: LandCell = { id, gid, height, offset, rType, pyStr, cx, cy, cellStr }
      tmxObjectMap[cellStr] = ground
    }
  }

  private readThings(objects: readonly TiledObject[]): void {
    const { width = 0, height = 0 } = objects[0] ?? {}
    this.size = { halfWidth: width / 2, quarterHeight: height / 4, halfHeight: height / 2 }
    let homes = 0
    for (const object of objects) {
      const thing = this.readThing(object)
      if (thing?.tType === TdhwBuildType.Guild) {
        // Homes are numbered in the file's order from B1 on; an object that was refused takes no
        // number. The number links the building to its colour in tables that other modules import
        // too.
        const key = `B${++homes}`
        TdhwBuildId[key] = thing.id
        TdhwBuildIdColor[thing.id] = TdhwColor[key]
      }
    }
  }

  /** reads a building on a single cell, unless the cell already has one */
  private readThing(object: TiledObject): LandThing | undefined {
    if (!this.propertiesOf(object)?.ttype) {
      return undefined
    }
    const { x, y } = object.offset
    // A building stands up from its cell, so the point is taken a quarter of its height above its
    // lower edge: for 100 by 160 at (0, 160) it is (50, 120).
    const [cx, cy] = this.geometry.getCellByWorldPixel(x + this.size.halfWidth, y - this.size.quarterHeight)
    if (this.data.tmxObjectMap[`${cx}_${cy}`]?.topThing) {
      log.custom.warn(TWO_THINGS, cx, cy)
      return undefined
    }
    return this.place(object, { cx, cy })
  }

  private readTopThing(object: TiledObject): void {
    const properties = this.propertiesOf(object)
    // Without a list of cells it is treated like a building of the lower layer.
    if (!properties?.ttype || properties.muicell === undefined) {
      this.readThing(object)
      return
    }
    // "3_4, 3_5" gives two cells, of which the first is the centre.
    const muiCellStr = properties.muicell.split(',').map((cell) => cell.trim())
    const [centerCellStr = ''] = muiCellStr
    if (!centerCellStr) {
      log.custom.error('一个建筑占多个地块没配置', object.id)
    }
    // Each covered cell points to the centre, so that a touch on it can lead to the building;
    // cells without ground are skipped.
    for (const cellStr of muiCellStr) {
      const covered = this.data.tmxObjectMap[cellStr]
      if (covered) {
        Object.assign(covered, { isMui: true, centerCellStr })
      }
    }
    const [cx = 0, cy = 0] = centerCellStr.split('_').map(Number)
    // a large building takes its centre, even if another building stands there
    this.place(object, { cx, cy }, { isMui: true, muiCellStr, centerCellStr })
  }

  /** places a building if the cell has ground */
  private place(object: TiledObject, { cx, cy }: Place, more: Partial<LandThing> = {}): LandThing | undefined {
    const { id, height, offset } = object
    const ground = this.data.tmxObjectMap[`${cx}_${cy}`]
    if (!ground) {
      return undefined
    }
    const { cellStr } = ground
    const { ttype, pystr: pyStr } = this.propertiesOf(object) ?? {}
    const thing: LandThing = { id, height, offset, cx, cy, cellStr, tType: Number(ttype), pyStr, ...more }
    ground.topThing = thing
    this.buildings[id] = { id, cellStr, typeId: thing.tType }
    return thing
  }
}

/** The land for code that needs the rules of the map without showing it, such as the world. */
export function landOf(map: TiledMapData) {
  const [mapData, geometry, roads] = [new ZiroDuvMapData(), new HexagonsMapUtils(), new AstarHexagons()]
  const { buildings } = new LandReader(map, mapData, geometry).read()
  // Roads are built from data that `read()` has filled, so this comes last.
  roads.initFromMapData(mapData, geometry)
  return { mapData, roads, buildings }
}
