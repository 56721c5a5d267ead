/*
 * Fills a ready-made ranking board with the title, time left and awards of the event's first
 * ranking, and asks it for fresh data when a shown window resumes. Title and help text both come
 * from rankings[0], so an empty list gives a blank title and no help window.
 */
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { RaceBoard } from '../../events/ranks/RaceBoard'
import './FishingModelItem'
import { FishingPanel } from './FishingPanel'
import './FishRankItem'

/** Shows the fishing ranking of both servers. */
export class FishingRankPanel extends FishingPanel {
  override initEvents(): void {
    this.setOnClickButton('imgTitle', this.openHelp)
  }

  override initShow(): void {
    const { actId: type, actModel: model } = this
    this.board?.setViewData({
      type,
      title: model.rankings[0]?.dec_title ?? '',
      // Passed as a function, so the board can read the current time left whenever it needs it.
      secondsLeft: () => models.YunModel.getActLeftTime(type),
      openAwards: (my_rank) => zq.module.open(UIID.RankAwardsYunYingWin, { my_rank, confs: model.rankings, model }),
    })
  }

  private get board(): RaceBoard | null {
    return this.get('board', RaceBoard)
  }

  override onResume(): void {
    super.onResume()
    if (this.isShow) {
      this.board?.ask()
    }
  }

  override openHelp(): void {
    const { dec } = this.actModel.rankings[0] ?? {}
    if (dec) {
      zq.module.open(UIID.HelpWin, { name: this.getHelpName(), dec })
    }
  }
}
