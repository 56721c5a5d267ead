import { Handler } from '../../../app/Handler'
import type { Node } from '../../../engine'

/** a callback of a list */
export type Callback = Handler | ((...args: never[]) => unknown)

/** The new callback in the place of the old one, which is not run again. */
export function replaced(old: Handler | null, next: Callback | null | undefined): Handler | null {
  if (old !== null && old !== next) {
    old.recover()
  }
  return typeof next === 'function' ? Handler.create(null, next as () => unknown) : (next ?? null)
}

/** The argument of click listeners. */
export interface ClickRecord<T = unknown> {
  /** place of the cell among those that exist */
  vIndex: number
  index: number
  itemData: T
  itemNode: Node | null
}
