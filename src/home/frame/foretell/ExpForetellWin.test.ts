/*
 * Plays as a newcomer in a simulated game, opens the foretell window and checks what its rows show
 * and which requests they send. Time passes between steps so that lists, requests and windows can
 * catch up.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { newcomer } from '../../../../world/testing'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Label, type Node } from '../../../engine'
import { drag, named, tap } from '../../../engine/testing'
import { pass, play } from '../../../playing'
import { type XList, XListItem } from '../../../ui'

test('a feature that is far away shows the days and its condition', async () => {
  await play(newcomer)
  await zq.module.openAsync(UIID.ExpForetellWin)
  await pass(0.5)
  const list = named('content')?.children[0]?.getComponent(XListItem)?.list as XList
  // Searches the data, since a row outside the visible part may have no node until the list is
  // scrolled to it.
  const at = list.data.findIndex(({ name }: { name: string }) => name === '云泽垂钓')
  list.scrollTo(at)
  await pass(1)
  const texts = named('content')?.children.map((row) => named('labDesc', row)?.getComponent(Label)?.text)
  expect(texts).toContainEqual(expect.stringMatching(/^约\d+天后\n通关第\d+关开启$/))
})

test('an open feature gives its gift once; a locked one shows it after a long press', async () => {
  const { net, visitor, faults } = await play(newcomer)
  const [open] = zq.cfg.get('Systemopen').get('Foretell').values
  await zq.module.openAsync(UIID.ExpForetellWin)
  await pass(0.5)
  // Looked up anew at each call, because a claim changes the order of the rows.
  const cells = () => named('content')?.children.filter(({ active }) => active) ?? []
  const first = () => named('item', cells()[0]) as Node
  const [code = 0, count = 0] = open?.currency?.[0] ?? []
  const before = visitor.player.count(code)
  const asked = () => net.sent.filter(([id]) => id === Ask.claimForetell).map(([, body]) => body)
  tap(first())
  await pass(0.5)
  // Exactly one request went out, and the bag grew by the amount in the table.
  expect([asked(), visitor.player.count(code) - before]).toEqual([[{ id: open?.id }], count])
  zq.module.remove(UIID.CommonGainWin)
  // the claimed row is the last one now
  const list = cells()[0]?.getComponent(XListItem)?.list as XList
  expect(list.data.at(-1)?.id).toBe(open?.id)
  // The first row is now a locked one, so this tap sends no request.
  tap(first())
  await pass(0.5)
  expect(asked()).toHaveLength(1)
  // A drag that stays on the same spot for a second acts as a long press.
  drag(first(), first(), { seconds: 1 })
  await pass(0.5)
  expect(zq.module.has(UIID.ItemTipsWin)).toBe(true)
  expect(faults).toEqual([])
})
