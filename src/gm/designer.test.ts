/*
 * Calls the reports of DesignerUtils and reads what they write to the log. Before each test a game
 * is started and the log's sink is replaced, so that `written` collects the tag and the first
 * value of every entry. The tests then compare numbers of entries, tags and texts, and make sure
 * that a report leaves the line-up as it was.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { AttributesVO } from '../app/attributes/AttributesVO'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { log } from '../framework/log'
import { play } from '../playing'
import { DesignerUtils } from './DesignerUtils'

const written: [tag: string, first: unknown][] = []
const tags = () => written.map(([tag]) => tag)

beforeEach(async () => {
  await play()
  // Emptied in place, because `tags` and the spy share this one array.
  written.length = 0
  vi.spyOn(log, 'sink').mockImplementation((_, tag, [first]) => written.push([tag, first]))
})

test('the attributes of a partner are logged by id or name; an unknown name logs nothing', () => {
  const [card] = models.FormModel.getMain().getMembers(true)
  const { code = 0, name = '' } = card ?? {}
  DesignerUtils.Attr.checkOneCard(code)
  const count = written.length
  expect(count).toBeGreaterThan(5)
  DesignerUtils.Attr.checkOneCard(name)
  // The report by name must add as many entries as the one by id: 6 entries would become 12.
  expect(written.length).toBe(2 * count)
  written.length = 0
  DesignerUtils.Attr.checkOneCard('nobody')
  DesignerUtils.Attr.checkOneCardSource(5, '气血')
  DesignerUtils.Skills.checkOneCard('nobody')
  DesignerUtils.Attr.checkOneFormation(1, 99)
  expect(written).toEqual([])
  DesignerUtils.Skills.checkOneCard(code)
  expect(tags()).toContain('model')
})

test('reports show the share of each source, and change nothing', () => {
  const [slot] = [...models.FormModel.getMain().getMembers().keys()]
  const life = zq.cfg.get('Attribute').get('Attribute').get(1001)?.attribute_name ?? ''
  DesignerUtils.Attr.checkOneMemberSource(1, slot ?? 0, life)
  // The default entry makes the expectation below fail with a readable difference, instead of a
  // type error, if nothing was logged.
  const [[tag, lines] = ['', []]] = written as [string, unknown[]][]
  expect([tag, lines.length > 1]).toEqual(['custom', true])
  const set = models.FormModel.getMain().getMembers(true)[0]?.getAttributes() as AttributesVO
  // The report above must leave no lines behind in the partner's own attribute set.
  expect(set.toReport(1001)).toEqual([])
})

test('the power of a line-up is reported, also for a trial with another partner', () => {
  const main = models.FormModel.getMain()
  const before = JSON.stringify(main.toJSON())
  const [slot = 0] = main.getMembers().keys()
  // Picks a partner outside the main line-up, so that the trial really exchanges somebody.
  const other = models.CardModel.getAllCards().find(({ code }) => !main.getMemberByCode(code))
  DesignerUtils.Attr.checkOneFormation(1)
  DesignerUtils.Attr.checkMainWithReplace(slot, other?.code ?? 0)
  const told = written.map(([, first]) => first)
  // Comparing the serialized line-ups proves that the trial partner didn't stay in it.
  expect([told.includes('战队1战力:'), JSON.stringify(main.toJSON())]).toEqual([true, before])
  expect(DesignerUtils.Fetters.getRelations().size).toBeGreaterThan(0)
})
