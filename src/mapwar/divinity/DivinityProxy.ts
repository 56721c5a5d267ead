import { BaseProxy } from '../../app/BaseProxy'
import { DivinityModel } from './DivinityModel'

export class DivinityProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(38001, (_, season) => DivinityModel.ins.setSeasonDate(season))
    this.onMsg(38003, (_, place) => DivinityModel.ins.setPosInfo(place))
    this.onMsg(38004, (_, own) => DivinityModel.ins.setOwnInfo(own))
    this.onMsg(38005, () => DivinityModel.ins.clearData(true))
    this.onMsg(38009, (_, logs) => DivinityModel.ins.setLogInfo(logs))
    this.onMsg(38010, (_, { pos_id }) => DivinityModel.ins.setLossPosition(pos_id))
    this.onMsg(38011, (_, history) => DivinityModel.ins.setHistoryInfo(history))
  }
}
