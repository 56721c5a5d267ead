/*
 * Plays the card draw from the taps to the requests. The tests share one playing and run in order:
 * the wish made in the first one is what lets the second one draw. Windows are cleared after each
 * test, but the player's data and the list of sent requests stay.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { UIID } from '../../../app/registry'
import { requests } from '../../../app/requests'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { named } from '../../../engine/testing'
import { storage } from '../../../framework'
import { open, type Playing, pass, play, press, sent } from '../../../playing'
import { PrizeDrawTargetVal } from './PrizeDrawTargetModel'

const CARDS = 1004701
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: CARDS })
})
afterEach(() => {
  playing.isUnanswered = false
  zq.module.clear(true)
})
const show = () => open('YunyingPage', { bigId: 10, actId: CARDS })
/**
 * Keeps only draws of this event, since claims and the wish are sent as event actions too.
 */
const draws = () =>
  sent(Ask.eventAction).filter(
    (body) => (body as { id: number; action?: number }).id === CARDS && (body as { action?: number }).action === 1,
  )
/**
 * An empty frame means that the card is turning, because playBefore clears the images.
 */
const images = () =>
  [0, 1, 2, 3, 4].map((at) => (named(`cardItemNode${at}`)?.getComponent('Sprite') as { frame?: unknown } | null)?.frame)

test('the player wishes first; all cards turn to their edges, then one request is sent', async () => {
  await show()
  await press('btnTen', 2)
  expect(draws()).toEqual([])
  await open('LordFallWishSelectedWin', CARDS)
  await press('btnSure')
  await press('btnTen', 0.2)
  // The second tap comes while the cards still turn. It must not lead to a second request, and the
  // first one waits for the cue of the last card.
  await press('btnTen', 0.2)
  expect(draws()).toEqual([])
  await pass(2)
  expect([draws().length, zq.module.has(UIID.PrayTreeGainWin), named('resultCardNode')?.active]).toEqual([
    1,
    true,
    true,
  ])
  zq.module.remove(UIID.PrayTreeGainWin, true)
  await pass(0.3)
  // Closing the award window sends the event that makes the view hide its result.
  expect(named('resultCardNode')).toBeNull()
})

test('after a failed draw the cards stay visible, and another draw can start', async () => {
  await show()
  await pass(1)
  // Counted before the tap, because the list still holds the draw of the first test.
  const { length } = draws()
  playing.isUnanswered = true
  await press('btnOne', 2)
  expect([draws().length, images().filter(Boolean).length]).toEqual([length + 1, 0])
  // The lost request frees the panel, and onFree puts the images of all five cards back.
  requests.lost()
  await pass(0.5)
  expect(images().filter(Boolean).length).toBe(5)
})

test('awards for numbers of draws have a window of their own', async () => {
  storage.set(StorageKey.SpringJump, '1')
  await show()
  await press('btnTarget', 1)
  const before = playing.visitor.player.get(CARDS, PrizeDrawTargetVal.Keys.reachSchedule)
  await press('btnGet')
  // The saved value is the id of the highest claimed target, so one press moves it from 0 to 4.
  expect([before, playing.visitor.player.get(CARDS, PrizeDrawTargetVal.Keys.reachSchedule)]).toEqual([0, 4])
  expect(playing.faults).toEqual([])
  storage.set(StorageKey.SpringJump, '0')
})
