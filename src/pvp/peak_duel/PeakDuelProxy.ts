/*
 * Connects the server's messages with PeakDuelModel and with the open views. Incoming state is
 * merged into the model, while the opponent of a match or a round goes straight to the views as an
 * event. The requests return nothing; their answers come back through the handlers set in
 * `initEvents`.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { GmsMgr } from '../../app/GmsMgr'
import { PeakDuelModel } from './PeakDuelModel'

const NOTHING = { msg: 0 }

export class PeakDuelProxy extends BaseProxy {
  override initEvents(): void {
    const model = PeakDuelModel.ins
    // Records arrive one by one; the success of the request for them marks the end of the list.
    this.onMsg(Tell.peakDuelLog, (_, record) => model.log.add(record))
    this.onResActionSuc(Ask.peakDuelLogs, () => model.log.end())
    for (const id of [
      Tell.peakDuelStage,
      Tell.ownPeakDuelRank,
      Tell.peakDuelMatch,
      Tell.peakDuelGuess,
      Tell.peakDuelCandidates,
      Tell.peakDuelEnd,
    ] as const) {
      // Each of these bodies holds a part of the same state, so one merging setter serves them
      // all.
      this.onMsg(id, (_, body) => model.setPeakDuelData(body))
    }
    this.onMsg(Tell.peakDuelRace, (_, body) => model.setRaceData(body))
    this.onMsg(Tell.peakDuelWinners, (_, body) => model.setUpgradeData(body))
    this.onMsg(Tell.peakDuelFight, (_, body) => GmsMgr.dispatchEvent('UpdatePeakDuelMatch', body))
    this.onMsg(Tell.peakDuelTries, (_, body) => {
      // The model comes first, because listeners read the new stage from it as soon as the event
      // is sent.
      model.setPeakDuelData(body)
      GmsMgr.dispatchEvent('UpdatePeakDuelStage')
    })
    this.onMsg(Tell.peakDuelRival, (_, body) => GmsMgr.dispatchEvent('UpdateSelfRaceInfo', body))
  }

  /**
   * Takes the option's number, counted from 1, not the row in the list.
   */
  reqGuess(index: number): void {
    this.sendMsg(Ask.guessPeakDuel, { index })
  }

  reqSignUp(): void {
    this.sendMsg(Ask.signUpForPeakDuel, NOTHING)
  }

  reqMatch(): void {
    this.sendMsg(Ask.fightPeakDuel, NOTHING)
  }

  reqBuy(num = 1): void {
    this.sendMsg(Ask.buyPeakDuelFights, { num })
  }

  /** @public */
  reqFinal(): void {
    this.sendMsg(Ask.peakDuelFinals, NOTHING)
  }

  reqGuessPlayers(): void {
    this.sendMsg(Ask.peakDuelCandidates, NOTHING)
  }

  reqLog(): void {
    this.sendMsg(Ask.peakDuelLogs, NOTHING)
  }

  reqSelfRace(role_id: number): void {
    this.sendMsg(Ask.peakDuelPlayer, { role_id })
  }

  reqSelfRank(): void {
    this.sendMsg(Ask.ownPeakDuelRank, NOTHING)
  }
}
