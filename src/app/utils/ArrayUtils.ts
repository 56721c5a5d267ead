// Part of the toolbox: nothing in the game uses it.
import { ListPool } from './collections/pools'
import { RandomUtils } from './RandomUtils'

// biome-ignore lint/suspicious/noExplicitAny: records are compared by the fields that the caller names
type AnyRecord = { readonly [field: string]: any }

/** Numbers and their texts are equal. */
// biome-ignore lint/suspicious/noDoubleEquals: ids come as numbers and as texts
const same = (a: unknown, b: unknown): boolean => a == b

export class ArrayUtils {
  /** Sorts in place by (field, direction) pairs; direction 0 is ascending, any other descending. @public */
  static sortCustom<T extends object>(list: T[], ...rules: readonly (string | number)[]): T[] {
    return list.sort((a, b) => {
      for (let at = 0; at < rules.length; at += 2) {
        const one = (a as AnyRecord)[rules[at] as string]
        const other = (b as AnyRecord)[rules[at] as string]
        if (!same(one, other)) {
          const difference = Number(one) - Number(other)
          return rules[at + 1] === 0 ? difference : -difference
        }
      }
      return 0
    })
  }

  /** @public */
  static objectToArray<T>(object: { readonly [key: string]: T } | null | undefined): T[] {
    return object && (object as { isValid?: unknown }).isValid !== false ? Object.values(object) : []
  }

  /** @public */
  static lastItem<T>(list: readonly T[]): T | undefined {
    return list[list.length - 1]
  }

  static randomItem<T>(list: readonly T[]): T {
    return list[RandomUtils.randint(0, list.length - 1)] as T
  }

  /** A pooled list with that many distinct elements; the given list must hold as many. @public */
  static randomItems<T>(poolKey: string, list: readonly T[], count: number): T[] {
    const drawn = ListPool.obtain<T>(poolKey)
    while (drawn.length < count) {
      const item = ArrayUtils.randomItem(list)
      if (!drawn.includes(item)) {
        drawn.push(item)
      }
    }
    return drawn
  }

  /** @public */
  static bubbleSort<T>(list: T[]): T[] {
    for (let end = list.length - 1, swapped = true; swapped; end--) {
      swapped = false
      for (let at = 0; at < end; at++) {
        if ((list[at + 1] as T) < (list[at] as T)) {
          ArrayUtils.swap(list, at, at + 1)
          swapped = true
        }
      }
    }
    return list
  }

  /** @public */
  static insertionSort<T>(list: T[]): T[] {
    for (let next = 1; next < list.length; next++) {
      const element = list[next] as T
      let at = next
      for (; at > 0 && element < (list[at - 1] as T); at--) {
        list[at] = list[at - 1] as T
      }
      list[at] = element
    }
    return list
  }

  /** -1 when the ascending list lacks the value. @public */
  static binarySearch(list: readonly number[], value: number): number {
    let low = 0
    let high = list.length
    while (low < high) {
      const middle = (low + high) >> 1
      if ((list[middle] as number) < value) {
        low = middle + 1
      } else {
        high = middle
      }
    }
    return list[low] === value ? low : -1
  }

  /** null, not -1, when there is none. @public */
  static findElementIndex(list: readonly unknown[], value: unknown): number | null {
    const at = list.findIndex((element) => same(element, value))
    return at < 0 ? null : at
  }

  /** @public */
  static getMaxElementIndex<T>(list: readonly T[]): number {
    return list.reduce((best, element, at) => (element > (list[best] as T) ? at : best), 0)
  }

  /** @public */
  static getMinElementIndex<T>(list: readonly T[]): number {
    return list.reduce((best, element, at) => (element < (list[best] as T) ? at : best), 0)
  }

  static getUniqueAry<T>(list: readonly T[]): T[] {
    return [...new Set(list)]
  }

  /** The values that only one of the lists holds; they are compared by their text. @public */
  static getDifferAry<T>(a: readonly T[], b: readonly T[]): T[] {
    const texts = [new Set(a.map(String)), new Set(b.map(String))] as const
    const only = (list: readonly T[], others: ReadonlySet<string>) => list.filter((one) => !others.has(String(one)))
    return ArrayUtils.getUniqueAry([...only(a, texts[1]), ...only(b, texts[0])])
  }

  static swap(list: unknown[], i: number, j: number): void {
    const element = list[i]
    list[i] = list[j]
    list[j] = element
  }

  static clearList(list: unknown[] | null | undefined): void {
    if (list) {
      list.length = 0
    }
  }

  /** @public */
  static cloneList<T>(list: readonly T[] | null | undefined): T[] | null {
    return list ? [...list] : null
  }

  static equals(a: readonly unknown[], b: readonly unknown[]): boolean {
    return a === b || (a.length === b.length && a.every((element, at) => same(element, b[at])))
  }

  static insert<T>(list: T[] | null | undefined, index: number, element: T): T | null {
    if (!list) {
      return null
    }
    list.splice(Math.min(Math.max(index, 0), list.length), 0, element)
    return element
  }

  static shuffle<T>(list: T[]): T[] {
    for (let at = list.length - 1; at > 0; at--) {
      ArrayUtils.swap(list, at, RandomUtils.randint(0, at))
    }
    return list
  }
}
