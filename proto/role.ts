import { schema } from './schema'

export const role = schema(
  {
    /** the player's hero */
    Role: {
      role_id: [1, 'int64?'],
      name: [2, 'name?'],
      sex: [3, 'int32?'],
      head: [4, 'int32?'],
      head_frame: [5, 'int32?'],
      title: [6, 'int32?'],
      /** the occupation */
      code: [7, 'int32?'],
      level: [8, 'int32?'],
      break_level: [9, 'int32?'],
      refining_level: [10, 'int32?'],
      refining_break_level: [11, 'int32?'],
      job: [12, 'int32?'],
      click_hurt: [13, 'string?'],
      /** looks: code and star; the first one of each list is worn */
      dresses: [14, 'Int_Int[]'],
      horses: [15, 'Int_Int[]'],
      wings: [16, 'Int_Int[]'],
      explore_bg: [17, 'int32?'],
      farm_bg: [18, 'int32?'],
      calling_card: [19, 'int32?'],
      max_hp: [20, 'string?'],
      /** in ten-thousandths; empty in modes that don't count it */
      remaining_hp: [21, 'string?'],
      artifact: [22, 'Artifact?'],
    },
    Res_Role_Info: { info: [1, 'Role'], regist_time: [2, 'int64?'], login_day: [3, 'int32?'] },
    Res_Collection: { uid: [1, 'int32'], expiration_time: [2, 'int64'] },
    Req_Role_Count: { count: [1, 'int32'] },
    Req_Role_Uid: { uid: [1, 'int32'] },
    Req_Role_Id: { id: [1, 'int32'] },
    Req_Role_Cid: { cid: [1, 'int32'] },
    Req_Role_Code: { code: [1, 'int32'] },
    Req_Role_Type: { type: [1, 'int32'] },
    /** the change: 1 name, 2 a worn look, 3 sex */
    Req_Role_Change: { type: [1, 'int32'], param: [2, 'string'] },
    /** one type for two requests: a look to ask for again, or levels of the rider */
    Req_Role_Look: { uid: [1, 'int32?'], count: [2, 'int32?'] },
    /** the rider to mount; without it the hero dismounts */
    Req_Role_Ride: { code: [1, 'int32?'], msg: [2, 'int32?'] },
  },
  {
    levelHero: [11701, 'Req_Role_Count'],
    breakHero: [11702, 'Msg'],
    unlockLook: [11703, 'Req_Role_Uid'],
    wearLook: [11704, 'Req_Role_Uid'],
    changeAppearance: [11706, 'Req_Role_Change'],
    refineRealm: [11708, 'Req_Role_Count'],
    breakRealm: [11709, 'Req_Role_Type'],
    changeOccupation: [11710, 'Req_Role_Id'],
    wearHeroArtifact: [11712, 'Req_Role_Cid'],
    takeOffHeroArtifact: [11713, 'Req_Role_Cid'],
    claimRealmAward: [11714, 'Req_Role_Id'],
    look: [11715, 'Req_Role_Look'],
    ride: [11716, 'Req_Role_Ride'],
    starRobe: [11717, 'Req_Role_Code'],
    starMount: [11718, 'Req_Role_Code'],
    starBackDecoration: [11719, 'Req_Role_Code'],
    raiseOffice: [11720, 'Msg'],
    wearChatBubble: [12407, 'Req_Role_Code'],
  },
  {
    look: [31701, 'Res_Collection'],
    role: [31705, 'Res_Role_Info'],
  },
)

declare module './schema' {
  interface Parts {
    role: typeof role
  }
}
