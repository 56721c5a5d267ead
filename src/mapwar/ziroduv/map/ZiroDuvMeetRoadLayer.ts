/*
 * Lays tinted overlays on road cells, one set for guild colours and one for the route of the
 * player's team. checkViewRoad compares both sets with the cells in view: overlays still needed
 * are recoloured, others return to a shared pool, and missing guild overlays are queued for
 * update. Route overlays skip the queue and are created at once. A cell may have both overlays,
 * and then the guild one is kept but hidden, so that it can reappear when the route goes.
 */
import { RoadType } from '../../../app/geometry/mapData'
import { zq } from '../../../app/zq'
import { type Asset, Node, Sprite } from '../../../engine'
import { LandLayer, newHolder, Spares } from './LandLayer'
import { endPress, press } from './press'
import { guildColour } from './roadOwners'

const IMAGE = 'gui/ziroduvmeet/img/ziroduvmain#dk_17'
const OWN_ROUTE = '#ffffff'
const OPACITY = 200
const MOST_A_FRAME = 5

/** Draws roads in the colour of their guild, and the way of the player's team in white. */
export class ZiroDuvMeetRoadLayer extends LandLayer {
  roadPathLayer!: Node
  roadPathSprLayer!: Node
  readonly roadCellNodeMap = new Map<string, Node>()
  readonly ownXingJunCanRoadNodemap = new Map<string, Node>()
  ownXingJunPath: ReadonlySet<string> = new Set()
  private needCreatRoadPath: string[] = []
  private readonly roadPathNodePool = new Spares(10)
  private offX = 0
  private offY = 0
  private readonly dynamicsAsset = new Set<Asset>()

  initLayer(): void {
    const { ceilWidth, ceilHeight } = this.ctr.mapData
    this.roadPathLayer = this.layerOf('roadpathlayer')
    this.roadPathSprLayer = newHolder('roadPathSprLayer', this.roadPathLayer)
    // The overlay's anchor is its lower left corner, so it is moved from the cell's point by these
    // amounts: 85.44 to the left and 22.5 down for the default cell of 178 by 128.
    this.offX = 0.48 * ceilWidth
    this.offY = 0.45 * (ceilWidth - ceilHeight)
  }

  override update(): void {
    // splice takes the cells out of the queue as it returns them, so none is handled twice.
    for (const cellStr of this.needCreatRoadPath.splice(0, MOST_A_FRAME)) {
      const guildId = this.ctr.mapData.tmxObjectMap[cellStr]?.guildId
      // The guild is read again here, because the cell may have lost it since it was queued.
      if (guildId && !this.roadCellNodeMap.has(cellStr)) {
        const overlay = this.getRoadPathNode(cellStr, guildColour(guildId))
        // The route may already cover this cell, in which case the guild colour starts hidden.
        overlay.active = !this.ownXingJunCanRoadNodemap.has(cellStr)
        this.roadCellNodeMap.set(cellStr, overlay)
      }
    }
  }

  checkViewRoad(): void {
    const { tmxObjectMap } = this.ctr.mapData
    const onRoute = new Set<string>()
    const held = new Set<string>()
    for (const cellStr of this.ctr.cellsInView()) {
      const cell = tmxObjectMap[cellStr]
      if (cell && cell.rType !== RoadType.None) {
        if (this.ownXingJunPath.has(cellStr)) {
          onRoute.add(cellStr)
        }
        if (cell.guildId) {
          held.add(cellStr)
        }
      }
    }
    // The route goes first, so that guild overlays freed from it are visible again before the loop
    // below recolours or recycles them.
    this.showRoute(onRoute)
    for (const [cellStr, overlay] of this.roadCellNodeMap) {
      // delete also tells whether the cell was still held, and what remains in the set has no
      // overlay yet. With overlays on A and B and held cells B and C, B is recoloured, A is
      // recycled and C is queued.
      if (held.delete(cellStr)) {
        zq.display.setColorFilter(overlay, guildColour(tmxObjectMap[cellStr]?.guildId as string))
      } else {
        this.roadCellNodeMap.delete(cellStr)
        this.recoverRoadPathNode(overlay)
      }
    }
    // Replacing the queue drops cells that left the view before their overlay was made.
    this.needCreatRoadPath = [...held]
  }

  private showRoute(onRoute: Set<string>): void {
    for (const [cellStr, overlay] of this.ownXingJunCanRoadNodemap) {
      // The caller's set is used up here: cells that already have a route overlay are removed from
      // it, and the rest are new.
      if (!onRoute.delete(cellStr)) {
        this.ownXingJunCanRoadNodemap.delete(cellStr)
        this.recoverRoadPathNode(overlay)
        // The guild overlay below was hidden while the route covered it.
        this.showGuildColour(cellStr, true)
      }
    }
    for (const cellStr of onRoute) {
      this.ownXingJunCanRoadNodemap.set(cellStr, this.getRoadPathNode(cellStr, OWN_ROUTE))
      this.showGuildColour(cellStr, false)
    }
  }

  private showGuildColour(cellStr: string, isShown: boolean): void {
    const overlay = this.roadCellNodeMap.get(cellStr)
    if (overlay) {
      overlay.active = isShown
    }
  }

  // ---------------------------------------------------------------- the way of the player's team

  createOwnXingJunCanRoad(route: readonly string[]): void {
    this.ownXingJunPath = new Set(route)
    // Only the part of the route in view is drawn now; checkViewRoad adds the rest from
    // ownXingJunPath as the map moves.
    this.showRoute(new Set([...this.ctr.cellsInView()].filter((cellStr) => this.ownXingJunPath.has(cellStr))))
  }

  clearOwnXingJunCanRoad(): void {
    // The path is emptied as well as the overlays, or the next checkViewRoad would draw the route
    // again.
    this.ownXingJunPath = new Set()
    this.showRoute(new Set())
  }

  // ---------------------------------------------------------------- overlays

  private getRoadPathNode(cellStr: string, colour: string): Node {
    const overlay = this.roadPathNodePool.take() ?? this.newOverlay()
    const { px = 0, py = 0 } = this.ctr.roadSeeker.getRoadPosByCellStr(cellStr) ?? {}
    overlay.setPosition(px - this.offX, -(py + this.offY))
    return zq.display.setColorFilter(overlay, colour)
  }

  private newOverlay(): Node {
    const overlay = this.roadPathSprLayer.addChild(new Node('tdhwroadpath')).setAnchor(0, 0)
    overlay.opacity = OPACITY
    const sprite = overlay.addComponent(Sprite)
    zq.display.updateSprite(sprite, IMAGE)?.setLoadedHandler(this, (asset: Asset) => this.keep(asset))
    return overlay
  }

  /** keeps the picture as long as the map, because overlays appear and disappear */
  private keep(asset: Asset): void {
    // Loading can finish after the layer is gone, when exitLayer would no longer release the
    // picture. The set makes sure that one reference is taken per asset, however many overlays
    // load it.
    if (this.isValid && !this.dynamicsAsset.has(asset)) {
      this.dynamicsAsset.add(asset.addRef())
    }
  }

  private recoverRoadPathNode(overlay: Node): void {
    // The press is ended before pooling, because the same node may next serve another cell.
    endPress(overlay)
    this.roadPathNodePool.give(overlay)
  }

  touchCellRoadPath(cellStr: string): void {
    // The route overlay has priority, because the guild overlay under it is hidden.
    const overlay = this.ownXingJunCanRoadNodemap.get(cellStr) ?? this.roadCellNodeMap.get(cellStr)
    if (overlay) {
      press(overlay, { across: overlay.width / 2, down: 0.07 * overlay.height, scale: 0.92 })
    }
  }

  setRoadLayerVis(isShown: boolean): void {
    this.roadPathLayer.active = isShown
  }

  exitLayer(): void {
    // Gives back the one reference that keep took for each asset.
    for (const asset of this.dynamicsAsset) {
      asset.decRef()
    }
    this.dynamicsAsset.clear()
  }
}
