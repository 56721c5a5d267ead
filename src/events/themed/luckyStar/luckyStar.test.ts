/*
 * Plays the shop through one visit: a free pack is bought, the level rises, and the time runs out.
 * Each step builds on the state that the last one left.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { Node } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import { dot, open, pass, play, sent } from '../../../playing'
import { XList } from '../../../ui'
import { FuXingLaiLinModel } from './FuXingLaiLinModel'

const list = () => (named('listView') as Node).getComponent(XList) as XList
const names = () => list().data.map(({ cfg }) => cfg.name)
const buy = (at: number) => tap(named('btnGet', list().getItemByListId(at) as Node) as Node)

test('the shop of the lucky star has free packs and packs for jade, and closes after its time', async () => {
  const playing = await play({ event: 92, turn: 2 })
  const model = FuXingLaiLinModel.ins
  const lit = () => dot(70201201)
  const days: number[] = []
  // Notes the level at each event, so `days` shows both how often the event came and with which
  // level.
  zq.gms.on('GlobalCrossDay', () => void days.push(model.getLevel()))
  await open('FuXingLaiLinWin')
  const [free = ''] = names()
  buy(0)
  buy(0)
  await pass(0.6)
  expect([sent(Ask.buyForThings).length, names().at(-1), lit()]).toEqual([1, free, 0])
  playing.net.sendMsg(Ask.gmCommand, { command: 'luckystar 2' } as never)
  await pass(0.6)
  expect([names()[0], model.packs[0]?.row.id, days]).toEqual([free, 2, [2]])
  // The level is already stored as 2, so `followLevel` sends no second event.
  playing.net.sendMsg(Ask.gmCommand, { command: 'luckystar 2' } as never)
  await pass(0.6)
  expect(days).toEqual([2])
  // Key 1 holds the end, so the remaining time becomes 0. The second 2 in `days` comes from the
  // window's `ended`, not from a new level.
  model.setDatas({ 1: zq.timer.getServerTime() }, true, 0)
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(1)
  expect([zq.module.has(UIID.FuXingLaiLinWin), days]).toEqual([false, [2, 2]])
  expect(playing.faults).toEqual([])
})
