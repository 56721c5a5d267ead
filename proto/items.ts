import { schema } from './schema'

export const items = schema(
  {
    /** a plain item; a count of 0 removes it from the bag */
    Res_Item_Info: { code: [1, 'int32'], count: [2, 'string'] },
    /** `index` only if the player chooses something: 0 is a choice, too */
    Req_Item_Use: { code: [1, 'int32'], count: [2, 'string'], index: [3, 'int32?'] },
    Req_Item_Compose: { code: [1, 'int32'] },
    Req_Item_Sell: { code: [1, 'int32'], count: [2, 'string'] },
    Req_Item_One_Key: { use_list: [1, 'Int_Int[]'] },
    /** the player lacks this item and looks for its sources */
    Req_No_Item: { item_id: [1, 'int32'] },
  },
  {
    useThing: [10501, 'Req_Item_Use'],
    composeThing: [10503, 'Req_Item_Compose'],
    sellThing: [10505, 'Req_Item_Sell'],
    exchangeSpareChips: [10506, 'Msg'],
    useThings: [10507, 'Req_Item_One_Key'],
    noteMissingThing: [13206, 'Req_No_Item'],
  },
  {
    thing: [30501, 'Res_Item_Info'],
  },
)

declare module './schema' {
  interface Parts {
    items: typeof items
  }
}
