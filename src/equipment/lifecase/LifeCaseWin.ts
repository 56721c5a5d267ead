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

/** A partner's inner core: what it gives, and what its next step costs. */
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
      toggle.isChecked = isReminded(this.partner)
    }
    this.keepDrawn(this.drawCore)
  }

  private get partner(): number {
    return this._vdata.owner?.code ?? 0
  }

  /** The window that asks has closed by the time of the answer: until then the next step isn't known. */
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
    const [, settled] = zq.cfg.get('Equip').get('EquipLife').values
    const rolls = this.localized('equip.coreRolls', settled?.name ?? '')
    this.updateLabel('labRule', core.getMeta('islock') ? this.localized('equip.coreKeeps') : rolls)
    this.setShown('labTop', isTop)
    this.setShown('btnUp', !isTop)
    this.get('btnUp', ComBuyButton)
      ?.setCost(core.getNextLvCfg()?.upgrade_cost ?? [])
      .setActionText(this.localized('equip.coreUp'))
      .setGray(!models.CardModel.checkLifeCaseLv(core))
  }
}
