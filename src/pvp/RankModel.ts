/*
 * Collects the rows of rank lists, which arrive one per message. The handlers append under a key
 * of tag and type, so type 3 fills `0_3` and `1_3`. Nothing here replaces old rows: call
 * `deleteRankDatas` before a list is sent again, or its rows appear twice.
 */
import { BaseModel } from '../app/BaseModel'

export interface RankPush {
  type: number
}

export class RankModel extends BaseModel {
  declare static readonly ins: RankModel

  /** tag (0 all rows, 1 the own one) and rank type -> what the server sent */
  private readonly rows = new Map<string, RankPush[]>()

  deleteRankDatas(tag: number, type: number): void {
    this.rows.delete(`${tag}_${type}`)
  }

  getRankDatas(tag: number, type: number): readonly RankPush[] {
    return this.rows.get(`${tag}_${type}`) ?? []
  }

  private add(tag: number, body: RankPush): void {
    // A new array is stored, so a list that was handed out earlier doesn't grow.
    this.rows.set(`${tag}_${body.type}`, [...this.getRankDatas(tag, body.type), body])
  }

  onResRankUser(body: RankPush): void {
    this.add(0, body)
  }

  onResRankUserSelf(body: RankPush): void {
    this.add(1, body)
  }

  onResRankGuild(body: RankPush): void {
    this.add(0, body)
  }

  onResRankGuildSelf(body: RankPush): void {
    this.add(1, body)
  }

  onResRankPartner(body: RankPush): void {
    this.add(0, body)
  }

  onResRankPartnerSelf(body: RankPush): void {
    this.add(1, body)
  }
}
