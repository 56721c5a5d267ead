import { expect, test } from 'vitest'
import { newcomer } from '../../world/testing'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { BattleCtr } from '../battle/BattleCtr'
import { FightCache } from '../battle/FightCache'
import { advance, settled } from '../engine/testing'
import { log } from '../framework/log'
import { play } from '../playing'
import { ExploreModel } from './ExploreModel'

const FRAME = 1 / 60

test('x', async () => {
  const { faults, visitor, net } = await play(newcomer)
  zq.battleMgr = BattleCtr.Ins
  zq.fightCache = FightCache.ins
  const waves: string[] = []
  const { sendMsg } = net
  // an answer never comes within the call that asks for it
  net.sendMsg = (id, body) => void Promise.resolve(structuredClone(body)).then((sent) => sendMsg(id, sent))
  const ask = visitor.ask.bind(visitor)
  visitor.ask = ((id: never, body: never) => {
    const got = ask(id, body)
    waves.push(`${time.toFixed(1)} ${id} -> ${got.map((one) => one.id).join()}`)
    return got
  }) as never
  let time = 0
  zq.gms.on('ExploreStartFight', (_, { guanke, wave }) => waves.push(`${time.toFixed(1)}: ${guanke}-${wave}`))
  zq.module.open(UIID.ExplorePage)
  for (; time < 90; time += FRAME) {
    advance(FRAME)
    await settled()
  }
  const out: string[] = []
  log.sink = (_l, _t, parts) => void out.push(parts.map(String).join(' ').slice(0, 150))
  zq.battleMgr.getBattleTreeState(true)
  console.log(out.join('\n'))
  console.log(waves, faults.slice(0, 5), ExploreModel.ins.guanka)
  expect(faults).toEqual([])
}, 60_000)
