import { BaseProxy } from '../../app/BaseProxy'
import { GmsMgr } from '../../app/GmsMgr'
import { PeakDuelModel } from './PeakDuelModel'

const NOTHING = { msg: 0 }

export class PeakDuelProxy extends BaseProxy {
  override initEvents(): void {
    const model = PeakDuelModel.ins
    this.onMsg(36701, (_, record) => model.addLog(record))
    for (const id of [36702, 36706, 36707, 36709, 36710, 36712] as const) {
      this.onMsg(id, (_, body) => model.setPeakDuelData(body))
    }
    this.onMsg(36703, (_, body) => model.setRaceData(body))
    this.onMsg(36704, (_, body) => model.setUpgradeData(body))
    this.onMsg(36705, (_, body) => GmsMgr.dispatchEvent('UpdatePeakDuelMatch', body))
    this.onMsg(36708, (_, body) => {
      model.setPeakDuelData(body)
      GmsMgr.dispatchEvent('UpdatePeakDuelStage')
    })
    this.onMsg(36711, (_, body) => GmsMgr.dispatchEvent('UpdateSelfRaceInfo', body))
  }

  reqGuess(index: number): void {
    this.sendMsg(16701, { index })
  }

  reqSignUp(): void {
    this.sendMsg(16702, NOTHING)
  }

  reqMatch(): void {
    this.sendMsg(16703, NOTHING)
  }

  reqBuy(num = 1): void {
    this.sendMsg(16704, { num })
  }

  reqFinal(): void {
    this.sendMsg(16705, NOTHING)
  }

  reqGuessPlayers(): void {
    this.sendMsg(16706, NOTHING)
  }

  reqLog(): void {
    PeakDuelModel.ins.clearLog()
    this.sendMsg(16707, NOTHING)
  }

  reqSelfRace(role_id: number): void {
    this.sendMsg(16708, { role_id })
  }

  reqSelfRank(): void {
    this.sendMsg(16709, NOTHING)
  }
}
