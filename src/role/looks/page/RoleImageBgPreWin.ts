/*
 * Shows a scene or a calling card at full size, with the card's effect if it has one, until
 * `closeNode` is tapped. The type of the code picks the pictures and the nodes they go to.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { SystemType } from '../../../app/items/GameEnum'
import { zq } from '../../../app/zq'
import { TouchEventName } from '../../../engine'
import { BaseWinComp } from '../../../ui'

/** A scene or a calling card over the whole screen. */
export class RoleImageBgPreWin extends BaseWinComp<{ readonly mapId: number }> {
  override initEvents(): void {
    this.get('closeNode')?.on(TouchEventName.End, this.close, this)
  }

  override initView(): void {
    const { mapId } = this._vdata
    const path = CfgUtils.getClothByCode(mapId)
    // An exploring scene fills `bg_3` and `bg_2`, a farm just `bg_2`, a card `bg_1`. A code of
    // another type finds no entry, and no picture is shown.
    const pictures: { readonly [kind: number]: { readonly [place: string]: string } | undefined } = {
      [SystemType.ExploreBg]: { bg_3: `${path}_bg_1`, bg_2: `${path}_bg_2` },
      [SystemType.FarmBg]: { bg_2: `${path}_bg1_0` },
      [SystemType.CallingCard]: { bg_1: `${path}_p` },
    }
    for (const [place, image] of Object.entries(pictures[CfgUtils.getCodeType(mapId)] ?? {})) {
      this.setShown(place, true)
      this.updateImg(place, image, false)
    }
    const effect = zq.cfg.get('Image').get('CallingCard').get(mapId)?.effect
    if (effect) {
      const options = { actName: 'effect', isAutoPlay: true, loop: true, tag: this._uiid }
      zq.display.addSkeleton(Number(effect), this.get('skeNode'), options)
    }
  }
}
