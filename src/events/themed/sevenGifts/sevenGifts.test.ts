/*
 * Plays the event in a simulated world and checks the order of the list, the lock on later days
 * and the step to the next day.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { models } from '../../../app/registry'
import { DAY } from '../../../app/spans'
import type { Node } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import { open, pass, play, sent } from '../../../playing'
import { XList } from '../../../ui'

const [SEVEN, FIRST] = [404801, 250001] as const
const list = () => (named('listView') as Node).getComponent(XList) as XList
const ids = () => list().data.map(({ day }) => day)

test('each day opens a pack, which the world does not sell earlier; sold-out ones come last', async () => {
  const playing = await play({ event: SEVEN })
  await open('YunyingPage', { bigId: 4, actId: SEVEN })
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6, 7])
  const button = (at: number) => named('btnGain', list().getItemByListId(at) as Node) as Node
  // Place 3 holds day 4, which is still locked on the first day, so the tap must send nothing.
  tap(button(3))
  await pass(0.6)
  expect(sent(Ask.buyForThings)).toHaveLength(0)
  // This request goes past the view, so the world itself has to refuse the early purchase.
  playing.net.sendMsg(Ask.buyForThings, { recharge_id: FIRST + 3, type: 1, amount: 1 } as never)
  expect(models.YunModel.getModel(SEVEN)?.get(FIRST + 3)).toBeFalsy()
  tap(button(0))
  await pass(0.6)
  const today = () => list().data[0]?.today
  expect(today()).toBe(1)
  expect([ids(), models.YunModel.getModel(SEVEN)?.get(FIRST)]).toEqual([[2, 3, 4, 5, 6, 7, 1], 1])
  // The page stays open over the change of day and has to redraw itself with the new number.
  playing.wait(DAY)
  await pass(0.6)
  expect(today()).toBe(2)
  expect(playing.faults).toEqual([])
})
