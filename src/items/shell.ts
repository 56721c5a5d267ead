import { insideChanged, lookedInto } from '../app/reads'
import { log } from '../framework/log'
import type { PropVO } from './PropVO'

// biome-ignore lint/suspicious/noExplicitAny: constructors of value objects take their own records
type VOClass<T> = new (data?: any, owner?: any) => T
// biome-ignore lint/suspicious/noExplicitAny: any kind of thing can have a shell
type AnyVO = PropVO<any>

/** The members of a shell besides those of the thing that it shows. */
export interface Shell<T> {
  /** points it at another of the player's things; 0 empties it */
  setHost(code: number): this
  getHost(): T | null
}

/**
 * A class of read-only views on the player's things: a line-up has only the code, and the living object of that code answers
 * all questions.
 */
export function shellOf<T extends AnyVO>(Plain: VOClass<T>, find: (code: number) => T | null | undefined) {
  class ShellVO extends (Plain as VOClass<AnyVO>) {
    declare private hostCode: number

    constructor(code = 0, owner: unknown = null) {
      super({}, owner)
      this.hostCode = code
    }

    setHost(code: number): this {
      if (code !== this.hostCode) {
        this.hostCode = code
        insideChanged(this)
      }
      return this
    }

    getHost(): AnyVO | null {
      lookedInto(this)
      return (this.isInited && find(this.hostCode)) || null
    }

    // biome-ignore lint/suspicious/noExplicitAny: as the thing's own
    override getMeta(key: any): any {
      const host = this.getHost()
      return host ? host.getMeta(key) : super.getMeta(key)
    }

    override toJSON(): object {
      return this.getHost()?.toJSON() ?? super.toJSON()
    }

    override update(data?: object | null, keepOthers = false): this {
      if (this.isInited) {
        log.model.error(`${this.constructor.name}-Error => this vo cannot be updated`)
        return this
      }
      return super.update(data, keepOthers)
    }

    /** An object that can be changed, unlike the shell. */
    override getTemp(owner: unknown = this.getOwner()): this {
      return (this.getHost() ?? new Plain({}, owner)).getTemp(owner) as this
    }

    override clone(owner: unknown = this.getOwner()): this {
      return new (this.constructor as VOClass<this>)(this.hostCode, owner)
    }
  }
  return ShellVO as unknown as new (
    code?: number,
    owner?: unknown,
  ) => T & Shell<T>
}
