/*
 * Ties together the map's file, the layers that draw it, the camera and the war's model. onLoad
 * adds the layers, and initData has to follow once the file has loaded; until then touches and
 * moves are ignored. After a move of the camera, mapPosChanged works out the visible cells and
 * lets the layers catch up. A tap runs the other way, from a point on the screen to a cell and its
 * building, and opens or closes the panel in the host window.
 */
import { AstarHexagons } from '../../../app/geometry/AstarHexagons'
import { HexagonsMapUtils } from '../../../app/geometry/HexagonsMapUtils'
import { Component, type ComponentClass, type Node, register, TiledMap } from '../../../engine'
import { perClient } from '../../../framework/client'
import { log } from '../../../framework/log'
import type { BuildingNews } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import type { WarMapHost } from './host'
import type { LandLayer } from './LandLayer'
import { LandReader } from './readLand'
import { markOwners } from './roadOwners'
import { type LandCell, type LandThing, ZiroDuvMapData } from './ZiroDuvMapData'
import { ZiroDuvMeetCamera } from './ZiroDuvMeetCamera'
import { ZiroDuvMeetMapLayer } from './ZiroDuvMeetMapLayer'
import { ZiroDuvMeetMcLayer } from './ZiroDuvMeetMcLayer'
import { ZiroDuvMeetRoadLayer } from './ZiroDuvMeetRoadLayer'
import { ZiroDuvMeetThingLayer } from './ZiroDuvMeetThingLayer'
import { ZiroDuvMeetToplayer } from './ZiroDuvMeetToplayer'

/** seconds until the map stands still after moving to a building */
const MOVED = 0.1
/** units to the right of the middle, because the clock, the small map and reports cover the left half */
const ASIDE = 130
/** distance between a building and its panel, which has a plate on its edge */
const ABOVE_PANEL = 60

/** Controls the land of the war: it reads the map's file, moves the view and handles touches. There is only one at a time. */
export class TiledMapMeetContrller extends Component {
  /**
   * Set by onLoad and null again after onExit, so users have to expect null while no map is open.
   */
  static ins: TiledMapMeetContrller | null = null
  static override readonly saved = ['speed']

  tiledMap!: TiledMap
  /** how much faster than the finger the map moves */
  speed = 1.1
  isInitMapData = false
  /**
   * Set once the player's record is there, with or without a home base, so that later updates
   * don't pull the view away from where the player has moved it.
   */
  isinitInOwnPos = false
  /**
   * Whether a building's panel is out; openPanel picks its call to the host by it.
   */
  isOpenRoomView = false
  /** the parts of the scene's window that are folded out */
  isVisMinMap = true
  isXingJunBox = true
  winComP!: WarMapHost

  readonly mapData = new ZiroDuvMapData()
  readonly HexagonsMapTools = new HexagonsMapUtils()
  readonly roadSeeker = new AstarHexagons()
  tiledMapLayer!: ZiroDuvMeetMapLayer
  roadPathLayer!: ZiroDuvMeetRoadLayer
  thinglayer!: ZiroDuvMeetThingLayer
  topLayer!: ZiroDuvMeetToplayer
  mcLayer!: ZiroDuvMeetMcLayer
  camera!: ZiroDuvMeetCamera

  /**
   * Both maps are keyed by "column_row" and hold only the cells for which the file has an image.
   */
  readonly cellNodeMap = new Map<string, Node>()
  readonly cellTopThingNodeMap = new Map<string, Node>()
  /** first and last visible column and row: x to `width`, y to `height` */
  viewCell = { x: 0, y: 0, width: -1, height: -1 }

  private get war(): ZiroDuvMeetModel {
    return ZiroDuvMeetModel.ins
  }

  override onLoad(): void {
    // A second controller removes itself before it adds layers. The first keeps its place, because
    // onExit compares instances before it clears anything.
    if (TiledMapMeetContrller.ins) {
      log.custom.warn('already has TiledMapMeetContrller ins')
      this.destroy()
      return
    }
    TiledMapMeetContrller.ins = this
    this.tiledMap = this.node.getComponentInChildren(TiledMap) as TiledMap
    this.tiledMapLayer = this.addLayer(ZiroDuvMeetMapLayer)
    this.roadPathLayer = this.addLayer(ZiroDuvMeetRoadLayer)
    this.thinglayer = this.addLayer(ZiroDuvMeetThingLayer)
    this.topLayer = this.addLayer(ZiroDuvMeetToplayer)
    this.mcLayer = this.addLayer(ZiroDuvMeetMcLayer)
    this.camera = this.addLayer(ZiroDuvMeetCamera)
  }

  private addLayer<T extends LandLayer>(type: ComponentClass<T>): T {
    const layer = this.node.addComponent(type)
    // A layer can't reach the controller before this assignment, which comes after addComponent
    // has returned.
    layer.ctr = this
    return layer
  }

  // ---------------------------------------------------------------- start and end

  /** Is called when the map's file has loaded: `tiledMap` shows it. */
  initData(host: WarMapHost): void {
    this.winComP = host
    // The order counts: the camera and the road seeker take their figures from mapData, which
    // readMap has to complete, and isInitMapData lets touches through only after both are ready.
    this.readMap()
    this.camera.updateInitData(this.mapData)
    this.roadSeeker.initFromMapData(this.mapData, this.HexagonsMapTools)
    this.isInitMapData = true
    this.mcLayer.setThingOrOtherCellStr()
    const stand = this.tiledMap.getLayer('standlayer')
    if (stand) {
      stand.active = true
      stand.setPosition(0, 66)
    }
    const { x, y } = this.tiledMap.node
    // Turns the node's position back into a point of the map, with the signs that mapPosChanged
    // uses: a node at (-300, 200) gives (300, 200).
    this.camera.lookAt(-x, y)
  }

  private readMap(): void {
    const { mapData, tiledMap } = this
    const map = tiledMap.asset?.map
    if (!map) {
      throw new Error('the war has no map')
    }
    const { size, buildings } = new LandReader(map, mapData, this.HexagonsMapTools).read()
    const { width: viewWidth, height: viewHeight } = this.node
    Object.assign(mapData, { name: tiledMap.asset?.name ?? '', viewWidth, viewHeight })
    // Comes before the layers are set up, so that getCellNode and getCellTopThingNode can already
    // answer them.
    this.findImages()
    this.tiledMapLayer.initLayer()
    this.roadPathLayer.initLayer()
    this.thinglayer.initLayer(size.halfWidth, size.halfHeight)
    this.topLayer.initLayer()
    this.mcLayer.initLayer()
    // The model learns of the buildings last, when the layers have been set up and can show them.
    this.war.enterSenen(buildings)
  }

  private findImages(): void {
    const { tiledMap, mapData } = this
    for (const name of ['roadlayer', 'rthinglayer', 'rthingtoplayer']) {
      const layer = tiledMap.getLayer(name)
      if (layer) {
        layer.active = true
      }
    }
    for (const { id, cellStr, topThing } of Object.values(mapData.tmxObjectMap)) {
      const ground = tiledMap.getImage(id)
      const thing = topThing && tiledMap.getImage(topThing.id)
      if (ground) {
        this.cellNodeMap.set(cellStr, ground)
      }
      if (thing) {
        this.cellTopThingNodeMap.set(cellStr, thing)
      }
    }
  }

  onExit(): void {
    // Clearing the instance first makes a second call harmless, such as the one from onDestroy
    // after an explicit exit: the war is left once.
    if (TiledMapMeetContrller.ins === this) {
      TiledMapMeetContrller.ins = null
      this.war.exitSence()
      this.roadPathLayer.exitLayer()
    }
  }

  override onDestroy(): void {
    this.onExit()
  }

  // ---------------------------------------------------------------- the visible part

  getCellNode(cellStr: string): Node | undefined {
    return this.cellNodeMap.get(cellStr)
  }

  getCellTopThingNode(cellStr: string): Node | undefined {
    return this.cellTopThingNodeMap.get(cellStr)
  }

  /** column by column; points above the first cell of an odd column belong to none */
  *cellsInView(): Generator<string> {
    // The first indices can be negative at the edge of the land, so they start at 0 at the least.
    // The last ones are included: x 2 and width 4 give columns 2, 3 and 4, while the initial -1
    // gives none.
    const { x, y, width, height } = this.viewCell
    for (let column = Math.max(0, x); column <= width; column++) {
      for (let row = Math.max(0, y); row <= height; row++) {
        yield `${column}_${row}`
      }
    }
  }

  buildingsInView(): LandThing[] {
    const found: LandThing[] = []
    for (const cellStr of this.cellsInView()) {
      const thing = this.mapData.tmxObjectMap[cellStr]?.topThing
      // Things of type 0 are no buildings and are left out. A building that covers several cells
      // is found through the cell that holds its topThing.
      if (thing?.tType) {
        found.push(thing)
      }
    }
    return found
  }

  /** Updates the layers after a move of the camera; x and y are its position as shares of the map. */
  mapPosChanged(x: number, y: number): void {
    const { camera, HexagonsMapTools: geometry } = this
    const { realViewRect: seen } = camera
    this.tiledMap.node.setPosition(-camera.pMapX, camera.pMapY)
    const [left, top] = geometry.getCellByWorldPixel(seen.x, seen.y)
    // The rectangle keeps its right and lower edges in width and height, so these two form a
    // corner and not a size.
    const [right, bottom] = geometry.getCellByWorldPixel(seen.width, seen.height)
    // Has to be set before the checks below, because checkConntBuildRoad finds its buildings by
    // walking these indices.
    this.viewCell = { x: left, y: top, width: right, height: bottom }
    this.tiledMapLayer.checkViewFTP()
    this.winComP.updateMinMapPos(x, y)
    this.roadPathLayer.checkViewRoad()
    this.thinglayer.checkViewThing()
    this.thinglayer.checkViewFTP()
    this.topLayer.checkViewPath()
    this.checkConntBuildRoad()
    this.mcLayer.checkViswMc()
  }

  checkConntBuildRoad(): void {
    const { tmxObjectMap } = this.mapData
    // Starts from the buildings in view; one outside gets its turn when mapPosChanged runs with it
    // in sight.
    const seen = this.buildingsInView().map(({ id }) => id)
    markOwners(seen, {
      roads: this.roadSeeker,
      cellAt: (cellStr) => tmxObjectMap[cellStr],
      hasBuilding: (cellStr) => !!tmxObjectMap[cellStr]?.topThing,
      coveredBy: (cellStr) => tmxObjectMap[cellStr]?.topThing?.muiCellStr ?? [],
    })
  }

  updateCellGuild([, buildId, guildId]: BuildingNews): void {
    // A building that the road seeker doesn't know leads to no cell, and the news is passed over.
    // Otherwise the new owner is stored first, since markOwners reads the cells through cellAt.
    const cell = this.mapData.tmxObjectMap[this.roadSeeker.conntBuildInfo[buildId]?.cellStr ?? '']
    if (cell) {
      cell.guildId = guildId
      this.checkConntBuildRoad()
    }
  }

  openFTP(): void {
    this.tiledMapLayer.checkViewFTP()
    this.thinglayer.checkViewFTP()
    this.mcLayer.checkViewFTP()
    this.topLayer.OpenFTP()
  }

  /** called by the scene's clock; the map has no countdowns of its own */
  SecondUpdate(_seconds: number): void {}

  // ---------------------------------------------------------------- moving about

  /** y upwards, as the finger counts */
  onMoveMapView(dx: number, dy: number): void {
    if (this.isInitMapData) {
      // With the usual speed, 10 units of the finger become 11 units of the map.
      this.camera.moveMapView({ x: dx * this.speed, y: dy * this.speed })
    }
  }

  minMapChangedMap(x: number, y: number): void {
    // x and y are shares of the map: 0.5 on a land 4000 wide looks at 2000.
    this.camera.lookAt(x * this.mapData.mapWidth, y * this.mapData.mapHeight)
  }

  /** Shows the player's home base as soon as the player's record has arrived. */
  upDateOwnData(): void {
    const own = this.war.getOwnPlayerInfo()
    if (own && !this.isinitInOwnPos) {
      this.isinitInOwnPos = true
      if (own.build_id) {
        this.dingWeiBuildPos(own.build_id)
      }
    }
  }

  dingWeiOwnPos(): void {
    // The team's present building goes before the home base. A buildid of 0 counts as none, which
    // is why this is not a test for null alone.
    const buildId = this.war.getOwnPlayerInfo()?.teamState?.buildid || this.war.getOwnHomeBuildInfo()?.id
    if (buildId) {
      this.dingWeiBuildPos(buildId)
    } else {
      log.custom.warn('自己当前没有大本营')
    }
  }

  dingWeiBuildPos(buildId: number): void {
    const anchor = this.roadSeeker.getRoadPosByCellStr(this.war.getBuildInfoById(buildId)?.cellStr ?? '')
    if (anchor) {
      // Looking at a point 130 units to the left puts the building right of the middle: one at
      // 1000 is shown by looking at 870. A building without a known position leaves the view where
      // it is.
      this.camera.lookAt(anchor.px - ASIDE, anchor.py)
    }
  }

  dingWeiBuildPosAndOpenMsg(buildId: number): void {
    this.dingWeiBuildPos(buildId)
    // Unlike openBuildMsg, this lets the move finish before the panel opens.
    this.scheduleOnce(() => this.openPanel(buildId), MOVED)
  }

  openBuildMsg(buildId: number): void {
    this.dingWeiBuildPos(buildId)
    this.openPanel(buildId)
  }

  getXingJunPath(from: number, to: number): [path: string[], blocked: boolean] {
    return this.roadSeeker.seekTdhwPath(from, to)
  }

  /** The first building on the way that fits; otherwise the target. */
  firstOnWay(from: number, to: number, fits: (building: number) => boolean): number {
    // Cells under a large building are led to its centre, so one id can turn up several times in a
    // row; cells without a building add nothing. With a way past 5, 8 and 9, a start at 5 and only
    // 9 fitting, the answer is 9. The start is skipped even if it fits.
    const passed = this.getXingJunPath(from, to)[0].flatMap(
      (cell) => this.centreOf(this.mapData.tmxObjectMap[cell])?.topThing?.id ?? [],
    )
    return passed.find((id) => id !== from && fits(id)) ?? to
  }

  // ---------------------------------------------------------------- taps

  /** x and y count from the upper left corner of the visible part, y downwards. */
  onTouchTiled(x: number, y: number): void {
    if (!this.isInitMapData) {
      return
    }
    const [px, py] = this.camera.getNorldPixeByTouchPixe(x, y)
    const touched = this.HexagonsMapTools.getPixeInWhreeCells(px, py, this.roadSeeker)
    if (!touched) {
      return
    }
    // The building hangs on its centre cell, so a touch on its outer cells has to be led there
    // before topThing is read.
    const cell = this.centreOf(this.mapData.tmxObjectMap[touched.join('_')])
    // A tap on a cell that is still marked as clicked closes the panel instead of selecting the
    // cell again.
    if (!cell || cell.isClicking) {
      this.closePanel()
      return
    }
    this.tiledMapLayer.touchCellNode(cell.cellStr)
    if (cell.topThing?.tType) {
      this.openPanel(cell.topThing.id)
    } else {
      this.closePanel()
    }
  }

  /**
   * Covered cells name the centre of their building in centerCellStr; other cells, and undefined,
   * come back as they are.
   */
  private centreOf(cell: LandCell | undefined): LandCell | undefined {
    return cell?.isMui ? this.mapData.tmxObjectMap[cell.centerCellStr ?? ''] : cell
  }

  private openPanel(buildId: number): void {
    // updateBoxChange marks the change from closed to open. When the panel is already out, a tap
    // on another building only needs the other call and new data.
    if (this.isOpenRoomView) {
      this.winComP.showClickRoomState(true)
    } else {
      this.winComP.updateBoxChange(true)
    }
    this.isOpenRoomView = true
    this.winComP.buildToDoCom.setData(buildId)
    const { cellStr = '' } = this.war.getBuildInfoById(buildId) ?? {}
    this.topLayer.selectBuildTag(true, cellStr)
    const foot = this.roadSeeker.getRoadPosByCellStr(cellStr)?.py
    // Map pixels grow downwards, so adding 60 asks for room below the building: a foot at 500
    // becomes 560. For an unknown building the foot stays undefined.
    this.camera.cover(this.winComP.panelHeight, foot && foot + ABOVE_PANEL)
  }

  /**
   * Also runs for taps on free ground while no panel is out, so the calls below have to bear being
   * repeated.
   */
  private closePanel(): void {
    this.isOpenRoomView = false
    this.winComP.updateBoxChange(false)
    this.topLayer.selectBuildTag(false)
    this.camera.cover(0)
  }
}

perClient(TiledMapMeetContrller, 'ins')

register('TiledMapMeetContrller', TiledMapMeetContrller)
