import { Tell } from '../../proto'
import { BaseProxy } from './BaseProxy'
import { type MessageBody, models } from './registry'
import { callRoll } from './rollCall'

/** `Tag` of the rank store */
const RANK = 0
const RANK_MINE = 1

// biome-ignore lint/suspicious/noExplicitAny: bodies go on to the feature that knows them
type Body = any

/** The general proxy: views send and listen through it, and it takes the pushes of features without one. */
export class ModuleProxy extends BaseProxy {
  /** For whoever is no view; views have the same of their own. */
  reqModuleAction<Id extends number>(id: Id, body: MessageBody<Id>): void {
    this.sendMsg(id, body)
  }

  override initEvents(): void {
    this.onMsg(Tell.hatched, this.resHatchAutoAward)
    this.onMsg(Tell.hatching, this.resHatchAddAward)
    this.onMsg(Tell.mail, this.resMailInfo)
    callRoll(Tell.mail, {
      keysOf: ({ id }) => [id],
      known: () => models.MailModel.ids,
      forget: (id) => models.MailModel.forget(id),
    })
    this.onMsg(Tell.playerRank, this.resRankUser)
    this.onMsg(Tell.ownRank, this.resRankUserSelf)
    this.onMsg(Tell.guildRank, this.resRankGuild)
    this.onMsg(Tell.eventRank, this.resRankGuildSelf)
    this.onMsg(Tell.rankedPartner, this.resRankPartner)
    this.onMsg(Tell.ownRankedPartner, this.resRankPartnerSelf)
    this.onMsg(Tell.quest, this.resMainTaskInfo)
    this.onMsg(Tell.rankBegins, this.resRankBegin)
    this.onMsg(Tell.clubPicture, this.resYxqPop)
    this.onMsg(Tell.clubTasks, this.resYxqTask)
    this.onMsg(Tell.news, this.resMwlRed)
    this.onMsg(Tell.timeTrace, this.resTimeTrac)
  }

  private resHatchAutoAward(_: string, body: Body): void {
    models.HatchModel.setupAutoAward(body.data ?? [])
  }

  private resHatchAddAward(_: string, body: Body): void {
    models.HatchModel.onAddAutoAward(body)
  }

  private resMailInfo(_: string, body: Body): void {
    models.MailModel.updateMailInfo(body)
  }

  private resRankUser(_: string, body: Body): void {
    models.RankModel.onResRankUser(body)
  }

  private resRankUserSelf(_: string, body: Body): void {
    models.RankModel.onResRankUserSelf(body)
  }

  private resRankGuild(_: string, body: Body): void {
    models.RankModel.onResRankGuild(body)
  }

  private resRankGuildSelf(_: string, body: Body): void {
    models.RankModel.onResRankGuildSelf(body)
  }

  private resRankPartner(_: string, body: Body): void {
    models.RankModel.onResRankPartner(body)
  }

  private resRankPartnerSelf(_: string, body: Body): void {
    models.RankModel.onResRankPartnerSelf(body)
  }

  private resMainTaskInfo(_: string, body: Body): void {
    models.MainTaskModel.updateTaskInfo(body)
  }

  /** A ranking is about to be sent afresh. */
  private resRankBegin(_: string, body: { type: number }): void {
    models.RankModel.deleteRankDatas(RANK, body.type)
    models.RankModel.deleteRankDatas(RANK_MINE, body.type)
  }

  private resYxqPop(_: string, body: Body): void {
    models.WxClubModel.setYxqPopMsg(body)
  }

  private resYxqTask(_: string, body: Body): void {
    models.WxClubModel.resTaskData(body)
  }

  private resMwlRed(_: string, body: Body): void {
    models.MwlModel.resMwlRed(body)
  }

  private resTimeTrac(_: string, body: Body): void {
    models.TimeTracModel.onResData(body)
  }
}
