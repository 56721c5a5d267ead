// Places nodes by rules. Widths are settled first, then heights, because a text is as high as its width allows.
// Each axis takes two walks: `fit` asks from the leaves up, `place` gives from the root down.
import type { Node } from './node'
import {
  AFTER,
  type Axis,
  BEFORE,
  type Distance,
  FIXED,
  HEIGHT,
  keepsSize,
  type LayoutBox,
  type LayoutRules,
  type Pair,
  type SafeArea,
  WIDTH,
} from './rules'

export type { Align, Axis, Content, Distance, LayoutBox, LayoutRules, Pin, SafeArea } from './rules'

/**
 * These tables are indexed by axis, width first and height second, so one walk serves both
 * directions.
 */
const SMALLEST = ['minWidth', 'minHeight'] as const
const MIDDLE = ['centreX', 'centreY'] as const
/**
 * Padding is kept as top, right, bottom, left: the width walk starts at index 3 (left) and ends at
 * 1 (right), the height walk starts at 0 and ends at 2.
 */
const PADDING_BEFORE = [3, 0] as const
const PADDING_AFTER = [1, 2] as const
/** how much of the free room lies before a node */
const SHIFT = { start: 0, stretch: 0.5, between: 0, centre: 0.5, end: 1 } as const
const NO_INSETS: SafeArea = { top: 0, bottom: 0 }
const OWN_SIZE: LayoutRules = { sized: true }

/**
 * The box is made on first use and then kept on the node, so both walks write into the same one.
 * NaN equals nothing, not even itself, so a comparison with `said` fails until real numbers are in
 * it.
 */
export function boxOf(node: Node): LayoutBox {
  node.box ??= {
    want: [0, 0],
    least: [0, 0],
    size: [0, 0],
    corner: [0, 0],
    flowing: [],
    pinned: [],
    said: [Number.NaN, Number.NaN, Number.NaN, Number.NaN],
  }
  return node.box
}

function rulesOf(node: Node): LayoutRules {
  return node.rules ?? OWN_SIZE
}

/** lays out the children of a node of that size: a whole view, or one cell of a list */
export function layOut(root: Node, [width, height]: readonly [number, number], insets = NO_INSETS): void {
  // The width walk must be finished first: the height walk passes `size[WIDTH]` to the content and
  // counts grid columns from it.
  new Walk(WIDTH, insets).run(root, width)
  new Walk(HEIGHT, insets).run(root, height)
}

/** how large a node wants to be, by itself or at a given width */
export function naturalSize(root: Node, width?: number): Pair {
  // Without a given width the root gets the width it wants.
  new Walk(WIDTH, NO_INSETS).run(root, width)
  // Heights are only asked for, not given, so the corners and sizes along this axis stay as they
  // were.
  new Walk(HEIGHT, NO_INSETS).fit(root)
  const { size, want } = boxOf(root)
  return [size[WIDTH], want[HEIGHT]]
}

/**
 * A number counts as pixels, a string as percent of the size: '25%' of 200 gives 50.
 */
export function pixels(distance: Distance, size: number): number {
  return typeof distance === 'number' ? distance : (Number.parseFloat(distance) / 100) * size
}

/** lays out a node that no flow places, inside a parent of that size */
export function layOutPinned(node: Node, parent: readonly [number, number], insets: SafeArea): void {
  for (const axis of [WIDTH, HEIGHT] as const) {
    const walk = new Walk(axis, insets)
    walk.fit(node)
    walk.placePinned(node, parent[axis])
  }
}

/**
 * 'least' is how far a node may be squeezed when its parent has too little room for what it wants.
 */
type Measure = 'want' | 'least'

/** everything that is done along one axis */
class Walk {
  constructor(
    private readonly axis: Axis,
    private readonly insets: SafeArea,
  ) {}

  run(root: Node, size?: number): void {
    this.fit(root)
    this.place(root, size ?? boxOf(root).want[this.axis])
  }

  // ---- from the leaves up: how much is wanted

  fit(node: Node): void {
    const box = boxOf(node)
    const rules = rulesOf(node)
    // Only the width walk sorts the children. The height walk reads the same lists, so it needs a
    // width walk over the same tree before it.
    if (this.axis === WIDTH) {
      sortChildren(node, box)
    }
    for (const child of box.flowing) {
      this.fit(child)
    }
    // Pinned children are measured for their own placing, but `childrenTake` leaves them out, so
    // they do not enlarge the parent.
    for (const child of box.pinned) {
      this.fit(child)
    }
    // Comes after the children, whose `want` and `least` are added up here.
    box.want[this.axis] = this.sizeFor(node, rules, box, 'want')
    box.least[this.axis] = this.sizeFor(node, rules, box, 'least')
  }

  /**
   * A fixed size wins over content, children and minimum, and is the same for both measures, so
   * such a node does not shrink in a line. Insets are added to it, padding is not.
   */
  private sizeFor(node: Node, rules: LayoutRules, box: LayoutBox, what: Measure): number {
    const fixed = keepsSize(rules, this.axis) ? this.ownSize(node) : rules[FIXED[this.axis]]
    if (fixed !== undefined) {
      return fixed + this.inset(rules, 'top') + this.inset(rules, 'bottom')
    }
    // A node with a flow is measured by its children even when it has content of its own.
    const content = rules.flow === undefined ? node.content : null
    const inner = content?.[what](this.axis, box.size[WIDTH]) ?? this.childrenTake(box, rules, what)
    // The minimum covers the padding too: 60 inside with 10 on either side makes 80, which a
    // `minWidth` of 100 raises to 100.
    return Math.max(rules[SMALLEST[this.axis]] ?? 0, inner + this.before(rules) + this.after(rules))
  }

  private ownSize(node: Node): number {
    return this.axis === WIDTH ? node.width : node.height
  }

  private childrenTake({ flowing: line, size }: LayoutBox, rules: LayoutRules, what: Measure): number {
    if (this.runsAlong(rules)) {
      return this.together(line, what, rules.gap)
    }
    if (rules.flow !== 'grid') {
      return largest(line, this.axis, what)
    }
    if (this.axis === WIDTH) {
      // How many columns fit is unknown before a width is given, so 'fit' asks for one. Three
      // fixed columns with a widest child of 40 and a gap of 10 ask for 40 * 3 + 10 * 2 = 140.
      const columns = rules.columns === 'fit' ? 1 : columnsOf(rules, line, 0)
      return largest(line, WIDTH, what) * columns + (rules.gap ?? 0) * (columns - 1)
    }
    // Must be the same room that `placeGrid` uses, or the rows measured here would differ from
    // those placed. The rows always count with 'want', so a grid's content does not shrink in
    // height.
    const room = size[WIDTH] - (rules.padding?.[1] ?? 0) - (rules.padding?.[3] ?? 0)
    const tops = rowTops(line, columnsOf(rules, line, room), rules.rowGap ?? rules.gap)
    return tops[tops.length - 1] ?? 0
  }

  /**
   * Gaps lie only between children; an empty line takes 0 instead of a negative gap.
   */
  private together(line: readonly Node[], what: Measure, gap = 0): number {
    let sum = gap * Math.max(0, line.length - 1)
    for (const child of line) {
      sum += boxOf(child)[what][this.axis]
    }
    return sum
  }

  // ---- from the root down: how much is given

  place(node: Node, size: number): void {
    const box = boxOf(node)
    const rules = rulesOf(node)
    // Stored before the children are placed, because `placeGrid` reads the width from the box
    // during the height walk.
    box.size[this.axis] = size
    const start = this.before(rules)
    const room = size - start - this.after(rules)
    if (this.runsAlong(rules)) {
      this.placeAlong(box.flowing, rules, start, room)
    } else if (rules.flow === 'grid') {
      this.placeGrid(box, rules, start, room)
    } else {
      for (const child of box.flowing) {
        this.placeAcross(child, rules, start, room)
      }
    }
    // Pinned children are held against the full size, so padding and insets do not move them.
    for (const child of box.pinned) {
      this.placePinned(child, size)
    }
  }

  /**
   * The corner is measured from the parent's left or upper edge. NaN is handed in for a child
   * whose position along this axis the layout does not decide.
   */
  private give(child: Node, corner: number, size: number): void {
    boxOf(child).corner[this.axis] = corner
    this.place(child, size)
  }

  /** too little room takes from those that can shrink, room left over goes to those that grow */
  private placeAlong(line: readonly Node[], rules: LayoutRules, start: number, room: number): void {
    const wanted = this.together(line, 'want', rules.gap)
    const least = this.together(line, 'least', rules.gap)
    const growers = growersIn(line)
    const spare = Math.max(0, room - wanted)
    // The share of their slack that all children give up. Wants of 100 and 60, leasts of 50 and 60
    // and a room of 130 give 30 / 50 = 0.6, so the first gets 70 and the second stays at 60. At 1
    // everybody is at the least and the line may run over.
    const squeeze = Math.min(1, Math.max(0, wanted - room) / Math.max(1, wanted - least))
    // Growing children use up all spare room, so `justify` has an effect only without them.
    const loose = growers > 0 ? 0 : spare
    // With 60 to spare, three children get 30 more in each of two gaps; a single child stays at
    // the start.
    const between = rules.justify === 'between' ? loose / Math.max(1, line.length - 1) : 0
    let at = start + loose * SHIFT[rules.justify ?? 'start']
    // Reverses a copy, since `reverse` works in place and the height walk still needs the list in
    // its own order.
    for (const child of rules.reverse === true ? [...line].reverse() : line) {
      const box = boxOf(child)
      const want = box.want[this.axis]
      // Shared by weight: 90 to spare with weights 1 and 2 gives 30 and 60.
      const grown = growers > 0 ? (spare * (rulesOf(child).grow ?? 0)) / growers : 0
      const size = want + grown - squeeze * (want - box.least[this.axis])
      this.give(child, at, size)
      at += size + (rules.gap ?? 0) + between
    }
  }

  private placeAcross(child: Node, rules: LayoutRules, start: number, room: number): void {
    const own = rulesOf(child)
    const { want, least } = boxOf(child)
    // The child's own wish goes before the parent's rule; with neither, a column stretches and the
    // rest centres.
    const align = own.self ?? rules.align ?? (rules.flow === 'column' ? 'stretch' : 'centre')
    if (align === 'free') {
      this.give(child, Number.NaN, want[this.axis])
      return
    }
    // A child with a size of its own is not stretched but, as `SHIFT` says 0.5 for 'stretch',
    // centred.
    const stretches = align === 'stretch' && own[FIXED[this.axis]] === undefined && !keepsSize(own, this.axis)
    // The room limits the child only down to its least: with a least of 60 in a room of 50, a
    // centred child sticks out by 5 on both sides.
    const size = stretches ? room : Math.min(want[this.axis], Math.max(room, least[this.axis]))
    this.give(child, start + (room - size) * SHIFT[align], size)
  }

  private placeGrid({ flowing: line, size }: LayoutBox, rules: LayoutRules, start: number, room: number): void {
    const gap = rules.gap ?? 0
    if (this.axis === WIDTH) {
      const columns = columnsOf(rules, line, room)
      // Fitted columns are as wide as the widest child wants; a set number shares the room, so 320
      // with three columns and a gap of 10 makes (320 - 20) / 3 = 100.
      const width = rules.columns === 'fit' ? largest(line, WIDTH, 'want') : (room - gap * (columns - 1)) / columns
      line.forEach((child, i) => {
        this.placeAcross(child, rules, start + (width + gap) * (i % columns), width)
      })
      return
    }
    const columns = columnsOf(rules, line, size[WIDTH] - (rules.padding?.[1] ?? 0) - (rules.padding?.[3] ?? 0))
    const rowGap = rules.rowGap ?? gap
    const tops = rowTops(line, columns, rowGap)
    line.forEach((child, i) => {
      const row = Math.floor(i / columns)
      const top = tops[row] ?? 0
      // Each top but the last includes the gap above it, which is taken off again here. Rows of 30
      // and 20 with a gap of 5 have the tops 0, 35, 55 and get back 30 and 20.
      const space = row < tops.length - 2 ? rowGap : 0
      this.placeAcross(child, rules, start + top, (tops[row + 1] ?? 0) - space - top)
    })
  }

  /**
   * Needs a `fit` of the child along this axis first, because it reads `want` and `least`.
   */
  placePinned(child: Node, size: number): void {
    const rules = rulesOf(child)
    const { pin = {}, part = 1, minWidth = 0 } = rules
    const { want, least } = boxOf(child)
    const [first, last, middle] = [pin[BEFORE[this.axis]], pin[AFTER[this.axis]], pin[MIDDLE[this.axis]]]
    const before = first === undefined ? undefined : pixels(first, size)
    const after = last === undefined ? undefined : pixels(last, size)
    const room = size - (before ?? 0) - (after ?? 0)
    const isFree = rules.overflows === true || keepsSize(rules, this.axis)
    const takes = isFree ? want[this.axis] : Math.max(least[this.axis], Math.min(want[this.axis], room))
    if (before !== undefined && after !== undefined) {
      // Two opposite edges set the size and what the child wants is ignored. Only a width heeds
      // `part` and `minWidth`: 300 between the edges with a part of 0.5 gives 150 from the left
      // one.
      this.give(child, before, this.axis === WIDTH ? Math.max(minWidth, room * part) : room)
    } else if (after !== undefined) {
      this.give(child, size - after - takes, takes)
    } else if (before !== undefined) {
      this.give(child, before, takes)
    } else if (middle === undefined && pin.loose === true) {
      this.give(child, Number.NaN, takes)
    } else {
      // Corners count downwards but `centreY` upwards, hence the changed sign: 50 high in 200 with
      // a `centreY` of 20 starts at 75 - 20 = 55.
      const shift = pixels(middle ?? 0, size) * (this.axis === WIDTH ? 1 : -1)
      this.give(child, (size - takes) / 2 + shift, takes)
    }
  }

  // ---- the rules along this axis

  private runsAlong(rules: LayoutRules): boolean {
    return rules.flow === (this.axis === WIDTH ? 'row' : 'column')
  }

  private inset(rules: LayoutRules, side: 'top' | 'bottom'): number {
    return this.axis === HEIGHT && rules.safe === side ? this.insets[side] : 0
  }

  private before(rules: LayoutRules): number {
    return (rules.padding?.[PADDING_BEFORE[this.axis]] ?? 0) + this.inset(rules, 'top')
  }

  private after(rules: LayoutRules): number {
    return (rules.padding?.[PADDING_AFTER[this.axis]] ?? 0) + this.inset(rules, 'bottom')
  }
}

// ---------------------------------------------------------------- about children

/** whether the parent's layout shares out room to it; without a flow only nodes of the same prefab get some */
export function flowsIn({ rules }: Node, child: Node): boolean {
  return rules !== null && (rules.flow !== undefined || child.placedBy === child.parent)
}

function sortChildren(node: Node, box: LayoutBox): void {
  box.flowing.length = 0
  box.pinned.length = 0
  // A node without rules gets empty lists, so neither walk goes further down from it.
  if (node.rules === null) {
    return
  }
  for (const child of node.children) {
    if (!child.active) {
      continue
    }
    if (child.rules?.pin !== undefined) {
      box.pinned.push(child)
    } else if (flowsIn(node, child)) {
      box.flowing.push(child)
    }
  }
}

/**
 * The sum of the weights, not the number of growing children.
 */
function growersIn(line: readonly Node[]): number {
  let sum = 0
  for (const child of line) {
    sum += rulesOf(child).grow ?? 0
  }
  return sum
}

function largest(line: readonly Node[], axis: Axis, what: Measure): number {
  let most = 0
  for (const child of line) {
    most = Math.max(most, boxOf(child)[what][axis])
  }
  return most
}

function columnsOf({ columns, gap = 0 }: LayoutRules, line: readonly Node[], room: number): number {
  if (columns === 'fit') {
    const width = largest(line, WIDTH, 'want') + gap
    // The last column needs no gap after it, so one gap is added to the room: 320 with children of
    // 100 and a gap of 10 gives 330 / 110 = 3. The small extra keeps a rounding error from costing
    // a column.
    return Math.max(1, Math.floor((room + gap + 0.001) / Math.max(1, width)))
  }
  // Without a number all children share one row; at least 1 keeps the division by columns valid
  // for an empty grid.
  return Math.max(1, columns || line.length)
}

/** upper edges of a grid's rows, and at last its lower end */
function rowTops(line: readonly Node[], columns: number, gap = 0): number[] {
  const tops = [0]
  for (let first = 0; first < line.length; first += columns) {
    const height = largest(line.slice(first, first + columns), HEIGHT, 'want')
    const space = first + columns < line.length ? gap : 0
    tops.push((tops[tops.length - 1] ?? 0) + height + space)
  }
  return tops
}
