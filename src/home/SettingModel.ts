import { BaseModel } from '../app/BaseModel'
import { models } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { storage } from '../framework'

export const SettingVal = {
  Keys: { fight_speed: 1, sound_open: 2, city_music: 3, music_val: 4, use_free_name: 5, use_free_sex: 6 },
  _default: { 1: 1, 2: 1, 3: 0, 4: 1, 5: 0, 6: 0 },
} as const
const { Keys } = SettingVal

export class SettingModel extends BaseModel {
  declare static readonly ins: SettingModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(SettingVal._default, notify)
  }

  override onSetMetaData(key: number): void {
    if (key === Keys.use_free_name) {
      models.RoleModel.checkFreeName()
    }
  }

  /** Starts the wait for power saving anew. */
  setPsSchedule(): void {}

  /** The first change of sex costs nothing. */
  hasFreeSexTimes(): boolean {
    return (this.get(Keys.use_free_sex) ?? 0) < 1
  }

  hasFreeNameTimes(): boolean {
    return (this.get(Keys.use_free_name) ?? 0) < 1
  }

  getStorage(key: string): number {
    return storage.getNumber(key, key === StorageKey.ClickEffSetting ? 1 : 0)
  }
}
