import { schema } from './schema'

export const role = schema(
  {
    /** the player's hero */
    Role: {
      role_id: [1, 'int64?'],
      name: [2, 'string?'],
      sex: [3, 'int32?'],
      head: [4, 'int32?'],
      head_frame: [5, 'int32?'],
      title: [6, 'int32?'],
      /** occupation */
      code: [7, 'int32?'],
      level: [8, 'int32?'],
      break_level: [9, 'int32?'],
      refining_level: [10, 'int32?'],
      refining_break_level: [11, 'int32?'],
      job: [12, 'int32?'],
      click_hurt: [13, 'string?'],
      /** looks, code and star; the first of each list is worn */
      dresses: [14, 'Int_Int[]'],
      horses: [15, 'Int_Int[]'],
      wings: [16, 'Int_Int[]'],
      explore_bg: [17, 'int32?'],
      farm_bg: [18, 'int32?'],
      calling_card: [19, 'int32?'],
      max_hp: [20, 'string?'],
      /** in ten-thousandths; empty where nobody counts it */
      remaining_hp: [21, 'string?'],
    },
    Res_Role_Info: { info: [1, 'Role'], regist_time: [2, 'int64?'], login_day: [3, 'int32?'] },
    Res_Collection: { uid: [1, 'int32'], expiration_time: [2, 'int64'] },
    Req_Role_Count: { count: [1, 'int32'] },
    Req_Role_Uid: { uid: [1, 'int32'] },
    Req_Role_Id: { id: [1, 'int32'] },
    Req_Role_Cid: { cid: [1, 'int32'] },
    Req_Role_Code: { code: [1, 'int32'] },
    Req_Role_Type: { type: [1, 'int32'] },
    /** 1 name, 2 a worn look, 3 sex */
    Req_Role_Change: { type: [1, 'int32'], param: [2, 'string'] },
    /** one id for two things: a look to ask for again, or levels of the rider */
    Req_Role_Look: { uid: [1, 'int32?'], count: [2, 'int32?'] },
    /** a rider to mount; without one the hero dismounts */
    Req_Role_Ride: { code: [1, 'int32?'], msg: [2, 'int32?'] },
  },
  {
    11701: 'Req_Role_Count',
    11702: 'Msg',
    11703: 'Req_Role_Uid',
    11704: 'Req_Role_Uid',
    11706: 'Req_Role_Change',
    11708: 'Req_Role_Count',
    11709: 'Req_Role_Type',
    11710: 'Req_Role_Id',
    11712: 'Req_Role_Cid',
    11713: 'Req_Role_Cid',
    11714: 'Req_Role_Id',
    11715: 'Req_Role_Look',
    11716: 'Req_Role_Ride',
    11717: 'Req_Role_Code',
    11718: 'Req_Role_Code',
    11719: 'Req_Role_Code',
    11720: 'Msg',
    12407: 'Req_Role_Code',
    31701: 'Res_Collection',
    31705: 'Res_Role_Info',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof role> {}
}
