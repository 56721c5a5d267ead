import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Node, stopTweens, tween } from '../../../engine'
import type { MapPlace } from '../../map/MapLand'
import type { Spot } from './paths'

const STANDS = { actName: 'stand2', isAutoPlay: true, loop: true, tag: UIID.RealmsPage } as const

/** The player's figure: it stands at the left edge of the player's building, and walks to the next one. */
export class RealmsFigure {
  readonly node = new Node('myImage')

  constructor(layer: Node) {
    const { vo } = models.RoleModel
    const [rider, hero] = [this.node.addChild(new Node('rider')), this.node.addChild(new Node('hero'))]
    layer.addChild(this.node)
    zq.display.addSkeleton(vo.riderId, rider, { ...STANDS, actName: 'stand' })
    zq.display.addSkeleton(vo.skeletonId, hero, { ...STANDS, suffix: vo.getSkinSuffix() })
  }

  /** Puts the figure at a building at once, or lets it walk along the path; then calls `onDone`. */
  stand(
    { x, y, width }: MapPlace,
    seconds = 0,
    path: readonly Spot[] = [],
    onDone: () => void = () => undefined,
  ): void {
    const { node } = this
    const to = { x: x - width / 2, y: -y }
    stopTweens(node)
    node.scaleX = Math.abs(node.scaleX) * (seconds > 0 && to.x < node.x ? -1 : 1)
    if (seconds === 0) {
      node.setPosition(to.x, to.y)
      return
    }
    const steps = [...path.map(([right, down]) => ({ x: right, y: -down })), to]
    const walk = tween(node)
    for (const step of steps) {
      walk.to(seconds / steps.length, step)
    }
    walk
      .call(() => {
        node.scaleX = Math.abs(node.scaleX)
        onDone()
      })
      .start()
  }
}
