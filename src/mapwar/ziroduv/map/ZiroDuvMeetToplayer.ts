/*
 * Keeps a line for each march worth showing, and moves a bobbing mark over the selected building.
 * checkViewPath decides which marches are wanted when the view changes, updateState does so for
 * single news, and both put missing ones in a queue that update draws from. Lines come from a pool
 * shared with the preview of the player's own route. tarMcMap tracks which line shows the mark of
 * a target, so that it can be handed on when a march ends. initLayer must run before any of this.
 */
import type { Node } from '../../../engine'
import type { TdhwXingJunInfo, TeamNews } from '../state'
import { TdhwInfoUpdataType, TdhwTeamState } from '../state'
import { LandLayer, newHolder, Spares } from './LandLayer'
import { isMarchIn } from './marches'
import { ZiroDuvSingleSprMoveView } from './ZiroDuvSingleSprMoveView'

const MOST_A_FRAME = 5
/** the mark moves up and down between these pivots */
const [HIGHEST, LOWEST, BOB] = [-0.8, 0.5, 0.03] as const
/** height of a building's name, owner and HP, which stay free, and of the defenders above them */
const [PLATE, DEFENDERS] = [144, 32] as const
/** half of the mark's height: near the land's upper edge the mark covers the defenders instead of leaving the land */
const HALF = 36

/**
 * The cast holds for nodes from newLine, which adds the component if the template lacks it.
 */
const lineOf = (node: Node): ZiroDuvSingleSprMoveView =>
  node.getComponent(ZiroDuvSingleSprMoveView) as ZiroDuvSingleSprMoveView

/** Draws marches above the buildings, and a mark over the building whose panel is open. */
export class ZiroDuvMeetToplayer extends LandLayer {
  topLayer!: Node
  xingJunLayer!: Node
  maxToplayer!: Node
  /** by the role id of the marching player */
  readonly xJunNodeMap = new Map<string, Node>()
  /**
   * A set, so repeated news about one march before it is drawn queues it once.
   */
  private readonly needCreatXingJunInfos = new Set<string>()
  private readonly pathNodePool = new Spares(10)
  private visBuildIds: ReadonlySet<string> = new Set()
  /** target -> the player whose line shows the target's mark */
  private readonly tarMcMap = new Map<string, string>()
  private xJunOffY = 0
  private ownCanXingJunNode: Node | null = null
  private selBuildNode: Node | null = null
  private selNodeOffy = 0
  private selAncY: number = LOWEST
  private selScace = -1
  private selectCellStr = ''

  initLayer(): void {
    const { mapData, winComP } = this.ctr
    this.topLayer = this.layerOf('toplayer')
    this.xingJunLayer = newHolder('xJunLayer', this.topLayer)
    this.maxToplayer = newHolder('maxToplayer', this.topLayer)
    this.xJunOffY = mapData.ceilWidth - mapData.ceilHeight
    this.selNodeOffy = mapData.ceilHeight + PLATE
    this.selBuildNode = winComP.selBuildNode
    // The scene may have no mark; selectBuildTag and bob then do nothing.
    if (this.selBuildNode) {
      this.maxToplayer.addChild(this.selBuildNode)
      this.selBuildNode.active = false
    }
  }

  setTopLayerVis(isShown: boolean): void {
    this.topLayer.active = isShown
  }

  override update(): void {
    this.bob()
    // The first keys are copied out before the loop deletes them from the set.
    for (const key of [...this.needCreatXingJunInfos].slice(0, MOST_A_FRAME)) {
      this.needCreatXingJunInfos.delete(key)
      const march = this.war.teamXingJunMap[key]
      // The march may have ended while it waited, and is then dropped from the queue undrawn.
      if (march) {
        this.drawMarch(key, String(march.tBuildId))
      }
    }
  }

  // ---------------------------------------------------------------- the mark

  selectBuildTag(isShown = true, cellStr = ''): void {
    const mark = this.selBuildNode
    if (!mark) {
      return
    }
    mark.active = isShown
    if (!isShown) {
      // Forgetting the cell makes the next selection of the same building place the mark anew.
      this.selectCellStr = ''
    } else if (cellStr !== this.selectCellStr) {
      const { px = 0, py = 0 } = this.ctr.roadSeeker.mapCells[cellStr] ?? {}
      this.selectCellStr = cellStr
      this.selAncY = LOWEST
      this.selScace = -1
      const lowest = py - this.selNodeOffy
      // With the default cell height of 128, selNodeOffy is 272 and the upper limit 128 + 36 =
      // 164. For py 600, lowest is 328 and the mark sits at 296, above the defenders. For py 450
      // it would be 146 and is held at 164, over the defenders. For py 400, lowest is 128, which
      // wins over the limit so that the plate stays free.
      const y = Math.min(Math.max(lowest - DEFENDERS, this.ctr.camera.vOffy + HALF), lowest)
      mark.setAnchor(mark.anchorX, this.selAncY).setPosition(px, -y)
    }
  }

  private bob(): void {
    const mark = this.selBuildNode
    if (mark?.active) {
      this.selAncY += BOB * this.selScace
      // The direction turns once a limit is passed, so the pivot overshoots by less than a step:
      // going down from 0.5 by 0.03 a frame, it turns at -0.82 after 44 frames. A lower pivot
      // draws the mark higher.
      this.selScace = this.selAncY < HIGHEST ? 1 : this.selAncY > LOWEST ? -1 : this.selScace
      mark.setAnchor(mark.anchorX, this.selAncY)
    }
  }

  // ---------------------------------------------------------------- marches

  checkViewPath(): void {
    // This is the queue itself and not a copy: what remains in it at the end is what update draws.
    const wanted = this.needCreatXingJunInfos
    wanted.clear()
    this.tarMcMap.clear()
    this.visBuildIds = new Set()
    // The player's own march is wanted even when it is out of view.
    if (this.war.getOwnPlayerInfo()?.teamState?.state === TdhwTeamState.XingJun) {
      wanted.add(this.war.ownPlayerId)
    }
    // This has to be filled before the loop below, because lowCheckPath reads it.
    if (this.war.isOpenFTP) {
      this.visBuildIds = new Set(this.ctr.buildingsInView().map(({ id }) => String(id)))
    }
    for (const [key, march] of Object.entries(this.war.teamXingJunMap)) {
      if (march && this.isSeen(march)) {
        wanted.add(key)
      }
    }
    for (const [key, node] of this.xJunNodeMap) {
      // A march that already has a line leaves the queue and just has its position updated.
      if (wanted.delete(key)) {
        lineOf(node).updatePos()
      } else {
        this.xJunNodeMap.delete(key)
        this.recover(node)
      }
    }
  }

  private isSeen(march: TdhwXingJunInfo): boolean {
    return this.war.isOpenFTP ? this.lowCheckPath(march) : this.highCheckPath(march)
  }

  private highCheckPath(march: TdhwXingJunInfo): boolean {
    return isMarchIn(this.ctr.camera.realViewRect, this.ctr.roadSeeker, march)
  }

  /** a fast check for slow phones */
  private lowCheckPath({ sBuildId, tBuildId }: TdhwXingJunInfo): boolean {
    // Ids are compared as strings, as they were stored. A march that only crosses the view between
    // two buildings outside it is not drawn in this mode.
    return this.visBuildIds.has(String(sBuildId)) || this.visBuildIds.has(String(tBuildId))
  }

  OpenFTP(): void {
    if (this.war.isOpenFTP) {
      this.checkViewPath()
    }
  }

  private drawMarch(key: string, target: string): void {
    const drawn = this.xJunNodeMap.get(key)
    if (drawn) {
      if (this.tarMcMap.has(target)) {
        lineOf(drawn).setTarMcHide(false)
      }
      return
    }
    // The first line recorded for a target shows the target's mark. With two new marches to
    // building 7, the first becomes its owner and the second is drawn with its mark hidden.
    const isMarked = this.tarMcMap.has(target)
    if (!isMarked) {
      this.tarMcMap.set(target, key)
    }
    const node = this.getXingJunPathNode()
    lineOf(node).setTarMcHide(isMarked)
    lineOf(node).setMovePathData(key, this.xJunOffY)
    this.xJunNodeMap.set(key, node)
  }

  updateState([kind, , state, key]: TeamNews): void {
    // News about teams in other states does not concern the lines.
    if (state !== TdhwTeamState.XingJun) {
      return
    }
    if (kind === TdhwInfoUpdataType.TeamToDoRemove) {
      this.endMarch(key)
      return
    }
    const drawn = this.xJunNodeMap.get(key)
    const march = this.war.teamXingJunMap[key]
    if (drawn) {
      lineOf(drawn).updatePos()
    } else if (march && (key === this.war.ownPlayerId || this.isSeen(march))) {
      this.needCreatXingJunInfos.add(key)
    }
  }

  private endMarch(key: string): void {
    const node = this.xJunNodeMap.get(key)
    // A march that ends before it was drawn must leave the queue too.
    this.needCreatXingJunInfos.delete(key)
    if (node) {
      // The line leaves the map before a new owner is sought, or the ended march could inherit its
      // own mark.
      this.xJunNodeMap.delete(key)
      this.recover(node)
    }
    // The map leads from target to owner, so it is searched backwards; a march that owned no mark
    // finds nothing, and nothing is handed on.
    const [target] = [...this.tarMcMap].find(([, owner]) => owner === key) ?? []
    if (target !== undefined) {
      this.tarMcMap.delete(target)
      this.getTarMcTagStr(target)
    }
  }

  /** another march to the same target takes over the target's mark */
  private getTarMcTagStr(target: string): void {
    // Takes the earliest drawn line whose march has this target. Without one, the target stays
    // free for the next line drawn.
    const [key, node] =
      [...this.xJunNodeMap].find(([other]) => String(this.war.teamXingJunMap[other]?.tBuildId) === target) ?? []
    if (key !== undefined && node) {
      this.tarMcMap.set(target, key)
      lineOf(node).setTarMcHide(false)
    }
  }

  updateXingJunPos([, , key]: readonly [kind: number, ...of: (number | string)[]]): void {
    const node = this.xJunNodeMap.get(String(key))
    if (node) {
      lineOf(node).updatePos()
    }
  }

  // ---------------------------------------------------------------- the possible way of the player's team

  createOwnCanXingJunPath(from: number, to: number): void {
    // At most one preview exists: the old line returns to the pool first and may be taken again
    // right away.
    this.clearOwnCanXingJunPath()
    this.ownCanXingJunNode = this.getXingJunPathNode()
    lineOf(this.ownCanXingJunNode).setOwnCanPathData(from, to, this.xJunOffY)
  }

  clearOwnCanXingJunPath(): void {
    if (this.ownCanXingJunNode) {
      this.recover(this.ownCanXingJunNode)
      this.ownCanXingJunNode = null
    }
  }

  // ---------------------------------------------------------------- lines

  private getXingJunPathNode(): Node {
    return this.pathNodePool.take() ?? this.newLine()
  }

  private newLine(): Node {
    const node = this.ctr.winComP.pathNodePrefab.clone()
    node.active = true
    const line = node.getComponent(ZiroDuvSingleSprMoveView) ?? node.addComponent(ZiroDuvSingleSprMoveView)
    // Set once per node, as pooled lines keep their component.
    line.roads = this.ctr.roadSeeker
    return this.xingJunLayer.addChild(node)
  }

  private recover(node: Node): void {
    // The line is cleared before pooling, because its next use may be another march or the
    // preview.
    lineOf(node).clear()
    this.pathNodePool.give(node)
  }
}
