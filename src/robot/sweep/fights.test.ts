// The robot fights every mode in `npm run sweep -- fights`. This test covers modes with line-ups of their own, or with
// copies of earlier partners.
import { expect, test } from 'vitest'
import { fightAfter, fighter } from './fights'

test.each(['law', 'ruins', 'melee'])(
  '%s: the shown result of a fight is the one that counts, also after changes of the line-up',
  async (mode) => {
    const robot = await fighter()
    for (const change of ['as it is', 'after partners were swapped', 'after growth'] as const) {
      expect([change, await fightAfter(robot, mode, change)]).toEqual([change, []])
    }
  },
)
