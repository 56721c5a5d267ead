import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, closeOnceBought, XButton } from '../../ui'
import { PrivilegeIndex } from './ladders'
import { TRACK_LOOKS } from './looks'

export interface PassOffer {
  /** kind of the pass, or the event that sells it */
  readonly index: number
  readonly cid?: number
  /** stage of the track */
  readonly state?: number
  readonly charge_id: number
  /** awards that can be claimed at once, and all awards */
  readonly free_award: readonly ItemPair[]
  readonly pay_award: readonly ItemPair[]
  /** the offer was opened by the game, not by the player */
  readonly isPush?: boolean
  /** pictures of an event's own */
  readonly bg?: string
  readonly icon?: string
  readonly title?: string
  /** the window closes once the payment has begun */
  readonly close?: boolean
  /** offered once a day */
  readonly isDailyTag?: boolean
}

/** The pass of a track. */
export class PrivilegeBuyWin extends BaseWinComp<PassOffer> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    const { index, charge_id, free_award, pay_award } = this._vdata
    const { money = 0 } = CfgUtils.getRechageCfg(charge_id) ?? {}
    closeOnceBought(this, charge_id)
    this.setShown('listAward', free_award.length > 0)
    this.setShown('labNull', free_award.length === 0)
    this.updateLabel('labNull', this.localized(index <= PrivilegeIndex.fengyao ? 'act.zlguanqia' : 'act.zllevel'))
    this.setShown('labHint', index === PrivilegeIndex.doufa)
    this.updateXList('listAward', GameUtils.createProps(this.ordered(free_award)))
    this.updateXList('listAward1', GameUtils.createProps(this.ordered(pay_award)))
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('common.payFor', [money, this.localized('shop.buy', [''])]))
  }

  protected ordered(things: readonly ItemPair[]): readonly ItemPair[] {
    return things
  }

  /** Tells whether the pass has ended while its window was open. */
  private isOver(): boolean {
    const { index, state } = this._vdata
    const model = TRACK_LOOKS[index]?.model()
    return !!model && !state && !model.isOpen()
  }

  protected onBuy(): void {
    if (this.isOver()) {
      zq.module.toast('privilege.over', true)
      this.close()
    } else {
      shared.SdkUtils?.pay(this._vdata.charge_id)
    }
  }
}
