import { BaseModel } from '../app/BaseModel'
import { StorageKey } from '../app/StorageKey'
import { storage } from '../framework'

export class FusangTreeModel extends BaseModel {
  declare static readonly ins: FusangTreeModel

  /** the floor reached */
  getLevel(): number {
    return 0
  }

  /** 0 re-arms the badge that shows once a day. */
  setFisrtRedState(state: number): void {
    storage.set(StorageKey.FusangTreeFirstRed, state)
  }
}
