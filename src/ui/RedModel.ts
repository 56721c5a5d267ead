import { BaseModel } from '../app/BaseModel'
import type { ModuleRecord } from '../app/BaseModuleData'
import { ExcuteOnceModel } from '../app/ExcuteOnceModel'
import { GlobalVar } from '../app/GlobalVar'
import { models, shared } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { log, storage } from '../framework'
import { BAG_CHECKS, type ChangedItem } from './bagChecks'

/** changes of one kind of items within this time are looked at together */
const BAG_MILLISECONDS = 1000
/** between two checks, so that they don't share a frame */
const STEP_SECONDS = 0.02

/** Works out badges of other features again when the bag, the stage, the VIP level or the server's day changes. */
export class RedModel extends BaseModel {
  declare static readonly ins: RedModel

  /** An item of the bag has changed. */
  setRedHandler(item: ChangedItem): void {
    const mark = zq.cfg.get('Prop').get('Prop').get(item.code)?.mark ?? 0
    ExcuteOnceModel.ins.doOnceInTime(`BagRed_${mark}`, BAG_MILLISECONDS, () => this.changeRedByBag(item, mark))
  }

  changeRedByBag(item: ChangedItem, mark: number): void {
    const checks = BAG_CHECKS[mark] ?? []
    for (const [at, check] of checks.entries()) {
      zq.timer.scheduleOnce(() => check(item), STEP_SECONDS * (at + 1))
    }
    log.business.info('执行 changeRedByBag ： ', mark)
  }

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
      models.ActChaoZhiModel.checkRed()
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
