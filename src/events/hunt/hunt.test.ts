/*
 * Plays the hunts through their windows: nodes are tapped by name, then the requests sent and the
 * items held are compared. The game is started once for the whole file, so items, counters and
 * sent requests carry over from one test to the next. That is why many checks measure against a
 * count taken beforehand, and why the order of the tests matters. After each test the windows are
 * closed and pending requests dropped.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { COMPASS, MAP, SEAL } from '../../../world/tables/hunt/things'
import { GameUtils } from '../../app/items/GameUtils'
import { JADE } from '../../app/items/things'
import { models, UIID } from '../../app/registry'
import { requests } from '../../app/requests'
import { StorageKey } from '../../app/StorageKey'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import type { EditBox, Node } from '../../engine'
import { named, tap, textOf } from '../../engine/testing'
import { storage } from '../../framework'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { TreasureVal } from './TreasureModel'
import { untilMonday } from './windows/CanbaoTaskWin'

let playing: Playing
beforeAll(async () => {
  playing = await play()
})
beforeEach(() => {
  // '1' skips the opening of the vessel, which keeps most draws short; the first test sets '0' to
  // go through it.
  for (const key of ['Xunbao2Jump', 'CanbaoJump'] as const) {
    storage.set(StorageKey[key], '1')
  }
})
// A test may end with a request still unanswered. Dropping it here lets the next test draw, as a
// pending one blocks the buttons.
afterEach(() => {
  playing.isUnanswered = false
  requests.lost()
  zq.module.clear(true)
})
const bodies = (id: number) => sent(id) as { readonly type?: number; readonly cnt: number }[]
const held = (code: number) => models.BagModel.getItemCount(code)
const write = (text: string) => {
  const box = named('edbCount')?.getComponent<EditBox>('EditBox') as EditBox
  box.text = text
  // Assigning the text alone isn't an edit to the window, so the event that follows typing is sent
  // by hand.
  box.node.emit('editing-ended', box)
}
const closeAward = async () => {
  // Closing one award may bring up another, so this repeats, with a short wait, until neither kind
  // of window is left.
  while (zq.module.has(UIID.CommonGainWin) || zq.module.has(UIID.CommonGainOnesWin)) {
    zq.module.remove(UIID.CommonGainOnesWin, true)
    zq.module.remove(UIID.CommonGainWin, true)
    await pass(0.2)
  }
}

test('the vessel opens, then the chosen number is drawn; the counters are right after the award', async () => {
  storage.set(StorageKey.Xunbao2Jump, '0')
  await open('Xunbao2Win')
  const before = held(SEAL)
  await press('btnChou2')
  // A fraction on purpose: the request further down must carry the whole number 2.
  write('2.5')
  await press('btnUse', 0.4)
  // The vessel is still opening, so nothing has been sent. The press that follows must not add a
  // second draw, hence exactly one request after the wait.
  expect(bodies(Ask.seekTreasure)).toEqual([])
  await press('btnChou2')
  await pass(2)
  expect([bodies(Ask.seekTreasure), before - held(SEAL)]).toEqual([[{ type: 2, cnt: 2 }], 2])
  expect(zq.module.has(UIID.CommonGainWin)).toBe(true)
  await closeAward()
  // The advanced draw's limit of 70 less the 2 draws just made.
  expect(textOf('labSure2')).toBe('68')
  // "draw again" brings the same once more
  zq.gms.dispatchEvent('ChouAgain', { type: 3 })
  await pass(2.5)
  expect(bodies(Ask.seekTreasure).at(-1)).toEqual({ type: 2, cnt: 2 })
  await closeAward()
})

test('two taps draw once; after a refusal or a lost connection the next draw can start', async () => {
  await open('Xunbao2Win', { tabIdx: 2 })
  // Without an answer the first draw stays pending, so the second press adds no request. Dropping
  // the connection clears it, and the third press makes it two.
  playing.isUnanswered = true
  const { length } = bodies(Ask.drawPrecious)
  await press('btnChou10')
  await press('btnChou10')
  expect(bodies(Ask.drawPrecious).length).toBe(length + 1)
  requests.lost()
  await press('btnChou10')
  expect(bodies(Ask.drawPrecious).length).toBe(length + 2)
})

test('players with enough items draw a hundred at once, but no more than they can make before their first wish', async () => {
  await open('Xunbao2Win', { tabIdx: 2 })
  const { length } = bodies(Ask.drawPrecious)
  const before = held(MAP)
  await press('btnChou10', 1)
  // A hundred are asked for but just 30 maps are spent: the draws stop where a first wish becomes
  // due.
  expect([bodies(Ask.drawPrecious).at(-1), before - held(MAP)]).toEqual([{ cnt: 100 }, 30])
  await closeAward()
  await press('btnChou10')
  // Still one request, because the view refuses to draw until a wish is chosen.
  expect(bodies(Ask.drawPrecious).length).toBe(length + 1)

  await press('btnChange')
  expect(zq.module.has(UIID.CanbaoWishWin)).toBe(true)
  await press('btnSure')
  // nothing was chosen
  expect([zq.module.has(UIID.CanbaoWishWin), sent(Ask.wishPrecious)]).toEqual([true, []])
  const list = inFront('listNode')?.getComponent(XList)
  tap(list?.getItemByListId(1) as Node)
  await pass(0.2)
  await press('btnSure')
  const code = (list?.data[1] as { readonly key: number } | undefined)?.key
  expect([zq.module.has(UIID.CanbaoWishWin), sent(Ask.wishPrecious)]).toEqual([false, [{ code }]])
  await press('btnChou10', 1)
  // 30 maps from the first draw and a full 100 from the second, now that the wish is set.
  expect([bodies(Ask.drawPrecious).length, before - held(MAP)]).toEqual([length + 2, 130])
  await closeAward()
})

test('claimed tasks come last, and one tap claims all due ones', async () => {
  await open('CanbaoTaskWin')
  const tasks = () => inFront('listTask')?.getComponent(XList)?.data as { cfg: { id: number } }[]
  expect(tasks().map(({ cfg }) => cfg.id)).toEqual([1, 2, 3, 4, 5, 6])
  await press('btnOneKey', 1)
  await closeAward()
  // The claimed tasks have moved to the end, so the list now starts with one that wasn't due.
  expect(tasks()[0]?.cfg.id).toBeGreaterThan(3)
  expect(models.Xunbao2Model.powers.hasDueTask).toBe(false)
})

test('only the visible page draws again, and a free draw has no price', async () => {
  storage.set('treasure_check', '1')
  await open('XunBaoPage')
  const before = held(COMPASS)
  workOutBadges(models.TreasureModel)
  const isLit = () => dot(TreasureVal.Red.today) > 0
  expect(isLit()).toBe(true)
  await press('btnRecruit0', 1)
  await closeAward()
  await pass(1)
  expect(isLit()).toBe(false)
  // The free draw sends a request but takes no compass; the repeat below costs one.
  expect([bodies(Ask.huntTreasure), before - held(COMPASS)]).toEqual([[{ type: 1, cnt: 1 }], 0])
  // The event goes out to all listeners, so a total of two requests shows that a single page
  // answered.
  zq.gms.dispatchEvent('ChouAgain', { type: 3 })
  await pass(1)
  expect([bodies(Ask.huntTreasure).length, before - held(COMPASS)]).toEqual([2, 1])
  await closeAward()
  expect(playing.faults).toEqual([])
})

test('a week ends as Monday begins', () => {
  // Months count from 0, so 5 is June. Sunday at 23:00 leaves one hour, and Monday at 0:00 gives a
  // full week rather than 0.
  const at = (day: number, hour: number) => new Date(2026, 5, day, hour).getTime() / 1000
  // the 7th is a Sunday
  expect([untilMonday(at(7, 23)), untilMonday(at(8, 0))]).toEqual([3600, 7 * 86_400])
})

test('a link to the tasks of the second tab opens them over the hunt', async () => {
  GameUtils.jump(`${UIID.Xunbao2Win}#2#${UIID.CanbaoTaskWin}`)
  await pass(1)
  expect([zq.module.has(UIID.Xunbao2Win), zq.module.has(UIID.CanbaoTaskWin)]).toEqual([true, true])
})

test('a tap at the place of a used-up free pack asks before jade is spent', async () => {
  playing.visitor.player.give([[JADE, 5000]])
  playing.wait(0)
  const shop = await open('XunBaoShopWin', { tabIdx: 0 })
  const jade = held(JADE)
  // The place is measured once and tapped by coordinates, so the taps hit whatever lies there
  // after the list has changed.
  const place = named('btnBuy', shop)?.worldBox() ?? { x: 0, y: 0, width: 0, height: 0 }
  const [x, y] = [place.x + place.width / 2, place.y + place.height / 2]
  for (let taps = 0; taps < 9; taps++) {
    tap({ x, y })
    await pass(0.8)
  }
  // Nine taps have led to one purchase and no loss of jade: the free pack was taken and nothing
  // else was bought unasked.
  expect([sent(Ask.buyForThings).length, held(JADE) >= jade]).toEqual([1, true])
  while (!zq.module.has(UIID.AlertWin)) {
    tap({ x, y })
    await pass(0.8)
  }
  // Looked up inside the front window, since another button could bear the same name. Confirming
  // sends the second purchase, and now the jade drops.
  await press(named('btnSure', inFront('btns') as Node))
  expect([sent(Ask.buyForThings).length, held(JADE) < jade]).toEqual([2, true])
})
