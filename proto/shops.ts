/*
 * Requests to buy, refresh and set up automatic buying, and the server's messages about goods. The
 * fields of those messages are numbered from 3; the numbers identify them in the encoded bytes, so
 * both sides must keep them. `is_auto_buy` is a bool in the request but an int32 in the answer.
 */
import { schema } from './schema'

export const shops = schema(
  {
    Req_Shop_Buy: { shop_id: [1, 'int32'], goods_id: [2, 'int32'], num: [3, 'int32'] },
    Req_Shop_Refresh: { shop_id: [1, 'int32'] },
    /** the chosen goods, each with a 1 */
    Req_Shop_Choice: { goods_id: [1, 'Int_Int[]'], msg: [2, 'int32'] },
    Req_Shop_Auto_Run: { msg_id: [1, 'int32'] },
    Req_Shop_Auto: { is_auto_buy: [1, 'bool'] },
    Res_Shop_Goods: { goods: [3, 'Int_Int'] },
    Res_Shop_List: { goods_list: [3, 'Int_Int[]'] },
    Res_Shop_Reset: { reset_type: [3, 'int32'] },
    Res_Shops: { goods_lists: [3, 'Int_Int[]'], refresh_buy_times: [4, 'Int_Int[]'] },
    Res_Shop_Auto: { is_auto_buy: [3, 'int32'], goods_id: [4, 'int32[]'] },
  },
  {
    buyInShop: [10801, 'Req_Shop_Buy'],
    refreshShop: [10802, 'Req_Shop_Refresh'],
    saveAutoBuy: [10804, 'Req_Shop_Choice'],
    autoBuyNow: [10805, 'Req_Shop_Auto_Run'],
    toggleAutoBuy: [10806, 'Req_Shop_Auto'],
    saveShopReminders: [10807, 'Req_Shop_Choice'],
  },
  {
    shopGoods: [30801, 'Res_Shop_Goods'],
    shopList: [30802, 'Res_Shop_List'],
    shopReset: [30803, 'Res_Shop_Reset'],
    shops: [30804, 'Res_Shops'],
    autoBuy: [30805, 'Res_Shop_Auto'],
  },
)

/**
 * This is for the compiler alone and vanishes at run time; the protocol works from the `shops`
 * object itself.
 */
declare module './schema' {
  interface Parts {
    shops: typeof shops
  }
}
