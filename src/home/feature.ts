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
    ExploreAddClockWin: {
      id: 2006,
      layer: LayerType.PopUp,
      prefab: 'gui/explore/ExploreAddClockWin',
      load: () => import('./awards/ExploreAddClockWin').then((m) => m.ExploreAddClockWin),
    },
    ExploreHookWin: {
      id: 2003,
      layer: LayerType.PopUp,
      prefab: 'gui/explore/ExploreHookWin',
      load: () => import('./awards/ExploreHookWin').then((m) => m.ExploreHookWin),
    },
    ExploreHook2Win: {
      id: 2005,
      layer: LayerType.PopUp,
      prefab: 'gui/explore/ExploreHook2Win',
      load: () => import('./awards/ExploreHook2Win').then((m) => m.ExploreHook2Win),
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
    ForetellModel: ForetellModel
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
    ExploreAddClockWin: undefined
    ExploreHookWin: Message<'Res_Explore_Offline_Ret'>
    ExploreHook2Win: Message<'Res_Explore_Hunt'>
    PowerSavingWin: undefined
    PowerSavingSettingWin: undefined
  }
  interface Tables {
    Amass: { Config: Single<{ readonly free_time: number }> }
  }
}
