/*
 * Runs the same sample battle through `StoreCfg` and on plain rows, and expects equal results.
 */
import { expect, test } from 'vitest'
import { battleRows } from '../../world/tables/battle'
import { sampleCfg, sampleFight } from '../../world/tables/battle/sampleFight'
import { useTables } from '../app/cfg/testing'
import { runBattle } from './runBattle'
import { StoreCfg } from './StoreCfg'

test('a battle on the game store is the battle on plain rows', () => {
  const store = new StoreCfg(useTables(battleRows as never))
  const onStore = runBattle(sampleFight(49900001, 49900002, 5), store)
  const onRows = runBattle(sampleFight(49900001, 49900002, 5), sampleCfg)
  expect(onStore.endSeed).toBe(onRows.endSeed)
  // Compared as JSON text, so the order of properties counts too, while undefined ones go
  // unnoticed.
  expect(JSON.stringify(onStore.waves)).toBe(JSON.stringify(onRows.waves))
})
