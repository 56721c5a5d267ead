/*
 * Lists the cards on offer, which draw and handle themselves as PrivilegeCardItem, and below them
 * a free daily award. The free award is treated as a card with its own id, so it goes through the
 * same button and claim helpers.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { register } from '../../engine'
import { BasePanelComp, XButton } from '../../ui'
import { WelfareVal } from '../../welfare/WelfareVal'
import { claimCard, offeredCards, showCardButton } from './PrivilegeCardItem'

const { fulicard } = WelfareVal.ActId

/** Shows the weekly card, the monthly card and the free daily award. */
export class PrivilegeCardView extends BasePanelComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnAward', this.onClickGetAward)
  }

  override initShow(): void {
    this.keepDrawn(this.drawCards)
  }

  private drawCards(): void {
    this.updateXList('listCard', offeredCards())
    const daily = models.WelfareModel.getPrivilegeCfg(fulicard)?.rewards_daily ?? []
    this.updateXList('listFree', GameUtils.createProps(daily))
    // There is no price to show, so without card data the button carries the claimed text instead.
    showCardButton(this.get('btnAward', XButton), fulicard, () => this.localized('common.yilingqu'))
  }

  onClickGetAward(): void {
    claimCard(fulicard)
  }
}

register('PrivilegeCardView', PrivilegeCardView)
