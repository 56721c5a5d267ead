/*
 * Shows the burning torch's icon and its remaining time over a unit, and opens the torch window on
 * a click. The owner sets hasOpen and isPlayer, then calls updataView(), which first settles
 * visibility and then reads the torch from ExploreModel. Nothing here counts down by itself: the
 * time moves on with each call.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { AdVal } from '../../app/items/AdVal'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { openView } from '../../ui/names'
import { BaseViewComp } from '../../ui/views/BaseViewComp'

const ICON_SCALE = 0.3

/** Floats over the own hero of the idle battle while a torch burns: which one, and for how long. */
export class TorchTime extends BaseViewComp {
  /** torches are open, and one burns */
  hasOpen = false
  isPlayer = false

  override initEvents(): void {
    this.setOnClickButton('btnTorch', () => openView('ExploreTorchWin'))
  }

  override initShow(): void {
    this.updataView()
  }

  updataView(): void {
    this.setViewAction()
    // A hidden sign keeps its old icon and text, so whoever shows it must call updataView() as
    // well.
    if (!this.node.active) {
      return
    }
    const { torchID } = models.ExploreModel
    // The icon is that of the first item in the torch's cost; without a torch or a cost there is
    // none.
    const item = torchID ? zq.cfg.get('Explore').get('Torch').get(torchID)?.cost?.[0] : undefined
    const icon = this.get('SpriteItem', Boolean(item))
    if (icon && item) {
      icon.scale = ICON_SCALE
      this.updateImg(icon, CfgUtils.getIconByCode(item))
    }
    this.updateLabel('Label', this.leftTime)
    this.showRed(torchID ? zq.rd.checkRedTimes(AdVal.Red.XianFu) : 0, undefined, 'btnTorch')
  }

  private get leftTime(): string {
    const { torchID, isTorchLasting } = models.ExploreModel
    if (!torchID) {
      return ''
    }
    return isTorchLasting
      ? this.localized('explore.left_time2')
      : DateUtils.getFormatBySecond(models.ExploreModel.getTorchLeftTime())
  }

  setViewAction(): void {
    this.node.active = this.hasOpen && this.isPlayer
  }
}

// The prefab names its component by this string.
register('TorchTime', TorchTime)
