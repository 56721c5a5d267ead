/*
 * Checks the panel of targets by putting made-up records into the model and reading what the list,
 * labels, badge and requests make of them.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { dot, open, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import { ActXLDaBiaoView } from './ActDaBiaoView'

beforeEach(async () => {
  await play()
})
const list = () => (named('listView') as Node).getComponent(XList) as XList
/**
 * Gives the numbers of the targets in the order shown.
 */
const rows = () => list().data.map(({ row }) => row.cid)

test('targets are sorted by state, and a round is complete when all are claimed', async () => {
  const { RankingModel } = models
  await open('WelfarePage', { tabIdx: 9 })
  // Replaces the whole record, then leaves the view time to redraw.
  const tell = async (data: string, degree: number) => {
    RankingModel.targetActData = { id: 813001, degree, round: 2, data }
    await pass(0.1)
  }
  // 2, 5, 10, 15, 20, 30
  await tell('1|0|0|0|0|0', 10)
  // Degree 10 reaches 2, 5 and 10. The first is claimed and goes last, the next two are ready and
  // lead, and the others wait between them.
  expect(rows()).toEqual([2, 3, 4, 5, 6, 1])
  expect(named('labRounds')?.getComponent(Label)?.text).toContain('1/3')
  await tell('1|1|1|1|1|1', 30)
  expect(named('labRounds')?.getComponent(Label)?.text).toContain('2/3')
  await tell('1|0', 10)
  // targets that the server does not name are unclaimed, so the badge is lit
  RankingModel.targetActData = { id: 813001, degree: 10, round: 2, data: '1|1' }
  workOutBadges(RankingModel)
  expect(dot(70200509)).toBe(1)
  // Makes number 2 the first ready row, so the tap on the first cell must claim it.
  await tell('1|0', 10)
  tap(named('btnGet', list().getItemByListId(0) as Node) as Node)
  expect(sent(Ask.claimTarget)).toEqual([{ id: 813001, cid: 2 }])
  await pass(0.5)
})

test('targets for spirits use the same panel, with a link of their own', async () => {
  const page = (await open('WelfarePage', { tabIdx: 9 })) as Node
  const holder = named('panel9', page) as Node
  const view = holder.addComponent(ActXLDaBiaoView)
  // The component is added by hand, so it must be told which layout to use.
  view._prefabURL = 'gui/welfare/ActDaBiaoView'
  // The id 0 must have no effect: the record of 806001 is expected below.
  view.setData({ taskId: 0 })
  await pass(0.5)
  expect(models.RankingModel.getTargetActData(806001)?.round).toBe(1)
  expect(zq.module.has(UIID.WelfarePage)).toBe(true)
})
