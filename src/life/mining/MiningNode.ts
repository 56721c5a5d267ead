import { zq } from '../../app/zq'
import { Node, Sprite } from '../../engine'
import { type BaseViewComp, SkeletonComponet } from '../../ui'

/** anchors: cells and their items begin at their left edge, backgrounds lie around the middle */
export const MapNodeKind = { cell: 0, background: 0.5 } as const
const MOST_KEPT = 15

/** A picture in the shaft, with an optional effect. */
export class MiningNode {
  readonly node = new Node('map')
  private readonly picture = this.node.addChild(new Node('picture'))
  private readonly effect = this.node.addChild(new Node('effect'))
  private url = ''
  private shownEffect = 0

  constructor(private readonly view: BaseViewComp) {
    this.picture.addComponent(Sprite)
  }

  /** Sets position, picture and effect; y grows downwards. */
  updateView(x: number, y: number, url: string, effect = 0): this {
    this.node.setPosition(x, -y)
    this.updateUrl(url)
    if (effect !== this.shownEffect) {
      this.clear()
      this.shownEffect = effect
      zq.display.addSkeleton(effect, effect ? this.effect : null, { isAutoPlay: true, loop: true, x: 53, y: -53 })
    }
    return this
  }

  setKind(kind: number): this {
    this.picture.setAnchor(kind, 1)
    return this
  }

  updateUrl(url: string): void {
    if (url !== this.url) {
      this.url = url
      this.view.updateImg(this.picture, url)
    }
  }

  get image(): string {
    return this.url
  }

  clear(): void {
    if (this.shownEffect) {
      this.shownEffect = 0
      this.effect.getComponent(SkeletonComponet)?.dispose(true)
    }
  }
}

/** Removed pictures, kept for reuse. */
export class MiningNodes {
  private readonly kept: MiningNode[] = []

  constructor(private readonly view: BaseViewComp) {}

  take(parent: Node, name: string, kind: number = MapNodeKind.cell): MiningNode {
    const one = this.kept.pop() ?? new MiningNode(this.view)
    one.node.name = name
    one.node.active = true
    parent.addChild(one.node)
    return one.setKind(kind)
  }

  giveBack(one: MiningNode | undefined): void {
    if (!one) {
      return
    }
    one.clear()
    // without this the next user of the node would show the old picture until its own is loaded
    one.updateUrl('')
    if (this.kept.length > MOST_KEPT) {
      one.node.destroy()
    } else {
      one.node.active = false
      one.node.removeFromParent()
      this.kept.push(one)
    }
  }

  dispose(): void {
    for (const { node } of this.kept.splice(0)) {
      node.destroy()
    }
  }
}
