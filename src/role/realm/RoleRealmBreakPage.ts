import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import { RoleModel } from '../RoleModel'
import { drawRealmArt } from './art'
import { drawBody, Tribulation } from './Tribulation'

/** The lightning that tries the hero, on a page of its own. */
export class RoleRealmBreakPage extends BaseWinComp {
  private readonly tribulation = new Tribulation(this)

  override initView(): void {
    const { vo } = RoleModel.ins
    drawBody(this)
    drawRealmArt(this, vo)
    this.updateLabel('labRealm', vo.getRefiningName())
    this.tribulation.start(() => {
      zq.proxy.role.reqRoleRefiningUp(1)
      this.close()
    })
  }
}
