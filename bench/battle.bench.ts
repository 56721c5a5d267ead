// Measures whole battles of five partners, a divine power, a fairy and a matrix on each side, with skills, statuses and
// report.
import { runBattle } from '../src/battle/runBattle'
import { sampleCfg, sampleFight } from '../world/tables/battle/sampleFight'

export const where = 'node'
export const isAlone = true

const OWN = 49900001
const RIVAL = 49900002
const BATTLES = 300
/** battles before the measurement, because a server fights all day with optimised code */
const EARLIER = 2400

let isNew = true

export async function run() {
  for (let seed = 1; isNew && seed <= EARLIER; seed++) {
    runBattle(sampleFight(OWN, RIVAL, seed), sampleCfg)
  }
  isNew = false
  let actions = 0
  const start = performance.now()
  for (let seed = 1; seed <= BATTLES; seed++) {
    const { waves } = runBattle(sampleFight(OWN, RIVAL, seed), sampleCfg)
    actions += waves.filter((wave) => wave.actData).length
  }
  const seconds = (performance.now() - start) / 1000
  return [
    { name: 'battle.actions', value: actions / seconds, unit: '/s' },
    { name: 'battle.whole', value: (seconds * 1000) / BATTLES, unit: 'ms' },
  ]
}
