/*
 * Gives ten loop events thirty more quests each and keeps the events open for a day. The burst
 * sends each event its whole list of quests and dispatches the update right after it, so models
 * and listeners both count in the time.
 */
import { zq } from '../../src/app/zq'
import { ActLoopModel } from '../../src/events/loop/ActLoopModel'
import { table } from '../../world/table'
import type { Plenty } from '.'

const EVENTS = [1, 2, 3, 4, 5, 8, 9, 11, 14, 15]
const QUESTS = 30
/** numbers behind those of the events' own rows */
const [FIRST_ROW, FIRST_QUEST] = [101, 2001]
const quests = Array.from({ length: QUESTS }, (_, at) => at)
let told = 0

/** Measures ten messages with thirty quests each, and the badges after them. */
function timeOfBurst(): number {
  // Raised in each run, so that no run repeats the values of the one before: quest 2001 gets 1 in
  // the first run and 2 in the second.
  told++
  const start = performance.now()
  for (const id of EVENTS) {
    const value = quests.map((at) => ({ key: FIRST_QUEST + at, value: told + at }))
    const record = { id, value, list: quests.map(() => 0), wheel: 1, before: [], no_notify: 1 }
    ActLoopModel.ins.setActData(record)
    zq.gms.dispatchEvent('ActLoppUpdate', record)
  }
  return performance.now() - start
}

export const plenty: Plenty = {
  tables: [
    table(
      'NewLoopEvents',
      'Quest',
      EVENTS.flatMap((id) =>
        quests.map((at) => ({ id, cid: FIRST_ROW + at, quest: FIRST_QUEST + at, target: 10 * at + 5, wheel: 1 })),
      ),
    ),
  ],
  own() {
    // Server time in seconds plus one day.
    const end = zq.timer.getServerTime() + 86_400
    ActLoopModel.ins.setAct(
      EVENTS.map((key) => ({ key, value: end })),
      1,
      0,
    )
  },
  pages: [{ name: 'loop.open', view: 'ActLoopPage', also: { 'loop.burst': timeOfBurst } }],
}
