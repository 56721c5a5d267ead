import type { Samples } from '../samples'

const pair = (key: number, value: number) => ({ key, value: String(value) })

export const samples: Samples = {
  ExploreHookWin: () => [
    {
      ...{ before: 4, after: 9, before_order: 0, after_order: 0, offline_time: 3600 },
      boss: [61000900, 61001000],
      awards: [pair(20001003, 500), pair(20110001, 3)],
    },
  ],
  ExpChapterSucWin: () => [
    {
      type: 10,
      params: ['10'],
      data: [pair(20001003, 500), pair(20110001, 3)],
      ...{ trans: [], show: [], others: [], multiple: [] },
    },
  ],
}
