import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { refundOfPiece } from '../../../equipment/rules'
import type { CardVO } from '../../CardVO'
import { refundOfGod, refundOfLevels, refundOfSage } from '../../rules'

const tables = () => zq.cfg.get('Partner')
const sageRefund = ({ refining_level }: CardVO): readonly ItemPair[] => refundOfSage(tables(), refining_level)
const godRefund = ({ code, god_level }: CardVO): readonly ItemPair[] => refundOfGod(tables(), code, god_level)

/** The refund for its sage stages, and with `withGods` also for its god stages. */
export const stageRefund = (card: CardVO, withGods: boolean): ItemPair[] =>
  GameUtils.combineItems(sageRefund(card), withGods ? godRefund(card) : undefined)

/** The refund for everything but its stars. */
export const fullRefund = (card: CardVO): ItemPair[] =>
  GameUtils.combineItems(
    refundOfLevels(tables(), card),
    ...card.getEquips().map((piece) => refundOfPiece(zq.cfg.get('Equip'), piece)),
    sageRefund(card),
    godRefund(card),
  )
