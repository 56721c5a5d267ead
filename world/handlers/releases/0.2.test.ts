import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { visit } from '../../testing'
import { purchasesOf } from '../counts'
import { release } from './0.2'

const PASS = 210_730

test('whoever bought the last run of a pass can buy this one', () => {
  const visitor = visit()
  const { player } = visitor
  const [module, key] = purchasesOf(PASS)
  player.set(module, { [key]: 3 })
  player.state.begun = player.state.begun.filter((name) => name !== release.name)
  const buy = () => visitor.ask(Ask.gmCharge, { id: PASS }).some(({ id }) => id === Tell.done)
  expect(buy()).toBe(false)
  visitor.reconnect()
  expect([buy(), buy()]).toEqual([true, false])
})
