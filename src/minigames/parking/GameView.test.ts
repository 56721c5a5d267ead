/*
 * Plays the parking game through its real page: drags go in as touches, `pass` lets time go by,
 * and the tests read labels, nodes and the shared `Model`. One running app serves all tests, but
 * the page opens anew before each, so a test starts at the first yard.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { drag, named, textOf } from '../../engine/testing'
import { type Playing, pass, play } from '../../playing'
import { BoardView } from './BoardView'
import { eDir, eThingType } from './ConstValue'
import { Model } from './Model'
import { STEP } from './turns'

/**
 * Pixels; the board takes a swipe from 21 on, which is 1.5 cells of 14.
 */
const SWIPE = 60
/** seconds until a pushed car has stopped or left the screen */
const DRIVEN = 2.5

let playing: Playing

beforeAll(async () => {
  playing = await play()
})

beforeEach(async () => {
  zq.module.clear(true)
  await zq.module.openAsync(UIID.MiniGame, { uiid: 1000 })
  // Leaves room for the 0.6 seconds after which the pointer starts.
  await pass(1)
})

async function push(index: number, dir: eDir, seconds = DRIVEN): Promise<void> {
  const { x, y, width, height } = named(String(index))?.worldBox() ?? { x: 0, y: 0, width: 0, height: 0 }
  const [dx, dy] = STEP[dir]
  const from = { x: x + width / 2, y: y + height / 2 }
  // `STEP` counts y downwards and the screen upwards, hence the minus: N has a dy of -1 and drags
  // to y + 60.
  drag(from, { x: from.x + dx * SWIPE, y: from.y - dy * SWIPE })
  await pass(seconds)
}

const board = () => named('board')?.getComponent(BoardView)

/** Whether the pointer appears at this car. Waits for a while, because the pointer comes and goes. */
async function isPointedAt(index: number): Promise<boolean> {
  const hand = () => named('Guider', named(String(index)) ?? undefined)
  for (let i = 0; i < 20 && !hand(); i++) {
    await pass(0.1)
  }
  return hand() !== null
}

test('the moves of the pointer empty the first yard, and the second yard comes', async () => {
  // Read before the pushes, because the last one makes the model load the second yard.
  const steps = Model.getGuidance()
  expect([textOf('labLevel'), steps.length]).toEqual(['第1关', 6])
  for (const { index, dir } of steps) {
    expect(await isPointedAt(index), `the pointer at ${index}`).toBe(true)
    await push(index, dir)
  }
  expect([textOf('labLevel'), Model.checkIsEmpty(), playing.faults]).toEqual(['第2关', false, []])
})

test('a car stops at an obstacle, and can drive on when the obstacle has gone', async () => {
  const place = () => Model.things[27]?.pos.y
  const before = place()
  await push(27, eDir.N, 0.3)
  // The car is blocked at once, so it is put back exactly on its cell, at 14 pixels per cell.
  expect([place(), named('27')?.y]).toEqual([before, (before ?? 0) * 14])
  // This car drives along N and S, so a swipe across it is ignored.
  await push(27, eDir.E)
  expect(place()).toBe(before)
  await push(23, eDir.E)
  expect([named('23'), Model.checkOccupy(23)]).toEqual([null, false])
  await push(27, eDir.N)
  expect(place()).toBe(21)
  await push(27, eDir.S)
  expect(place()).toBe(before)
})

test('a raised post blocks its cells, and a post stays down while a car stands over it', async () => {
  Model.initData({ level: 4 })
  board()?.showThings()
  await pass(0.1)
  const post = Model.things.find(({ cfg }) => cfg.type === eThingType.ORGAN)
  const car = Model.things.find(({ cfg }) => cfg.type === eThingType.CAR)
  const { index = 0, cfg, pos } = post ?? {}
  const delay = cfg?.delay ?? 0
  await pass(delay - 0.5)
  expect(Model.checkOccupy(index)).toBe(true)
  await pass(1)
  expect(Model.checkOccupy(index)).toBe(false)
  Model.setOccupy(car?.index ?? 0, false)
  car?.move((pos?.x ?? 0) - car.pos.x, (pos?.y ?? 0) - car.pos.y)
  expect(Model.setOccupy(car?.index ?? 0, true)).toBe(true)
  await pass(delay)
  expect(Model.checkOccupy(index)).toBe(false)
  // Counted in delays since the level began, the post is down after the first, still down after
  // the second because of the car, still down after the third although the car has gone, and up
  // again after the fourth.
  Model.setOccupy(car?.index ?? 0, false)
  await pass(delay)
  expect(Model.checkOccupy(index)).toBe(false)
  await pass(delay)
  expect(Model.checkOccupy(index)).toBe(true)
})

test('after five yards the game can be closed, after ten it closes by itself', async () => {
  // Runs the handler instead of driving cars. Ten rounds take about 2 seconds, far less than the
  // 20 after which the button would appear anyway, so here it can come only from the fifth solved
  // yard.
  for (let solved = 1; solved <= 10; solved++) {
    expect([solved, textOf('labLevel'), named('btnClose') !== null]).toEqual([solved, `第${solved}关`, solved > 5])
    board()?.onEmpty.run()
    await pass(0.2)
  }
  expect(zq.module.has(UIID.MiniGame)).toBe(false)
})
