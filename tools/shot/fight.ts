// Runs in the browser: shows a fight of the tables on the fight scene, at any speed.
import './live'
import { provide } from '../../src/app/facade'
import { zq } from '../../src/app/zq'
import type { PlayInfos } from '../../src/battle/BattleInput'
import { FightCtr } from '../../src/battle/FightCtr'
import type { FightReport } from '../../src/battle/fightRecords'
import { runBattle } from '../../src/battle/runBattle'
import { stages } from '../../src/battle/stage'
import { game, HandTime } from '../../src/engine'
import { sampleCfg, sampleFight } from '../../world/tables/battle/sampleFight'

const STEP = 1 / 60
/** the fight's time follows its frames, however long a slow machine takes for one */
const time = new HandTime()
const OWN: object = { name: '云中鹤', head: 60010001, power: 2685000, level: 86, skin: 60110010, sex: 1 }
const RIVAL: object = { name: '血角魔牛', head: 60010003, power: 1934000, level: 80 }

/** `heroes`: whether heroes stand beside their partners */
function begin(own: number, rival: number, seed: number, speed: number, heroes = false): void {
  provide('battleMgr')
  provide('fightCache')
  const input = sampleFight(own, rival, seed)
  input.challenge_team.playinfos = { ...(OWN as PlayInfos), ...(!heroes && { skin: 0 }) } as PlayInfos
  input.rival_team.playinfos = RIVAL as PlayInfos
  const { report } = runBattle(input, sampleCfg)
  Object.assign(report.playerinfos, { id: rival, batch: 0, maxBatch: 1, start_time: 0, result: 1 })
  FightCtr.ins.speed = speed
  FightCtr.ins.onReceiveData(report as unknown as FightReport)
}

/** Lets this many seconds pass, as fast as the page can. */
async function pass(seconds: number): Promise<void> {
  const frames = Math.round(seconds / STEP)
  game.clock.source = time
  for (let i = 0; i < frames; i++) {
    time.advance(STEP)
    game.tick(STEP)
    // gives answers from the network time to arrive
    if (i % 4 === 0) {
      await new Promise((resolve) => setTimeout(resolve, 2))
    }
  }
}

Object.assign(globalThis, { fight: { begin, pass }, FightCtr, stages, zq })
