/*
 * Turns a treasure and a number of batches into a short-lived tip. `setViewData` does all the work
 * in one call: it computes the gain for the treasure's current star, writes it as rich text, asks
 * the combat model to refresh and starts the timer that removes the node.
 */
import { getAttr } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { models } from '../../app/registry'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import type { PreciousVO } from '../PreciousVO'
import { effectAt } from './effects'

const SECONDS = 3

interface Batches {
  readonly vo: PreciousVO
  readonly changeCnt: number
}

/** Shows for a moment that a treasure has gained an attribute by the player's tasks. */
export class PreciousTaskTip extends BaseViewComp<Batches> {
  override setViewData(data: Batches): this {
    super.setViewData(data)
    // The gain of one batch is multiplied by `changeCnt`: 20 a batch and 2 batches pass 40 to
    // `getAttr`.
    const { vo, changeCnt } = data
    const { name, code, quality, star, cfg } = vo
    // only treasures with an effect count deeds
    const gain = getAttr(cfg?.att_id ?? 0, effectAt(vo, star).gain * changeCnt)
    const colour = CfgUtils.getQualityColor(quality, QualityType.Drak)
    this.updateImg('imgTreasure', `picture@precious/${code}_c`)
    this.updateRichText(
      'richTip',
      this.localized('precious.zbTip', [colour, name, changeCnt, gain.showValue, gain.name]),
    )
    models.CombatModel.refreshCombatInterest()
    // The tip destroys its own node, so the code that shows it doesn't have to close it.
    this.scheduleOnce(() => this.node.destroy(), SECONDS)
    return this
  }
}

register('PreciousTaskTip', PreciousTaskTip)
