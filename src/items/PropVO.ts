import { BaseVO } from '../app/BaseVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { CodeRow } from '../app/cfg/rows'
import { Quality } from '../app/items/GameEnum'
import { insideChanged, lookedInto } from '../app/reads'
import { log } from '../framework/log'
import { copyOf, type Template, templateOf } from './template'

export interface PropMeta {
  code: number
  /** decimal text in item lists */
  count: number | string
}

/** The types of a kind of item. */
export interface PropTypes {
  /** the record that the server keeps */
  meta: PropMeta
  /** the game table's row */
  cfg: CodeRow
  /** the owner: a partner, the hero, a line-up */
  owner: unknown
}

/** A record that fills an item: any part of it, or another item of the class. */
export type PropSource<T extends PropTypes> = { readonly [Key in keyof T['meta']]?: T['meta'][Key] | null } | PropVO<T>

/** class -> the first values of its records */
const templates = new Map<unknown, Template>()

/**
 * Base of everything that has an item code. The object stays the same while the server's records change it, so that references
 * to it see the new values. The constructor runs `init`, and with it all of a subclass's own set-up: fields of a subclass are
 * only declared, never initialised in the class body.
 */
export class PropVO<T extends PropTypes = PropTypes> extends BaseVO {
  declare protected meta: T['meta']
  declare protected holder: T['owner'] | null
  declare protected isInited: boolean
  declare private row: T['cfg'] | null

  constructor(data?: PropSource<T> | null, owner?: T['owner'] | null) {
    super()
    this.isInited = false
    this.row = null
    this.init(data, owner)
    this.isInited = true
  }

  init(data?: PropSource<T> | null, owner?: T['owner'] | null): void {
    this.meta = this.makeMeta()
    this.holder = owner ?? null
    this.update(data)
  }

  /** A record with every field that the object can take. */
  getMetaTemplet(): T['meta'] {
    return { code: 0, count: 0 }
  }

  private makeMeta(): T['meta'] {
    const template = templates.get(this.constructor) ?? templateOf(this.getMetaTemplet())
    templates.set(this.constructor, template)
    return copyOf(template) as T['meta']
  }

  /** Replaces all values by those of the record, or with `keepOthers` only those that the record has. */
  update(data?: PropSource<T> | null, keepOthers = false): this {
    const source = (data instanceof this.constructor ? (data as PropVO<T>).toJSON() : (data ?? {})) as object | null
    if (this.isInited && !keepOthers) {
      this.meta = this.makeMeta()
    }
    if (source) {
      this.take(source as { readonly [key: string]: unknown })
    } else {
      log.model.warn(`nil 不可作为 ${this.constructor.name} 的元数据!`)
    }
    insideChanged(this)
    return this
  }

  private take(source: { readonly [key: string]: unknown }): void {
    const meta = this.meta as unknown as { [key: string]: unknown }
    for (const key of Object.keys(source)) {
      if (!(key in meta)) {
        log.model.warn(`${key} 不存在于 ${this.constructor.name} 元数据中`)
      } else if (meta[key] !== null && meta[key] !== undefined) {
        meta[key] = source[key] ?? meta[key]
      }
    }
  }

  getMeta<Key extends keyof T['meta']>(key: Key): T['meta'][Key] {
    // a thing keeps its code
    if (key !== 'code') {
      lookedInto(this)
    }
    return this.meta[key]
  }

  getOwner(): T['owner'] | null {
    return this.holder
  }

  toJSON(): T['meta'] {
    lookedInto(this)
    return { ...this.meta }
  }

  /** The class's one object for trying things out, as a copy of this one; the next call overwrites it. */
  getTemp(owner: T['owner'] | null = this.getOwner()): this {
    const temp = (this.constructor as unknown as { getTemp(): PropVO<T> }).getTemp()
    temp.holder = owner
    return temp.update(this) as this
  }

  override clone(owner: T['owner'] | null = this.getOwner()): this {
    const copy = new (this.constructor as new (data: object, owner: T['owner'] | null) => this)({}, owner)
    return copy.update(this)
  }

  /** Itself when the game tables know its code, or when forced. */
  getValid(force = false): this | null {
    return force || this.cfg ? this : null
  }

  /** kind of the code, sub-kinds of items folded */
  get tag(): number {
    return CfgUtils.getCodeType(this.code)
  }

  get code(): number {
    return this.getMeta('code')
  }

  get count(): number {
    return Number(this.getMeta('count'))
  }

  /** code of the chips from which such a thing is composed */
  get chip(): number {
    return CfgUtils.transformPartnerIdToPropId(this.code)
  }

  get cfg(): T['cfg'] | null {
    const { code } = this
    if (!this.row || this.row.id !== code) {
      this.row = code > 0 ? this.findCfg(code) : null
    }
    return this.row
  }

  protected findCfg(code: number): T['cfg'] | null {
    return CfgUtils.getCfgByCode<T['cfg']>(code)
  }

  get icon(): string {
    return CfgUtils.getIconByCode(this.code)
  }

  get name(): string {
    return this.cfg?.name ?? ''
  }

  get quality(): number {
    return Quality.All
  }

  get owner(): T['owner'] | null {
    return this.getOwner()
  }
}
