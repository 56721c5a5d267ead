/*
 * Draws one icon of the left menu or the drawer and answers a tap on it. When the cell gets a row,
 * `dataChanged` repaints the name, picture, lock text, badge and guide target, all depending on
 * `isOpenRow`. A tap must pass the open check before the feature's own handler or the general
 * `openModule` runs.
 */
import type { HomeIconRow } from '../../app/homeEntries'
import { GameUtils } from '../../app/items/GameUtils'
import { LayerType, models, UIConfigData } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { uiidOf, XListItem } from '../../ui'
import { shine } from '../../ui/display/shine'
import { GIFT_WAITS, isOpenRow, moduleOf } from '../entries/rows'
import { entryOf, openCondition } from './rows'

/** An icon of the menus; a locked icon tells how its feature opens. */
export class MainMenuItem extends XListItem<HomeIconRow> {
  override initEvents(): void {
    this.setOnClickButton(this.node, () => this.onTap())
  }

  override dataChanged(): void {
    const { id, name, red_dot } = this.data
    const isOpen = isOpenRow(this.data)
    this.updateLabel('xtxt', name)
    this.drawPicture()
    zq.display.setNodeGray(this.get('icon') ?? this.node, !isOpen)
    this.setShown('labLock', !isOpen)
    this.updateLabel('labLock', isOpen ? '' : this.condition)
    this.bindRed(0)
    this.bindRed(isOpen ? (red_dot ?? 0) : 0)
    this.registerGuide(`MainMenuItem.btn_${id}`, this.node)
  }

  /** The icon of the forecast shows the next feature that opens, or an open one whose gift is not claimed. */
  private drawPicture(): void {
    // Without any forecast configs `next` is undefined, so `isReady` is false and the forecast
    // falls back to the plain picture by id, like every other icon.
    const isForecast = moduleOf(this.data) === uiidOf('ExpForetellWin')
    const [next] = isForecast ? models.ForetellModel.getCfgs() : []
    const isReady = next !== undefined && models.ForetellModel.isReady(next)
    const picture = isReady ? `foretell/${next.icon ?? next.system}_zh` : `functionicon/${this.data.id}`
    this.updateImg('imgIcon', `picture@${picture}`)
    shine(this.get('boxSke'), isReady ? GIFT_WAITS : 0)
  }

  private get condition(): string {
    // A floor of the tower wins over a stage if a row has both. In the tests `open_explore: 90`
    // gives 通关第90关.
    const { open_tower, open_explore } = openCondition(this.data) ?? {}
    return open_tower
      ? this.localized('common.menu_open2', [open_tower])
      : this.localized('common.menu_open3', [models.ExploreModel.getGkName(open_explore ?? 0)])
  }

  private onTap(): void {
    const uiid = moduleOf(this.data)
    // A locked feature ends here, so neither its own handler nor `openModule` runs.
    if (!GameUtils.checkOpenLimit(uiid)) {
      return
    }
    const { onTap } = entryOf(this.data) ?? {}
    if (onTap) {
      onTap()
      return
    }
    // A page on the UI layer shuts the drawer through this event; a window on another layer leaves
    // the drawer open.
    if (UIConfigData[uiid]?.layer === LayerType.UI) {
      zq.gms.dispatchEvent('GoCloseLeftMenu')
    }
    zq.module.openModule(this.data.open)
  }
}

register('MainMenuItem', MainMenuItem)
