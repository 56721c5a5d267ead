/*
 * Fills the introduction of the layer after the player's current one and closes on a tap. It works
 * the layer out from the model, so it needs no view data.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { BaseItem, BaseWinComp } from '../../ui'
import type { Climb } from './climbs'
import { LAYER } from './rules'

/** Introduces the next layer, with the first award in its box. */
export abstract class ClimbShowPage extends BaseWinComp<undefined> {
  protected abstract readonly climb: Climb

  override initEvents(): void {
    this.setOnClickButton('viewNode', this.onClickClose, undefined, 0, true)
  }

  override initView(): void {
    const { floors, boxes, model } = this.climb
    // Level 0 finds no floor, so the order falls back to 0 and layer 1 is introduced; a level in
    // order 2 gives 3.
    const layer = (floors().get(model().getLevel())?.order ?? 0) + 1
    this.updateLabel('labLevel', this.localized('copy.dixjie', [layer]))
    this.updateLabel('labAll', this.localized('copy.gongxceng', [LAYER]))
    this.updateLabel('labInfo', this.localized('copy.tongguanx', [layer]))
    const last = floors().getByMap({ order: layer }).at(-1)
    // The box is looked up by the id of the layer's last floor. Without a layer, award or box
    // there is no prize, and the item stays hidden.
    const prize = last?.award_1 ? boxes().get(last.id)?.sweep[0] : undefined
    this.setShown('baseItem', !!prize)
    if (prize) {
      this.get('baseItem', BaseItem, { data: GameUtils.createOneProp(prize) })
    }
  }
}
