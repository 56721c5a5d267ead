// Removes newer functions from the browser, so that it is like one of early 2020, which many apps still contain.

const LATER = {
  Object: 'hasOwn groupBy',
  Array: 'fromAsync',
  'Array.prototype': 'at findLast findLastIndex toReversed toSorted toSpliced with',
  'TypedArray.prototype': 'at findLast findLastIndex toReversed toSorted with',
  'String.prototype': 'at replaceAll isWellFormed toWellFormed',
  Promise: 'any withResolvers try',
  Map: 'groupBy',
  'Map.prototype': 'getOrInsert getOrInsertComputed',
  'Set.prototype': 'difference intersection isSubsetOf isSupersetOf isDisjointFrom symmetricDifference union',
  'Iterator.prototype': 'reduce toArray forEach some every find map filter take drop flatMap join includes',
  RegExp: 'escape',
  URL: 'canParse parse',
  AbortSignal: 'abort any timeout',
  'Element.prototype': 'replaceChildren checkVisibility getHTML setHTMLUnsafe getAnimations',
  'Crypto.prototype': 'randomUUID',
  'Uint8Array.prototype': 'toBase64 setFromBase64 toHex setFromHex',
  Uint8Array: 'fromBase64 fromHex',
  globalThis: 'structuredClone reportError scheduler WeakRef FinalizationRegistry Iterator',
} as const

/** Runs in the page before its own code. */
function forget(later: { readonly [owner: string]: string }): void {
  const scope = globalThis as unknown as Record<string, Record<string, unknown>>
  // The common parent of the typed arrays has no global name, so its prototype is reached through
  // that of Uint8Array.
  const typed = { prototype: Object.getPrototypeOf(Uint8Array.prototype) }
  // The order matters: globalThis comes last in the list and removes Iterator itself. Were it
  // first, Iterator.prototype could no longer be found and would keep its methods.
  for (const [owner, names] of Object.entries(later)) {
    // 'Array.prototype' gives 'Array' and 'prototype', while 'Promise' gives no inner part and
    // means the object itself.
    const [first = '', inner] = owner.split('.')
    // An owner that the browser lacks becomes an empty object, on which deleting does nothing.
    const base: Record<string, unknown> = { globalThis: scope, TypedArray: typed }[first] ?? scope[first] ?? {}
    const place = (inner === undefined ? base : (base[inner] ?? {})) as Record<string, unknown>
    for (const name of names.split(' ')) {
      delete place[name]
    }
  }
}

/**
 * The function travels as text, so it may use nothing from outside its body but its argument and
 * the page's globals. The helper __name is defined first, handing back what it gets, in case that
 * text calls it.
 */
export const oldPhone = `globalThis.__name = (named) => named; (${forget})(${JSON.stringify(LATER)})`
