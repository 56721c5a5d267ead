/*
 * Explains one core by name, type, quality and attributes. Marks in the core's `options` tell a
 * preview from a real core and decide whether its gains are listed.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { BaseItem, BaseWinComp } from '../../ui'
import type { LifeCaseVO } from '../LifeCaseVO'
import { coreGains } from './coreGains'

/** Marks of a core that is only a preview of the next one. */
export interface CorePreview {
  readonly IS_NEXT?: boolean
  /** shows the attributes of the present level */
  readonly IS_LOCK?: boolean
}

/** Shows the attributes of an inner core. */
export class LifeCaseTipsWin extends BaseWinComp<LifeCaseVO> {
  override _darkAlpha = 0

  override initView(): void {
    const core = this._vdata
    const quality = core.cfg?.quality ?? 0
    const { IS_NEXT, IS_LOCK } = (core.options ?? {}) as CorePreview
    // The mark goes on a clone, so the icon inside the tips takes no clicks while the core itself
    // stays unmarked.
    this.get('BaseItem', BaseItem, { data: core.clone().carry({ canClick: false }) })
    this.updateImg('imgBg', `gui/common/img/common1_bg/tips${quality}_g3`, false)
    this.updateLabel('labName', {
      text: core.name,
      colour: CfgUtils.getQualityColorByCode(core.code, QualityType.TipsName),
    })
    this.updateLabel('labType', `${this.localized('common.leixing')}：${this.localized('equip.mingge')}`)
    this.updateLabel('labQuality', `${this.localized('common.quality')}：${CfgUtils.getQualityName(quality)}`)
    // Only a preview without `IS_LOCK` hides its gains. A core without marks lists its own.
    const lines =
      IS_NEXT && !IS_LOCK ? [{ name: this.localized('equip.unknownGain'), showValue: '？？？' }] : coreGains(core)
    // Names and values fill two labels line by line, so both must come from the same list in the
    // same order.
    this.updateLabel('labNames', lines.map(({ name }) => name).join('\n'))
    this.updateLabel('labValues', lines.map(({ showValue }) => showValue).join('\n'))
  }
}
