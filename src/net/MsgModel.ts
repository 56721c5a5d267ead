import { BaseModel } from '../app/BaseModel'

export class MsgModel extends BaseModel {
  declare static readonly ins: MsgModel

  /** the login reply has been released */
  isSucLogin = false
  private zipIds: ReadonlySet<number> = new Set()

  /** Bodies of these messages arrive compressed. */
  setZipIds(ids: readonly number[]): void {
    this.zipIds = new Set(ids)
  }

  isZipped(id: number): boolean {
    return this.zipIds.has(id)
  }
}
