/*
 * Checks the page of another player and the friendly fight through real requests. A weak visitor
 * looks at a strong one in the same world, whose settings and team change between the looks, and
 * roles of the cast are asked for as well.
 */
import { expect, test } from 'vitest'
import { Ask, Tell, velmora } from '../../proto'
import { castOf } from '../cast/cast'
import { collector, visit } from '../testing'

const SEED = 7

test('the page of another player shows the team that the player then fights', () => {
  const { visitor: strong } = collector()
  const weak = visit({ world: strong.world, uid: 'other' })
  const { role_id, name } = strong.state
  const ask = (id: number | string) =>
    weak.ask(Ask.player, { role_id: String(id) }).find(({ id }) => id === Tell.player)?.body
  const info = ask(role_id)
  expect(info).toMatchObject({ role_id, role_name: name, show_vip: 0, login_day: 1 })
  expect(info.formation.stance).toHaveLength(5)
  expect(info.formation.lead.dresses).toEqual(strong.state.hero.dresses)
  strong.ask(Ask.changeSetting, { type: 1 })
  expect(ask(role_id).show_vip).toBe(1)
  // The team is shortened directly in the state, so a lower power on the next page shows that the
  // page calculates it anew.
  strong.state.formations[1]?.formation_data.pop()
  const weaker = ask(role_id)
  expect([weaker.power, Number(weaker.power) < Number(info.power)]).toEqual([String(weaker.formation.power), true])
  // A fixed seed gives the fight the same start in each run.
  const verify_data = { ...velmora.create('Verify_Data'), begin_seed: SEED }
  const told = weak.ask(Ask.endFriendlyFight, { target_uid: role_id, verify_data })
  expect(told.find(({ id }) => id === Tell.battleResult)?.body.result).toBe(2)
})

test('roles of the cast have a page; unknown roles have none', () => {
  const visitor = visit()
  const [other] = castOf(visitor.world, visitor.state.nid)
  const ids = (role: string) => visitor.ask(Ask.player, { role_id: role }).map(({ id }) => id)
  expect(ids(String(other?.state.role_id))).toContain(Tell.player)
  // No role has this id, so a tip is the whole answer.
  expect(ids('5')).toEqual([Tell.tip])
})
