/*
 * Adds 200 achievements and gives each some progress. The burst sends 250 ids to the daily model
 * and the achievement model in turn, so its last fifty have no rows among those added here.
 */
import { TaskAchievementModel } from '../../src/welfare/tasks/TaskAchievementModel'
import { TaskDailyModel } from '../../src/welfare/tasks/TaskDailyModel'
import { table } from '../../world/table'
import type { Plenty } from '.'

const FIRST = 900_001
/**
 * Counts from 900001, so shorter lists are the beginning of longer ones.
 */
const ids = (count: number): number[] => Array.from({ length: count }, (_, at) => FIRST + at)

/** Measures the messages of a login about five hundred tasks, half of them achievements; each one checks the badges. */
function timeOfBurst(): number {
  const start = performance.now()
  for (const id of ids(250)) {
    TaskDailyModel.ins.setTaskData({ id, type: 1, value: 1, done: 0 })
    TaskAchievementModel.ins.setTaskAwardState(id, 0)
    TaskAchievementModel.ins.setTaskData(id, 1)
  }
  return performance.now() - start
}

export const plenty: Plenty = {
  tables: [
    table(
      'DailyTask',
      'Achievement',
      ids(200).map((id, at) => ({ id, cid: 1, target: 10 + at, dec: '{0}', award: [20001002, 1] as const })),
    ),
  ],
  own() {
    for (const [at, id] of ids(200).entries()) {
      // The progress equals the position while the target is 10 more, so none of these
      // achievements is reached.
      TaskAchievementModel.ins.setTaskData(id, at)
    }
  },
  pages: [{ name: 'tasks.open', view: 'TaskWin', also: { 'tasks.burst': timeOfBurst } }],
}
