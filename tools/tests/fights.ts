// Replaces src/battle/runBattle.ts for the world in tests. Most worlds of tests live through the same days with the same
// battles, and the same input and tables give the same result, so a thread runs each battle only once.
import { createHash } from 'node:crypto'
import type { BattleOutcome, runBattle as fight } from '../../src/battle/runBattle'
import * as battles from '../../src/battle/runBattle'

export const { endingOf } = battles

type End = Pick<BattleOutcome, 'result' | 'endSeed' | 'round' | 'stats'> & { readonly playerinfos: unknown }

/** input of a battle -> its result as JSON */
const ends = new Map<string, string>()

/** The input and the bouts of the last battle: code that keeps a log of it asks for the bouts at once. */
let latest: { readonly begun: string; readonly waves: BattleOutcome['waves'] } | undefined

function endOf(begun: string, ...[input, cfg]: Parameters<typeof fight>): string {
  const { result, endSeed, round, stats, waves } = battles.runBattle(input, cfg)
  latest = { begun, waves }
  // the battle writes HP into the players' records
  const end: End = { result, endSeed, round, stats, playerinfos: input }
  return JSON.stringify(end)
}

export const runBattle: typeof fight = (input, cfg) => {
  const begun = JSON.stringify(input)
  const key = createHash('md5').update(begun).digest('base64')
  const known = ends.get(key) ?? endOf(begun, input, cfg)
  ends.set(key, known)
  const { playerinfos, ...end } = JSON.parse(known)
  // bouts are long and seldom needed, so the battle is run again for them
  const strike = () => (latest?.begun === begun ? latest.waves : battles.runBattle(JSON.parse(begun), cfg).waves)
  return {
    ...end,
    get waves() {
      return strike()
    },
    log: [],
    report: {
      ...end.stats,
      playerinfos,
      get wave_infos() {
        return strike()
      },
      is_jump: false,
      preRound: end.round,
    },
  }
}
