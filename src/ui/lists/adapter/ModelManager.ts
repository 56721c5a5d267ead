/*
 * Keeps the entries of a list and, under the same indexes, the models that wrap them. insert,
 * remove and a replaceAll with entries raise ON_CHANGE_BEFORE at once, alter both arrays, and
 * leave ON_INSERT or ON_REMOVE to the end of the frame. Clearing raises ON_CLEAR straight away.
 * Models come into being in get, which the layout calls while it measures, so a change costs
 * little until then.
 */
import type { ComScrollAdapter } from './ComScrollAdapter'
import { Manager } from './kit/Manager'
import { Model } from './kit/Model'

/** The entries of an adapter; a model is made when the layout asks for it. */
// biome-ignore lint/suspicious/noExplicitAny: each list has entries of its own
export class ModelManager<T = any> extends Manager {
  static readonly Event = {
    ON_CLEAR: 0,
    ON_INSERT: 1,
    ON_REMOVE: 2,
    ON_MOVE: 3,
    ON_UPDATE: 4,
    ON_CHANGE_BEFORE: 5,
  } as const

  private entries: T[] = []
  /**
   * Parallel to entries, with holes where no model was made yet. It may also be shorter, as
   * reading past its end gives undefined just like a hole.
   */
  private models: (Model<T> | undefined)[] = []

  get length(): number {
    return this.entries.length
  }

  get sources(): T[] {
    return [...this.entries]
  }

  /** listeners hear of it at the end of the frame */
  private announce(event: number, index: number): void {
    const { framesManager } = this.adapter as unknown as ComScrollAdapter
    framesManager.internal_push_handlers(this, this.emit, [event, index])
  }

  insert(items: readonly T[] | T | null | undefined, index = this.entries.length): void {
    // An array counts as a list of entries, so a single entry that is itself an array has to be
    // wrapped in another one.
    const added = Array.isArray(items) ? (items as T[]) : items === undefined || items === null ? [] : [items as T]
    // Clamped: with 3 entries, -2 becomes 0 and 9 becomes 3.
    const at = Math.max(0, Math.min(index, this.entries.length))
    if (added.length > 0) {
      this.emit(ModelManager.Event.ON_CHANGE_BEFORE)
      // Stretched first, because splice on a shorter array would put the new holes at its end and
      // not at `at`, and later models would no longer match their entries.
      this.models.length = this.entries.length
      this.entries.splice(at, 0, ...added)
      this.models.splice(at, 0, ...added.map(() => undefined))
      this.renumber(at)
      this.announce(ModelManager.Event.ON_INSERT, at)
    }
  }

  /**
   * Does nothing for an index out of range. A count that is too large is cut by splice: remove(2,
   * 9) on four entries takes the last two.
   */
  remove(index: number, count = 1): void {
    if (count > 0 && this.has(index)) {
      this.emit(ModelManager.Event.ON_CHANGE_BEFORE)
      this.entries.splice(index, count)
      this.invalidate(this.models.splice(index, count))
      this.renumber(index)
      this.announce(ModelManager.Event.ON_REMOVE, index)
    }
  }

  replaceAll(items: readonly T[] | null | undefined): void {
    if (!items?.length) {
      this.clear()
      return
    }
    this.emit(ModelManager.Event.ON_CHANGE_BEFORE)
    this.entries = [...items]
    this.invalidate(this.models)
    this.models = []
    this.announce(ModelManager.Event.ON_INSERT, 0)
  }

  /** every cell draws its entry again */
  update(): void {
    this.emit(ModelManager.Event.ON_UPDATE)
  }

  clear(): void {
    // Emptied before ON_CLEAR is raised, because the adapter lays out within that event and must
    // find no entries.
    this.entries = []
    this.invalidate(this.models)
    this.models = []
    this.emit(ModelManager.Event.ON_CLEAR)
  }

  has(index: number): boolean {
    return index >= 0 && index < this.entries.length
  }

  get(index: number): Model<T> | undefined {
    if (!this.has(index)) {
      return undefined
    }
    let model = this.models[index]
    if (model === undefined) {
      const data = this.entries[index] as T
      const prefab = this.adapter.getPrefab(data)
      if (prefab === null) {
        throw new Error('预制体不能为空')
      }
      model = new Model(data, index, prefab, prefab.uuid)
      // Has to run before the layout reads the element, as the wrap modes set here decide where
      // lines begin.
      this.adapter.initElement(model.element, data)
      this.models[index] = model
    }
    return model
  }

  /** any model of a template */
  modelOf(code: string): Model<T> {
    return this.models.find((model) => model?.code === code) as Model<T>
  }

  /** a template has another width */
  setWidth(code: string, width: number): void {
    for (const model of this.models) {
      if (model?.code === code) {
        model.size = { ...model.size, width }
      }
    }
  }

  /**
   * Keeps the model with its size and element and only swaps the data, so the cell draws again but
   * no new layout is asked for.
   */
  replaceAt(index: number, data: T): void {
    const model = this.get(index)
    if (model !== undefined) {
      this.entries[index] = data
      model.data = data
      model.update()
    }
  }

  private renumber(from: number): void {
    for (let index = from; index < this.models.length; index++) {
      const model = this.models[index]
      if (model !== undefined) {
        model.index = index
      }
    }
  }

  private invalidate(models: readonly (Model<T> | undefined)[]): void {
    for (const model of models) {
      if (model !== undefined) {
        model.isValid = false
      }
    }
  }
}
