/*
 * Maps three ranking views to functions that build their lists of sample data anew at each call.
 */
import type { Samples } from '../samples'
import { RankEnum } from './RankEnum'

const { Type } = RankEnum

export const samples: Samples = {
  RankPage: () => [
    undefined,
    { tabIdx: 1 },
    { ranks: [Type.Cuilian, Type.GuildWar] },
    { ranks: [Type.GuildCombat] },
    { ranks: [Type.GuildFreeGuild] },
    { ranks: [Type.TopDuelHistory] },
  ],
  RankWin: () => [{ ranks: [Type.Combat] }, { ranks: [Type.TrialTower] }],
  // Both cases, rank 2 and rank 0, get the areas [1, 1], [2, 2], [3, 3] and [4, 10], one for each
  // entry of `confs`.
  RankGuildAwardsWin: () =>
    [2, 0].map((my_rank) => ({
      my_rank,
      area: [1, 2, 3, 4].map((from) => [from, from === 4 ? 10 : from] as const),
      confs: [50, 30, 20, 10].map((count) => ({
        rank_award: [
          [20001002, count],
          [20110003, count],
        ] as const,
      })),
    })),
}
