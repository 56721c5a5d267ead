import { schema } from './schema'

/** The fishing contest. Other requests for it are event actions. */
export const fishing = schema(
  {
    /** the player at a position, and his partner who fishes there */
    Fishing_Place: {
      idx: [1, 'int32'],
      role_id: [2, 'int64'],
      server_id: [3, 'int32'],
      server_nid: [4, 'int32'],
      role_name: [5, 'name'],
      power: [6, 'string'],
      code: [7, 'int32'],
      yishou_skin: [8, 'int32'],
      role_skin: [9, 'int32'],
      mount: [10, 'int32'],
      back_decoration: [11, 'int32'],
    },
    Fishing_Area: { id: [1, 'int32'], grounds: [2, 'Int_Int[]'] },
    Fishing_Fish: { id: [1, 'int32'], perfect: [2, 'int32'], order: [3, 'int32'] },
    Res_Fishing_Ground: {
      id: [1, 'int32'],
      fishery_id: [2, 'int32'],
      area: [3, 'int32'],
      place: [4, 'Fishing_Place[]'],
    },
    Res_Fishing_Grounds: { id: [1, 'int32'], areas: [2, 'Fishing_Area[]'] },
    /** reports a caught fish at a position */
    Res_Fishing_Catch: { id: [1, 'int32'], key: [2, 'int32'], value: [3, 'int32'] },
    /** the player may fight for a position; without a line-up it was free */
    Res_Fishing_Fight: {
      id: [1, 'int32'],
      key: [2, 'int32'],
      /** the position is protected until then */
      time: [3, 'int64?'],
      formation: [4, 'Battle_Report_Team?'],
    },
    Res_Fishing_Package: { id: [1, 'int32'], role_id: [2, 'int64'], fish: [3, 'Fishing_Fish?'] },
    /** catches while the player was away: the better ones, and all */
    Res_Fishing_Away: { id: [1, 'int32?'], record: [2, 'Int_Int[]'], count: [3, 'Int_Int[]'] },
    Req_Fishing_Rank: { id: [1, 'int32'], fish: [2, 'int32'] },
    Res_Fishing_Rank: {
      id: [1, 'int32?'],
      /** the fish */
      type: [2, 'int32'],
      order: [3, 'int32'],
      perfect: [4, 'int32'],
      role_id: [5, 'int64'],
      server_nid: [6, 'int32'],
      name: [7, 'name'],
      head: [8, 'int32'],
      head_fram: [9, 'int32'],
      fish_level: [10, 'int32'],
    },
  },
  {
    anglers: [11507, 'Req_Fishing_Rank'],
  },
  {
    anglers: [31508, 'Res_Fishing_Rank'],
    fishingGround: [40401, 'Res_Fishing_Ground'],
    fishingGrounds: [40402, 'Res_Fishing_Grounds'],
    fishingCatch: [40403, 'Res_Fishing_Catch'],
    fishingFight: [40404, 'Res_Fishing_Fight'],
    fishingCreel: [40405, 'Res_Fishing_Package'],
    fishingAway: [40406, 'Res_Fishing_Away'],
  },
)

declare module './schema' {
  interface Parts {
    fishing: typeof fishing
  }
}
