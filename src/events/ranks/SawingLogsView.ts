/*
 * Connects a RaceBoard to the ranking of a recurring event. RakingActPage sets the data, and
 * initShow turns them and the ranking's table rows into the plan that the board works from.
 * refresh makes the board ask again and leaves the plan as it is.
 */
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BasePanelComp, uiidOf } from '../../ui'
import { placesOf } from './loopRaces'
import { RaceBoard } from './RaceBoard'

export interface SawingLogsData {
  readonly rankType?: number
  readonly taskId?: number
  /** id of the opening condition and of the help text */
  readonly openId: string
  /** number of the event */
  readonly type: number
}

/** Shows the ranking of a recurring event. */
export class SawingLogsView extends BasePanelComp<SawingLogsData> {
  override _prefabURL = 'gui/welfare/SawingLogsView'

  override initEvents(): void {
    for (const button of ['imgTitle', 'btnHelp']) {
      this.setOnClickButton(button, () => zq.module.showHelpWin(this._vdata.openId))
    }
  }

  override initShow(): void {
    // Two numbers are in use here: type names the ranking, and event the activity whose end is
    // counted down.
    const { rankType: type = RankEnum.Type.SawingLogs, type: event } = this._vdata
    const confs = placesOf(type)
    // The first row holds the link for the whole ranking. With no rows skip is 0, so the plan gets
    // no jump and the board hides its button.
    const [{ skip = 0 } = {}] = confs
    this.updateImg('bg', `yunying33_0#bg_${type}`)
    this.updateImg('imgTitle.xbg', `yunying33_0#title_${type}`, false)
    this.get('board', RaceBoard)?.setViewData({
      type,
      title: this.localized(`rank.tab${type}`),
      // An end at 1000 and a server time of 940 leave 60 seconds.
      secondsLeft: () => models.ActLoopModel.getActTimeById(event) - zq.timer.getServerTime(),
      openAwards: (my_rank) => zq.module.open(UIID.RankAwardsWin, { my_rank, confs }),
      ...(skip > 0 && { jump: () => zq.module.openModule(`${uiidOf('ActLoopPage')}#${skip}`) }),
      ended: () => zq.module.remove(UIID.RakingActPage),
      servers: () => models.ServerModel.serverList,
      lastPlace: () => models.RankingModel.lastPlaceIn(type),
    })
  }

  refresh(): void {
    this.get('board', RaceBoard)?.ask()
  }
}

register('SawingLogsView', SawingLogsView)
