import { afterEach, expect, test } from 'vitest'
import { sentFight, stageOf } from '../../world/tables/explore/stages'
import { log } from '../framework'
import { ExpFightCfgModel } from './ExpFightCfgModel'

const { sink } = log
afterEach(() => {
  log.sink = sink
})

test('a fight that arrives damaged is told; what was known of it stays, and the others arrive', () => {
  const lines: string[] = []
  log.sink = (_, __, parts) => lines.push(parts.join(' '))
  const model = new ExpFightCfgModel()
  const [first, second] = stageOf(1).fights.map(sentFight)
  if (!first || !second) {
    throw new Error('the first stage has fewer than two waves')
  }
  model.onResFightCfgs({ cfg: [first] })
  const known = model.getFightCfg(first.id)
  model.onResFightCfgs({ cfg: [{ ...first, special: [{ key: 5, value: '{"pos' }] }, second] })
  expect([model.getFightCfg(first.id), model.getFightCfg(second.id)?.id]).toEqual([known, second.id])
  expect(lines).toEqual([expect.stringContaining(String(first.id))])
})
