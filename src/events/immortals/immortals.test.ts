/*
 * Plays the feast through its page and through requests, and checks claims, badges and the change
 * to the next feast. The tests share the one playing made in beforeAll, and just the open windows
 * are cleared between them. Each test therefore starts from the player's data that the earlier
 * ones left, and their order matters.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { Claim } from '../../app/claims'
import { ModuleId, models, UIID } from '../../app/registry'
import { DAY } from '../../app/spans'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { dot, open, type Playing, pass, play } from '../../playing'
import { XList } from '../../ui'
import { ImmortalsModel, ImmortalsVal, immortals, NEW_PACK } from './ImmortalsModel'

const [VIP, ROLE] = [101, ModuleId.RoleModel] as const
let playing: Playing
const model = () => ImmortalsModel.ins
const list = (name = 'listView') => (named(name) as Node).getComponent(XList) as XList
const command = (text: string) => playing.net.sendMsg(Ask.gmCommand, { command: text })
const lit = (id: number) => dot(id)
/**
 * Searches inside the top item of the list, since each item has a button of that name.
 */
const first = (button: string) => named(button, list().getItemByListId(0) as Node) as Node
/**
 * Removes CommonGainWin after the tap, so that the next tap meets the page again.
 */
const press = async (control: Node) => {
  tap(control)
  await pass(0.6)
  zq.module.remove(UIID.CommonGainWin)
  await pass(0.3)
}
/**
 * Writes the VIP level straight into the player's data, without a payment.
 */
const setVip = (level: number) =>
  playing.visitor.player.attempt(() => playing.visitor.player.set(ROLE, { [VIP]: level }))

beforeAll(async () => {
  playing = await play({ event: 69 })
  workOutBadges(model())
})
beforeEach(() => {
  zq.module.clear(true)
})

test('a completed quest comes first, pays once, and is replaced by the next of its chain', async () => {
  await open('ImmortalsActPage')
  await pass(1)
  const [quest] = list().data
  expect([model().stateOf(quest), lit(ImmortalsVal.Red.task)]).toEqual([Claim.ready, 1])
  const score = model().score
  await press(first('btnGet'))
  expect([model().stateOf(quest), model().score > score]).toEqual([Claim.claimed, true])
  expect(list().data).not.toContain(quest)
  // Asks again for the claimed quest, past the button; this must not lead to a fault.
  playing.visitor.ask(Ask.claimImmortalsTask, { task_id: quest.id })
  expect(playing.faults).toEqual([])
})

test('reached milestones are paid together; the bar ends between the marks of its group', () => {
  command('immortals 45')
  const reached = model().goals.filter(({ goal }) => goal <= model().score)
  playing.net.sendMsg(Ask.claimImmortalsScore, {})
  // A single request without an id moves the mark to the last reached milestone.
  expect(model().claimedGoal).toBe(reached.at(-1)?.id)
  // The marks split the bar into three equal parts, and it starts at 20. 150 is halfway from the
  // first mark to the second: 1/3 + 1/6 = 0.50. 250 gives 2/3 + 1/6 = 0.83. 10 and 20 give 0, and
  // 400 is held at 1.
  const rates = [10, 20, 150, 250, 400].map((value) => model().getBarRateByVals([100, 200, 300], value, 20))
  expect(rates.map((rate) => rate.toFixed(2))).toEqual(['0.00', '0.00', '0.50', '0.83', '1.00'])
})

test('a round of recharging ends with its last award, and the next one counts the payments, too', async () => {
  command('immortals 0 130')
  await open('ImmortalsActPage', { tabIdx: 1 })
  await pass(1)
  expect([lit(ImmortalsVal.Red.charge), model().round]).toEqual([1, 1])
  // Claimed tiers sink to the end of the list, so the top button belongs to a new tier each time;
  // the fifth claim ends the round.
  for (const _ of [1, 2, 3, 4, 5]) {
    await press(first('btnGet'))
  }
  // Round 1 does not use up the 130, so they reach the first tier of round 2, at 128, and the
  // badge is lit again.
  expect([model().round, model().charged, lit(ImmortalsVal.Red.charge)]).toEqual([2, 130, 1])
  expect(list().data.map(({ amount }) => amount)).toEqual([128, 198, 328, 398, 448])
})

test('a free pack is claimed once, and a new VIP level lights the badge of its packs', async () => {
  // Stores the present number of open packs, with which the check after the VIP change compares
  // its own.
  model().checkImmGiftRedOnce()
  expect([lit(ImmortalsVal.Red.gift), lit(NEW_PACK)]).toEqual([1, 0])
  await open('ImmortalsActPage', { tabIdx: 2 })
  await pass(1)
  await press(first('btnBuy'))
  const free = immortals().get('ImmortalsPack').values[0]?.id ?? 0
  expect([model().get(free), lit(ImmortalsVal.Red.gift)]).toEqual([1, 0])
  zq.module.clear(true)
  setVip(2)
  playing.wait(0)
  model().checkImmGiftRedOnce()
  expect([models.RoleModel.vip, lit(NEW_PACK)]).toEqual([2, 1])
  // Opening the gift tab runs markSeen, which puts the badge out.
  await open('ImmortalsActPage', { tabIdx: 2 })
  await pass(1)
  expect(lit(NEW_PACK)).toBe(0)
})

test('the next feast begins without old data', () => {
  // After 42 days another feast is running, with its own start and empty values.
  playing.wait(42 * DAY)
  expect([model().score, model().charged, model().round, model().claimedGoal]).toEqual([0, 0, 1, 0])
  expect(model().getTimer()).toBeGreaterThan(0)
})
