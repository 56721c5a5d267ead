import { GlobalVar } from '../../app/GlobalVar'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { register } from '../../engine'
import { uiidOf } from '../../ui/names'
import { BaseViewComp } from '../../ui/views/BaseViewComp'

const ICON_SCALE = 0.3

/** Floats over the own hero of the idle battle: the best torch to light now. */
export class BattleTips extends BaseViewComp {
  isPlayer = false
  isActive = false
  hasOpen = false

  override initEvents(): void {
    this.addEvent('UpdateXfInfoView', this.updataView)
  }

  override initShow(): void {
    this.updataView()
  }

  /** the lasting torch doesn't keep others from being lit */
  private get isBurning(): boolean {
    const { torchID, isTorchLasting } = models.ExploreModel
    return torchID > 0 && !isTorchLasting
  }

  updataView(): void {
    const { active, red, iconUrl, lbPath } = models.ExploreModel.getXianfuState()
    this.isActive = Boolean(active)
    if (!active || !this.isPlayer) {
      this.node.active = false
      return
    }
    this.hasOpen = GameUtils.checkOpenLimit(uiidOf('ExploreTorchWin'), false) && !this.isBurning
    this.node.active = this.hasOpen
    const icon = this.get('SpriteItem', Boolean(iconUrl))
    if (icon && iconUrl) {
      icon.scale = ICON_SCALE
      this.updateImg(icon, iconUrl)
    }
    this.updateImg('Label', lbPath || `explore1_zh#icon_xianfu0${GlobalVar.notUseEgg ? 4 : 8}`)
    // beyond the sign's corner: its letters reach to the edge, and its node lies at the hero's feet
    this.showRed(red, [-14, -10], 'Label')
  }

  setViewAction(): void {
    this.updataView()
    this.node.active = this.hasOpen && this.isActive && this.isPlayer
  }
}

register('BattleTips', BattleTips)
