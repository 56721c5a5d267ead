// Measures 1,000 changes in a tree of 3,000 badges, some of which are on the screen.
import { useTables } from '../src/app/cfg/testing'
import { zq } from '../src/app/zq'
import { game, Node } from '../src/engine'
import { DisplayUtils } from '../src/ui/display/DisplayUtils'
import { RdComp } from '../src/ui/red/RdComp'
import { RdMgr } from '../src/ui/red/RdMgr'

export const where = 'node'

const BADGES = 3000
/** the number of badges below each badge */
const BRANCHES = 6
const CHANGES = 1000
const SHOWN = 60
const ROUNDS = 40

const id = (at: number): number => 70000000 + at
/**
 * Badge 0 is the root. Badges 1 to 6 have it as parent, badge 7 goes below badge 1, since floor((7
 * - 1) / 6) is 1.
 */
const rows = Array.from({ length: BADGES }, (_, at) => ({
  id: id(at),
  ...(at > 0 && { parent: [id(Math.floor((at - 1) / BRANCHES))] }),
}))

function changeAll(count: number): void {
  // Takes indices 2000 to 2999. Parents end at index 499, so all of these are leaves, and counts
  // above them must follow from below.
  for (let at = BADGES - CHANGES; at < BADGES; at++) {
    RdMgr.setRdTimes(id(at), count)
  }
}

export async function run() {
  console.time = console.timeEnd = () => {}
  useTables({ RedDot: { RedDot: rows } })
  Object.assign(zq, { rd: RdMgr, display: { ...DisplayUtils, updateSprite: () => undefined } })
  RdMgr.init()
  const screen = game.root.addChild(new Node('screen'))
  for (let at = 0; at < SHOWN; at++) {
    screen
      .addChild(new Node())
      .addComponent(RdComp)
      .setRedID(id(BADGES - 1 - at))
  }
  // Starts from 1 because round 0 sets 0; otherwise the first round would change nothing.
  changeAll(1)
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    changeAll(round % 2)
  }
  const value = (performance.now() - start) / ROUNDS
  screen.destroy()
  return [{ name: 'rd.set', value, unit: 'ms' }]
}
