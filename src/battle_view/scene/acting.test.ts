/*
 * Drives a PartnerUnit through moments in which what is seen could hold up the fight or go wrong:
 * a skill that is cut short, a name bar beside a neighbour, a matrix figure that loads late, a
 * mount and wings. A unit is built in a fixed order: a node under the root, the component,
 * initNode, then initVo with its data. testFights prepares the surroundings first, and useTables
 * swaps in other tables where a test needs them. The skill tests watch two flag objects that the
 * unit sets to true once its strike and its action count as done.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { SystemType } from '../../app/items/GameEnum'
import { ACT_TYPE } from '../../battle/FightConst'
import { testFights } from '../../battle/testing/playback'
import '../../features'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { game, Node } from '../../engine'
import { log } from '../../framework/log'
import { playTables } from '../testing/playTables'
import { PartnerUnit } from './PartnerUnit'

/**
 * The ids tie the rows made in actingUnit to the buffs given in FATES; a buff whose id has no row
 * there would neither hide nor transform the unit.
 */
const HIDES = 71
const TRANSFORMS = 72

beforeAll(() => {
  log.enabled = false
})

afterAll(() => {
  log.enabled = true
})

/** A unit in the middle of its skill; its figure never comes, so nothing ends by itself. */
function actingUnit() {
  testFights()
  const StatusConfig = [
    { id: HIDES, hide_model: 1 },
    { id: TRANSFORMS, change_model: 5 },
  ]
  // Only StatusConfig is replaced; the other skill tables stay those of playTables.
  useTables({ ...playTables, Skill: { ...playTables.Skill, StatusConfig } } as never)
  const unit = game.root.addChild(new Node('unit')).addComponent(PartnerUnit)
  unit.initNode()
  unit.initVo(new PartnerUnitVO({ idx: 1, hp: 10 }))
  // The flags are objects, not plain booleans, so that the unit can change them later and the test
  // sees it.
  const [struck, ended] = [{ value: false }, { value: false }]
  unit.onDateAction(ACT_TYPE.SKILL, false, true, struck, ended)
  // Both must still be false here, or the test would pass without the fate having done anything.
  expect([struck.value, ended.value]).toEqual([false, false])
  return { unit, struck, ended }
}

/**
 * The key completes the title of the test, and the function brings the fate about.
 */
const FATES: { readonly [fate: string]: (unit: PartnerUnit) => void } = {
  'another page covers the scene': (unit) => unit.setOverState(true),
  'a status hides it': (unit) => unit.addBuff({ id: HIDES, unique_id: 1 }),
  'a status transforms it': (unit) => unit.addBuff({ id: TRANSFORMS, unique_id: 1 }),
  'its other figure comes late': (unit) => {
    // The loader is replaced before the file name changes, and reports the new figure as loaded at
    // once; otherwise nothing would arrive during the test.
    if (unit.bodyMc) {
      unit.bodyMc.loadFile = (_path, loaded) => loaded?.runWith([])
    }
    unit.updateFileName('role/2/2')
  },
  'it is struck': (unit) => unit.onDateAction(ACT_TYPE.HURT, false, true),
  'it has fallen': (unit) => unit.onDead(),
  'it leaves the scene': (unit) => unit.destroySelf(),
}

test.each(Object.entries(FATES))('the fight does not wait for the skill of a unit when %s', (_fate, befall) => {
  const { unit, struck, ended } = actingUnit()
  befall(unit)
  expect([struck.value, ended.value]).toEqual([true, true])
})

test.each([0.8, 1, 1.2])('a unit beside one of %f times its height shows its name above, until it is home', (scale) => {
  testFights()
  useTables(playTables as never)
  // The comrade gets slot 1, the given scale and x 0; the unit gets slot 2, scale 1 and x 200.
  const [comrade, unit] = [scale, 1].map((size, at) => {
    const one = game.root.addChild(new Node('unit')).addComponent(PartnerUnit)
    one.initNode()
    one.initVo(new PartnerUnitVO({ idx: at + 1, hp: 10, scale: size }))
    one.setPosition(200 * at, 0)
    return one
  }) as [PartnerUnit, PartnerUnit]
  const usual = unit.barHeight
  // Only the node moves, to 50 from the comrade; its home stays the 200 given to setPosition,
  // where rebirth must bring it back.
  unit.node.x = 50
  unit.raiseBar([comrade, unit])
  expect(Math.abs(unit.barHeight - comrade.barHeight)).toBeGreaterThan(40)
  unit.rebirth()
  expect([unit.node.x, unit.barHeight]).toEqual([200, usual])
})

test('a matrix that only assists has no figure until it is shown', () => {
  testFights()
  useTables(playTables as never)
  const figureOf = (idx: number) => {
    const node = game.root.addChild(new Node('matrix'))
    const unit = node.addComponent(PartnerUnit)
    // The node is switched off before initVo, so that the name read as `before` is that of a unit
    // not yet shown.
    node.active = false
    unit.initNode()
    unit.initVo(new PartnerUnitVO({ idx, hp: 1, isMatrix: true, skin: 'matrix_model/1/1' }))
    const before = unit.bodyMc?.fileName
    node.active = true
    return [before, unit.bodyMc?.fileName]
  }
  // Slot 31 has its figure even while inactive; 32 and 133 have an empty file name until their
  // node is activated.
  expect([31, 32, 133].map(figureOf)).toEqual([
    ['matrix_model/1/1', 'matrix_model/1/1'],
    ['', 'matrix_model/1/1'],
    ['', 'matrix_model/1/1'],
  ])
})

test('a hero hides neither his mount nor his back decoration, whichever way he looks', () => {
  testFights()
  const parts = [
    { id: 'any', cid: SystemType.Rider, offset: [80, 16] },
    { id: 'any', cid: SystemType.BackDecoration, offset: [0, 62] },
  ]
  useTables({ ...playTables, Resources: { ...playTables.Resources, ResourcesAction2: parts } } as never)
  const placesOf = (idx: number) => {
    const hero = game.root.addChild(new Node('hero')).addComponent(PartnerUnit)
    hero.initNode()
    hero.initVo(new PartnerUnitVO({ idx, hp: 10, isPlayer: true, rideId: 60400201, backDecId: 60700101 }))
    // Only the signs of the offsets count. A part that is missing gives 0 for both, which fails,
    // since each expected height is positive.
    return [hero.rideBodyMc, hero.backDecMc].map((part) => [part?.node.x ?? 0, part?.node.y ?? 0].map(Math.sign))
  }
  // Slot 6 keeps the offsets as they are, so 80 gives 1. Slot 106 is mirrored across, so 80 gives
  // -1 and 0 gives -0, which toEqual tells apart from 0.
  expect([6, 106].map(placesOf)).toEqual([
    [
      [1, 1],
      [0, 1],
    ],
    [
      [-1, 1],
      [-0, 1],
    ],
  ])
})

test('a new mount replaces the old one, and new wings replace the old ones', () => {
  testFights()
  const hero = game.root.addChild(new Node('hero')).addComponent(PartnerUnit)
  hero.initNode()
  hero.initVo(new PartnerUnitVO({ idx: 6, hp: 10, isPlayer: true, rideId: 60400201, backDecId: 60700101 }))
  // The data are changed in place, without a second initVo, so the two calls below must themselves
  // notice the new ids.
  Object.assign(hero.vo as object, { rideId: 60410003, backDecId: 60710001 })
  hero.addRideMc()
  hero.addBackDecMc()
  // The last run of digits in the file name is taken as the id of the part.
  const worn = [hero.rideBodyMc, hero.backDecMc].map((part) => part?.fileName.match(/\d+/g)?.at(-1))
  expect(worn).toEqual(['60410003', '60710001'])
})
