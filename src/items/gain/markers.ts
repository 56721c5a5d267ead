/**
 * How the award window marks one thing: options of its value object. The first
 * ones are compared by identity.
 */
export const Options = {
  /** chips that a surplus partner has turned into */
  TransFragment: { transToFragment: true },
  NewPartner: { isNewPartner: true },
  /** shown and wished things of the draws */
  TreasureXy: { isTreasureXy: true },
  TreasureZb: { isTreasureZb: true },
  canbaoShow: { canbaoShow: true },
  canbaoWish: { canbaoWish: true },
  xunxianShow: { xunxianShow: true },
  xunxianWish: { xunxianWish: true },
  matrixShow: { matrixShow: true },
  matrixWish: { matrixWish: true },
  isTBBig: { isTBBig: true },
  /** the thing came that many times over */
  Juling: (mult: number) => ({ mult }),
} as const
