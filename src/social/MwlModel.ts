import { BaseModel } from '../app/BaseModel'
import { zq } from '../app/zq'

/** kinds of badges in the notice feed */
export const MwlRedType = { WxGameClub: 1, GongGao: 2 } as const
export const MwlVal = { Red: { GongGao: 701503, WxGameClue: 701504 } } as const

export class MwlModel extends BaseModel {
  declare static readonly ins: MwlModel

  /** badge types of the notice feed */
  badges: string[] = []

  /** Clears a badge of the notice feed, here and on the server. */
  removeRedByType(type: number): void {
    this.badges = this.badges.filter((badge) => badge !== String(type))
    zq.net.sendMsg(17001, { type })
  }

  resMwlRed(body: { type?: string }): void {
    this.badges = body.type ? body.type.split('|') : []
    this.checkRed()
  }
}
