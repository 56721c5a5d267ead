/*
 * Checks the ways out of the mini-game page. `GlobalVar.isEnterGame` decides between them: when
 * set, the page just closes; otherwise clouds come first, then the login event, which `logins`
 * counts. The last test looks up a mini-game by its configuration tag.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { GlobalVar } from '../../app/GlobalVar'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named, tap } from '../../engine/testing'
import { type Playing, pass, play } from '../../playing'
import { MinigameModel } from './MinigameModel'

/** seconds until the clouds have closed */
const CLOUDED = 3

let playing: Playing
let logins = 0

beforeAll(async () => {
  playing = await play()
  zq.gms.on('CloseMiniGameThenGoLogin', () => logins++)
})

beforeEach(() => {
  zq.module.clear(true)
  logins = 0
  // Emptied in place, because all tests share `playing` and one of them causes a fault on purpose.
  playing.faults.length = 0
})

async function open(uiid: number, isEnterGame: boolean): Promise<void> {
  GlobalVar.isEnterGame = isEnterGame
  await zq.module.openAsync(UIID.MiniGame, { uiid })
  await pass(1)
}

test('after a while the player can close the game, and clouds hide the change to the login page', async () => {
  await open(1000, false)
  expect(named('btnClose')).toBeNull()
  // With the second spent in `open` this makes 21, past the 20 that the game waits before it
  // offers the button.
  await pass(20)
  tap('btnClose')
  // The second tap must not start the clouds again; `logins` ends at 1.
  tap('btnClose')
  await pass(0.2)
  expect([logins, zq.module.has(UIID.MiniGame)]).toEqual([0, true])
  await pass(CLOUDED)
  expect([logins, zq.module.has(UIID.MiniGame), playing.faults]).toEqual([1, false, []])
})

test('after the login, closing a mini-game leads back to the game', async () => {
  await open(1000, true)
  await pass(20)
  tap('btnClose')
  await pass(CLOUDED)
  expect([logins, zq.module.has(UIID.MiniGame)]).toEqual([0, false])
})

test('an unknown mini-game leads to the login', async () => {
  // No game loads, so the page leaves by itself, without a tap.
  await open(2000, false)
  await pass(CLOUDED)
  expect([logins, zq.module.has(UIID.MiniGame)]).toEqual([1, false])
  expect(playing.faults.join()).toContain('no mini-game has the id 2000')
})

test('the tag of a configuration names its mini-game', () => {
  expect([MinigameModel.ins.getMiniGameIdByCfgTag('mj1'), MinigameModel.ins.getMiniGameIdByCfgTag('mj2')]).toEqual([
    '1000',
    undefined,
  ])
})
