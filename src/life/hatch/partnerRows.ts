import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'

/** Gives partners as cells, in the order of their value for hatching. */
export const partnerRows = (codes: readonly number[] = []) =>
  GameUtils.createProps(codes.map((code) => [code, 1] as const))
    .sort((a, b) => models.CardModel.sortCardByHatch(a, b))
    .map((item) => item.carry({ HideCount: true }))
