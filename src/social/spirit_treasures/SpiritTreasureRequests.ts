/*
 * Sends the requests about treasures and passes the server's messages on. Lists and the player's
 * own treasures go into the store, while guards and fight results are not stored here but
 * announced as events, so a window that waits for one must be listening when it comes.
 */
import { Ask, Tell } from '../../../proto'
import type { MessageBody } from '../../app/registry'
import { zq } from '../../app/zq'
import { ServantRequests } from '../servants/ServantRequests'
import { TreasureVal } from './TreasureVal'

/** Requests about spirit treasures, and the server's messages about them. */
export class SpiritTreasureRequests extends ServantRequests {
  override initEvents(): void {
    super.initEvents()
    this.onMsg(Tell.spiritTreasures, (_, { list }) => this.store.setSpiritTreasureData(list))
    this.onMsg(Tell.ownSpiritTreasures, (_, body) => {
      // The store must be filled first, since the timer is set from the end_time that has just
      // been saved.
      this.store.setOwnSpiritTreasureData(body)
      this.store.spiritTreasureCanRobOrOccupTiming()
    })
    this.onMsg(Tell.spiritTreasureTeam, (_, { formation }) => zq.gms.dispatchEvent('GainFormation', formation))
    this.onMsg(Tell.spiritTreasureFight, (_, body) => this.showFight('OnSpiritTreasureFight', 'fight.isSettled', body))
    this.onMsg(Tell.spiritTreasureRecords, (_, { list }) => this.store.setSpiritTreasureRecordList(list))
  }

  reqLingbaoData(type: number): void {
    // Only opening empties the list: knowsTreasures stays false until the answer arrives, so old
    // entries aren't drawn as new ones. The end of a period needs no clearing here, because the
    // store's timer does it before calling.
    if (type === TreasureVal.List.open) {
      this.store.clearSpiritTreasureData()
    }
    this.sendMsg(Ask.spiritTreasures, { type })
  }

  reqOccupy(body: MessageBody<typeof Ask.occupySpiritTreasure>): void {
    this.sendMsg(Ask.occupySpiritTreasure, body)
  }

  /** Requests the line-up that guards a treasure. */
  reqFormation(body: MessageBody<typeof Ask.spiritTreasureTeam>): void {
    this.sendMsg(Ask.spiritTreasureTeam, body)
  }

  reqGiveUp(body: MessageBody<typeof Ask.leaveSpiritTreasure>): void {
    this.sendMsg(Ask.leaveSpiritTreasure, body)
  }

  reqRob(body: MessageBody<typeof Ask.robSpiritTreasure>): void {
    this.sendMsg(Ask.robSpiritTreasure, body)
  }

  reqGainAward(body: MessageBody<typeof Ask.harvestSpiritTreasure>): void {
    this.sendMsg(Ask.harvestSpiritTreasure, body)
  }

  reqReport(): void {
    this.sendMsg(Ask.spiritTreasureRecords, { msg: 1 })
  }
}
