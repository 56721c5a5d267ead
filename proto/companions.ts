/*
 * Gives four kinds of companions their records, requests and pushes. Requests that need only a
 * code, a code with a count, or a slot in a line-up share the `Req_Companion` types, so a change
 * to one of these reaches several kinds at once. The ids separate them: 133xx is for powers, 178xx
 * for fairies, and 187xx for matrices and treasures together. Pushes such as `Res_Fairy` wrap a
 * record as a nested message, which `Protocol` fills with defaults if the bytes lack it. `Int_Int`
 * and `Msg` come from the core part, which the same `Protocol` must be given.
 */
import { schema } from './schema'

/** Divine powers, fairies, matrices and precious treasures. */
export const companions = schema(
  {
    /** a divine power */
    Couple: {
      code: [1, 'int32'],
      level_id: [2, 'int32'],
      star: [3, 'int32'],
      rule_level: [4, 'int32'],
    },
    Res_Couple: { couple: [1, 'Couple'] },
    Res_Couple_Fetters: { fetters: [1, 'Int_Int[]'] },
    Fairy: {
      code: [1, 'int32'],
      level: [2, 'int32'],
      break_level: [3, 'int32'],
      star: [4, 'int32'],
      talents: [5, 'Int_Int[]'],
      /** place in the order -> skill */
      skills: [6, 'Int_Int[]'],
    },
    Res_Fairy: { fairy: [1, 'Fairy'] },
    Res_Fairy_Fetters: { fetter_ids: [1, 'Int_Int[]'] },
    Matrix: { code: [1, 'int32'], star: [2, 'int32'] },
    Res_Matrix: { matrix: [1, 'Matrix'] },
    Precious: {
      code: [1, 'int32'],
      level: [2, 'int32'],
      star: [3, 'int32'],
      tasks: [4, 'int64'],
      day_tasks: [5, 'int32'],
    },
    Res_Precious: { precious: [1, 'Precious'] },
    Res_Precious_Atlas: { lv: [1, 'int32'], count: [2, 'int32'] },

    Req_Companion: { code: [1, 'int32'] },
    Req_Companion_Count: { code: [1, 'int32'], count: [2, 'int32'] },
    Req_Couple_Inherit: { code: [1, 'int32'], old_code: [2, 'int32'] },
    Req_Couple_Fetter: { fetter_id: [1, 'int32'], star: [2, 'int32'] },
    /** puts a companion into a slot of a line-up */
    Req_Companion_Join: { code: [1, 'int32'], index: [2, 'int32'], formation_id: [3, 'int32'] },
    Req_Companion_Exit: { index: [1, 'int32'], formation_id: [2, 'int32'] },
    Req_Couple_Change_Pos: { first_pos: [1, 'int32'], second_pos: [2, 'int32'], formation_id: [3, 'int32'] },
    Req_Companion_Change_Pos: { first_index: [1, 'int32'], second_index: [2, 'int32'], formation_id: [3, 'int32'] },
    Req_Fairy_Skill_Order: { code: [1, 'int32'], first_index: [2, 'int32'], second_index: [3, 'int32'] },
    Req_Fairy_Talent: { talent_id: [1, 'int32'] },
  },
  {
    levelPower: [13301, 'Req_Companion_Count'],
    starPower: [13302, 'Req_Companion'],
    resetPower: [13303, 'Req_Companion'],
    inheritPower: [13304, 'Req_Couple_Inherit'],
    raisePowerFetter: [13305, 'Req_Couple_Fetter'],
    breakPower: [13306, 'Req_Companion'],
    addPower: [13307, 'Req_Companion_Join'],
    removePower: [13308, 'Req_Companion_Exit'],
    removeAndResetPower: [13309, 'Req_Companion_Exit'],
    replacePower: [13310, 'Req_Companion_Join'],
    swapPowers: [13311, 'Req_Couple_Change_Pos'],
    levelPowerLaw: [13312, 'Req_Companion_Count'],
    breakPowerLaw: [13313, 'Req_Companion'],
    levelFairy: [17801, 'Req_Companion_Count'],
    breakFairy: [17802, 'Req_Companion'],
    starFairy: [17803, 'Req_Companion'],
    resetFairy: [17804, 'Req_Companion'],
    addFairy: [17806, 'Req_Companion_Join'],
    removeFairy: [17807, 'Req_Companion_Exit'],
    replaceFairy: [17809, 'Req_Companion_Join'],
    swapFairies: [17810, 'Req_Companion_Change_Pos'],
    orderFairySkills: [17811, 'Req_Fairy_Skill_Order'],
    raiseFairyTalent: [17812, 'Req_Fairy_Talent'],
    raiseFairyTalents: [17813, 'Req_Companion'],
    resetMatrix: [18703, 'Req_Companion'],
    starMatrix: [18704, 'Req_Companion'],
    addMatrix: [18705, 'Req_Companion_Join'],
    removeMatrix: [18706, 'Req_Companion_Exit'],
    replaceMatrix: [18708, 'Req_Companion_Join'],
    swapMatrices: [18709, 'Req_Companion_Change_Pos'],
    levelPrecious: [18710, 'Req_Companion_Count'],
    starPrecious: [18711, 'Req_Companion'],
    claimPreciousEntry: [18712, 'Req_Companion'],
    levelPreciousAtlas: [18713, 'Msg'],
  },
  {
    power: [33301, 'Res_Couple'],
    powerFetters: [33302, 'Res_Couple_Fetters'],
    powersLinedUp: [33303, 'Msg'],
    fairy: [37801, 'Res_Fairy'],
    fairyFetters: [37802, 'Res_Fairy_Fetters'],
    fairiesLinedUp: [37803, 'Msg'],
    matrix: [38701, 'Res_Matrix'],
    precious: [38702, 'Res_Precious'],
    matricesLinedUp: [38703, 'Msg'],
    preciousAtlas: [38704, 'Res_Precious_Atlas'],
  },
)

/**
 * The entry informs the compiler only. At run time `Protocol` knows just the parts in the array
 * that its constructor gets, so a new part needs both: this entry for its types, and a place in
 * that array for its tables and ids.
 */
declare module './schema' {
  interface Parts {
    /**
     * `typeof` takes the type from the constant above, so a message or field that is added or
     * renamed there changes here too, and no second list has to be kept in step.
     */
    companions: typeof companions
  }
}
