/*
 * Raises one partner that took its first steps before prices rose, resets it, and compares the
 * items with those held beforehand. The flow is one sequence on a single player: pretend an old
 * save, take dearer steps, reset, then step and reset once more.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { BREAK_PILL, LING_QI, PILL } from '../../src/app/items/things'
import { cfg } from '../config'
import { visit } from '../testing'

const QILIN = 12000100

test('a reset gives back what was paid: at former prices for steps of before, at those of today for later ones', () => {
  const visitor = visit()
  const { player } = visitor
  const partner = () => player.state.partners[QILIN]
  const count = () => [LING_QI, PILL, BREAK_PILL].map((code) => player.count(code))
  // somebody who has played before prices rose
  Object.assign(partner() ?? {}, { level: 60, break_level: 2 })
  Object.assign(player.state.hero, { level: 100, break_level: 5 })
  // Without its name in begun, the part's begin runs again on reconnecting, now with the levels
  // set above.
  player.state.begun = player.state.begun.filter((name) => name !== 'formerPrices')
  visitor.reconnect()
  player.give([LING_QI, PILL, BREAK_PILL].map((code) => [code, 10_000_000]))
  const before = count()
  visitor.ask(Ask.breakPartner, { code: QILIN })
  visitor.ask(Ask.levelPartner, { code: QILIN, count: 5 })
  expect(partner()?.level).toBe(65)
  visitor.ask(Ask.resetPartner, { code: QILIN })
  expect(partner()?.level).toBe(1)
  expect(count().map((now, at) => now - (before[at] ?? 0))).toEqual([20_812, 100, 12])

  // what is raised from then on costs what it gives back
  const next = cfg.get('Partner').get('PartnerLv').get(2)?.upgrade_cost ?? []
  // Totals stay as they were, so the first reset also cleared what was remembered as unpaid.
  visitor.ask(Ask.levelPartner, { code: QILIN, count: 1 })
  expect(next.length).toBeGreaterThan(0)
  visitor.ask(Ask.resetPartner, { code: QILIN })
  expect(count().map((now, at) => now - (before[at] ?? 0))).toEqual([20_812, 100, 12])
})
