/*
 * Registers the home feature with the app: its views, models, red-dot-free services and shared
 * classes, all in one call of feature(). Imports without a name are there for what their modules
 * do when loaded. The declarations at the end add this feature's names to the registry's and
 * services' types, so that other code can use them with type checks.
 */
import type { Message } from '../../proto'
import { feature, LayerType } from '../app/registry'
import { LoadingCloud } from './awards/LoadingCloud'
import { ExpFightCfgModel } from './ExpFightCfgModel'
import { ExploreModel, ExploreVal } from './ExploreModel'
import './events'
import { ForetellModel } from './ForetellModel'
import { loadFirstSight, loadForNewcomer, loadLastSight } from './firstSight'
import './frame/MainTabBar'
import { MainTabLayer } from './frame/MainTabLayer'
import './frame/MainTopBar'
import { SysProceedTips } from './frame/notices/SysProceedTips'
import './frame/notices/SysStartTips'
import { SysTipsMgr } from './frame/notices/SysTipsMgr'
import { MainTaskModel } from './frame/quest/MainTaskModel'
import './frame/quest/MainTaskPanel'
import { GuideMgr } from './guide/GuideMgr'
import './guide/GuideView'
import './guide/GuideWeak'
import { JulingModel } from './JulingModel'
import { SettingModel } from './SettingModel'
import { screens } from './screens'
import { TimeTracModel } from './TimeTracModel'

/**
 * A new view, model or shared class needs its entry here and, to be typed elsewhere, its line in
 * the declarations below.
 */
export default feature({
  name: 'home',
  gui: 'explore',
  views: {
    ExplorePage: {
      id: 200,
      underFight: true,
      layer: LayerType.UI,
      persist: true,
      stays: true,
      // The dynamic import puts off loading the page's code until load is called; the other views
      // with a load function work the same way.
      load: () => import('./explore/ExplorePage'),
    },
    ExploreAwardWin: { id: 2001, load: () => import('./awards/ExploreAwardWin') },
    ExploreAddClockWin: { id: 2006, load: () => import('./awards/ExploreAddClockWin') },
    ExploreHookWin: { id: 2003, load: () => import('./awards/ExploreHookWin') },
    ExploreHook2Win: { id: 2005, load: () => import('./awards/ExploreHook2Win') },
    ExploreLevelAwardWin: { id: 2004, load: () => import('./awards/ExploreLevelAwardWin') },
    MainTaskPanel: 1050,
    ExpForetellWin: { id: 1080, load: () => import('./frame/foretell/ExpForetellWin') },
    ExpChapterSucWin: { id: 2002, load: () => import('./awards/ExpChapterSucWin') },
    ...screens,
  },
  models: {
    // The models are given as functions, so each class is read only when its function is called,
    // not while this module loads.
    1: () => ExploreModel,
    3: () => SettingModel,
    21: () => JulingModel,
    95: () => ForetellModel,
    1514: () => MainTaskModel,
    1522: () => TimeTracModel,
  },
  otherModels: [() => ExpFightCfgModel],
  entries: {
    // timeHandler asks the model at each call, so the time left is current, whereas `show` is
    // worked out when the entry function runs.
    TimeTracWin: () => ({ show: TimeTracModel.ins.isActOpen(), timeHandler: () => TimeTracModel.ins.getLeftTime() }),
  },
  services: { guide: () => new GuideMgr(), sysTipsMgr: () => SysTipsMgr.ins },
  shared: { SysProceedTips, ExploreVal, LoadingCloud, MainTabLayer, loadFirstSight, loadLastSight, loadForNewcomer },
})

declare module '../app/services' {
  interface GuideService extends GuideMgr {}
}

/**
 * These interfaces merge with those of the registry, which is what types an access such as
 * models.ForetellModel.
 */
declare module '../app/registry' {
  interface Models {
    ExpFightCfgModel: ExpFightCfgModel
    ExploreModel: ExploreModel
    ForetellModel: ForetellModel
    JulingModel: JulingModel
    MainTaskModel: MainTaskModel
    SettingModel: SettingModel
    TimeTracModel: TimeTracModel
  }
  interface Shared {
    ExploreVal: typeof ExploreVal
    SysProceedTips: typeof SysProceedTips
  }
  interface Views {
    ExplorePage: undefined
    MainTaskPanel: undefined
    ExpForetellWin: undefined
    ExploreAwardWin: undefined
    ExploreLevelAwardWin: undefined
    ExploreAddClockWin: undefined
    ExploreHookWin: Message<'Res_Explore_Offline_Ret'>
    ExploreHook2Win: Message<'Res_Explore_Hunt'>
  }
}
