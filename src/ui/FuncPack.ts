// biome-ignore lint/suspicious/noExplicitAny: only the caller knows the types of the arguments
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
