import { schema } from './schema'

/** Trials and the old gods: the client ends these fights, and the server repeats them. */
export const trials = schema(
  {
    /** `id`: the stronghold */
    Req_Trial_Fight: { chapter_id: [1, 'int32'], id: [2, 'int32'], verify_data: [3, 'Verify_Data'] },
    /** claims all awards for stars of a chapter that are due */
    Req_Trial_Award: { id: [1, 'int32'], key: [2, 'int32'] },
    /** chapter -> its stars, one bit each */
    Res_Trial_Stars: { data: [1, 'Int_Int[]'] },

    Req_God_Fight: { hard: [1, 'int32'], verify_data: [2, 'Verify_Data'] },
    Res_God: {
      id: [1, 'int32'],
      /** the greatest damage in one fight */
      my_hurt: [2, 'string'],
      rank: [3, 'int32'],
      /** the time at which it ends */
      left_time: [4, 'int64'],
      /** damage -> not 0 if its chest was given */
      award_state: [5, 'Int_Int[]'],
      /** the number of fights so far */
      vit: [6, 'int32'],
    },
    Req_Season_God_Fight: { verify_data: [1, 'Verify_Data'] },
    Req_Season_God_Tries: { num: [1, 'int32'] },

    /** the data of the last of three fights */
    Req_Law_Fight: { verify_data: [1, 'Verify_Data'] },
    /** exchanges the places of two line-ups */
    Req_Law_Swap: { from: [1, 'int32'], to: [2, 'int32'] },
    Res_Law_Period: { id: [1, 'int32'] },
  },
  {
    ancientGod: [11001, 'Msg'],
    fightAncientGod: [11002, 'Req_God_Fight'],
    seasonGodPlaces: [16401, 'Msg'],
    fightSeasonGod: [16402, 'Req_Season_God_Fight'],
    buySeasonGodTries: [16403, 'Req_Season_God_Tries'],
    endTrialFight: [16601, 'Req_Trial_Fight'],
    sweepTrials: [16602, 'Msg'],
    claimTrialStars: [16603, 'Req_Trial_Award'],
    endLawFight: [20201, 'Req_Law_Fight'],
    swapLawTeams: [20202, 'Req_Law_Swap'],
  },
  {
    ancientGod: [31001, 'Res_God'],
    trialStars: [36601, 'Res_Trial_Stars'],
    trialStarsOfChapter: [36602, 'Int_Int'],
    lawPeriod: [40201, 'Res_Law_Period'],
  },
)

declare module './schema' {
  interface Parts {
    trials: typeof trials
  }
}
