import { BaseVO } from '../app/BaseVO'
import { copyData } from '../app/utils/Functions'
import { log } from '../framework/log'

/** The server's record of a player; its fields depend on the request. */
export type RoleInfoRecord = { readonly [field: string]: unknown }

/** Another player in lists of friends, servants and rivals. */
export class RoleInfoVO extends BaseVO {
  private meta: { [field: string]: unknown } | null = null

  constructor(record?: RoleInfoRecord) {
    super()
    if (record) {
      this.update(record)
    }
  }

  /** The first record is copied, later ones are merged into it unless they replace it; or one field is set. */
  update(record: RoleInfoRecord | null, replace?: boolean): this
  update(field: string, value: unknown): this
  update(given: RoleInfoRecord | string | null, value?: unknown): this {
    if (given === null || given === undefined) {
      log.model.warn(`${given} 不可作为 ${this.constructor.name} 的元数据!`)
    } else if (typeof given === 'string') {
      this.meta = { ...this.meta, [given]: value }
    } else {
      this.meta =
        this.meta && value !== true ? { ...this.meta, ...given } : (copyData(given) as { [f: string]: unknown })
    }
    return this
  }

  // biome-ignore lint/suspicious/noExplicitAny: fields of a record that every asker fills differently
  getMeta(field?: string): any {
    return field === undefined ? (this.meta ?? {}) : this.meta?.[field]
  }
}
