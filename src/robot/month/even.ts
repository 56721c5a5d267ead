// npm run even [-- FILE …]: who stands on a floor must not decide how hard it is. Players who were kept in `built/lives` fight
// bosses and lords of each way to strike, and all who stand together. Prints how strong they have to be to win one of thirty
// fights, which is what somebody who is held up tries, as a share of the power that is named. `world/tables/fights/even.ts`
// makes them even.

import { fightAgain } from '../../../world/battles'
import { lineUpOf, ownTeam } from '../../../world/lineUps'
import type { State } from '../../../world/Player'
import { type Floor, guardsOf } from '../../../world/tables/dungeons/guards'
import { foes } from '../../../world/tables/explore/stages'
import { easierStage, powerAt } from '../../../world/tables/plan'
import { returning } from '../../../world/testing'
import { FormConst } from '../../app/items/teams/FormConst'
import type { FightRow } from '../../battle/BattleCfg'
import { dice } from '../../engine/testing'
import { keptLives } from './kept'

const FILES = ['eager-30', 'eager-90', 'eager-130', 'much-90'].map((name) => `built/lives/${name}.json`)
const LUCK = 77
const FIGHT = 10_900_011
const STAGE = 1000
/** his power as a share of what the floor names, from fights that nobody wins on */
const SHARES = [0.7, 0.74, 0.78, 0.82, 0.86, 0.9, 0.94, 0.98, 1.02] as const
const [STEP, FIGHTS, WON] = [0.04, 120, 1] as const
const FEW = FIGHTS / 30

type Guards = Pick<Floor, 'floor' | 'lord'>
const guards = (one: Guards, stage = STAGE) =>
  guardsOf({ fightId: FIGHT, hasLord: !!one.lord, stage, ...one }) as FightRow
const namesOf = (one: Guards): string =>
  guards(one)
    .formation.map(([id]) => foes.find((foe) => foe.id === id)?.name)
    .join(' ')

/** after so many floors the same ways to strike come again */
const KINDS = 6
const strikeOf = ({ skills: [first] }: (typeof foes)[number]) => first?.[0]
/** Each way to strike alone on the road, and together on some floor, once. */
const all = new Map(
  [
    ...[...new Map(foes.map((lord) => [strikeOf(lord), lord])).values()].map((lord): Guards => ({ floor: 0, lord })),
    ...Array.from({ length: KINDS }, (_, floor): Guards => ({ floor })),
  ].map((one) => [namesOf(one), one]),
)

/** Gives the share for each of them. */
function neededBy(state: State): ReadonlyMap<string, number> {
  const { player } = returning(state, { gm: true, random: dice(LUCK) })
  const power = Number(lineUpOf(player).power)
  const asItWas = ownTeam(player, FormConst.PASS)
  const wonAt = (one: Guards, share: number): number => {
    const enemies = guards(one, easierStage(STAGE, power / share / powerAt(STAGE)))
    const fights = Array.from({ length: FIGHTS }, (_, seed) =>
      fightAgain(player, { fightId: FIGHT, seed: LUCK + seed, asItWas, enemies }),
    )
    return fights.filter((fight) => fight?.result === WON).length
  }
  const neededFor = (one: Guards): number => {
    let before = 0
    for (const share of SHARES) {
      const won = wonAt(one, share)
      if (won >= FEW) {
        return share - (STEP * (won - FEW)) / (won - before)
      }
      before = won
    }
    return Number.POSITIVE_INFINITY
  }
  return new Map([...all].map(([names, one]) => [names, neededFor(one)]))
}

const files = process.argv.length > 2 ? process.argv.slice(2) : FILES
const needed = [...keptLives(files).values()].map(neededBy)
for (const names of all.keys()) {
  console.log(...needed.map((shares) => shares.get(names)?.toFixed(2)), names)
}
process.exit()
