import { GuideType } from '../../app/items/GameEnum'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { log, storage } from '../../framework'
import { aimed } from './purse'
import type { GuideDialogueRow, GuideStepRow } from './tables'

/** steps below this one are for players who have just created their role */
export const NEWBIE_END = 1000
const DONE = 'Guide_Done_'

const tables = () => zq.cfg.get('Guide')

/** The steps of the tutorial, with the player's progress. */
export class GuideProgress {
  /** the last step that the server has stored */
  resumeGuideId = 0
  /** the chain for new players was skipped */
  superJump = false
  private doneIds = new Set<number>()
  private newbies: readonly number[] | undefined

  // ---------------------------------------------------------------- tables

  protected stepOf(id: number | null | undefined): GuideStepRow | null {
    return id ? aimed(tables().get('GuideStep').get(id)) : null
  }

  getGuideCfg(id: number | null | undefined): GuideStepRow | null {
    const step = this.stepOf(id)
    if (id && !step) {
      log.business.warn(`引导配置不存在  ${id}`)
    }
    return step
  }

  /** The dialogue of a step. */
  getDiaCfg(id: number): GuideDialogueRow | null {
    return tables().get('GuideDialogue').get(`plot_${id}`)
  }

  /**
   * Kind 1: the time for which the first line can't be tapped away; otherwise the time after which a line disappears by
   * itself.
   */
  getChatTime(kind?: number): { str: string; time: number } {
    const { limit_condition_2, limit_condition_3 } = tables().get('Config')
    const [str, time] = kind === 1 ? limit_condition_2 : limit_condition_3
    return { str, time: time / 1000 }
  }

  isWeakGuide(id: number | null): boolean {
    return this.stepOf(id)?.type === GuideType.weak
  }

  // ---------------------------------------------------------------- finished steps

  /** A list comes from the server; a single number is a step that has just been shown. */
  setDoneId(done: number | readonly number[]): void {
    if (typeof done !== 'number') {
      this.doneIds = new Set(done)
      return
    }
    const step = this.stepOf(done)
    if (step && step.repeatable !== 1 && !this.IsDone(done)) {
      this.doneIds.add(done)
      zq.proxy.main.reqGuideDone(done)
      this.resumeGuideId = done
      this.save()
    }
    if (done) {
      storage.set(`${DONE}${done}`, 1)
    }
  }

  protected save(): void {
    zq.proxy.main.reqGuideSave(this.resumeGuideId, this.superJump ? 1 : 0)
  }

  /** Lets a step be shown again. */
  delDoneId(id: number): void {
    this.doneIds.delete(id)
  }

  /** Lets a step and all following steps be shown again. */
  delRelateGuide(id: number): void {
    const all = new Set<number>()
    for (let next: number | undefined = id; next && !all.has(next); next = this.stepOf(next)?.follow_id) {
      all.add(next)
      this.delDoneId(next)
    }
  }

  IsDone(id: number): boolean {
    return this.doneIds.has(id)
  }

  /** Another step has made this one obsolete, or has to come first. */
  IsDoneEndId(id: number): boolean {
    const { end_id = 0 } = this.stepOf(id) ?? {}
    return end_id > 0 ? storage.getNumber(`${DONE}${end_id}`) === 1 : end_id < 0 && !this.IsDone(-end_id)
  }

  // ---------------------------------------------------------------- new players

  private get newbieSteps(): readonly number[] {
    this.newbies ??= tables()
      .get('GuideStep')
      .values.map(({ id }) => id)
      .filter((id) => id < NEWBIE_END)
    return this.newbies
  }

  /** The steps for new players are not finished. */
  get isNewGuide(): boolean {
    const last =
      models.MsgModel.isNewPlayer && !this.superJump ? this.newbieSteps[this.newbieSteps.length - 1] : undefined
    return last !== undefined && !this.IsDone(last)
  }

  /** The first step for new players that is not done; 0 for none. */
  get nextNewbieStep(): number {
    return this.newbieSteps.find((id) => !this.IsDone(id)) ?? 0
  }
}
