import { BaseModel } from '../../../app/BaseModel'
import { Known } from '../../../app/reads'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { ATTACK } from '../../guide/rules'
import { ALL_DONE } from '../../rules'
import type { MainTaskRow } from './tables'

export const MainTaskVal = { MainTaskRed: 7022 } as const

/** The running quest of the chain that leads through the game. */
export class MainTaskModel extends BaseModel {
  declare static readonly ins: MainTaskModel

  private readonly running = new Known<{ readonly id: number; readonly degree: number } | null>(null)

  /** null before the server has sent it */
  get taskInfo(): { readonly id: number; readonly degree: number } | null {
    return this.running.value
  }

  get cfg(): MainTaskRow | null {
    const { taskInfo } = this
    return taskInfo && zq.cfg.get('MainTask').get('Task').get(taskInfo.id)
  }

  updateTaskInfo({ task: id, degree }: { task: number; degree: number }): void {
    const { num = degree } = zq.cfg.get('MainTask').get('Task').get(id) ?? {}
    this.running.value = { id, degree: Math.min(degree, num) }
  }

  isAllDone(): boolean {
    return this.taskInfo?.id === ALL_DONE
  }

  canGetAward(): boolean {
    const { taskInfo, cfg } = this
    return taskInfo !== null && cfg !== null && !this.isAllDone() && taskInfo.degree >= cfg.num
  }

  /** The quest leads to the idle battle while a torch burns: the torch fights, and taps do nothing. */
  get goesOnByItself(): boolean {
    const step = zq.guide.getGuideCfg(this.cfg?.guide_id)
    return step?.control === ATTACK && models.ExploreModel.torchID !== 0
  }

  isTaskTarget(target: number): boolean {
    return this.cfg?.target === target
  }
}
