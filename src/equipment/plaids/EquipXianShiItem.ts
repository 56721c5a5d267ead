/*
 * Draws one partner's stones in a row and offers two actions for all slots at once. A change of
 * data sets the buttons, the lock with its condition, and the item of each slot. Both actions look
 * at the slots first, then send one request for the partner or show a message if there is nothing
 * to do. They don't test the opening condition themselves, because the box with their buttons is
 * hidden until it is met.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { XButton, XListItem } from '../../ui'
import { lockedAt } from '../rows/lockedAt'
import { PLAID_SLOTS } from '../rules'
import { PartnerEquipItem } from '../slots/PartnerEquipItem'

const WEAR_ALL = 'equip.wearAll'
const TAKE_OFF_ALL = 'equip.takeOffAll'
const WEAR_ONLY = 1

/** Shows a partner's four stones as a row of the equipment page. */
export class EquipXianShiItem extends XListItem<CardVO> {
  override initEvents(): void {
    this.setOnClickButton('btnWear', this.onWear)
    this.setOnClickButton('btnTakeOff', this.onTakeOff)
    this.setOnClickButton('btnGains', () => zq.module.open(UIID.PartnerMingGeWin, this.data))
  }

  override dataChanged(): void {
    const { data: card } = this
    if (!card) {
      return
    }
    const isOpen = GameUtils.checkOpenLimit(UIID.PlaidWin, false)
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(WEAR_ALL))
      .showGrowth(models.CardModel.getPlaidRed(card, WEAR_ONLY))
    this.get('btnTakeOff', XButton)?.setBtnLabel(this.localized(TAKE_OFF_ALL))
    this.setShown('boxButtons', isOpen)
    this.setShown('imgLock', !isOpen)
    this.setShown('labCond', !isOpen)
    this.updateLabel('labCond', this.localized('equip.crossSx', lockedAt('PlaidWin')))
    for (const slot of PLAID_SLOTS) {
      const plaid = card.getPlaid(slot, true)
      // The options travel with the stone. `justShow` is set while the feature is locked.
      this.get(`item${slot}`, PartnerEquipItem)?.setData(
        plaid?.carry({ btnVisible: true, redVisible: true, justShow: !isOpen }),
      )
    }
  }

  /** Puts on the best stones of the bag, in each slot whose stone has a lower level. */
  private onWear(): void {
    // `flatMap` drops the slots that give an empty list, so the request names just the slots that
    // change.
    const { data: card } = this
    const list = PLAID_SLOTS.flatMap((slot) => {
      // Takes the first stone as the best, so it relies on the bag giving the highest level first.
      // An empty bag leaves `best` undefined.
      const [best] = models.BagModel.getPlaidsInBagBySlot(slot)
      // An empty slot counts as level 0, so a stone of level 1 fills it. Over a worn stone of
      // level 3, another of level 3 is skipped and one of level 4 goes in.
      return best && best.level > (card.getPlaid(slot, true)?.level ?? 0) ? { key: slot, value: best.plaid_id } : []
    })
    if (list.length === 0) {
      zq.module.toast('equip.noBetterStone', true)
    } else {
      zq.proxy.partner.Req_Wear_Plaids(card.code, list)
    }
  }

  private onTakeOff(): void {
    const { data: card } = this
    // One filled slot is enough, as the request names the partner and no slots.
    if (PLAID_SLOTS.some((slot) => card.getPlaid(slot))) {
      zq.proxy.partner.Req_Take_Off_Plaids(card.code)
    } else {
      zq.module.toast('equip.nothingWorn', true)
    }
  }
}

register('EquipXianShiItem', EquipXianShiItem)
