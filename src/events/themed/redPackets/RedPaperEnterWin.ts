/*
 * Shows the dates, daily hours and possible awards of the event, and opens the window of the
 * packets. The limit for the day and the hours are checked only at the tap, so the button can be
 * pressed at other times and then gives the reason.
 */
import { models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { YunBasePanel } from '../../YunBasePanel'
import { previewOf } from './preview'
import { type RedPaperModel, RedPaperVal } from './RedPaperModel'

const PATTERN = 'MM月DD日 hh:mm:ss'
/**
 * The opening data counts in seconds, perhaps as a string, while the formatter takes milliseconds:
 * '60' becomes 60000.
 */
const timeOf = (seconds: number | string): string => DateUtils.formatTime(Number(seconds) * 1000, PATTERN)

/** Opens the red packets, which fall on every day of the event. */
export class RedPaperEnterWin extends YunBasePanel<RedPaperModel> {
  override initEvents(): void {
    this.setOnClickButton('btnJump', this.onJump)
  }

  override initShow(): void {
    const { actId, actModel } = this
    actModel.setRedPaperAutoPop()
    const { start_time = 0, end_time = 0 } = models.YunModel.getActOpenData(actId) ?? {}
    this.updateRichText('labTime1', `每日开启：${actModel.getTimeDec()}`)
    this.updateLabel('labTime', `活动时间：${timeOf(start_time)}-${timeOf(end_time)}`)
    this.updateXList('listAward', previewOf(actModel))
    this.bindRed(this.setRedId(RedPaperVal.Red.red), undefined, 'btnJump')
  }

  private onJump(): void {
    const { actId, actModel } = this
    // A spent day is reported first, whatever the hour.
    if (actModel.isSpent) {
      zq.module.toast('act.yilinqucishu', true)
    } else if (actModel.isOpen(actId, true)) {
      zq.module.open(UIID.RedPaperWin, { actId })
    }
  }
}
