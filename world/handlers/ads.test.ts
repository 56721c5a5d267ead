/*
 * Follows one new player through the ad for idle income: its reward, the pause between two ads,
 * the limit of a day and an unknown type.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { LING_QI } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { visit } from '../testing'

test('an ad gives two hours of idle income, a few times a day', () => {
  const player = visit()
  const before = player.player.count(LING_QI)
  const watch = () => player.ask(Ask.noteWatchedAd, { type: 1 }).some(({ id }) => id === Tell.done)
  expect(watch()).toBe(true)
  const gained = player.player.count(LING_QI) - before
  // 0.26 a second for 7200 seconds, which is 1872.
  expect(gained).toBe(Math.floor(0.26 * 2 * 3600))
  expect(watch()).toBe(false)
  const all = Array.from({ length: 4 }, () => {
    player.wait(300)
    return watch()
  })
  // With the very first ad, three succeed in a day. The last two fail although the pause is over,
  // so it is the limit that stops them.
  expect(all).toEqual([true, true, false, false])
  player.wait(DAY)
  expect(watch()).toBe(true)
  expect(player.ask(Ask.noteWatchedAd, { type: 99 }).some(({ id }) => id === Tell.done)).toBe(false)
})
