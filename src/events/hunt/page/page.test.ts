import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { SEAL } from '../../../../world/tables/hunt/things'
import { ModuleId, models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { Node } from '../../../engine'
import { tap, textOf } from '../../../engine/testing'
import { inFront, open, type Playing, pass, play, press, sent } from '../../../playing'
import { XList } from '../../../ui'
import { hasPack } from './ZhuanXiangWin'

const [DRAW, BELL] = [Ask.huntTreasure, 32000500]
let playing: Playing
beforeAll(async () => {
  playing = await play()
})
afterEach(() => zq.module.clear(true))
test('the oldest window draws the chosen number, and never more than the player can pay', async () => {
  await open('TreasureWin')
  await press('btnRecruit1')
  await press('btnAdd')
  await press('btnAdd')
  await press('btnRecruit', 1)
  expect([sent(DRAW), zq.module.has(UIID.TreasureGetWin)]).toEqual([[{ type: 2, cnt: 3 }], false])
  expect(models.Xunbao2Model).toMatchObject({ againItemId: SEAL, againNum: 3 })
})

test('after a number of draws 珍宝阁 needs a wish, which is kept', async () => {
  playing.visitor.player.set(ModuleId.TreasureModel, { 9: 15 })
  playing.wait(0)
  await open('XunBaoPage', { tabIdx2: 1 })
  // no more draws than are left before the wish; the window of the award names their number
  await press('btnRecruit1', 3)
  expect([sent(DRAW).at(-1), models.Xunbao2Model.againNum]).toEqual([{ type: 2, cnt: 5 }, 5])
  zq.module.clear(true)
  await open('XunBaoPage', { tabIdx2: 1 })
  const { length } = sent(DRAW)
  await press('btnRecruit1', 3)
  expect(sent(DRAW).length).toBe(length)
  await press('btnChange')
  tap(inFront('listNode')?.getComponent(XList)?.getItemByListId(0) as Node)
  await press('btnSure')
  expect(models.TreasureModel.value('xinyuan_code')).toBe(BELL)
  await press('btnRecruit1', 3)
  expect(sent(DRAW).at(-1)).toEqual({ type: 2, cnt: 10 })
})

test('exclusive packs are sold one after the other', async () => {
  const offered: (string | undefined)[] = []
  while (hasPack() && offered.length < 5) {
    await open('ZhuanXiangWin')
    offered.push(textOf('labTitle'))
    // as a client without a host pays
    playing.net.sendMsg(Ask.gmCharge, { id: 205_200 + offered.length })
    await pass(0.5)
    expect(zq.module.has(UIID.ZhuanXiangWin)).toBe(false)
    zq.module.clear(true)
  }
  expect(offered).toEqual(['x500b', 'x600b', 'x700b'])
  expect(playing.faults).toEqual([])
})
