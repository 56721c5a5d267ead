/*
 * Small operations on objects and types.
 */

// biome-ignore lint/suspicious/noExplicitAny: any record
type AnyRecord = { [key: string]: any }
// biome-ignore lint/suspicious/noExplicitAny: any class, abstract or not
type AnyClass = abstract new (...args: any[]) => unknown

export function isValid<T>(value: T): value is NonNullable<T> {
  return value !== null && value !== undefined
}

/** A deep copy: nothing of the result is shared with the value. Objects keep their class. */
export function copyData<T>(value: T): T {
  return copy(value, new Map()) as T
}

function copy(value: unknown, done: Map<object, unknown>): unknown {
  if (typeof value !== 'object' || value === null) {
    return value
  }
  const known = done.get(value)
  if (known) {
    return known
  }
  if (value instanceof Map || value instanceof Set || value instanceof Date || ArrayBuffer.isView(value)) {
    return structuredClone(value)
  }
  const result: AnyRecord = Array.isArray(value) ? new Array(value.length) : Object.create(Object.getPrototypeOf(value))
  done.set(value, result)
  for (const key of Object.keys(value)) {
    result[key] = copy((value as AnyRecord)[key], done)
  }
  return result
}

/** Copies the own fields of each source onto the target; later sources win. */
export function assign<T extends object>(target: T, ...sources: readonly (object | null | undefined)[]): T {
  return Object.assign(target, ...sources)
}

/** @public */
export function clearMap<T extends object>(map: T): T {
  for (const key of Object.keys(map)) {
    delete (map as AnyRecord)[key]
  }
  return map
}

/** Records by their key field, or the values of one field by another; plain elements by themselves. */
export function arrayToMap(list: readonly unknown[], keyField = 'key', valueField?: string): AnyRecord {
  const map: AnyRecord = Object.create(null)
  const records = typeof list[0] === 'object' && list[0] !== null
  for (const element of list) {
    if (valueField) {
      map[(element as AnyRecord)[keyField]] = (element as AnyRecord)[valueField]
    } else {
      map[records ? (element as AnyRecord)[keyField] : (element as string)] = element
    }
  }
  return map
}

/** @public */
export function mapToArray<T>(map: { readonly [key: string]: T } | readonly T[]): T[] {
  return Object.values(map)
}

/** The value under the key first, then the others; nothing when the key is absent. */
export function mapToArrayWithExtract<T>(map: { readonly [key: string]: T }, key: string | number): T[] {
  if (!Object.hasOwn(map, key)) {
    return []
  }
  const others = Object.keys(map).filter((other) => other !== String(key))
  return [map[key] as T, ...others.map((other) => map[other] as T)]
}

export function getClassName(type: { name?: string; constructor?: { name: string } }): string {
  return type.name || type.constructor?.name || ''
}

const isClass = (value: unknown): value is AnyClass => typeof value === 'function'

/** Whether one argument is an instance of the other, a class. */
export function isTypeOf(a: unknown, b: unknown): boolean {
  return (isClass(b) && a instanceof b) || (isClass(a) && b instanceof a)
}

/** The same, but instances of derived classes don't count. */
export function isStrictTypeOf(a: unknown, b: unknown): boolean {
  const exact = (value: unknown, type: unknown) => isValid(value) && isClass(type) && value.constructor === type
  return exact(a, b) || exact(b, a)
}
