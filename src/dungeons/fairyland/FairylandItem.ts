/*
 * Draws a node as passed, next or locked by comparing its `cid` with the model's `newLevel`, and
 * decides by the same comparison what a tap does. Shops are the exception, as they stay open after
 * they are passed.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { SkeletonComponet, XListItem } from '../../ui'
import { FairylandModel } from './FairylandModel'
import { type NodeRow, NodeType } from './tables'

const HERE = 51001401
/** node type -> name of its light and its dark picture, without the number at the end */
const IMAGES = {
  [NodeType.stage]: 'img_guanqia0',
  [NodeType.shop]: 'img_shenmisd0',
  [NodeType.monster]: 'img_guai0',
} as const

/** A node of the path. */
export class FairylandItem extends XListItem<NodeRow> {
  private readonly model = FairylandModel.ins

  override initEvents(): void {
    this.setOnClickButton(this.node, this.onTap)
  }

  override dataChanged(): void {
    const { cid, type, actual } = this.data
    const { newLevel } = this.model
    const isNext = cid === newLevel
    this.updateLabel('labName', actual)
    // The keys of `IMAGES` arrive as strings, so they are turned back into numbers before the
    // comparison. With `newLevel` 4, nodes 1 to 4 get the picture ending in 1, and node 5 the one
    // ending in 2.
    for (const [kind, image] of Object.entries(IMAGES)) {
      const isOwn = Number(kind) === type
      this.setShown(`img${kind}`, isOwn)
      this.updateImg(`img${kind}`, isOwn ? `fairyland#${image}${cid <= newLevel ? 1 : 2}` : '', false)
    }
    // A shop gets its arrow only once it is passed and while its reward state is not 1, so several
    // arrows can show at once.
    const waits = this.model.getShopRewardState(cid) !== 1 && newLevel > cid
    this.setShown('imgArrow', type === NodeType.shop ? waits : isNext)
    this.showHere(isNext)
  }

  private showHere(isHere: boolean): void {
    const place = this.get('nodeHere')
    const effect = place?.getComponent(SkeletonComponet)
    // Data can change repeatedly, so an existing effect is kept instead of adding a second one.
    if (!isHere) {
      effect?.dispose(true)
    } else if (!effect) {
      zq.display.addSkeleton(HERE, place, { isAutoPlay: true, loop: true })
    }
  }

  private onTap(): void {
    const cfg = this.data
    const { newLevel } = this.model
    // The order matters: locked shops are refused first, and passed shops must open before the
    // check for passed nodes.
    if (cfg.cid > newLevel) {
      zq.module.toast('fairyland.lock', true)
    } else if (cfg.type === NodeType.shop) {
      zq.module.open(UIID.FairylandShopWin, { cfg })
    } else if (cfg.cid < newLevel) {
      zq.module.toast('fairyland.passed', true)
    } else {
      zq.module.open(UIID.FairylandChallegeWin, { cfg })
    }
  }
}

register('FairylandItem', FairylandItem)
