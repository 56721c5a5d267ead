import { BaseModel } from '../../app/BaseModel'
import { KnownSet } from '../../app/reads'
import { zq } from '../../app/zq'

export const OnceAwardVal = { Red: { DyLeftBar: 70005, TbLeftBar: 70006 } } as const
/** Awards that are given once. */
export const OnceAward = { dyLeftBar: 1, club: 2, rating: 3, tbLeftBar: 4 } as const

/** Awards that are given once: which of them were claimed, and which the player has earned since the client's start. */
export class OnceAwardModel extends BaseModel {
  declare static readonly ins: OnceAwardModel

  private readonly done = new KnownSet<number>()

  isGetAward(id: number): boolean {
    return this.get(id) === 1
  }

  isTaskDone(id: number): boolean {
    return this.done.has(id)
  }

  setTaskDone(id: number, isDone = true): void {
    if (isDone) {
      this.done.add(id)
    } else {
      this.done.delete(id)
    }
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(OnceAwardVal.Red.DyLeftBar, this.isGetAward(OnceAward.dyLeftBar) ? 0 : 1)
    zq.rd.setRdTimes(OnceAwardVal.Red.TbLeftBar, this.isGetAward(OnceAward.tbLeftBar) ? 0 : 1)
  }
}
