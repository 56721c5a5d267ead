/*
 * Supplies example parameters for windows of the home page. Each entry is a function that returns
 * a list of parameters, so its values are built, and any model it needs is filled, only when it is
 * called.
 */
import { models } from '../app/registry'
import type { Samples } from '../samples'

/**
 * Values are strings, also where they are counts.
 */
const pair = (key: number, value: number) => ({ key, value: String(value) })

/**
 * Scales one set of loot: `prey(2)` gives 10500, 16 and 6.
 */
const prey = (times: number) => [pair(20001003, 5250 * times), pair(20110001, 8 * times), pair(20110002, 3 * times)]

export const samples: Samples = {
  ExploreHookWin: () => [
    {
      before: 4,
      after: 9,
      before_order: 61,
      after_order: 48,
      offline_time: 3600,
      boss: [61000900, 61001000],
      awards: [pair(20001003, 500), pair(20110001, 3)],
    },
  ],
  // In `step`, keys above 10 get the value 9 and the others 3.
  ExploreHook2Win: () => [
    {
      type_awards: [
        { key: 1, value: prey(2) },
        { key: 12, value: prey(4) },
        { key: 2, value: prey(1) },
        { key: 13, value: prey(12) },
        { key: 3, value: prey(3) },
      ],
      step: [1, 2, 3, 12, 13].map((key) => ({ key, value: key > 10 ? 9 : 3 })),
      nums: [
        { key: 13, value: 4 },
        { key: 3, value: 1 },
      ],
      rank: 57,
    },
  ],
  TorchUseWin: () => [{ itemId: 20120001, num: 1, id: 2, callBack() {}, self: null }],
  TorchBuyWin: () => [{ id: 1 }],
  // The window takes no parameters and so the pools go into the model first; the single
  // `undefined` stands for one opening without any.
  ExpLotteryWin: () => {
    const pool_b = [pair(20001003, 5000), pair(12000500, 1)]
    models.ExploreModel.updateLotteryInfo({
      id: 5,
      pool_a: [pair(20110001, 40), pair(12055300, 1)],
      pool_b,
      pool_c: [],
    })
    return [undefined]
  },
  ExpLotteryPreviewWin: () => [
    { data: [pair(20001003, 5000), pair(20110001, 40), pair(20110002, 12), pair(12000500, 1)], params: [] },
  ],
  // The second amount is the first one times three, matching the multiples 1 and 3.
  GatherGainWin: () => [{ data: [pair(20001003, 1200), pair(20001003, 3600)], multiple: ['1', '3'] }],
  ExpChapterSucWin: () => [
    {
      type: 10,
      params: ['10'],
      data: [pair(20001003, 500), pair(20110001, 3)],
      trans: [],
      show: [],
      others: [],
      multiple: [],
    },
  ],
}
