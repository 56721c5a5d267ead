import { schema } from './schema'

/** Treasures that players hold until they are ripe, and rob from each other. */
export const spiritTreasures = schema(
  {
    Spirit_Treasure: {
      /** kind of treasure */
      id: [1, 'int32'],
      /** the id of this treasure; empty for a kind of which the player holds none */
      uiq_id: [2, 'string'],
      /** the player who holds it; 0 if there is none */
      occupy_role_id: [3, 'int64'],
      /** the time at which it began to grow */
      last_award_time: [4, 'int64'],
      /** the line-up that guards it; sent only to its holder */
      formation_id: [5, 'int32'],
    },
    Spirit_Treasure_Entry: {
      data: [1, 'Spirit_Treasure'],
      power: [2, 'string'],
      role_name: [3, 'name'],
      guild_id: [4, 'int64'],
    },
    Spirit_Treasure_Fighter: {
      role_id: [1, 'int64'],
      name: [2, 'name'],
      head: [3, 'int32'],
      head_frame: [4, 'int32'],
      title: [5, 'int32'],
      power: [6, 'string'],
    },
    Spirit_Treasure_Record: {
      id: [1, 'int32'],
      uiq_id: [2, 'string'],
      dt: [3, 'string'],
      /** 1: the challenger has won */
      result: [4, 'int32'],
      /** 1: revenge */
      fight_type: [5, 'int32'],
      from_info: [6, 'Spirit_Treasure_Fighter'],
      to_info: [7, 'Spirit_Treasure_Fighter'],
      /** 1: the loser can still take revenge */
      revenge_status: [8, 'int32'],
      uuid: [9, 'string'],
    },

    /** 1: the list opens, 2: the period has ended, 3: the list closes */
    Req_Spirit_Treasures: { type: [1, 'int32'] },
    Req_Spirit_Treasure_Occupy: { uiq_id: [1, 'string'], formation_id: [2, 'int32'] },
    Req_Spirit_Treasure: { uiq_id: [1, 'string'] },
    /** `fight_type`: 0 robbery, 1 revenge */
    Req_Spirit_Treasure_Rob: { uiq_id: [1, 'string'], formation_id: [2, 'int32'], fight_type: [3, 'int32'] },
    /** `type`: 0 ripe, 1 paid for before it is ripe */
    Req_Spirit_Treasure_Harvest: { uiq_id: [1, 'string'], type: [2, 'int32'] },

    Res_Spirit_Treasures: { list: [1, 'Spirit_Treasure_Entry[]'] },
    Res_Own_Spirit_Treasures: {
      /** kind -> harvests of today */
      award_times: [1, 'Int_Int[]'],
      data: [2, 'Spirit_Treasure[]'],
      end_time: [3, 'int64'],
      /** 0: the mode isn't open to this player yet */
      match_status: [4, 'int32'],
    },
    Res_Spirit_Treasure_Team: { formation: [1, 'Battle_Report_Team'] },
    Res_Spirit_Treasure_Fight: { formation: [1, 'Battle_Report_Team'], begin_seed: [2, 'int32'] },
    Res_Spirit_Treasure_Records: { list: [1, 'Spirit_Treasure_Record[]'] },
  },
  {
    spiritTreasures: [15701, 'Req_Spirit_Treasures'],
    occupySpiritTreasure: [15702, 'Req_Spirit_Treasure_Occupy'],
    spiritTreasureTeam: [15703, 'Req_Spirit_Treasure'],
    leaveSpiritTreasure: [15704, 'Req_Spirit_Treasure'],
    robSpiritTreasure: [15705, 'Req_Spirit_Treasure_Rob'],
    harvestSpiritTreasure: [15706, 'Req_Spirit_Treasure_Harvest'],
    spiritTreasureRecords: [15707, 'Msg'],
  },
  {
    spiritTreasures: [35701, 'Res_Spirit_Treasures'],
    ownSpiritTreasures: [35702, 'Res_Own_Spirit_Treasures'],
    spiritTreasureTeam: [35703, 'Res_Spirit_Treasure_Team'],
    spiritTreasureFight: [35705, 'Res_Spirit_Treasure_Fight'],
    spiritTreasureRecords: [35707, 'Res_Spirit_Treasure_Records'],
  },
)

declare module './schema' {
  interface Parts {
    spiritTreasures: typeof spiritTreasures
  }
}
