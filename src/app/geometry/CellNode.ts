/** A road cell of the hexagon map, with the notes of the path search. */
export class CellNode {
  px = 0
  py = 0
  cellStr = ''
  /** the building on the cell; 0 for none */
  buildId: number | string = 0
  /** part of a building that covers several cells */
  idMuiSud = false
  gid = 0
  /** 0 can't be walked */
  value = 0

  f = 0
  g = 0
  h = 0
  lastX = 0
  lastY = 0
  state = 0
  markTag = 0
  prev: CellNode | null = null
  next: CellNode | null = null

  constructor(
    public cx = 0,
    public cy = 0,
  ) {
    this.cellStr = `${cx}_${cy}`
  }

  get key(): string {
    return this.cellStr
  }

  toString(): string {
    return `(${this.cx},${this.cy})`
  }
}
