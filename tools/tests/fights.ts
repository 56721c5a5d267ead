// In place of src/battle/runBattle.ts for the world. Most worlds of tests live through the same days, in which the same
// people fight the same battles. The same input and tables give the same end: a thread fights each battle only once.
import { createHash } from 'node:crypto'
import type { BattleOutcome, runBattle as fight } from '../../src/battle/runBattle'
import * as battles from '../../src/battle/runBattle'
import { once } from '../../src/engine/testing'

export const { endingOf } = battles

type End = Pick<BattleOutcome, 'result' | 'endSeed' | 'round' | 'stats'> & { readonly playerinfos: unknown }

/** fights -> how they ended, as JSON */
const ends = once('ends of the fights of the world', () => new Map<string, string>())

/** The blows of the battle that was fought last, by what had begun it: whoever keeps a log of it asks at once. */
let latest: { readonly begun: string; readonly waves: BattleOutcome['waves'] } | undefined

function endOf(begun: string, ...[input, cfg]: Parameters<typeof fight>): string {
  const { result, endSeed, round, stats, waves } = battles.runBattle(input, cfg)
  latest = { begun, waves }
  // who fights gets his HP there
  const end: End = { result, endSeed, round, stats, playerinfos: input }
  return JSON.stringify(end)
}

export const runBattle: typeof fight = (input, cfg) => {
  const begun = JSON.stringify(input)
  const key = createHash('md5').update(begun).digest('base64')
  const known = ends.get(key) ?? endOf(begun, input, cfg)
  ends.set(key, known)
  const { playerinfos, ...end } = JSON.parse(known)
  // the blows are long, and hardly anybody asks for them: they are struck again then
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
