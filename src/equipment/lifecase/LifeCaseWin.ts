/*
 * Shows a core with the price of its next level, and leads to the question before a raise. `btnUp`
 * runs `askToRise`, which opens `LifeCaseAlertWin`; the raise is sent from there, not here.
 * `drawCore` sets its parts from the core's present state, so it can run again after a change.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { requests } from '../../app/requests'
import { zq } from '../../app/zq'
import { BaseItem, BaseWinComp, ComBuyButton, XToggle } from '../../ui'
import type { LifeCaseVO } from '../LifeCaseVO'
import '../rows/EquipAttrItem'
import { coreGains, isReminded, remind } from './coreGains'

const RISE = Ask.raiseLifeCase

/** Shows a partner's inner core, with its attributes and the price of its next level. */
export class LifeCaseWin extends BaseWinComp<LifeCaseVO> {
  override initEvents(): void {
    this.setOnClickButton('btnUp', this.askToRise)
    this.get('toggle', XToggle)?.setOnClickToggle(({ isChecked }: { readonly isChecked: boolean }) =>
      remind(this.partner, isChecked),
    )
  }

  override initView(): void {
    const toggle = this.get('toggle', XToggle)
    if (toggle) {
      // Set here and not in `drawCore`, so drawing the core again leaves the toggle alone.
      toggle.isChecked = isReminded(this.partner)
    }
    this.keepDrawn(this.drawCore)
  }

  /**
   * 0 stands for a core without an owner.
   */
  private get partner(): number {
    return this._vdata.owner?.code ?? 0
  }

  /**
   * Opens the question before a raise. It doesn't open while a request is unanswered, since the next level isn't known until
   * then.
   */
  private askToRise(): void {
    const cost = this._vdata.getNextLvCfg()?.upgrade_cost ?? []
    if (!requests.isOwed([RISE]) && GameUtils.isEnoughItem(cost, false, false, true)) {
      zq.module.open(UIID.LifeCaseAlertWin, this._vdata)
    }
  }

  private drawCore(): void {
    const core = this._vdata
    const isTop = core.isFullLv()
    this.get('BaseItem', BaseItem, { data: core.clone().carry({ canClick: false }) })
    this.updateLabel('labName', this.localized('equip.coreLevel', [core.name, core.level]))
    this.updateXList('listAttr', coreGains(core))
    // Takes the second row of the table by position, so the order of the rows matters. If there is
    // none, the rule gets an empty name.
    const [, settled] = zq.cfg.get('Equip').get('EquipLife').values
    const rolls = this.localized('equip.coreRolls', settled?.name ?? '')
    this.updateLabel('labRule', core.getMeta('islock') ? this.localized('equip.coreKeeps') : rolls)
    this.setShown('labTop', isTop)
    this.setShown('btnUp', !isTop)
    // At the highest level there is no next row, so the price becomes an empty list for a button
    // that is already hidden.
    this.get('btnUp', ComBuyButton)
      ?.setCost(core.getNextLvCfg()?.upgrade_cost ?? [])
      .setActionText(this.localized('equip.coreUp'))
      .setGray(!models.CardModel.checkLifeCaseLv(core))
  }
}
