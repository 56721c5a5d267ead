import { beforeAll, beforeEach, expect, test } from 'vitest'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { drag, named, tap, textOf } from '../../engine/testing'
import { type Playing, pass, play } from '../../playing'
import { eDir } from './ConstValue'
import { Model } from './Model'
import { STEP } from './turns'

const SWIPE = 60
/** until a pushed car has stopped, or left the screen */
const DRIVEN = 2.5

let playing: Playing

beforeAll(async () => {
  playing = await play()
})

beforeEach(async () => {
  zq.module.clear(true)
  await zq.module.openAsync(UIID.MiniGame, { uiid: 1000 })
  await pass(1)
})

async function push(index: number, dir: eDir, seconds = DRIVEN): Promise<void> {
  const { x, y, width, height } = named(String(index))?.worldBox() ?? { x: 0, y: 0, width: 0, height: 0 }
  const [dx, dy] = STEP[dir]
  const from = { x: x + width / 2, y: y + height / 2 }
  drag(from, { x: from.x + dx * SWIPE, y: from.y - dy * SWIPE })
  await pass(seconds)
}

/** it comes and goes */
async function isPointedAt(index: number): Promise<boolean> {
  const hand = () => named('Guider', named(String(index)) ?? undefined)
  for (let i = 0; i < 20 && !hand(); i++) {
    await pass(0.1)
  }
  return hand() !== null
}

test('whoever follows the pointer empties the first yard and comes to the second', async () => {
  const steps = Model.getGuidance()
  expect([textOf('labLevel'), steps.length]).toEqual(['第1关', 6])
  for (const { index, dir } of steps) {
    expect(await isPointedAt(index), `the pointer at ${index}`).toBe(true)
    await push(index, dir)
  }
  expect([textOf('labLevel'), Model.checkIsEmpty(), playing.faults]).toEqual(['第2关', false, []])
})

test('a car stops where something stands in its way, and drives on when that has gone', async () => {
  const place = () => Model.things[27]?.pos.y
  const before = place()
  await push(27, eDir.N, 0.3)
  expect([place(), named('27')?.y]).toEqual([before, (before ?? 0) * 14])
  await push(27, eDir.E)
  expect(place()).toBe(before)
  await push(23, eDir.E)
  expect([named('23'), Model.checkOccupy(23)]).toEqual([null, false])
  await push(27, eDir.N)
  expect(place()).toBe(21)
  await push(27, eDir.S)
  expect(place()).toBe(before)
})

test('nobody is kept: after a while the game can be closed', async () => {
  expect(named('btnClose')).toBeNull()
  await pass(20)
  tap('btnClose')
  await pass(0.5)
  expect(zq.module.has(UIID.MiniGame)).toBe(false)
})
