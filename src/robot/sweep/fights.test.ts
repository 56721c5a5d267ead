// The robot fights in every mode; here those whose line-ups are their own, or copies of what the partners were.
import { expect, test } from 'vitest'
import { fightAfter, fighter } from './fights'

test.each(['law', 'ruins', 'melee'])(
  '%s: what players see of a fight is what counts, whatever has become of their partners',
  async (mode) => {
    const robot = await fighter()
    for (const change of ['as it is', 'after partners were swapped', 'after growth'] as const) {
      expect([change, await fightAfter(robot, mode, change)]).toEqual([change, []])
    }
  },
)
