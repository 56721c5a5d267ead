import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import type { EssenceVO } from '../EssenceVO'

/** Kind and level of a treasure's essence, on its cell and on the button of its tab. */
export class EquipEssenceIcon extends BaseViewComp<EssenceVO | null> {
  override setViewData(essence: EssenceVO | null): this {
    super.setViewData(essence)
    if (this.isShow) {
      this.initShow()
    }
    return this
  }

  override initShow(): void {
    const { code, level } = this._vdata ?? {}
    this.updateLabel('labelLv', level === undefined ? '' : `+${level}`)
    this.updateImg('img_qilin', code ? `equip1#img_qilin0${code}` : '')
  }
}

register('EquipEssenceIcon', EquipEssenceIcon)
