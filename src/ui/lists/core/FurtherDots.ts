import { zq } from '../../../app/zq'
import { game, Node, Sprite, Widget } from '../../../engine'
import { DOT_IMAGE, PIP_IMAGE, RdComp } from '../../red/RdComp'
import { BaseButton } from '../../widgets/BaseButton'

const DOT = 20
/** across the handle */
const REACH = 44
/** Slim, so that they stand in the gap behind a cell; a finger finds them also beside it. */
const HANDLES = {
  across: { width: 24, height: 46, dot: { bottom: -8, centreX: 0 } },
  down: { width: 56, height: 24, dot: { right: -8, centreY: 0 } },
} as const
/** below the dot that a cell bears at its upper corner */
const LOWER = -8
/** where a handle stands beside a list */
const OUTSIDE = -26
/** which handle, how it is turned, and where it stands: before the first cell in sight, and behind the last one */
const ENDS = {
  across: [
    { image: 'skin#further', flipX: true, at: { centreY: LOWER } },
    { image: 'skin#further', flipX: false, at: { centreY: LOWER } },
  ],
  down: [
    { image: 'skin#above', flipX: false, at: { top: -20, centreX: 0 } },
    { image: 'skin#below', flipX: false, at: { bottom: -20, centreX: 0 } },
  ],
} as const

/** An entry that calls the player. */
interface Call {
  readonly index: number
  /** it could grow, and has nothing to give */
  readonly grows: boolean
}

/** Finds badges of a list's cells that are out of sight. */
export class Calls {
  private readonly ends: [before?: Call, behind?: Call] = []

  /** Notes a cell with badges that can be seen. The nearest cell counts, and awards come before possible growth. */
  add(cell: Node, index: number, end: 0 | 1): void {
    // the badge of a hidden button keeps its count
    const lit = cell.getComponentsInChildren(RdComp).filter(({ times, node }) => times > 0 && node.activeInHierarchy)
    const known = this.ends[end]
    if (lit.length > 0) {
      const nearest = end === 0 ? Math.max : Math.min
      const grows = lit.every(({ isOfGrowth }) => isOfGrowth)
      this.ends[end] = { index: nearest(index, known?.index ?? index), grows: grows && known?.grows !== false }
    }
  }

  at(end: number): Call | undefined {
    return this.ends[end]
  }
}

/** Arrows with a badge at the ends of a list: they show that a cell with a badge lies further on, and a tap scrolls there. */
export class FurtherDots {
  private calls = new Calls()
  private readonly arrows: (Node | undefined)[] = []
  /** of their dots */
  private readonly images: (string | undefined)[] = []

  constructor(
    private readonly list: Node,
    private readonly isSideways: boolean,
    private readonly lead: (index: number) => void,
  ) {}

  /** something calls from beyond that end */
  has(end: 0 | 1): boolean {
    return this.calls.at(end) !== undefined
  }

  show(calls: Calls): void {
    this.calls = calls
    for (const end of [0, 1] as const) {
      const call = calls.at(end)
      const arrow = this.arrows[end] ?? (call && this.makeArrow(end))
      if (arrow) {
        arrow.active = call !== undefined
        this.drawDot(arrow, end, call?.grows ? PIP_IMAGE : DOT_IMAGE)
      }
    }
  }

  private drawDot(arrow: Node, end: 0 | 1, image: string): void {
    const dot = arrow.find('handle/dot')
    if (dot && this.images[end] !== image) {
      this.images[end] = image
      drawHeld(dot, image)
    }
  }

  /** Where a list is as wide as the screen, the handle stands within it. */
  private beside(end: 0 | 1): { left: number } | { right: number } {
    const { x, width } = this.list.worldBox()
    const room = end === 0 ? x : game.view.width - x - width
    const distance = Math.max(OUTSIDE, -room - (REACH - HANDLES.across.width) / 2)
    return end === 0 ? { left: distance } : { right: distance }
  }

  private makeArrow(end: 0 | 1): Node {
    const way = this.isSideways ? 'across' : 'down'
    const { width, height, dot } = HANDLES[way]
    const { image, flipX, at } = ENDS[way][end]
    const arrow = this.list.addChild(new Node('further')).setSize(Math.max(width, REACH), Math.max(height, REACH))
    Object.assign(arrow.addComponent(Widget), at, this.isSideways && this.beside(end))
    const handle = picture(arrow, 'handle', width, height)
    drawHeld(handle, image)
    Object.assign(handle.getComponent(Sprite) as Sprite, { flipX })
    Object.assign(handle.addComponent(Widget), { centreX: 0, centreY: 0 })
    Object.assign(picture(handle, 'dot', DOT).addComponent(Widget), dot)
    arrow.addComponent(BaseButton).onClick.on('click', () => {
      const call = this.calls.at(end)
      if (call) {
        this.lead(call.index)
      }
    })
    this.arrows[end] = arrow
    return arrow
  }
}

/** No view knows of it, so that it would be let go with the next one that closes. */
function drawHeld(node: Node, image: string): void {
  zq.display.updateSprite(node, image)?.setLoadedHandler(node, node.hold)
}

function picture(parent: Node, name: string, width: number, height = width): Node {
  const node = parent.addChild(new Node(name)).setSize(width, height)
  node.addComponent(Sprite).size = 'custom'
  return node
}
