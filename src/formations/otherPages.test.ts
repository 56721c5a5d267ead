/*
 * Plays through line-up pages by pressing their buttons, then compares the requests that were sent
 * with the line-ups in the models. One session is started for all tests; between tests the open
 * views, the sent requests and the faults are cleared, but the models are not reset here, so
 * line-ups saved by one test can be met by a later one. Most page tests begin with start, which
 * opens a page with the main line-up as its templet, and then read the state through edited, top
 * and cellOf. The answers need time, so presses and passes carry waits.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../proto'
import { FormConst } from '../app/items/teams/FormConst'
import { LayerType, UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { TrialRuleModel } from '../dungeons/law/TrialRuleModel'
import { Label, type Node } from '../engine'
import { named, tap } from '../engine/testing'
import { PartnerRaceSelector } from '../items/widgets/PartnerRaceSelector'
import { CardModel } from '../partners/CardModel'
import { PartnerFormatItem } from '../partners/cells/PartnerFormatItem'
import { open, type Playing, pass, play, press, sent } from '../playing'
import type { FormationCopyVO } from './FormationCopyVO'
import type { FormationNativeVO } from './FormationNativeVO'
import type { FormationVO } from './FormationVO'
import { FormModel } from './FormModel'
import { doomPlan } from './pages/doomPlan'
import { LineUpCell } from './pages/LineUpCell'
import { PartnerFormatPage } from './pages/PartnerFormatPage'
import { samples } from './samples'

let player: Playing

beforeAll(async () => {
  player = await play()
})

beforeEach(async () => {
  zq.module.clear(true)
  // Closing views may still cause requests or faults. The wait comes before the lists are emptied,
  // so that these do not count for the next test.
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const forms = () => FormModel.ins
const main = () => forms().getMain()
const isOpen = (view: ViewName): boolean => zq.module.has(UIID[view])
/**
 * Gives undefined as soon as a window without a PartnerFormatPage lies above the page.
 */
const edited = () => top().getComponent(PartnerFormatPage)?.formation
/** the window or page that lies above the others */
const top = () => zq.layerMgr.getLayer(LayerType.PopUp).children.at(-1) as Node
/**
 * Gives undefined if no cell below the page shows the partner, which a test can use to prove that
 * a partner is not offered.
 */
const cellOf = (page: Node, code: number) =>
  page.getComponentsInChildren(PartnerFormatItem).find(({ data }) => data?.vo?.code === code)?.node

/** Opens the page of a line-up as its mode does; tells how it ended. */
async function start(id: number, options: object = {}) {
  // The array is returned while the page is still open. The callbacks add to it later, so a test
  // reads it after the press that ends the page.
  const ended: string[] = []
  const succession = () => ended.push('saved')
  const failure = () => ended.push('left')
  // The options are spread last, so a test can replace the templet, also with undefined.
  forms().startFormat(id, { succession, failure, templet: main().toJSON(), ...options })
  await pass(1)
  return ended
}

test.each([
  [21, Ask.saveFormationCopy, 'PartnerFormatCopyPage'],
  [23, Ask.saveWonderFormation, 'PartnerFormatWonderPage'],
  [41, Ask.saveGroupMember, 'PartnerFormatMutexPage'],
] as const)(
  'line-up %i is sent whole, also over a line that was lost, and the page ends with the answer',
  async (id, request, view) => {
    // The first round leaves the page without saving: the failure callback runs and the model
    // still has no such line-up.
    const left = await start(id)
    await press('btnClose', 1)
    expect([left, forms().getOne(id), isOpen(view)]).toEqual([['left'], null, false])
    const ended = await start(id)
    player.leaveFor(5)
    // The power must be read before the save, because the page is gone afterwards and edited would
    // give undefined.
    const shown = edited()?.power
    await press('btnSave', 1)
    // Exactly one request is expected, so a save during the lost line must neither vanish nor be
    // sent twice.
    expect([sent(request).length, ended, isOpen(view)]).toEqual([1, ['saved'], false])
    expect(forms().getOne(id)?.getMembers(true).length).toBe(main().getMembers(true).length)
    expect([forms().getOne(id)?.power, player.faults]).toEqual([shown, []])
  },
)

test.each([
  [21, 'btnGodton', 'getBeauties'],
  [23, 'btnFairy', 'getFairies'],
  [91, 'btnMatrix', 'getMatrixes'],
] as const)('on the page of line-up %i the companions of %s are its own', async (id, button, list) => {
  const companions = (team?: FormationVO | null) => team?.[list](true).map(({ code }) => code)
  await start(id)
  const before = companions(main())
  await press(button, 1)
  await press(named('ske1', top()), 1)
  await press('btnClose', 1)
  await press('btnSave', 1)
  // The press on ske1 takes the first companion out of the edited line-up only: if the main one
  // has [a, b, c], the saved one has [b, c] and the main one stays as it was.
  expect([companions(main()), companions(forms().getOne(id))]).toEqual([before, before?.slice(1)])
})

test('positions that are changed before a fight are the same in the mode and on the page', async () => {
  // The test above saves line-up 91 as well, so it is removed to keep that state out of this test.
  forms().removeOne(91)
  await start(91)
  const team = edited() as FormationCopyVO
  const [place = 0, member] = [...team.getMembers()][0] ?? []
  // Stars are sorted upwards, so the newcomer is the card with the fewest stars that is not in the
  // team yet.
  const sages = CardModel.ins.getAllCards().sort((a, b) => a.star - b.star)
  const newcomer = sages.find(({ code }) => team.getMemberIndex(code) < 0)
  expect([member?.star, team.exchangeMembers(place, newcomer?.code ?? 0)]).toEqual([expect.any(Number), true])
  // Code and power are noted from the page before the save, to be compared with the copies that
  // the mode holds afterwards.
  const shown = team.getMembers(true).map((one) => [one.code, one.power])
  await press('btnSave', 1)
  const copies = forms().getOneCopy(91)?.getMembers(true) ?? []
  expect(copies.map((one) => [one.code, one.power])).toEqual(shown)
})

test('partners of one group line-up are not offered to the next, which fills itself with the best', async () => {
  // The main line-up was the templet when line-up 41 was saved above, so its members are the ones
  // the group has already used.
  const taken = main()
    .getMembers(true)
    .map(({ code }) => code)
  await start(42, { templet: undefined })
  expect(cellOf(top(), taken[0] as number)).toBeUndefined()
  await press('btnMutex', 1)
  await press('btnSave', 1)
  const members = forms().getOneMutex(42)?.getMembers(true) ?? []
  const others = CardModel.ins.getAllCards().filter(({ code }) => !taken.includes(code))
  // The expected members are worked out apart from the page: all cards that are not taken, in the
  // model's own order, cut to the first five.
  const best = others.sort(CardModel.ins.getSortCardsFn(main(), 4)).slice(0, 5)
  expect(members.map(({ code }) => code)).toEqual(best.map(({ code }) => code))
})

test('the line-up of a camp tower takes partners of its race, each with the growth of another partner', async () => {
  const ended = await start(31)
  const page = top()
  const selector = page.getComponentInChildren(PartnerRaceSelector) as PartnerRaceSelector
  selector.setSelectedIndex(2)
  // The selector refuses another race on this page and stays at 0.
  expect(selector.selectedIndex).toBe(0)
  const host = CardModel.ins.getAllCards().find(({ cfg }) => cfg?.camp === 1)?.code ?? 0
  const vibe = CardModel.ins.getAllCards().find(({ cfg }) => cfg?.camp === 3)?.code ?? 0
  await press(cellOf(page, host), 1)
  await press('btnCarry', 1)
  expect(isOpen('PartnerVibesWin')).toBe(true)
  const window = top()
  // Inside the window the race can be chosen. The cells of race 3 need a moment to appear before
  // the one of the vibe can be pressed.
  window.getComponentInChildren(PartnerRaceSelector)?.setSelectedIndex(3)
  await pass(0.3)
  await press(cellOf(window, vibe), 1)
  await press('btnCarry', 1)
  // Works only when no window covers the page, while the function below keeps its own reference to
  // the page and also works under a window.
  const grown = () => edited()?.getMemberByCode(host)?.level
  const shown = () => cellOf(page, host)?.getComponentsInChildren(Label)[0]?.text
  const before = shown()
  await press(cellOf(page, host), 1)
  const others = top().getComponentsInChildren(PartnerFormatItem)
  // A third partner is chosen first, so the label has to change from the growth of the vibe to
  // that of another one.
  await press(others.find(({ data }) => data?.vo && ![host, vibe].includes(data.vo.code))?.node, 1)
  await press('btnCarry', 1)
  expect([shown() === before, shown()]).toEqual([false, String(grown())])
  // The vibe is chosen once more, so the request below must hold the last choice and not the one
  // in between.
  await press(cellOf(page, host), 1)
  top().getComponentInChildren(PartnerRaceSelector)?.setSelectedIndex(3)
  await pass(0.3)
  await press(cellOf(top(), vibe), 1)
  await press('btnCarry', 1)
  await press('btnSave', 1)
  expect(sent(Ask.saveVibes)).toMatchObject([{ formation_id: 31, resonance: [{ key: host, value: vibe }] }])
  expect([ended, player.faults]).toEqual([['saved'], []])
})

test('several line-ups share no unit: the player is asked before a unit moves', async () => {
  const [, data] = samples.PartnerFormat46Page?.() ?? []
  zq.module.open(UIID.PartnerFormat46Page, data)
  await pass(1)
  await press('btnSave', 1)
  const [member] = forms().getOneWonder(101)?.getMembers(true) ?? []
  const code = member?.code ?? 0
  await press(cellOf(top(), code), 1)
  // The partner belongs to line-up 101, so the press only brings up the question. Nothing has been
  // saved up to here, not even by the btnSave press above.
  expect([isOpen('AlertWin'), sent(Ask.saveWonderFormation)]).toEqual([true, []])
  await press('btnSure', 1)
  // Line-up 101 is sent without the unit before 102 is sent with it, so the unit is never in two
  // saved line-ups at once.
  expect(sent(Ask.saveWonderFormation)).toMatchObject([
    { formation_id: 101 },
    { formation_id: 102, formation_data: [{ value: code }] },
  ])
  expect(forms().getOneWonder(101)?.getMemberIndex(code)).toBe(-1)
  await press('btnSave', 1)
  expect(named('btnSave')?.getChild('xtxt')?.getComponent(Label)?.text).toBe('完成布阵')
  await press('btnSave', 1)
  expect([isOpen('PartnerFormat46Page'), player.faults]).toEqual([false, []])
})

test('a team without partners has no power, since the hero cannot fight alone', async () => {
  const [data] = samples.PartnerFormat46Page?.() ?? []
  zq.module.open(UIID.PartnerFormat46Page, data)
  await pass(1)
  const rows = top().getComponentsInChildren(LineUpCell)
  const empty = rows.filter((row) => row.data.team.getMembers(true).length === 0)
  expect(empty.length).toBeGreaterThan(0)
  // The set folds equal labels into one, so a single empty row with another power makes this fail.
  expect(new Set(empty.map((row) => row.get('labPower', Label)?.text))).toEqual(new Set(['战力 0']))
})

test('a plan meets the conditions, and the line-up is never empty on the way', () => {
  const team = main()
  const [HEAVEN] = [1]
  const isHeaven = (code: number) => CardModel.ins.getCard(code)?.cfg?.camp === HEAVEN
  // The places are copied before the plan is made, and the steps are then replayed on this copy
  // instead of on the team.
  const before = [...team.getMembers()].map(([place, { code }]) => [place, code] as const)
  const places = new Map(before)
  for (const { place, partner } of doomPlan(team, { 61: 1, 82: 2 })) {
    if (partner) {
      // A step with a partner must go to a free place, and the partner must not stand elsewhere.
      expect([places.has(place), [...places.values()].includes(partner)]).toEqual([false, false])
      places.set(place, partner)
    } else {
      // Checked before the removal: with two units one remains, while with one unit the line-up
      // would become empty.
      expect(places.size).toBeGreaterThan(1)
      places.delete(place)
    }
  }
  const races = [...places.values()].map((code) => CardModel.ins.getCard(code)?.cfg?.camp)
  expect([...places.values()].filter(isHeaven).length).toBeLessThanOrEqual(1)
  expect(races.filter((race) => race === 2).length).toBeGreaterThanOrEqual(2)
  expect(places.size).toBe(5)
  // no line-up wins a fight beforehand
  expect(doomPlan(team, { 1: 0 })).toEqual([])
})

test('partners who join faster than the server answers all stay', async () => {
  const model = TrialRuleModel.ins
  const [key = 0] = model.getFormationIndexes()
  await zq.module.openAsync(UIID.PartnerFormat46Page, { model, formation_index: key } as never)
  await pass(1)
  // Answers take 0.3 seconds but taps come every 0.2, so the second tap falls before the first
  // answer.
  player.answersAfter = 0.3
  const team = () => model.getFormation(key)
  const before = team()?.getMembers(true).length ?? 0
  const free = (top().getComponentsInChildren(PartnerFormatItem) ?? [])
    .map(({ data, node }) => ({ code: data?.vo?.code ?? 0, node }))
    .filter(({ code }) => CardModel.ins.getCard(code) && (team()?.getMemberIndex(code) ?? 0) < 0)
  // Only as many partners are chosen as there are free places among five: with 2 members it is 3.
  // The check at the end needs at least 3, so the line-up must start with at most 2.
  const chosen = free.slice(0, 5 - before).map(({ code }) => code)
  for (const code of chosen) {
    tap(cellOf(top(), code) as Node)
    await pass(0.2)
  }
  await pass(2)
  // The session is shared, so the delay is taken back before the check, which could end the test
  // early.
  player.answersAfter = 0
  const members = (team()?.getMembers(true) ?? []).map(({ code }) => code)
  expect([chosen.length > 2, chosen.filter((code) => !members.includes(code))]).toEqual([true, []])
})

test('the player is asked before a change in another line-up weakens a partner of the main one', async () => {
  const { code = 0 } = main().getMembers(true)[0] ?? {}
  const trials = forms().getOneNative(FormConst.NineTeam, true) as FormationNativeVO
  await pass(1)
  // The first partner of the main line-up has to stand in the trial line-up too, since both the
  // exchange and the removal work on this index.
  const index = trials.getMemberIndex(code)
  const window = await open('PartnerExchangeWin', { formation: trials, index })
  const next = CardModel.ins.getAllCards().find((card) => trials.getMemberIndex(card.code) < 0)
  await press(cellOf(window, next?.code ?? 0), 1)
  await press('btnCarry', 1)
  expect([sent(Ask.replacePartner), isOpen('AlertWin')]).toEqual([[], true])
  await press('btnCancel', 1)
  await press('btnDump', 1)
  // Unlike the exchange, the removal goes out at once and opens no further window.
  expect([isOpen('PartnerResetWin'), sent(Ask.removePartner)]).toEqual([
    false,
    [{ formation_id: FormConst.NineTeam, index }],
  ])
  expect(main().getMemberIndex(code)).toBeGreaterThan(-1)
})
