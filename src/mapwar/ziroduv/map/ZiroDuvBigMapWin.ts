/*
 * Draws the land small in a window of its own, with the owners' colours, and lets the player
 * scroll it and pick a building. initView copies the cells out of the running
 * TiledMapMeetContrller, and without an initialised one the window closes itself. Each scroll
 * passes through lookAt, which limits the position and queues the cells in sight; update then
 * draws a few per frame and keeps their nodes for later. A tap is traced back to a cell and its
 * building, after which the controller takes over and this window closes.
 */
import { AstarHexagons } from '../../../app/geometry/AstarHexagons'
import { HexagonsMapUtils } from '../../../app/geometry/HexagonsMapUtils'
import type { Point, Rectangle } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { game, type Node, Pattern, type TouchEvent, TouchEventName, tween } from '../../../engine'
import { log } from '../../../framework/log'
import { BaseWinComp } from '../../../ui'
import { TdhwBuildType, TdhwBuildTypeIcon, TdhwBuildTypeIcon2, TdhwBuildTypeIconPyStr, USUAL_MAP } from '../land'
import { TdhwInfoUpdataType, type WarNews } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { guildColour, markOwners } from './roadOwners'
import { TiledMapMeetContrller } from './TiledMapMeetContrller'
import { edgeAround } from './ZiroDuvMeetCamera'

const iconOf = (name = ''): string => `gui/ziroduvmeet/img/ziroduvbigmap#${name}`
/**
 * Spreads the drawing over frames: 100 waiting cells take four.
 */
const MOST_A_FRAME = 25
/** the share of its height that a mark reaches below its point: the hexagon is above the point */
const [CELL_PIVOT, ICON_PIVOT] = [0.36, 0.1] as const
/** share of a cell's picture that shows the surface: the rest shows the thickness of the ground */
const SURFACE = 0.72
/**
 * Also given to cells that have lost their guild, because a node that is used again would keep the
 * old colour.
 */
const UNTINTED = '#ffffff'
/** the palace covers several cells */
const LARGE_ICON = 96
/** how far the right edge may be drawn inwards */
const BEYOND = 100
/** a finger that moves less than this distance taps */
const TAP = 6
/**
 * A tapped icon shrinks to 0.8 and grows back; the two halves take 0.16 together.
 */
const [SHRUNK, SHRINKS] = [0.8, 0.08] as const

/**
 * A cell at the small size, with y growing downwards, so nodes are placed at -y. This class only
 * reads guildId; it is filled in by markOwners, which gets these objects through cellAt.
 */
interface SmallCell {
  readonly x: number
  readonly y: number
  readonly cellStr: string
  readonly buildType: number
  guildId?: string | null
  /** outline of the building's icon */
  py?: Point[]
}

/** Keeps the order of height: lower cells cover the thickness of the ground above them. */
function addByHeight(layer: Node | null, node: Node): void {
  // Nodes lie at negative y, so the children run from high to low. Among -10, -20 and -40, a new
  // node at -30 goes in at index 2, before -40. If no child is lower, the index is -1 and the node
  // goes to the end.
  const at = layer?.children.findIndex(({ y }) => y < node.y) ?? -1
  layer?.addChild(node, at < 0 ? undefined : at)
}

/** The whole land at a quarter of its size. A tap on a building moves the war's map there. */
export class ZiroDuvBigMapWin extends BaseWinComp<undefined> {
  readonly ratio = 0.25
  mapWidth = 0
  mapHeight = 0
  readonly minCellInfo = new Map<string, SmallCell>()
  readonly cellNodeMap = new Map<string, Node>()
  readonly cellBuildNodeMap = new Map<string, Node>()
  /**
   * Replaced as a whole by checkViewUpdate, so cells that left the view before their turn are
   * dropped.
   */
  private needCreatCells: SmallCell[] = []
  private viewSize = { width: 0, height: 0 }
  /**
   * With _pMapY, the upper left corner of the visible part in units of the small map.
   */
  private _pMapX = 0
  private _pMapY = 0
  /** `width` and `height` are the right and lower edges */
  private _realViewRect: Rectangle = { x: 0, y: 0, width: 0, height: 0 }
  /**
   * The finger that is being followed, or -1. Other fingers are ignored until it lifts.
   */
  private curTouchID = -1
  private sTouchPos: Point = { x: 0, y: 0 }
  private sMovePos: Point = { x: 0, y: 0 }
  private readonly speed = 1.4
  /** of the whole map on the screen */
  private zoom = 1
  private cellPattern!: Pattern
  private buildPattern!: Pattern
  /**
   * Keeps a second tap during the icon's tween from starting another departure.
   */
  private isLeaving = false

  private get ctr(): TiledMapMeetContrller | null {
    return TiledMapMeetContrller.ins
  }

  override initEvents(): void {
    const map = this.get('mapNode') as Node
    map.isDragged = true
    for (const name of [TouchEventName.Start, TouchEventName.Move, TouchEventName.End, TouchEventName.Cancel]) {
      map.on(name, (event: TouchEvent) => this.touchLayer(name, event), this)
    }
    this.setOnClickButton('fhBtn', this.onClickClose)
    this.addEvent('ZiroDuvInfoUpate', (_, news) => this.onNews(news))
  }

  override initView(): void {
    const { ctr } = this
    if (!ctr?.isInitMapData) {
      this.close()
      return
    }
    const { mapWidth, mapHeight } = ctr.mapData
    this.mapWidth = mapWidth * this.ratio
    this.mapHeight = mapHeight * this.ratio
    // The next three steps prepare lookAt: layMap sets the size of the view, and initCellData
    // fills the cells that lookAt searches.
    this.takeTemplates()
    this.layMap()
    this.initCellData(ctr)
    const { pMapX, pMapY } = ctr.camera
    this.lookAt(pMapX * this.ratio, pMapY * this.ratio)
    this.setVisRect(pMapX * this.ratio, pMapY * this.ratio)
    this.setBuildsName()
  }

  override onDispose(): void {
    this.dispatchEvent('ZiroDuvViewActiveState', true)
  }

  // ---------------------------------------------------------------- layout

  private takeTemplates(): void {
    const [cell, build] = ['itemCell', 'itemBuild'].map((name) => this.get(name) as Node) as [Node, Node]
    this.cellPattern = new Pattern(cell.setAnchor(0.5, CELL_PIVOT))
    this.buildPattern = new Pattern(build.setAnchor(0.5, ICON_PIVOT))
    cell.active = false
    build.active = false
  }

  /** places nodes whose positions count from the upper left corner, like those of the land */
  private layMap(): void {
    // The frame's size is read just below and decides the zoom, so the layout can't wait.
    game.layoutNow(this.node)
    const frame = this.get('bigMap') as Node
    const map = this.get('mapNode') as Node
    // A frame 900 high with a land of 750 gives a zoom of 1.2, and a frame 600 wide then shows 500
    // units. If the land is higher than the frame, the zoom stays 1.
    const height = Math.min(frame.height, this.mapHeight)
    // on taller phones the land is larger, so that it fills the height
    this.zoom = frame.height / height
    map
      .setAnchor(0, 1)
      .setSize(frame.width / this.zoom, height)
      .setScale(this.zoom, this.zoom)
    map.setPosition(-frame.width / 2, frame.height / 2)
    this.viewSize = { width: map.width, height: this.mapHeight }
    for (const name of ['mapBox', 'roadLayer', 'buildLayer', 'visSprite']) {
      this.get(name)?.setAnchor(0, 1).setPosition(0, 0)
    }
    this.get('mapBox')?.setSize(this.mapWidth, this.mapHeight)
  }

  private initCellData({ roadSeeker, mapData }: TiledMapMeetContrller): void {
    for (const { cx, cy, px, py, cellStr } of Object.values(roadSeeker.mapCells)) {
      const ground = mapData.tmxObjectMap[cellStr]
      // Cells without ground, or with a negative column or row, are not part of the small map.
      if (ground && cx >= 0 && cy >= 0) {
        // Cells that hold no building of their own get type 0, for which drawCell makes no icon.
        const buildType = ground.topThing?.tType ?? TdhwBuildType.Unkown
        const place = { x: px * this.ratio, y: py * this.ratio }
        this.minCellInfo.set(cellStr, { ...place, cellStr, buildType })
      }
    }
  }

  /** centres the part that the war's map showed when this window opened */
  private setVisRect(x: number, y: number): void {
    const frame = this.get('visSprite') as Node
    const { width, height } = (this.ctr as TiledMapMeetContrller).camera.viewSize
    frame.setSize(width * this.ratio, height * this.ratio)
    const left = x > this.mapWidth - frame.width / 2 ? this.mapWidth - frame.width : x
    const top = y > this.mapHeight - frame.height / 2 ? this.mapHeight - frame.height : y
    frame.setPosition(left, -top)
  }

  private setBuildsName(): void {
    const template = this.get('itemNode') as Node
    const names = zq.cfg.get('Vazoziz').get('Build')
    // Counts down so that the legend begins with the palace, type 6, and ends with the home base,
    // type 1.
    for (let type = 6; type >= 1; type--) {
      const item = template.clone()
      this.get('itemBox')?.addChild(item)
      item.active = true
      this.updateImg(item.getChild('itemSprite'), iconOf(TdhwBuildTypeIcon2[type]), false)
      this.updateLabel(item.getChild('itemLabel'), names.get(type)?.name)
    }
  }

  // ---------------------------------------------------------------- scrolling

  private lookAt(x: number, y: number): void {
    // x and y name the point to bring to the middle, and edgeAround turns them into the left and
    // upper edges: in a view 500 wide, 700 gives 450 unless an end of the land is in the way.
    const { width, height } = this.viewSize
    this._pMapX = edgeAround(x, width, this.mapWidth + BEYOND, 0)
    this._pMapY = edgeAround(y, height, this.mapHeight, 0)
    // Reaches beyond the view, so that marks are ready before they scroll in. A view 400 wide at
    // 1000 covers 900 to 1450, cut off at the edges of the land.
    this._realViewRect = {
      x: Math.max(0, this._pMapX - width / 4),
      y: Math.max(0, this._pMapY - height / 4),
      width: Math.min(this.mapWidth, this._pMapX + 1.125 * width),
      height: Math.min(this.mapHeight, this._pMapY + 1.125 * height),
    }
    this.get('mapBox')?.setPosition(-this._pMapX, this._pMapY)
    this.checkViewUpdate()
  }

  private moveMapView(dx: number, dy: number): void {
    const { width, height } = this.viewSize
    // lookAt expects the middle, hence the added halves. dy is subtracted because the finger
    // counts y upwards: moving it up brings lower land into view.
    this.lookAt(this._pMapX + width / 2 + dx, this._pMapY + height / 2 - dy)
  }

  private touchLayer(name: TouchEventName, { id, x, y }: TouchEvent): void {
    if (name === TouchEventName.Start) {
      if (this.curTouchID === -1) {
        this.curTouchID = id
        this.sTouchPos = { x, y }
        this.sMovePos = { x, y }
      }
      return
    }
    if (id !== this.curTouchID) {
      return
    }
    if (name === TouchEventName.Move) {
      const before = this.sMovePos
      this.sMovePos = { x, y }
      // The land moves faster than the finger, and the zoom is divided out because positions
      // inside the map are unscaled: 12 units at a zoom of 1.2 become 14.
      const pace = this.speed / this.zoom
      this.moveMapView((before.x - x) * pace, (before.y - y) * pace)
      return
    }
    // End and Cancel both release the finger, but only End can be a tap. The distance runs from
    // the first point to the last, so an offset of 4 and 3, which is 5, still taps.
    this.curTouchID = -1
    if (name === TouchEventName.End && Math.hypot(x - this.sTouchPos.x, y - this.sTouchPos.y) < TAP) {
      // toLocal removes the zoom and counts upwards from the map's upper left corner, so y is
      // negative inside the map and is turned round here.
      const at = (this.get('mapNode') as Node).toLocal(x, y)
      this.openBuildMsg(Math.round(at.x), -Math.round(at.y))
    }
  }

  // ---------------------------------------------------------------- drawing

  private onNews([kind]: WarNews): void {
    // Other kinds of news leave the buildings' owners as they are and need no new drawing.
    if (kind === TdhwInfoUpdataType.Build) {
      this.checkViewUpdate()
    }
  }

  private checkViewUpdate(): void {
    const area = this._realViewRect
    const seen = [...this.minCellInfo.values()].filter((cell) => HexagonsMapUtils.isPointInRect(cell, area))
    if (ZiroDuvMeetModel.ins.isOpenFTP) {
      this.hideAllBut(new Set(seen.map(({ cellStr }) => cellStr)))
    }
    // Owners are marked before the cells are queued, since drawCell reads guildId when their turn
    // comes.
    this.checkConntBuildRoad(seen)
    // cells that were never drawn come first, because the finger may move on
    const isDrawn = ({ cellStr }: SmallCell) => this.cellNodeMap.has(cellStr)
    // Cells that are already drawn are queued too: drawCell renews their colour and shows them
    // again if they were hidden.
    this.needCreatCells = [...seen.filter((cell) => !isDrawn(cell)), ...seen.filter(isDrawn)]
  }

  private hideAllBut(seen: ReadonlySet<string>): void {
    for (const nodes of [this.cellNodeMap, this.cellBuildNodeMap]) {
      for (const [cellStr, node] of nodes) {
        // This can only switch nodes off; those that come back into view are switched on by
        // drawCell.
        node.active &&= seen.has(cellStr)
      }
    }
  }

  private checkConntBuildRoad(seen: readonly SmallCell[]): void {
    const { ctr } = this
    if (ctr) {
      const { tmxObjectMap } = ctr.mapData
      markOwners(
        seen.flatMap(({ cellStr }) => tmxObjectMap[cellStr]?.topThing?.id ?? []),
        {
          roads: ctr.roadSeeker,
          // Hands out this window's own cells, so the marks land in minCellInfo and not in the
          // cells of the war's map.
          cellAt: (cellStr) => this.minCellInfo.get(cellStr),
          hasBuilding: (cellStr) => !!tmxObjectMap[cellStr]?.topThing,
        },
      )
    }
  }

  override update(): void {
    // splice removes what it hands over, so each queued entry is drawn once.
    for (const cell of this.needCreatCells.splice(0, MOST_A_FRAME)) {
      this.drawCell(cell)
    }
  }

  private drawCell(cell: SmallCell): void {
    const { cellStr, buildType } = cell
    const node = this.cellNodeMap.get(cellStr) ?? this.newMark(cell)
    node.active = true
    zq.display.setColorFilter(node, cell.guildId ? guildColour(cell.guildId) : UNTINTED)
    const icon = this.cellBuildNodeMap.get(cellStr)
    if (icon) {
      icon.active = true
    } else if (buildType) {
      this.newIcon(cell)
    }
  }

  private newMark({ cellStr, x, y }: SmallCell): Node {
    const node = this.cellPattern.make().setPosition(x, -y)
    addByHeight(this.get('roadLayer'), node)
    this.cellNodeMap.set(cellStr, node)
    if (this.ctr) {
      this.showGround(node, this.ctr, cellStr)
    }
    return node
  }

  /** the same picture as on the war's map, much smaller */
  private showGround(node: Node, { tiledMap, mapData }: TiledMapMeetContrller, cellStr: string): void {
    const { gid = 0 } = mapData.tmxObjectMap[cellStr] ?? {}
    // The picture's name is used without its ending: "grass.png" becomes "grass".
    const ground = tiledMap.asset?.map.tiles.get(gid)?.image.replace(/\.\w+$/, '')
    const land = ZiroDuvMeetModel.ins.matchState.tiledMapUrl || USUAL_MAP
    this.updateImg(node, `picture@map/${land}/${ground}`, false)
    this.updateImg(node, { mode: 'filled', fillFrom: 'top', fill: SURFACE })
  }

  private newIcon({ cellStr, x, y, buildType }: SmallCell): void {
    const node = this.buildPattern.make()
    this.get('buildLayer')?.addChild(node)
    node.active = true
    this.cellBuildNodeMap.set(cellStr, node)
    node.setPosition(x, -y)
    const size = buildType === TdhwBuildType.Palace ? LARGE_ICON : node.width
    node.setSize(size, size)
    this.updateImg(node, iconOf(TdhwBuildTypeIcon[buildType]), false)
  }

  // ---------------------------------------------------------------- to a building

  /** x and y count from the upper left corner of the visible part, y downwards */
  private openBuildMsg(x: number, y: number): void {
    const { ctr } = this
    if (!ctr || this.isLeaving) {
      return
    }
    const at = { x: this._pMapX + x, y: this._pMapY + y }
    // Dividing by the ratio leads back to the war's map: 50 units into a view that starts at 300
    // is 350 here and 1400 there.
    const [px, py] = [at.x / this.ratio, at.y / this.ratio]
    const [cx, cy] = ctr.HexagonsMapTools.getCellByWorldPixel(px, py)
    // No road node means that the tap missed the land.
    if (!ctr.roadSeeker.getRoadNodeByGridPos(cx, cy)) {
      log.custom.info(`大地图点到无效的地方 cx: ${cx} cy: ${cy} px: ${px} py: ${py}`)
      return
    }
    const { tmxObjectMap } = ctr.mapData
    // The icons around are asked first, because they lie over the ground; the cell under the
    // finger counts only if no outline holds the point.
    const touched = tmxObjectMap[this.testPyInCellPixe(cx, cy, at) ?? `${cx}_${cy}`]
    const ground = touched?.isMui ? tmxObjectMap[touched.centerCellStr ?? ''] : touched
    if (ground?.topThing?.tType) {
      this.leaveFor(ground.topThing.id, ground.cellStr)
    }
  }

  /** icons also cover the cells around their own */
  private testPyInCellPixe(cx: number, cy: number, at: Point): string | undefined {
    // Neighbours of a hexagon lie at different offsets in even and odd columns. The first icon
    // that holds the point wins, and cells without a building have no outline.
    const steps = cx % 2 === 0 ? AstarHexagons._sRound1 : AstarHexagons._sRound2
    return steps
      .map(([dx, dy]) => `${cx + dx}_${cy + dy}`)
      .find((cellStr) => {
        const cell = this.minCellInfo.get(cellStr)
        const outline = cell && this.creatPyByPyStr(cell)
        return !!outline && HexagonsMapUtils.pointInpolygon(outline, at)
      })
  }

  private creatPyByPyStr(cell: SmallCell): Point[] | undefined {
    const corners = TdhwBuildTypeIconPyStr[cell.buildType]?.split(' ')
    // Worked out once per cell and kept. Corners count y upwards and cells downwards, so the
    // corner -20,36 of a cell at (200, 100) becomes (180, 64).
    cell.py ??= corners?.map((corner) => {
      const [x = 0, y = 0] = corner.split(',').map(Number)
      return { x: cell.x + x, y: cell.y - y }
    })
    return cell.py
  }

  private leaveFor(buildId: number, cellStr: string): void {
    const go = () => {
      this.ctr?.dingWeiBuildPosAndOpenMsg(buildId)
      this.close()
    }
    // The icon may still be waiting in the queue when the tap comes; the window then leaves at
    // once, without the tween.
    const icon = this.cellBuildNodeMap.get(cellStr)
    this.isLeaving = true
    if (icon) {
      tween(icon).to(SHRINKS, { scale: SHRUNK }).to(SHRINKS, { scale: 1 }).call(go).start()
    } else {
      go()
    }
  }
}
