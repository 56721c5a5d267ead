/*
 * Sends one prepared message through the test facade again and again, and counts how many are
 * handled in a second. The facade, the tables, the proxy manager and the cache's modules are set
 * up first, all in shared state, and only then do the pushes begin.
 */
import { Tell } from '../proto'
import { testGame } from '../src/engine/testing'
import '../src/features'
import { useTables } from '../src/app/cfg/testing'
import { ProxyManager } from '../src/app/ProxyManager'
import { testFacade } from '../src/app/testing'
import { zq } from '../src/app/zq'
import { joinTables } from '../world/table'
import { allTables } from '../world/tables'

export const where = 'node'

const KEYS = 200
const SECONDS = 0.4

function pushesPerSecond(push: () => void): number {
  const start = performance.now()
  let count = 0
  let passed = 0
  while (passed < SECONDS * 1000) {
    for (let i = 0; i < 100; i++) {
      push()
    }
    // The clock is read once per hundred pushes, so that reading it hardly counts. The loop thus
    // runs a little over its time, and the rate is taken from the time that really passed.
    count += 100
    passed = performance.now() - start
  }
  return (count * 1000) / passed
}

/** Measures module data of 200 keys, from the decoded message to the change event, without listeners. */
export async function run(): Promise<{ name: string; value: number; unit: string }[]> {
  testGame()
  const net = testFacade()
  useTables(joinTables(allTables))
  zq.proxy = new ProxyManager()
  zq.cache.initAllModule()
  const data = Array.from({ length: KEYS }, (_, key) => ({ key: key + 1, value: key }))
  const body = { type: 26, op: 1, data, strings: [] }
  const push = () => net.receive(Tell.moduleData, body)
  // the first round warms up
  pushesPerSecond(push)
  return [{ name: 'data.push', value: pushesPerSecond(push), unit: '/s' }]
}
