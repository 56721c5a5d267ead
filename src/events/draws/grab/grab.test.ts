/*
 * Checks the hours of the draws, then plays the event from a refused draw at night to a claimed
 * target. The second test is one sequence on a shared game, so each step depends on the time that
 * has passed and the draws made before it.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { Claim } from '../../../app/claims'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { open, type Playing, pass, play, press, sent } from '../../../playing'
import { RankEnum } from '../../../ranks/RankEnum'
import type { PrayTargetModel } from '../prayTargets/PrayTargetModel'
import { isWithin } from './DuoBaoModel'

const GRAB = 302901
const TARGETS = 301401
const RANKING = 302701
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: GRAB })
})
afterEach(() => zq.module.clear(true))
/**
 * Action 1 is a draw; the panel's polls and its request for servers use 2 and 3 and mustn't be
 * counted.
 */
const draws = () =>
  sent(Ask.eventAction).filter(
    (body) => (body as { id: number }).id === GRAB && (body as { action?: number }).action === 1,
  )
const targets = () => models.YunModel.getModel<PrayTargetModel>(TARGETS)

// 100_000 means 10:00:00, which is second 36,000, and 120_000 is second 43,200. Both ends belong
// to the hours, and an empty list means the whole day.
test.each([
  [[100_000, 120_000], 36_000, true],
  [[100_000, 120_000], 43_200, true],
  [[100_000, 120_000], 43_201, false],
  [[93_000, 120_000], 34_199, false],
  [[], 0, true],
])('hours %j hold at second %d: %s', (hours, second, isOpen) => {
  expect(isWithin(hours, second)).toBe(isOpen)
})

test('draws have a pause between them and bring points for targets, which are claimed', async () => {
  await open('YunyingPage', { bigId: 3, actId: GRAB })
  // at night no draws are possible
  await press('btnTen', 0.5)
  expect(draws()).toEqual([])
  playing.wait(6 * 3600)
  await pass(2)
  // first the lid springs open
  await press('btnTen', 0.3)
  // Only about 0.3 seconds have passed, and the request waits 0.7 for the lid.
  expect(draws()).toEqual([])
  await pass(0.8)
  expect([draws().length, zq.module.has(UIID.WeekPrayTreeGainWin)]).toEqual([1, true])
  await press('btnSure', 0.3)
  // This press falls into the pause, so the number of draws stays at 1.
  expect([draws().length, zq.module.has(UIID.WeekPrayTreeGainWin)]).toEqual([1, true])
  await pass(2)
  await press('btnSure', 1.2)
  expect([draws().length, targets().points]).toEqual([2, 100])
  // he has his place in its ranking by now
  expect(models.RankModel.getRankDatas(RankEnum.Tag.RankMine, RANKING)?.index).toBeGreaterThan(0)
  zq.module.clear(true)
  await open('YunyingPage', { bigId: 3, actId: TARGETS })
  await press('btnGet', 0.5)
  expect(targets().getState(targets().rows[0] as never)).toBe(Claim.claimed)
  expect(playing.faults).toEqual([])
})
