import { GameUtils } from '../../app/items/GameUtils'
import { EquipEnum } from '../../equipment/EquipEnum'
import type { EquipVO } from '../../equipment/EquipVO'
import { PartnerEquipItem } from '../../equipment/slots/PartnerEquipItem'
import type { Gear, SlotOptions } from '../../equipment/slots/slotKinds'
import { type BaseViewComp, uiidOf, XButton } from '../../ui'
import type { CardVO } from '../CardVO'

const { Index } = EquipEnum

const carrying = (piece: Gear | null, options: SlotOptions): Gear | null => piece?.carry(options) ?? null

/** In the order of the places: artifact, plaids, equipment, souls, relic. */
function gearOf(card: CardVO): (Gear | null)[] {
  return [
    card.getTreasured(true),
    ...EquipEnum.getAllSlots().map((slot) => carrying(card.getPlaid(slot, true), { btnVisible: true, showLock: true })),
    ...card.getEquips(),
    ...[Index.First, Index.Last].map((index) =>
      carrying(card.getSoul(index, true), { btnVisible: true, showTip: true }),
    ),
    card.getRelic(true),
  ]
}

export function drawEquipPage(view: BaseViewComp, card: CardVO, isShownOnly: boolean): void {
  for (const [at, piece] of gearOf(card).entries()) {
    view.get(`item${at + 1}`, PartnerEquipItem)?.setData(piece)
  }
  view.setShown('item12', GameUtils.checkOpenLimit(uiidOf('EquipRelicSelectedWin'), false))
  for (const name of ['btnEquipUp', 'btnEquipReset']) {
    view.setShown(name, !isShownOnly)
  }
  view.get('btnEquipUp', XButton)?.setBtnLabel(view.localized(canStrengthen(card) ? 'equip.qbqh' : 'equip.qbjj'))
}

/** Some piece can go on without a break, or none can grow any more. */
function canStrengthen(card: CardVO): boolean {
  const pieces = [...card.getEquips()].sort((a, b) => rankOf(a) - rankOf(b))
  const [lowest] = pieces
  return pieces.some((piece) => {
    const next = piece.getLvCfg(1)
    return !next || (piece.break_level === lowest?.break_level && piece.break_level === (next.break_limit ?? 0))
  })
}

const rankOf = (piece: EquipVO): number => 100 * piece.levelId + piece.break_level
