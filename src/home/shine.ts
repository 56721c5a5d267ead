import { zq } from '../app/zq'
import type { Node } from '../engine'
import { SkeletonComponet } from '../ui/widgets/SkeletonComponet'

/** The effect plays on the node again and again; 0 takes away the one of before. */
export function shine(place: Node | null | undefined, effect: number): void {
  const known = place?.getComponent(SkeletonComponet)
  if (!effect) {
    known?.dispose()
  } else if (place && !known?.fileName.endsWith(String(effect))) {
    zq.display.addSkeleton(effect, place, { isAutoPlay: true, loop: true })
  }
}
