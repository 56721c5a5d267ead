/*
 * Describes a head or a frame by its code, whose type decides how the icon is drawn. Just a frame
 * with a `day` other than 0 gets a number of days; other pieces get the words for a lasting one.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ImageRow } from '../../../app/cfg/rows'
import { SystemType } from '../../../app/items/GameEnum'
import { BaseWinComp } from '../../../ui'
import { RoleIcon } from '../../widgets/RoleIcon'

/** One head or frame: where it comes from, and how long it lasts. */
export class ModHeadDetailsWin extends BaseWinComp<number> {
  override initView(): void {
    const { _vdata: code } = this
    // A code without a row leaves the name and the source empty.
    const { name = '', dec = '', day } = CfgUtils.getCfgByCode<ImageRow>(code) ?? {}
    const isFrame = CfgUtils.getCodeType(code) === SystemType.HeadFrame
    this.updateLabel('labName', name)
    this.updateLabel('labDec', this.localized('setting.huoqutiaojian', dec))
    this.updateLabel(
      'labTime',
      isFrame && day
        ? `${this.localized('setting.youxiaoqi')}${day}${this.localized('setting.tian')}`
        : this.localized('setting.yongjiuyouxiao'),
    )
    this.get('RoleIcon', RoleIcon)?.setHead(isFrame ? { head_frame: code } : { head: code })
  }
}
