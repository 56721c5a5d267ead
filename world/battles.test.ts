import { expect, test } from 'vitest'
import { BattleCtr } from '../src/battle/BattleCtr'
import { runBattle } from '../src/battle/runBattle'
import { fightTables } from '../src/battle/service/fightTables'
import { asClient, fightAgain } from './battles'
import { settleFight } from './handlers/battle'
import { visit } from './testing'
import { answerService } from './web'

const TOWER = 10200101

function newPlayer() {
  const visitor = visit({ gm: true })
  const [player] = visitor.world.players.values()
  if (!player) {
    throw new Error('nobody has come')
  }
  return { visitor, player }
}

test("the server fights again with the player's line-up as it is now", () => {
  const { visitor, player } = newPlayer()
  const ends = () => [1, 2, 3].map((seed) => fightAgain(player, { fightId: TOWER, seed })?.endSeed)
  const before = ends()
  expect(ends()).toEqual(before)
  visitor.ask(10405, { command: 'partner_show' })
  expect(ends()).not.toEqual(before)
  const alone = fightAgain(player, { fightId: TOWER, seed: 1, left: { 1: 50, 2: 0, 3: 0 } })
  expect(Object.keys(alone?.stats.hurtData[0].hurtValue ?? {})).toEqual(['1'])
  expect(fightAgain(player, { fightId: 77, seed: 1 })).toBeNull()
})

test('a settled fight is told to the client, and its log replays it', () => {
  const { visitor, player } = newPlayer()
  const [push] = visitor.ask(10405, { command: `fight ${TOWER} 7` }).filter(({ id }) => id === 50012)
  expect(push?.body).toMatchObject({ fight_id: TOWER, result: expect.any(Number) })
  const { uuid } = push?.body ?? {}
  const ask = (path: string) =>
    answerService(visitor.world, { path, query: new URLSearchParams(), host: '', body: undefined }) as ReturnType<
      typeof JSON.parse
    >
  const stored = ask(`log/${uuid}`)
  const replayed = asClient(player, () => {
    const service = new BattleCtr()
    const { fight_id: id, round_max, condition, begin_seed: seed } = stored
    const challenge_team = service.makeNetTeam(stored.challenge_team, id)
    const rival_team = service.makeNetTeam(stored.rival_team, id)
    return runBattle({ id, round_max, condition, seed, challenge_team, rival_team }, fightTables())
  })
  const fought = settleFight(player, { fightId: TOWER, seed: 7 })
  expect([replayed.endSeed, replayed.result]).toEqual([fought?.endSeed, stored.result])
  expect(ask('log/9-9')).toBeNull()
})
