import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { BasePanelComp, BaseWinComp } from '../../ui'
import '../hero/level/RoleLevelInfoPanel'
import '../looks/single/SingleLookPanel'
import '../realm/panel/RoleRefiningPanel'
import { RoleModel } from '../RoleModel'
import { PANELS, type PanelName } from './names'

/** Shows panels that no window of the game holds. For developers: other packages close it at once. */
export class RolePanelsWin extends BaseWinComp<{ panel: PanelName } | undefined> {
  override initView(): void {
    if (GlobalVar.pkgType !== GamePkgType.DevLocal) {
      this.close()
      return
    }
    const { panel = PANELS[0] } = this._vdata ?? {}
    this.setShown(panel, true)
    this.get(panel, BasePanelComp)?.setData({ vo: RoleModel.ins.vo })
  }
}
