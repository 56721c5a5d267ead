import { zq } from '../../app/zq'
import { Node, stopTweens, tween } from '../../engine'
import type { BaseViewComp } from '../../ui'
import { MiningModel } from './MiningModel'
import { MapNodeKind, type MiningNode, MiningNodes } from './MiningNode'
import type { MiningCell, MiningPicture } from './MiningShaft'
import { COLUMNS, columnOf, DEEPEST, ROWS, rowOf } from './shaft'

const IMAGES = 'gui/mining/img'
const SHOCK = [6, 5, 0.04] as const
const SPEED = 0.02
/** number of rows below the window that a touch can reach while the window moves */
const REACH = 4

type Nodes = (MiningNode | undefined)[]

/** Draws the shaft: backgrounds, objects, cells with their fog, and effects. */
export class MiningMap {
  /** cells at the last drawing */
  cells: readonly (MiningCell | undefined)[] = []
  /** open cells at the last drawing */
  private open: number[] = []
  /** depth at the last drawing; 0 before the first one */
  private depth = 0
  private isScrolling = false

  private readonly pool: MiningNodes
  private items: Nodes = []
  private masks: Nodes = []
  private lands: Nodes = []
  private backgrounds: Nodes = []
  private selected: MiningNode[] = []

  private readonly miBgLayer: Node
  private readonly miLandLayer: Node
  readonly miItemLayer: Node
  readonly mcLayer: Node

  constructor(
    view: BaseViewComp,
    private readonly content: Node,
    /** called when the shaft begins to move, and when it stops */
    private readonly moves: { readonly begin: () => void; readonly settle: () => void },
  ) {
    this.pool = new MiningNodes(view)
    const [width, height] = [content.width, content.height]
    const layer = (name: string, x: number): Node => {
      const node = content.addChild(new Node(name))
      node.setAnchor(0, 1)
      node.setSize(width, height)
      node.setPosition(x - width / 2, height / 2)
      return node
    }
    this.miBgLayer = layer('miBgLayer', width / 2)
    this.miLandLayer = layer('miLandLayer', 0)
    this.miItemLayer = layer('miItemLayer', 0)
    this.mcLayer = layer('mcLayer', width / 2)
  }

  private get model(): MiningModel {
    return MiningModel.ins
  }

  // ---------------------------------------------------------------- drawing

  /** Draws the shaft without a movement, since it isn't the same shaft as before. */
  drawAnew(): void {
    this.stopScroll()
    this.depth = 0
    this.draw()
  }

  draw(): void {
    if (this.isScrolling) {
      this.endScroll()
    }
    const { mapInfo, comVisKPoints, mapCurDepth, mapLandUrls, mapUrls } = this.model
    this.cells = mapInfo
    this.open = [...comVisKPoints]
    this.updateMapItemLayer()
    this.lands = this.drawPictures(this.lands, mapLandUrls, this.miLandLayer, MapNodeKind.cell)
    this.backgrounds = this.drawPictures(this.backgrounds, mapUrls, this.miBgLayer, MapNodeKind.background)
    const rows = this.depth === 0 ? 0 : mapCurDepth - this.depth
    this.depth = mapCurDepth
    if (rows > 0) {
      this.scroll(rows)
    } else {
      this.place(this.model.offYNum)
      this.moves.settle()
    }
  }

  private updateMapItemLayer(): void {
    for (let cell = 1; cell < Math.max(this.cells.length, this.items.length, this.masks.length); cell++) {
      const one = this.cells[cell]
      this.drawNode(this.items, cell, 'mapItem', one?.url, one)
      this.drawNode(this.masks, cell, 'mapMask', one?.mask ? this.rockAt(cell) : '', one)
    }
  }

  /** Returns the cell's part of one large picture of rock, which moves with the shaft. */
  private rockAt(cell: number): string {
    const depth = this.model.getRealDepthByVisDepth(rowOf(cell))
    return `${IMAGES}/mining#seam_${depth % ROWS}_${columnOf(cell) - 1}`
  }

  private drawNode(
    nodes: Nodes,
    cell: number,
    name: string,
    url: string | undefined,
    at: MiningCell | undefined,
  ): void {
    if (!url || !at) {
      this.drop(nodes, cell)
      return
    }
    nodes[cell] ??= this.pool.take(this.miItemLayer, `${name}${cell}`)
    const node = nodes[cell] as MiningNode
    node.node.name = `${name}${cell}`
    node.updateView(at.x, at.y, url, name === 'mapItem' ? at.effect2 : 0)
  }

  private drop(nodes: Nodes, cell: number): void {
    this.pool.giveBack(nodes[cell])
    nodes[cell] = undefined
  }

  private drawPictures(nodes: Nodes, pictures: readonly MiningPicture[], layer: Node, kind: number): Nodes {
    for (const one of nodes.slice(pictures.length)) {
      this.pool.giveBack(one)
    }
    return pictures.map(({ x, y, url }, at) => {
      const one = nodes[at] ?? this.pool.take(layer, `${layer.name}${at}`, kind)
      return one.updateView(x, y, url)
    })
  }

  /** Removes a broken cell before the whole shaft is redrawn. */
  breakCell(cell: number): void {
    if (cell > 0) {
      this.drop(this.items, cell)
      this.drop(this.masks, cell)
    }
  }

  /** Draws only the changes of this cell while more cells of the same dig are still to break. */
  updateOldView(cell: number): void {
    const { model } = this
    model.miningVisKPoints(cell, this.open, this.cells)
    const free = model.findNoMaskHelp(this.open)
    for (const [at, one] of this.cells.entries()) {
      if (one?.mask && free.has(at)) {
        this.drop(this.masks, at)
      }
      const node = this.items[at]
      if (one?.typeId && one.durability > 0 && node && node.image !== one.url) {
        node.updateUrl(one.url)
      }
    }
  }

  // ---------------------------------------------------------------- touches

  /** Gives the cell at a point of the screen; 0 for none. */
  clickMapIndex(screenX: number, screenY: number): number {
    const { x, y } = this.miItemLayer.toLocal(screenX, screenY)
    const [width, height] = this.model.mapWH
    const found = this.cells.findIndex(
      (one) => one && x >= one.x && x <= one.x + width && -y >= one.y && -y <= one.y + height,
    )
    return Math.max(0, found)
  }

  showSelected(cells: readonly number[], image: string): void {
    this.hideSelected()
    for (const cell of cells) {
      const one = this.cells[cell]
      if (one) {
        const node = this.pool.take(this.miItemLayer, `selState${cell}`)
        this.selected.push(node.updateView(one.x, one.y, `${IMAGES}/mining#${image}`))
      }
    }
  }

  hideSelected(): void {
    for (const one of this.selected.splice(0)) {
      this.pool.giveBack(one)
    }
  }

  /** @public */
  get hasSelected(): boolean {
    return this.selected.length > 0
  }

  /** Gives the middle of a cell on the screen. */
  centreOf(cell: number): { x: number; y: number } {
    const { x, y } = this.cells[cell] ?? { x: 0, y: 0 }
    const [width, height] = this.model.mapWH
    return this.miItemLayer.toWorld(x + width / 2, -(y + height / 2))
  }

  // ---------------------------------------------------------------- movement of the shaft

  private place(y: number): void {
    this.content.y = y
    this.miItemLayer.height = this.content.height + y + REACH * this.model.mapWH[1]
  }

  private scroll(rows: number): void {
    const { speed = SPEED, shock = SHOCK } = zq.cfg.get('Mining').get('Config')
    this.hideSelected()
    this.isScrolling = true
    this.moves.begin()
    this.shake(shock)
    const { offYNum, mapVisKDepth, mapWH } = this.model
    tween(this.content)
      .to(rows * speed, { y: offYNum + (mapVisKDepth - DEEPEST) * mapWH[1] })
      .call(() => this.endScroll())
      .start()
  }

  private shake([width, times, seconds]: readonly [number, number, number]): void {
    const reach = width >> 1
    const layer = this.miItemLayer
    const { x } = this.miLandLayer
    const shaking = tween(layer)
    for (let at = 0; at < times; at++) {
      shaking.to(seconds, { x: x + (at % 2 === 0 ? -reach : reach) })
    }
    shaking.to(seconds / 2, { x }).start()
  }

  private stopScroll(): void {
    this.isScrolling = false
    stopTweens(this.content)
  }

  /** Ends the movement: the nodes of rows above the window are removed, the others get their new cell numbers. */
  private endScroll(): void {
    this.stopScroll()
    const { model } = this
    const gone = (model.mapVisKDepth - DEEPEST) * COLUMNS
    for (let cell = 1; cell <= gone; cell++) {
      this.breakCell(cell)
    }
    this.items = [undefined, ...this.items.slice(gone + 1)]
    this.masks = [undefined, ...this.masks.slice(gone + 1)]
    model.endUpdate()
    this.draw()
  }

  dispose(): void {
    this.stopScroll()
    stopTweens(this.miItemLayer)
    this.pool.dispose()
  }
}
