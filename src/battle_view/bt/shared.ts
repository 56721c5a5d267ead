/**
 * Defines the variables through which the nodes of a tree exchange values. The builder makes one
 * by its type name from `sharedClasses` and hands the same object to several nodes, so what one
 * writes to `value` the others read. Most types differ from SharedVar only in name and value type;
 * the boolean and number ones also bring a starting value.
 */
let made = 0

/** A value that several nodes of a tree hold together. */
export class SharedVar<T = unknown> {
  /**
   * One counter serves all types, so the number alone is unique: SharedBoolean1 may be followed by
   * SharedNumber2.
   */
  readonly uuid = `${this.constructor.name}${++made}`
  name = ''
  value: T
  /** the node that has set this resets the value when it ends */
  endclear = false

  constructor(value?: T) {
    this.value = value as T
  }

  reset(): void {
    // A variable made without a value holds undefined, but after a reset it holds null.
    this.value = null as T
  }

  onEnd(): void {
    if (this.endclear) {
      this.reset()
    }
  }
}

export class SharedBoolean extends SharedVar<boolean> {
  /**
   * Declared without a def, a flag therefore begins as true.
   */
  constructor(value = true) {
    super(value)
  }
}
export class SharedNumber extends SharedVar<number> {
  constructor(value = 0) {
    super(value)
  }

  /**
   * Keeps the value a number after a reset, where the base class would leave null.
   */
  override reset(): void {
    this.value = 0
  }
}
/**
 * Includes undefined because the builder calls the constructors without a value.
 */
type List<T> = T[] | undefined
export class SharedBooleanArray extends SharedVar<List<boolean>> {}
export class SharedNumberArray extends SharedVar<List<number>> {}
export class SharedString extends SharedVar<string | undefined> {}
export class SharedStringArray extends SharedVar<List<string>> {}
export class ShareFightSence extends SharedVar {}
export class SharedNode extends SharedVar {}
export class SharedNodeArrary extends SharedVar<List<unknown>> {}
export class SharedComponent extends SharedVar {}
export class SharedComponentArrary extends SharedVar<List<unknown>> {}
export class SharedVec2 extends SharedVar {}
export class SharedVec2Arrary extends SharedVar<List<unknown>> {}
export class SharedVec3 extends SharedVar {}
export class SharedVec3Arrary extends SharedVar<List<unknown>> {}
/** @public */
export class SharedColor extends SharedVar {}
/** @public */
export class SharedColorArrary extends SharedVar<List<unknown>> {}
/** @public */
export class SharedCollider extends SharedVar {}
/** @public */
export class SharedColliderArrary extends SharedVar<List<unknown>> {}
/** @public */
export class SharedEvent extends SharedVar {}

/** Types that a document can declare. */
// biome-ignore lint/suspicious/noExplicitAny: each type holds values of its own
export const sharedClasses: { readonly [type: string]: (new () => SharedVar<any>) | undefined } = {
  SharedBoolean,
  SharedBooleanArray,
  SharedNumber,
  SharedNumberArray,
  SharedString,
  SharedStringArray,
  ShareFightSence,
  SharedNode,
  SharedNodeArrary,
  SharedComponent,
  SharedComponentArrary,
  SharedVec2,
  SharedVec2Arrary,
  SharedVec3,
  SharedVec3Arrary,
}
