import { Tell } from '../../proto'
import { BaseProxy } from './BaseProxy'
import { type MessageBody, models } from './registry'
import { callRoll } from './rollCall'

/** `Tag` of the rank store */
const RANK = 0
const RANK_MINE = 1

/** The general proxy: views send and listen through it, and it takes the pushes of features without one. */
export class ModuleProxy extends BaseProxy {
  /** For callers that are no views; views have the same method. */
  reqModuleAction<Id extends number>(id: Id, body: MessageBody<Id>): void {
    this.sendMsg(id, body)
  }

  override initEvents(): void {
    this.onMsg(Tell.hatched, (_, body) => models.HatchModel.setupAutoAward(body.data ?? []))
    this.onMsg(Tell.hatching, (_, body) => models.HatchModel.onAddAutoAward(body))
    this.onMsg(Tell.mail, (_, body) => models.MailModel.updateMailInfo(body))
    callRoll(Tell.mail, {
      keysOf: ({ id }) => [id],
      known: () => models.MailModel.ids,
      forget: (id) => models.MailModel.forget(id),
    })
    this.onMsg(Tell.playerRank, (_, body) => models.RankModel.onResRankUser(body))
    this.onMsg(Tell.ownRank, (_, body) => models.RankModel.onResRankUserSelf(body))
    this.onMsg(Tell.guildRank, (_, body) => models.RankModel.onResRankGuild(body))
    this.onMsg(Tell.eventRank, (_, body) => models.RankModel.onResRankGuildSelf(body))
    this.onMsg(Tell.rankedPartner, (_, body) => models.RankModel.onResRankPartner(body))
    this.onMsg(Tell.ownRankedPartner, (_, body) => models.RankModel.onResRankPartnerSelf(body))
    this.onMsg(Tell.quest, (_, body) => models.MainTaskModel.updateTaskInfo(body))
    this.onMsg(Tell.rankBegins, this.resRankBegin)
    this.onMsg(Tell.clubPicture, (_, body) => models.WxClubModel.setYxqPopMsg(body))
    this.onMsg(Tell.clubTasks, (_, body) => models.WxClubModel.resTaskData(body))
    this.onMsg(Tell.news, (_, body) => models.MwlModel.resMwlRed(body))
    this.onMsg(Tell.timeTrace, (_, body) => models.TimeTracModel.onResData(body))
  }

  /** A ranking is about to be sent afresh. */
  private resRankBegin(_: string, body: { type: number }): void {
    models.RankModel.deleteRankDatas(RANK, body.type)
    models.RankModel.deleteRankDatas(RANK_MINE, body.type)
  }
}
