/*
 * Plays one event through its page and windows, watching the requests sent and the items held. The
 * tests share a single `playing`, started once, so draws and spent items carry over from one test
 * to the next. The first test expects absolute numbers and must therefore run before any other
 * draw; later ones compare with a count taken at their start.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { tokenOf } from '../../../../world/tables/events/draws/pools'
import { models, UIID } from '../../../app/registry'
import { requests } from '../../../app/requests'
import { zq } from '../../../app/zq'
import { open, type Playing, pass, play, press, sent } from '../../../playing'
import type { PrayTreeModel } from './PrayTreeModel'

const TREE = 301001
const TOKEN = tokenOf(10)
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: TREE })
})
afterEach(() => {
  // Without this reset, a test that withholds answers would leave the following ones waiting too.
  playing.isUnanswered = false
  zq.module.clear(true)
})
const model = () => models.YunModel.getModel<PrayTreeModel>(TREE)
const held = () => models.BagModel.getItemCount(TOKEN)
const draws = () => sent(Ask.eventAction).map((body) => (body as { key?: number }).key)

test('the cards turn, all prizes are shown, and the offered draw can be repeated', async () => {
  await open('YunyingPage', { bigId: 3, actId: TREE })
  const before = held()
  await press('btnChou2', 2)
  expect([draws(), before - held(), model().times]).toEqual([[50], 50, 50])
  expect(zq.module.has(UIID.PrayTreeFlipWin)).toBe(true)
  await press('btnBlank', 1)
  // The cards give way to the gain window, whose button repeats the draw of 50, so 100 items are
  // gone in total.
  await press('btnSure', 2)
  expect([draws(), before - held()]).toEqual([[50, 50], 100])
})

test('the page keeps its title when a gift covers it at the opening', async () => {
  await open('HelpWin', { name: '', dec: '' })
  await open('YunyingPage', { bigId: 3, actId: TREE })
  const titles: unknown[] = []
  zq.gms.on('ChangeTopTitile', (_, title) => void titles.push(title))
  zq.module.remove(UIID.HelpWin, true)
  await pass(0.5)
  expect(titles.at(-1)).toBe(TREE)
})

test('a draw waits for its answer, and the buttons work again after a lost connection', async () => {
  await open('YunyingPage', { bigId: 3, actId: TREE })
  const { length } = draws()
  playing.isUnanswered = true
  await press('btnChou1')
  await press('btnChou1')
  // The second press sends nothing, because the first request is still open; `lost` then releases
  // the buttons.
  expect(draws().length).toBe(length + 1)
  requests.lost()
  await press('btnChou1')
  expect(draws().length).toBe(length + 2)
})

test('a player with too few items is shown the ways to more; awards for numbers of draws are paid once', async () => {
  const { player } = playing.visitor
  // Pays away everything held, so that not even a single draw can be afforded.
  player.pay([[TOKEN, player.count(TOKEN)]])
  playing.wait(0)
  await open('YunyingPage', { bigId: 3, actId: TREE })
  const { length } = draws()
  await press('btnChou1')
  expect([draws().length, zq.module.has(UIID.ShopBuyWin)]).toEqual([length, true])
  // No draw is sent in this test, so the claim rests on the draws of the earlier ones.
  const claim = () => playing.visitor.ask(Ask.eventAction, { id: TREE, action: 2 }).some(({ id }) => id === Tell.award)
  expect([claim(), claim(), player.get(TREE, 2)]).toEqual([true, false, 4])
  expect(playing.faults).toEqual([])
})
