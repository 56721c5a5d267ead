import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import type { FarmRow } from '../tables'

let rows: FarmRow[]
let toasts: unknown[]

const row = (id: number, more: Partial<FarmRow> = {}): FarmRow => ({
  id,
  index: id,
  name: `楼${id}`,
  pos: { 60910001: [-260 + 130 * id, 0], 60910002: [0, 100 * id - 200] },
  ...more,
})
const names = () =>
  named('buildings')
    ?.children.filter(({ active }) => active)
    .map(({ name }) => name)
const inside = (building: string, name: string) => named(name, named(building) as Node)

beforeEach(async () => {
  await play()
  rows = []
  vi.spyOn(zq.cfg.get('Farm').get('Farm'), 'values', 'get').mockImplementation(() => rows)
  toasts = []
  vi.spyOn(zq.module, 'toast').mockImplementation((words) => void toasts.push(words))
})
afterEach(() => void vi.restoreAllMocks())

async function open(...given: FarmRow[]): Promise<void> {
  rows = given
  await zq.module.openAsync(UIID.FarmPage)
  await pass(0.5)
}

test('buildings open their features, or tell why they are closed', async () => {
  const jump = String(UIID.SettingWin)
  await open(row(4), row(1, { jump }), row(2, { jump, time_1: [], time: '初一开放' }), row(3, { jump, show: 1 }))
  expect(names()).toEqual(['楼1', '楼2', '楼4'])
  expect([inside('楼1', 'imgLock'), inside('楼4', 'imgLock')?.active]).toEqual([null, true])
  const asked = vi.spyOn(zq.module, 'openModule').mockReturnValue(true)
  for (const building of ['楼1', '楼2', '楼4']) {
    tap(named(building) as Node)
  }
  expect([asked.mock.calls, toasts]).toEqual([[[jump]], ['初一开放', 'common.jqqd']])
  // the first merge adds another building
  vi.spyOn(models.ServerModel, 'flyCnt', 'get').mockReturnValue(1)
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(0.1)
  expect(names()).toEqual(['楼1', '楼2', '楼3', '楼4'])
})

test('another background moves the buildings; a tag shows things to do in them', async () => {
  await open(row(1, { jump: String(UIID.SettingWin) }), row(2, { jump: 'FairyInfoPage' }))
  const before = named('楼1')?.y
  vi.spyOn(models.FairyModel, 'getFairyAct').mockReturnValue(6)
  vi.spyOn(zq.cfg.get('Systemopen').get('SystemOpen'), 'get').mockReturnValue(null)
  models.RoleModel.updateInfo({ info: { farm_bg: 60910002 } }, true)
  await pass(0.1)
  expect([before, named('楼1')?.y]).toEqual([0, -100])
  expect(inside('楼2', 'labTag')?.getComponent(Label)?.text).not.toBe('')
})
