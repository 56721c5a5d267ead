/*
 * Plays one sample fight in which the challengers carry the skill of the last torch, and a drummer
 * in `couple_stance` has a skill of its own as well. The first step must leave a shield on each
 * unit of the stance; the fight then runs to its end, and the drum's number must occur in the
 * collected waves.
 */
import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import { openBattle } from '../../../src/battle/runBattle'
import { StoreCfg } from '../../../src/battle/StoreCfg'
import { cfg } from '../../config'
import { sampleFight } from '../battle/sampleFight'
import { STATUS } from '../battle/statuses'

const DRUMMER = 12100800
const DRUM = 42100801

test("the best torch shields all units, and a divine power's automatic skills still work", () => {
  const torch = Number(cfg.get('Explore').get('Torch').getLast()?.skill)
  const fight = sampleFight(49900001, 49900002, 3)
  const stance = Object.values(fight.challenge_team.stance)
  for (const unit of stance) {
    Object.assign(unit, { skills: { ...unit.skills, [torch]: 1 } })
  }
  const drummer = { pos: 1, code: DRUMMER, base_attribute: {}, skills: { [DRUM]: 4, [torch]: 1 } }
  Object.assign(fight.challenge_team, { beauty_stance: [], matrix_stance: [], couple_stance: [drummer] })
  const live = openBattle(fight, new StoreCfg(cfg))
  let { waves, ended } = live.step()
  expect(live.field.challenge_team.stance.map((unit) => unit.has_status(STATUS.SHIELD))).toEqual(stance.map(() => 1))
  // The waves of the first step are kept too, since the drum may already sound there.
  const told = [JSON.stringify(waves)]
  while (!ended) {
    ;({ waves, ended } = live.step())
    told.push(JSON.stringify(waves))
  }
  live.close()
  expect(told.join()).toContain(String(DRUM))
})
