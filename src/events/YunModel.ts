import { BaseModel } from '../app/BaseModel'
import { integerKeys, type ModuleRecord } from '../app/BaseModuleData'
import { GmsMgr } from '../app/GmsMgr'
import type { HomeEntry } from '../app/homeEntries'
import type { ViewCallbacks } from '../app/services'
import { log } from '../framework/log'
import { isReleased } from './showTime'

export class YunModel extends BaseModel {
  declare static readonly ins: YunModel

  /** activity id -> model of the running event */
  private readonly events = new Map<number, BaseModel>()
  /** activities that the server has told about */
  private readonly running = new Set<number>()

  /** Applies a record to the model of its event, which is made when the first one comes. */
  onResYunDatas(id: number, record: ModuleRecord, notify = true, mode = 1): void {
    const event = this.getModel(id)
    this.running.add(id)
    event.setDatas(record, true, mode)
    if (notify) {
      GmsMgr.dispatchEvent(`DidSetModelData_${id}`, { module_id: id, keys: integerKeys(record) })
    }
    event.checkRed()
  }

  /** The event's model; the class only names the type that is expected. */
  getModel<T extends BaseModel = BaseModel>(id: number, _type?: new () => T): T {
    const event = this.events.get(id) ?? new BaseModel()
    if (!this.events.has(id)) {
      event.initModuleData(id)
      this.events.set(id, event)
    }
    return event as T
  }

  forEach(visit: (id: number, model: BaseModel) => void): void {
    for (const [id, event] of this.events) {
      visit(id, event)
    }
  }

  /** Shows the event's page or window. */
  openOperate(id: number, _viewData?: unknown, _callbacks?: ViewCallbacks): void {
    log.view.warn(`the event ${id} has no view`)
  }

  /** Icons of the running events on the home page: those of a place, only the weekly card, or the one of that id. */
  getActPortIcons(which: { iconId: number }): HomeEntry | undefined
  getActPortIcons(which?: { iconPos?: number; onlySp?: boolean }): HomeEntry[]
  getActPortIcons(which: { iconId?: number; iconPos?: number } = {}): HomeEntry[] | HomeEntry | undefined {
    return which.iconId === undefined ? [] : undefined
  }

  checkOpen(id: number): boolean {
    return this.running.has(id)
  }

  /** Whether a list of the kind (`showActEnum`) shows that thing already. */
  isShowByTypeAndId(kind: number, thing: number): boolean {
    return isReleased(kind, thing, (activity) => this.running.has(activity))
  }
}
