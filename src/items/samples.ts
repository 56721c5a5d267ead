import { GameUtils } from '../app/items/GameUtils'
import type { ItemObject } from '../app/items/itemKinds'
import type { Samples } from '../samples'
import { BagModel } from './BagModel'
import type { Award } from './gain/award'
import { ResAwardType } from './gain/award'
import type { ItemVO } from './ItemVO'

const held = (...codes: readonly number[]): ItemVO[] => codes.flatMap((code) => BagModel.ins.getItemInfo(code) ?? [])
const made = (...codes: readonly number[]): ItemObject[] =>
  codes.flatMap((code) => GameUtils.createOneProp([code, 1]) ?? [])

const things = (...codes: readonly number[]): Award['data'] =>
  codes.map((key, at) => ({ key, value: String(at * 7 + 1) }))
const award = (type: number, data: Award['data'], more: Partial<Award> = {}): Partial<Award> => ({
  type,
  data,
  params: [],
  trans: [],
  show: [],
  others: [],
  multiple: [],
  ...more,
})
const MATERIALS = [20001002, 20001003, 20110001, 20110002, 20110003, 20110004, 20115002] as const

/** one item of each kind that has tips of its own */
const KINDS = [20110002, 20301001, 20302002, 20701003, 20706003, 20707003, 22000300, 22100100, 22200100, 22300100]
/** boxes with everything, by chance, and with a choice */
const BOXES = [20401001, 20601001, 20501001, 20110021] as const
/** of spirit energy, which is worth keeping, and of pills */
const HOURS = [20121001, 20121002] as const

export const samples: Samples = {
  BagWin: () => Array.from({ length: 9 }, (_, tabIdx) => ({ tabIdx })),
  BagPage: () => Array.from({ length: 5 }, (_, tabIdx) => ({ tabIdx })),
  BagUseOneKeyWin: () => [undefined],
  ItemUseWin: () => held(20601001),
  ItemSellWin: () => held(20301001),
  ItemExchangeWin: () => held(20501001),
  ItemTipsWin: () => held(...KINDS),
  ItemTipsDropWin: () => [...held(...BOXES, HOURS[0]), ...(made(20501001, ...HOURS) as ItemVO[])],
  ItemGetWayWin: () => held(20110002, 20001002),
  AllItemGetWayWin: () => [...held(20110002), ...made(32000100, 36000200)],
  ItemGetWayRecommendedWin: () => held(20110002),
  ItemGetWayUseWin: () => held(20110002),
  CommonGainWin: () => [
    award(ResAwardType.CommonWin, things(...MATERIALS)),
    award(ResAwardType.CommonWin, things(12000500, 12000700, 20001003)),
    award(ResAwardType.CommonWin, things(...MATERIALS, ...MATERIALS, ...MATERIALS), { multiple: ['2', '1.5'] }),
    award(ResAwardType.Treasure, things(32000100, ...MATERIALS), { show: [{ key: 32000100, value: 1 }] }),
    award(ResAwardType.AutoMining, [], { params: ['120', '30', '55'] }),
  ],
  CommonGainOnesWin: () => made(32000100, 32000200).map((vo) => ({ vo, type: ResAwardType.Treasure })),
  CommonGainCoupleWin: () => made(12100100),
}
