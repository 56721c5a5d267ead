/*
 * Shows the hero in a small window: level, click damage, base attributes, standing figure and the
 * level button. Numbers and figure are drawn by two separate methods, so that a redraw of the
 * numbers doesn't touch the skeleton. The drawing of attributes and button is shared with
 * RoleInfoPanel through growth.ts.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { hasView, openOther } from '../../items/otherViews'
import { BaseWinComp, uiidOf } from '../../ui'
import { RoleModel } from '../RoleModel'
import { RoleVal } from '../RoleVal'
import { drawBasics, drawLevelUp } from './growth'

/**
 * The same keys stand in info.prefab.tsx, which builds the rows. A key added there alone stays
 * hidden, and one added here alone has no row to fill.
 */
export const SHOWN = [1001, 2001, 1002, 2002, 1003] as const

/** The hero at a glance. */
export class RoleInfoWin extends BaseWinComp {
  /** the skeleton that stands there */
  private shownFigure = 0

  override initEvents(): void {
    this.setOnClickButton('btnUp', () => zq.proxy.role.reqRoleUp())
    this.setOnClickButton('btnSkin', () => openOther('RoleImagePage'))
    this.setOnClickButton('btnST', () => {
      // one rule opens all that belongs to the powers
      if (GameUtils.checkOpenLimit(uiidOf('GodtonInfoPage'), true)) {
        openOther('BeautyInfoPage')
      }
    })
    this.bindRed(RoleVal.Red.skin, undefined, 'btnSkin')
    this.bindRed(RoleVal.Red.godton, undefined, 'btnST')
  }

  override initView(): void {
    this.setShown('btnST', hasView(uiidOf('BeautyInfoPage')))
    this.keepDrawn(this.redraw)
    this.keepDrawn(this.drawFigure)
  }

  private redraw(): void {
    const { level, click_hurt } = RoleModel.ins.vo
    this.updateLabel('labLevel', this.localized('role.dengjixx', level))
    this.updateLabel('labHurt', `${this.localized('role.djsh')}：${MathUtls.toOneSimple(click_hurt)}`)
    drawBasics(this, SHOWN)
    // The small look takes a green background for a break and a yellow one for a plain level.
    drawLevelUp(this, true)
  }

  private drawFigure(): void {
    const { vo } = RoleModel.ins
    // The skeleton is added only when its id changes; otherwise each redraw would start the figure
    // anew. From 0, the first real id always differs.
    if (vo.skeletonId !== this.shownFigure) {
      this.shownFigure = vo.skeletonId
      zq.display.addSkeleton(vo.skeletonId, this.get('nodeModel'), {
        actName: 'stand',
        loop: true,
        isAutoPlay: true,
        suffix: vo.getSkinSuffix('ui'),
        tag: this._uiid,
      })
    }
  }
}
