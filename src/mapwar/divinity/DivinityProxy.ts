/*
 * Passes the server's messages about the war on to the shared `DivinityModel` and keeps no state
 * itself. Views read the results from the model.
 */
import { Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { DivinityModel } from './DivinityModel'

export class DivinityProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.divinitySeason, (_, season) => DivinityModel.ins.setSeasonDate(season))
    this.onMsg(Tell.divinityPlace, (_, place) => DivinityModel.ins.setPosInfo(place))
    this.onMsg(Tell.ownDivinityPlace, (_, own) => DivinityModel.ins.setOwnInfo(own))
    // `true` drops the logs and the last fight's place too, not just the places and their holders.
    this.onMsg(Tell.divinitySeasonOver, () => DivinityModel.ins.clearData(true))
    this.onMsg(Tell.divinityLog, (_, logs) => DivinityModel.ins.setLogInfo(logs))
    this.onMsg(Tell.placeLost, (_, { pos_id }) => DivinityModel.ins.setLossPosition(pos_id))
    this.onMsg(Tell.divinityHistory, (_, history) => DivinityModel.ins.setHistoryInfo(history))
  }
}
