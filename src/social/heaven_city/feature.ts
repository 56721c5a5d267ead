/*
 * Registers the heaven city with the app: its views, model, proxy and the entry for the city. The
 * views come by dynamic import, so their code loads separately, while the model, the proxy and the
 * tables load with this module. The declarations at the end tell the registry's types about them;
 * a new view needs its data type there as well as its id above.
 */
import { feature, LayerType } from '../../app/registry'
import { zq } from '../../app/zq'
import { HeavenCityModel } from './HeavenCityModel'
import { HeavenCityProxy } from './HeavenCityProxy'
import './tables'

export default feature({
  name: 'heavenCity',
  gui: 'heavenscene',
  views: {
    HeavenSceneWin: { id: 1980, layer: LayerType.UI, music: 'bg_city', load: () => import('./scene/HeavenSceneWin') },
    HeavenActivityPage: { id: 1981, layer: LayerType.UI, load: () => import('./calendar/HeavenActivityPage') },
    HeavenAwardWin: { id: 1982, load: () => import('./HeavenAwardWin') },
    HeavenRewardWin: { id: 1983, load: () => import('./HeavenRewardWin') },
    HeavenCalendarWin: { id: 4504, load: () => import('./calendar/HeavenCalendarWin') },
    /** arrangements of figures in the city, and of statues that look to the right */
    HeavenFigure: 4599,
    HeavenStatue: 4502,
  },
  models: { 237: () => HeavenCityModel },
  proxies: { heaven: () => HeavenCityProxy },
  entries: {
    HeavenSceneWin() {
      const model = HeavenCityModel.ins
      // Gives the seconds until the fire is out. Before the start, getActLeftTime(true) returns
      // the present time, so the difference is 0; ten minutes before the end it is 600, and
      // afterwards it is negative.
      return { timeHandler: () => model.getActLeftTime(true) - zq.timer.getServerTime() }
    },
  },
})

declare module '../../app/registry' {
  interface Models {
    HeavenCityModel: HeavenCityModel
  }
  interface Proxies {
    heaven: HeavenCityProxy
  }
  interface Views {
    HeavenSceneWin: undefined
    /** the kind of activities to begin with */
    HeavenActivityPage: { readonly tabIdx?: number } | undefined
    /** the ranking whose leader was worshipped */
    HeavenAwardWin: number
    HeavenRewardWin: undefined
    HeavenCalendarWin: undefined
    HeavenFigure: undefined
    HeavenStatue: undefined
  }
}
