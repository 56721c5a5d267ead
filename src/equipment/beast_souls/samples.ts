import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import type { CardVO } from '../../partners/CardVO'
import type { Samples } from '../../samples'
import type { BeastSoulVO } from '../BeastSoulVO'

const worn = (): BeastSoulVO => models.CardModel.getWearedBeastSouls()[0] as BeastSoulVO
const wearer = (): CardVO => worn().owner as unknown as CardVO
const bare = (): CardVO =>
  models.CardModel.getAllCards().find((card) => card.getBeastSouls().every(({ isReal }) => !isReal)) as CardVO
const free = (): BeastSoulVO =>
  [...models.BagModel.getAllBeastSoulsInBag()].sort((a, b) => b.quality - a.quality)[0] as BeastSoulVO
/** an award whose attributes aren't rolled yet */
const promised = () => GameUtils.createOneProp([38051100, 1]) as unknown as BeastSoulVO

export const samples: Samples = {
  BeastSoulBagWin: () => [
    { vo: wearer(), part: 1 },
    { vo: bare(), part: 3 },
  ],
  BeastSoulReplaceWin: () => [{ vo: bare(), other: { itemBeastSoul: worn() } }],
  BeastSoulTipsWin: () => [worn(), free(), promised()],
  BeastSoulUpWin: () => [worn(), free()],
}
