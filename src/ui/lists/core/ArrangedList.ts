/*
 * Turns arrangement settings that change at run time into the values by which `CellList` lays out
 * its cells. Layout, direction and centring are plain fields until `followRules` copies them to
 * `grid` and `run`, which happens before the cells are measured, both when entries are renewed and
 * in `updateView`. Padding and spacing go through accessors onto the shared `padding` and `gap`
 * arrays instead.
 */
import { CellList, type ListCell } from './CellList'
import type { Edges, Flow } from './places'

/**
 * The numbers are positions in the `flows` array of `followRules`, so both have to keep the same
 * order.
 */
export const LayoutType = { NONE: 0, HORIZONTAL: 1, VERTICAL: 2, GRID: 3 } as const
export type LayoutType = (typeof LayoutType)[keyof typeof LayoutType]
export const StartAxis = { HORIZONTAL: 0, VERTICAL: 1 } as const
export const HorizontalDirection = { LEFT_TO_RIGHT: 0, RIGHT_TO_LEFT: 1 } as const
export const VerticalDirection = { BOTTOM_TO_TOP: 0, TOP_TO_BOTTOM: 1 } as const
type Choice<T> = T[keyof T]

/** A list whose arrangement screens choose at run time, one setting at a time; `updateView` applies the changes. */
export abstract class ArrangedList<C extends ListCell> extends CellList<C> {
  static override readonly saved: readonly string[] = [
    'laytype',
    'startAxis',
    'horizontalDirection',
    'verticalDirection',
    'paddingLeft',
    'paddingRight',
    'paddingTop',
    'paddingBottom',
    'spacingX',
    'spacingY',
    'isHorizontalCenter',
    'isVerticalCenter',
    'autoWidthOrHeight',
  ]
  /** undefined: columns and direction are those of the prefab */
  laytype: LayoutType | undefined
  /**
   * Matters for `GRID` alone; the other layouts have a fixed flow.
   */
  startAxis: Choice<typeof StartAxis> = StartAxis.HORIZONTAL
  horizontalDirection: Choice<typeof HorizontalDirection> = HorizontalDirection.LEFT_TO_RIGHT
  verticalDirection: Choice<typeof VerticalDirection> = VerticalDirection.TOP_TO_BOTTOM
  isHorizontalCenter: boolean | undefined
  isVerticalCenter: boolean | undefined

  protected override followRules(): void {
    super.followRules()
    const { grid, run, laytype, startAxis } = this
    if (laytype !== undefined) {
      // `VERTICAL` is 2 and picks 'column'; `GRID` is 3 and picks 'rows' or 'columns' by the start
      // axis.
      const flows: readonly Flow[] = ['none', 'row', 'column', startAxis === StartAxis.HORIZONTAL ? 'rows' : 'columns']
      grid.flow = flows[laytype] as Flow
      grid.lines = 0
      // Read after the flow is set. `CellList` asks `horizontal` in some places and
      // `grid.isSideways` in others, so these must agree, or cells would be measured along one
      // axis and placed along the other.
      this.horizontal = grid.isSideways
      run.isSideways = grid.isSideways
    }
    grid.fromRight = this.horizontalDirection === HorizontalDirection.RIGHT_TO_LEFT
    grid.fromBottom = this.verticalDirection === VerticalDirection.BOTTOM_TO_TOP
    // `undefined` keeps the centring that the grid has, while `false` switches it off.
    grid.centreX = this.isHorizontalCenter ?? grid.centreX
    grid.centreY = this.isVerticalCenter ?? grid.centreY
  }

  /** cells take the size of their content */
  get autoWidthOrHeight(): boolean {
    return this.uneven
  }

  set autoWidthOrHeight(isAuto: boolean) {
    this.uneven = isAuto
    // Turning this on ends virtual mode, so that all entries get cells. Turning it off leaves
    // `virtual` as it is: a list that was made non-virtual this way stays so until `isVirtul` is
    // set.
    this.virtual &&= !isAuto
  }

  // ---------------------------------------------------------------- distances

  get paddingTop(): number {
    return this.padding[0]
  }

  set paddingTop(padding: number) {
    this.setPadding(0, padding)
  }

  get paddingRight(): number {
    return this.padding[1]
  }

  set paddingRight(padding: number) {
    this.setPadding(1, padding)
  }

  get paddingBottom(): number {
    return this.padding[2]
  }

  set paddingBottom(padding: number) {
    this.setPadding(2, padding)
  }

  get paddingLeft(): number {
    return this.padding[3]
  }

  set paddingLeft(padding: number) {
    this.setPadding(3, padding)
  }

  /**
   * Sides are numbered top, right, bottom, left. Setting side 3 to 0 turns [4, 6, 8, 10] into [4,
   * 6, 8, 0], in a new array rather than in the old one.
   */
  private setPadding(side: number, padding: number): void {
    this.padding = this.padding.map((own, i) => (i === side ? padding : own)) as unknown as Edges
  }

  get spacingX(): number {
    return this.gap[0]
  }

  set spacingX(gap: number) {
    // The gap is a pair of horizontal and vertical distance; the other half is carried over.
    this.gap = [gap, this.gap[1]]
  }

  get spacingY(): number {
    return this.gap[1]
  }

  set spacingY(gap: number) {
    this.gap = [this.gap[0], gap]
  }

  // ---------------------------------------------------------------- sizes

  get width(): number {
    return this.node.width
  }

  set width(width: number) {
    this.setSide('width', width)
  }

  get height(): number {
    return this.node.height
  }

  set height(height: number) {
    this.setSide('height', height)
  }

  /** the room that the entries need */
  get contentW(): number {
    this.prepare()
    return this.places.width
  }

  /** @public */
  get contentH(): number {
    this.prepare()
    return this.places.height
  }

  /** @public */
  get itemRenderWidth(): number {
    return this.tmpNode.width
  }

  /** @public */
  get itemRenderHeight(): number {
    return this.tmpNode.height
  }

  get isVirtul(): boolean {
    return this.virtual
  }

  /**
   * When false, `CellList` wants cells for all entries, from 0 to the count minus one, wherever
   * the list stands.
   */
  set isVirtul(isVirtual: boolean) {
    this.virtual = isVirtual
  }
}
