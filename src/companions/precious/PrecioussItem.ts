/*
 * Draws the cells of the treasure list. `PrecioussItem` gets a row, shows either its header or its
 * slots, and hands each `PreciousSlot` a treasure or `undefined`. The slot keeps that value, draws
 * it while it is shown, and reads the same value again on a tap. Ownership, chips and badges come
 * from `PreciousModel` at the time of drawing or tapping.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { register, Sprite } from '../../engine'
import { drawTag } from '../../partners/widgets/tagEffect'
import { BaseViewComp, ComStars, SkeletonComponet, XListItem } from '../../ui'
import { shine } from '../../ui/display/shine'
import { PreciousModel } from '../PreciousModel'
import type { PreciousVO } from '../PreciousVO'

/**
 * `tag` tells the two kinds of row apart, and a check of it also narrows the type to the matching
 * fields.
 */
export type PreciousRow =
  | { readonly tag: 0; readonly quality: number; readonly actCnt: number; readonly allCnt: number }
  | { readonly tag: 1; readonly vo: readonly PreciousVO[] }

const [GLOW, OWNED] = [51000022, 51000920]
/** place of the badge beside the picture */
const BADGE = [40, 40] as const

/** Shows a treasure on its pedestal. */
export class PreciousSlot extends BaseViewComp {
  private vo: PreciousVO | undefined

  override initEvents(): void {
    this.setOnClickButton('btnSlot', this.onTap)
  }

  /**
   * May be called before the slot is shown: the treasure is then only kept, and `initShow` passes
   * it in again to have it drawn. `undefined` switches the node off.
   */
  show(vo: PreciousVO | undefined): void {
    this.vo = vo
    this.node.active = vo !== undefined
    if (this.isShow) {
      this.keepDrawn(this.drawSlot)
    }
  }

  override initShow(): void {
    this.show(this.vo)
  }

  private drawSlot(): void {
    const { vo } = this
    if (!vo) {
      return
    }
    const { code, quality, name, level, star } = vo
    const model = PreciousModel.ins
    // A treasure that the player lacks gives null here; it is drawn grey and without the second
    // glow.
    const isOwned = model.getVoByCode(code) !== null
    this.updateImg('imgTreasure', `picture@precious/${code}_c`)
    this.get('imgTreasure', Sprite, { grey: !isOwned })
    this.updateImg('imgStand', `precious#img_taizi_${quality}`)
    this.updateLabel('labName', `${name}+${level}`)
    this.get('stars', ComStars)?.setStars(star)
    drawTag(this, 'tag', model.getEffNameByVo(vo))
    this.glow('nodeGlow1', GLOW, quality)
    this.glow('nodeGlow2', isOwned ? OWNED : 0, quality)
    // a tap raises the treasure, or unlocks it with enough chips
    this.showGrowth(model.checkUpLevelRdByCode(code) || model.checkComposeVo(code), BADGE, 'btnSlot')
  }

  /**
   * Effect 0 ends the glow. Otherwise the skeleton is added only if the node doesn't have the
   * wanted action yet, so drawing a treasure of quality 5 again finds `effect5` and leaves it
   * running.
   */
  private glow(place: string, effect: number, quality: number): void {
    const node = this.get(place)
    const actName = `effect${quality}`
    if (!effect) {
      shine(node, 0)
    } else if (node?.getComponent(SkeletonComponet)?.actName !== actName) {
      zq.display.addSkeleton(effect, node, { actName, isAutoPlay: true, loop: true })
    }
  }

  /**
   * Unlocking goes first: with enough chips the request is sent and no tip opens. In all other
   * cases the tip opens, also for a treasure that the player lacks. An empty slot ignores the tap.
   */
  private onTap(): void {
    const { vo } = this
    if (vo && PreciousModel.ins.checkComposeVo(vo.code)) {
      zq.proxy.bag.Res_Debris_Synthesis(vo.chip)
    } else if (vo) {
      zq.display.openTips(vo)
    }
  }
}

/** A row of the list: the header of a quality, or up to three treasures. */
export class PrecioussItem extends XListItem<PreciousRow> {
  override dataChanged(): void {
    const { data: row } = this
    this.setShown('header', row.tag === 0)
    this.setShown('treasures', row.tag === 1)
    if (row.tag === 0) {
      this.updateImg('imgQuality', `precious#img_pzyeq_${row.quality}`)
      this.updateLabel('labQuality', `${CfgUtils.getQualityName(row.quality)} (${row.actCnt}/${row.allCnt})`)
      return
    }
    // All three slots are visited even when the row is shorter. With two treasures `row.vo[2]` is
    // `undefined`, which hides `slot3`.
    for (const [at, place] of ['slot1', 'slot2', 'slot3'].entries()) {
      this.get(place, PreciousSlot)?.show(row.vo[at])
    }
  }
}

// The prefab names these classes in its `is` attributes, so the strings have to agree with it.
register('PreciousSlot', PreciousSlot)
register('PrecioussItem', PrecioussItem)
