import { NAMES } from '../../../src/app/cfg/basics'
import type { NineTaskRow } from '../../../src/app/cfg/rows'

/** Conditions for a won fight; "{0}" is the stronghold's number. */
const FIGHTS = ['取得胜利', '剩余气血不低于{0}%', '无人阵亡', '{0}回合内取胜', '至多{0}只异兽阵亡'] as const

/** Conditions that a line-up meets before the fight: a task for each race or class. */
const LINE_UPS = [
  [6, NAMES.race_text, '#异兽至多{0}只'],
  [7, NAMES.job_text, '#至多{0}名'],
  [8, NAMES.race_text, '#异兽至少{0}只'],
  [9, NAMES.job_text, '#至少{0}名'],
] as const

/** Star tasks of the nine trials. Fights: 1 to 5; line-ups: 61 is type 6 for the first race, and so on. */
export const starTasks: NineTaskRow[] = [
  ...FIGHTS.map((desc, at) => ({ id: at + 1, task_type: at + 1, desc })),
  ...LINE_UPS.flatMap(([task_type, names, words]) =>
    names.slice(1).map((name, at) => ({
      id: 10 * task_type + at + 1,
      task_type,
      task_data: at + 1,
      desc: words.replace('#', name),
    })),
  ),
]
