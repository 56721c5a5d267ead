/*
 * Passes a press on the ground to everything drawn on it, and in the slow-phone mode hides ground
 * images that leave the view. A press enters at touchCellNode, which widens it from one cell to a
 * whole building; pressCell then animates the ground and hands the cell on to the thing and road
 * layers. initLayer has to run first, because the press offsets are 0 until then.
 */
import type { Node } from '../../../engine'
import { LandLayer } from './LandLayer'
import { press } from './press'

/** Shows the images of some cells only, in the mode for slow phones. */
export class SeenImages {
  private cells: ReadonlySet<string> | null = null

  show(wanted: ReadonlySet<string>, images: ReadonlyMap<string, Node>): void {
    // The first call has no earlier set and goes through all images; later calls look only at the
    // cells wanted last time. After {A, B}, a call with {B, C} hides A and switches on B and C.
    for (const cellStr of this.cells ?? images.keys()) {
      const image = images.get(cellStr)
      if (image && !wanted.has(cellStr)) {
        image.active = false
      }
    }
    for (const cellStr of wanted) {
      const image = images.get(cellStr)
      if (image) {
        image.active = true
      }
    }
    this.cells = wanted
  }
}

/** The ground. */
export class ZiroDuvMeetMapLayer extends LandLayer {
  mapLayer!: Node
  ceilWidthDiv2 = 0
  ceilHeightDiv20 = 0
  private readonly visCellStr = new SeenImages()

  initLayer(): void {
    const { ceilWidth, ceilHeight } = this.ctr.mapData
    this.mapLayer = this.layerOf('roadlayer')
    this.ceilWidthDiv2 = ceilWidth / 2
    this.ceilHeightDiv20 = 0.07 * ceilHeight
  }

  checkViewFTP(): void {
    if (this.war.isOpenFTP) {
      this.visCellStr.show(new Set(this.ctr.cellsInView()), this.ctr.cellNodeMap)
    }
  }

  /** Animates the pressed cell with everything on it; for a building of several cells, all of them. */
  touchCellNode(cellStr: string): void {
    const { tmxObjectMap } = this.ctr.mapData
    const centre = tmxObjectMap[cellStr]?.centerCellStr
    // A cell without a centre, or whose centre lists no cells, is pressed alone and counts as its
    // own centre.
    const covered = centre === undefined ? undefined : tmxObjectMap[centre]?.topThing?.muiCellStr
    for (const cell of covered ?? [cellStr]) {
      this.pressCell(cell, covered === undefined || cell === centre)
    }
  }

  private pressCell(cellStr: string, isCentre: boolean): void {
    const cell = this.ctr.mapData.tmxObjectMap[cellStr]
    const image = this.ctr.getCellNode(cellStr)
    if (!cell) {
      return
    }
    if (image) {
      cell.isClicking = true
      const onEnd = () => {
        cell.isClicking = false
      }
      press(image, { across: this.ceilWidthDiv2, down: this.ceilHeightDiv20, onEnd })
    }
    if (cell.topThing) {
      this.ctr.thinglayer.touchCellThing(cellStr, isCentre)
    }
    this.ctr.roadPathLayer.touchCellRoadPath(cellStr)
  }
}
