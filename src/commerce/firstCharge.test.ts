/*
 * Plays the first charge through its real windows: purchase and daily claims, the tab for packs,
 * and the preview fight. A new game starts before each test, so no purchase carries over. Payments
 * are replaced by gmCharge messages, and pass lets the game run on before results are checked.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../proto'
import { provide } from '../app/facade'
import { models, UIID } from '../app/registry'
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import { battleTypeOf } from '../battle/FightConst'
import { FightSence } from '../battle_view/scene/FightSence'
import { named, textOf } from '../engine/testing'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../playing'
import { XList } from '../ui'
import { firstCharge } from './charge/firstCharge'

let playing: Playing
beforeEach(async () => {
  playing = await play()
})

/**
 * Removes the award window, so that the next steps find the charge window in front again.
 */
const closeAwards = async () => {
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(1)
}

/**
 * Selects by index from 0, without a tap.
 */
const choose = (list: string, at: number) => {
  const tabs = inFront(list)?.getComponent(XList) as XList
  tabs.selectedId = at
}

test('the first charge is bought and claimed day by day; afterwards the packs that follow are shown', async () => {
  const model = models.FristChargeModel
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  await open('FirstRechargePage')
  expect([model.firstTime, model.canFirstByDay(1)]).toEqual([0, false])
  // Starts on the third day's tab, so that the later check for tab 0 proves that the purchase
  // moved the selection.
  choose('tabDay', 2)
  // the host of tests takes no money: the world is told as if it had
  playing.net.sendMsg(Ask.gmCharge, { id: firstCharge() })
  await pass(2)
  expect([model.checkFirstRecharge(), models.ChargeModel.isBuyFirstRecharge()]).toEqual([true, true])
  expect(dot(702009)).toBe(1)
  expect(inFront('tabDay')?.getComponent(XList)?.selectedId).toBe(0)
  // a player who leaves before the claim is led back to the award, not to a price
  zq.module.clear(true)
  await open('FirstRechargePage')
  await pass(1)
  await press('buyBtn', 1)
  // No tab was chosen after reopening, so day 1 shows that the window chose it. Days count from 1,
  // tabs from 0.
  expect(sent(Ask.claimFirstCharge)).toEqual([{ day: 1 }])
  await closeAwards()
  choose('tab', 0)
  choose('tabDay', 0)
  await press('buyBtn', 1)
  expect(toast.mock.lastCall?.[0]).toBe('charge.jlylq')
  choose('tabDay', 1)
  await pass(0.3)
  await press('buyBtn', 1)
  // Still one claim in all: neither the claimed day nor the early one sent a request.
  expect([toast.mock.lastCall?.[0], sent(Ask.claimFirstCharge).length, dot(702009)]).toEqual(['charge.zwklq', 1, 0])
  // A day later the second award is due and the badge returns.
  playing.wait(DAY)
  await pass(2)
  expect([model.canFirstReward(), dot(702009)]).toEqual([1, 1])
})

test('the first purchase of a pack adds a tab for packs, and selects it', async () => {
  await open('FirstRechargePage')
  const { overflow_charge = 0 } = zq.cfg.get('FirstRecharge').get('Config')
  // The order matters: the first charge comes before the one for packs.
  for (const id of [firstCharge(), overflow_charge]) {
    playing.net.sendMsg(Ask.gmCharge, { id })
    await pass(2)
    await closeAwards()
  }
  zq.module.remove(UIID.RoleVipUpSuccWin, true)
  await pass(0.5)
  expect(named('tabPage')?.getComponent(XList)?.selectedId).toBe(1)
  zq.module.clear(true)
  await open('FirstRechargePage')
  await pass(1)
  // The jump to the packs happens only at the purchase; a reopened window starts on the first tab.
  expect(named('tabPage')?.getComponent(XList)?.selectedId).toBe(0)
})

test('a fight repeats inside its window, and other fights are not affected', async () => {
  provide('battleMgr')
  provide('fightCache')
  await open('FirstRechargePage')
  await press('btnss', 4)
  const { fight_id = 0 } = zq.cfg.get('FirstRecharge').get('Config')
  const ends = vi.fn()
  // The spy is also passed as the third argument, by which off finds the listener again below.
  zq.gms.on('BttleInfoUpdate', (_, { isCom }) => isCom && ends(), ends)
  const isThere = () => [UIID.FirstRechargePage, UIID.FirstPriviewWin].map((uiid) => zq.module.has(uiid))
  expect([battleTypeOf(fight_id), FightSence.ins !== null, isThere()]).toEqual(['120', true, [true, true]])
  // Waits for two finished fights, which proves the repeat; the bound of 200 turns a stuck fight
  // into a failed check.
  for (let left = 200; left > 0 && ends.mock.calls.length < 2; left--) {
    await pass(1)
  }
  expect([ends.mock.calls.length, isThere(), textOf('lbBoShu')?.startsWith('挑战波数')]).toEqual([
    2,
    [true, true],
    true,
  ])
  zq.gms.off('BttleInfoUpdate', null, ends)
  zq.module.remove(UIID.FirstPriviewWin, true)
  await pass(1)
  // Closing the preview has to end its fight scene too, without faults.
  expect([FightSence.ins, playing.faults]).toEqual([null, []])
  expect(named('btnss')).not.toBeNull()
})
