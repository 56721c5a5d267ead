/*
 * Lists matrices as rows with an icon and a name in the colour of its quality, each row cloned
 * from a template in the layout.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { BaseWinComp } from '../../ui/views/BaseWinComp'

/** The matrices of a side. */
export class BattleMatrixWin extends BaseWinComp<readonly { code: number; pos: number }[]> {
  override initView(): void {
    const place = this.get('NodeCon')
    const template = this.get('itemNode')
    // Detached so that it isn't shown as a row itself. The window's tree no longer holds it then,
    // so it is destroyed by hand after the last clone.
    template?.removeFromParent()
    for (const { code } of this._vdata) {
      const row = place && template && place.addChild(template.clone())
      const cfg = CfgUtils.getCfgByCode(code)
      this.updateImg(row?.getChild('iconSprite') ?? null, CfgUtils.getIconByCode(code))
      this.updateLabel(row?.getChild('labIcon') ?? null, {
        text: cfg?.name ?? '',
        colour: CfgUtils.getQualityColor(cfg?.quality ?? 0),
      })
    }
    template?.destroy()
  }
}
