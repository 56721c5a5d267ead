import { BaseModel } from '../app/BaseModel'
import { StorageKey } from '../app/StorageKey'
import { storage } from '../framework'

export class SettingModel extends BaseModel {
  declare static readonly ins: SettingModel

  /** Starts the wait for power saving anew. */
  setPsSchedule(): void {}

  getStorage(key: string): number {
    return storage.getNumber(key, key === StorageKey.ClickEffSetting ? 1 : 0)
  }
}
