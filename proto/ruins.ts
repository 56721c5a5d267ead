import { schema } from './schema'

/** The ancient ruins, which have several layers. */
export const ruins = schema(
  {
    Res_Taigu_Data: {
      layer: [1, 'int32'],
      /** the player's place */
      lattice_id: [2, 'int32'],
      history_lattice_id: [3, 'int32[]'],
      /** lattice -> its event */
      pass_event: [4, 'Int_Int[]'],
      /** 200000 + lattice * 10 + slot -> goods of its trader */
      goods_list: [5, 'Int_Int[]'],
      /** buffs that the player has, and buffs from which he can choose one */
      skill_id: [6, 'int32[]'],
      choose_skill_list: [7, 'int32[]'],
      /** layers whose award was claimed */
      awards: [8, 'int32[]'],
      /** the stage whose income decides the amounts of the awards */
      pass_id: [9, 'int32'],
      /** above 0: fights may be skipped */
      is_clearance: [10, 'int32'],
    },
    Res_Taigu_Lattice: {
      lattice_id: [1, 'int32'],
      team: [2, 'Battle_Report_Team?'],
      fight_id: [3, 'int32'],
      assist_partners: [4, 'Battle_Report_Unit[]'],
    },
    Res_Taigu_Fight: {
      lattice_id: [1, 'int32'],
      /** buff -> the position in the line-up whose unit has its skill in this fight */
      rand_skill: [2, 'Int_Int[]'],
      begin_seed: [3, 'int32'],
      awards: [4, 'Int_String[]'],
    },
    Req_Taigu_Id: { id: [1, 'int32'] },
    Req_Taigu_Goods: { id: [1, 'int32'], shop_index: [2, 'int32'] },
    Req_Taigu_Partner: { id: [1, 'int32'], num: [2, 'int32'] },
  },
  {
    fightInRuins: [12302, 'Req_Taigu_Id'],
    chooseRuinsBuff: [12304, 'Req_Taigu_Id'],
    reviveInRuins: [12305, 'Req_Taigu_Id'],
    buyRuinsRevival: [12306, 'Msg'],
    tradeInRuins: [12307, 'Req_Taigu_Goods'],
    goDeeper: [12308, 'Msg'],
    ruins: [12310, 'Msg'],
    claimRuinsLayer: [12311, 'Msg'],
    chooseRuinsHelper: [12312, 'Req_Taigu_Partner'],
  },
  {
    ruins: [32301, 'Res_Taigu_Data'],
    ruinsLattice: [32302, 'Res_Taigu_Lattice'],
    ruinsFight: [32303, 'Res_Taigu_Fight'],
  },
)

declare module './schema' {
  interface Parts {
    ruins: typeof ruins
  }
}
