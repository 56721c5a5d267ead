// biome-ignore lint/suspicious/noExplicitAny: whoever calls it knows the arguments
type Func = (...args: any[]) => unknown

/** A function with the object that it is called on. */
export class FuncPack {
  constructor(
    readonly func: Func,
    readonly context: unknown,
  ) {}

  static createHandler(func: Func, context: unknown): FuncPack {
    return new FuncPack(func, context)
  }
}
