/*
 * Plays the real level tables through Model, without any view. Model moves a car by one cell and
 * knows no edge, so push repeats that step and isInside decides when the car is out. One test
 * tries random pushes on each yard, the other replays the pointer's moves.
 */
import { beforeAll, expect, test } from 'vitest'
import { randomFrom } from '../../../art/kit/svg'
import levelCfg from '../../../assets/minigame/parking/config/levelCfg.json'
import mapCfg from '../../../assets/minigame/parking/config/mapCfg.json'
import thingCfg from '../../../assets/minigame/parking/config/thingCfg.json'
import { eDir, eThingType } from './ConstValue'
import { Model } from './Model'
import { loadTables } from './testing'

/** most random pushes that a level may need */
const ENOUGH = 5000
const LEVELS = Array.from({ length: 12 }, (_, i) => i + 1)

// getCfg reads from the loaded bundle, so this must finish before a test calls Model.
beforeAll(() => loadTables({ levelCfg, thingCfg, mapCfg }))

function isInside(index: number): boolean {
  const thing = Model.things[index]
  const [across, down] = Model.mapCfg.size
  const side = (dir: eDir) => thing?.getSide(dir) ?? Number.NaN
  // The E and S sides lie one past the last cell: x 4 and width 2 give 6, still inside a yard 6
  // wide. An unknown index gives NaN, which fails.
  return side(eDir.W) >= 0 && side(eDir.N) >= 0 && side(eDir.E) <= across && side(eDir.S) <= down
}

/** Pushes a car until it stops or has left the yard. */
function push(index: number, dir: eDir): void {
  while (isInside(index)) {
    const { x, y } = Model.things[index]?.pos ?? {}
    Model.moveOneThing(index, dir)
    const now = Model.things[index]?.pos
    // A blocked push and one across the heading both leave the place unchanged; without this exit
    // the loop would never end.
    if (now?.x === x && now?.y === y) {
      return
    }
  }
  Model.setOccupy(index, false, true)
}

test.each(LEVELS)('random pushes empty yard %i', (level) => {
  Model.initData({ level })
  const { things } = Model
  // An overlapping thing marks no cells, so this finds overlaps as well.
  expect(things.filter(({ index }) => !isInside(index) || !Model.checkOccupy(index))).toEqual([])
  const posts = things.filter(({ cfg }) => cfg.type === eThingType.ORGAN)
  for (const { index } of posts) {
    // a post sinks again and again, so it can't block a car for ever
    Model.setOccupy(index, false)
  }
  const random = randomFrom(`yard ${level}`)
  let pushes = 0
  while (!Model.checkIsEmpty() && pushes < ENOUGH) {
    const index = Math.floor(random() * things.length)
    if (things[index]?.cfg.type === eThingType.CAR && Model.checkOccupy(index)) {
      pushes++
      push(index, Math.floor(random() * 4) as eDir)
    }
  }
  expect(Model.checkIsEmpty()).toBe(true)
})

test('the moves of the pointer empty the first yard, but only in this order', () => {
  Model.initData()
  const steps = Model.getGuidance()
  const isGone = () => steps.map(({ index }) => !Model.checkOccupy(index))
  for (const { index, dir } of steps) {
    push(index, dir)
  }
  expect(isGone()).not.toContain(false)
  Model.initData()
  // Reverses a copy, because the steps are the shared guide itself.
  for (const { index, dir } of [...steps].reverse()) {
    push(index, dir)
  }
  expect(isGone()).toContain(false)
})
