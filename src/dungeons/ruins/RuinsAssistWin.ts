/*
 * Shows the helpers that a lattice offers and sends the player's choice to the server. The window
 * holds the chosen index, and a tap on an item calls `choose` from its data, which stores the
 * index and gives the list fresh data. When the request has succeeded, the window closes.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, XListItem, XToggle } from '../../ui'
import { RuinsEnum } from './RuinsEnum'
import { RuinsModel } from './RuinsModel'

interface Helper {
  readonly vo: CardVO
  readonly isChosen: boolean
  readonly choose: () => void
}

/** A helper that the player can choose. */
export class RuinsAssistItem extends XListItem<Helper> {
  override initEvents(): void {
    // The data is read at the tap, not when the listener is set, so a cell that has received new
    // data calls the right `choose`.
    this.get('toggle', XToggle)?.setOnClickToggle(() => this.data.choose())
  }

  override dataChanged(): void {
    const { vo, isChosen } = this.data
    this.get('BaseItem', BaseItem, { data: vo })
    this.updateImg('imgJob', `common1#zhiye_${vo.cfg?.orienta}i`)
    const name = this.updateLabel('labName', vo.name)
    if (name) {
      name.colour = CfgUtils.getQualityColor(vo.quality)
    }
    this.updateLabel('labPower', this.localized('common.zhanli', [MathUtls.toOneSimple(vo.power)]))
    this.updateLabel('labDesc', vo.cfg?.dec ?? '')
    this.get('toggle', XToggle, { isChecked: isChosen })
  }
}

/** Lets the player choose a helper, who fights on the player's side until the run ends. */
export class RuinsAssistWin extends BaseWinComp<Message<'Res_Taigu_Lattice'>> {
  private selectedIndex = -1
  private helpers: readonly CardVO[] = []

  override initEvents(): void {
    // The list counts from 0 and the request from 1, so the first helper is sent as 1.
    this.setOnClickButton('btnGo', () => zq.proxy.ruins.onReqPartner(this.lattice, this.selectedIndex + 1))
    this.onResActionSuc(Ask.chooseRuinsHelper, this.close)
  }

  private get lattice(): number {
    return this._vdata.lattice_id
  }

  /**
   * In other states the helpers can still be looked at, but btnGo is hidden and no choice is kept.
   */
  private get isOpen(): boolean {
    return RuinsModel.ins.getItemState(this.lattice) === RuinsEnum.ItemState.Undecided
  }

  override initView(): void {
    // The message holds battle units, while a card needs a partner, so units are converted first
    // and their attributes added from the message.
    this.helpers = this._vdata.assist_partners.map((unit) => {
      const { partner } = GameUtils.transferBattlePartner(unit as object)
      return new CardVO(partner).setExtraInfo({ attributes: AttributesVO.transferAttrs(unit.attribute) })
    })
    this.setShown('btnGo', this.isOpen)
    this.updateList2()
  }

  private updateList2(): void {
    this.updateXList(
      'listView',
      this.helpers.map(
        (vo, at): Helper => ({ vo, isChosen: at === this.selectedIndex, choose: () => this.choose(at) }),
      ),
    )
  }

  private choose(index: number): void {
    // No helper has the index -1, so on a lattice that isn't undecided the list is drawn again
    // with no toggle checked.
    this.selectedIndex = this.isOpen ? index : -1
    this.updateList2()
  }
}

register('RuinsAssistItem', RuinsAssistItem)
