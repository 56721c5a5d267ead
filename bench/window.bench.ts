// Measures a common window whose prefab is in memory: from the request to the end of its first frame.
import '../src/features'
import { useTables } from '../src/app/cfg/testing'
import { UIID } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { advance, settled } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { testScreens } from '../src/ui/testing'

export const where = 'node'

const ROUNDS = 50

export async function run() {
  console.time = console.timeEnd = () => {}
  log.sink = () => {}
  await testScreens()
  useTables({ Prop: { Prop: [{ id: 20001002, name: '灵玉' }] } })
  const data = () => ({ content: '确定吗？', awards: [[20001002, 5]], sureObj: {} })
  await zq.module.openAsync(UIID.AlertWin, data())
  advance(0.5)
  let spent = 0
  for (let round = 0; round < ROUNDS; round++) {
    // the prefab stays in memory
    zq.module.remove(UIID.AlertWin, false)
    advance(0.1)
    await settled()
    const start = performance.now()
    zq.module.open(UIID.AlertWin, data())
    advance(1 / 60)
    spent += performance.now() - start
  }
  return [{ name: 'window.open', value: spent / ROUNDS, unit: 'ms' }]
}
