/*
 * Carries the contest's traffic: server messages go into TopDuelModel or out as events for the
 * panels, and the req methods send requests. These methods return nothing; answers come back
 * through the handlers set in initEvents. Two things are held here for a while: a burst of steps,
 * which one timer turns into a single round of requests, and a flag that keeps the old winners
 * until the new ones arrive.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { GmsMgr } from '../../app/GmsMgr'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { ORDER } from '../../ranks/rules'
import { setPushTips } from './notices'
import { TopDuelModel } from './TopDuelModel'
import type { TopData } from './TopDuelStore'
import { TopDuelStatus } from './TopDuelVal'

const NOTHING = { msg: 0 }
const { TopDuelHistory } = RankEnum.Type

/** messages that only change the model's record */
const MERGED = [
  Tell.ownTopDuelRank,
  Tell.topDuelStep,
  Tell.ownTopDuelGuess,
  Tell.topDuelEnd,
  Tell.topDuelHistory,
  Tell.topDuelSeason,
  Tell.topDuelGuessesSettled,
  Tell.topDuelGuesses,
] as const

export class TopDuelProxy extends BaseProxy {
  /**
   * Raised by reqHistoryOrder and lowered by the first answer, so the rows that follow are added
   * instead of wiping each other.
   */
  private isHistoryOld = false
  /** number of steps since the last request for their data, and the timer of the next request */
  private steps = 0
  private following = ''

  private get model(): TopDuelModel {
    return TopDuelModel.ins
  }

  override initEvents(): void {
    const { model } = this
    // Records arrive one by one, and the success of the request marks the end of the batch. The
    // guess log works the same way.
    this.onMsg(Tell.topDuelRecord, (_, record) => model.log.add(record))
    this.onResActionSuc(Ask.topDuelLog, () => model.log.end())
    this.onMsg(Tell.topDuelStage, (_, body) => this.onState(body))
    this.onMsg(Tell.topDuelRace, (_, body) => model.setRaceData(body))
    this.onMsg(Tell.topDuelWinners, (_, body) => model.setUpgradeData(body))
    for (const id of MERGED) {
      this.onMsg(id, (_, body) => model.setTopDuelData(body))
    }
    this.onMsg(Tell.topDuelGuessInfo, (_, body) => {
      // The model must be filled before the event goes out, since the predict panel reads the
      // roles of the match from it.
      model.setTopDuelData(body)
      GmsMgr.dispatchEvent('UpdateTopDuelGuessInfo', body)
    })
    this.onMsg(Tell.topDuelRival, (_, body) => GmsMgr.dispatchEvent('UpdateSelfTopDuelRaceInfo', body))
    this.onMsg(Tell.topDuelTasks, (_, body) => {
      model.setTask(body)
    })
    this.onMsg(Tell.topDuelRecords, (_, body) => model.addRoundLog(body))
    this.onMsg(Tell.topDuelGuessLog, (_, { list }) => {
      for (const guess of list) {
        model.guessLog.add(guess)
      }
    })
    this.onResActionSuc(Ask.topDuelGuessLog, () => model.guessLog.end())
    this.onMsg(Tell.topDuelSide, (_, body) => GmsMgr.dispatchEvent('UpdateTopDuelGuessPlayerInfo', body))
    this.onMsg(Tell.topDuelWinnersOfLast, (_, body) => {
      // Has to come before the new winners are stored, or it would delete them too.
      this.forgetHistory()
      model.setHistoryThree(body)
    })
    this.onMsg(Tell.topDuelHistoryRank, (_, body) => this.addHistoryRow(body))
    this.onMsg(Tell.topDuelTalk, (_, { status }) => model.setChatState(status))
  }

  /** A step of the contest has begun. */
  private onState(body: TopData): void {
    const { model } = this
    model.setTopDuelData(body)
    if (body.status === TopDuelStatus.guess) {
      model.clearGuessInfo()
      this.invite(body)
    }
    model.checkOpenPushWin()
    this.steps++
    // Each step cancels the timer of the step before. If five steps arrive before it fires,
    // followSteps runs once, with the last body and a count of 5.
    zq.timer.unschedule(this.following)
    this.following = zq.timer.scheduleOnce(() => this.followSteps(body))
  }

  /** After a night all steps arrive together: requests are only sent for the last one. */
  private followSteps(last: TopData): void {
    const { steps } = this
    this.steps = 0
    this.model.reqByStageChange(last, steps)
    GmsMgr.dispatchEvent('UpdateTopDuelStatus')
    GmsMgr.dispatchEvent('ExploreActChange')
  }

  /** After a suspension several steps arrive together: a step that is over isn't announced. */
  private invite({ sub_round: round = 0, end_time = 0 }: TopData): void {
    // A step without an end_time counts as over and isn't announced.
    if (end_time > zq.timer.getServerTime()) {
      setPushTips({ stage: this.model.stage, round })
    }
  }

  private addHistoryRow(body: Parameters<TopDuelModel['updateHistoryThreeByHistoryRank']>[0]): void {
    const { order: index, role_name: name, score, like = 0, ...person } = body
    this.forgetHistory()
    this.model.updateHistoryThreeByHistoryRank(body)
    const row = { ...person, index, name, like, value: String(score % ORDER), type: TopDuelHistory }
    // Compared as text, so that ids of different types still match.
    if (String(person.role_id) === String(models.RoleModel.role_id)) {
      this.model.setOwnHistory(row)
    }
    // A row without a place above 0 stays out of the ranking, though the player's own row has been
    // kept in the model by then.
    if (index > 0) {
      models.RankModel.onResRankUser(row)
    }
  }

  // ---------------------------------------------------------------- requests

  reqGuess(role_id: number, num: number): void {
    this.sendMsg(Ask.guessTopDuel, { role_id, num })
  }

  reqGuessInfo(): void {
    this.sendMsg(Ask.topDuelGuesses, NOTHING)
  }

  reqBattleLog(): void {
    this.sendMsg(Ask.topDuelLog, NOTHING)
  }

  reqSelfRace(role_id: number): void {
    this.sendMsg(Ask.topDuelRival, { role_id })
  }

  reqSelfRank(): void {
    this.sendMsg(Ask.ownTopDuelRank, NOTHING)
  }

  reqGainGuess(type: number): void {
    this.sendMsg(Ask.claimTopDuelGuess, { type })
  }

  reqTaskAward(id: number): void {
    this.sendMsg(Ask.claimTopDuelTask, { id })
  }

  reqRoundLog(rounds: { stage: number; round: number }): void {
    this.sendMsg(Ask.topDuelRecords, rounds)
  }

  reqGuessLog(): void {
    this.sendMsg(Ask.topDuelGuessLog, NOTHING)
  }

  reqGuessEnemyInfo(role_id: number): void {
    this.sendMsg(Ask.topDuelSide, { role_id })
  }

  reqLike(order: number): void {
    const { model } = this
    if (model.checkIsLike(order)) {
      zq.module.toast('peakDuel.yidianzanguo', true)
    } else if (model.isLikeLimited) {
      zq.module.toast('peakDuel.dianzancishuyidashangxian', true)
    } else {
      this.sendMsg(Ask.likeTopDuelist, { order })
    }
  }

  reqHistoryOrder(season = this.model.prevSeason): void {
    this.isHistoryOld = true
    // Without a season no request goes out and no answer would clear the old winners, so they are
    // forgotten at once.
    if (season) {
      this.sendMsg(Ask.topDuelHistory, { season })
    } else {
      this.forgetHistory()
    }
  }

  /** Forgets the last winners when the new ones arrive. */
  private forgetHistory(): void {
    if (this.isHistoryOld) {
      this.isHistoryOld = false
      this.model.clearHistoryThree()
      models.RankModel.deleteRankDatas(RankEnum.Tag.Rank, TopDuelHistory)
    }
  }

  reqGuessAward(index: number): void {
    this.sendMsg(Ask.claimTopDuelRound, { index })
  }
}
