import { UIID, type ViewName } from '../app/registry'
import type { ViewCallbacks, ViewData } from '../app/services'
import { zq } from '../app/zq'

/** The UI id of a view; the view's name if no feature has it, so that the log shows the name. */
export function uiidOf(view: ViewName): number {
  return (UIID as { readonly [name: string]: number | undefined })[view] ?? (view as unknown as number)
}

/** Entries of a table that is sorted by views. */
export const byView = <Value>(table: { readonly [view in ViewName]?: Value }): [ViewName, Value][] =>
  Object.entries(table) as [ViewName, Value][]

/** Opens a view of a feature above by its name. */
export function openView(view: ViewName, data?: ViewData, callbacks?: ViewCallbacks): void {
  zq.module.open(uiidOf(view), data, callbacks)
}
