import { CellNode } from './CellNode'
import type { HexagonsMapUtils } from './HexagonsMapUtils'
import { type HexagonMapData, type RoadObject, RoadType } from './mapData'

type Steps = readonly (readonly [dx: number, dy: number])[]

export interface BuildingRoads {
  /** the building's cell, or the centre of one that covers several */
  cellStr: string
  cx: number
  cy: number
  type_id: number
  /** linked building -> keys of the road cells between the two */
  roadCells: { [buildId: string]: string[] }
}

const EVEN_COLUMN: Steps = [
  [0, -1],
  [0, 1],
  [-1, -1],
  [-1, 0],
  [1, -1],
  [1, 0],
]
const ODD_COLUMN: Steps = [
  [0, -1],
  [0, 1],
  [-1, 0],
  [-1, 1],
  [1, 0],
  [1, 1],
]
const OPEN = 1
const CLOSED = 2

/** The roads of the hexagon map: which buildings they join, and the way of a march. */
export class AstarHexagons {
  /** neighbours of a cell in an even column; for hexagons and for outlines */
  static readonly _round1 = EVEN_COLUMN
  static readonly _sRound1 = EVEN_COLUMN
  /** the same in an odd column */
  static readonly _round2 = ODD_COLUMN
  static readonly _sRound2 = ODD_COLUMN

  mapCells: { [cellStr: string]: CellNode } = Object.create(null)
  conntBuildInfo: { [buildId: string]: BuildingRoads } = Object.create(null)
  /** number of the search that last wrote to a node */
  private search = 0
  /** neighbours of the cells that were asked for */
  private readonly around = new Map<CellNode, readonly CellNode[]>()

  initFromMapData(mapData: HexagonMapData, geometry: HexagonsMapUtils): void {
    this.mapCells = Object.create(null)
    this.conntBuildInfo = Object.create(null)
    this.around.clear()
    const covered = new Map<string, CellNode[]>()
    for (const [cellStr, road] of Object.entries(mapData.tmxObjectMap)) {
      const node = nodeOf(road, mapData, geometry)
      this.mapCells[cellStr] = node
      if (node.buildId) {
        const buildId = String(node.buildId)
        covered.set(buildId, [...(covered.get(buildId) ?? []), node])
      }
      const { cx, cy, topThing } = road
      if (topThing?.tType) {
        this.conntBuildInfo[topThing.id] = { cellStr, cx, cy, type_id: topThing.tType, roadCells: {} }
      }
    }
    for (const [buildId, building] of Object.entries(this.conntBuildInfo)) {
      building.roadCells = this.linksOf(covered.get(buildId) ?? [])
    }
  }

  getRoadNodeByGridPos(cx: number, cy: number): CellNode | undefined {
    return this.mapCells[`${cx}_${cy}`]
  }

  getRoadPosByCellStr(cellStr: string): CellNode | undefined {
    return this.mapCells[cellStr]
  }

  /** The cells of the way from one building to the other, both ends included, and whether there is none. */
  seekTdhwPath(from: number | string, to: number | string): [path: string[], blocked: boolean] {
    const start = this.mapCells[this.conntBuildInfo[from]?.cellStr ?? '']
    const target = this.mapCells[this.conntBuildInfo[to]?.cellStr ?? '']
    const path = start && target ? this.findWay(start, target) : []
    return [path, path.length === 0]
  }

  /** those that can be walked */
  private neighbours(node: CellNode): readonly CellNode[] {
    let found = this.around.get(node)
    if (found === undefined) {
      const steps = node.cx % 2 === 0 ? EVEN_COLUMN : ODD_COLUMN
      found = steps
        .flatMap(([dx, dy]) => this.getRoadNodeByGridPos(node.cx + dx, node.cy + dy) ?? [])
        .filter(({ value }) => value)
      this.around.set(node, found)
    }
    return found
  }

  /** Follows the roads out of a building until they meet others. */
  private linksOf(cells: readonly CellNode[]): { [buildId: string]: string[] } {
    const links: { [buildId: string]: string[] } = Object.create(null)
    const own = cells[0]?.buildId
    this.search++
    const edge = [...cells]
    for (const node of cells) {
      node.prev = null
    }
    for (const node of edge) {
      for (const neighbour of this.neighbours(node)) {
        if (neighbour.markTag === this.search || neighbour.buildId === own) {
          continue
        }
        if (neighbour.buildId) {
          links[neighbour.buildId] ??= wayTo(node).filter((cellStr) => !this.mapCells[cellStr]?.buildId)
        } else {
          neighbour.markTag = this.search
          neighbour.prev = node
          edge.push(neighbour)
        }
      }
    }
    return links
  }

  private findWay(start: CellNode, target: CellNode): string[] {
    this.search++
    this.reach(start, null, 0, target)
    const open = [start]
    while (open.length > 0) {
      const node = takeBest(open)
      if (node === target) {
        return wayTo(node)
      }
      node.state = CLOSED
      for (const neighbour of this.neighbours(node)) {
        const known = neighbour.markTag === this.search
        const cost = node.g + 1
        if (known && (neighbour.state === CLOSED || neighbour.g <= cost)) {
          continue
        }
        this.reach(neighbour, node, cost, target)
        if (!known) {
          open.push(neighbour)
        }
      }
    }
    return []
  }

  private reach(node: CellNode, from: CellNode | null, cost: number, target: CellNode): void {
    node.markTag = this.search
    node.state = OPEN
    node.prev = from
    node.lastX = from?.cx ?? node.cx
    node.lastY = from?.cy ?? node.cy
    node.g = cost
    node.h = distance(node, target)
    node.f = node.g + node.h
  }
}

function nodeOf(road: RoadObject, mapData: HexagonMapData, geometry: HexagonsMapUtils): CellNode {
  const node = new CellNode(road.cx, road.cy)
  const centre = geometry.getWorldPixeByCell(road.cx, road.cy)
  const thing = road.topThing ?? mapData.tmxObjectMap[road.centerCellStr ?? '']?.topThing
  node.px = centre.x
  node.py = centre.y + geometry.picOffvalue
  node.gid = road.gid ?? 0
  node.idMuiSud = !!road.isMui
  node.buildId = thing?.tType ? thing.id : 0
  node.value = node.buildId || (road.rType !== RoadType.None && road.rType !== RoadType.NoRun) ? 1 : 0
  return node
}

function takeBest(open: CellNode[]): CellNode {
  const best = open.reduce((place, node, at) => (node.f < (open[place] as CellNode).f ? at : place), 0)
  return open.splice(best, 1)[0] as CellNode
}

function wayTo(target: CellNode): string[] {
  const way: string[] = []
  for (let node: CellNode | null = target; node; node = node.prev) {
    way.unshift(node.cellStr)
  }
  return way
}

/** Steps between two cells over free ground. */
function distance(a: CellNode, b: CellNode): number {
  // odd columns stand half a cell lower: slanted rows make the distance straight
  const slanted = ({ cx, cy }: CellNode) => cy - (cx - (cx & 1)) / 2
  const across = a.cx - b.cx
  const down = slanted(a) - slanted(b)
  return Math.max(Math.abs(across), Math.abs(down), Math.abs(across + down))
}
