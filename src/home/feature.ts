import type { Message } from '../../proto'
import type { Single } from '../app/cfg/rows'
import { feature, LayerType } from '../app/registry'
import { LoadingCloud } from './awards/LoadingCloud'
import { ExpFightCfgModel } from './ExpFightCfgModel'
import { ExploreModel, ExploreVal } from './ExploreModel'
import './events'
import { ForetellModel } from './ForetellModel'
import './frame/MainTabBar'
import { MainTabLayer } from './frame/MainTabLayer'
import './frame/MainTopBar'
import { GuideMgr } from './GuideMgr'
import { JulingModel } from './JulingModel'
import { MainTaskModel } from './MainTaskModel'
import { SettingModel } from './SettingModel'
import { SysTipsMgr } from './SysTipsMgr'
import { TimeTracModel } from './TimeTracModel'

export default feature({
  name: 'home',
  views: {
    ExplorePage: {
      id: 200,
      layer: LayerType.UI,
      prefab: 'gui/explore/ExplorePage',
      load: () => import('./explore/ExplorePage').then((m) => m.ExplorePage),
      persist: true,
    },
    ExploreAwardWin: {
      id: 2001,
      layer: LayerType.PopUp,
      prefab: 'gui/explore/ExploreAwardWin',
      load: () => import('./awards/ExploreAwardWin').then((m) => m.ExploreAwardWin),
    },
    ExploreHookWin: {
      id: 2003,
      layer: LayerType.PopUp,
      prefab: 'gui/explore/ExploreHookWin',
      load: () => import('./awards/ExploreHookWin').then((m) => m.ExploreHookWin),
    },
    ExploreLevelAwardWin: {
      id: 2004,
      layer: LayerType.PopUp,
      prefab: 'gui/explore/ExploreLevelAwardWin',
      load: () => import('./awards/ExploreLevelAwardWin').then((m) => m.ExploreLevelAwardWin),
    },
    ExpChapterSucWin: {
      id: 2002,
      layer: LayerType.PopUp,
      prefab: 'gui/explore/ExpChapterSucWin',
      load: () => import('./awards/ExpChapterSucWin').then((m) => m.ExpChapterSucWin),
    },
  },
  models: {
    1: () => ExploreModel,
    3: () => SettingModel,
    21: () => JulingModel,
    95: () => ForetellModel,
    1514: () => MainTaskModel,
    1522: () => TimeTracModel,
  },
  otherModels: [() => ExpFightCfgModel],
  services: { guide: () => new GuideMgr(), sysTipsMgr: () => SysTipsMgr.ins },
  shared: { ExploreVal, LoadingCloud, MainTabLayer },
})

declare module '../app/registry' {
  interface Models {
    ExpFightCfgModel: ExpFightCfgModel
    ExploreModel: ExploreModel
    JulingModel: JulingModel
    MainTaskModel: MainTaskModel
    SettingModel: SettingModel
    TimeTracModel: TimeTracModel
  }
  interface Shared {
    ExploreVal: typeof ExploreVal
  }
  interface Views {
    ExplorePage: undefined
    ExploreAwardWin: undefined
    ExploreLevelAwardWin: undefined
    ExploreHookWin: Message<'Res_Explore_Offline_Ret'>
    ExploreHook2Win: undefined
    PowerSavingWin: undefined
    PowerSavingSettingWin: undefined
  }
  interface Tables {
    Amass: { Config: Single<{ readonly free_time: number }> }
  }
}
