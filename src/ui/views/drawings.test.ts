import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { JADE, LING_QI } from '../../app/items/things'
import { changed, TODAY } from '../../app/reads'
import { models } from '../../app/registry'
import { named } from '../../engine/testing'
import { open, pass, play, sent } from '../../playing'
import { RankEnum } from '../../ranks/RankEnum'
import { XList } from '../lists/XList'
import { BaseViewComp } from './BaseViewComp'

test('a drawing runs again when something changes that it has looked at, once, and only while it is seen', async () => {
  const { visitor, wait } = await play()
  const view = (await open('BagPage')).addComponent(BaseViewComp)
  const drawn: number[] = []
  const draw = () => void drawn.push(models.BagModel.getItemCount(JADE))
  view.keepDrawn(draw)
  const before = models.BagModel.getItemCount(JADE)
  const give = async (...codes: number[]) => {
    visitor.player.give(codes.map((code) => [code, 5]))
    wait(0)
    await pass(0.2)
  }
  await give(LING_QI)
  expect(drawn).toEqual([before])
  await give(JADE, JADE)
  expect(drawn).toEqual([before, before + 10])
  view.node.active = false
  await give(JADE)
  await give(JADE)
  expect(drawn).toHaveLength(2)
  view.node.active = true
  await pass(0.2)
  expect(drawn.slice(2)).toEqual([before + 20])
  changed(TODAY)
  await pass(0.2)
  expect(drawn).toHaveLength(4)
  view.destroy()
  await pass(0.1)
  await give(JADE)
  view.keepDrawn(draw)
  expect(drawn).toHaveLength(4)
})

test('a view repeats its own requests whose answers were lost with the connection', async () => {
  class Asking extends BaseViewComp {
    override initShow(): void {
      this.reqModuleAction(Ask.charges, { msg: 1 })
      this.keepAsked(() => this.reqModuleAction(Ask.arenaRecords, { msg: 1 }))
    }
  }
  const playing = await play()
  const page = await open('BagPage')
  const asked = () => [sent(Ask.charges).length, sent(Ask.arenaRecords).length]
  const before = asked()
  const since = () => asked().map((count, at) => count - (before[at] ?? 0))
  playing.isUnanswered = true
  page.addComponent(Asking)
  await pass(1)
  expect(since()).toEqual([1, 1])
  playing.isUnanswered = false
  playing.leaveFor(5)
  await pass(1)
  expect(since()).toEqual([2, 2])
  // answered by now
  playing.leaveFor(5)
  await pass(1)
  expect(since()).toEqual([2, 2])
})

test('a list says that there is nothing only once that is known', async () => {
  const playing = await play()
  models.RankModel.reset()
  playing.isUnanswered = true
  const page = await open('ArenaWin')
  const isCalledEmpty = () => named('listView', page)?.getComponent(XList)?.empty?.active
  expect(isCalledEmpty()).toBe(false)
  playing.isUnanswered = false
  playing.leaveFor(5)
  await pass(1)
  expect(models.RankModel.getRankDatas(RankEnum.Tag.Rank, RankEnum.Type.Arena)).not.toHaveLength(0)
  models.RankModel.reset()
  await pass(0.2)
  expect(isCalledEmpty()).toBe(true)
})
