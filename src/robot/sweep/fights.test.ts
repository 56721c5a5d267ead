// The robot fights every mode in `npm run sweep -- fights`. This test covers modes with line-ups of their own, or with
// copies of earlier partners.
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
