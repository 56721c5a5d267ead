import type { MessageBody } from '../../app/registry'
import { zq } from '../../app/zq'
import { ServantRequests } from '../servants/ServantRequests'
import { TreasureVal } from './TreasureVal'

/** What players ask of the server about spirit treasures, and what it tells them. */
export class SpiritTreasureRequests extends ServantRequests {
  override initEvents(): void {
    super.initEvents()
    this.onMsg(35701, (_, { list }) => this.store.setSpiritTreasureData(list))
    this.onMsg(35702, (_, body) => {
      this.store.setOwnSpiritTreasureData(body)
      this.store.spiritTreasureCanRobOrOccupTiming()
    })
    this.onMsg(35703, (_, { formation }) => zq.gms.dispatchEvent('GainFormation', formation))
    this.onMsg(35705, (_, body) => zq.gms.dispatchEvent('OnSpiritTreasureFight', body))
    this.onMsg(35707, (_, { list }) => this.store.setSpiritTreasureRecordList(list))
  }

  reqLingbaoData(type: number): void {
    if (type === TreasureVal.List.open) {
      this.store.clearSpiritTreasureData()
    }
    this.sendMsg(15701, { type })
  }

  reqOccupy(body: MessageBody<15702>): void {
    this.sendMsg(15702, body)
  }

  /** Asks who guards a treasure. */
  reqFormation(body: MessageBody<15703>): void {
    this.sendMsg(15703, body)
  }

  reqGiveUp(body: MessageBody<15704>): void {
    this.sendMsg(15704, body)
  }

  reqRob(body: MessageBody<15705>): void {
    this.sendMsg(15705, body)
  }

  reqGainAward(body: MessageBody<15706>): void {
    this.sendMsg(15706, body)
  }

  reqReport(): void {
    this.store.clearSpiritTreasureReportData()
    this.sendMsg(15707, { msg: 1 })
  }
}
