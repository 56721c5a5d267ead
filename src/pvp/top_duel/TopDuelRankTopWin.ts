/*
 * Shows the first three winners as portraits, with the date of their contest. Opening the window
 * stores a mark for the previous season, asks the server for the history, and hands drawWinners to
 * keepDrawn, which draws from the winners held in TopDuelModel. The portrait item only replaces
 * the way its base class shows a figure.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { storage } from '../../framework'
import { BaseWinComp } from '../../ui'
import { resultKey } from './PushWindows'
import { TopDuelHallItem } from './TopDuelHallPanel'
import { TopDuelModel } from './TopDuelModel'
import { PLACES } from './TopDuelVal'

/** Shows the winners of the last contest once. */
export class TopDuelRankTopWin extends BaseWinComp<undefined> {
  override initView(): void {
    storage.set(resultKey(TopDuelModel.ins.prevSeason), 1)
    zq.proxy.topDuel.reqHistoryOrder()
    this.keepDrawn(this.drawWinners)
  }

  private drawWinners(): void {
    const { historyThree } = TopDuelModel.ins
    for (const place of PLACES) {
      // Winners are sorted by place, so place 1 reads index 0; a missing winner passes undefined.
      this.get(`rankNode${place}`, TopDuelTopItem)?.setViewData(historyThree[place - 1])
    }
    const [first] = historyThree
    if (first) {
      // The time is in seconds, while the formatter is given milliseconds.
      const day = DateUtils.formatTime(first.time * 1000, 'YYYY-MM-DD')
      this.updateLabel('labDate', this.localized('peakDuel.bisaishijian', [day]))
    }
  }
}

/** The same player as a portrait. */
export class TopDuelTopItem extends TopDuelHallItem {
  protected override showFigure(): void {
    const { team } = this._vdata ?? {}
    const { dresses = [], sex = 1 } = team?.lead ?? {}
    // Without a team the image name is empty; a team without dresses uses code 0.
    this.updateImg('imgFigure', team ? CfgUtils.getClothHalfByCode(dresses[0]?.key ?? 0, sex, '_f') : '', false)
  }
}

register('TopDuelTopItem', TopDuelTopItem)
