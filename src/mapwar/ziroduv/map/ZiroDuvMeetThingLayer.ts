/*
 * Keeps one information plate over each building in view and passes presses on to building images
 * and plates. checkViewThing refreshes the plates that stay, clears and pools those that leave,
 * and queues the missing ones, which update then creates a few at a time. News about one building
 * goes straight to its plate, if it has one. The slow-phone mode also hides building images
 * outside the view.
 */
import type { Component, Node } from '../../../engine'
import type { BuildingNews } from '../state'
import { LandLayer, Spares } from './LandLayer'
import { endPress, press } from './press'
import { SeenImages } from './ZiroDuvMeetMapLayer'

const MOST_A_FRAME = 5

/** The component on the scene's template for plates over buildings, called "ZiroDuvBuildInfoView". */
export interface BuildingPlate extends Component {
  updateInfo(cellStr: string, buildId?: number | string): void
  clear(): void
}

/** Draws buildings, and plates with their data. */
export class ZiroDuvMeetThingLayer extends LandLayer {
  thingLayer!: Node
  thingInfolayer!: Node
  readonly thingInfoNodeMap = new Map<string, Node>()
  private needCreatThingInfos: string[] = []
  private readonly thingInfoNodePool = new Spares(10)
  private topWidthDiv2 = 0
  private topHeightDiv20 = 0
  private offX = 0
  private offY = 0
  private readonly visCellTing = new SeenImages()

  initLayer(halfWidth: number, halfHeight: number): void {
    const { ceilWidth, ceilHeight } = this.ctr.mapData
    this.thingLayer = this.layerOf('rthinglayer')
    this.thingInfolayer = this.layerOf('thinginfolayer')
    this.topWidthDiv2 = halfWidth
    this.topHeightDiv20 = 0.14 * halfHeight
    this.offX = 0.48 * ceilWidth
    // The node's y points upwards, so this lifts the plate: by 178 for the default cell height of
    // 128. Ground at offset y 300 thus gets its plate at -122.
    this.offY = 0.5 * ceilHeight + 114
  }

  override update(): void {
    for (const cellStr of this.needCreatThingInfos.splice(0, MOST_A_FRAME)) {
      const ground = this.ctr.mapData.tmxObjectMap[cellStr]
      // A queued cell can have lost its building by now, and is then dropped without a plate.
      if (ground?.topThing && !this.thingInfoNodeMap.has(cellStr)) {
        const node = this.thingInfoNodePool.take() ?? this.newPlate()
        node.setPosition(ground.offset.x + this.offX, -ground.offset.y + this.offY)
        this.thingInfoNodeMap.set(cellStr, node)
        // A new or reused plate is told which building it shows; later refreshes on map moves pass
        // the cell alone.
        plateOf(node)?.updateInfo(cellStr, ground.topThing.id)
      }
    }
  }

  private newPlate(): Node {
    const node = this.thingInfolayer.addChild(this.ctr.winComP.buildInfoPrefab.clone()).setAnchor(0, 0)
    node.active = true
    return node
  }

  checkViewThing(): void {
    const wanted = new Set(this.ctr.buildingsInView().map(({ cellStr }) => cellStr))
    for (const [cellStr, node] of this.thingInfoNodeMap) {
      // delete is true for a building that stays in view, and leaves in the set just the buildings
      // that still need a plate.
      if (wanted.delete(cellStr)) {
        plateOf(node)?.updateInfo(cellStr)
      } else {
        this.thingInfoNodeMap.delete(cellStr)
        // The plate is cleared and its press ended before pooling, since another building may take
        // the node next.
        plateOf(node)?.clear()
        endPress(node)
        this.thingInfoNodePool.give(node)
      }
    }
    this.needCreatThingInfos = [...wanted]
  }

  checkViewFTP(): void {
    if (this.war.isOpenFTP) {
      this.visCellTing.show(new Set(this.ctr.cellsInView()), this.ctr.cellTopThingNodeMap)
    }
  }

  updateOneThingInfo([, buildId]: BuildingNews): void {
    // An unknown building gives an empty cell, which finds no plate. A building out of view has
    // none either, and gets its data when its plate is created.
    const { cellStr = '' } = this.war.getBuildInfoById(buildId) ?? {}
    const node = this.thingInfoNodeMap.get(cellStr)
    if (node) {
      plateOf(node)?.updateInfo(cellStr, buildId)
    }
  }

  touchCellThing(cellStr: string, isCentre = false): void {
    const image = this.ctr.getCellTopThingNode(cellStr)
    if (image) {
      // The centre's image uses half of its own width, while other cells use the half width given
      // to initLayer.
      press(image, { across: isCentre ? image.width / 2 : this.topWidthDiv2, down: this.topHeightDiv20 })
    }
    const plate = this.thingInfoNodeMap.get(cellStr)
    if (plate) {
      press(plate, { across: 0, down: this.topHeightDiv20 })
    }
  }

  setBuildInfoLayerVis(isShown: boolean): void {
    this.thingInfolayer.active = isShown
  }
}

/**
 * The component is looked up by its name on the template, and the result can be null, so callers
 * use optional calls.
 */
const plateOf = (node: Node): BuildingPlate | null => node.getComponent<BuildingPlate>('ZiroDuvBuildInfoView')
