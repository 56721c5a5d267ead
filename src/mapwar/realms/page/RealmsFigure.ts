import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Node, stopTweens, tween } from '../../../engine'
import type { MapPlace } from '../../map/MapLand'

const STANDS = { actName: 'stand2', isAutoPlay: true, loop: true, tag: UIID.RealmsPage } as const

/** The player himself: he stands at the left edge of his building, and walks to the next one. */
export class RealmsFigure {
  readonly node = new Node('myImage')

  constructor(layer: Node) {
    const { vo } = models.RoleModel
    const [rider, hero] = [this.node.addChild(new Node('rider')), this.node.addChild(new Node('hero'))]
    layer.addChild(this.node)
    zq.display.addSkeleton(vo.riderId, rider, { ...STANDS, actName: 'stand' })
    zq.display.addSkeleton(vo.skeletonId, hero, { ...STANDS, suffix: vo.getSkinSuffix() })
  }

  /** At once, or on foot; then somebody hears that he has arrived. */
  stand({ x, y, width }: MapPlace, seconds = 0, onDone: () => void = () => undefined): void {
    const { node } = this
    const to = { x: x - width / 2, y: -y }
    stopTweens(node)
    node.scaleX = Math.abs(node.scaleX) * (seconds > 0 && to.x < node.x ? -1 : 1)
    if (seconds === 0) {
      node.setPosition(to.x, to.y)
      return
    }
    tween(node)
      .to(seconds, to)
      .call(() => {
        node.scaleX = Math.abs(node.scaleX)
        onDone()
      })
      .start()
  }
}
