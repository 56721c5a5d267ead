import { zq } from '../../../app/zq'
import { Node, Sprite, Widget } from '../../../engine'
import { DOT_IMAGE, PIP_IMAGE, RdComp } from '../../red/RdComp'
import { BaseButton } from '../../widgets/BaseButton'

const ARROW = 36
const DOT = 20
/** which arrow, how it is turned, and where it stands: before the first cell in sight, and behind the last one */
const ENDS = {
  across: [
    { image: 'skin#back', flipX: false, at: { left: -4, centreY: 0 } },
    { image: 'skin#back', flipX: true, at: { right: -4, centreY: 0 } },
  ],
  down: [
    { image: 'skin#fold', flipX: false, at: { top: -4, centreX: 0 } },
    { image: 'skin#unfold', flipX: false, at: { bottom: -4, centreX: 0 } },
  ],
} as const

/** An entry that calls the player. */
interface Call {
  readonly index: number
  /** it could grow, and has nothing to give */
  readonly grows: boolean
}

/** What lies out of sight and calls, in a list whose cells bear badges. */
export class Calls {
  private readonly ends: [before?: Call, behind?: Call] = []

  /** Of all that call the nearest one counts, and what can be taken before what could grow. */
  add(cell: Node, index: number, end: 0 | 1): void {
    const lit = cell.getComponentsInChildren(RdComp).filter(({ times }) => times > 0)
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

/** Arrows with a dot at the ends of a list: what calls the player lies further on, and a tap leads there. */
export class FurtherDots {
  private calls = new Calls()
  private readonly arrows: (Node | undefined)[] = []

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
        zq.display.updateSprite(arrow.getChild('dot'), call?.grows ? PIP_IMAGE : DOT_IMAGE)
      }
    }
  }

  private makeArrow(end: 0 | 1): Node {
    const { image, flipX, at } = ENDS[this.isSideways ? 'across' : 'down'][end]
    const arrow = picture(this.list, 'further', ARROW)
    zq.display.updateSprite(arrow, image)
    Object.assign(arrow.getComponent(Sprite) as Sprite, { flipX })
    Object.assign(arrow.addComponent(Widget), at)
    Object.assign(picture(arrow, 'dot', DOT).addComponent(Widget), { right: -4, bottom: -4 })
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

function picture(parent: Node, name: string, size: number): Node {
  const node = parent.addChild(new Node(name)).setSize(size, size)
  node.addComponent(Sprite).size = 'custom'
  return node
}
