import { expect, test } from 'vitest'
import { JADE, LING_QI } from '../../app/items/things'
import { changed, TODAY } from '../../app/reads'
import { models } from '../../app/registry'
import { open, pass, play } from '../../playing'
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
