import type { ItemPair } from '../../app/cfg/rows'
import type { RankRow } from '../../app/ranks'
import { models } from '../../app/registry'
import { RankEnum } from '../../ranks/RankEnum'

/** A ranking that runs for a while, whose players like each other: what its rows and figures ask. */
export interface Race {
  /** ids of those whom the player has liked */
  readonly liked: readonly string[]
  readonly likesLeft: number
  readonly likeLimit: number
  getRankAward(place: number): readonly ItemPair[]
  /** how the value of a held place reads */
  worthOf(row: RankRow): string
  /** what a place takes that nobody holds; empty when nothing is said */
  needOf(place: number): string
  reqLike(role: string): void
}

/** `type`: the ranking; that of an event is its activity's id. */
export const raceOf = (type: number): Race =>
  RankEnum.isEvent(type) ? models.YunModel.getModel<Race>(type) : models.RankingModel.raceOf(type)
