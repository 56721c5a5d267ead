import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'

/** `[code, count]`, `{ key, value }`, or an item as it is */
export type Award = ItemObject | readonly [number, number] | { key: number; value: number }

/** An award of the fight, for an item cell. */
export function itemOf(award: Award): ItemObject {
  if (Array.isArray(award)) {
    return GameUtils.createOneProp({ code: award[0], count: award[1] }, 2) as ItemObject
  }
  if ('key' in (award as object) && 'value' in (award as object)) {
    const { key, value } = award as { key: number; value: number }
    return GameUtils.createOneProp({ code: key, count: value }, 2) as ItemObject
  }
  return award as ItemObject
}
