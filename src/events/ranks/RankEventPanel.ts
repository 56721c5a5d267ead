/*
 * Connects a RaceBoard to one event. When shown, the panel reports the player's place to the
 * server and then gives the board a plan made of the event's texts, time left, awards and last
 * place. From there the board requests and draws the ranking by itself; coming back to the panel
 * only makes it ask again.
 */
import { YunUtils } from '../../app/events/YunUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { YunBasePanel } from '../YunBasePanel'
import { RaceBoard } from './RaceBoard'
import type { RankEventModel } from './RankEventModel'

const OPENED = 2

/** Shows the ranking of an event. */
export class RankEventPanel extends YunBasePanel<RankEventModel> {
  override initEvents(): void {
    this.setOnClickButton('imgTitle', this.openHelp)
    this.setShown('btnHelp', !!this.actModel.about.dec)
  }

  override initShow(): void {
    // Without an own row the key is undefined, and the action goes out without a place.
    const { index: key } = models.RankModel.getRankDatas(RankEnum.Tag.RankMine, this.actId) ?? {}
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: OPENED, key })
    const { actId: type, actModel: model } = this
    const { about } = model
    this.board?.setViewData({
      type,
      title: about.dec_title ?? '',
      secondsLeft: () => models.YunModel.getActLeftTime(type),
      openAwards: (my_rank) => zq.module.open(UIID.RankAwardsYunYingWin, { my_rank, confs: model.rankings, model }),
      ...(about.skip && { jump: () => zq.module.open(Number(about.skip)) }),
      // Read when the board calls it, so it gives the place known at that moment and not the one
      // at opening.
      lastPlace: () => model.lastPlace,
    })
  }

  private get board(): RaceBoard | null {
    return this.get('board', RaceBoard)
  }

  override updateBg(): void {
    // The child type selects the sheet and the activity's id the picture: child type 33 leads to
    // yunying33_0.
    const name = `yunying${YunUtils.getChildType(this.actId)}_0`
    this.updateImg('bg', `${name}#bg_${this.actId}`)
    this.updateImg('imgTitle.xbg', `${name}#title_${this.actId}`, false)
  }

  override openHelp(): void {
    const { dec } = this.actModel.about
    // An event without a description has no help, so a tap on the title does nothing.
    if (dec) {
      zq.module.open(UIID.HelpWin, { name: this.getHelpName(), dec })
    }
  }

  override onResume(): void {
    super.onResume()
    if (this.isShow) {
      this.board?.ask()
    }
  }
}

export class ChongBanRankPanel extends RankEventPanel {}
export class Yunying33View extends RankEventPanel {}
