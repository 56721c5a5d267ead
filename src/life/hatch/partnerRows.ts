import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'

/** Partners as cells, in the order in which eggs value them. */
export const partnerRows = (codes: readonly number[] = []) =>
  GameUtils.createProps(codes.map((code) => [code, 1] as const))
    .sort((a, b) => models.CardModel.sortCardByHatch(a, b))
    .map((item) => item.carry({ HideCount: true }))
