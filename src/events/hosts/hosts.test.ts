import { expect, test } from 'vitest'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named } from '../../engine/testing'
import { open, pass, play } from '../../playing'
import { XList } from '../../ui'
import type { EventRecord, EventTab } from '../YunModel'

test('events begin and end while the page of their hub is open; the selected one stays selected', async () => {
  const { faults } = await play({ hasAllEvents: true })
  const { YunModel } = models
  const [first, second, last] = YunModel.getVdata(2).map(({ actId }) => actId) as [number, number, number]
  const tell = (id: number, status: number) =>
    YunModel.setActTotalData({ ...(records.get(id) as EventRecord), id, status })
  const records = new Map([first, second, last].map((id) => [id, YunModel.getActOpenData(id)]))
  tell(first, 0)
  await open('YunyingPage', { bigId: 2, actId: last })
  const list = named('actTab')?.getComponent(XList) as XList<EventTab>
  const shown = () => [list.data[0]?.actId, list.selectedItem?.actId]
  expect(shown()).toEqual([second, last])
  tell(first, 1)
  await pass(0.5)
  expect(shown()).toEqual([first, last])
  // nothing more to show, though it runs
  zq.gms.dispatchEvent('RemoveYYActivity', { id: last })
  expect(shown()).toEqual([first, first])
  tell(first, 0)
  expect(shown()).toEqual([second, second])
  for (const { actId } of YunModel.getVdata(2)) {
    models.CommonModel.onResCloseData({ type: 1, action: 1, id: String(actId) })
  }
  await pass(0.5)
  expect([zq.module.has(UIID.YunyingPage), faults]).toEqual([false, []])
})
