/*
 * Plays single moves on real nodes, lets time pass with `advance`, and compares where the node
 * ends and when `done` turns true. The table covers where each kind of unit move stops. The tests
 * after it cover walking signals, covered targets, jumps, missing units, speeds and curved
 * flights.
 */
import { beforeEach, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { testFights } from '../../battle/testing/playback'
import { game, Node } from '../../engine'
import { advance } from '../../engine/testing'
import { getIdxPos } from '../scene/positions'
import { playTables } from '../testing/playTables'
import { FightMoveCtr, type MoveData, type MoveOptions } from './FightMoveCtr'
import { MOVE_CONST } from './MOVE_CONST'

const M = MOVE_CONST

beforeEach(() => {
  testFights()
  useTables(playTables)
})

/**
 * The node begins at the place of its slot. Unit moves read the target's place from the slot too,
 * not from its node.
 */
function unit(idx: number) {
  const node = game.root.addChild(new Node(String(idx)))
  const [x, y] = getIdxPos(idx)
  node.setPosition(x, y)
  return { node, vo: new PartnerUnitVO({ idx, hp: 1 }) }
}

const [, y102] = [0, -60]

// The expected places follow from the slots: 102 lies at (120, -60), so a distance of [120, 10]
// ends at (0, -50). Without a distance the healer stops 150 before slot 104 at x 240, which is 90.
// A row is kept at 60, and a protected unit at 55, hence 65.
test.each<[string, number, number, number, MoveData, [number, number]]>([
  ['our unit stops before its target', 1, 102, M.TARGET_FRONT, { attack_distance: [120, 10] }, [0, y102 + 10]],
  ['an enemy healer stops before its ally', 101, 104, M.TARGET_FRONT, {}, [90, 0]],
  ['ours stays left of the middle', 1, 102, M.SCENE_CENTER, { attack_distance: [80] }, [-80, 0]],
  ['enemies stay right of it', 101, 2, M.SCENE_CENTER, { attack_distance: [80] }, [80, 0]],
  ['in front of a whole row', 101, 1, M.TARGET_LINE_CENTER, {}, [-60, 0]],
  ['in front of the first of the last line', 1, 103, M.TARGET_LINE_HEAD, {}, [180, 100]],
  ['in front of who is protected', 101, 102, M.INTERVENW_MOVE, {}, [65, y102]],
  ['back home', 3, 101, M.MOVE_BACK, {}, [-240, 100]],
])('%s', (_what, mover, aim, move, data, place) => {
  const tarUnit = unit(mover)
  // Off every place in the table, so that going home is a real move as well.
  tarUnit.node.setPosition(7, 7)
  const done = { value: false }
  FightMoveCtr.ins.executeMove(tarUnit.node, move, {
    tarUnit,
    data: { aimTar: unit(aim), ...data },
    duration: 0.2,
    done,
  })
  advance(0.1)
  expect(done.value).toBe(false)
  advance(0.2)
  expect([done.value, tarUnit.node.x, tarUnit.node.y]).toEqual([true, ...place])
})

test('a unit walks to a distant place, but not to the place where it already stands', () => {
  const steps: string[] = []
  const tarUnit = { ...unit(1), setOut: () => steps.push('sets out'), arrive: () => steps.push('arrives') }
  const options = { tarUnit, data: { aimTar: unit(102) }, duration: 0.2 }
  // The unit waits 0.5 seconds before it sets out, so nothing may be reported after 0.4.
  FightMoveCtr.ins.executeMove(tarUnit.node, M.TARGET_FRONT, { ...options, delyTime: 0.5 })
  advance(0.4)
  expect(steps).toEqual([])
  advance(0.5)
  // The unit already stands there: less than 12 to go means no setting out, but the arrival is
  // still reported.
  FightMoveCtr.ins.executeMove(tarUnit.node, M.TARGET_FRONT, options)
  advance(0.4)
  expect(steps).toEqual(['sets out', 'arrives', 'arrives'])
})

test('the attacker of a covered unit leaves room for the unit that covers it', () => {
  const [attacker, cover] = [unit(101), unit(2)]
  const aimTar = unit(1)
  const data = { aimTar, attack_distance: [116, 0] }
  FightMoveCtr.ins.executeMove(cover.node, M.INTERVENW_MOVE, { tarUnit: cover, data: { aimTar }, duration: 0.1 })
  FightMoveCtr.ins.executeMove(attacker.node, M.TARGET_FRONT, {
    tarUnit: attacker,
    data: { ...data, isCovered: true },
    duration: 0.1,
  })
  advance(0.2)
  // The cover stands 55 before slot 1 and the attacker 116 + 28 before the same slot, which leaves
  // 89 between them.
  expect(attacker.node.x - cover.node.x).toBe(116 + 28 - 55)
})

test('the fight does not wait for a unit that jumps', () => {
  const tarUnit = unit(1)
  const done = { value: false }
  const options: MoveOptions = { tarUnit, data: { aimTar: unit(102) }, duration: 1, teleport: 200, done }
  FightMoveCtr.ins.executeMove(tarUnit.node, M.TARGET_FRONT, options)
  // `done` is set while the jump is still being planned, and the unit hasn't left its place at
  // -120 yet.
  expect([done.value, tarUnit.node.x]).toEqual([true, -120])
  advance(0.25)
  // After the 200 milliseconds it is at 120 - 150 at once; the duration of 1 second plays no part
  // in a jump.
  expect(tarUnit.node.x).toBe(-30)
})

test('the fight does not wait for a missing unit', () => {
  const done = { value: false }
  const { node } = unit(1)
  // A `vo` of null ends the move inside the call, before a frame has passed.
  FightMoveCtr.ins.executeMove(node, M.TARGET_FRONT, { tarUnit: { node, vo: null }, data: { aimTar: unit(102) }, done })
  expect(done.value).toBe(true)
})

test('speeds are times, or count by the distance', () => {
  const [from, to] = [
    { x: 0, y: 0 },
    { x: 400, y: 0 },
  ]
  const { ins } = FightMoveCtr
  // [2, 4] covers 400 at 4 a millisecond in 100. [1, 300] and 250 are times already, and no speed
  // means 0.
  expect([ins.speedTime([2, 4], from, to), ins.speedTime([1, 300]), ins.speedTime(250), ins.speedTime()]).toEqual([
    100, 300, 250, 0,
  ])
})

test('a curved shot rises on its way and arrives', () => {
  const node = game.root.addChild(new Node('shot'))
  // The control point lies halfway along and half the distance higher. At 0.1 of the 0.2 seconds
  // the shot is near the top of its curve.
  const data = { releaser: unit(4), aimTar: unit(104), speed: 200, berzier: [500, 500] }
  FightMoveCtr.ins.executeMove(node, M.TARGET_FOOT, { data })
  advance(0.1)
  expect(node.y).toBeGreaterThan(80)
  advance(0.15)
  expect([node.x, node.y]).toEqual([240, 0])
})
