import { UIID } from '../app/registry'
import type { ViewCallbacks, ViewData } from '../app/services'
import { zq } from '../app/zq'

/** The UI id of a view that some feature brings; a name of its own while nobody does, so that the log tells it. */
export function uiidOf(view: string): number {
  return (UIID as { readonly [name: string]: number | undefined })[view] ?? (view as unknown as number)
}

/** Opens a view of a feature above by its name. */
export function openView(view: string, data?: ViewData, callbacks?: ViewCallbacks): void {
  zq.module.open(uiidOf(view), data, callbacks)
}
