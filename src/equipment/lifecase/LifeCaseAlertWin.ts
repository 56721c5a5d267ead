/*
 * Sets a core beside its next level and sends the raise when the player agrees. The window closes
 * right after sending, without waiting for the answer.
 */
import { zq } from '../../app/zq'
import { BaseItem, BaseWinComp } from '../../ui'
import type { LifeCaseVO } from '../LifeCaseVO'
import type { CorePreview } from './LifeCaseTipsWin'

/** Asks before a core rises, and shows its next level. */
export class LifeCaseAlertWin extends BaseWinComp<LifeCaseVO> {
  override initEvents(): void {
    this.setOnClickButton('btnCancel', this.close)
    this.setOnClickButton('btnSure', () => {
      zq.proxy.partner.reqLifeCaseUp(this._vdata.owner?.code ?? 0)
      this.close()
    })
  }

  override initView(): void {
    const core = this._vdata
    const next = core.getNextLvCfg()
    // With `islock` above 0 the tips of the raised core list its attributes; otherwise they show
    // an unknown gain.
    const preview: CorePreview = { IS_NEXT: true, IS_LOCK: core.getMeta('islock') > 0 }
    // Works on a clone, which takes code and level from the next row. Without such a row both stay
    // as they are.
    const raised = core.clone().update({ code: next?.id ?? core.code, level: next?.cid ?? core.level }, true)
    this.get('item1', BaseItem, { data: core })
    this.get('item2', BaseItem, { data: raised.carry(preview) })
    this.updateLabel('labNow', this.localized('equip.coreLevel', [core.name, core.level]))
    this.updateLabel('labNext', this.localized('equip.coreLevel', [raised.name, raised.level]))
  }
}
