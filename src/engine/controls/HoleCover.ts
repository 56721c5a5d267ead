import { packColour } from '../colour'
import { contains, type Rect } from '../math'
import { Node } from '../node'
import { register } from '../registry'
import type { Batch, Drawing, Placement } from '../render'
import { BlockInput } from './BlockInput'

/** A dim cover over its node with a hole, through which the control beneath is seen and reached. */
export class HoleCover extends BlockInput {
  static override readonly saved = ['colour', 'margin', 'radius']
  /** a node, or a place on the screen; none for a cover without a hole */
  hole: Node | Rect | null = null
  colour = '#000000a0'
  /** between the node's edges and those of the hole */
  margin = 0
  /** of the hole's corners, as far as it is large enough */
  radius = 0
  private drawing: Drawing = { paths: [] }
  private drawn = ''

  override onEnable(): void {
    super.onEnable()
    this.node.touchArea = (x, y) => !contains(this.holeBox(), x, y)
  }

  override onDisable(): void {
    super.onDisable()
    this.node.touchArea = null
  }

  /** the hole may be on its way */
  override lateUpdate(): void {
    const { x, y, width, height } = this.holeBox()
    const now = `${x} ${y} ${width} ${height} ${this.colour} ${this.node.width} ${this.node.height}`
    if (now !== this.drawn) {
      this.drawn = now
      this.drawing = this.around({ x, y, width, height })
      this.node.redraw()
    }
  }

  override draw(batch: Batch, at: Placement): void {
    batch.shape(at, this.drawing)
  }

  /** in the cover's own space */
  private holeBox(): Rect {
    const { hole, margin, node } = this
    if (hole === null || (hole instanceof Node && !hole.activeInHierarchy)) {
      return { x: 0, y: 0, width: -1, height: -1 }
    }
    const box = hole instanceof Node ? hole.worldBox() : hole
    const low = node.toLocal(box.x - margin, box.y - margin)
    const high = node.toLocal(box.x + box.width + margin, box.y + box.height + margin)
    return { x: low.x, y: low.y, width: high.x - low.x, height: high.y - low.y }
  }

  /** four strips around the hole and the corners between them, or one rectangle without a hole */
  private around(hole: Rect): Drawing {
    const { width, height, anchorX, anchorY } = this.node
    const left = -width * anchorX
    const bottom = -height * anchorY
    const right = left + width
    const top = bottom + height
    const fill = packColour(this.colour)
    const piece = (points: readonly number[]) => ({ points, closed: true, fill, width: 0 })
    const strip = (x0: number, y0: number, x1: number, y1: number) => piece([x0, y0, x1, y0, x1, y1, x0, y1])
    if (hole.width < 0) {
      return { paths: [strip(left, bottom, right, top)] }
    }
    const [holeRight, holeTop] = [hole.x + hole.width, hole.y + hole.height]
    return {
      paths: [
        strip(left, holeTop, right, top),
        strip(left, bottom, right, hole.y),
        strip(left, hole.y, hole.x, holeTop),
        strip(holeRight, hole.y, right, holeTop),
        ...cornersOf(hole, this.radius).map(piece),
      ],
    }
  }
}

const CORNERS = [
  [-1, -1],
  [1, -1],
  [1, 1],
  [-1, 1],
] as const
/** pieces of a corner's bow */
const STEPS = 6

/** Between each corner of the box and its bow. */
function cornersOf({ x, y, width, height }: Rect, wanted: number): number[][] {
  const radius = Math.min(wanted, width / 2, height / 2)
  if (radius <= 0) {
    return []
  }
  return CORNERS.map(([toX, toY]) => {
    const [cornerX, cornerY] = [x + ((1 + toX) * width) / 2, y + ((1 + toY) * height) / 2]
    const bow = Array.from({ length: STEPS + 1 }, (_, step) => {
      const angle = (Math.PI / 2) * (step / STEPS)
      return [cornerX - toX * radius * (1 - Math.cos(angle)), cornerY - toY * radius * (1 - Math.sin(angle))]
    })
    return [cornerX, cornerY, ...bow.flat()]
  })
}

register('HoleCover', HoleCover)
