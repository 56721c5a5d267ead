import { BaseModel } from '../../app/BaseModel'
import { zq } from '../../app/zq'

export const OnceAwardVal = { Red: { DyLeftBar: 70005, TbLeftBar: 70006 } } as const
/** Awards that are given once. */
export const OnceAward = { dyLeftBar: 1, club: 2, rating: 3, tbLeftBar: 4 } as const

const CLUB_GIFT = 70090403
const REDS: { readonly [id: number]: number | undefined } = {
  [OnceAward.dyLeftBar]: OnceAwardVal.Red.DyLeftBar,
  [OnceAward.club]: CLUB_GIFT,
  [OnceAward.tbLeftBar]: OnceAwardVal.Red.TbLeftBar,
}

/** What is given once: which of it was taken, and what was earned since the game began. */
export class OnceAwardModel extends BaseModel {
  declare static readonly ins: OnceAwardModel

  private readonly done = new Set<number>()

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
    zq.gms.dispatchEvent('OnceAwardTaskChange')
  }

  private light(id: number): void {
    const red = REDS[id]
    if (red) {
      zq.rd.setRdTimes(red, this.isGetAward(id) ? 0 : 1)
    }
  }

  override onSetMetaData(key: number): void {
    this.light(key)
  }

  override checkRed(): void {
    this.light(OnceAward.dyLeftBar)
    this.light(OnceAward.tbLeftBar)
  }
}
