/*
 * Tests the hatching of eggs by playing the game against a simulated server. One game is started
 * for the whole run; before a test its windows are cleared and answers are switched on, but the
 * player's eggs, cards and line-up aren't reset here. A test taps buttons or feeds in a server
 * message, lets time pass, and then looks at the windows, the models and the requests that were
 * sent. The waits matter, since windows and answers need game time to arrive.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { GameUtils } from '../app/items/GameUtils'
import { Currency } from '../app/items/GlobalConst'
import { ModuleId, models, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { Label } from '../engine'
import { named, tap } from '../engine/testing'
import { Options } from '../items/gain/markers'
import { inFront, open, type Playing, pass, play, sent } from '../playing'
import { XList } from '../ui'
import { offerFor, PopType } from './hatch/offer'
import { IncubateModel } from './incubate/IncubateModel'

const EGG = 20001004
const LINGQI = Currency.LingQi
let playing: Playing
beforeAll(async () => {
  playing = await play()
})
beforeEach(async () => {
  zq.module.clear(true)
  playing.isUnanswered = false
  await pass(1)
})

/**
 * Gives undefined when the main line-up holds every card, hence the fallback code of 0 in its
 * callers.
 */
const spare = () => models.CardModel.getAllCards().find(({ code }) => !models.FormModel.getMain().getMemberByCode(code))
const presented = (code: number, isNew = false) => {
  const vo = GameUtils.createOneProp([code, 1])
  return { vo: (isNew ? vo?.carry(Options.NewPartner) : vo) as never }
}

test('the content of an egg decides which offer the player gets', () => {
  const [member] = models.FormModel.getMain().getMembers(true)
  const charm = zq.cfg.get('Fight').get('FightSpellConfig').values[0]?.id ?? 0
  // In order: a new partner, one already in the line-up, the same code raised by 10,000,000, which
  // counts as a thing, and a charm.
  const kinds = [
    presented(spare()?.code ?? 0, true),
    presented(member?.code ?? 0),
    presented((member?.code ?? 0) + 10_000_000),
    presented(charm),
  ].map((data) => offerFor(data).type)
  expect(kinds).toEqual([PopType.newPartner, PopType.ownPartner, PopType.thing, PopType.spell])
})

test('a place in the line-up is offered only for a partner who makes it stronger', () => {
  const newcomers = models.CardModel.getAllCards().filter(
    ({ code }) => !models.FormModel.getMain().getMemberByCode(code),
  )
  for (const { code } of newcomers) {
    const { replacement, choice } = offerFor(presented(code, true))
    // A replacement with a gain of 0 passes; a loss doesn't.
    expect(replacement === null || replacement.gain >= 0).toBe(true)
    expect(choice?.isReplace ?? false).toBe(replacement !== null)
  }
})

test('the partner that the player picks makes room for the hatched one', async () => {
  await open('ExplorePage')
  // Sorted by rising qualification, so the last spare has the highest and is the one to hatch,
  // while the first without stars is put into the line-up beforehand.
  const spares = models.CardModel.getAllCards()
    .filter(({ code }) => !models.FormModel.getMain().getMemberByCode(code))
    .sort((a, b) => (a.cfg?.qualification ?? 0) - (b.cfg?.qualification ?? 0))
  const weakest = spares.find(({ star }) => star === 0)
  const hatched = spares.at(-1)?.code ?? 0
  zq.proxy.partner.reqReplace(1, 3, weakest?.code ?? 0)
  await pass(0.5)
  const data = [{ key: hatched, value: '1' }]
  playing.net.receive(Tell.hatching, { data, trans: [], show: [], others: [], effect_lv: [2], id: [1] })
  await pass(1)
  const offered = () => ['btnSure', 'btnTH'].map((name) => inFront(name)?.getComponentInChildren(Label)?.text)
  const offer = offered()
  tap(inFront('btnChange') ?? '')
  await pass(1)
  tap(inFront('btnDump') ?? '')
  await pass(1)
  // Opening the choice and backing out of it must leave the first offer as it was.
  expect(offered()).toEqual(offer)
  tap(inFront('btnChange') ?? '')
  await pass(1)
  tap(inFront('listView')?.getComponent(XList)?.getItemByListId(0) ?? '')
  tap(inFront('btnCarry') ?? '')
  await pass(2)
  expect(models.FormModel.getMain().getMemberByCode(hatched)).not.toBeNull()
  expect(inFront('btnCarry')).toBeNull()
})

test('one egg hatches at a time; a refusal lets the player try again', async () => {
  await open('ExplorePage')
  const hatch = async () => {
    tap(named('btnHatch') ?? '')
    await pass(0.5)
  }
  playing.isUnanswered = true
  await hatch()
  // The second tap comes while the first request is unanswered, so it must send nothing.
  await hatch()
  expect(sent(Ask.hatch)).toHaveLength(1)
  // The refusal names its request by req_id, which frees the button for the next tap.
  playing.net.receive(Tell.tip, { req_id: Ask.hatch, tip_id: 900001, params: [] })
  playing.isUnanswered = false
  const held = models.BagModel.getPropsCount(EGG)
  await hatch()
  expect([sent(Ask.hatch).length, models.BagModel.getPropsCount(EGG)]).toEqual([2, held - 1])
})

test('plain things from an egg are shown in a toast; partners and their chips have views of their own', async () => {
  await open('ExplorePage')
  const toast = vi.spyOn(zq.module, 'toast')
  const hatch = async (key: number, value: number) => {
    playing.net.receive(Tell.hatching, {
      data: [{ key, value: `${value}` }],
      trans: [],
      show: [],
      others: [],
      effect_lv: [2],
      id: [1],
    })
    await pass(3)
    zq.module.clear()
  }
  await hatch(LINGQI, 400)
  expect(toast.mock.calls).toEqual([[{ code: LINGQI, count: 400 }]])
  await hatch(GameUtils.cardTranToItem(spare()?.code ?? 0).code, 5)
  // Still one call, from the LingQi before: the partner's chips added no toast.
  expect(toast).toHaveBeenCalledTimes(1)
  toast.mockRestore()
})

test('eggs that hatch by themselves are gone at once, and paid when their bag is emptied', async () => {
  playing.visitor.player.set(ModuleId.HatchModel, { 1: 3 })
  playing.wait(0)
  // the risen level is told first
  await pass(1)
  // Clears what the new level may have brought up, so that the page is in front for the taps.
  zq.module.clear(true)
  await open('ExplorePage')
  const shown = () => Number(named('labHatch')?.getComponent(Label)?.text)
  const held = shown()
  zq.net.sendMsg(Ask.hatchByItself, { quick: 0, auto: 1 })
  await pass(4)
  const left = shown()
  expect(left).toBeLessThan(held)
  tap(named('btnHatch') ?? '')
  await pass(1)
  tap(inFront('btnGet') ?? '')
  await pass(1)
  // Once the bag is emptied, the player's stored count agrees with the number already shown, and
  // the label hasn't dropped a second time.
  expect([shown(), playing.visitor.player.count(EGG)]).toEqual([left, left])
})

test('a player who starts automatic hatching with a full bag sees the bag', async () => {
  playing.visitor.player.set(ModuleId.HatchModel, { 1: 3, 2: 0, 6: 200 })
  playing.wait(0)
  await pass(1)
  zq.module.clear(true)
  await open('HatchSettingWin')
  // Counted beforehand, so that requests from earlier tests don't matter; the difference must be
  // 0.
  const asked = sent(Ask.hatchByItself).length
  tap(inFront('btnSure') ?? '')
  await pass(1)
  expect([
    sent(Ask.hatchByItself).length - asked,
    inFront('btnGet') !== null,
    zq.module.has(UIID.HatchSettingWin),
  ]).toEqual([0, true, false])
})

test('blood eggs of the chosen kind hatch, and their award is shown', async () => {
  await open('IncubateWin')
  const { ins } = IncubateModel
  // The window opens on the first kind that can be paid for, so this matches it if the player has
  // enough eggs of the first kind.
  const type = ins.kinds[0] ?? 0
  const held = models.BagModel.getItemCount(ins.eggOf(type))
  tap(inFront('btnHatch') ?? '')
  await pass(5)
  expect(sent(Ask.incubate)).toEqual([{ type, cnt: held - models.BagModel.getItemCount(ins.eggOf(type)) }])
  expect(inFront('btnSure')).not.toBeNull()
  expect(playing.faults).toEqual([])
})
