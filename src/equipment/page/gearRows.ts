import { GameUtils } from '../../app/items/GameUtils'
import { models, type ViewName } from '../../app/registry'
import type { CardVO } from '../../partners/CardVO'
import { TagKind } from '../../partners/widgets/tagEffect'
import { uiidOf } from '../../ui'

/** A row of the page; `name` is that of its node. The page skips rows that its layout lacks. */
export interface GearRow {
  readonly name: string
  /** data for the component of the row */
  readonly data: (card: CardVO) => unknown
  /** the row is shown while this view or function is open */
  readonly opens?: ViewName
  /** `TagKind` of the action that the row offers, for the hint while the row is out of sight */
  readonly hint?: (card: CardVO) => number
}

const { none, wear, soul, plaid } = TagKind

const isOpen = (view: ViewName): boolean => GameUtils.checkOpenLimit(uiidOf(view), false)

const soulRow = (name: string, index: number): GearRow => ({
  name,
  data: (card) => card.getSoul(index, true),
  hint: (card) => (isOpen('SoulWin') && isOpen('SoulForgePage') ? soulHint(card, index) : none),
})

function soulHint(card: CardVO, index: number): number {
  const { BagModel: bag } = models
  const worn = card.getSoul(index)
  if (worn ? bag.checkHasHigherSoulInBag(worn) : bag.checkHasSoulInBag()) {
    return wear
  }
  return worn && bag.checkSoulCanUp(worn) ? soul : none
}

function plaidHint(card: CardVO): number {
  const { CardModel } = models
  return CardModel.getPlaidRed(card, 1) ? wear : CardModel.getPlaidRed(card, 2) ? plaid : none
}

/** All rows from top to bottom. */
export const gearRows: readonly GearRow[] = [
  ...[1, 2, 3, 4].map((part) => ({ name: `item${part}`, data: (card: CardVO) => card.getEquip(part) })),
  { name: 'item5', data: (card) => card.getTreasured(true) },
  { name: 'item6', data: (card) => card.getRelic(true), opens: 'EquipRelicSelectedWin' },
  soulRow('item7', 1),
  // hidden until souls open, since the row of the first soul shows the condition
  { ...soulRow('item8', 2), opens: 'SoulWin' },
  { name: 'item9', data: (card) => card, hint: plaidHint },
  {
    name: 'item10',
    data: (card) => card,
    opens: 'BeastSoulUpWin',
    hint: ({ code }) => (models.CardModel.getBeastRed(code) ? wear : none),
  },
  { name: 'item11', data: (card) => card },
]

export const hasPlace = ({ opens }: GearRow): boolean => opens === undefined || isOpen(opens)
