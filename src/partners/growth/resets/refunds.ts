import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import type { CardVO } from '../../CardVO'

type Items = readonly ItemPair[] | undefined

const sageRefund = (card: CardVO): Items => (card.refining_level > 0 ? card.getRefiningCfg()?.reset_cost : undefined)

function godRefund(card: CardVO): Items {
  const column = zq.cfg.get('Partner').get('Config').god_reset_group?.[card.code] ?? 'reset_cost'
  return card.god_level > 0 ? card.getGodCfg()?.[column] : undefined
}

/** The refund for its sage stages, and with `withGods` also for its god stages. */
export const stageRefund = (card: CardVO, withGods: boolean): ItemPair[] =>
  GameUtils.combineItems(sageRefund(card), withGods ? godRefund(card) : undefined)

/** The refund for everything but its stars. */
export function fullRefund(card: CardVO): ItemPair[] {
  const pieces = card
    .getEquips()
    .flatMap((piece) => [piece.getLvCfg()?.reborn_upgrade_cost, piece.getBreakLvCfg()?.reborn_break_cost])
  return GameUtils.combineItems(
    card.getLevelCfg()?.reborn_upgrade_cost,
    card.getBreakLevelCfg()?.reborn_break_cost,
    ...pieces,
    sageRefund(card),
    godRefund(card),
  )
}
