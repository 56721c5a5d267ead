import { schema } from './schema'

/** the growth and gear of a partner */
const growth = {
  code: [1, 'int32'],
  star: [2, 'int32'],
  level: [3, 'int32'],
  break_level: [4, 'int32'],
  /** fetter group -> reached level */
  fetter_cids: [5, 'Int_Int[]'],
  /** skin -> its star; the first one is worn */
  dresses: [6, 'Int_Int[]'],
  refining: [7, 'int32'],
  god_level: [8, 'int32'],
  /** the skin skill that the player has chosen */
  skin_skill: [9, 'int32'],
  sub_equipments: [20, 'Equipment_Data[]'],
  artifact: [21, 'Artifact?'],
  relic: [22, 'Relic?'],
  life_case: [23, 'Life_Data?'],
  plaid: [24, 'Partner_Plaid[]'],
  souls: [25, 'Partner_Soul[]'],
  monster_souls: [26, 'Partner_Monster_Soul[]'],
} as const

/** The player's partners: their growth, looks and bonds. The types of their gear are in gear.ts. */
export const partners = schema(
  {
    Partner: {
      ...growth,
      max_hp: [10, 'string'],
      /** in ten-thousandths of the maximum; empty in modes that don't count it */
      remaining_hp: [11, 'string'],
      is_cheer: [12, 'int32'],
    },
    Partner_Plaid: { pos: [1, 'int32'], plaid: [2, 'Plaid'] },
    Partner_Soul: { index: [1, 'int32'], soul: [2, 'Soul'] },
    Partner_Monster_Soul: { pos: [1, 'int32'], monster_soul: [2, 'Monster_Soul'] },
    /** `action` as in `MsgAction` */
    Res_Partner: { action: [1, 'int32'], partner: [2, 'Partner'] },
    /** another player's partner, with the attributes that his server has calculated */
    Battle_Partner: { ...growth, pos: [40, 'int32'], attribute: [41, 'Int_String[]'] },
    Res_Rank_Partner_Info: { info: [1, 'Battle_Partner'] },
    Res_Other_Partner: { data: [1, 'Battle_Partner'] },
    /** yoke -> reached level */
    Res_Yokes: { list: [1, 'Int_Int[]'] },
    Res_Partner_Skin: { skin_id: [1, 'int32'] },
    /** partner -> 1 if the player wants to be reminded of its next sage stage */
    Res_Refining_Signs: { list: [1, 'Int_Int[]'] },
    /** `lv` -1: collected, not activated yet */
    Atlas_Entry: { code: [1, 'int32'], lv: [2, 'int32'], max_lv: [3, 'int32'] },
    Res_All_Atlas: { lv: [1, 'int32'], count: [2, 'int32'], list: [3, 'Atlas_Entry[]'] },
    Res_Atlas: { lv: [1, 'int32'], count: [2, 'int32'], entry: [3, 'Atlas_Entry'] },
    /** code -> count */
    Res_Counts: { list: [1, 'Int_Int[]'] },

    /** `type`: the ranked partner; `value`: its power */
    Res_Rank_Partner: {
      type: [1, 'int32'],
      index: [2, 'int32'],
      value: [3, 'string'],
      partner_info: [4, 'Partner'],
      role_info: [5, 'Rank_Role'],
    },
    Rank_Role: {
      role_id: [1, 'int64'],
      name: [2, 'name'],
      head: [3, 'int32'],
      head_frame: [4, 'int32'],
      refining_id: [5, 'int32'],
      title: [6, 'int32'],
    },
    Res_Rank_Type: { type: [1, 'int32'] },

    Req_Partner: { code: [1, 'int32'] },
    Req_Partner_Count: { code: [1, 'int32'], count: [2, 'int32'] },
    Req_Partners: { list: [1, 'int32[]'] },
    Req_Partner_Fetter: { code: [1, 'int32'], cid: [2, 'int32'] },
    Req_Partner_Skin: { code: [1, 'int32'], skin_id: [2, 'int32'] },
    Req_Partner_Skin_Skill: { code: [1, 'int32'], skill_id: [2, 'int32'] },
    Req_Refining_Sign: { flag: [1, 'int32'], code: [2, 'int32'] },
    Req_Yoke: { fetter_id: [1, 'int32'] },
    Req_Other_Partner: { role_id: [1, 'int64'], partner: [2, 'int32'] },
    Req_Rank_Partner_Info: { role_id: [1, 'int64'], code: [2, 'int32'] },
    Req_Reborn_Member: { formation_id: [1, 'int32'], index: [2, 'int32'] },
  },
  {
    breakPartner: [10202, 'Req_Partner'],
    levelPartner: [10203, 'Req_Partner_Count'],
    starPartner: [10204, 'Req_Partner'],
    resetPartner: [10206, 'Req_Partner'],
    removeAndResetPartner: [10210, 'Req_Reborn_Member'],
    raisePartnerFetter: [10222, 'Req_Partner_Fetter'],
    raiseYoke: [10226, 'Req_Yoke'],
    showSageSign: [10229, 'Req_Refining_Sign'],
    raiseSage: [10231, 'Req_Partner'],
    resetSage: [10233, 'Req_Partner'],
    starPartners: [10234, 'Req_Partners'],
    wearPartnerSkin: [10235, 'Req_Partner_Skin'],
    starPartnerSkin: [10240, 'Req_Partner_Skin'],
    chooseSkinSkill: [10243, 'Req_Partner_Skin_Skill'],
    raiseSkinYoke: [10244, 'Req_Yoke'],
    othersPartner: [10245, 'Req_Other_Partner'],
    raiseGodhood: [10246, 'Req_Partner'],
    raiseYokes: [10248, 'Msg'],
    levelAtlas: [11401, 'Msg'],
    claimAtlasEntry: [11402, 'Req_Partner'],
    raiseAtlasQuality: [11403, 'Req_Partner'],
    claimAtlas: [11404, 'Msg'],
    rankedPartners: [11503, 'Req_Partner'],
    rankedPartner: [11504, 'Req_Rank_Partner_Info'],
  },
  {
    partner: [30201, 'Res_Partner'],
    yokes: [30207, 'Res_Yokes'],
    partnerSkin: [30210, 'Res_Partner_Skin'],
    skinYokes: [30211, 'Res_Yokes'],
    sageSigns: [30212, 'Res_Refining_Signs'],
    othersPartner: [30245, 'Res_Other_Partner'],
    atlas: [31401, 'Res_All_Atlas'],
    atlasEntry: [31402, 'Res_Atlas'],
    atlasCounts: [31403, 'Res_Counts'],
    rankedPartner: [31505, 'Res_Rank_Partner'],
    ownRankedPartner: [31506, 'Res_Rank_Partner'],
    rankedPartnerDetails: [31507, 'Res_Rank_Partner_Info'],
    rankBegins: [31598, 'Res_Rank_Type'],
    rankEnds: [31599, 'Res_Rank_Type'],
    soulWashes: [31604, 'Res_Counts'],
  },
)

declare module './schema' {
  interface Parts {
    partners: typeof partners
  }
}
