/*
 * Draws one companion in the strip with its picture, stars, level and signs. New data redraws the
 * whole cell, while the line-up mark, the badge and the selection have methods of their own that
 * can also run alone. A subclass only has to supply `screens`.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { ComStars, XListItem } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { CompanionScreens } from '../screens'

/** A companion in the strip. */
export abstract class CompanionBaseItem<V extends CompanionVO> extends XListItem<V> {
  protected abstract readonly screens: CompanionScreens<V>

  override dataChanged(): void {
    const { data, screens } = this
    if (!data) {
      return
    }
    const vo = screens.model().asOwned(data)
    const isOwned = screens.model().getVoByCode(vo.code) !== null
    // Kinds without levels lack this field; they count as level 0, and their label stays empty.
    const { level = 0 } = vo as { readonly level?: number }
    this.updateState()
    this.updateImg('imgQua', `common1#itembox_zz${vo.newQuality}`)
    this.updateImg('imgIcon', CfgUtils.getIconByCode(vo.code))
    this.updateImg('imgQuality', screens.mark(vo))
    this.get('stars', ComStars)?.setStars(vo.star)
    this.updateLabel('labLevel', isOwned && level > 0 ? level : '')
    // An owned companion shows neither sign. One that is not owned shows exactly one, depending on
    // whether it can be unlocked now.
    this.setShown('imgUnlock', !isOwned && vo.isCanUpStar(true))
    this.setShown('imgLock', !isOwned && !vo.isCanUpStar(true))
    this.updateRed()
    this.selectChange()
  }

  /** Shows a mark if the companion is in the main line-up. */
  updateState(): void {
    this.setShown('imgChuZhan', this.screens.model().getBattleByCode(this.data.code) > -1)
  }

  updateRed(): void {
    const { data: vo } = this
    const model = this.screens.model()
    const isOwned = model.getVoByCode(vo.code) !== null
    this.showGrowth(isOwned ? model.isCalled(vo.code) : vo.isCanUpStar(true), CORNER)
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }
}

const CORNER = [4, 4] as const
