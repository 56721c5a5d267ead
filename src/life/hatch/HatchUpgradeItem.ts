/*
 * Draws one row of hatching rates, with the rate now, the rate at another level and an optional
 * arrow. Each row carries plain rates and those after the first charge, and drawRates picks
 * between them. It is registered by name on import.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ONCE, playEffect, uiidOf, XListItem } from '../../ui'
import type { RateRow } from './rates'

const CHANGED = 50101003

/** Shows the chance of a kind of award, now and at another level. */
export class HatchUpgradeItem extends XListItem<RateRow> {
  override initEvents(): void {
    this.setOnClickButton('imgUnlock', () => zq.module.open(uiidOf('FirstRechargePage')))
  }

  override dataChanged(): void {
    const { colorIdx, color, lab0, isBuyFirst, isAnim, showSC, curValue = 0, arrow = 0, isSuc, isLast } = this.data
    // The two windows use different image sets: index 3 gives number 05 in the success window and
    // 01 in the other.
    this.updateImg('imgBg', isSuc ? `hatch4#img_fhdb_0${colorIdx + 2}` : `hatch1#img_fhdb_0${colorIdx - 2}`)
    this.updateLabel('lab0', { text: lab0, colour: color })
    this.setShown('imgNext', !isLast)
    this.setShown('lab2', !isLast)
    // With an animation the plain rates are drawn first, so that the effect's callback can visibly
    // replace them with the higher ones.
    this.drawRates(isBuyFirst && !isAnim)
    if (isAnim) {
      playEffect(this, [CHANGED, this.get('skeNode')], () => this.drawRates(true), ONCE)
    }
    // The lock shows only on a row marked for the offer whose current rate is 0; a missing
    // curValue counts as 0.
    this.setShown('imgUnlock', !!showSC && curValue === 0 && !isBuyFirst)
    this.setShown('imgArr', arrow !== 0)
    this.updateImg('imgArr', arrow === 0 ? '' : `common1#img_shengjiang0${arrow > 0 ? 1 : 2}`)
  }

  private drawRates(hasCharged: boolean): void {
    const { lab1, lab2, lab1s, lab2s, color: colour } = this.data
    this.updateLabel('lab1', { text: hasCharged ? lab1s : lab1, colour })
    this.updateLabel('lab2', { text: hasCharged ? lab2s : lab2, colour })
  }
}

register('HatchUpgradeItem', HatchUpgradeItem)
