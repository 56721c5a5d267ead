/*
 * Plays as a newcomer and checks which windows two one-key buttons open.
 */
import { expect, test } from 'vitest'
import { newcomer } from '../../world/testing'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { tap } from '../engine/testing'
import { dot, open, pass, play } from '../playing'
import { BagVal } from './BagVal'

test('the things of a new player can be used at once, though no badge shows it yet', async () => {
  await play(newcomer)
  await open('BagWin')
  tap('btnYjhc')
  await pass(1)
  // The dot is still 0 although the button already opens its window; both are checked together so
  // that neither is taken for the other.
  expect([dot(BagVal.Red.propsOneKey), zq.module.has(UIID.BagUseOneKeyWin)]).toEqual([0, true])
  // Clears the bag's windows before the second button is tried.
  zq.module.clear(true)
  await open('PartnerTuJianPage')
  tap('btnOneKey')
  await pass(1)
  expect(zq.module.has(UIID.AlertWin)).toBe(true)
})
