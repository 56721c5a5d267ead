import md5 from 'js-md5'
import { expect, test } from 'vitest'
import { sampleCfg, sampleFight } from '../../world/tables/battle/sampleFight'
import { type BattleOutcome, runBattle } from './runBattle'

/*
 * The server fights the same battles as the client. If results change while the tables stay the same, client and server
 * disagree. Run `npm run fight -- OWN RIVAL SEED --draws` with the old and the new code: the first different draw names
 * the skill. After an intended change of a skill's numbers, write the results anew:
 * `npx vitest run src/battle/golden.test.ts -u`.
 */

const GOLDEN: readonly (readonly [own: number, rival: number, seeds: readonly number[]])[] = [
  [49900001, 49900002, [1, 2, 3, 4, 5, 6]],
  [49900002, 49900001, [7, 8, 9]],
  [10200101, 10200102, [10, 11, 12, 13]],
  [49900001, 10300101, [14, 15]],
  [49900001, 10100103, [16, 17]],
  [10100101, 10100102, [18, 19, 20]],
]

/** Sorts the fields of records by name, because their order doesn't matter. */
const byName = (_: string, value: unknown): unknown =>
  value instanceof Object && !Array.isArray(value) ? Object.fromEntries(Object.entries(value).sort()) : value

const fight = (own: number, rival: number, seed: number): BattleOutcome =>
  runBattle(sampleFight(own, rival, seed), sampleCfg)

test('twenty fights have the same results as before', async () => {
  const lines = GOLDEN.flatMap(([own, rival, seeds]) =>
    seeds.map((seed) => {
      const { result, round, endSeed, waves, stats } = fight(own, rival, seed)
      const hash = md5.md5(JSON.stringify([waves, stats], byName))
      return `${own} ${rival} seed ${seed}: result ${result} round ${round} end seed ${endSeed} report ${hash}`
    }),
  )
  await expect(`${lines.join('\n')}\n`).toMatchFileSnapshot('golden/fights.txt')
})

test.each([1, 2, 3, 4, 5])('the whole report of three rounds, seed %i', async (seed) => {
  const { waves, stats } = runBattle({ ...sampleFight(10100102, 10100101, seed), round_max: 3 }, sampleCfg)
  const lines = waves.map((wave) => JSON.stringify(wave, byName))
  await expect(`${[...lines, JSON.stringify(stats, byName)].join('\n')}\n`).toMatchFileSnapshot(
    `golden/report-${seed}.txt`,
  )
})
