import { log } from '../../framework/log'
import { forIds } from '../../framework/sparse'
import { BaseVO } from '../BaseVO'
import type { AttributeList, AttributeMap } from '../cfg/rows'
import { Big, type BigValue, big } from '../utils/big'
import { Attr, AttrType, checkIsBasic, getAttrType, Source } from './AttrEnum'
import { attributeTable } from './attributeTable'
import type { AttrLine } from './attrLine'
import { type Combine, eachKnown, factorOf, mapOf, stack, sum } from './contributions'
import { describe } from './descriptions'
import { breakDown, type ReportLine } from './report'

export type AttributeSource = AttributesVO | AttributeList | AttributeMap | null | undefined
export type AttributeTexts = { [id: string]: string }
export type AttributeNumbers = { [id: string]: number }
type Values = (Big | undefined)[]

/**
 * The attributes of a unit: every contribution is merged into one set, which then gives final values, panel lines and combat
 * power, all exact. Sets are pooled. Every read gives the set back to the pool, `JSON.stringify` and template strings
 * included, unless its last argument is false. Don't use the set after that.
 */
export class AttributesVO extends BaseVO {
  private static readonly pool: AttributesVO[] = []
  private static scratch: AttributesVO | null = null
  private static reporting = false

  /** summed values by slot of the attribute table; slots without an own value are empty */
  private meta: Values = []
  /** values on top of boosted base values */
  private extra: Values = []
  private hasExtra = false
  /** values apart from the sums, such as the current HP */
  private inserts: AttributeTexts = Object.create(null)
  /** contributions by source */
  private table: { [tag: string]: AttributeTexts } = Object.create(null)
  private tag: number = Source.None
  private recoverable = true
  private inPool = false
  private debugName = ''

  constructor(source?: AttributeSource, bonus?: BigValue, recycle?: boolean) {
    super()
    if (source) {
      this.merge(source, bonus, recycle)
    }
  }

  /** A set from the pool with the source merged in; a source set with attached values is recycled unless told not to. */
  static create(source?: AttributeSource, bonus?: BigValue, recycle?: boolean): AttributesVO {
    AttributesVO.scratch ??= new AttributesVO().setRecoverable(false)
    const set = AttributesVO.pool.shift()
    if (!set) {
      return new AttributesVO(source, bonus, recycle)
    }
    set.inPool = false
    return source ? set.merge(source, bonus, recycle) : set
  }

  /** The source as a map from id to value. */
  static transferAttrs(source?: AttributeSource, recycle = true, raw = false): AttributeMap {
    if (source instanceof AttributesVO) {
      return source.toJSON(true, false, recycle && !(raw && !source.hasExtra))
    }
    return Array.isArray(source) ? mapOf(source) : ((source as AttributeMap | null | undefined) ?? Object.create(null))
  }

  /** Whether there is any maximum HP. */
  static isValid(source?: AttributeSource): boolean {
    const hp =
      source instanceof AttributesVO
        ? source.getValue(Attr.A1001, false)
        : AttributesVO.transferAttrs(source)[Attr.A1001]
    return big(hp ?? 0).gt(0)
  }

  /** @public */
  static isVO(value: unknown): value is AttributesVO {
    return value instanceof AttributesVO && value.constructor === AttributesVO
  }

  /** While this is on, new sets keep the contribution of each source. */
  static openReport(on: boolean): void {
    AttributesVO.reporting = on
  }

  /** Adds the source times (1 + bonus). */
  merge(source?: AttributeSource, bonus?: BigValue, recycle = true): this {
    return this.take(this.meta, source, bonus, recycle, sum).trace('Merge =>', source)
  }

  /** As `merge`, but percentages of base values stack. */
  commit(source?: AttributeSource, bonus?: BigValue, recycle = true): this {
    return this.take(this.meta, source, bonus, recycle, stack).trace('Commit =>', source)
  }

  /** Adds to the values that percentages don't boost. */
  attach(source?: AttributeSource, bonus?: BigValue, recycle = true): this {
    this.take(this.extra, source, bonus, recycle, sum)
    this.hasExtra = this.extra.some((value) => value !== undefined)
    return this.trace('Attach =>', source)
  }

  /** Multiplies, attribute by attribute; those that the source lacks stay. */
  mutiply(source?: AttributeSource, bonus?: BigValue, recycle = true): this {
    const factor = factorOf(bonus)
    this.eachGiven(source, recycle, (slot, value) => {
      const own = this.meta[slot]
      if (own) {
        const product = own.times(factor ? value.times(factor) : value)
        this.meta[slot] = product.isZero() ? undefined : product
      }
    })
    return this.trace('Multiply =>', source)
  }

  private take(values: Values, source: AttributeSource, bonus: BigValue, recycle: boolean, combine: Combine): this {
    this.grabReport(source, bonus)
    const { ids } = attributeTable()
    const factor = factorOf(bonus)
    this.eachGiven(source, recycle, (slot, value) => {
      if (!value.isZero()) {
        const added = factor ? value.times(factor) : value
        const total = combine(values[slot] ?? Big.ZERO, added, ids[slot] as number)
        values[slot] = total.isZero() ? undefined : total
      }
    })
    return this
  }

  private eachGiven(source: AttributeSource, recycle: boolean, visit: (slot: number, value: Big) => void): void {
    if (!(source instanceof AttributesVO)) {
      eachKnown(source, visit)
      return
    }
    source.eachOwn(false, (slot) => visit(slot, source.valueAt(slot)))
    // a set without attached values stays in use: callers go on merging it
    if (recycle && source.hasExtra) {
      source.recover()
    }
  }

  insertValue(id: number | string, value: BigValue): this {
    const previous = this.inserts[id]
    this.inserts[id] = String(big(value ?? 0))
    return this.trace(`InsertValue: ${id} => prev ${previous}, origin ${value}`)
  }

  setTag(tag?: number): this {
    this.tag = tag ?? Source.None
    return this
  }

  /** Keeps the contribution of the source, while reports are on. */
  grabReport(source: AttributeSource, bonus?: BigValue): AttributeSource {
    const { scratch } = AttributesVO
    const applies = AttributesVO.reporting && source instanceof AttributesVO && this !== scratch && source !== scratch
    if (!applies || !scratch) {
      return source
    }
    if (Object.keys(source.table).length > 0) {
      Object.assign(this.table, source.table)
    } else if (source.tag !== Source.None) {
      this.table[source.tag] = scratch.reset().merge(source, bonus, false).toJSON(true, false, false)
    }
    return source
  }

  toJSON(asText: true, fillAll?: boolean, recover?: boolean): AttributeTexts
  toJSON(asText?: false | string, fillAll?: boolean, recover?: boolean): AttributeNumbers
  toJSON(asText: boolean | string = false, fillAll = false, recover = true): AttributeTexts | AttributeNumbers {
    return this.read(recover, asText === true, (put) => {
      this.eachOwn(fillAll, (slot, id) => put(id, this.valueAt(slot)))
    })
  }

  toArray(asText: true, fillAll?: boolean, recover?: boolean): { key: number; value: string }[]
  toArray(asText?: false, fillAll?: boolean, recover?: boolean): { key: number; value: number }[]
  toArray(asText = false, fillAll = false, recover = true): { key: number; value: string | number }[] {
    const values = asText ? this.toJSON(true, fillAll, recover) : this.toJSON(false, fillAll, recover)
    return Object.entries(values).map(([key, value]) => ({ key: Number(key), value }))
  }

  override toString(asText = false, fillAll = false, recover = true): string {
    return JSON.stringify(asText ? this.toJSON(true, fillAll, recover) : this.toJSON(false, fillAll, recover))
  }

  /** Base values with their percentages and attached values. */
  toBase(asText: true, includeZero?: boolean, recover?: boolean): AttributeTexts
  toBase(asText?: false, includeZero?: boolean, recover?: boolean): AttributeNumbers
  toBase(asText = false, includeZero = false, recover = true): AttributeTexts | AttributeNumbers {
    return this.read(recover, asText, (put) => {
      const { ids, baseSlots } = attributeTable()
      for (const slot of baseSlots) {
        const value = this.baseAt(slot)
        if (includeZero || !value.isZero()) {
          put(ids[slot] as number, value)
        }
      }
    })
  }

  /** Everything but base values and their percentages. */
  toSpecial(asText: true, fillAll?: boolean, recover?: boolean): AttributeTexts
  toSpecial(asText?: false, fillAll?: boolean, recover?: boolean): AttributeNumbers
  toSpecial(asText = false, fillAll = false, recover = true): AttributeTexts | AttributeNumbers {
    return this.read(recover, asText, (put) => {
      this.eachOwn(fillAll, (slot, id) => {
        if (!checkIsBasic(id)) {
          put(id, this.valueAt(slot))
        }
      })
    })
  }

  /** The attributes that a unit fights with: percentages are inside the base values. */
  toFinally(asText: true, fillAll?: boolean, recover?: boolean): AttributeTexts
  toFinally(asText?: false, fillAll?: boolean, recover?: boolean): AttributeNumbers
  toFinally(asText = false, fillAll = false, recover = true): AttributeTexts | AttributeNumbers {
    return this.read(recover, asText, (put) => {
      const whole = (value: Big) => (asText ? value : value.round())
      this.eachOwn(fillAll, (slot, id) => {
        const type = getAttrType(id)
        if (type === AttrType.Basic_Value) {
          put(id, whole(this.baseAt(slot)))
        } else if (type !== AttrType.Basic_Percentage) {
          put(id, this.valueAt(slot))
        }
      })
      for (const [id, value] of Object.entries(this.inserts)) {
        put(id, whole(big(value)))
      }
    })
  }

  /** Panel lines; see `DescType`. */
  toDescriptions(kind = 0, includeZero = false, recover = true): AttrLine[] {
    return this.answer(describe(this, kind, includeZero), recover)
  }

  /** The contribution of each source to one attribute, if reports were on. */
  toReport(id: number | string, recover = true): ReportLine[] {
    return this.answer(breakDown(this.table, Number(id)), recover)
  }

  getValue(id: number | string, recover = true): string {
    const slot = attributeTable().slots[id]
    return this.answer(slot === undefined ? '0' : String(this.valueAt(slot)), recover)
  }

  getBasicValue(id: number | string, recover = true): string {
    const slot = attributeTable().slots[id]
    if (slot === undefined || getAttrType(id) !== AttrType.Basic_Value) {
      log.custom.error(`AttributesVO-Error => ${id} cannot get as a basic value attr`)
      return this.answer('0', recover)
    }
    return this.answer(String(this.baseAt(slot)), recover)
  }

  getInsertValue(id: number | string, recover = true): string {
    return this.answer(this.inserts[id] ?? '0', recover)
  }

  /** Combat power: the worth of the base attributes, and shares of it for special ratings. */
  getPower(decimals?: number, recover = true): string {
    const { baseSlots, worth, specials } = attributeTable()
    const parts: Values = []
    let power = Big.ZERO
    for (const slot of baseSlots) {
      const part = this.baseAt(slot).times(worth[slot])
      parts[slot] = part
      power = power.plus(part)
    }
    for (const special of specials) {
      const value = this.valueAt(special.slot)
      if (!value.isZero()) {
        power = power.plus(value.times(parts[special.reference]).times(special.worth))
      }
    }
    return this.answer(power.toFixed(decimals), recover)
  }

  /** The original stays in use. */
  override clone(): AttributesVO {
    return AttributesVO.create(this, 0, false)
  }

  /** Gives the set back to the pool, unless it is pinned. */
  recover(): void {
    if (this.recoverable && !this.inPool) {
      this.reset()
      this.debugName = ''
      this.inPool = true
      AttributesVO.pool.push(this)
    }
  }

  /** False pins the set: reads no longer give it back. */
  setRecoverable(recoverable: boolean): this {
    this.recoverable = recoverable
    return this
  }

  /** Lets these ids be listed although they are 0. @public */
  fillAttrs(ids: readonly (number | string)[] | AttributeMap): this {
    const { slots } = attributeTable()
    for (const id of Array.isArray(ids) ? ids : Object.keys(ids)) {
      const slot = slots[id]
      if (slot !== undefined) {
        this.meta[slot] ??= Big.ZERO
      }
    }
    return this
  }

  reset(): this {
    this.tag = Source.None
    this.meta = []
    this.extra = []
    this.hasExtra = false
    this.inserts = Object.create(null)
    this.table = Object.create(null)
    return this
  }

  openDebug(on: boolean, name?: string): this {
    this.debugName = on ? (name ?? this.uuid) : ''
    return this
  }

  debug(...parts: readonly unknown[]): void {
    const shown = parts.map((part) => (part instanceof AttributesVO ? part.toJSON(true, false, false) : part))
    log.custom.info(`Attrs.${this.debugName} =>`, ...shown)
  }

  private trace(...parts: readonly unknown[]): this {
    if (this.debugName) {
      this.debug(...parts)
      this.debug('Total =>', this)
    }
    return this
  }

  private answer<T>(result: T, recover: boolean): T {
    if (recover) {
      this.recover()
    }
    return result
  }

  private read(recover: boolean, asText: boolean, fill: (put: (id: number | string, value: Big) => void) => void) {
    const result: { [id: string]: string | number } = forIds(Object.create(null))
    fill((id, value) => {
      result[id] = asText ? String(value) : value.toNumber()
    })
    return this.answer(result as AttributeTexts | AttributeNumbers, recover)
  }

  private eachOwn(all: boolean, visit: (slot: number, id: number) => void): void {
    const { ids } = attributeTable()
    for (let slot = 0; slot < ids.length; slot++) {
      if (all || this.meta[slot] || this.extra[slot]) {
        visit(slot, ids[slot] as number)
      }
    }
  }

  private valueAt(slot: number): Big {
    const value = this.meta[slot] ?? Big.ZERO
    const attached = this.hasExtra ? this.extra[slot] : undefined
    return attached ? value.plus(attached) : value
  }

  private baseAt(slot: number): Big {
    const { twins } = attributeTable()
    const value = this.meta[slot] ?? Big.ZERO
    const boost = this.meta[twins[slot] as number]
    const boosted = boost ? boost.plus(1).times(value) : value
    const attached = this.extra[slot]
    return attached ? boosted.plus(attached) : boosted
  }
}
