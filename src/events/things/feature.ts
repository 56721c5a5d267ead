/*
 * Registers the events of this folder, each with its model and views under its event type, plus
 * one window that stands outside the events. Model classes are imported directly, while views sit
 * behind import functions and load when those are called.
 */
import { YunType } from '../../app/events/YunyingConst'
import { feature } from '../../app/registry'
import { Yunying57Model } from './boat/Yunying57Model'
import type { BoatData } from './boat/Yunying57SelectedCostWin'
import { Yunying37Model } from './exchange/Yunying37Model'
import { Yunying58model } from './exchange/Yunying58model'
import { Yunying59model } from './spent/Yunying59model'

/**
 * Shared by two views, so the one module must export both Yunying37View and
 * WeekExChangeShopBuyWin.
 */
const weekShop = () => import('./exchange/Yunying37View')

export default feature({
  name: 'thingEvents',
  gui: 'yunying',
  views: {
    Yunying57SelectedCostWin: { id: 23040, hide_below: 0, load: () => import('./boat/Yunying57SelectedCostWin') },
  },
  events: {
    [YunType.WeekExChangeShop]: {
      model: () => Yunying37Model,
      views: { Yunying37View: weekShop, WeekExChangeShopBuyWin: weekShop },
    },
    [YunType.boat]: {
      model: () => Yunying57Model,
      views: {
        Yunying57View: () => import('./boat/Yunying57View'),
        Yunying57TaskWin: () => import('./boat/Yunying57TaskWin'),
      },
    },
    [YunType.exchangeShop58]: {
      model: () => Yunying58model,
      views: { Yunying58View: () => import('./exchange/Yunying58View') },
    },
    [YunType.custom]: {
      model: () => Yunying59model,
      views: { Yunying59View: () => import('./spent/Yunying59View') },
    },
  },
})

/**
 * Types the data for opening this window. BoatData comes through a type import, which leaves the
 * window's module to be loaded on demand.
 */
declare module '../../app/registry' {
  interface Views {
    Yunying57SelectedCostWin: BoatData
  }
}
