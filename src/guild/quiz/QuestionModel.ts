/*
 * Keeps the player's quiz state in the data inherited from BaseModel, and derives from it the
 * tries left, the tasks that can be claimed and the red marks. onSetMetaDatas turns pending tasks
 * into ready ones, and checkRed reads those states to light or clear the marks.
 */
import { BaseModel } from '../../app/BaseModel'
import { RecordedClaim } from '../../app/claims'
import { checkOpenLimit } from '../../app/items/openLimit'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import type { QuizTask } from './feature'
import { QUIZ } from './rules'

export const QuestionVal = {
  Keys: { schedule: 1, resetTime: 2, challengeTime: 3, curQuestionId: 4, timeProduce: 5, finishSchedule: QUIZ },
  _default: { 2: 0, 3: 0, 4: 0, 5: 0, [QUIZ]: 0 },
  Red: { taskGet: 70060601, challenge: 70060602 },
} as const

const { Keys, Red, _default } = QuestionVal
/**
 * Gives each task's state a key of its own: cid 3 is kept under 10 * QUIZ + 3.
 */
export const stateKey = (cid: number): number => 10 * QUIZ + cid

/** The guild's quiz: the player's tries left today, and the awards. */
export class QuestionModel extends BaseModel {
  declare static readonly ins: QuestionModel
  override setModuleDefaultDatas(notify = false): void {
    this.getData().setDefaultDatas(_default)
    this.setDatas(_default, notify)
  }

  get config() {
    return zq.cfg.get('Question').get('Config')
  }

  /**
   * Empty when the table or the group is absent, so loops over the tasks do nothing.
   */
  get tasks(): readonly QuizTask[] {
    return zq.cfg.get('Question')?.get('Task').get(QUIZ)?.values ?? []
  }

  get progress(): number {
    return this.get(Keys.finishSchedule) ?? 0
  }

  /** challenges of today */
  get left(): number {
    // A limit of 3 with 1 try used gives 2; a count above the limit gives 0.
    return Math.max(0, this.config.challenge_limit - (this.get(Keys.challengeTime) ?? 0))
  }

  stateOf({ cid }: { readonly cid: number }): RecordedClaim {
    return this.get(stateKey(cid)) ?? RecordedClaim.pending
  }

  override onSetMetaDatas(): void {
    for (const task of this.tasks) {
      // Only pending tasks are worked out again from the progress, so a state that has moved on is
      // not overwritten here.
      if (this.stateOf(task) === RecordedClaim.pending) {
        const state = this.progress >= task.target ? RecordedClaim.ready : RecordedClaim.pending
        this.setData(stateKey(task.cid), state, false)
      }
    }
  }

  private hasTask(state: RecordedClaim): boolean {
    return this.tasks.some((task) => this.stateOf(task) === state)
  }

  private light(red: number, isLit: boolean): void {
    // Without a guild, or while QuestionEnterWin is not open to the player, the mark goes out
    // whatever isLit says.
    const isMember = !!models.GuildModel.myGuildDt.guild_id && checkOpenLimit(uiidOf('QuestionEnterWin'), false)
    zq.rd.setRdTimes(red, isMember && isLit ? 1 : 0)
  }

  protected override checkRed(): void {
    if (zq.cfg?.get('Question')) {
      this.light(Red.taskGet, this.hasTask(RecordedClaim.ready))
      // A try left is worth a mark only while some task is still pending.
      this.light(Red.challenge, this.left > 0 && this.hasTask(RecordedClaim.pending))
    }
  }
}
