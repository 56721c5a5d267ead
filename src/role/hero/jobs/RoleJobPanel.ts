/*
 * Shows the office the hero holds beside the next one and lets him rise. Drawing and clicking both
 * look up the next office through `getJobCfg(1)`, where null means the top is reached. A click
 * sends the request, and its successful answer opens the window of congratulation.
 */
import { Ask } from '../../../../proto'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BasePanelComp, ComBuyButton } from '../../../ui'
import { RoleModel, RoleVal } from '../../RoleModel'
import { RoleJobAttrComp } from './RoleJobAttrComp'

const RAISED = Ask.raiseOffice

/** The hero's office at the heavenly court, and the next one. */
export class RoleJobPanel extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnUp', this.onRaise)
    this.setOnClickButton('btnPreview', () => zq.module.open(UIID.RoleJobPreviewWin))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.RoleMainWin))
    this.onResActionSuc(RAISED, () => zq.module.open(UIID.RoleJobUpGradeSuccWin))
  }

  override initShow(): void {
    this.keepDrawn(this.drawOffices)
  }

  private drawOffices(): void {
    const { vo } = RoleModel.ins
    const next = vo.getJobCfg(1)
    this.get('cardNow', RoleJobAttrComp)?.setViewData(vo)
    // At the top the next card, the arrow and the button give way to `imgTop`.
    for (const place of ['boxNext', 'imgArrow', 'btnUp']) {
      this.setShown(place, next !== null)
    }
    this.setShown('imgTop', next === null)
    if (next) {
      this.get('cardNext', RoleJobAttrComp)?.setViewData(vo.getTempByJob(1).clone())
      this.get('btnUp', ComBuyButton)
        ?.setCost(next.cost)
        .setGray(!GameUtils.isEnoughItem(next.cost ?? []))
        .bindRed(RoleVal.Red.jobUpgrade)
    }
  }

  private onRaise(): void {
    // Looked up again at the click, so nothing is sent at the top or while the price cannot be
    // paid. An office without a cost counts as having an empty price.
    const next = RoleModel.ins.vo.getJobCfg(1)
    if (next && GameUtils.isEnoughItem(next.cost ?? [], false, false, true)) {
      zq.proxy.role.reqJobUpGrade()
    }
  }
}

register('RoleJobPanel', RoleJobPanel)
