// In place of src/battle/runBattle.ts for the world. Most worlds of tests live through the same days, in which the same
// people fight the same battles. The same input and tables give the same end: a thread fights each battle only once.
import { createHash } from 'node:crypto'
import type { BattleOutcome, runBattle as fight } from '../../src/battle/runBattle'
import * as battles from '../../src/battle/runBattle'
import { once } from '../../src/engine/testing'

export const { endingOf } = battles

/** fights -> how they ended, as JSON */
const ends = once('ends of the fights of the world', () => new Map<string, string>())

/** The world asks who has won, how long it took and what is left of both sides, not for blows: clients fight it themselves. */
function endOf(...[input, cfg]: Parameters<typeof fight>): string {
  const { result, endSeed, round, stats, waves } = battles.runBattle(input, cfg)
  const actions = waves.map(({ actData }) => (actData ? { actData: {} } : {}))
  // who fights gets his HP there
  return JSON.stringify({ result, endSeed, round, stats, waves: actions, report: { playerinfos: input } })
}

export const runBattle: typeof fight = (input, cfg) => {
  const key = createHash('md5').update(JSON.stringify(input)).digest('base64')
  const end = ends.get(key) ?? endOf(input, cfg)
  ends.set(key, end)
  return JSON.parse(end) as BattleOutcome
}
