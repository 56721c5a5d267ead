/*
 * Registers the auction with the app and declares its types there. Views are loaded by import
 * functions when they are needed, while model and proxy are given as functions that return the
 * class. The module declaration below lets the compiler check view names, their data and the
 * config tables, so a new view belongs in both places.
 */
import type { Message } from '../../../proto'
import type { ItemPair, Single } from '../../app/cfg/rows'
import { feature, LayerType } from '../../app/registry'
import { AuctionModel } from './AuctionModel'
import { AuctionProxy } from './AuctionProxy'
import type { AuctionQuestion } from './windows'

/**
 * Four views share this import, so their classes are loaded together.
 */
const windows = () => import('./windows')

export default feature({
  name: 'auction',
  views: {
    AuctionPage: { id: 2170, layer: LayerType.UI, load: () => import('./AuctionPage') },
    AuctionAlertWin: { id: 2171, hide_below: 0, load: windows },
    AuctionFailWin: { id: 2172, hide_below: 0, load: windows },
    AuctionLogWin: { id: 2173, hide_below: 0, load: windows },
    AuctionMyWin: { id: 2174, hide_below: 0, load: windows },
  },
  otherModels: [() => AuctionModel],
  proxies: { auction: () => AuctionProxy },
})

export interface CommodityRow {
  readonly id: number
  readonly item: ItemPair
  /** currency and first price */
  readonly price: ItemPair
  /** share of the first price that each bid adds */
  readonly price_add: number
  /**
   * `offerOf` takes only the amount from this pair. The currency comes from `price`.
   */
  readonly fixed_price: ItemPair
  /**
   * Kind of goods, by which the page's tabs filter.
   */
  readonly classify: number
  readonly sort: number
}

declare module '../../app/registry' {
  interface Models {
    AuctionModel: AuctionModel
  }
  interface Proxies {
    auction: AuctionProxy
  }
  interface Views {
    AuctionPage: undefined
    AuctionAlertWin: AuctionQuestion
    AuctionFailWin: Message<'Res_Auction_Fail'>
    AuctionLogWin: undefined
    AuctionMyWin: undefined
  }
  interface GameEvents {}
  interface Tables {
    Auction: {
      Commodity: CommodityRow
      /** times of day as HHMMSS */
      Config: Single<{ readonly start_time: number; readonly end_time: number }>
      Log: { readonly id: number; readonly dec: string }
    }
  }
}
