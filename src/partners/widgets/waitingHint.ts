import { zq } from '../../app/zq'
import { type BaseViewComp, SkeletonComponet } from '../../ui'
import { TagKind } from './tagEffect'

const EFFECT = 51000020

/** Draws the hint about a possible action further down a list, in a `BelowHint`; kind 0 hides it. */
export function drawBelowHint(view: BaseViewComp, kind: number): void {
  const glow = view.get('nodeHintGlow')
  view.setShown('nodeHint', kind !== TagKind.none)
  if (kind === TagKind.none) {
    glow?.getComponent(SkeletonComponet)?.dispose()
    return
  }
  view.updateLabel('labHint', zq.display.getTagEffectContent(kind))
  const actName = kind === TagKind.wear ? 'effect' : `effect${kind}`
  zq.display.addSkeleton(EFFECT, glow, { actName, isAutoPlay: true, loop: true })
}
