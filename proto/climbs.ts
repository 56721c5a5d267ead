/*
 * Describes three climbs with one set of types: ending a fight and asking for records look alike
 * for tower, tree and Kunlun, and only the ids tell them apart, 112xx, 169xx and 156xx. A field
 * changed in `Req_Climb_End` therefore changes three requests. `Verify_Data` comes from the battle
 * part, `Int_Int` and `Msg` from the core part, so the constructor of `Protocol` throws if it gets
 * this part without them.
 */
import { schema } from './schema'

/** Climbs, whose floors are won one after the other: the trial tower, the tree and Kunlun. */
export const climbs = schema(
  {
    /** a player who has won a floor, and his battle */
    Climb_Record: {
      uid: [1, 'string'],
      role_id: [2, 'int64'],
      name: [3, 'name'],
      power: [4, 'string'],
      head: [5, 'int32'],
      head_frame: [6, 'int32'],
      refining_id: [7, 'int32'],
      /** from 1 */
      rank: [8, 'int32'],
    },
    Req_Climb_End: { msg: [1, 'int32?'], verify_data: [2, 'Verify_Data?'] },
    Req_Climb_Buy: { num: [1, 'int32'] },
    Req_Climb_Floor: { id: [1, 'int32'] },
    Req_Climb_Plain: {},
    Res_Climb_Records: { report: [1, 'Climb_Record[]'] },
    Res_Climb_Gathered: { reward: [1, 'Int_Int[]'] },
  },
  {
    endTowerFight: [11201, 'Req_Climb_End'],
    openTowerBox: [11202, 'Msg'],
    buyTowerStamina: [11203, 'Req_Climb_Buy'],
    towerRecords: [11204, 'Req_Climb_Floor'],
    endKunlunFight: [15601, 'Req_Climb_End'],
    claimKunlunPass: [15602, 'Req_Climb_Floor'],
    kunlunRecords: [15603, 'Req_Climb_Floor'],
    claimKunlunDay: [15604, 'Req_Climb_Plain'],
    endTreeFight: [16901, 'Req_Climb_End'],
    openTreeBox: [16902, 'Msg'],
    buyTreeStamina: [16903, 'Req_Climb_Buy'],
    treeRecords: [16904, 'Req_Climb_Floor'],
    treeGathered: [16905, 'Req_Climb_Plain'],
    takeTreeGathered: [16906, 'Msg'],
  },
  {
    towerRecords: [31201, 'Res_Climb_Records'],
    kunlunRecords: [35601, 'Res_Climb_Records'],
    treeRecords: [36901, 'Res_Climb_Records'],
    treeGathered: [36902, 'Res_Climb_Gathered'],
  },
)

/**
 * This adds to the types of `./schema` only and leaves no code at run time.
 */
declare module './schema' {
  interface Parts {
    climbs: typeof climbs
  }
}
