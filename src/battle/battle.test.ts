/*
 * Pins the text log and outcome of a one-against-one battle, and checks that the same input and
 * seed give the same waves twice.
 */
import { expect, test } from 'vitest'
import { runBattle } from './runBattle'
import { battle, battleInput } from './testing/battle'

test('two units fight until one falls', () => {
  const { field, own, rival, log } = battle({ seed: 7, own: [{ hp: 1000 }], rival: [{ hp: 350 }] })
  field.result = field.startBattle()
  // At equal speed the player's side acts first. Each hit takes 100, so 350 HP last four hits
  // (250, 150, 50, 0), while the rival falls before its fourth action and has taken only 300 off
  // own1.
  expect(log.join('\n')).toMatchInlineSnapshot(`
    "[1]own1 上阵 HP 1000/1000 攻 100 速 100
    [101]rival1 上阵 HP 350/350 攻 100 速 100
    —— 第1回合 ——
    队伍2 能量 0 -> 1
    队伍1 能量 0 -> 1
    [1]own1 出手 (1001)
      [101]rival1 HP 350 -> 250 (1001/101)
    [101]rival1 出手 (1001)
      [1]own1 HP 1000 -> 900 (1001/101)
    —— 第2回合 ——
    队伍2 能量 1 -> 2
    队伍1 能量 1 -> 2
    [1]own1 出手 (1001)
      [101]rival1 HP 250 -> 150 (1001/101)
    [101]rival1 出手 (1001)
      [1]own1 HP 900 -> 800 (1001/101)
    —— 第3回合 ——
    队伍2 能量 2 -> 3
    队伍1 能量 2 -> 3
    [1]own1 出手 (1001)
      [101]rival1 HP 150 -> 50 (1001/101)
    [101]rival1 出手 (1001)
      [1]own1 HP 800 -> 700 (1001/101)
    —— 第4回合 ——
    队伍2 能量 3 -> 4
    队伍1 能量 3 -> 4
    [1]own1 出手 (1001)
      [101]rival1 HP 50 -> 0 (1001/101)
      [101]rival1 被 [1]own1 击杀"
  `)
  expect(field.result).toBe(1)
  expect(own[0]?.hp).toBeLessThan(1000)
  expect(rival[0]?.hp).toBe(0)
})

test('same seed, same battle', () => {
  const { input, cfg } = battleInput({ seed: 7, own: [{ hp: 1000 }], rival: [{ hp: 350 }] })
  // Both runs share one input object, so the first must leave nothing in it that changes the
  // second.
  const first = JSON.stringify(runBattle(input, cfg).waves)
  expect(JSON.stringify(runBattle(input, cfg).waves)).toBe(first)
})
