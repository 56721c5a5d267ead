/*
 * Plays fights through the real trees on a stub scene, in engine time that advance moves by hand,
 * and compares what was shown with the report or with the data of the fight. Fights on the fight
 * scene get a finished report through FightCtr, while idle fights are computed step by step by a
 * local IdleBattle. Stages, fight cache, event bus and blackboards are shared by the tests, so
 * each test puts its scene on the stage before it starts a fight. Listeners have their result
 * array as target, by which they can be taken off again.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import { StatusType } from '../../battle/BattleUtils'
import { battleDebug } from '../../battle/battleLog'
import { FightCache } from '../../battle/FightCache'
import { BattleType } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { IdleBattle } from '../../battle/service/IdleBattle'
import { stages } from '../../battle/stage'
import { testFights } from '../../battle/testing/playback'
import '../../features'
import { Node } from '../../engine'
import { advance, settled } from '../../engine/testing'
import { log } from '../../framework/log'
import { SceneKind } from '../scene/BattleScene'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { playTables } from '../testing/playTables'
import { isFighter, reportOf, StubScene } from '../testing/stubScene'
import { fillPlayback } from './presentation'

const FIGHT = 49900009
const IDLE = 10100009
let idle: IdleBattle

beforeEach(() => {
  log.enabled = false
  testFights()
  fillPlayback()
  zq.fightCache = FightCache.ins
  useTables(playTables)
  idle = new IdleBattle()
  // Both calls go to the local simulation. The functions read idle when they are called, so they
  // reach the instance of the current test.
  Object.assign(zq.battleMgr, {
    dispatchStepGj: () => idle.next(),
    fire_change_hp: (slot: number, damage: number) => idle.hit(slot, damage),
  })
})

// The cache is one object for all tests; a fight that stayed in it could be found by the next one.
afterEach(() => {
  FightCache.ins.clearFightTypeCache(BattleType.TEST)
  FightCache.ins.clearFightTypeCache(BattleType.PASS)
  log.enabled = true
})

/**
 * The scene looks its fight up through the cache at each call, so it can be made before the fight
 * exists.
 */
const sceneOf = (kind: SceneKind): StubScene => new StubScene(kind, (type) => zq.fightCache.getFightCache(type))

const onlyFighters = (hps: { [slot: string]: number }) =>
  Object.fromEntries(Object.entries(hps).filter(([slot]) => isFighter(slot)))

/**
 * After the simulation preUnitVo holds the HP at the end of the fight, which is what the scene has
 * to show last.
 */
const lastHps = (report: { preUnitVo: { [slot: string]: { hp: number } } }) =>
  onlyFighters(Object.fromEntries(Object.entries(report.preUnitVo).map(([slot, { hp }]) => [slot, hp])))

/** Half an hour is more than any fight takes. */
function playUntil(isOver: () => boolean): void {
  for (let seconds = 0; !isOver() && seconds < 1800; seconds++) {
    // The condition is looked at once a second, after thirty steps of 1/30 s, so play may run on
    // for up to a second after it has come true.
    advance(1, 1 / 30)
  }
  // A fight that hangs leaves the loop at the limit and fails here, instead of blocking the test
  // run.
  expect(isOver()).toBe(true)
}

/**
 * Each row is played from its seed, so a row that fails can be repeated alone.
 */
const GOLDEN: readonly (readonly [own: number, rival: number, seed: number])[] = [
  ...[1, 2, 3, 4, 5, 6].map((seed) => [49900001, 49900002, seed] as const),
  ...[7, 8, 9].map((seed) => [49900002, 49900001, seed] as const),
  ...[10, 11, 12, 13].map((seed) => [10200101, 10200102, seed] as const),
  ...[14, 15].map((seed) => [49900001, 10300101, seed] as const),
  ...[16, 17].map((seed) => [49900001, 10100103, seed] as const),
  ...[18, 19, 20].map((seed) => [10100101, 10100102, seed] as const),
]

test.each(GOLDEN)(
  'fight %i against %i, seed %i: every bout is shown, and all end with the HP of the report',
  (own, rival, seed) => {
    const scene = sceneOf(SceneKind.FIGHT)
    stages.fight = scene
    const report = reportOf(own, rival, seed, FIGHT)
    const actions = report.wave_infos.filter(({ actData }) => actData?.datas?.length).length
    // Taken as plain numbers before the report is handed over, so that playback can't change what
    // is expected.
    const expected = lastHps(report)
    FightCtr.ins.onReceiveData(report)
    const fight = zq.fightCache.getFightCache(BattleType.TEST) as FightDataVO
    playUntil(() => scene.isJump)
    expect(onlyFighters(scene.hps)).toEqual(expected)
    expect(scene.wrongLives).toEqual([])
    expect(scene.isDark).toBe(false)
    // the main matrices' opening acts are shown with the first round
    expect(fight.actNumber).toBeGreaterThanOrEqual(actions - 2)
    // Rounds may repeat but never go back: [1, 1, 2] passes and [1, 3, 2] fails. The copy is
    // needed because sort works in place.
    expect(scene.rounds).toEqual([...scene.rounds].sort((a, b) => a - b))
  },
)

test('a shield shrinks by all damage that it has taken, also by damage beside the hit that is shown', () => {
  const scene = sceneOf(SceneKind.FIGHT)
  stages.fight = scene
  FightCtr.ins.onReceiveData(reportOf(49900001, 49900002, 2, FIGHT))
  const fight = zq.fightCache.getFightCache(BattleType.TEST) as FightDataVO
  const wrong: unknown[] = []
  let shields = 0
  // Goes frame by frame, since playUntil looks only once a second and would miss short bouts.
  // Starting from -1 makes bout 0 count as a change too.
  for (let bout = -1; !scene.isJump; advance(1 / 30, 1 / 30)) {
    if (bout !== fight.currentBout) {
      bout = fight.currentBout
      // These are the values with which the report opens the bout. In the frame in which the bout
      // changes, a shield on the screen must already have the same value.
      for (const { type, idx = 0, unique_id, value } of fight.getCurBoutInfo()?.startRoundsyncStatus ?? []) {
        const shown = type === StatusType.Shile && scene.units.get(idx)?.vo?.buffMap.get(unique_id)
        if (shown) {
          shields++
          // Collects bout, slot, shown and expected value of each difference, so that a failure
          // lists them all.
          wrong.push(...(shown.value === value ? [] : [[bout, idx, shown.value, value]]))
        }
      }
    }
  }
  // Without this count the test would also pass if no shield had ever been compared.
  expect(shields).toBeGreaterThan(5)
  expect(wrong).toEqual([])
})

test('a fight of two batches goes on with the second, and ends once', () => {
  const scene = sceneOf(SceneKind.FIGHT)
  stages.fight = scene
  // The index in the list becomes the batch: seed 1 plays as batch 0 and seed 2 as batch 1.
  const reports = [1, 2].map((seed, batch) => reportOf(10200101, 10200102, seed, FIGHT, batch))
  const told: unknown[] = []
  // Notes only updates that are marked as complete; the push is skipped for the others.
  zq.gms.on(GameEvent.BttleInfoUpdate, (_event, data) => data.isCom && told.push(data), told)
  FightCtr.ins.onReceiveAllData({ type: BattleType.TEST, res: reports, isJump: false })
  playUntil(() => scene.isJump)
  zq.gms.off(GameEvent.BttleInfoUpdate, null, told)
  expect(scene.prepared).toEqual([0, 1])
  expect(told).toHaveLength(2)
  // The scene ends with the units of the second batch, so only its report can be compared.
  expect(onlyFighters(scene.hps)).toEqual(lastHps(reports[1] as never))
})

test.each([
  [10100101, 10100102, 1],
  [10100101, 10100102, 2],
  [10100102, 10100101, 3],
  [49900001, 10100102, 4],
  [49900001, 10100102, 5],
])('an idle fight is shown step by step until the simulation has ended it: %i, %i, %i', (own, rival, seed) => {
  const scene = sceneOf(SceneKind.IDLE)
  stages.idle = scene
  stages.home = { node: new Node(), losePanel: null, torchButton: null, attackNodes: [] }
  const ended: (FightDataVO | undefined)[] = []
  const note = (_event: string, fight: FightDataVO | undefined) => ended.push(fight)
  zq.gms.on(GameEvent.GuaJiLose, note, ended)
  // Only the line-up is taken from the report. The idle simulation computes a fight of its own, so
  // the expected HP come from the fight that the event delivers.
  idle.start(reportOf(own, rival, seed, IDLE).playerinfos)
  playUntil(() => ended.length > 0)
  expect(scene.isDark).toBe(false)
  // Plays on for five seconds, so that a second end event would be caught by the length check.
  advance(5)
  zq.gms.off(GameEvent.GuaJiLose, note, ended)
  expect(ended).toHaveLength(1)
  const [fight] = ended as [FightDataVO]
  const { preUnitVo = {} } = fight
  // Slots below 100 are skipped; the fight counts as won when every other slot has no HP left.
  const isWon = Object.entries(preUnitVo).every(([slot, { hp }]) => Number(slot) < 100 || hp <= 0)
  expect(fight.result).toBe(isWon)
  expect(onlyFighters(scene.hps)).toEqual(lastHps({ preUnitVo }))
})

/**
 * Returns the array that is also the listener's target, so a test can take the listener off with
 * it.
 */
function startIdle(seed: number): { scene: StubScene; ended: unknown[] } {
  const scene = sceneOf(SceneKind.IDLE)
  stages.idle = scene
  stages.home = { node: new Node(), losePanel: null, torchButton: null, attackNodes: [] }
  const ended: unknown[] = []
  zq.gms.on(GameEvent.GuaJiLose, (_event, fight) => ended.push(fight), ended)
  idle.start(reportOf(10100101, 10100102, seed, IDLE).playerinfos)
  return { scene, ended }
}

/** In the middle of a bout, as passive skills and torches do. */
function killRivals({ units }: StubScene): void {
  for (const { vo } of units.values()) {
    if (vo && vo.idx > 100) {
      // Changes the data alone, without updateHp or onDead, so playback has to find out by itself
      // that the unit has to fall.
      vo.hp = 0
    }
  }
}

test('the last enemies of a wave are seen to fall, also when no bout has killed them', () => {
  const { scene, ended } = startIdle(1)
  advance(3)
  killRivals(scene)
  playUntil(() => ended.length > 0)
  expect(scene.wrongLives).toEqual([])
  zq.gms.off(GameEvent.GuaJiLose, null, ended)
})

test('a scene that the last skill of a wave has darkened is bright before the next wave begins', () => {
  const { scene, ended } = startIdle(1)
  playUntil(() => scene.isDark)
  killRivals(scene)
  advance(0.5)
  // The kill by itself doesn't brighten the scene. The check after the end therefore tests what
  // the closing of the wave does.
  expect(scene.isDark).toBe(true)
  playUntil(() => ended.length > 0)
  expect(scene.isDark).toBe(false)
  zq.gms.off(GameEvent.GuaJiLose, null, ended)
})

test('the fight does not wait for an enemy that the torch has killed before its turn', () => {
  const { scene } = startIdle(1)
  const fight = zq.fightCache.getFightCache(BattleType.PASS) as FightDataVO
  // Looks two bouts ahead, so that the unit dies before its turn has begun. Without such a bout or
  // actor the slot is 0, which the condition below refuses.
  const nextActor = () => fight.getBoutInfoByBout(fight.currentBout + 2)?.actData?.idx ?? 0
  playUntil(() => nextActor() > 100 && scene.units.has(nextActor()))
  const unit = scene.getUnitByIdx(nextActor()) as PartnerUnit
  // Damage is negative here, and this is far more than the HP of a unit.
  unit.updateHp({ hurt: -1e9 })
  FightCtr.ins.checkDeathByFire(unit)
  unit.onDead()
  // Keeps the number as it is now, while fight.currentBout goes on.
  const { currentBout } = fight
  advance(6)
  // The dead unit was to act in bout currentBout + 2, so going beyond that bout proves that its
  // turn was passed over.
  expect(fight.currentBout).toBeGreaterThan(currentBout + 2)
})

test('a wave that begins anew after a lost connection does not end with the one before', () => {
  const { scene, ended } = startIdle(1)
  advance(3)
  killRivals(scene)
  advance(0.5)
  // The wave before has just lost its rivals and may still be closing when the new one starts. An
  // end event within the next four seconds would come from the old wave.
  idle.start(reportOf(10100101, 10100102, 2, IDLE).playerinfos)
  advance(4)
  expect(ended).toEqual([])
  zq.gms.off(GameEvent.GuaJiLose, null, ended)
})

test.each([1, 2, 3])('torch hits among the bouts win the idle fight sooner, seed %i', (seed) => {
  battleDebug.fire_hurt = 150
  const scene = sceneOf(SceneKind.IDLE)
  stages.idle = scene
  stages.home = { node: new Node(), losePanel: null, torchButton: null, attackNodes: [] }
  const ended: (FightDataVO | undefined)[] = []
  zq.gms.on(GameEvent.GuaJiLose, (_event, fight) => ended.push(fight), ended)
  // without the torch this one is lost
  idle.start(reportOf(10100101, 10100102, seed, IDLE).playerinfos)
  // The condition also plays the torch: once a second it takes the first living rival of the four
  // slots and, if a click is allowed, lands five hits on it.
  playUntil(() => {
    const target = [101, 102, 103, 104].find((slot) => (scene.hps[slot] ?? 0) > 0)
    if (target && FightCtr.ins.isGoClick(false)) {
      for (let hit = 0; hit < 5; hit++) {
        FightCtr.ins.fireActAfter(false, BattleType.PASS, target)
      }
    }
    return ended.length > 0
  })
  advance(5)
  zq.gms.off(GameEvent.GuaJiLose, null, ended)
  // battleDebug is shared, so the extra damage must not reach later tests.
  battleDebug.fire_hurt = 0
  // Checks two things at once: the fight has ended exactly once, and it was won.
  expect(ended.map((fight) => fight?.result)).toEqual([true])
})

test('the fight does not wait for a unit that is revived on its way home', async () => {
  const scene = sceneOf(SceneKind.FIGHT)
  stages.fight = scene
  FightCtr.ins.onReceiveData(reportOf(10200101, 10200102, 10, FIGHT))
  const fight = zq.fightCache.getFightCache(BattleType.TEST) as FightDataVO
  let revivals = 0
  advance(0.1)
  await settled()
  playUntil(() => fight.currentBout > 0)
  // 900 frames of 1/30 s are thirty seconds of play.
  for (let frames = 0; frames < 900; frames++) {
    advance(1 / 30, 1 / 30)
    const unit = scene.getUnitByIdx(fight.getCurBoutInfo()?.atkIndex ?? 0)
    const { x, y } = unit?.getPosition() ?? {}
    // Away means that the acting unit doesn't stand at its own place; differing in one coordinate
    // is enough.
    const isAway = unit?.idexPos && (unit.idexPos[0] !== x || unit.idexPos[1] !== y)
    // Revives the unit while it stands still away from home. This may happen in several frames in
    // a row, so revivals counts calls and not units.
    if (unit && isAway && !unit.isMove) {
      unit.rebirth()
      revivals++
    }
  }
  expect(revivals).toBeGreaterThan(5)
  // A bout that waited forever for its revived unit would keep this number low.
  expect(fight.currentBout).toBeGreaterThan(10)
})

test('a combo ends with the fight that was left in the middle of it', () => {
  stages.fight = sceneOf(SceneKind.FIGHT)
  const board = FightCtr.ins.playFightTree?.blackboard
  // Written before the new fight arrives, as if an earlier fight had stopped in the middle of a
  // combo.
  board?.write('islianact', true)
  FightCtr.ins.onReceiveData(reportOf(10200101, 10200102, 10, FIGHT))
  advance(0.1)
  expect(board?.read('islianact')).toBeFalsy()
})

test('a fight that is held goes on where it stands', () => {
  const scene = sceneOf(SceneKind.FIGHT)
  stages.fight = scene
  FightCtr.ins.onReceiveData(reportOf(10200101, 10200102, 10, FIGHT))
  advance(20)
  const fight = zq.fightCache.getFightCache(BattleType.TEST) as FightDataVO
  const board = FightCtr.ins.playFightTree?.blackboard
  board?.write('ispushed', true)
  // Gives the nodes that are already running two seconds to come to rest before the bout is noted.
  advance(2)
  const { currentBout } = fight
  advance(30)
  expect(fight.currentBout).toBe(currentBout)
  // Makes sure that the fight was under way when it was held; a fight that never began would also
  // stand still.
  expect(currentBout).toBeGreaterThan(0)
  board?.write('ispushed', false)
  advance(10)
  expect(fight.currentBout).toBeGreaterThan(currentBout)
})
