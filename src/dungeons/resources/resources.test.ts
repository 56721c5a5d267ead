/*
 * Checks that starting a fight is enough to put out the badge of the first open tab.
 */
import { expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { visit } from '../../../world/testing'
import { zq } from '../../app/zq'
import { dot, pass, play } from '../../playing'
import { DemonModel } from './DemonModel'
import { demonFight } from './demonFight'

test('a tab has a badge until the player has fought there, also after a defeat', async () => {
  await play(() => {
    const visitor = visit({ gm: true })
    visitor.ask(Ask.gmCommand, { command: 'stage 30' })
    return { visitor, told: visitor.reconnect() }
  })
  await pass(3)
  const model = DemonModel.ins
  const [tab] = model.getOpenList()
  const lit = () => dot(tab?.rdID ?? 0)
  expect(lit()).toBe(1)
  // The battle is replaced by an empty function, so the badge can't depend on how a fight ends.
  zq.battleMgr = { ...zq.battleMgr, battlePve: vi.fn() } as never
  const rows = zq.cfg
    .get('DemonKing')
    .get('Barrier')
    .values.filter(({ type }) => type === tab?.id)
  // demonFight gives null for barriers that aren't next, so the first function found belongs to
  // one that can be fought.
  rows.map((row) => demonFight(row)).find(Boolean)?.()
  expect(lit()).toBe(0)
})
