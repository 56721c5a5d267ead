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
    this.onMsg(30301, this.resHatchAutoAward)
    this.onMsg(30302, this.resHatchAddAward)
    this.onMsg(31101, this.resMailInfo)
    callRoll(31101, {
      keysOf: ({ id }) => [id],
      known: () => models.MailModel.ids,
      forget: (id) => models.MailModel.forget(id),
    })
    this.onMsg(31501, this.resRankUser)
    this.onMsg(31502, this.resRankUserSelf)
    this.onMsg(31503, this.resRankGuild)
    this.onMsg(31504, this.resRankGuildSelf)
    this.onMsg(31505, this.resRankPartner)
    this.onMsg(31506, this.resRankPartnerSelf)
    this.onMsg(33701, this.resMainTaskInfo)
    this.onMsg(31598, this.resRankBegin)
    this.onMsg(37099, this.resYxqPop)
    this.onMsg(37003, this.resYxqTask)
    this.onMsg(37001, this.resMwlRed)
    this.onMsg(37502, this.resTimeTrac)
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
