import { schema } from './schema'

/** The state of the contest and of the player in it; only changed fields are sent. */
const standing = {
  stage: [1, 'int32?'],
  stage_end_time: [2, 'int64?'],
  end_time: [3, 'int64?'],
  /** the state of a round: 2 before its fights, 1 while they can be watched */
  status: [4, 'int32?'],
  /** the number of the round: 1 for the round of 64, 7 when there is a champion */
  type: [5, 'int32?'],
  /** the player's place in the qualification, and his points */
  order: [6, 'int32?'],
  score: [7, 'int32?'],
  match_times: [8, 'int32?'],
  buy_times: [9, 'int32?'],
  /** the player's guess */
  index: [10, 'int32?'],
  /** the player's opponent in this round, and their battle */
  rival: [11, 'int64?'],
  uuid: [12, 'string?'],
} as const

/** A contest of 64 players of several servers for one champion. */
export const peakDuel = schema(
  {
    Res_Peak_State: standing,
    Peak_Candidate: {
      role_id: [1, 'int64'],
      name: [2, 'name'],
      head: [3, 'int32'],
      order: [4, 'int32'],
      power: [5, 'string'],
    },
    Res_Peak_Candidates: { list: [1, 'Peak_Candidate[]'] },
    Peak_Racer: {
      role_id: [1, 'int64'],
      name: [2, 'name'],
      head: [3, 'int32'],
      power: [4, 'string'],
      skin: [5, 'int32'],
      sex: [6, 'int32'],
    },
    Res_Peak_Race: { list: [1, 'Peak_Racer[]'] },
    Res_Peak_Upgrade: { type: [1, 'int32'], role_list: [2, 'int64[]'], report_list: [3, 'string[]'] },
    Res_Peak_Match: {
      rival_team: [1, 'Battle_Report_Team'],
      rival_score: [2, 'int32'],
      seed: [3, 'int32'],
      /** changes by the match: the player's points, and his opponent's */
      extend: [4, 'int32[]'],
    },
    Res_Peak_Rival: { rival: [1, 'Battle_Report_Team'] },
    Peak_Fighter: { role_id: [1, 'int64'], name: [2, 'name'], power: [3, 'string'] },
    Res_Peak_Log: {
      uuid: [1, 'string'],
      time: [2, 'int64'],
      result: [3, 'int32'],
      /** 64 for a match of the qualification */
      champion_type: [4, 'int32'],
      from_info: [5, 'Peak_Fighter'],
      to_info: [6, 'Peak_Fighter'],
      from_rank: [7, 'int32'],
      to_rank: [8, 'int32'],
    },

    Req_Peak_Guess: { index: [1, 'int32'] },
    Req_Peak_Buy: { num: [1, 'int32'] },
    Req_Peak_Player: { role_id: [1, 'int64'] },
  },
  {
    guessPeakDuel: [16701, 'Req_Peak_Guess'],
    signUpForPeakDuel: [16702, 'Msg'],
    fightPeakDuel: [16703, 'Msg'],
    buyPeakDuelFights: [16704, 'Req_Peak_Buy'],
    peakDuelFinals: [16705, 'Msg'],
    peakDuelCandidates: [16706, 'Msg'],
    peakDuelLogs: [16707, 'Msg'],
    peakDuelPlayer: [16708, 'Req_Peak_Player'],
    ownPeakDuelRank: [16709, 'Msg'],
  },
  {
    peakDuelLog: [36701, 'Res_Peak_Log'],
    peakDuelStage: [36702, 'Res_Peak_State'],
    peakDuelRace: [36703, 'Res_Peak_Race'],
    peakDuelWinners: [36704, 'Res_Peak_Upgrade'],
    peakDuelFight: [36705, 'Res_Peak_Match'],
    ownPeakDuelRank: [36706, 'Res_Peak_State'],
    peakDuelMatch: [36707, 'Res_Peak_State'],
    peakDuelTries: [36708, 'Res_Peak_State'],
    peakDuelGuess: [36709, 'Res_Peak_State'],
    peakDuelCandidates: [36710, 'Res_Peak_Candidates'],
    peakDuelRival: [36711, 'Res_Peak_Rival'],
    peakDuelEnd: [36712, 'Res_Peak_State'],
  },
)

declare module './schema' {
  interface Parts {
    peakDuel: typeof peakDuel
  }
}
