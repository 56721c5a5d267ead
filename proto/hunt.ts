import { type Of, schema } from './schema'

/** The standing draws: for artifacts, divine powers and fairies. */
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
    11301: 'Req_Hunt',
    11302: 'Req_Claim',
    11303: 'Req_Wish',
    11304: 'Req_Hunt_Pack',
    11305: 'Req_Hunt_Pack',
    15401: 'Req_Hunt',
    15402: 'Req_Claim',
    15403: 'Req_Times',
    15404: 'Req_Wish',
    15405: 'Req_Claim_One',
    15406: 'Req_Times',
    15407: 'Req_Wish',
    15408: 'Req_Claim_One',
    31304: 'Res_Hunt_Goods',
    31399: 'Res_Hunt_Season',
    35405: 'Res_Hunt_Task',
    35408: 'Res_Hunt_Task',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof hunt> {}
}
