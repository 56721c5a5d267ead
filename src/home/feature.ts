import type { Single } from '../app/cfg/rows'
import { feature, LayerType } from '../app/registry'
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
  shared: { ExploreVal, MainTabLayer },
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
    ExploreHookWin: undefined
    ExploreHook2Win: undefined
    PowerSavingWin: undefined
    PowerSavingSettingWin: undefined
  }
  interface Tables {
    Amass: { Config: Single<{ readonly free_time: number }> }
  }
}
