// No layout uses this component.
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BasePanelComp, XListItem } from '../../ui'
import type { PlaidVO } from '../PlaidVO'
import { drawPiece } from '../pieces/drawPiece'
import { PLAID_SLOTS } from '../rules'
import { plaidName } from './plaidName'

/**
 * Value of `slot` while no slot is selected. It matches none of the slots, so no item gets the
 * selection mark.
 */
const NONE = -1
/**
 * Look of the name at an empty slot, which has no quality to take colours from.
 */
const EMPTY = { colour: '#ffffff', outline: '#574D3D' } as const

/** Shows a partner's stones, one of them selected. */
export class PartnerPlaidPanel extends BasePanelComp<{ readonly vo: CardVO }> {
  override _prefabURL = 'gui/partner/PartnerPlaidPanel'
  /**
   * Selected slot. The getter `plaid`, the bag and the selection marks all read it, so set it
   * before any of them is used.
   */
  private slot = NONE

  override initEvents(): void {
    for (const slot of PLAID_SLOTS) {
      this.makeButton(`item${slot}`, () => this.choose(slot))
    }
    this.setOnClickButton('btnChange', this.openBag)
    this.setOnClickButton('btnForge', () => this.plaid && zq.module.open(UIID.PlaidForgeWin, this.plaid))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.PlaidWin))
  }

  override initShow(): void {
    // Selects the last slot that holds a valid stone, in the order of `getPlaids()`. With stones
    // in slots 1 and 3 that is 3, and without stones it is NONE.
    this.slot =
      this.card
        .getPlaids()
        .filter((plaid) => plaid.getValid())
        .at(-1)?.slot ?? NONE
    this.keepDrawn(this.drawPlaids)
  }

  /**
   * Redraws with the slot as it was, unlike `initShow`, which selects anew.
   */
  override onActive(): void {
    this.keepDrawn(this.drawPlaids)
  }

  private get card(): CardVO {
    return this._vdata.vo
  }

  /** stone in the selected slot */
  private get plaid(): PlaidVO | null {
    return this.card.getPlaid(this.slot)
  }

  /**
   * The slot has to change first, because the test below and `openBag` read the new one. An empty
   * slot has nothing to show, so its bag opens at once.
   */
  private choose(slot: number): void {
    this.slot = slot
    this.keepDrawn(this.drawPlaids)
    if (!this.plaid) {
      this.openBag()
    }
  }

  /**
   * `type` becomes the slot that the bag selects first.
   */
  private openBag(): void {
    zq.module.open(UIID.PlaidBagWin, { vo: this.card, other: { type: this.slot } })
  }

  private drawPlaids(): void {
    const { plaid } = this
    const bag = models.BagModel
    for (const slot of PLAID_SLOTS) {
      // The item calls `getValid()` on its data without a null test, so an empty slot must give a
      // piece here too.
      this.get(`item${slot}`, PartnerPlaidItem, { data: this.card.getPlaid(slot, true) as PlaidVO })
      this.setShown(`item${slot}.imgSelect`, slot === this.slot)
    }
    this.setShown('boxButtons', plaid !== null)
    // The null tests come first because both checks in the bag need a stone.
    this.showGrowth(plaid !== null && bag.checkHasHigherPlaidInBag(plaid), undefined, 'btnChange')
    this.showGrowth(plaid !== null && bag.checkPlaidCanUp(plaid), undefined, 'btnForge')
  }
}

/** Shows a slot with its stone. */
export class PartnerPlaidItem extends XListItem<PlaidVO> {
  override dataChanged(): void {
    const { data: plaid } = this
    const isFilled = plaid.getValid() !== null
    // These options are spread after the computed head, so the null replaces it and the wearer's
    // head isn't drawn. The panel is about one partner anyway.
    drawPiece(this, plaid, 'BaseItem', 'imgAdd', { head: null })
    this.updateLabel('labName', {
      text: plaidName(this, plaid),
      ...(isFilled
        ? {
            colour: CfgUtils.getQualityColor(plaid.quality, QualityType.Role_Item_Label),
            outline: CfgUtils.getQualityColor(plaid.quality, QualityType.Plaid_Outline),
          }
        : EMPTY),
    })
    const bag = models.BagModel
    // A filled slot is marked if its stone can rise or the bag has a higher one. An empty slot is
    // marked if the bag has a stone for it.
    this.showGrowth(
      isFilled ? bag.checkPlaidCanUp(plaid) || bag.checkHasHigherPlaidInBag(plaid) : bag.checkHasPlaidInBag(plaid.slot),
    )
  }
}

register('PartnerPlaidPanel', PartnerPlaidPanel)
register('PartnerPlaidItem', PartnerPlaidItem)
