/*
 * Follows three copies of one artifact between the player's loose gear, the hero and one partner,
 * and checks after each request who wears what. Every step starts from the state that the step
 * before has left, so the order of the requests matters.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { lineUpOf } from '../lineUps'
import { isRefused, visit } from '../testing'

const BELL = 32000500

test('an artifact that the hero wears leaves its partner, and helps all partners', () => {
  const visitor = visit({ gm: true })
  const { player, state } = visitor
  const [partner = 0] = Object.keys(state.partners).map(Number)
  const ask = (id: number, body: object) => !isRefused(visitor.ask(id as never, body as never))
  const idOf = (artifact?: { equipment_id?: number }) => artifact?.equipment_id
  const worn = () => [state.hero.artifact, state.partners[partner]?.artifact].map(idOf)
  // Loose gear excludes whatever is worn, so `worn` and `loose` together show where each copy is.
  const loose = () => Object.keys(state.gear[320]).map(Number)
  const power = () => Number(lineUpOf(player).power)

  ask(Ask.gmThings, { items: [{ key: BELL, value: 3 }] })
  const [first = 0, second = 0, copy] = loose()
  // The same request is refused here and accepted after the stage command, so only the stage can
  // make the difference.
  expect(ask(Ask.wearHeroArtifact, { cid: first })).toBe(false)
  ask(Ask.gmCommand, { command: 'stage 2000' })
  const before = power()
  expect(ask(Ask.wearHeroArtifact, { cid: first })).toBe(true)
  expect([worn(), loose()]).toEqual([
    [first, undefined],
    [second, copy],
  ])
  expect(power()).toBeGreaterThan(before)

  // the artifact is raised like others, with the hero as its wearer
  expect(ask(Ask.starArtifact, { uid: state.hero.code, cost_first: [], cost_second: [], cost_third: [] })).toBe(true)
  // The star uses up a copy although the cost lists are empty: of the three copies, only `first`
  // is loose further down, while `left` is worn.
  expect(state.hero.artifact?.star).toBe(2)
  const [left = 0] = loose()
  expect(ask(Ask.wearArtifact, { code: partner, cid: left })).toBe(true)
  expect(worn()).toEqual([first, left])

  // a partner's artifact goes to the hero, and back
  expect(ask(Ask.wearHeroArtifact, { cid: left })).toBe(true)
  expect([worn(), loose()]).toEqual([[left, undefined], [first]])
  expect(ask(Ask.moveArtifact, { old_code: state.hero.code, code: partner })).toBe(true)
  expect([worn(), loose()]).toEqual([[undefined, left], [first]])

  ask(Ask.wearHeroArtifact, { cid: first })
  // Taking off needs the id of the artifact that the hero wears; `left` is on the partner by now.
  expect(ask(Ask.takeOffHeroArtifact, { cid: left })).toBe(false)
  expect(ask(Ask.takeOffHeroArtifact, { cid: first })).toBe(true)
  expect([worn(), loose()]).toEqual([[undefined, left], [first]])
  expect(ask(Ask.wearRelic, { code: state.hero.code, cid: first })).toBe(false)
})
