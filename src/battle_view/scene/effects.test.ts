/*
 * Plays effects and statuses on stub scenes and checks when hits are reported, which way effects
 * face, how nodes are used again and what statuses do to a unit. Before each test the tables are
 * replaced and the pools and effects emptied, since these outlive a single test. stand puts a unit
 * into the scene, options adds a callback that writes to `reports`, and pass moves the time on.
 * Time is simulated, so nothing happens between two steps unless pass is called.
 */
import { beforeEach, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { PartnerUnitVO, type ShownStatus } from '../../battle/PartnerUnitVO'
import { stages } from '../../battle/stage'
import { testFights } from '../../battle/testing/playback'
import { advance } from '../../engine/testing'
import { log } from '../../framework/log'
import { storage } from '../../framework/storage'
import { StubScene } from '../testing/stubScene'
import { SceneKind } from './BattleScene'
import type { PlayOptions } from './EFFECT_CONST'
import { FightSpContainer } from './FightSpContainer'
import { FightSpCtr } from './FightSpCtr'
import { PartnerUnit } from './PartnerUnit'
import { trigerBuffEffect } from './statusEffects'

/**
 * Small tables with one row for each behaviour. StatusEffect leads from a status to its effect:
 * 100 to row 3, 104 to row 4, 105 to row 5, and both 106 and 107 to row 8. Rows with play_times -1
 * last until they are removed.
 */
const TABLES = {
  Fight: {
    FightDisplayConfig: {},
    FightPosConfig: { our_pos: {}, enemy_pos: {}, screen_center: 0, idle_screen_center: 0 },
  },
  SkillEffect: {
    EffectSkinConfig: [],
    EffectConfig: [
      { id: 1, mc_name: 'static', layer: 3, pos: 1 },
      { id: 2, mc_name: 'beam', layer: 3, pos: 1, track: 2, track_speed: 400 },
      { id: 3, mc_name: 'lasting', layer: 1, pos: 1, play_times: -1, many_effect: ['one', 'two'] },
      { id: 4, mc_name: 'own', layer: 1, pos: 1, play_times: -1, superposition_times: 0 },
      { id: 5, mc_name: 'tie', layer: 4, pos: 1, play_times: -1, effect_special: 1 },
      { id: 6, mc_name: 'upright', layer: 3, pos: 1, updown: 0 },
      { id: 7, mc_name: 'shot', layer: 3, pos: 1, track: 1, track_speed: 300 },
      { id: 8, mc_name: 'badge', layer: 1, pos: 1, play_times: -1, is_sign: 1, many_effect: ['one', 'two'] },
    ],
  },
  Skill: {
    StatusConfig: [
      { id: 100 },
      { id: 101, change_model: 61000100 },
      { id: 102, change_model: 61000200 },
      { id: 103, hide_model: 1 },
      { id: 107, opacity: 80 },
    ],
    StatusEffect: [
      { id: 100, cid: 1, type: 1, effect: 3 },
      { id: 104, cid: 1, type: 1, effect: 4 },
      { id: 105, cid: 1, type: 1, effect: 5 },
      { id: 106, cid: 1, type: 1, effect: 8 },
      { id: 107, cid: 1, type: 1, effect: 8 },
    ],
  },
}

let scene: StubScene
/**
 * One entry for each call of the callback: the simulated time in milliseconds, and whether it was
 * the last hit.
 */
let reports: [at: number, last: boolean | undefined][]
let now = 0

beforeEach(() => {
  testFights()
  useTables(TABLES as never)
  log.enabled = false
  // Leftovers of an earlier test would spoil the counts of pooled nodes and units below.
  FightSpContainer.effectPools().length = 0
  FightSpCtr.ins.releaseRes()
  PartnerUnit.unitPools().length = 0
  zq.fightCache = FightCache.ins
  scene = sceneOf(SceneKind.FIGHT)
  reports = []
  now = 0
  // Vitest runs the returned function after each test.
  return () => {
    log.enabled = true
  }
})

/**
 * Registers the scene as the current one of its kind, in place of the one before.
 */
function sceneOf(kind: SceneKind): StubScene {
  const one = new StubScene(kind, () => undefined)
  stages[kind === SceneKind.IDLE ? 'idle' : 'fight'] = one as never
  return one
}

/**
 * Takes a unit from the pool or a new one, and enters it in the fight scene of the moment. Without
 * `x` the slot number serves as its place, so slots 1 and 101 stand 100 apart.
 */
function stand(slot: number, x = slot): PartnerUnit {
  const vo = new PartnerUnitVO()
  vo.initData({ idx: slot, hp: 100, skin: 'own' })
  const unit = PartnerUnit.partnerUnit(slot, false)
  scene.node.addChild(unit.node)
  unit.initVo(vo)
  unit.setPosition(x, 0)
  scene.units.set(slot, unit as never)
  return unit
}

const options = (more: PlayOptions): PlayOptions => ({
  atkIdx: 1,
  aimIdx: 101,
  // Rounding to hundredths of a second removes the error that builds up from adding 0.01 many
  // times: 0.05 gives 50.
  callBack: (_kind, _node, isLast) => reports.push([Math.round(now * 100) * 10, isLast]),
  callThis: reports,
  ...more,
})

/**
 * Goes in steps of 10 ms, so that several hits within one pass each get their own time. The clock
 * moves before the engine does, so a callback sees the time at the end of its step.
 */
function pass(seconds: number): void {
  for (let i = 0; i < Math.round(seconds * 100); i++) {
    now += 0.01
    advance(0.01, 0.01)
  }
}

test('hits are reported when they land, for every kind of effect', () => {
  stand(1)
  stand(101)
  FightSpCtr.ins.playEffect(scene, 1, options({ callDelays: [100, 200], timeScale: 2 }))
  pass(0.5)
  // For a standing effect the delays add up: 100 / 2 = 50, then 200 / 2 more makes 150.
  expect(reports).toEqual([
    [50, false],
    [150, true],
  ])
  reports.length = 0
  now = 0
  FightSpCtr.ins.playEffect(scene, 2, options({ callDelays: [100, 200], timeScale: 2 }))
  pass(0.5)
  // For the beam each delay counts from the start: 100 / 2 = 50 and 200 / 2 = 100.
  expect(reports).toEqual([
    [50, false],
    [100, true],
  ])
  // an unknown effect, an effect without its unit, and an effect that lasts
  reports.length = 0
  now = 0
  FightSpCtr.ins.playEffect(scene, 99, options({}))
  FightSpCtr.ins.playEffect(scene, 3, options({ atkIdx: 5, aimIdx: 5 }))
  // Both report at once, so that a fight waiting for the hit goes on. The unknown effect does not
  // say whether the hit was the last.
  expect(reports).toEqual([
    [0, undefined],
    [0, true],
  ])
  FightSpCtr.ins.playEffect(scene, 3, options({}))
  pass(4)
  // The lasting effect adds no report in four seconds; the two are those from before.
  expect(reports).toHaveLength(2)
})

test('effects face the same way as their side, and their nodes are used again', () => {
  stand(1)
  stand(101)
  const play = (id: number, more: PlayOptions) => {
    const uid = FightSpCtr.ins.playEffect(scene, id, more) as string
    return FightSpCtr.ins.find(uid, '2')?.mc.spNode?.scaleX
  }
  // A usual effect faces as the side of its releaser does, here the rival's. Row 6 has updown 0
  // and is never mirrored. With isBuffer the side of the unit that bears the effect decides, so
  // the last two come out the other way round.
  expect(play(1, { atkIdx: 101, aimIdx: 1 })).toBe(-1)
  expect(play(6, { atkIdx: 101, aimIdx: 1 })).toBe(1)
  expect(play(3, { atkIdx: 101, aimIdx: 1, isBuffer: true })).toBe(1)
  expect(play(3, { atkIdx: 1, aimIdx: 101, isBuffer: true })).toBe(-1)
  for (let i = 0; i < 8; i++) {
    play(1, { atkIdx: 1 })
  }
  FightSpCtr.ins.clearAllEffectBoxes('2')
  // Twelve effects were played and then cleared, but the pool keeps only eight.
  expect(FightSpContainer.effectPools()).toHaveLength(8)
  expect(FightSpCtr.ins.effectBoxs[2].size).toBe(0)
})

test('an effect whose hit comes after its scene was cleared leaves the node to the next effect', () => {
  stand(1)
  stand(101)
  const play = (effect: number, more: PlayOptions = {}) =>
    FightSpCtr.ins.find(FightSpCtr.ins.playEffect(scene, effect, options(more)) ?? '', '2')
  // The hit is due after 500 ms, but the effect is cleared first; pass then goes beyond that time.
  const first = play(1, { callDelays: [500] })
  FightSpCtr.ins.clearAllEffectBoxes()
  pass(1)
  const next = play(3)
  // The hit was still reported once, and the next effect got the very same node, still valid.
  expect([reports.length, next === first, next?.isValid]).toEqual([1, true, true])
})

test('the player may want the idle scene without effects', () => {
  const idle = sceneOf(SceneKind.IDLE)
  storage.set(StorageKey.GuaJiSmipVuale, '1')
  // The effect is not shown, yet the callback still comes, so whoever waits for the hit is not
  // held up.
  expect(FightSpCtr.ins.playEffect(idle, 1, options({}))).toBeUndefined()
  expect(reports).toHaveLength(1)
  expect(FightSpCtr.ins.playEffect(idle, 1, { isNoJingMode: true })).toBeDefined()
  // beforeEach does not reset the storage, so the setting is put back here for the tests that
  // follow.
  storage.set(StorageKey.GuaJiSmipVuale, '0')
})

test('a sixth torch shot takes the place of the first, which hits at once', () => {
  const idle = sceneOf(SceneKind.IDLE)
  // stand enters the unit in the fight scene only, so the idle scene has to be given its target as
  // well.
  idle.units.set(101, stand(101, 300) as never)
  for (let i = 0; i < 6; i++) {
    FightSpCtr.ins.playFiredEffect(idle, 7, options({ firePos: [0, 0] }))
  }
  // The first shot reported early and left the layer; the other five are still flying, and their
  // reports make six after the pass.
  expect(reports).toHaveLength(1)
  expect(idle.get('UnTopLayer').children).toHaveLength(5)
  pass(0.5)
  expect(reports).toHaveLength(6)
})

const status = (id: number, unique_id: number, more: Partial<ShownStatus> = {}): ShownStatus => ({
  id,
  unique_id,
  life: 2,
  layer: 1,
  ...more,
})

/**
 * The unit must know the status, and the effect must be shown; these are two separate calls.
 */
function add(unit: PartnerUnit, one: ShownStatus): void {
  unit.addBuff(one)
  trigerBuffEffect(scene, 1, unit, 1, one)
}

test('instances of a status share one effect, unless each has its own', () => {
  const unit = stand(101)
  const seen = () => [...FightSpCtr.ins.effectBoxs[2].values()].map(({ mcName }) => mcName)
  add(unit, status(100, 1))
  add(unit, status(100, 2, { layer: 2 }))
  expect(seen()).toEqual(['lasting'])
  unit.removeBuff({ id: 100, unique_id: 2 })
  // The effect stays as long as one instance is left, whichever of them came first.
  expect(seen()).toEqual(['lasting'])
  unit.removeBuff({ id: 100, unique_id: 1 })
  expect(seen()).toEqual([])
  // Row 4 has superposition_times 0, which gives each instance an effect of its own, even for the
  // same status.
  add(unit, status(104, 3))
  add(unit, status(104, 4))
  expect(seen()).toEqual(['own', 'own'])
  // A status with no life left adds no effect.
  add(unit, status(104, 5, { life: 0 }))
  expect(seen()).toEqual(['own', 'own'])
})

test('statuses have badges side by side, one for all layers of a status; a hidden unit is drawn faintly', () => {
  const unit = stand(101)
  const seen = () =>
    [...FightSpCtr.ins.effectBoxs[2].values()].map(({ x, multLayerIndex }) => [Math.sign(x), multLayerIndex])
  add(unit, status(106, 1))
  expect(seen()).toEqual([[0, 1]])
  add(unit, status(107, 2))
  // The same unique_id with two layers renews the badge of status 106 and adds no third. The layer
  // tells the badges apart: 2 is that of 106, and 1 that of 107.
  add(unit, status(106, 1, { layer: 2 }))
  expect(seen()).toEqual([
    [1, 1],
    [-1, 2],
  ])
  expect(unit.body?.opacity).toBe(80)
  unit.removeBuff(status(107, 2))
  // The badge that is left moves back to the middle.
  expect(seen()).toEqual([[0, 2]])
  expect(unit.body?.opacity).toBe(255)
})

test('a line connects each unit with the one before, and follows both units', () => {
  const [first, second] = [stand(101, 0), stand(102, 250)]
  // Both calls get the same object, as the two units belong to one chain.
  const groups = {}
  trigerBuffEffect(scene, 1, first, 1, status(105, 1), groups)
  trigerBuffEffect(scene, 1, second, 1, status(105, 2), groups)
  const lines = [...FightSpCtr.ins.effectBoxs[2].values()]
  // The first unit has none before it, so its line is invisible.
  expect(lines.map(({ opacity }) => opacity)).toEqual([0, 255])
  expect([lines[1]?.scaleY, lines[1]?.angle]).toEqual([1, 90])
  first.node.setPosition(125, 0)
  // With the first unit at 125 the distance is halved from 250, and so is the length of the line.
  first.synLinkEffPos()
  expect(lines[1]?.scaleY).toBe(0.5)
})

test('the fight does not wait for a unit that is changed or hidden while it acts', () => {
  const unit = stand(101)
  // Each round needs fresh flags, or those set by the first status would make the second pass too.
  const flags = () => [{ value: false }, { value: false }] as const
  const ends = [status(101, 1), status(103, 2)].map((one) => {
    const [strike, end] = flags()
    unit.onDateAction('attack', false, true, strike, end)
    unit.addBuff(one)
    return [strike.value, end.value]
  })
  expect(ends).toEqual([
    [true, true],
    [true, true],
  ])
  // Status 103 is still on the unit and keeps its node switched off; status 101 stays as well, and
  // matters for the figures below.
  expect(unit.node.active).toBe(false)
  unit.removeBuff(status(103, 2))
  expect(unit.node.active).toBe(true)
  // the last transformation is seen
  unit.addBuff(status(102, 3))
  expect(unit.fileName).toMatch(/61000200$/)
  unit.removeBuff(status(102, 3))
  // Without 102 the figure falls back to that of status 101, and only without that one to the
  // unit's own.
  expect(unit.fileName).toMatch(/61000100$/)
  unit.removeBuff(status(101, 1))
  expect(unit.fileName).toBe('own')
})

test('six units are kept for the next fight', () => {
  const units = [1, 2, 3, 4, 5, 101, 102].map((slot) => stand(slot))
  for (const unit of units) {
    unit.destroySelf()
  }
  // Seven units were given back; the seventh finds the pool full and is destroyed.
  expect(PartnerUnit.unitPools()).toHaveLength(6)
  expect(units[6]?.isValid).toBe(false)
  const again = stand(103)
  // The unit comes from the pool, and its side, name and visibility must be those of slot 103, not
  // of its former slot.
  expect([again.isEmy, again.node.name, again.node.active]).toEqual([true, 'nUnitIdx103', true])
})
