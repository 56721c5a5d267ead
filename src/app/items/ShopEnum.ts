import type { GoodsRow } from '../cfg/rows'

/** Shops that features open or read by their ids. */
export const ShopEnum = {
  ID: {
    /** the shop of the fairyland: 仙途阁 */
    Pavilion: 910,
    Common: 9002,
    Shenqi: 9003,
    Ruins: 9004,
    Shentong: 9005,
    PeakDuel: 9006,
    Realms: 9007,
    Xianlv: 9008,
    NineTrials: 9009,
    Xianlin: 9010,
    Fairyland: 9011,
    Huajin: 9012,
    Divinity: 9013,
    ZiroDuv: 9014,
    Welfare: 9016,
    Competitive: 9017,
    Curios: 9018,
    Wardrobe: 9019,
    Dice: 9100,
    /** the wandering merchant: the server chooses what he sells */
    Yunyou: 9800,
  },
  /** top tabs of the shop window */
  shopType: { yunyou: 0, jifen: 1, jinji: 2, huodong: 3, heaven: 4 },
} as const

/** How often these goods can be bought until the player has enough of the item; only points of passes have such an end. */
export const neededOf = ({ enough = Number.POSITIVE_INFINITY, number = 1 }: GoodsRow, held: number): number =>
  Math.max(0, Math.ceil((enough - held) / number))

/** goods are numbered within their shop */
const GOODS = 1000
export const shopOf = (goodsId: number): number => Math.floor(goodsId / GOODS)
