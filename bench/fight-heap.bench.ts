// An evening of idle battles: what playback leaves behind.
import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { useTables } from '../src/app/cfg/testing'
import { zq } from '../src/app/zq'
import { FightCache } from '../src/battle/FightCache'
import { IdleBattle } from '../src/battle/service/IdleBattle'
import { stages } from '../src/battle/stage'
import { testFights } from '../src/battle/testing/playback'
import { fillPlayback } from '../src/battle_view/nodes/presentation'
import { SceneKind } from '../src/battle_view/scene/BattleScene'
import { playTables } from '../src/battle_view/testing/playTables'
import { reportOf, StubScene } from '../src/battle_view/testing/stubScene'
import { Node } from '../src/engine'
import { advance, settled } from '../src/engine/testing'
import '../src/features'
import { log } from '../src/framework/log'

export const where = 'node'

const WAVES = 500
/** waves until pools and tables are full */
const WARM = 100
const FRAME = 1 / 15
const LONGEST = 600

setFlagsFromString('--expose_gc')
const collect = runInNewContext('gc') as () => void

async function heap(): Promise<number> {
  for (let time = 0; time < 3; time++) {
    collect()
    await new Promise((resolve) => setTimeout(resolve))
  }
  return process.memoryUsage().heapUsed / 1e6
}

async function growth(): Promise<number> {
  log.enabled = false
  testFights()
  fillPlayback()
  zq.fightCache = FightCache.ins
  useTables(playTables)
  const idle = new IdleBattle()
  Object.assign(zq.battleMgr, { dispatchStepGj: () => idle.next() })
  stages.idle = new StubScene(SceneKind.IDLE, (type) => zq.fightCache.getFightCache(type))
  stages.home = { node: new Node(), losePanel: null, torchButton: null, attackNodes: [] }
  let ended = 0
  const note = () => ended++
  zq.gms.on('GuaJiLose', note, note)
  const record = JSON.stringify(reportOf(10100101, 10100102, 1, 10100009).playerinfos)
  let before = 0
  for (let wave = 0; wave < WARM + WAVES; wave++) {
    idle.start({ ...JSON.parse(record), seed: wave })
    for (let seconds = 0; ended <= wave; seconds++) {
      if (seconds > LONGEST) {
        throw new Error(`wave ${wave} does not end`)
      }
      advance(1, FRAME)
    }
    // what was asked for arrives, or fails
    await settled()
    before = wave === WARM ? await heap() : before
  }
  zq.gms.off('GuaJiLose', note, note)
  return (await heap()) - before
}

let measured: Promise<number> | undefined

/** takes most of a minute: once is enough */
export async function run() {
  measured ??= growth()
  return [{ name: 'fight.heap', value: Math.max(await measured, 0), unit: 'MB' }]
}
