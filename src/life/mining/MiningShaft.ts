import { BaseModel } from '../../app/BaseModel'
import { zq } from '../../app/zq'
import {
  COLUMNS,
  cellAt,
  cellNow,
  columnOf,
  configuredDepth,
  depthOf,
  firstType,
  fogOver,
  isAnyFirm,
  type Mine,
  neighbours,
  outOfFog,
  ROWS,
  rangeOf,
  rebase,
  rowOf,
  rowsOf,
  type Shaft,
} from './shaft'
import type { MineCellRow } from './tables'

const SIDE = 106
/** overlap of two background pictures */
const OVERLAP = 10
const IMAGES = 'gui/mining/img'

/** A cell of the window, with its data for drawing; y grows downwards. */
export interface MiningCell {
  typeId: number
  mask: boolean
  status: number
  url: string
  readonly x: number
  readonly y: number
  durability: number
  readonly isKong: boolean
  readonly type: number
  readonly integral: number
  readonly effect?: number
  readonly effect2?: number
  readonly resource?: string
}
export interface MiningPicture {
  readonly x: number
  readonly y: number
  readonly url: string
}
export const pictureOf = (
  { resource, durability }: Pick<MineCellRow, 'resource' | 'durability'>,
  hits: number,
): string => (resource ? `${IMAGES}/mining#${resource}${durability ? `_${durability - hits}` : ''}` : '')

/** Holds the part of the shaft that the player knows, with its data for drawing. */
export class MiningShaft extends BaseModel implements Shaft {
  readonly visOffX = COLUMNS
  readonly visOffY = ROWS
  readonly mapWH: readonly [number, number] = [SIDE, SIDE]

  _mapStartDepth = 0
  maxVisKMetres = 0
  _comVisKPoints: number[] = []
  _comVisStatePoints: { [cell: number]: number } = {}
  preOneIsOpenList: string[] = []

  private _mapInfo: MiningCell[] = []
  mapUrls: MiningPicture[] = []
  mapLandUrls: MiningPicture[] = []
  /** position of the window's first row */
  offYNum = 0

  protected get mine(): Mine {
    return zq.cfg.get('Mining')
  }

  /** cells of the window, from 1 */
  get mapInfo(): readonly (MiningCell | undefined)[] {
    return this._mapInfo
  }

  get mapCurDepth(): number {
    return depthOf(this)
  }

  get mapStartDepth(): number {
    return this._mapStartDepth
  }

  get mapVisKDepth(): number {
    return this.maxVisKMetres
  }

  get comVisKPoints(): readonly number[] {
    return this._comVisKPoints
  }

  getRealDepthByVisDepth(row: number): number {
    return row + this._mapStartDepth
  }

  getCfgRealDepth(row: number): number {
    return configuredDepth(this.mine, row + this._mapStartDepth)
  }

  getItemRangeIndexList(tool: number, cell: number): number[] {
    return rangeOf(this.mine, tool, cell)
  }

  /** Whether a tool finds something to break from this cell. */
  canBreak(tool: number, cell: number): boolean {
    return isAnyFirm(this.mine, this, this.getItemRangeIndexList(tool, cell))
  }

  findNoMaskHelp(open: readonly number[]): Set<number> {
    return outOfFog(open, rowsOf(this))
  }

  /** Opens a cell and those that can be reached from it, in a copy of the window. */
  miningVisKPoints(cell: number, open: number[], cells: readonly (MiningCell | undefined)[], again = false): void {
    if (again && open.includes(cell)) {
      return
    }
    open.push(cell)
    for (const next of neighbours(cell, rowsOf(this) + 1)) {
      const one = cells[next]
      if (one && (one.typeId === 0 || one.durability === 0)) {
        this.miningVisKPoints(next, open, cells, true)
      }
    }
  }

  /** Returns the content of a cell, also below the window. */
  cellBelow(cell: number): MineCellRow {
    return cellNow(this.mine, this, cell)
  }

  /** Takes a cell's state from the server: its hits so far, or 0 for a cell that was dug out. */
  protected takeCell(cell: number, status: number): void {
    const { mine } = this
    const type = firstType(mine, this, cell)
    const durability = mine.get('Cell').get(type)?.durability ?? 0
    const hits = status > 0 ? status : type === 0 ? 0 : Math.max(1, durability)
    if (hits > 0) {
      this._comVisStatePoints[cell] = hits
    }
    if (durability <= hits && !this._comVisKPoints.includes(cell)) {
      this._comVisKPoints.push(cell)
      this.maxVisKMetres = Math.max(this.maxVisKMetres, rowOf(cell))
    }
  }

  // ---------------------------------------------------------------- the window

  /** Moves the window down to the deepest row. */
  endUpdate(): void {
    this.offYNum += SIDE * rebase(this)
    this.updateMap()
  }

  updateMap(): void {
    const isFogged = fogOver(this)
    const rows = rowsOf(this)
    this._mapInfo = []
    this.mapLandUrls = []
    for (let cell = 1; cell <= rows * COLUMNS; cell++) {
      this._mapInfo[cell] = this.drawn(cell, isFogged(cell))
    }
    for (let row = 1; row <= rows; row++) {
      for (const [column, image] of this.rowAt(row)?.picture ?? []) {
        this.mapLandUrls.push({ ...this.placeOf(cellAt(row, column)), url: `${IMAGES}/mining#${image}` })
      }
    }
    this.mapUrls = this.backgrounds(rows)
  }

  private rowAt(row: number) {
    return this.mine.get('Map').get(this.getCfgRealDepth(row))
  }

  /** Gives the upper left corner of a cell in the shaft; y grows downwards. */
  placeOf(cell: number): { x: number; y: number } {
    return { x: (columnOf(cell) - 1) * SIDE, y: (rowOf(cell) - 1) * SIDE + this.offYNum }
  }

  private drawn(cell: number, mask: boolean): MiningCell {
    const row = cellNow(this.mine, this, cell)
    const status = this._comVisStatePoints[cell] ?? 0
    const { id, durability = 0, integral = 0, type = 0, effect, effect2, resource } = row
    const { x, y } = this.placeOf(cell)
    return {
      typeId: id,
      mask,
      status,
      url: pictureOf(row, status),
      x,
      y,
      durability,
      isKong: this._comVisKPoints.includes(cell),
      type,
      integral,
      effect,
      effect2,
      resource,
    }
  }

  /** Gives the background pictures. Each section has one, and that of the first row may begin above the window. */
  private backgrounds(rows: number): MiningPicture[] {
    const height = this.mine.get('Config').length * SIDE
    const names = Array.from({ length: rows }, (_, at) => this.rowAt(at + 1)?.background).filter((name) => !!name)
    const [above, first] = this.sectionAbove()
    const top = this.offYNum - above * SIDE
    const all = first ? [first, ...names] : names
    return all.map((name, at) => ({
      x: 0,
      y: top + at * height - (first && at > 0 ? OVERLAP : 0),
      url: `${IMAGES}/bg/${name}`,
    }))
  }

  /**
   * Gives the number of rows of the first section above the window, and its picture; no picture if the section begins with the
   * window.
   */
  private sectionAbove(): [rows: number, picture?: string] {
    const map = this.mine.get('Map')
    const depth = this.getCfgRealDepth(1)
    for (let begun = depth; begun > 0; begun--) {
      const picture = map.get(begun)?.background
      if (picture) {
        return begun === depth ? [0] : [depth - begun, picture]
      }
    }
    return [0]
  }
}
