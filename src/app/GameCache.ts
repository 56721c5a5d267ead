import { log } from '../framework/log'
import type { BaseModel } from './BaseModel'
import { integerKeys, type ModuleRecord } from './BaseModuleData'
import { GmsMgr } from './GmsMgr'
import { type ModelClass, models, mtMap } from './registry'

/** Ids above this are activity ids; the registry of events keeps their models. */
const FIRST_ACTIVITY = 100000

/** Every feature model by module type id. */
export class GameCache {
  private readonly modules: { [moduleTypeId: number]: BaseModel } = Object.create(null)

  /** Creates every model with its default values, in ascending order of id. */
  initAllModule(): void {
    for (const [key, row] of Object.entries(mtMap)) {
      const type: ModelClass = row()
      const id = Number(key)
      const model = type.ins
      this.modules[id] = model
      model.initModuleData(id)
      this.show(type.name, model)
    }
  }

  /** For the developer console. */
  protected show(name: string, model: BaseModel): void {
    Object.assign(globalThis, { [`M_${name}`]: model })
  }

  /** Applies a module's values from the server and tells which keys came. */
  setDatas(id: number, record: ModuleRecord, notify = true, mode = 1): void {
    if (id > FIRST_ACTIVITY) {
      models.YunModel.onResYunDatas(id, record, notify, mode)
      return
    }
    const model = this.modules[id]
    if (!model) {
      return
    }
    model.setDatas(record, true, mode)
    if (notify) {
      GmsMgr.dispatchEvent(`DidSetModelData_${id}`, { module_id: id, keys: integerKeys(record) })
    }
  }

  /** One value of a module. */
  setData(id: number, key: number, value: number | string, notify = true): void {
    if (id > FIRST_ACTIVITY) {
      log.model.error(`${id} is an event: its values come as a whole`)
      return
    }
    this.modules[id]?.setData(key, value, notify)
  }

  getModule(id: number): BaseModel | undefined {
    return this.modules[id]
  }

  /** Every registered model in ascending order of id, then the models of running events. */
  forEach(visit: (id: number, model: BaseModel) => void): void {
    for (const [id, model] of Object.entries(this.modules)) {
      visit(Number(id), model)
    }
    models.YunModel.forEach(visit)
  }
}
