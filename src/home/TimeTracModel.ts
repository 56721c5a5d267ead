import { BaseModel } from '../app/BaseModel'

export class TimeTracModel extends BaseModel {
  declare static readonly ins: TimeTracModel

  // biome-ignore lint/suspicious/noExplicitAny: the server's record
  record: any = null

  // biome-ignore lint/suspicious/noExplicitAny: the server's record
  onResData(body: any): void {
    this.record = body
  }
}
