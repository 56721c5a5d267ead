// biome-ignore lint/suspicious/noExplicitAny: a callback takes what its caller and its preset arguments give
type Callback = (...args: any[]) => any

/** A callback bound to its target, with preset arguments; used wherever a callback crosses modules. */
export class Handler {
  private target: unknown = null
  private callback: Callback | null = null
  private once = false
  /** preset arguments; may be replaced after creation */
  args: readonly unknown[] = []

  static create(target: unknown, callback: Callback, args?: readonly unknown[] | null, once = false): Handler {
    return new Handler().setTo(target, callback, args, once)
  }

  setTo(target: unknown, callback: Callback | null, args?: readonly unknown[] | null, once = false): this {
    this.target = target
    this.callback = callback
    this.args = args ?? []
    this.once = once
    return this
  }

  run(): unknown {
    return this.call(this.args)
  }

  /** Adds the value to the preset arguments; a list is spread. */
  runWith(value: unknown): unknown {
    return this.call(Array.isArray(value) ? [...this.args, ...value] : [...this.args, value])
  }

  clear(): void {
    this.setTo(null, null)
  }

  /**
   * Ends this callback. It is not kept for reuse: an owner that gives it back
   * late, or twice, would otherwise end the callback of its next owner.
   */
  recover(): void {
    this.clear()
  }

  private call(args: readonly unknown[]): unknown {
    const { callback, target } = this
    if (!callback) {
      return undefined
    }
    if (this.once) {
      this.clear()
    }
    return callback.apply(target, [...args])
  }
}
