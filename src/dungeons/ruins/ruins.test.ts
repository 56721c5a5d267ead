/*
 * Plays through the ruins as a player would: debug commands put the hero on a lattice, then
 * presses on named nodes or direct requests move the run along. The checks compare open windows,
 * toasts, sent requests and the state of the model. A lattice number carries its level in the
 * hundreds, so 203 lies on level 2, and several tests compute their starting place from that. The
 * last test needs no page and calls the rules as plain functions.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { changeCopy, type SavedCopy } from '../../../world/handlers/formationCopies'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { inFront, open, pass, sent } from '../../playing'
import { isOpen, press, setOut, skipTo } from '../testing'
import { waysFrom } from './map'
import { RuinsEnum } from './RuinsEnum'
import { RuinsModel } from './RuinsModel'
import { secondsLeft, withIncome } from './rules'

const { EventType, ItemState } = RuinsEnum

let model: RuinsModel
const traveller = setOut(() => {
  model = RuinsModel.ins
})
/**
 * Taken once for all tests, so the checks rely on this same array being emptied between tests
 * rather than replaced.
 */
const { toasts } = traveller

/**
 * Does not wait for an effect, so callers let time pass or open a page before they look at the
 * result.
 */
const command = (words: string) => zq.net.sendMsg(Ask.gmCommand, { command: words })

test('the first visit asks for a line-up, then opens the map and a fight, and offers a buff', async () => {
  expect(models.RuinsModel.checkEnter(() => zq.module.open(1580, undefined))).toBe(true)
  await pass(1)
  await press('btnSave')
  await press('btnSure')
  expect([isOpen('RuinsLevelPage'), !!models.FormModel.getOneCopy(FormConst.Ruins)]).toEqual([true, true])
  const [next = 0] = waysFrom(101)
  expect([model.getItemState(101), model.getItemState(next)]).toEqual([ItemState.Current, ItemState.Undecided])
  await press(`lattice${next}`)
  expect(isOpen('RuinsLevelWin')).toBe(true)
  await press('tgSkip')
  expect(toasts).toEqual([901101])
  await press('btnGo')
  await skipTo('ComSucWin')
  await press('btnBlank')
  expect([isOpen('RuinsLevelPage'), isOpen('RuinsBuffsWin'), model.getMeta('lattice_id')]).toEqual([true, true, next])
  await press('buff')
  await press('btnConfirm')
  await pass(1)
  expect([isOpen('RuinsBuffsWin'), model.getBuffs().length, traveller.player.faults]).toEqual([false, 1, []])
})

test('a trader wants a choice, and a long look chooses nothing', async () => {
  command('ruins 101')
  await open('RuinsLevelPage')
  const all = model.getMeta('pass_event')
  const trader = all.find(({ value }) => value === EventType.Trader)?.key ?? 0
  // Goes to the second lattice of the level below the trader, from where the trader can be
  // pressed: for 304 this gives (3 - 1) * 100 + 2 = 202.
  command(`ruins ${(Math.floor(trader / 100) - 1) * 100 + 2}`)
  await pass(1)
  await press(`lattice${trader}`)
  await press('btnBuy')
  // The first press on the button comes before any goods are chosen, so it must end in a toast and
  // send no request.
  expect([toasts, sent(Ask.tradeInRuins)]).toEqual([['ruins.good_select_prompt'], []])
  await press('goods')
  await press('btnBuy')
  expect([sent(Ask.tradeInRuins), model.getMeta('lattice_id'), traveller.player.faults]).toEqual([
    [{ id: trader, shop_index: 1 }],
    trader,
    [],
  ])
})

test('a helper has gear of its own, whichever partner it replaces', async () => {
  const assist = model.getMeta('pass_event').find(({ value }) => value === EventType.Assist)?.key ?? 0
  command(`ruins ${(Math.floor(assist / 100) - 1) * 100 + 2}`)
  await pass(1)
  zq.net.sendMsg(Ask.chooseRuinsHelper, { id: assist, num: 1 })
  await pass(1)
  // Takes the helpers out of the saved copy, so that the rest can be sent back as the body of the
  // change below.
  const { helpers: [helper = 0] = [], ...line } = traveller.player.visitor.state.copies[FormConst.Ruins] as SavedCopy
  const gearOf = (code = 0) =>
    models.FormModel.getOneCopy(FormConst.Ruins)
      ?.getOptionalCard(code)
      ?.toJSON()
      .sub_equipments?.map(({ level }) => level)
  const [{ key = 0, value: grown = 0 } = {}, ...others] = line.formation_data
  // Both are read before the swap, as the later checks compare against them.
  const [own, his] = [gearOf(helper), gearOf(grown)]
  // Only the first member is replaced; the helper takes over its key, and the others keep their
  // places.
  zq.net.sendMsg(Ask.changeCopyMembers, { ...line, formation_data: [{ key, value: helper }, ...others] })
  await pass(1)
  expect(gearOf(helper)).toEqual(own)
  expect(gearOf(grown)).toEqual(his)
  // Guards the two checks above: if neither card were found, undefined would equal undefined
  // there, but this line would fail.
  expect(own).not.toEqual(his)
})

test('a player whose team has fallen is offered the partners who can still fight', async () => {
  const { player } = traveller.player.visitor
  const team = player.state.copies[FormConst.Ruins]?.formation_data ?? []
  player.attempt(() =>
    changeCopy(player, FormConst.Ruins, { hps: Object.fromEntries(team.map(({ value }) => [value, 0])) }),
  )
  traveller.player.wait(0)
  command('ruins 101')
  await open('RuinsLevelPage')
  await press(`lattice${model.getMeta('pass_event').find(({ value }) => value === EventType.Common)?.key}`)
  // Counts the fights sent so far, so that the check below sees only whether this attempt added
  // one.
  const fights = sent(Ask.fightInRuins).length
  await press('btnGo')
  await press('btnSave')
  expect([isOpen('PartnerFormatCopyPage'), toasts]).toEqual([true, ['cards.allDead']])
  expect(sent(Ask.fightInRuins).length).toBe(fights)
  player.attempt(() => changeCopy(player, FormConst.Ruins, { hps: {} }))
  traveller.player.wait(0)
})

test('the door pays for the layer, then leads on', async () => {
  command('ruins 901')
  await open('RuinsLevelPage')
  await press('btnDoor')
  await pass(2)
  expect(sent(Ask.claimRuinsLayer)).toHaveLength(1)
  await press('btnBlank')
  // The first press claimed the layer's award; this second one asks for a confirmation before the
  // hero moves to layer 2.
  await press('btnDoor')
  expect(inFront('labContent')).not.toBeNull()
  await press('btnSure')
  expect([model.getMeta('layer'), inFront('labTitle')?.getComponent(Label)?.text]).toEqual([2, '遗迹二层 · 地宫'])
})

test('the page scrolls with the hero, who stays in view on every level', async () => {
  await open('RuinsLevelPage')
  for (const lattice of [101, 203, 503, 601, 901]) {
    command(`ruins ${lattice}`)
    await pass(1)
    const sight = inFront('scrollView') as Node
    const here = (inFront(`lattice${lattice}`) as Node).worldPosition
    // Turns a position relative to the anchor into a distance from the edge of the view: with
    // height 1000 and anchorY 0.5, a local y of -200 gives 300.
    const up = sight.toLocal(here.x, here.y).y + sight.height * sight.anchorY
    // Below level 9 the hero must stay in the first half of the view, and on 901 beyond it. The
    // lattice is part of the result so that a failure names it.
    expect([lattice, up > 100, up < sight.height / 2]).toEqual([lattice, true, lattice < 900])
  }
})

test('a buff that serves another partner in each fight says so', async () => {
  const buffs = zq.cfg.get('AncientRuins').get('AncientRuinsSkill').values
  const told: unknown[] = []
  for (const isLent of [false, true]) {
    // Takes buffs without camp or class, so that the two differ in random_add; a row without that
    // field counts as not lent.
    const buff = buffs.find(({ camp, orienta, random_add }) => !camp && !orienta && (random_add === 1) === isLent)
    await open('RuinsBuffWin', buff)
    told.push((inFront('labPartners') as Node).getComponent(Label)?.text)
    await press('nodeBlank')
  }
  expect(told).toEqual(['全体异兽皆可受用', '每场战斗由一名异兽受用'])
})

test('the line-up page closes with its period', async () => {
  command('ruins 101')
  await open('RuinsLevelPage')
  await press(`lattice${waysFrom(101)[0]}`)
  await press('btnFormat')
  const isThere = () => isOpen('PartnerFormatCopyPage')
  const before = isThere()
  // In a period of three days at most three full days are left, so this wait reaches its end
  // whatever the hour at the start.
  traveller.player.wait(3 * 86_400)
  await pass(0.5)
  expect([before, isThere()]).toEqual([true, false])
})

test('awards are fixed ones and income; periods end with the days of the server', () => {
  // Item 1 gets 5 fixed and 2.5 * 10 * 60 = 1500 earned. Item 2 has a rate but no minutes, and
  // item 3 has minutes but no rate, so neither appears.
  expect(
    withIncome([[1, 5]], { 1: 10, 3: 1 }, [
      [1, 2.5],
      [2, 9],
    ]),
  ).toEqual([[1, 1505]])
  // Built from local time, as secondsLeft reads local hours, so the result does not hang on the
  // time zone. Month 0 is January.
  const at = new Date(2026, 0, 5, 23, 0, 0).getTime() / 1000
  // 3 % 3 is 0, so the full three days are left, less the 23 hours of today that have gone.
  expect(secondsLeft(3, 3, at)).toBe(3 * 86_400 - 23 * 3600)
})
