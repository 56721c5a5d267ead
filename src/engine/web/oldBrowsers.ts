// Functions that the game uses and browsers from 2020 on lack: many apps still contain such browsers. Imported before
// everything else.

type List = ArrayLike<unknown>

/** of arrays, typed arrays and strings alike */
function at(this: List, index: number): unknown {
  // NaN, as from a missing index, becomes 0. With three items -1 gives place 2; with one item -2
  // gives place -1, where nothing is.
  const place = Math.trunc(index) || 0
  return this[place < 0 ? this.length + place : place]
}

function replaceAll(this: string, what: string | RegExp, by: string | ((...found: string[]) => string)): string {
  // Escaped, a dot in a text matches only a dot. `by` stays as it is, so `$&` still means the text
  // that was found.
  const pattern = typeof what === 'string' ? new RegExp(what.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'g') : what
  if (!pattern.flags.includes('g')) {
    throw new TypeError('replaceAll needs a pattern for all places')
  }
  return this.replace(pattern, by as string)
}

/**
 * A key whose value is undefined still has a descriptor; an inherited one has none here.
 */
const hasOwn = (owner: object, key: PropertyKey): boolean => Object.getOwnPropertyDescriptor(owner, key) !== undefined

function clone(value: unknown, done = new Map<unknown, unknown>()): unknown {
  if (typeof value !== 'object' || value === null || done.has(value)) {
    return done.get(value) ?? value
  }
  // Has to run before the contents are copied: a value that holds itself then finds its copy in
  // `done` instead of recursing without end.
  const keep = <T>(copy: T): T => {
    done.set(value, copy)
    return copy
  }
  if (value instanceof Date) {
    return keep(new Date(value))
  }
  if (value instanceof ArrayBuffer) {
    return keep(value.slice(0))
  }
  if (ArrayBuffer.isView(value)) {
    // The whole buffer is copied, once for all views that share it, so offset and length stay
    // valid: `subarray(1)` of three 16-bit numbers keeps offset 2 and length 2.
    const { buffer, byteOffset, length } = value as Uint8Array
    const Kind = value.constructor as Uint8ArrayConstructor
    return keep(new Kind(clone(buffer, done) as ArrayBuffer, byteOffset, length))
  }
  if (value instanceof Map) {
    const copy = keep(new Map())
    value.forEach((one, key) => void copy.set(clone(key, done), clone(one, done)))
    return copy
  }
  if (value instanceof Set) {
    const copy = keep(new Set())
    value.forEach((one) => void copy.add(clone(one, done)))
    return copy
  }
  const copy: Record<string, unknown> = keep(Array.isArray(value) ? new Array(value.length) : {})
  for (const [key, one] of Object.entries(value)) {
    copy[key] = clone(one, done)
  }
  return copy
}

/** in the usual form; pages without encryption lack it in new browsers, too */
function randomUUID(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  // Sets the version digit to 4; the next line limits the variant digit to 8, 9, a or b.
  bytes[6] = ((bytes[6] as number) & 0x0f) | 0x40
  bytes[8] = ((bytes[8] as number) & 0x3f) | 0x80
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}

/**
 * `clone` is wrapped so that a caller's second argument can't end up as `done`. Without `crypto`
 * the last entry lands on an object that nobody uses.
 */
export const standIns: readonly (readonly [owner: object, name: string, standIn: unknown])[] = [
  [Array.prototype, 'at', at],
  [String.prototype, 'at', at],
  [Object.getPrototypeOf(Uint8Array.prototype), 'at', at],
  [String.prototype, 'replaceAll', replaceAll],
  [Object, 'hasOwn', hasOwn],
  [globalThis, 'structuredClone', (value: unknown) => clone(value)],
  [globalThis.crypto ?? {}, 'randomUUID', randomUUID],
]

for (const [owner, name, value] of standIns) {
  // `in` finds inherited methods, too, so real ones stay. Defined this way, `at` doesn't turn up
  // in `for...in` loops over arrays.
  if (!(name in owner)) {
    Object.defineProperty(owner, name, { value, writable: true, configurable: true })
  }
}
