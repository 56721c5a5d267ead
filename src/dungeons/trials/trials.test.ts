/*
 * Checks the trials from the star masks up to the pages. Each test starts from a fresh `play()`,
 * with toasts caught in an array in place of being shown. Progress is given to the model as one
 * number for each chapter, with three bits for each stronghold. The later tests open the pages,
 * press nodes by name and look at the messages that were sent.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import { UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { game } from '../../engine'
import { named } from '../../engine/testing'
import { open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { NideChapterVidw } from './NideChapterVidw'
import { NineTrialsModel } from './NineTrialsModel'
import { NineTrialsVal } from './NineTrialsVal'
import { firstPlace } from './places'
import { tryAgain } from './trialFight'

/**
 * Nine strongholds with three bits each.
 */
const FULL = 2 ** 27 - 1
/**
 * Works as the last chapter's id only while the ids run from 1 without a gap.
 */
const LAST = cfg.get('Nine').get('Chapter').keys.length
/** one star of each stronghold, plus this number of further stars */
const EACH = 0b001001001001001001001001001
/**
 * Each further star is the second one of the next stronghold, a bit that `EACH` doesn't have, so
 * adding works like a bitwise or. `withMore(3)` adds 2, 16 and 128 and has 12 stars. More than 9
 * would go beyond the 27 bits.
 */
const withMore = (more: number): number =>
  Array.from({ length: more }, (_, at) => 2 ** (3 * at + 1)).reduce((mask, bit) => mask + bit, EACH)

let player: Playing
let model: NineTrialsModel
const toasts: unknown[][] = []
beforeEach(async () => {
  player = await play()
  model = NineTrialsModel.ins
  // Emptied in place, as the tests and the toast stub use the same array.
  toasts.length = 0
  zq.module.toast = (...words: unknown[]) => void toasts.push(words)
})
const tell = (stars: { readonly [chapter: number]: number }) =>
  model.initData({ data: Object.entries(stars).map(([key, value]) => ({ key: Number(key), value })) })
describe('how far the player is', () => {
  // The expected numbers are the furthest open chapter, its last won stronghold and the length of
  // the list. With all nine strongholds won, chapter 2 opens at 12 stars, not at 11. The list has
  // one chapter more than are open, except at the last.
  test.each([
    ['nothing yet', {}, [1, 0, 2]],
    ['a star of the first stronghold', { 1: 1 }, [1, 1, 2]],
    ['the last one, but too few stars', { 1: withMore(2) }, [1, 9, 2]],
    ['enough stars', { 1: withMore(3) }, [2, 0, 3]],
    ['the last chapter opens nothing', { [LAST]: FULL }, [LAST, 9, LAST]],
    ['older chapters are told later', { 4: 7, 3: FULL }, [4, 1, 5]],
  ])('%s', (_, stars, [chapter, stronghold, listed]) => {
    tell(stars)
    expect([model.maxChaper, model.maxGuanKa, model.chaperList.length]).toEqual([chapter, stronghold, listed])
    // `fightStronghold` looks a chapter up at index `chaperId - 1`, which needs this order without
    // gaps.
    expect(model.chaperList.map(({ chaperId }) => chaperId)).toEqual(model.chaperList.map((_one, at) => at + 1))
  })

  test("new stars open the next chapter; stars in old chapters don't", () => {
    tell({ 1: withMore(5) })
    model.updateData({ key: 1, value: withMore(6) })
    model.updateData({ key: 2, value: 0b1001 })
    model.updateData({ key: 1, value: FULL })
    // Chapter 9 is beyond the list, and its stars change nothing.
    model.updateData({ key: 9, value: FULL })
    expect([model.maxChaper, model.maxGuanKa, model.chaperList[0]?.star]).toEqual([2, 2, 27])
    expect(model.chaperList.length).toBe(3)
  })

  test("there are badges for awards that are due, and for today's sweep", () => {
    const { StarGet, SouDang, MainId } = NineTrialsVal.Red
    const lit = () => {
      const light = vi.spyOn(zq.rd, 'setRdTimes')
      workOutBadges(model)
      // The calls become pairs of badge and count; the last call for a badge decides.
      const badges = Object.fromEntries(light.mock.calls)
      return [badges[StarGet], badges[SouDang], badges[MainId]]
    }
    tell({})
    expect(lit()).toEqual([0, 0, 0])
    tell({ 1: EACH })
    expect(lit()).toEqual([1, 1, 1])
    // The one award that is due gets claimed and the day's sweep is used up, so all three badges
    // go out.
    model.setDatas({ [NineTrialsVal.claimed(1, 1)]: 1, [NineTrialsVal.Keys.comSaoDangNum]: 1 }, true, 0)
    expect(lit()).toEqual([0, 0, 0])
  })
})

test('after a fight the map shows the same stronghold, unless the player continues', () => {
  // Reads the place as chapter, then stronghold, so it relies on the order of properties in the
  // result of `firstPlace`.
  const at = (isEnterNext: number | null, battleBackMap: NineTrialsModel['battleBackMap']) =>
    Object.values(firstPlace({ maxChaper: 2, nextCid: 3, isEnterNext, battleBackMap }))
  expect(at(null, null)).toEqual([2, 3])
  expect(at(null, { chaperId: 1, cid: 5 })).toEqual([1, 5])
  // In the furthest chapter the kept place gives way to the next stronghold.
  expect(at(null, { chaperId: 2, cid: 4 })).toEqual([2, 3])
  expect(at(1, null)).toEqual([1, 9])
  expect(at(1, { chaperId: 1, cid: 2 })).toEqual([1, 2])
  expect(at(3, null)).toEqual([2, 3])
})

test('only the first victory shows things, also after a defeat', () => {
  // Stronghold 1 has a star and 2 has none, so `fightStronghold` passes on `first_award` only in
  // the second fight.
  tell({ 1: 0b001 })
  const battlePve = vi.fn<typeof zq.battleMgr.battlePve>()
  zq.battleMgr = { battlePve } as never
  for (const cid of [1, 2]) {
    tryAgain({ chaperId: 1, cid })?.()
  }
  const shown = battlePve.mock.calls.map(([, , , commands]) => {
    const { res } = (commands as CommandTable)[BattleCmdType.BattleAward] as { res: { awards: unknown[] } }
    return res.awards.length > 0
  })
  expect(shown).toEqual([false, true])
})

describe('the map', () => {
  const map = () => named('NideChapterVidw')?.getComponent(NideChapterVidw) as NideChapterVidw
  const shown = () => [map().showChaperId, map().selCid]

  test('the page opens the next chapter, other strongholds, and the line-up', async () => {
    // Chapter 1 lacks one star, which is still enough for chapter 2, where strongholds 1 and 2 are
    // won and 3 is next.
    tell({ 1: FULL - 2, 2: 0b1001 })
    zq.gms.on('ShowLoadingCloud', (_, cloud) => cloud?.middleHandler?.run())
    await open('NineTrialsWin')
    expect(shown()).toEqual([2, 3])
    await press('hold4', 0.7)
    // Stronghold 4 can't be chosen yet: a toast comes and the choice stays.
    expect([shown(), toasts]).toEqual([[2, 3], [[901139]]])
    await press('hold1', 0.7)
    zq.gms.dispatchEvent('ShowNineChaperView', { chaperId: 2 })
    await pass(0.2)
    expect(shown()).toEqual([2, 1])
    await press('battleBtn', 0.7)
    expect(zq.module.has(UIID.PartnerFormatDoomPage)).toBe(true)
    zq.module.remove(UIID.PartnerFormatDoomPage)
    zq.gms.dispatchEvent('ShowNineChaperView', { chaperId: 1 })
    await pass(0.2)
    expect(shown()).toEqual([1, 9])
    await press('nextEffect', 0.7)
    expect([shown(), player.faults]).toEqual([[2, 1], []])
  })

  test('without fights left nothing new is begun', async () => {
    model.setDatas({ [NineTrialsVal.Keys.comBattle]: cfg.get('Nine').get('Common').fightlimit_num ?? 0 }, true, 0)
    await open('NineTrialsWin')
    await press('battleBtn', 0.7)
    expect([toasts, zq.module.has(UIID.PartnerFormatDoomPage)]).toEqual([[[901141]], false])
  })
})

test('stars are rewarded, swept, and looked for where some are missing', async () => {
  zq.net.sendMsg(Ask.gmCommand, { command: 'trials 12' })
  await open('NineTrialsWin', { intIndex: 1 })
  expect(game.root.getComponentsInChildren(XList).some(({ data }) => data[0]?.chaperId === 1)).toBe(true)
  await open('NineStarAwardView', { chaperId: 1 })
  await press('btnGet', 0.7)
  // One message is enough to bring the first two awards to state 2.
  expect([sent(Ask.claimTrialStars), model.getChaperAwardState(1)]).toEqual([[{ id: 1, key: 0 }], [2, 2, 0]])
  zq.module.remove(UIID.NineStarAwardView)
  await open('NineSouDanOrStarView')
  await press('btnSweep', 0.7)
  await press('btnSweep', 0.7)
  // The second press sends nothing and only gives a toast.
  expect([sent(Ask.sweepTrials).length, model.getCanSaoDandNum(), toasts]).toEqual([1, 0, [['copy.sdcsxz', true]]])
  expect(player.faults).toEqual([])
})
