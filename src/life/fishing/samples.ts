/*
 * Supplies example data for the windows of the fishing contest and its pass, keyed by window. Each
 * entry is a function that returns one set of data per variant to show. Most entries first send
 * commands that give the player catches, so calling them changes the state of the game.
 */
import { Ask } from '../../../proto'
import type { ViewData } from '../../app/services'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { contestOf, type FishCell } from './FishItem'
import { FishingAction, FishingVar, placeOf } from './FishingVar'

const [FISHING, PASS] = [5305301, 5305401] as const
const HUB = 53
const { View } = FishingVar
const SUPREME_GROUND = 1
/**
 * `fished` uses position 2 of the first ground and 5 of the second. The sample of the dispatch
 * window relies on the former, so keep the two in step.
 */
const [GROUND, OTHER] = [3, 8] as const

const act = (action: number, key = 0, value = ''): void =>
  zq.net.sendMsg(Ask.eventAction, { id: FISHING, action, key, value, verify_data: undefined } as never)

/** Gives the player catches from two positions. */
function fished(): void {
  zq.net.sendMsg(Ask.gmCommand, { command: `fishing ${placeOf(GROUND, 2)} ${placeOf(OTHER, 5)}` })
}

/**
 * Sends the command for catches at every call, which makes twelve times for the list of
 * `YunyingExtraWin`.
 */
const extra = (extraId: number, args?: unknown) => {
  fished()
  return { actId: FISHING, extraId, args: args as ViewData }
}

const tip: FishCell = {
  actId: FISHING,
  id: 11,
  percent: 9376,
  rankTag: 2,
  showName: true,
  tipsShowRank: true,
  tipsShowShare: true,
}
/**
 * Sizes rise from 6200 to 8900 in steps of 900, and orders run 0, 2, 4, 6.
 */
const live = [3, 5, 9, 11].map((id, at) => ({ id, perfect: 6200 + 900 * at, order: at * 2 }))
/**
 * `record` has each fish once, with sizes from 5340 to 9760, below the 10000 of a perfect one.
 * `count` repeats keys: fish 1 stands there three times.
 */
const away = {
  id: FISHING,
  record: [1, 2, 4, 7, 8, 10, 14].map((key) => ({ key, value: 5000 + 340 * key })),
  count: [1, 1, 1, 2, 2, 3, 4, 4, 5, 7, 7, 8, 10, 14].map((key) => ({ key, value: 1 })),
}

const areas = [
  { id: 1, grounds: [1, 2].map((key) => ({ key, value: 6 })) },
  { id: 2, grounds: [3, 4, 5, 6].map((key) => ({ key, value: key })) },
  { id: 3, grounds: [7, 8, 9, 10].map((key) => ({ key, value: 12 - key })) },
  { id: 4, grounds: [11, 12, 13].map((key) => ({ key, value: 13 - key })) },
]

/**
 * The areas are set after `extra` has sent its command, so that nothing the command changes at
 * once can replace them.
 */
function listed() {
  const data = extra(View.GroundView)
  contestOf(FISHING).setGroundsInfo(areas)
  return data
}

export const samples: Samples = {
  RankAwardsYunYingWin: () => {
    const model = contestOf(FISHING)
    return [{ my_rank: 38, confs: model.rankings, model }]
  },
  // Asks for the supreme ground before returning the pages, since the second one opens on it. The
  // third page is the pass.
  YunyingPage: () => {
    fished()
    const pageOf = (actId: number, args?: number) => ({ bigId: HUB, actId, args: args as ViewData })
    act(FishingAction.ground, SUPREME_GROUND)
    return [pageOf(FISHING), pageOf(FISHING, SUPREME_GROUND), pageOf(PASS)]
  },
  YunyingExtraWin: () => [
    listed(),
    extra(View.PackageView),
    extra(View.DispatchView, placeOf(GROUND, 2)),
    extra(View.TujianView),
    extra(View.BaitView),
    extra(View.RateView, GROUND),
    extra(View.TaskView),
    extra(View.GainView, live),
    extra(View.GainView, away),
    extra(View.ItemTipView, tip),
    extra(View.FishingRankPanel),
    extra(View.SingleRankView, 11),
  ],
}
