import { models, shared } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { type BaseViewComp, XButton } from '../../ui'

/** The ad that a window offers: "btnAd" on "adNode", with a line that tells the gain, or when the next ad is available. */
export class WatchOffer {
  private isOffered = false

  constructor(
    private readonly view: BaseViewComp,
    private readonly type: number,
    /** text key for the gain of one ad */
    private readonly gain = 'explore.ad_get',
    /** the message for a tap while the next ad isn't available: a tip, or a text that takes the time */
    private readonly wait: number | string = Tip.adsCoolDown,
  ) {}

  private get info() {
    return models.AdModel.getAdInfo(this.type)
  }

  listen(): void {
    this.view.setOnClickButton('btnAd', () => this.onTap())
  }

  show(): void {
    this.isOffered = shared.SdkUtils?.adEnable() ?? false
    this.view.setShown('adNode', this.isOffered)
    this.view.keepDrawn(this.draw)
  }

  /** Also runs every second, because the time until the next ad changes. */
  readonly draw = (): void => {
    if (!this.isOffered) {
      return
    }
    const { view, info } = this
    const { leftTimes, totalTimes, canWatch } = info
    view
      .get('btnAd', XButton)
      ?.setBtnLabel(view.localized('explore.ad_times', [Math.max(0, leftTimes), totalTimes]))
      .setGrayScale(!canWatch)
    view.updateLabel('labAdTips', this.hint())
  }

  private hint(): string {
    const { leftTimes, canWatch, countDownTime } = this.info
    if (canWatch) {
      return this.view.localized(this.gain)
    }
    return leftTimes > 0
      ? this.view.localized('explore.ad_wait', [DateUtils.getFormatBySecond(countDownTime)])
      : this.view.localized('explore.ad_out')
  }

  private onTap(): void {
    if (this.info.canWatch) {
      models.AdModel.watch(this.type)
    } else {
      models.AdModel.sayWhyNot(this.type, this.wait)
    }
  }
}
