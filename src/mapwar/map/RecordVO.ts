import { BaseVO } from '../../app/BaseVO'
import { Known } from '../../app/reads'
import { log } from '../../framework/log'

/** A place of a map with the server's record, whose fields are always complete. */
export abstract class RecordVO<Meta extends object> extends BaseVO {
  private readonly meta: Known<Meta>

  constructor(record: Partial<Meta>) {
    super()
    this.meta = new Known(this.getMetaTemplet())
    this.update(record)
  }

  /** name of the record in warnings */
  protected abstract get kind(): string
  /** a record with the values for an unknown place */
  abstract getMetaTemplet(): Meta

  getMeta<Name extends keyof Meta>(name: Name): Meta[Name] {
    return this.meta.value[name]
  }

  toJSON(): Meta {
    return { ...this.meta.value }
  }

  /** Replaces the record; with `merge` it only changes the given fields. */
  update(source: RecordVO<Meta> | Partial<Meta> | null | undefined, merge = false): this {
    if (!source) {
      log.model.warn(`nil 不可作为 ${this.kind} 的元数据!`)
      return this
    }
    const record = (merge ? { ...this.meta.value } : this.getMetaTemplet()) as { [name: string]: unknown }
    for (const [name, value] of Object.entries(source instanceof RecordVO ? source.toJSON() : source)) {
      if (name in record) {
        record[name] = value ?? record[name]
      } else {
        log.model.warn(`${name} 不存在于 ${this.kind} 元数据中`)
      }
    }
    this.meta.value = record as Meta
    return this
  }
}
