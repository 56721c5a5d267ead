/*
 * Plays one floor that three line-ups must win together, then swaps two of them and waits for the
 * next week. The helpers save the line-ups, fight the floor's battles on the spot and send the
 * last result as the client's report. The floor's fights depend on the period, so the test first
 * reads its id from the messages at login.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { fightAll } from '../../battles'
import { cfg } from '../../config'
import { tipOf, type Visitor, visit } from '../../testing'
import { LAW } from './lawTrial'

/**
 * The order counts: the first fight of a floor goes to 107, the second to 108 and the third to
 * 109.
 */
const LINE_UPS = [107, 108, 109]

function climber(): Visitor {
  const player = visit({ gm: true })
  for (const command of ['stage 30', 'partner_show']) {
    player.ask(Ask.gmCommand, { command })
  }
  return player
}
/** Fills the three line-ups with different partners. */
function lineUp(player: Visitor): void {
  const codes = Object.keys(player.state.partners).map(Number)
  for (const [at, formation_id] of LINE_UPS.entries()) {
    // Each line-up takes the next five codes, 0 to 4, 5 to 9 and 10 to 14, so no partner stands in
    // two of them. Places count from 1.
    const formation_data = codes.slice(at * 5, at * 5 + 5).map((value, place) => ({ key: place + 1, value }))
    player.ask(Ask.saveWonderFormation, { formation_id, role: 6, formation_data })
  }
}
function climb(player: Visitor, period: number, floor: number) {
  const fightIds = cfg.get('LawTrial').get('LawTrial').get(period)?.get(floor)?.fight_id ?? []
  const fights = fightIds.map((fightId, at) => ({ fightId, lineUp: LINE_UPS[at], seed: 7 }))
  const last = fightAll(player.player, fights)?.at(-1)
  const verify_data = { result: Number(last?.result), begin_seed: 7, last_seed: Number(last?.endSeed) }
  return player.ask(Ask.endLawFight, { verify_data })
}

test('a floor is won by three line-ups together; a new week begins with the first floor', () => {
  const player = climber()
  const period = player.reconnect().find(({ id }) => id === Tell.lawPeriod)?.body.id
  // No line-up is saved yet, so this request gets a tip instead of a fight.
  expect(tipOf(player.ask(Ask.endLawFight, { verify_data: { result: 1, begin_seed: 7, last_seed: 1 } }))).toBe(901804)
  lineUp(player)
  const told = climb(player, period, 1)
  const results = told.filter(({ id }) => id === Tell.battleResult).map(({ body }) => body.result)
  expect([results, player.player.get(LAW, 1), told.some(({ id }) => id === Tell.award)]).toEqual([[1, 1, 1], 1, true])
  // on a much higher floor one lost fight loses the floor
  player.ask(Ask.gmCommand, { command: 'law 11' })
  player.ask(Ask.swapLawTeams, { from: 2, to: 3 })
  // The keys 12 and 13 hold the second and third line-up, which were 108 and 109 before the swap.
  expect([player.player.get(LAW, 12), player.player.get(LAW, 13)]).toEqual([109, 108])
  const next = player.wait(7 * 86_400).find(({ id }) => id === Tell.lawPeriod)?.body.id
  expect([next === period, player.player.get(LAW, 1)]).toEqual([false, 0])
})
