/*
 * Registers the sales events with their models, views and windows. Models are imported at once,
 * while views load on demand.
 */
import { YunType } from '../../app/events/YunyingConst'
import { feature } from '../../app/registry'
import { CaiLiaoTeHuiModel } from './CaiLiaoTeHuiModel'
import type { Chosen, PlaceData } from './CaiLiaoTeHuiView'
import { CashFundModel } from './CashFundModel'
import { ExChangeShopModel } from './ExChangeShopModel'
import type { ExchangeData } from './ExchangeCount'

/**
 * Each loader serves both an event view and a window, because the two live in the same module.
 */
const materials = () => import('./CaiLiaoTeHuiView')
const exchange = () => import('./ExChangeShopView')

export default feature({
  name: 'saleEvents',
  gui: 'yunying',
  views: {
    CaiLiaoChooseWin: { id: 2180, hide_below: 0, load: materials },
    ExChangeShopBuyWin: { id: 2181, hide_below: 0, load: exchange },
  },
  events: {
    [YunType.CashFund]: { model: () => CashFundModel, views: { CashFundView: () => import('./CashFundView') } },
    [YunType.CaiLiaoTH]: { model: () => CaiLiaoTeHuiModel, views: { CaiLiaoTeHuiView: materials } },
    [YunType.ExChangeShop]: { model: () => ExChangeShopModel, views: { ExChangeShopView: exchange } },
  },
})

/**
 * Merging into the registry's interfaces types the data that these windows and the ChooseItem
 * event carry.
 */
declare module '../../app/registry' {
  interface Views {
    CaiLiaoChooseWin: PlaceData
    ExChangeShopBuyWin: ExchangeData
  }
  interface GameEvents {
    ChooseItem: Chosen
  }
}
