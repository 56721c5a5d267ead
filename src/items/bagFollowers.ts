/*
 * Passes one changed item on to its listeners: `changed` is told the code first, then exactly one
 * of two events goes out, chosen by the row's `mark`.
 */
import type { Message } from '../../proto'
import type { PropRow } from '../app/cfg/rows'
import { changed } from '../app/reads'
import { GameEvent } from '../app/registry'
import { zq } from '../app/zq'
import { BAG_TYPE } from './BagEnum'
import type { ItemVO } from './ItemVO'

/** Tells the other features of a plain item that has changed. */
export function followBag(record: Message<'Res_Item_Info'>, item: ItemVO, { mark }: PropRow): void {
  changed(record.code)
  // Coins and consumables travel as the raw record, anything else as the ItemVO, so the two events
  // carry different payloads.
  if (mark === BAG_TYPE.COIN || mark === BAG_TYPE.CONSUMABLE) {
    zq.gms.dispatchEvent(GameEvent.BagMaterialUpdate, record)
  } else {
    zq.gms.dispatchEvent(GameEvent.BagItemUpdate, item)
  }
}
