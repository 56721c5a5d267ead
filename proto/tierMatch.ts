import { schema } from './schema'

/** Matches of three teams against three, with a rating that rises and falls. */
export const tierMatch = schema(
  {
    Req_Dws_Fight: { msg: [1, 'int32'], verify_data: [2, 'Verify_Data?'] },
    Req_Dws_Target_Award: { msg: [1, 'int32'] },
    Req_Dws_Pass_Award: { msg: [1, 'int32'] },
    /** 1: the player opens the match's page, 0: he closes it */
    Req_Dws_View_Operation: { op: [1, 'int32'] },
    Req_Dws_Buy_Times: { msg: [1, 'int32'] },
    /** the teams' places in the order of the fights, from 1 */
    Req_Dws_Change_Team: { team_a: [1, 'int32'], team_b: [2, 'int32'] },
    /** a digit for each team, the first team last; 1 hides the team */
    Req_Dws_Hide_Team: { team_id: [1, 'string'] },

    Res_Dws_Battle_Log: {
      result: [1, 'int32'],
      /** 1: the player has attacked */
      report_type: [2, 'int32'],
      time: [3, 'int64'],
      name: [4, 'name'],
      head: [5, 'int32'],
      head_frame: [6, 'int32'],
      id: [7, 'int64'],
      bot: [8, 'int32'],
      /** places before and after the fight */
      from_order: [9, 'int32'],
      to_order: [10, 'int32'],
      /** battle logs, as a list in a text */
      uid: [11, 'string'],
    },
    Res_Dws_Rating_Change: { last_rating: [1, 'int32'], rating: [2, 'int32'] },
    Res_Dws_Rating_Inherit: { orig_rating: [1, 'int32'], rating: [2, 'int32'] },
    /** `id` "0": there is no opponent */
    Res_Dws_Match_Data: { id: [1, 'string'], hide: [2, 'string'], rating: [3, 'int32'] },
    Res_Dws_Match_Team: { team_order: [1, 'int32'], team: [2, 'Battle_Report_Team'] },
  },
  {
    joinTierMatch: [20001, 'Msg'],
    tierLog: [20002, 'Msg'],
    findTierRival: [20003, 'Msg'],
    swapTierTeams: [20004, 'Req_Dws_Change_Team'],
    hideTierTeam: [20005, 'Req_Dws_Hide_Team'],
    fightTierRival: [20006, 'Req_Dws_Fight'],
    claimTierTarget: [20007, 'Req_Dws_Target_Award'],
    claimTierPass: [20008, 'Req_Dws_Pass_Award'],
    watchTierMatch: [20009, 'Req_Dws_View_Operation'],
    buyTierMatch: [20010, 'Req_Dws_Buy_Times'],
  },
  {
    tierLog: [40001, 'Res_Dws_Battle_Log'],
    tierGrade: [40002, 'Res_Dws_Rating_Change'],
    tierGradeInherited: [40003, 'Res_Dws_Rating_Inherit'],
    tierRival: [40004, 'Res_Dws_Match_Data'],
    tierRivalTeam: [40005, 'Res_Dws_Match_Team'],
  },
)

declare module './schema' {
  interface Parts {
    tierMatch: typeof tierMatch
  }
}
