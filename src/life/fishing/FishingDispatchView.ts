/*
 * Lets the player replace the partner on one of his boats. The view data is the place of the boat,
 * and begin starts from the partner who is there now. The race selector fills the list with
 * partners who can go, a selection in the list only changes the local choice, and the button sends
 * it. While the window is open, events of the model are watched so that it closes once the boat is
 * gone.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { register } from '../../engine'
import { PartnerRaceSelector } from '../../items/widgets/PartnerRaceSelector'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, XButton, XListItem } from '../../ui'
import { FishingPanel } from './FishingPanel'
import { groundOf, seatOf } from './FishingVar'

/** Chooses the partner that fishes at one of the player's positions. */
export class FishingDispatchView extends FishingPanel<number | undefined> {
  /**
   * Code of the partner chosen so far. It is not sent before confirm.
   */
  private selected = 0

  override setViewData(place: number | undefined): this {
    super.setViewData(place)
    // A window that is already open starts over with the new place; otherwise initShow calls
    // begin.
    if (this.isShow) {
      this.begin()
    }
    return this
  }

  override initEvents(): void {
    this.get('PartnerRaceSelector', PartnerRaceSelector)?.addClick(this, this.onTapSelector)
    this.setOnClickButton('btn', this.confirm)
    this.onModelEvent(this.actId, this.leaveLostBoat)
  }

  override initShow(): void {
    this.updateLabel('tips', this.actModel.Config.hint_dec_1 ?? '')
    this.get('btn', XButton)?.setBtnLabel(this.text('pq'))
    this.updateXList('listView', []).setSelectHandler((_: unknown, __: number, partner: CardVO | undefined) =>
      this.select(partner),
    )
    this.begin()
  }

  /**
   * Code of the partner now at the place, read from the model anew each time; 0 or less means that
   * there is no boat to staff.
   */
  private get present(): number {
    return this.actModel.getPartnerById(this._vdata ?? 0)
  }

  private begin(): void {
    // The choice must be set before the list is filled, because onTapSelector marks the row by it.
    this.selected = this.present
    if (!this._vdata || this.selected <= 0) {
      this.closeWin()
      return
    }
    this.select(models.CardModel.getCard(this.selected) ?? undefined)
    this.get('PartnerRaceSelector', PartnerRaceSelector)?.setSelectedIndex(0, true)
  }

  /** Closes the window if another player has taken the position in the meantime. */
  private leaveLostBoat(): void {
    if (this.present <= 0) {
      this.closeWin()
    }
  }

  private onTapSelector(race: number): void {
    // Offers partners without a boat and the one at this very place. For place 12, a partner at 0
    // or 12 is listed and one at 21 is left out.
    const isFree = ({ code }: CardVO) => [0, this._vdata].includes(this.actModel.getIdByParnerCode(code))
    const { CardModel } = models
    // filter makes a new array, so the sorting does not disturb the list that CardModel returned.
    const partners = CardModel.getCardsByRaceAndJob(race).filter(isFree).sort(CardModel.getSortPropsFn())
    const list = this.updateXList('listView', partners)
    this.setShown('imgNothing', partners.length === 0)
    // Gives -1 when the chosen partner is not among those of this race. The choice itself stays
    // and can still be confirmed.
    list.selectedId = partners.findIndex(({ code }) => code === this.selected)
  }

  private select(partner: CardVO | undefined): void {
    // The list may report no partner; the earlier choice is kept then.
    if (partner) {
      this.selected = partner.code
      this.get('selectItem', BaseItem, { data: partner })
      const bonus = this.actModel.getDispatchAddlv(partner)
      this.updateLabel('labBonus', this.text('jcdj', [bonus]))
    }
  }

  private confirm(): void {
    const place = this._vdata ?? 0
    // An unchanged choice sends nothing and just closes the window. The place is split into ground
    // and seat here, and reqDispatch joins them again.
    if (place && this.selected > 0 && this.selected !== this.present) {
      this.actModel.reqDispatch(groundOf(place), seatOf(place), this.selected)
    }
    this.closeWin()
  }
}

export class FishingPartnerItem extends XListItem<CardVO> {
  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    this.setShown('chosen', selected)
  }

  override dataChanged(): void {
    const partner = this.data
    this.get('BaseItem', BaseItem, { data: partner })
    // Without a configuration the cell shows neither name nor job picture, and the label falls
    // back to white.
    const isKnown = partner.cfg !== null
    const name = this.updateLabel('labName', isKnown ? partner.name : '')
    if (name) {
      name.colour = isKnown ? CfgUtils.getQualityColor(partner.quality) : '#ffffff'
    }
    this.updateImg('imgJob', isKnown ? `common1#zhiye_${partner.cfg?.orienta ?? 1}i` : '', false)
  }
}

register('FishingPartnerItem', FishingPartnerItem)
