/*
 * Plays the lantern draw through its real page, with taps, waiting times and a look at the
 * requests sent. One game serves all tests, so the awards and the layer reached in one test are
 * still there in the next, and their order matters. Windows are closed after each test.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { tokenOf } from '../../../../world/tables/events/draws/pools'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { named, tap } from '../../../engine/testing'
import { inFront, open, type Playing, pass, play, press, sent } from '../../../playing'
import { type YuanxiaoModel, YuanxiaoVal } from './YuanxiaoModel'

const LANTERNS = 902601
const TOKEN = tokenOf(26)
const { Keys } = YuanxiaoVal
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: LANTERNS })
  playing.visitor.player.give([[TOKEN, 400]])
})
afterEach(() => {
  playing.isUnanswered = false
  zq.module.clear(true)
})
const show = () => open('YunyingPage', { bigId: 9, actId: LANTERNS })
const model = () => models.YunModel.getModel<YuanxiaoModel>(LANTERNS)
/**
 * Narrows the sent requests to this event and one action. In these tests action 1 is a draw and
 * action 3 the choice of a big award.
 */
const asked = (wanted: number) =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number; value?: string })
    .filter(({ id, action }) => id === LANTERNS && action === wanted)

// Without a chosen award a draw sends nothing and puts a finger on the lantern instead. Confirming
// the window without a choice sends nothing either.
test('the player chooses a big award, the lantern bursts, then one request is sent', async () => {
  await show()
  await press('btnTen', 2)
  expect([asked(1), named('fingerEff')?.children.length]).toEqual([[], 1])
  await press('boxBig')
  await press('btnSure')
  expect(asked(3)).toEqual([])
  // Goes up two nodes from the item, since the button belongs to the column around the whole
  // choice.
  tap(named('BaseItem', named('listAward') ?? undefined)?.parent?.parent ?? '')
  await pass(0.3)
  await press('btnSure')
  expect([asked(3)[0]?.value, model().getBigAwardIdx(1)]).toEqual(['1', 1])
  // The second press falls into the burst of the first. Exactly one request in the end shows that
  // it was ignored and that the request waits for the animation.
  await press('btnTen', 0.3)
  await press('btnTen', 0.3)
  expect(asked(1)).toEqual([])
  await pass(2)
  expect([asked(1).length, zq.module.has(UIID.PrayTreeGainWin)]).toEqual([1, true])
})

test('the last big award of a layer opens the next layer and closes this one', async () => {
  await show()
  const { visitor } = playing
  // Draws by tens straight through the visitor, without the page and its animations, and stops as
  // soon as layer 2 is reached. Eight rounds are the limit, so a layer that never ends fails the
  // expectation below instead of looping forever.
  for (let round = 0; round < 8 && visitor.player.get(LANTERNS, Keys.cur_id) < 2; round++) {
    for (const { id, body } of visitor.ask(Ask.eventAction, { id: LANTERNS, action: 1, key: 10 })) {
      playing.net.receive(id, body)
    }
  }
  await pass(1)
  zq.module.clear(true)
  await show()
  await pass(0.5)
  expect([model().curId, model().bigAwardOf(2)?.length, inFront('btnOne') !== null]).toEqual([2, 2, true])
  // a layer ahead can only be looked at
  const tabs = () => named('tabList')?.getComponent('XList') as unknown as { setClickIndex(at: number): void }
  // Tabs count from 0, so index 2 is layer 3 while layer 2 is the current one.
  tabs().setClickIndex(2)
  await pass(0.3)
  expect(inFront('btnOne')).toBeNull()
  expect(playing.faults).toEqual([])
})

test('the window of a choice closes when the event ends', async () => {
  // Kept to restore the running event at the end, because the game is shared.
  const event = models.YunModel.getActOpenData(LANTERNS)
  await open('YuanxiaoChooseWin', { actId: LANTERNS, curId: 1 })
  models.YunModel.setActTotalData({ ...event, id: LANTERNS, status: 0 } as never)
  await pass(0.5)
  expect(zq.module.has(UIID.YuanxiaoChooseWin)).toBe(false)
  models.YunModel.setActTotalData(event as never)
})
