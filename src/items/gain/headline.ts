import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { SkeletonComponet } from '../../ui'

/** The headline of an award swings in, and then shines as long as its window is there. */
export function playHeadline(node: Node | null, effect: number): void {
  const goOn = () => node?.getComponent(SkeletonComponet)?.play('idle', true)
  zq.display.addSkeleton(effect, node, {
    actName: 'award',
    isAutoPlay: true,
    playCompeletCall: Handler.create(null, goOn, null, true),
  })
}
