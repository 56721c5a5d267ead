import { Component, register } from '../../engine'
import { log } from '../../framework/log'

// biome-ignore lint/suspicious/noExplicitAny: a data item of any kind
type DataFunction = (this: any, data: any, index: number) => void

/** Shares one data item among several components of a node. */
export default class DataViewCompont extends Component {
  private _data: unknown
  private _dataIndex = 0
  private readonly listeners = new Map<string, { component: Component; show: DataFunction }>()

  setData(data: unknown, index: number): void {
    this._data = data
    this._dataIndex = index
    for (const [uuid, { component, show }] of this.listeners) {
      if (component.isValid) {
        show.call(component, data, index)
      } else {
        this.listeners.delete(uuid)
      }
    }
  }

  /** The function also gets the data of now; tells whether the component was new. @public */
  addCompFun(component: Component, show: DataFunction): boolean {
    if (this.listeners.has(component.uuid)) {
      log.engine.warn('已经存在该组件的函数')
      return false
    }
    this.listeners.set(component.uuid, { component, show })
    show.call(component, this._data, this._dataIndex)
    return true
  }

  /** @public */
  removeCompFun(component: Component): void {
    this.listeners.delete(component.uuid)
  }

  override onDestroy(): void {
    this._data = undefined
    this.listeners.clear()
  }
}

register('DataViewCompont', DataViewCompont)
