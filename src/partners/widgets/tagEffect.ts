import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { type BaseViewComp, SkeletonComponet } from '../../ui'

const EFFECT = 50000016

/** kinds of labels that `getTagEffectContent` words */
export const TagKind = {
  none: 0,
  wear: 1,
  star: 2,
  soul: 3,
  plaid: 4,
  compose: 5,
  sage: 7,
  essence: 8,
  beastSoul: 10,
} as const

/** A shining label with a possible action for a unit; kind 0 hides it. */
export function drawTag(view: BaseViewComp, name: string, kind: number): void {
  const node = view.get(name, kind > 0)
  const glow = node?.getChild('nodeGlow')
  if (kind > 0) {
    const label = node?.getChild('labTag')
    view.updateLabel(label, zq.display.getTagEffectContent(kind))
    startGlow(glow)
  } else {
    glow?.getComponent(SkeletonComponet)?.dispose(true)
  }
}

function startGlow(node: Node | null | undefined): void {
  if (node && !node.getComponent(SkeletonComponet)) {
    zq.display.addSkeleton(EFFECT, node, { isAutoPlay: true, loop: true })
  }
}
