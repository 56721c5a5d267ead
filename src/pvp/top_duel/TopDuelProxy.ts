import { BaseProxy } from '../../app/BaseProxy'
import { GmsMgr } from '../../app/GmsMgr'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { setPushTips } from './notices'
import { TopDuelModel } from './TopDuelModel'
import type { TopData } from './TopDuelStore'
import { TopDuelStatus, TopDuelVal } from './TopDuelVal'

const NOTHING = { msg: 0 }
const { Red } = TopDuelVal
const { TopDuelHistory } = RankEnum.Type
/** above it stands what decides between equal scores */
const MILLION = 1_000_000

/** What only changes the model's record, and who hears of it besides. */
const MERGED = {
  38306: null,
  38308: 'UpdateTopDuelStage',
  38309: 'UpdateTopDuelSelfGuess',
  38312: 'TopDuelBattleEnd',
  38314: 'UpdateTopDuelGuessInfo',
  38317: 'UpdateTopDuelHistory',
  38324: 'UpdateTopDuelSeason',
} as const
const GUESSES = { 38313: 'UpdateTopDuelGuessingPointInfo', 38326: 'UpdateTopduelGuessTarget' } as const

const idsOf = <Map extends object>(map: Map) => Object.keys(map).map(Number) as unknown as (keyof Map)[]

export class TopDuelProxy extends BaseProxy {
  private get model(): TopDuelModel {
    return TopDuelModel.ins
  }

  override initEvents(): void {
    const { model } = this
    this.onMsg(38301, (_, record) => model.addLog(record))
    this.onMsg(38302, (_, body) => this.onState(body))
    this.onMsg(38303, (_, body) => model.setRaceData(body))
    this.onMsg(38304, (_, body) => {
      model.setUpgradeData(body)
      GmsMgr.dispatchEvent('UpdateRaceList')
    })
    for (const id of idsOf(MERGED)) {
      this.onMsg(id, (_, body) => this.merge(body, MERGED[id]))
    }
    for (const id of idsOf(GUESSES)) {
      this.onMsg(id, (_, body) => {
        model.setTopDuelData(body)
        model.checkRed(Red.canGuessAward)
        GmsMgr.dispatchEvent(GUESSES[id], body)
      })
    }
    this.onMsg(38311, (_, body) => GmsMgr.dispatchEvent('UpdateSelfTopDuelRaceInfo', body))
    this.onMsg(38316, (_, body) => {
      model.setTask(body)
      model.checkRed(Red.canGain)
    })
    this.onMsg(38319, (_, body) => model.addRoundLog(body))
    this.onMsg(38320, (_, body) => model.addGuessLog(body))
    this.onMsg(38321, (_, body) => GmsMgr.dispatchEvent('UpdateTopDuelGuessPlayerInfo', body))
    this.onMsg(38322, (_, body) => model.setHistoryThree(body))
    this.onMsg(38323, (_, body) => this.addHistoryRow(body))
    this.onMsg(38325, (_, { status }) => {
      model.setChatState(status)
      GmsMgr.dispatchEvent('UpdateTopduelChatState')
    })
  }

  private merge(body: TopData, event: (typeof MERGED)[keyof typeof MERGED]): void {
    this.model.setTopDuelData(body)
    this.model.checkRed()
    if (event) {
      GmsMgr.dispatchEvent(event, body)
    }
  }

  /** A step of the contest has begun. */
  private onState(body: TopData): void {
    const { model } = this
    model.setTopDuelData(body)
    model.reqByStageChange(body)
    if (body.status === TopDuelStatus.guess) {
      model.clearGuessInfo()
      this.invite(body)
    }
    model.checkOpenPushWin()
    model.checkRed()
    GmsMgr.dispatchEvent('UpdateTopDuelStatus')
    GmsMgr.dispatchEvent('ExploreActChange')
  }

  /** Several steps come at once when time was lost: only the last one is news. */
  private invite({ sub_round: round = 0, end_time = 0 }: TopData): void {
    if (end_time > zq.timer.getServerTime()) {
      setPushTips({ stage: this.model.stage, round })
    }
  }

  private addHistoryRow(body: Parameters<TopDuelModel['updateHistoryThreeByHistoryRank']>[0]): void {
    const { order: index, role_name: name, score, like = 0, ...person } = body
    this.model.updateHistoryThreeByHistoryRank(body)
    const row = { ...person, index, name, like, value: String(score % MILLION), type: TopDuelHistory }
    if (String(person.role_id) === String(models.RoleModel.role_id)) {
      this.model.setOwnHistory(row)
    }
    if (index > 0) {
      models.RankModel.onResRankUser(row)
    }
  }

  // ---------------------------------------------------------------- requests

  reqGuess(role_id: number, num: number): void {
    this.sendMsg(18301, { role_id, num })
  }

  reqGuessInfo(): void {
    this.sendMsg(18302, NOTHING)
  }

  reqBattleLog(): void {
    this.model.clearLog()
    this.sendMsg(18304, NOTHING)
  }

  reqSelfRace(role_id: number): void {
    this.sendMsg(18305, { role_id })
  }

  reqSelfRank(): void {
    this.sendMsg(18306, NOTHING)
  }

  reqGainGuess(type: number): void {
    this.sendMsg(18307, { type })
  }

  reqTaskAward(id: number): void {
    this.sendMsg(18309, { id })
  }

  reqRoundLog(rounds: { stage: number; round: number }): void {
    this.sendMsg(18310, rounds)
  }

  reqGuessLog(): void {
    this.model.clearGuessLog()
    this.sendMsg(18311, NOTHING)
  }

  reqGuessEnemyInfo(role_id: number): void {
    this.sendMsg(18312, { role_id })
  }

  reqLike(order: number): void {
    const { model } = this
    if (model.checkIsLike(order)) {
      zq.module.toast('peakDuel.yidianzanguo', true)
    } else if (model.isLikeLimited) {
      zq.module.toast('peakDuel.dianzancishuyidashangxian', true)
    } else {
      this.sendMsg(18313, { order })
    }
  }

  reqHistoryOrder(season = this.model.prevSeason): void {
    this.model.clearHistoryThree()
    models.RankModel.deleteRankDatas(RankEnum.Tag.Rank, TopDuelHistory)
    if (season) {
      this.sendMsg(18315, { season })
    }
  }

  reqGuessAward(index: number): void {
    this.sendMsg(18316, { index })
  }
}
