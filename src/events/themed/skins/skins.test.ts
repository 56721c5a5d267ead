import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { provide } from '../../../app/facade'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { FightSence } from '../../../battle_view/scene/FightSence'
import { textOf } from '../../../engine/testing'
import { type Playing, pass, play } from '../../../playing'

let playing: Playing
beforeEach(async () => {
  playing = await play()
})

afterEach(() => vi.restoreAllMocks())

const FIGHT = 12_000_010

test('a skin fights in its window again and again, and only its own fight counts', async () => {
  provide('battleMgr')
  provide('fightCache')
  const fights = vi.spyOn(zq.battleMgr, 'dispatchBattle')
  zq.module.open(UIID.SkinPriview, { actId: 101201, fightId: FIGHT, dec: '灯市初上' })
  await pass(4)
  expect([textOf('lbDec'), FightSence.ins !== null, fights.mock.calls.length]).toEqual(['灯市初上', true, 1])
  zq.gms.dispatchEvent('BttleInfoUpdate', { fightId: 1, isCom: true })
  zq.gms.dispatchEvent('BttleInfoUpdate', { fightId: 1, round: 9, maxRound: 9 })
  await pass(1)
  expect([fights.mock.calls.length, textOf('lbBoShu')]).toEqual([1, '挑战波数: 1 / 15'])
  for (let left = 200; left > 0 && fights.mock.calls.length < 3; left--) {
    await pass(1)
  }
  zq.module.remove(UIID.SkinPriview, true)
  await pass(2)
  expect([fights.mock.calls.length, FightSence.ins, playing.faults]).toEqual([3, null, []])
})

test.each([
  [{ actId: 101201 }, ['picture@yunying/tag/img_101201', 'picture@yunying/tag/bgs_101201']],
  [{ actId: 101801, index: 2 }, ['picture@yunying/tag/img_101801_2', 'picture@yunying/tag/bgs_101801_2']],
  [{ actId: 203601, changeBg: true }, ['gui/yunying/img/yunying36_1/yunying36_1_bg/bg_pfyl']],
])('the pictures around the fight of %j', async (data, pictures) => {
  const shown = vi.spyOn(zq.display, 'updateSprite')
  zq.module.open(UIID.SkinPriview, { ...data, fightId: FIGHT, dec: '' })
  await pass(0.5)
  const own = shown.mock.calls.map(([, image]) => String(image)).filter((image) => /tag\/|bg_pfyl/.test(image))
  expect(own).toEqual(pictures)
})
