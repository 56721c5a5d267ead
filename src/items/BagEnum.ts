/** Kinds of items in the bag: `mark` of their rows. Those from 2001 are chips of collectibles. */
export const BAG_TYPE = {
  ITEM: 1000,
  COIN: 1001,
  CONSUMABLE: 1002,
  GIFT: 1003,
  SURFACE: 1004,
  PARTNER: 2001,
  BEAUTY: 2002,
  FAIRY: 2003,
  MATRIX: 2004,
  PRECIOUS: 2005,
} as const

export const BAG_TYPE_NAME: { readonly [mark: number]: string | undefined } = {
  [BAG_TYPE.COIN]: '货币',
  [BAG_TYPE.CONSUMABLE]: '消耗品',
  [BAG_TYPE.GIFT]: '礼包',
  [BAG_TYPE.SURFACE]: '外观',
  [BAG_TYPE.PARTNER]: '异兽',
  [BAG_TYPE.BEAUTY]: '神通',
  [BAG_TYPE.FAIRY]: '仙侣',
  [BAG_TYPE.MATRIX]: '法阵',
  [BAG_TYPE.PRECIOUS]: '珍宝',
}
/** @public */
export const BagEnum = { BAG_TYPE, BAG_TYPE_NAME } as const
