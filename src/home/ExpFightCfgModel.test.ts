/*
 * Feeds ExpFightCfgModel with stages in the form the server sends, and checks which fights it
 * keeps, drops or refuses. Both tests replace the global log sink, so it's put back after each
 * one.
 */
import { afterEach, expect, test } from 'vitest'
import { sentFight, sentWaves, stageOf } from '../../world/tables/explore/stages'
import { testFacade } from '../app/testing'
import { zq } from '../app/zq'
import { log } from '../framework'
import { ExpFightCfgModel } from './ExpFightCfgModel'

const { sink } = log
afterEach(() => {
  log.sink = sink
})

test('the wave at which a player has stopped stays known until a later stage begins', () => {
  testFacade()
  log.sink = () => {}
  const model = new ExpFightCfgModel()
  const tell = (stage: number) => {
    model.onResFightCfgs({ cfg: stageOf(stage).fights.map(sentFight) })
    model.onResExpCfgs({ cfg: sentWaves(stageOf(stage)) })
  }
  const [left] = stageOf(1).fights.map(sentFight)
  const isKnown = () => model.getFightCfg(left?.id ?? 0) !== null
  tell(1)
  tell(20)
  expect(isKnown()).toBe(true)
  // Receiving stage 20 removed nothing; its start does. Three passed stages are kept, so those
  // below 17 go, stage 1 among them.
  zq.gms.dispatchEvent('ExploreStartFight', { guanke: 20 } as never)
  expect([isKnown(), model.knows(20)]).toEqual([false, true])
})

test('a damaged fight is logged; its old data stay, and the other fights are stored', () => {
  testFacade()
  const lines: string[] = []
  log.sink = (_, __, parts) => lines.push(parts.join(' '))
  const model = new ExpFightCfgModel()
  const [first, second] = stageOf(1).fights.map(sentFight)
  if (!first || !second) {
    throw new Error('the first stage has fewer than two waves')
  }
  model.onResFightCfgs({ cfg: [first] })
  const known = model.getFightCfg(first.id)
  // The cut-off JSON makes the parser throw before the row is stored. The error is caught for each
  // fight separately, so the second one still gets in.
  model.onResFightCfgs({ cfg: [{ ...first, special: [{ key: 5, value: '{"pos' }] }, second] })
  expect([model.getFightCfg(first.id), model.getFightCfg(second.id)?.id]).toEqual([known, second.id])
  expect(lines).toEqual([expect.stringContaining(String(first.id))])
})
