import { log } from '../../framework/log'
import type { Point, Rectangle } from '../utils/MathUtls'
import { AstarHexagons } from './AstarHexagons'
import type { HexagonMapData, Outlined } from './mapData'

type Cell = [cx: number, cy: number]

/** slope of a hexagon's slanted edges */
const PROPORTION = 1.732
const NEARLY_ZERO = 0.000001

/**
 * Turns pixels of the hexagon map into cells and back. The hexagons are flat on
 * top and stand in columns, the odd columns half a cell lower; y grows downward.
 */
export class HexagonsMapUtils {
  mapData: HexagonMapData | null = null
  tiledWidth = 0
  tiledHeight = 0
  halfTildeHeight = 0
  readonly proportion = PROPORTION
  mapAxisType: string = 'X'
  nwDiv4 = 0
  nwDiv2 = 0
  /** the corners of a hexagon around its centre */
  polygons: Point[] = []
  /** how far a road cell's stored position lies below its hexagon */
  picOffvalue = 0

  updateMapInfo(mapData: HexagonMapData): void {
    const { ceilWidth, ceilHeight, mapAxisType } = mapData
    const half = Math.floor(ceilHeight / 2)
    this.mapData = mapData
    this.tiledWidth = ceilWidth
    this.tiledHeight = ceilHeight
    this.halfTildeHeight = half
    this.mapAxisType = mapAxisType
    this.nwDiv4 = ceilWidth / 4
    this.nwDiv2 = ceilWidth / 2
    this.picOffvalue = ceilWidth - ceilHeight
    this.polygons = [
      { x: -this.nwDiv2, y: 0 },
      { x: -this.nwDiv4, y: -half },
      { x: this.nwDiv4, y: -half },
      { x: this.nwDiv2, y: 0 },
      { x: this.nwDiv4, y: half },
      { x: -this.nwDiv4, y: half },
    ]
  }

  /** The centre of a cell. */
  getWorldPixeByCell(cx: number, cy: number): Point {
    return {
      x: Math.floor((0.5 + 0.75 * cx) * this.tiledWidth),
      y: Math.floor((cy + 0.5 * (1 + (cx & 1))) * this.tiledHeight),
    }
  }

  getCellByWorldPixel(px: number, py: number): Cell {
    const strip = Math.floor(px / this.nwDiv4)
    const column = Math.floor(strip / 3)
    const row = column % 2 === 0 ? Math.floor(py / this.tiledHeight) : this.rowOfOddColumn(py)
    if (strip % 3 !== 0) {
      return [column, row]
    }
    // the right edges of the column before meet the left edges of this one
    if (this.testPixeInCell(column, row, px, py)) {
      return [column, row]
    }
    const otherRow = column % 2 === 0 ? row - 1 : row
    return this.testPixeInCell(column - 1, otherRow, px, py) ? [column - 1, otherRow] : [column - 1, otherRow + 1]
  }

  private rowOfOddColumn(py: number): number {
    const half = this.tiledHeight / 2
    return py < half ? -1 : Math.floor((py - half) / this.tiledHeight)
  }

  testPixeInCell(cx: number, cy: number, px: number, py: number): boolean {
    const { x, y } = this.getWorldPixeByCell(cx, cy)
    return this.testPixeInCellPixe(x, y, px, py)
  }

  /** Inside the slanted edges, the edges included. */
  testPixeInCellPixe(x: number, y: number, px: number, py: number): boolean {
    return this.nwDiv2 - Math.abs(px - x) >= Math.abs(py - y) / PROPORTION
  }

  testPrecisePixeInCell(x: number, y: number, px: number, py: number): boolean {
    return HexagonsMapUtils.pointInpolygon(this.polygons, { x: px - x, y: py - y })
  }

  /** Direction 0 leaves the point, 1 moves it up (or left), any other down (or right). @public */
  getCellPixeOffSet(px: number, py: number, direction: number, offset: number): Point {
    const shift = direction === 0 ? 0 : direction === 1 ? -offset : offset
    return this.mapAxisType === 'X' ? { x: px, y: py + shift } : { x: px + shift, y: py }
  }

  /** The cell that a touch selects: buildings and things first, then road tiles, then the hexagon itself. */
  getPixeInWhreeCells(px: number, py: number, roads: AstarHexagons, useOutlines = true): Cell | undefined {
    const [cx, cy] = this.getCellByWorldPixel(px, py)
    if (!roads.getRoadNodeByGridPos(cx, cy)) {
      log.custom.info(`点到无效的地方 cx: ${cx} cy: ${cy} px: ${px} py: ${py}`)
      return undefined
    }
    const outlined = useOutlines
      ? (this.testPyInCellPixe(cx, cy, px, py, true) ?? this.testPyInCellPixe(cx, cy, px, py))
      : undefined
    return outlined ?? this.comPolygon(cx, cy, px, py, roads)
  }

  /**
   * The cell whose outline holds the point, among the cell and its neighbours. For buildings the neighbours come first, since
   * a tall building reaches over the cells behind it.
   */
  testPyInCellPixe(cx: number, cy: number, px: number, py: number, upper = false): Cell | undefined {
    const around = (cx % 2 === 0 ? AstarHexagons._sRound1 : AstarHexagons._sRound2).map(
      ([dx, dy]): Cell => [cx + dx, cy + dy],
    )
    const cells: Cell[] = upper ? [...around, [cx, cy]] : [[cx, cy], ...around]
    return cells.find(([x, y]) => {
      const road = this.mapData?.tmxObjectMap[`${x}_${y}`]
      const object = upper ? road?.topThing : road
      const kind = upper ? road?.topThing?.tType : road?.rType
      const outline = kind && object ? this.creatPyByPyStr(object) : undefined
      return !!outline && HexagonsMapUtils.pointInpolygon(outline, { x: px, y: py })
    })
  }

  comPolygon(cx: number, cy: number, px: number, py: number, roads: AstarHexagons): Cell {
    const around = cx % 2 === 0 ? AstarHexagons._round1 : AstarHexagons._round2
    const cells: Cell[] = [[cx, cy], ...around.map(([dx, dy]): Cell => [cx + dx, cy + dy])]
    const hit = cells.find(([x, y]) => {
      const road = roads.getRoadNodeByGridPos(x, y)
      return road && this.testPrecisePixeInCell(road.px, road.py - this.picOffvalue, px, py)
    })
    return hit ?? [cx, cy]
  }

  /** An object's outline on the map; its first point only tells where the others count from. */
  creatPyByPyStr(object: Outlined): Point[] | undefined {
    if (object.py || !object.pyStr) {
      return object.py
    }
    const [base, ...corners] = object.pyStr
      .trim()
      .split(/\s+/)
      .map((point) => point.split(',').map(Number))
    const x = object.offset.x + (base?.[0] ?? 0)
    const y = object.offset.y + (base?.[1] ?? 0) - object.height
    object.py = corners.map(([dx = 0, dy = 0]) => ({ x: x + dx, y: y + dy }))
    return object.py
  }

  /** The sign, with almost nothing as 0. */
  static dcmp(x: number): -1 | 0 | 1 {
    return Math.abs(x) < NEARLY_ZERO ? 0 : x < 0 ? -1 : 1
  }

  static crossPoint(p: Point, a: Point, b: Point): number {
    return (a.x - p.x) * (b.y - p.y) - (a.y - p.y) * (b.x - p.x)
  }

  /** The edges count as inside. */
  static pointInpolygon(polygon: readonly Point[], p: Point): boolean {
    const { dcmp, crossPoint } = HexagonsMapUtils
    let inside = false
    let b = polygon[polygon.length - 1] as Point
    for (const a of polygon) {
      if (dcmp(crossPoint(p, a, b)) === 0 && (a.x - p.x) * (b.x - p.x) + (a.y - p.y) * (b.y - p.y) <= 0) {
        return true
      }
      const crosses = dcmp(a.y - p.y) < 0 !== dcmp(b.y - p.y) < 0
      if (crosses && dcmp(p.x - (a.x + ((p.y - a.y) * (b.x - a.x)) / (b.y - a.y))) < 0) {
        inside = !inside
      }
      b = a
    }
    return inside
  }

  /** The rectangle's `width` and `height` are its right and lower edges, not its size. */
  static isPointInRect(point: Point, { x, y, width, height }: Rectangle): boolean {
    return point.x >= x && point.x <= width && point.y >= y && point.y <= height
  }

  static isLineInRect(a: Point, b: Point, rect: Rectangle): boolean {
    return HexagonsMapUtils.isPointInRect(a, rect) && HexagonsMapUtils.isPointInRect(b, rect)
  }

  /** Coarse: accepts some lines that pass outside a corner. */
  static isLineIntersectRect(a: Point, b: Point, rect: Rectangle): boolean {
    const beyondOneSide =
      (a.x > rect.width && b.x > rect.width) ||
      (a.x < rect.x && b.x < rect.x) ||
      (a.y > rect.height && b.y > rect.height) ||
      (a.y < rect.y && b.y < rect.y)
    return !beyondOneSide
  }
}
