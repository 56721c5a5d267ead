/*
 * Checks the state that a skip leaves behind, using a stub scene: units are placed with their
 * present hp, the report's final hp are applied, and the hp, fallen marks, round and totals of
 * both sides are compared.
 */
import { expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import type { FightDataVO } from '../../battle/FightDataVO'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { stages } from '../../battle/stage'
import { testFights } from '../../battle/testing/playback'
import { playTables } from '../testing/playTables'
import { StubScene } from '../testing/stubScene'
import { SceneKind } from './BattleScene'
import type { FightSence } from './FightSence'
import { FightSkip } from './FightSkip'

test('a skipped fight ends as its report does, also for units that come back to life', () => {
  testFights()
  useTables(playTables)
  const scene = new StubScene(SceneKind.FIGHT, () => undefined)
  stages.fight = scene
  for (const [idx, hp] of [
    [1, 0],
    [2, 80],
    [101, 60],
  ] as const) {
    scene.add(new PartnerUnitVO({ idx, hp, maxHp: 100 }))
  }
  // Unit 1 lies at 0 and has to rise with 30, unit 2 drops from 80 to 50, and rival 101 falls from
  // 60 to 0.
  const preUnitVo = { 1: { hp: 30 }, 2: { hp: 50 }, 101: { hp: 0 } }
  const fight = { preRound: 9, curRound: 2, preUnitVo, playerHps: [{ cHp: 80 }, { cHp: 60 }] }
  new FightSkip(scene as unknown as FightSence).preEndStateView(fight as unknown as FightDataVO)
  expect(scene.hps).toEqual({ 1: 30, 2: 50, 101: 0 })
  expect([...scene.units.values()].map(({ isDie }) => isDie)).toEqual([false, false, true])
  // preRound wins over curRound, so round 9 is shown. The own total is 30 + 50 = 80, the rivals'
  // is 0.
  expect([scene.rounds, fight.playerHps]).toEqual([[9], [{ cHp: 80 }, { cHp: 0 }]])
})
