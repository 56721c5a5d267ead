/*
 * Lists the requests and server messages of several draws, and hands them to `schema`. Bodies are
 * shared by name, even across files: `Req_Wish` also serves the wishes in halls.ts, and
 * `Req_Times` comes from loops.ts. A changed field number there changes every message that uses
 * the body.
 */
import { schema } from './schema'

/** The permanent draws for artifacts, divine powers and fairies. */
export const hunt = schema(
  {
    Req_Hunt: { type: [1, 'int32'], cnt: [2, 'int32'] },
    Req_Wish: { code: [1, 'int32'] },
    Req_Hunt_Pack: { recharge_id: [1, 'int32'] },
    Res_Hunt_Task: { id: [1, 'int32'], value: [2, 'int64'], done: [3, 'int32'] },
    Res_Hunt_Goods: { goods: [1, 'Int_Int[]'] },
    Res_Hunt_Season: { season: [1, 'int32'] },
  },
  {
    huntTreasure: [11301, 'Req_Hunt'],
    claimTreasure: [11302, 'Req_Claim'],
    wishTreasure: [11303, 'Req_Wish'],
    buyTreasurePack: [11304, 'Req_Hunt_Pack'],
    claimTreasurePack: [11305, 'Req_Hunt_Pack'],
    seekTreasure: [15401, 'Req_Hunt'],
    cashInTreasure: [15402, 'Req_Claim'],
    drawPrecious: [15403, 'Req_Times'],
    wishPrecious: [15404, 'Req_Wish'],
    claimPreciousTask: [15405, 'Req_Claim_One'],
    drawImmortal: [15406, 'Req_Times'],
    wishImmortal: [15407, 'Req_Wish'],
    claimImmortalTask: [15408, 'Req_Claim_One'],
  },
  {
    treasureGoods: [31304, 'Res_Hunt_Goods'],
    treasureSeason: [31399, 'Res_Hunt_Season'],
    preciousTask: [35405, 'Res_Hunt_Task'],
    immortalTask: [35408, 'Res_Hunt_Task'],
  },
)

/**
 * Extends `Parts` for the type checker alone; at run time index.ts finds the exported schema
 * through its glob.
 */
declare module './schema' {
  interface Parts {
    hunt: typeof hunt
  }
}
