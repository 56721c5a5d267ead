import { Component } from '../component'
import { Sprite } from '../draw/Sprite'
import { intersects, type Rect } from '../math'
import { Node } from '../node'
import { placeNow } from '../place'
import { register } from '../registry'
import { inSight } from './sight'
import type { TiledMapAsset } from './TiledMapAsset'
import { TileLayer } from './TileLayer'
import { type ObjectGroupData, pixelSize, type TiledObject } from './tmx'

export interface ObjectGroup {
  readonly node: Node
  readonly objects: readonly TiledObject[]
}

interface Image {
  readonly node: Node
  readonly box: Rect
}

/** pictures may be moved and stretched a little without being lost at the edge of the screen */
const MARGIN = 40

/**
 * Shows a map of tiles: a node for each of its layers, and in it one for each picture, called "img" and the object's id.
 * All count from the upper left corner, pictures from their lower left one: a point (x, y) of the map is (x, -y).
 */
export class TiledMap extends Component {
  private shown: TiledMapAsset | null = null
  private readonly groups = new Map<string, ObjectGroup>()
  private readonly layers = new Map<string, Node>()
  private readonly images = new Map<number, Image>()
  private seen: Rect | null = null

  get asset(): TiledMapAsset | null {
    return this.shown
  }

  set asset(asset: TiledMapAsset | null) {
    if (asset !== this.shown) {
      asset?.addRef()
      this.clear()
      this.shown = asset
      this.build()
    }
  }

  /** the node of a layer, whichever its kind */
  getLayer(name: string): Node | null {
    return this.layers.get(name) ?? null
  }

  getObjectGroup(name: string): ObjectGroup | null {
    return this.groups.get(name) ?? null
  }

  /** the picture of an object, by its id */
  getImage(id: number): Node | null {
    return this.images.get(id)?.node ?? null
  }

  override onDestroy(): void {
    this.shown?.decRef()
    this.shown = null
  }

  /** Pictures beyond the screen are left out. */
  override lateUpdate(): void {
    if (this.images.size === 0) {
      return
    }
    const sight = inSight(placeNow(this.node))
    const { seen } = this
    if (
      seen &&
      seen.x === sight.x &&
      seen.y === sight.y &&
      seen.width === sight.width &&
      seen.height === sight.height
    ) {
      return
    }
    this.seen = sight
    const near = {
      x: sight.x - MARGIN,
      y: sight.y - MARGIN,
      width: sight.width + 2 * MARGIN,
      height: sight.height + 2 * MARGIN,
    }
    for (const { node, box } of this.images.values()) {
      node.culled = !intersects(box, near)
    }
    this.node.redraw()
  }

  private clear(): void {
    for (const layer of this.layers.values()) {
      layer.destroy()
    }
    this.layers.clear()
    this.groups.clear()
    this.images.clear()
    this.seen = null
    this.shown?.decRef()
  }

  private build(): void {
    const asset = this.shown
    if (asset === null) {
      return
    }
    const { width, height } = pixelSize(asset.map)
    this.node.setAnchor(0, 1).setSize(width, height)
    for (const layer of asset.map.layers) {
      const node = new Node(layer.name).setAnchor(0, 1).setSize(width, height)
      node.active = layer.isVisible
      if ('gids' in layer) {
        node.addComponent(TileLayer).show(asset, layer)
      } else {
        this.groups.set(layer.name, this.buildGroup(asset, layer, node))
      }
      this.layers.set(layer.name, node)
      this.node.addChild(node)
    }
  }

  private buildGroup(asset: TiledMapAsset, { objects }: ObjectGroupData, node: Node): ObjectGroup {
    for (const { id, gid, width, height, offset } of objects) {
      if (gid > 0) {
        const image = new Node(`img${id}`).setAnchor(0, 0).setPosition(offset.x, -offset.y).setSize(width, height)
        const sprite = image.addComponent(Sprite)
        sprite.size = 'custom'
        sprite.frame = asset.pictureOf(gid)
        node.addChild(image)
        this.images.set(id, { node: image, box: { x: offset.x, y: -offset.y, width, height } })
      }
    }
    return { node, objects }
  }
}

register('TiledMap', TiledMap)
