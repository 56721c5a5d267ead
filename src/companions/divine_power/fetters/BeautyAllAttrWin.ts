/*
 * Fills the list with the combined attributes of the fetters once, when the view is set up, and
 * shows the note in place of the list if there are none.
 */
import { BaseWinComp } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'
import '../../page/CompanionAttrItem'

/** Shows the attributes of all fetters together. */
export class BeautyAllAttrWin extends BaseWinComp {
  override _darkAlpha = 0

  override initView(): void {
    const lines = BeautyModel.ins.getFetterAttr().toDescriptions()
    this.updateXList('listAttr', lines)
    this.setShown('listAttr', lines.length > 0)
    this.setShown('lbNoAttr', lines.length === 0)
  }
}
