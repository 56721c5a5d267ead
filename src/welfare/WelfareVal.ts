/** Keys of `WelfareModel`, and ids of the cards with privileges. A card has the same id as its charge. */
export const WelfareVal = {
  /** keys of the values about days on which the player recharged */
  Keys: { accRechargeDay: 101, accRechargeState: 103, accRechargeType: 104, accRechargeTime: 105 },
  _default: { 101: 0, 103: 0, 104: 0, 105: 0 },
  ActId: { fulicard: 210101, zhoucard: 210102, yuecard: 210103, zhongshencard: 210104 },
} as const

/** Charges of the daily deals: a free gift, three packs, and all three packs together. */
export const Deal = { free: 210401, single: [210403, 210404, 210405], all: 210499 } as {
  readonly free: number
  readonly single: readonly number[]
  readonly all: number
}

/** the lifelong card whose holder needn't watch ads */
export const AD_FREE_CARD = 210110
/** the card for treasure hunts */
export const TREASURE_CARD = 210105
/** the card for the wish tree */
export const TREE_CARD = 210106

const { zhoucard, yuecard } = WelfareVal.ActId
/** card -> days until it ends; cards that aren't listed last for ever */
export const CARD_DAYS: { readonly [id: number]: number } = {
  [zhoucard]: 7,
  [yuecard]: 30,
  [TREE_CARD]: 30,
  [TREASURE_CARD]: 30,
}

/** States of a card in the server's messages: its daily award waits, or its time is over. */
export const CardState = { waits: 1, ended: 3 } as const
/** days between two extra awards of a lifelong card */
export const CARD_CYCLE = 7

/** Ways to get a gift of the ads' page: for a ticket, or after an ad. */
export const AdGift = { ticket: 1, watched: 2 } as const

/** Tabs of the welfare page. */
export const WelfareEnum = {
  ID: {
    WeekGiftView: 1,
    AccRechargeView: 2,
    DaySignView: 3,
    DayIndulgenceView: 4,
    BuyShopView: 5,
    RechargeView: 6,
    BuyVipView: 7,
    ActDaBiaoView: 9,
    FuYuanView: 10,
    SVIPShopView: 11,
    XianShiGiftView: 12,
  },
} as const
