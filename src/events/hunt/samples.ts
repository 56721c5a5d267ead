import type { Samples } from '../../samples'
import { XunbaoType } from './kinds'

const { canbao, xunxian } = XunbaoType
const [COMPASS, BELL] = [20304001, 32000500]

export const samples: Samples = {
  Xunbao2Win: () => [1, 2, 3].map((tabIdx) => ({ tabIdx })),
  CanbaoTaskWin: () => [{ type: canbao }, { type: xunxian }],
  CanbaoWishWin: () => [{ type: canbao }, { type: xunxian, code: 22200600 }],
  Xunbao2AlertWin: () => [{ itemId: COMPASS }],
  Xunbao2AwardWin: () => [undefined, { type: canbao }, { type: xunxian }],
  XunBaoShopWin: () => [0, 1, 2].map((tabIdx) => ({ tabIdx })),
  XunBaoPage: () => [0, 1].map((tabIdx2) => ({ tabIdx2 })),
  FindBabyInfoWin: () => [{ tabIdx: 0 }, { tabIdx: 1 }],
  XunBaoWishWin: () => [{ code: BELL }],
  TreasureGetWin: () => [{ idx: 1 }, { idx: 2 }],
}
