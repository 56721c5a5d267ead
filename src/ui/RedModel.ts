import { BaseModel } from '../app/BaseModel'
import type { ModuleRecord } from '../app/BaseModuleData'
import { GlobalVar } from '../app/GlobalVar'
import { models, shared } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { storage } from '../framework'

/** Works out badges of other features again when the stage, the VIP level or the server's day changes. */
export class RedModel extends BaseModel {
  declare static readonly ins: RedModel

  /** A module's values have just been stored. */
  changeRedByUserData(moduleTypeId: number, values: ModuleRecord): void {
    if (!GlobalVar.isLoadCfg) {
      return
    }
    if (moduleTypeId === 1 && has(values, shared.ExploreVal?.Keys.guanka)) {
      models.WelfareModel.checkRedOnce()
      models.BeautyModel.checkRed()
      models.FairyModel.checkRed()
      models.SevenGoalOrderModel.checkRed()
    }
    if (moduleTypeId === 13 && has(values, shared.RoleVal?.Keys.Vip_Level)) {
      models.WelfareModel.checkRedOnce()
      models.WelfareModel.checkBuyShopRedOnce()
      models.ImmortalsModel.checkImmGiftRedOnce()
    }
  }

  /** Once a day of the server and role: badges that show once a day are armed again. */
  updateDayRed(): void {
    const day = models.ServerModel.open_days
    if (storage.getNumber(StorageKey.DayRedCurDay, -1) === day) {
      return
    }
    models.FusangTreeModel.setFisrtRedState(0)
    models.TrialTowerModel.setFisrtRedState(0)
    models.SVIPShopModel.checkRedDayChange()
    storage.set(StorageKey.DayRedCurDay, day)
    storage.set(StorageKey.SevenGoalBuyShow, 0)
    storage.set(StorageKey.NvWaBuTianBuyShow, 0)
    storage.set(StorageKey.PanGuChuangShiBuyShow, 0)
  }
}

const has = (values: ModuleRecord, key: number | undefined): boolean => key !== undefined && !!values[key]
