/*
 * Plays one fight against a stub scene, on a clock moved by hand, and prints where its time goes:
 * single log lines with the gap before each, then a sum for each kind of line. It asserts nothing;
 * the output is there to be read.
 */
import { test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { FightCtr } from '../../battle/FightCtr'
import { stages } from '../../battle/stage'
import { battleConsole, battleDebug } from '../../battle/battleLog'
import { testFights } from '../../battle/testing/playback'
import { advance } from '../../engine/testing'
import { game } from '../../engine'
import { log } from '../../framework/log'
import { reportOf, StubScene } from '../testing/stubScene'
import { playTables } from '../testing/playTables'
import { fillPlayback } from './presentation'

test('trace', () => {
  log.enabled = false
  testFights(); fillPlayback(); zq.fightCache = FightCache.ins; useTables(playTables)
  const scene = new StubScene(2, (type) => zq.fightCache.getFightCache(type))
  stages.fight = scene
  battleDebug.battlePrain = true
  const lines: string[] = []
  const by = new Map<string, number>(); let last = 0
  // A gap counts for the line that ends it. The key leaves out the first three words, so lines
  // that differ only there share a sum.
  battleConsole.log = (text: string) => { const now = game.clock.now(); const k = text.split(' ').slice(3).join(' '); by.set(k, (by.get(k) ?? 0) + now - last); lines.push(`${Math.round(now)} +${Math.round(now - last)} ${text}`); last = now }
  FightCtr.ins.onReceiveData(reportOf(49900001, 49900002, 1, 49900009))
  // Nothing but `isJump` ends this loop.
  while (!scene.isJump) { advance(1, 1 / 60) }
  console.log(lines.slice(0, 90).join('\n'))
  console.log([...by].map(([k, t]) => `${Math.round(t / 118)} ${k}`).join('\n'))
})
