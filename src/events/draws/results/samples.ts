/*
 * Supplies made-up data for opening windows without a server: `samples` maps the name of a window
 * to a function that gives a list of data to open it with. `sampleAward` builds the awards and is
 * used by the tests too, so changing `THINGS` or its order changes the codes and counts that they
 * expect. In an award, `params` runs parallel to `data`: the entry at a place is the class of the
 * prize at the same place, "0" where no big one was asked for.
 */
import { Claim } from '../../../app/claims'
import type { Award } from '../../../items/gain/award'
import type { Samples } from '../../../samples'
import type { TargetsModel } from '../targets/SpringTargetWin'

const TREE = 301001
const GRAB = 302901
const THINGS = [
  [20001002, 50],
  [20110001, 20],
  [20110005, 1],
  [20001003, 123456789],
  [20110022, 2],
  [20110023, 1],
  [20110003, 3],
  [20110002, 8],
  [20110006, 6],
  [20115003, 1],
] as const

/** an award with a number of prizes, and a big one at each of these places */
export const sampleAward = (type: number, count: number, big: { readonly [at: number]: number } = {}): Award => ({
  type,
  trans: [],
  show: [],
  others: [],
  multiple: [],
  data: Array.from({ length: count }, (_, at) => {
    // The list of things starts over after ten, so places 10 and 11 of an award with twelve prizes
    // repeat the first two codes.
    const [key, value] = THINGS[at % THINGS.length] as (typeof THINGS)[number]
    return { key, value: String(value) }
  }),
  params: Array.from({ length: count }, (_, at) => String(big[at] ?? 0)),
})

/**
 * Each target takes three neighbouring things as its reward, and from the second on also shows the
 * next one: at index 1 these are things 1 to 3, with thing 4 shown. Spreading `false` adds
 * nothing, so the first target has no `show` at all.
 */
const targets = [10, 50, 100, 200, 500].map((schedule, at) => ({
  id: at + 1,
  schedule,
  dec: `累计抽取${schedule}次`,
  reward1: THINGS.slice(at, at + 3),
  ...(at > 0 && { show: [THINGS[at + 3]] }),
}))

/** the model of an event with 60 draws, whose first target is claimed */
const model = {
  type: 301701,
  Achieve: 'Achieve',
  // The same 60 is returned for whatever key is asked.
  get: () => 60,
  getCfg: () => ({ get: () => ({ values: targets, get: () => ({ values: targets }) }) }),
  // With 60 draws the target of 10 is claimed, that of 50 is ready, and those of 100, 200 and 500
  // are pending, so one sample covers the three states.
  getTargetState: ({ id, schedule }: { id: number; schedule: number }) =>
    id === 1 ? Claim.claimed : schedule <= 60 ? Claim.ready : Claim.pending,
} as unknown as TargetsModel

export const samples: Samples = {
  YunyingPage: () =>
    [301001, 1004701, 1002301, 302901, 301401, 200401, 2503201, 2504901, 2804001].map((actId) => ({
      bigId: Math.floor(actId / 100_000),
      actId,
    })),
  PrayTreeGainWin: () => [
    { msg: sampleAward(TREE, 10, { 2: 1, 4: 2 }), btnText: 'act.prayBtn', multMark: 10 },
    { msg: sampleAward(TREE, 100), btnText: 'act.prayBtn', shieldBtnNode: true },
    { msg: sampleAward(TREE, 3, { 0: 1, 1: 1, 2: 2 }), shieldBtnNode: true, imgDecStr: '本层大奖已出' },
  ],
  WeekPrayTreeGainWin: () => [
    { msg: sampleAward(GRAB, 12, { 2: 1, 4: 2, 5: 1 }), btnText: 'yunying.duobao', shieldBtnNode: true },
  ],
  PrayTreeFlipWin: () => [sampleAward(TREE, 10, { 2: 1, 4: 2 }), sampleAward(TREE, 1, { 0: 2 })],
  PrayTreeRecordWin: () => [{ actId: TREE, recordId: 900653 }],
  LordFallWishSelectedWin: () => [1004701],
  RotaryWishSelectedWin: () => [1002301],
  YunyingWin: () => [{ actId: 105501 }],
  Yunying55RateWin: () => [105501],
  Yunying55GainWin: () => [{ ...sampleAward(105501, 1), params: ['1.5'] }],
  Yunying40ChooseWin: () => [{ actId: 2804001, items: THINGS.slice(4, 9) }],
  XueYuTBChooseWin: () => [{ actId: 200401, saveBigNum: 0 }],
  YunyingExtraWin: () =>
    [1004701, 105501].map((actId) => ({ actId, extraId: 1, args: { actId, decKey: 'act.choujiang' } })),
  WishSelectedWin: () => [
    { actId: 1003001, wish: THINGS.slice(4, 9).map(([code, count]) => [code, count, 3] as const) },
  ],
  // Copying into a new object keeps `getCycle` off the model that `SpringTargetWin` shares.
  WeekSpringTargetWin: () => [
    { actId: 2503501, model: Object.assign({}, model, { getCycle: 1 }), decKey: 'act.zhuanp' },
  ],
  SpringTargetWin: () => [{ actId: 301701, model, decKey: 'act.zhuanp' }],
}
