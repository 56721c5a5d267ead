import { Component, clamp, type Node, NodeEvent, register, Widget } from '../../engine'
import { passThrough } from '../../engine/accessors'

/** Applies a layout again when one of the nodes that it depends on has changed. */
abstract class Follower extends Component {
  private watched: [node: Node, event: NodeEvent][] = []

  protected abstract watchedNodes(): [node: Node | null | undefined, event: NodeEvent][]
  protected abstract onUIChanged(): void

  override onEnable(): void {
    this.watch()
  }

  override onDisable(): void {
    this.release()
  }

  protected watch(): void {
    if (!this.isAwake) {
      return
    }
    this.release()
    this.watched = this.watchedNodes().filter((one): one is [Node, NodeEvent] => one[0]?.isValid === true)
    for (const [node, event] of this.watched) {
      node.on(event, this.onUIChanged, this)
    }
    this.onUIChanged()
  }

  private release(): void {
    for (const [node, event] of this.watched) {
      node.off(event, this.onUIChanged, this)
    }
    this.watched = []
  }
}

const FREE = {
  margin: 0,
  marginW: 0,
  marginH: 0,
  minimumW: 0,
  minimumH: 0,
  maximumW: Number.POSITIVE_INFINITY,
  maximumH: Number.POSITIVE_INFINITY,
  fixedW: true,
  fixedH: true,
}

/** Makes its node as large as another one and a margin, within limits. */
export class UITransformFollower extends Follower {
  static override readonly saved: readonly string[] = ['source', ...Object.keys(FREE)]
  private _source: Node | null = null
  readonly values = { ...FREE }
  declare margin: number
  declare marginW: number
  declare marginH: number
  declare minimumW: number
  declare minimumH: number
  declare maximumW: number
  declare maximumH: number
  /** whether the width, the height follows */
  declare fixedW: boolean
  declare fixedH: boolean

  changed(): void {
    this.onUIChanged()
  }

  get source(): Node | null {
    return this._source
  }

  set source(source: Node | null) {
    this._source = source
    this.watch()
  }

  protected watchedNodes(): [Node | null, NodeEvent][] {
    return [
      [this.node, NodeEvent.Parent],
      [this._source, NodeEvent.Size],
      [this._source, NodeEvent.Anchor],
    ]
  }

  protected onUIChanged(): void {
    const { node, _source: source } = this
    const { margin, marginW, marginH, minimumW, minimumH, maximumW, maximumH, fixedW, fixedH } = this.values
    if (source?.isValid) {
      const width = clamp(source.width + 2 * (marginW + margin), minimumW, maximumW)
      const height = clamp(source.height + 2 * (marginH + margin), minimumH, maximumH)
      node.setSize(fixedW ? width : node.width, fixedH ? height : node.height)
    }
  }
}

export const FollowType = { None: 0, Top: 1, Bottom: 2, Left: 3, Right: 4 } as const
export type FollowType = (typeof FollowType)[keyof typeof FollowType]

/** the edge that holds the follower, and the one that lets go */
const EDGES = {
  [FollowType.Top]: ['top', 'bottom', 'height', 'scaleY'],
  [FollowType.Bottom]: ['bottom', 'top', 'height', 'scaleY'],
  [FollowType.Left]: ['left', 'right', 'width', 'scaleX'],
  [FollowType.Right]: ['right', 'left', 'width', 'scaleX'],
} as const

interface WidgetFollowerValues {
  source: Node | null
  type: FollowType
  gap: number
  affectedByScale: boolean
}

/** Keeps its node right beside an edge of another one. */
export class WidgetFollower extends Follower {
  static override readonly saved: readonly string[] = ['source', 'type', 'gap', 'affectedByScale']
  private readonly $values: WidgetFollowerValues = {
    source: null,
    type: FollowType.None,
    gap: 0,
    affectedByScale: false,
  }

  get source(): Node | null {
    return this.$values.source
  }

  set source(source: Node | null) {
    this.$values.source = source
    this.watch()
  }

  get type(): FollowType {
    return this.$values.type
  }

  set type(type: FollowType) {
    this.$values.type = type
    this.onUIChanged()
  }

  get gap(): number {
    return this.$values.gap
  }

  set gap(gap: number) {
    this.$values.gap = gap
    this.onUIChanged()
  }

  get affectedByScale(): boolean {
    return this.$values.affectedByScale
  }

  set affectedByScale(affected: boolean) {
    this.$values.affectedByScale = affected
    this.onUIChanged()
  }

  protected watchedNodes(): [Node | null | undefined, NodeEvent][] {
    const { source } = this.$values
    return [
      [this.node, NodeEvent.Parent],
      [source, NodeEvent.Size],
      [source, NodeEvent.Transform],
      [source?.parent, NodeEvent.Size],
      [source?.parent, NodeEvent.Transform],
    ]
  }

  protected onUIChanged(): void {
    const { source, type, gap, affectedByScale } = this.$values
    const held = source?.getComponent(Widget)
    const own = this.getComponent(Widget)
    if (!source?.parent || !held || !own || type === FollowType.None) {
      return
    }
    const [edge, other, length, scale] = EDGES[type]
    const margin = held[edge] ?? 0
    const pixels = held.relative[edge] ? margin * source.parent[length] : margin
    own.relative = { ...own.relative, [edge]: false }
    own[other] = undefined
    own[edge] = source[length] * (affectedByScale ? source[scale] : 1) + pixels + gap
  }
}

passThrough(UITransformFollower, Object.keys(FREE), (follower) => follower.values)
register('UITransformFollower', UITransformFollower)
register('WidgetFollower', WidgetFollower)
