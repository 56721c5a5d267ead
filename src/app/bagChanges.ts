import { GmsMgr } from './GmsMgr'

/** The bag tells of coins and consumables by one of them, and of all else by the other. */
export const BAG_EVENTS = ['BagMaterialUpdate', 'BagItemUpdate'] as const
export type BagListener = (event: string, thing: { readonly code: number }) => void

/** Calls the listener when any of the player's things changes. Views have a method of this name. */
export function onBagChange(listener: BagListener, owner: unknown): void {
  for (const event of BAG_EVENTS) {
    if (!GmsMgr.has(event, listener, owner)) {
      GmsMgr.on(event, listener, owner)
    }
  }
}
