/*
 * Four requests and four server messages for leaderboards, all requests with one body and all
 * answers with one row type. A message holds a single row, so a board of ten places takes ten
 * messages. No field may be missing: what doesn't apply to a row arrives as 0, "" or an empty
 * list.
 */
import { schema } from './schema'

/** Leaderboards. Rows of partners are in partners.ts. */
export const ranks = schema(
  {
    Rank_Row: {
      type: [1, 'int32'],
      /** the place, from 1; 0 if the player isn't ranked */
      index: [2, 'int32'],
      value: [3, 'string'],
      second_value: [4, 'int32'],
      name: [5, 'name'],
      role_id: [6, 'int64'],
      level: [7, 'int32'],
      power: [8, 'string'],
      head: [9, 'int32'],
      head_frame: [10, 'int32'],
      title: [11, 'int32'],
      refining_id: [12, 'int32'],
      /** the hero's */
      code: [13, 'int32'],
      role_skin: [14, 'int32'],
      sex: [15, 'int32'],
      guild_id: [16, 'int64'],
      guild_name: [17, 'name'],
      guild_power: [18, 'string'],
      leader_name: [19, 'name'],
      flag: [20, 'int32'],
      flag_sign: [21, 'int32'],
      /** the badge of the arenas */
      ext: [22, 'int32'],
      params: [23, 'Int_Int[]'],
      server_id: [24, 'int32'],
      like: [25, 'int32'],
      server_nid: [26, 'int32'],
    },
    Req_Rank: { type: [1, 'int32'] },
  },
  {
    ranking: [11501, 'Req_Rank'],
    guildRanking: [11502, 'Req_Rank'],
    eventRanking: [11505, 'Req_Rank'],
    ownRank: [11506, 'Req_Rank'],
  },
  {
    playerRank: [31501, 'Rank_Row'],
    ownRank: [31502, 'Rank_Row'],
    guildRank: [31503, 'Rank_Row'],
    eventRank: [31504, 'Rank_Row'],
  },
)

/**
 * Interfaces of one name merge, so this adds the tables to `Parts`, from which the compiler
 * derives the message names and bodies.
 */
declare module './schema' {
  interface Parts {
    ranks: typeof ranks
  }
}
