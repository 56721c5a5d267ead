/*
 * Draws one ground as a list cell: its name, how many seats are taken and the head of the player's
 * partner who fishes there. setData fills the fields and initShow draws them, in either order,
 * through updateView. A tap requests the ground, then switches the open main view to it or opens
 * the module there.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { contestOf } from './FishItem'
import { SEATS, SUPREME } from './FishingVar'
import { occupancy } from './occupancy'
import { showPartnerHead } from './partnerHead'
import { atlasPicture } from './pictures'

/** Shows a ground in the list of all grounds. */
export class FishingGroundItem extends BaseViewComp {
  private actId = 0
  private area = -1
  private ground = 0
  private taken = 0

  override initEvents(): void {
    this.setOnClickButton('itemBg', this.choose)
  }

  override initShow(): void {
    this.updateView()
  }

  setData(actId: number, area: number, ground: number, taken: number): void {
    Object.assign(this, { actId, area, ground, taken })
    if (this.isShow) {
      this.updateView()
    }
  }

  private updateView(): void {
    // An activity id of 0 means that setData hasn't brought one yet, so a cell shown early stays
    // undrawn.
    if (!this.actId) {
      return
    }
    const model = contestOf(this.actId)
    const isSupreme = this.area === SUPREME
    const name = `${model.text(isSupreme ? 'zzyc' : 'ptyc')}·${this.ground}`
    this.updateRichText('numTxt', occupancy(name, this.taken, SEATS.length))
    this.updateImg('itemBg.xbg', atlasPicture(model, isSupreme ? 'img_ban02' : 'img_ban01'), false)
    const partner = model.partnerIn(model.getGroundIdx(this.ground))
    showPartnerHead(this, 'RoleIcon', partner)
    this.updateLabel('partnerTxt', partner ? `${model.text('zzdy')}${partner.name}` : '')
  }

  private choose(): void {
    const model = contestOf(this.actId)
    // Neither path below requests the ground itself, because the main view takes a ground passed
    // to it as already requested.
    model.reqGroundInfoByIdx(this.ground)
    if (model.isOpenMainView) {
      this.dispatchEvent('FishingChangeGround', this.ground)
    } else {
      zq.module.open(this.actId, this.ground)
    }
  }
}

register('FishingGroundItem', FishingGroundItem)
