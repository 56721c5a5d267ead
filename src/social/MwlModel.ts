import { BaseModel } from '../app/BaseModel'

export class MwlModel extends BaseModel {
  declare static readonly ins: MwlModel

  /** badge types of the notice feed */
  badges: string[] = []

  resMwlRed(body: { type?: string }): void {
    this.badges = body.type ? body.type.split('|') : []
    this.checkRed()
  }
}
