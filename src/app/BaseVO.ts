import { ofClient } from '../framework/client'
import { log } from '../framework/log'
import { leaveOut } from './reads'

// biome-ignore lint/suspicious/noExplicitAny: each value object is built from its own record
type VOClass<T extends BaseVO> = new (data: any) => T

let count = 0
const scratch = ofClient(() => new Map<unknown, BaseVO>())

/** Base of the value objects: items, partners, equipment and the like. */
export class BaseVO {
  readonly uuid = `BaseVO.${++count}`
  /** how a cell shows this object */
  // biome-ignore lint/suspicious/noExplicitAny: options belong to the cell that reads them
  options: any

  carry(options: unknown): this {
    this.options = options
    return this
  }

  clone(): BaseVO | null {
    log.model.warn(`${this.constructor.name} 的数据单元无法被克隆！`)
    return null
  }

  static carry<T extends BaseVO>(list: T[], options: unknown): T[] {
    for (const one of list) {
      one.carry(options)
    }
    return list
  }

  static clone<T extends BaseVO>(list: readonly T[], options?: unknown): T[] {
    return list.map((one) => one.clone()?.carry(options) as T)
  }

  /** One object of the class for trying out a level, a star or a code. */
  static getTemp<T extends BaseVO>(this: VOClass<T>): T {
    let temp = scratch().get(this) as (T & { isValid?: boolean }) | undefined
    if (!temp || temp.isValid === false) {
      temp = new this({})
      leaveOut(temp)
      scratch().set(this, temp)
    }
    return temp
  }

  /** @public */
  static delTemp(): boolean {
    return scratch().delete(this)
  }
}
