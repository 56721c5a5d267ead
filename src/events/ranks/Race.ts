import type { ItemPair } from '../../app/cfg/rows'
import type { RankRow } from '../../app/ranks'
import { models } from '../../app/registry'
import { RankEnum } from '../../ranks/RankEnum'

/** A ranking for a limited time, in which players can like each other. */
export interface Race {
  /** ids of the players that the player has liked */
  readonly liked: readonly string[]
  readonly likesLeft: number
  readonly likeLimit: number
  getRankAward(place: number): readonly ItemPair[]
  /** gives the value of a ranked player as text */
  worthOf(row: RankRow): string
  /** gives the condition of a place that is still free; empty for none */
  needOf(place: number): string
  reqLike(role: string): void
}

/** Gives the ranking of a type. The type of an event's ranking is the id of its activity. */
export const raceOf = (type: number): Race =>
  RankEnum.isEvent(type) ? models.YunModel.getModel<Race>(type) : models.RankingModel.raceOf(type)
