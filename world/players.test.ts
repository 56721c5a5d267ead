/*
 * Two visitors share one world here, and each looks at roles through request 10004. The first test
 * changes the strong role step by step and asks again after each change, so answers must follow
 * its present state. The second checks which ids are answered at all.
 */
import { expect, test } from 'vitest'
import { velmora } from '../proto'
import { castOf } from './cast/cast'
import { collector, visit } from './testing'

const SEED = 7

test('a player sees another one as he fights, and fights him as he was seen', () => {
  const { visitor: strong } = collector()
  const weak = visit({ world: strong.world, uid: 'other' })
  const { role_id, name } = strong.state
  const ask = (id: number | string) => weak.ask(10004, { role_id: String(id) }).find(({ id }) => id === 30004)?.body
  const info = ask(role_id)
  expect(info).toMatchObject({ role_id, role_name: name, show_vip: 0, login_day: 1 })
  expect(info.formation.stance).toHaveLength(5)
  expect(info.formation.lead.dresses).toEqual(strong.state.hero.dresses)
  strong.ask(10015, { type: 1 })
  expect(ask(role_id).show_vip).toBe(1)
  strong.state.formations[1]?.formation_data.pop()
  const weaker = ask(role_id)
  // Power arrives as text, so it's compared as a number: as strings, "900" would count as more
  // than "1000".
  expect([weaker.power, Number(weaker.power) < Number(info.power)]).toEqual([String(weaker.formation.power), true])
  const verify_data = { ...velmora.create('Verify_Data'), begin_seed: SEED }
  const told = weak.ask(10914, { target_uid: role_id, verify_data })
  expect(told.find(({ id }) => id === 50012)?.body.result).toBe(2)
})

test('the cast can be visited, nobody else', () => {
  const visitor = visit()
  const [other] = castOf(visitor.world, visitor.state.nid)
  const ids = (role: string) => visitor.ask(10004, { role_id: role }).map(({ id }) => id)
  expect(ids(String(other?.state.role_id))).toContain(30004)
  // No role has the id 5, so the refusal must be the only answer.
  expect(ids('5')).toEqual([50005])
})
