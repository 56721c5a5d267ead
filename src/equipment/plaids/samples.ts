/*
 * Supplies the data with which each stone window can be opened, taken from the player's own cards
 * and bag. The helpers are functions, so the models are read when a sample is requested and not on
 * import. They need a player with a worn stone, a second partner and a loose stone ready to forge.
 */
import { models } from '../../app/registry'
import type { CardVO } from '../../partners/CardVO'
import type { Samples } from '../../samples'
import type { PlaidVO } from '../PlaidVO'

const worn = (): PlaidVO[] => models.CardModel.getWearedPlaids()
const loose = (): PlaidVO[] => [1, 2, 3, 4].flatMap((slot) => models.BagModel.getPlaidsInBagBySlot(slot))
const wearer = (): CardVO => worn()[0]?.owner as unknown as CardVO
const other = (): CardVO => models.CardModel.getAllCards().find((card) => card !== wearer()) as CardVO
/** a stone that can be forged now */
const ripe = (): PlaidVO => loose().find((plaid) => models.BagModel.checkPlaidCanUp(plaid)) as PlaidVO
/**
 * Level 10 is set on a clone, not on the stone that `ripe` found.
 */
const full = (): PlaidVO => ripe().clone().update({ level: 10 }, true)

export const samples: Samples = {
  PlaidBagWin: () => [
    { vo: wearer(), other: { type: 1 } },
    { vo: other(), other: { type: 2 } },
  ],
  PlaidReplaceWin: () => [{ vo: other(), other: { itemPlaid: worn()[0] as PlaidVO } }],
  PlaidForgeWin: () => [ripe(), worn()[0] as PlaidVO, full()],
  PlaidSelectedWin: () => [{ cur: ripe(), selected: null }],
  EquipPlaidTipsWin: () => [worn()[0] as PlaidVO, ripe()],
}
