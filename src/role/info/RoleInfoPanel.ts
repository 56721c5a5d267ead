/*
 * Draws the hero's base attributes and the level button through the helpers of growth.ts, and
 * sends the request to level up.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { hasView, openOther } from '../../items/otherViews'
import { BasePanelComp, uiidOf } from '../../ui'
import { RoleVal } from '../RoleVal'
import { drawBasics, drawLevelUp } from './growth'

/** The attributes of the hero's level, and the next levels. */
export class RoleInfoPanel extends BasePanelComp<{ vo?: unknown; hidesRank?: boolean } | undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnUp', () => zq.proxy.role.reqRoleUp())
    this.setOnClickButton('btnRank', () => openOther('RankPage'))
  }

  override initShow(): void {
    // The ranking needs both a view that exists and an opener that doesn't hide it; without data
    // it counts as wanted.
    this.setShown('btnRank', hasView(uiidOf('RankPage')) && !this._vdata?.hidesRank)
    this.keepDrawn(this.redraw)
  }

  private redraw(): void {
    drawBasics(this, RoleVal.baseAttrType)
    drawLevelUp(this)
  }
}

// The page's prefab names the panel by this string.
register('RoleInfoPanel', RoleInfoPanel)
