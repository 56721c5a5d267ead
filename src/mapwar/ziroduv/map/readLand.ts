// From the map's file to cells, and buildings on them. What is wrong in the file is told, and the rest of it is read.
import type { HexagonsMapUtils } from '../../../app/geometry/HexagonsMapUtils'
import type { Node, ObjectGroup, TiledMap, TiledObject, TileProperties } from '../../../engine'
import { log } from '../../../framework/log'
import { TdhwBuildId, TdhwBuildIdColor, TdhwBuildType, TdhwColor } from '../land'
import type { TdhwBuildInfo } from '../state'
import { extended, type LandCell, type LandThing, type ZiroDuvMapData } from './ZiroDuvMapData'

const TWO_GROUNDS = '同一层同个格子不能编辑了多个地块'
const TWO_THINGS = '同一上层同个格子不能编辑了多个事物'

/** taken from the first building: all on one cell are of one size */
interface ThingSize {
  readonly halfWidth: number
  readonly quarterHeight: number
  readonly halfHeight: number
}

export class LandReader {
  /** images of the ground and of the buildings, by cell */
  readonly grounds = new Map<string, Node>()
  readonly things = new Map<string, Node>()
  readonly buildings: { [buildId: string]: TdhwBuildInfo } = {}
  size: ThingSize = { halfWidth: 0, quarterHeight: 0, halfHeight: 0 }

  constructor(
    private readonly tiledMap: TiledMap,
    private readonly data: ZiroDuvMapData,
    private readonly geometry: HexagonsMapUtils,
  ) {}

  read(): this {
    this.readGrounds(this.groupOf('roadlayer'))
    this.readThings(this.groupOf('rthinglayer'))
    const top = this.tiledMap.getObjectGroup('rthingtoplayer')
    if (top) {
      top.node.active = true
      this.readTopThings(top)
    }
    return this
  }

  private groupOf(name: string): ObjectGroup {
    const group = this.tiledMap.getObjectGroup(name)
    if (!group) {
      throw new Error(`the map lacks the layer "${name}"`)
    }
    group.node.active = true
    return group
  }

  private propertiesOf({ gid }: TiledObject): TileProperties | undefined {
    return this.tiledMap.asset?.propertiesOf(gid)
  }

  private readGrounds({ objects, images }: ObjectGroup): void {
    const { ceilWidth, ceilHeight, tmxObjectMap } = this.data
    for (const object of objects) {
      const { x, y } = object.offset
      const [cx, cy] = this.geometry.getCellByWorldPixel(x + ceilWidth / 2, y - ceilHeight / 2)
      const cellStr = `${cx}_${cy}`
      if (tmxObjectMap[cellStr]) {
        log.custom.warn(TWO_GROUNDS, cx, cy)
        continue
      }
      const properties = this.propertiesOf(object)
      const rType = Number(properties?.rtype ?? 0)
      tmxObjectMap[cellStr] = extended<LandCell>(object, { rType, pyStr: properties?.pystr, cx, cy, cellStr })
      const image = images.get(object.id)
      if (image) {
        this.grounds.set(cellStr, image)
      }
    }
  }

  private readThings(group: ObjectGroup): void {
    const { width = 0, height = 0 } = group.objects[0] ?? {}
    this.size = { halfWidth: width / 2, quarterHeight: height / 4, halfHeight: height / 2 }
    let homes = 0
    for (const object of group.objects) {
      const thing = this.readThing(object, group)
      if (thing?.tType === TdhwBuildType.Guild) {
        const key = `B${++homes}`
        TdhwBuildId[key] = thing.id
        TdhwBuildIdColor[thing.id] = TdhwColor[key]
      }
    }
  }

  /** a building on one cell, unless another one stands there */
  private readThing(object: TiledObject, group: ObjectGroup): LandThing | undefined {
    const properties = this.propertiesOf(object)
    if (!properties?.ttype) {
      return undefined
    }
    const { x, y } = object.offset
    const [cx, cy] = this.geometry.getCellByWorldPixel(x + this.size.halfWidth, y - this.size.quarterHeight)
    const ground = this.data.tmxObjectMap[`${cx}_${cy}`]
    if (ground?.topThing) {
      log.custom.warn(TWO_THINGS, cx, cy)
      return undefined
    }
    return ground && this.place(extended<LandThing>(object, { cx, cy }), ground, properties, group)
  }

  private readTopThings(group: ObjectGroup): void {
    for (const object of group.objects) {
      const properties = this.propertiesOf(object)
      if (properties?.ttype && properties.muicell !== undefined) {
        this.readWideThing(object, properties, group)
      } else {
        this.readThing(object, group)
      }
    }
  }

  private readWideThing(object: TiledObject, properties: TileProperties, group: ObjectGroup): void {
    const { tmxObjectMap } = this.data
    const muiCellStr = (properties.muicell ?? '').split(',').map((cell) => cell.trim())
    const [centerCellStr = ''] = muiCellStr
    if (!centerCellStr) {
      log.custom.error('一个建筑占多个地块没配置', object.id)
    }
    const [cx = 0, cy = 0] = centerCellStr.split('_').map(Number)
    for (const cellStr of muiCellStr) {
      const covered = tmxObjectMap[cellStr]
      if (covered) {
        Object.assign(covered, { isMui: true, centerCellStr })
      }
    }
    const ground = tmxObjectMap[centerCellStr]
    // it takes its centre whoever stands there
    if (ground) {
      const thing = extended<LandThing>(object, { cx, cy, isMui: true, muiCellStr, centerCellStr })
      this.place(thing, ground, properties, group)
    }
  }

  private place(thing: LandThing, ground: LandCell, properties: TileProperties, { images }: ObjectGroup): LandThing {
    const { cellStr } = ground
    Object.assign(thing, { cellStr, tType: Number(properties.ttype), pyStr: properties.pystr })
    ground.topThing = thing
    const image = images.get(thing.id)
    if (image) {
      this.things.set(cellStr, image)
    }
    this.buildings[thing.id] = { id: thing.id, cellStr, typeId: thing.tType }
    return thing
  }
}
