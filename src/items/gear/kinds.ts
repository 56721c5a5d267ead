import { SystemType } from '../../app/items/GameEnum'
import type { BeastSoulVO } from '../../equipment/BeastSoulVO'
import type { FlameVO } from '../../equipment/FlameVO'
import type { PlaidVO } from '../../equipment/PlaidVO'
import type { SoulVO } from '../../equipment/SoulVO'
import type { RelicVO } from '../../treasures/RelicVO'
import type { SpiritVO } from '../../treasures/SpiritVO'
import type { TreasuredVO } from '../../treasures/TreasuredVO'
import type { ItemVO } from '../ItemVO'

/** kind of things that the bag holds -> their class */
export interface Held {
  200: ItemVO
  320: TreasuredVO
  340: PlaidVO
  350: SoulVO
  351: FlameVO
  360: RelicVO
  370: SpiritVO
  380: BeastSoulVO
}
export type HeldKind = keyof Held

/** Each of them is one thing in the bag: no more than that come at once, so that it doesn't burst. */
export const MOST_PIECES = 1000

/** Which field tells a piece from all others, and which one goes into its item code. */
export type Fields = readonly [offset?: 'star' | 'level' | 'code', uid?: string]

export const FIELDS: { readonly [Kind in HeldKind]: Fields } = {
  [SystemType.Item]: [],
  [SystemType.Treasured]: ['star', 'equipment_id'],
  [SystemType.Relic]: ['star', 'relic_id'],
  [SystemType.Spirit]: ['level', 'spirit_id'],
  [SystemType.Plaid]: ['level', 'plaid_id'],
  [SystemType.Soul]: ['star', 'soul_id'],
  [SystemType.Flame]: ['code', 'uid'],
  [SystemType.beast]: ['code', 'uid'],
}
