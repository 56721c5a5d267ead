/*
 * Plays a whole test fight through the background tree and compares its end with the report. The
 * fight is put into the cache, its type is written to the blackboard, and the clock is then
 * advanced by hand until the BattleResult event arrives.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { BattleType } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import { testFights } from '../../battle/testing/playback'
import { game, Node } from '../../engine'
import { advance } from '../../engine/testing'
import '../../features'
import { BlackBoardEnum } from '../../battle/blackboard'
import { log } from '../../framework/log'
import { playTables } from '../testing/playTables'
import { isFighter, reportOf } from '../testing/stubScene'
import { InvenBattleTree } from './trees'

beforeEach(() => {
  log.enabled = false
  testFights()
  zq.fightCache = FightCache.ins
  useTables(playTables)
})

afterEach(() => {
  // The cache is a singleton, so the fight would otherwise be there for the next test.
  FightCache.ins.clearFightTypeCache(BattleType.TEST)
  log.enabled = true
})

test('a fight in the background goes on a bout at a time, and ends with the HP of the report', () => {
  const report = reportOf(10200101, 10200102, 10, 49900009)
  // Taken before the fight is played; only slots of fighters are compared.
  const expected = Object.entries(report.preUnitVo).filter(([slot]) => isFighter(slot))
  FightCtr.ins.onReceiveData(report)
  const fight = zq.fightCache.getFightCache(BattleType.TEST)
  const ended: unknown[] = []
  zq.gms.on(GameEvent.BattleResult, (_event, one) => ended.push(one), ended)
  const tree = game.root.addChild(new Node('background')).addComponent(InvenBattleTree)
  tree.blackboard.write(BlackBoardEnum.TnvenTypes, [BattleType.TEST])
  // A bout waits 1400 ms, so 16 seconds have room for 11 whole waits, which gives the upper bound
  // of 12.
  advance(16, 1 / 30)
  expect(fight?.currentBout).toBeGreaterThan(7)
  expect(fight?.currentBout).toBeLessThan(12)
  // Stops at the first result, and after 900 rounds in any case, so a fight that never ends fails
  // the test instead of hanging it.
  for (let seconds = 0; ended.length === 0 && seconds < 900; seconds++) {
    advance(1, 1 / 30)
  }
  zq.gms.off(GameEvent.BattleResult, null, ended)
  expect(ended).toEqual([fight])
  expect(expected.map(([slot]) => [slot, fight?.unitsInfo[slot]?.hp])).toEqual(
    expected.map(([slot, { hp }]) => [slot, hp]),
  )
  // A fight that is over has to be taken off the list of types.
  expect(tree.blackboard.read(BlackBoardEnum.TnvenTypes)).toEqual([])
})
