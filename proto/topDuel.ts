import { schema } from './schema'

/** The state of the contest and of the player in it; only changed fields are sent. */
const standing = {
  stage: [1, 'int32?'],
  /** the state of a round: 1 before guesses, 2 while guesses are taken, 3 during its fights */
  status: [2, 'int32?'],
  /** the number of the round in the bracket: 1 for the round of 32, 6 when there is a champion; 0 before */
  type: [3, 'int32?'],
  /** the number of the round in its stage */
  sub_round: [4, 'int32?'],
  end_time: [5, 'int64?'],
  stage_end_time: [6, 'int64?'],
  /** the player's place, and his best place ever */
  order: [7, 'int32?'],
  history: [8, 'int32?'],
  score: [9, 'int32?'],
  /** the player's opponent in this round, and their battle */
  enemy_id: [10, 'int64?'],
  uuid: [11, 'string?'],
  /** the last contest that has ended */
  season: [12, 'int32?'],
  /** the stage of the match for which guesses are taken */
  guess_stage: [13, 'int32?'],
  guess_round: [14, 'int32?'],
  challenge_id: [15, 'int64?'],
  rival_id: [16, 'int64?'],
  challenge_num: [17, 'int32?'],
  rival_num: [18, 'int32?'],
  challenge_odds: [19, 'double?'],
  rival_odds: [20, 'double?'],
  /** the role on which the player has bet */
  role_id: [21, 'int64?'],
  /** the stage whose fights decide the player's guess */
  own_stage: [22, 'int32?'],
  own_round: [23, 'int32?'],
  /** the points that the player has staked on his bet; he can do so once */
  staked: [24, 'int32?'],
} as const

/** the player's guesses and their result */
const guesses = {
  /** points that the player can stake */
  prop_num: [1, 'int32?'],
  /** 1 if the player can claim a won stake */
  guess_win: [2, 'int32?'],
  /** 0 until the player has taken the points for this contest */
  init_status: [3, 'int32?'],
  data: [4, 'Top_Round_Guess[]'],
} as const

const person = {
  role_id: [1, 'int64'],
  name: [2, 'name'],
  head: [3, 'int32'],
  head_frame: [4, 'int32'],
  power: [5, 'string'],
} as const

/** A contest of many players of several servers, with groups and one champion; all others can guess. */
export const topDuel = schema(
  {
    Res_Top_State: standing,
    Res_Top_Race: { list: [1, 'Peak_Racer[]'], servers: [2, 'int32[]'] },

    /** the state of the guess, and whether its award can be claimed; absent until it is decided */
    Top_Guess_State: { key: [1, 'int32'], value: [2, 'int32?'] },
    Top_Round_Guess: { key: [1, 'int32'], value: [2, 'Top_Guess_State[]'] },
    Res_Top_Guesses: guesses,
    Top_Task: { id: [1, 'int32'], value: [2, 'int32'], is_claimed: [3, 'bool'] },
    Res_Top_Tasks: { list: [1, 'Top_Task[]'] },

    Top_Person: person,
    Top_Record: {
      from_info: [1, 'Top_Person'],
      to_info: [2, 'Top_Person'],
      /** 1: `from_info` has won; 0: there is no winner yet */
      result: [3, 'int32'],
      round: [4, 'int32'],
      uuid: [5, 'string'],
      is_guess_group: [6, 'bool'],
      /** as `type` of the contest; 0 before its bracket */
      champion_type: [7, 'int32'],
    },
    Res_Top_Records: { list: [1, 'Top_Record[]'] },
    Top_Guess_Record: {
      challenge: [1, 'Top_Person'],
      rival: [2, 'Top_Person'],
      champion_type: [3, 'int32'],
      round: [4, 'int32'],
      guess_role: [5, 'int64'],
      guess_num: [6, 'int32'],
      get: [7, 'int32'],
      result: [8, 'int32'],
      uuid: [9, 'string'],
    },
    Res_Top_Guess_Records: { list: [1, 'Top_Guess_Record[]'] },

    Res_Top_Rival: { rival: [1, 'Battle_Report_Team'] },
    Res_Top_Side: { role_id: [1, 'int64'], team: [2, 'Battle_Report_Team'] },
    Top_Winner: { order: [1, 'int32'], like: [2, 'int32'], time: [3, 'int64'], team: [4, 'Battle_Report_Team'] },
    Res_Top_Winners: { list: [1, 'Top_Winner[]'] },
    Res_Top_History_Rank: {
      order: [1, 'int32'],
      role_id: [2, 'int64'],
      score: [3, 'int64'],
      role_name: [4, 'name'],
      role_skin: [5, 'int32'],
      sex: [6, 'int32'],
      head: [7, 'int32'],
      power: [8, 'string'],
      like: [9, 'int32'],
    },
    Res_Top_Chat: { status: [1, 'int32'] },

    Req_Top_Guess: { role_id: [1, 'int64'], num: [2, 'int32'] },
    Req_Top_Player: { role_id: [1, 'int64'] },
    Req_Top_Gain: { type: [1, 'int32'] },
    Req_Top_Task: { id: [1, 'int32'] },
    /** 0 for all stages, or all rounds of one */
    Req_Top_Records: { stage: [1, 'int32'], round: [2, 'int32'] },
    Req_Top_Like: { order: [1, 'int32'] },
    Req_Top_Season: { season: [1, 'int32'] },
    Req_Top_Award: { index: [1, 'int32'] },
  },
  {
    guessTopDuel: [18301, 'Req_Top_Guess'],
    topDuelGuesses: [18302, 'Msg'],
    topDuelLog: [18304, 'Msg'],
    topDuelRival: [18305, 'Req_Top_Player'],
    ownTopDuelRank: [18306, 'Msg'],
    claimTopDuelGuess: [18307, 'Req_Top_Gain'],
    claimTopDuelTask: [18309, 'Req_Top_Task'],
    topDuelRecords: [18310, 'Req_Top_Records'],
    topDuelGuessLog: [18311, 'Msg'],
    topDuelSide: [18312, 'Req_Top_Player'],
    likeTopDuelist: [18313, 'Req_Top_Like'],
    topDuelHistory: [18315, 'Req_Top_Season'],
    claimTopDuelRound: [18316, 'Req_Top_Award'],
  },
  {
    topDuelRecord: [38301, 'Top_Record'],
    topDuelStage: [38302, 'Res_Top_State'],
    topDuelRace: [38303, 'Res_Top_Race'],
    topDuelWinners: [38304, 'Res_Peak_Upgrade'],
    ownTopDuelRank: [38306, 'Res_Top_State'],
    topDuelStep: [38308, 'Res_Top_State'],
    ownTopDuelGuess: [38309, 'Res_Top_State'],
    topDuelRival: [38311, 'Res_Top_Rival'],
    topDuelEnd: [38312, 'Res_Top_State'],
    topDuelGuessesSettled: [38313, 'Res_Top_Guesses'],
    topDuelGuessInfo: [38314, 'Res_Top_State'],
    topDuelTasks: [38316, 'Res_Top_Tasks'],
    topDuelHistory: [38317, 'Res_Top_State'],
    topDuelRecords: [38319, 'Res_Top_Records'],
    topDuelGuessLog: [38320, 'Res_Top_Guess_Records'],
    topDuelSide: [38321, 'Res_Top_Side'],
    topDuelWinnersOfLast: [38322, 'Res_Top_Winners'],
    topDuelHistoryRank: [38323, 'Res_Top_History_Rank'],
    topDuelSeason: [38324, 'Res_Top_State'],
    topDuelTalk: [38325, 'Res_Top_Chat'],
    topDuelGuesses: [38326, 'Res_Top_Guesses'],
  },
)

declare module './schema' {
  interface Parts {
    topDuel: typeof topDuel
  }
}
