/*
 * Plays through the weekly points event in one test: gaining points, the notice for a reached
 * target, the badge, and claiming from the list. The steps build on each other, since each one
 * starts from the points and claims that the previous one left behind.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { GlobalVar } from '../../app/GlobalVar'
import { models, UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { dot, open, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import type { Yunying34Model } from './PointsModel'

const [TARGETS, PRO] = [2503401, 1000] as const

test('points of the week are paid step by step: due awards come first, claimed ones last', async () => {
  const playing = await play()
  const model = models.YunModel.getModel<Yunying34Model>(TARGETS)
  const lit = () => dot(model.getRedID(1))
  const list = () => (named('listView') as Node).getComponent(XList) as XList
  const rows = () => list().data.map(({ cfg }) => cfg.schedule)
  const before = model.points
  playing.net.sendMsg(Ask.gatherSpirit, { cnt: 1 } as never)
  expect(model.points).toBe(before + 2)
  const notices: unknown[] = []
  const hear = (_: unknown, notice: unknown) => void notices.push(notice)
  zq.gms.on('PopPrayTips', hear)
  playing.visitor.player.attempt(() => playing.visitor.player.set(TARGETS, { [PRO]: 19 }))
  // Two gatherings start from 19, but a single notice is expected: reaching 20 is told once and
  // not repeated by the second gathering.
  for (const _ of [1, 2]) {
    playing.net.sendMsg(Ask.gatherSpirit, { cnt: 1 } as never)
  }
  zq.gms.off('PopPrayTips', hear)
  expect(notices).toEqual([{ id: TARGETS, task_id: 1, value: 20, target: 20 }])
  playing.visitor.player.attempt(() => playing.visitor.player.set(TARGETS, { [PRO]: 70 }))
  playing.wait(0)
  // While isEnterGame is false, working out the badges must leave the dot as it was.
  GlobalVar.isEnterGame = false
  const known = lit()
  workOutBadges(model)
  GlobalVar.isEnterGame = true
  expect(lit()).toBe(known)
  workOutBadges(model)
  await open('YunyingPage', { bigId: 25, actId: TARGETS })
  // With 70 points the targets 20 and 60 are due and 120 is not, so the dot is lit.
  expect([rows().slice(0, 3), lit()]).toEqual([[20, 60, 120], 1])
  const first = () => named('btnGet', list().getItemByListId(0) as Node) as Node
  // Each claim sends the first row to the end: after 20 is claimed 60 leads, and after 60 it is
  // 120.
  for (const left of [60, 120]) {
    tap(first())
    await pass(0.6)
    expect(rows()[0]).toBe(left)
    zq.module.remove(UIID.CommonGainWin)
    await pass(0.3)
  }
  expect([rows().at(-1), lit()]).toEqual([60, 0])
  // The first row now needs 120 points, so a tap must open a window and send no further action.
  const count = sent(Ask.eventAction).length
  tap(first())
  await pass(1)
  expect([sent(Ask.eventAction).length, zq.module.hasPopUp()]).toEqual([count, true])
  expect(playing.faults).toEqual([])
})
