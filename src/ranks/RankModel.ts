/*
 * Stores ranking rows by ranking number and works out the awards that a place brings. The handlers
 * at the end feed `updateRank`, which goes by the tag: rows of a full ranking are put into a list
 * by place, while the other tags keep one row for each ranking. Reading goes through
 * `getRankDatas`, where an entry in `rankRules` can supply the data instead of the stored rows.
 * Awards come from the model of an event or from the same rules.
 */
import { BaseModel } from '../app/BaseModel'
import type { ItemPair } from '../app/cfg/rows'
import { YunUtils } from '../app/events/YunUtils'
import { YunType } from '../app/events/YunyingConst'
import type { RankRow } from '../app/ranks'
import { KnownMap } from '../app/reads'
import { models, rankRules } from '../app/registry'
import { RankEnum } from './RankEnum'

const { Tag } = RankEnum

type Places = readonly (RankRow | undefined)[]

/** kind of event -> awards for a place */
const ofEvent: { readonly [kind: number]: (model: RankedEvent, place: number) => readonly ItemPair[] | undefined } = {
  // These keys also decide in `hasAwards` which events have awards.
  [YunType.rank]: (model) => model.myRankAwards,
  [YunType.Fishing]: (model, place) => model.getRankAward?.(place),
}
/** the methods of events with a ranking */
interface RankedEvent {
  readonly myRankAwards?: readonly ItemPair[]
  getRankAward?(place: number): readonly ItemPair[]
}

/** Keeps the last state of all rankings that the server has sent. */
export class RankModel extends BaseModel {
  declare static readonly ins: RankModel

  /** type of the ranking -> its rows; a place is undefined until the server has sent its row */
  private readonly lists = new KnownMap<number, Places>()
  private readonly own = new KnownMap<number, RankRow>()
  private readonly ofEvents = new KnownMap<number, RankRow>()

  updateRank(tag: number, row: RankRow): void {
    if (tag === Tag.Rank) {
      this.putInPlace(row)
    } else {
      this.mapOf(tag)?.set(row.type, row)
    }
  }

  private putInPlace(row: RankRow): void {
    // Works on a copy and stores it with `set`. If place 3 comes first, the list has length 3 with
    // places 1 and 2 undefined; a row without a place adds nothing, but the ranking then has a
    // list.
    const list = [...(this.lists.get(row.type) ?? [])]
    const { index = 0 } = row
    if (index >= 1) {
      list[index - 1] = row
    }
    this.lists.set(row.type, list)
  }

  private mapOf(tag: number): Map<number, RankRow> | undefined {
    return { [Tag.RankMine]: this.own, [Tag.RankYunYing]: this.ofEvents }[tag]
  }

  /** Returns a copy of the list of rows, or the single row of another tag. */
  getRankDatas(tag: typeof Tag.Rank, type: number): Places
  getRankDatas(tag: typeof Tag.RankMine | typeof Tag.RankYunYing, type: number): RankRow | undefined
  getRankDatas(tag: number, type: number): Places | RankRow | undefined {
    const { rows, own } = rankRules[type] ?? {}
    if (tag === Tag.Rank) {
      return [...(rows?.() ?? this.lists.get(type) ?? [])]
    }
    // A rule with `own` has the last word: if it returns nothing, the stored row is not used
    // instead.
    return own && tag === Tag.RankMine ? own() : this.mapOf(tag)?.get(type)
  }

  deleteRankDatas(tag: number, type: number): boolean {
    const map = tag === Tag.Rank ? this.lists : this.mapOf(tag)
    return map?.delete(type) ?? false
  }

  reset(): void {
    this.lists.clear()
    this.own.clear()
    this.ofEvents.clear()
  }

  clear(): void {
    this.reset()
  }

  // ---------------------------------------------------------------- what places bring

  getAwards(row: RankRow | null | undefined): readonly ItemPair[] {
    const { type = 0, index = 0 } = row ?? {}
    // A row without a place, or no row at all, brings nothing, so callers can pass the own row
    // unchecked.
    if (index < 1) {
      return []
    }
    if (RankEnum.isEvent(type)) {
      const model = models.YunModel.getModel(type) as RankedEvent | null
      // An event without a model, or of a kind not in the table, gives an empty list.
      return (model && ofEvent[YunUtils.getChildType(type)]?.(model, index)) ?? []
    }
    return rankRules[type]?.awards?.(index) ?? []
  }

  hasAwards(type: number): boolean {
    return RankEnum.isEvent(type) ? YunUtils.getChildType(type) in ofEvent : RankEnum.showsAwards(type)
  }

  // ---------------------------------------------------------------- what the server sends

  onResRankUser(row: RankRow): void {
    this.updateRank(Tag.Rank, row)
  }

  onResRankGuild(row: RankRow): void {
    this.updateRank(Tag.Rank, row)
  }

  onResRankPartner(row: RankRow): void {
    this.updateRank(Tag.Rank, row)
  }

  onResRankUserSelf(row: RankRow): void {
    // Kept apart from the list, so the player's place may lie beyond the rows sent.
    this.updateRank(Tag.RankMine, row)
  }

  onResRankGuildSelf(row: RankRow): void {
    this.updateRank(Tag.RankMine, row)
  }

  onResRankPartnerSelf(row: RankRow): void {
    this.updateRank(Tag.RankMine, row)
  }
}
