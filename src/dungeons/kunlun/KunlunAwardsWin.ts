/*
 * Sets the daily award of the highest won floor against the next one that differs, and claims
 * today's. Both rows are worked out from KunlunModel's progress on each drawing, and the button's
 * look and its press depend on the same isDayDue.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BaseWinComp, XButton } from '../../ui'
import { hasFloor, lastOf, nextDailyAward } from './floors'
import { KunlunModel } from './KunlunModel'
import type { PointRow } from './tables'

const CLAIM = Ask.claimKunlunDay

/** Shows the daily award, and the next floor that raises it. */
export class KunlunAwardsWin extends BaseWinComp<undefined> {
  private readonly model = KunlunModel.ins

  override initEvents(): void {
    this.setOnClickButton('btnGet', this.claim)
  }

  override initView(): void {
    this.keepDrawn(this.drawDay)
  }

  private drawDay(): void {
    const { progress, isDayDue } = this.model
    const own = progress > 0 ? lastOf(progress) : undefined
    // Without a won floor the goal is floor 1. Otherwise floors with an equal award are skipped.
    const next = own ? nextDailyAward(own) : lastOf(1)
    this.showAward('Curr', own)
    this.showAward('Next', next)
    this.setShown('imgArrow', !!own && !!next)
    this.get('btnGet', XButton)?.setGrayScale(!isDayDue).showRed(isDayDue)
  }

  private showAward(which: 'Curr' | 'Next', row: PointRow | undefined): void {
    this.setShown(`node${which}`, !!row)
    if (row) {
      this.updateLabel(`lab${which}`, `${this.localized('copy.ceng', [row.id])}${this.localized('common.jl')}`)
      this.updateXList(`list${which}`, GameUtils.createProps(row.every_award ?? []))
    }
  }

  private claim(): void {
    // Has to come before isDayDue, which is also false without a won floor and would lead to the
    // text for an award already taken.
    if (!hasFloor(this.model.progress)) {
      zq.module.toast('kunlun.day_prompt1', true)
    } else if (this.model.isDayDue) {
      this.reqModuleAction(CLAIM, {})
    } else {
      zq.module.toast(Tip.alreadyTaken)
    }
  }
}
