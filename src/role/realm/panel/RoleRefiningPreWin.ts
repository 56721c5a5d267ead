/*
 * Fills a window with the whole ladder of stages, marks the player's own one and writes the
 * selected stage's name above the list.
 */
import { BaseWinComp, XList } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { type PreviewStage, previewStages } from './preview'

/** All stages of the realm. */
export class RoleRefiningPreWin extends BaseWinComp {
  override _darkAlpha = 0

  override initEvents(): void {
    this.get('listStage', XList)?.setSelectHandler((_: unknown, __: number, stage: PreviewStage | undefined) =>
      this.updateLabel('labPreview', this.localized('role.yulanmingzi', [stage?.name, stage?.name])),
    )
  }

  override initView(): void {
    const own = RoleModel.ins.vo.refining_break_level
    const list = this.updateXList('listStage', previewStages())
    list.selectedId = own
    // Aims two rows before the own stage: 5 gives 3, while 0 and 1 both give 0.
    list.scrollTo(Math.max(own - 2, 0))
  }

  override onDispose(): void {
    this.dispatchEvent('HideControl', true)
  }
}
