import { schema } from './schema'

/** The endless idle battle: its stages, its income, and the income while the player was away. */
export const explore = schema(
  {
    Explore_Wave: {
      id: [1, 'int32'],
      /** the number of the wave in its stage, from 1 */
      cid: [2, 'int32'],
      fight: [3, 'int32'],
      /** 0 monsters, 1 a boss, 2 eggs */
      type: [4, 'int32'],
      reward: [5, 'Int_Int[]'],
    },
    Res_Explore_Cfg: { cfg: [1, 'Explore_Wave[]'] },
    Explore_Fight: {
      id: [1, 'int32'],
      /** code -> slot */
      formation: [2, 'Int_Int[]'],
      attribute: [3, 'Int_String[]'],
      /** by slot; values are JSON */
      special: [4, 'Int_String[]'],
      enemy_skill: [5, 'Int_String[]'],
      enemy_skin: [6, 'Int_Int[]'],
      level: [7, 'int32?'],
      star: [8, 'int32?'],
      break_level: [9, 'int32?'],
      power: [10, 'string?'],
      name: [11, 'name?'],
      head_id: [12, 'int32?'],
      round: [13, 'int32?'],
      condition: [14, 'int32?'],
      empty_combat: [15, 'int32?'],
      prewar_guide: [16, 'int32[]'],
      postwar_guide: [17, 'int32?'],
      appear: [18, 'int32?'],
    },
    Res_Explore_Fights: { cfg: [1, 'Explore_Fight[]'] },

    Req_Explore_Result: {
      verify_data: [1, 'Verify_Data'],
      damage: [2, 'string'],
      n_damage: [3, 'string'],
      click_cnt: [4, 'int32'],
      s_damage: [5, 'string'],
      show_power: [6, 'string'],
      click_damage: [7, 'string'],
      pos_hp: [8, 'Int_String[]'],
    },
    /** claims the idle income, or the award of a passed stage */
    Req_Explore_Claim: { id: [1, 'int32?'], msg: [2, 'int32?'] },
    Req_Time_Trace: { hour: [1, 'int32'] },
    /** the stages and things that a number of hours gives */
    Time_Trace_Offer: { hour: [1, 'int32'], passage: [2, 'int32'], award: [3, 'Int_String[]'] },
    Res_Time_Trace: { left_hour: [1, 'int32'], used_hour: [2, 'int32'], awards: [3, 'Time_Trace_Offer[]'] },
    Req_Amass: { cnt: [1, 'int32'] },
    Req_Explore_Pool: { pool_id: [1, 'int32'] },
    /** the lottery of passed stages; a pool is empty until it is hatched */
    Res_Explore_Lottery: {
      id: [1, 'int32'],
      pool_a: [2, 'Int_String[]'],
      pool_b: [3, 'Int_String[]'],
      pool_c: [4, 'Int_String[]'],
    },
    Req_Explore_Torch: { id: [1, 'int32'], num: [2, 'int32'] },
    Req_Explore_Compose: { cnt: [1, 'int32'] },
    Req_Explore_Hunt: { quick: [1, 'int32'] },
    /** a request without content */
    Req_Explore_Plain: {},

    /** the result of a time without the player */
    Res_Explore_Offline_Ret: {
      before: [1, 'int32'],
      after: [2, 'int32'],
      before_order: [3, 'int32'],
      after_order: [4, 'int32'],
      /** effect ids of the bosses that were beaten */
      boss: [5, 'int32[]'],
      awards: [6, 'Int_String[]'],
      offline_time: [7, 'int32'],
    },
    Explore_Hunt_Awards: { key: [1, 'int32'], value: [2, 'Int_String[]'] },
    Res_Explore_Hunt: {
      type_awards: [1, 'Explore_Hunt_Awards[]'],
      step: [2, 'Int_Int[]'],
      nums: [3, 'Int_Int[]'],
      rank: [4, 'int32?'],
    },
    /** resource -> amount per second */
    Res_Explore_Income: { award: [1, 'Int_String[]'] },
    Res_Explore_Store: { reward: [1, 'Int_String[]'], drop: [2, 'Int_String[]'] },
    Explore_Friend: {
      role_id: [1, 'int64'],
      name: [2, 'name'],
      head: [3, 'int32'],
      head_frame: [4, 'int32'],
    },
    /** a place for a friend who came by the player's invitation; empty if there is none yet */
    Explore_Clock_Slot: { role_info: [1, 'Explore_Friend?'] },
    /** a factor of the enemies' HP */
    Res_Explore_Bless: { blood_weaken: [1, 'double?'] },
    Res_Explore_Clock_Slots: { slots: [1, 'Explore_Clock_Slot[]'] },
  },
  {
    claimIdleIncome: [10601, 'Msg'],
    beginWave: [10602, 'Msg'],
    endWave: [10603, 'Req_Explore_Result'],
    claimStageAward: [10605, 'Req_Explore_Claim'],
    lightTorch: [10606, 'Req_Explore_Torch'],
    buyTorches: [10607, 'Req_Explore_Torch'],
    composeTorch: [10608, 'Req_Explore_Compose'],
    idleStore: [10611, 'Req_Explore_Plain'],
    gatherSpirit: [12701, 'Req_Amass'],
    hatchPassAward: [15801, 'Req_Explore_Pool'],
    claimPassAward: [15802, 'Req_Explore_Pool'],
    traceTime: [17501, 'Req_Time_Trace'],
    timeTrace: [17502, 'Msg'],
    claimHunt: [18601, 'Req_Explore_Hunt'],
    payHuntWithCoupons: [18602, 'Req_Explore_Plain'],
    hunts: [18603, 'Req_Explore_Plain'],
  },
  {
    wavesRestart: [30601, 'Msg'],
    awayBattle: [30608, 'Res_Explore_Offline_Ret'],
    idleIncome: [30609, 'Res_Explore_Income'],
    idleClock: [30610, 'Res_Explore_Clock_Slots'],
    idleStore: [30611, 'Res_Explore_Store'],
    idleBlessing: [30699, 'Res_Explore_Bless'],
    gatheredSpirit: [32701, 'Res_Award'],
    passAwards: [35801, 'Res_Explore_Lottery'],
    timeTrace: [37502, 'Res_Time_Trace'],
    hunts: [38601, 'Res_Explore_Hunt'],
    huntResult: [38602, 'Res_Explore_Offline_Ret'],
    stageFights: [50018, 'Res_Explore_Fights'],
    stageWave: [50019, 'Res_Explore_Cfg'],
  },
)

declare module './schema' {
  interface Parts {
    explore: typeof explore
  }
}
