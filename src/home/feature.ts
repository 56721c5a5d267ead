import type { Single } from '../app/cfg/rows'
import { feature } from '../app/registry'
import { ExpFightCfgModel } from './ExpFightCfgModel'
import { ExploreModel, ExploreVal } from './ExploreModel'
import { ForetellModel } from './ForetellModel'
import { GuideMgr } from './GuideMgr'
import { JulingModel } from './JulingModel'
import { MainTaskModel } from './MainTaskModel'
import { SettingModel } from './SettingModel'
import { SysTipsMgr } from './SysTipsMgr'
import { TimeTracModel } from './TimeTracModel'

export default feature({
  name: 'home',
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
  shared: { ExploreVal },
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
    ExploreHookWin: undefined
    ExploreHook2Win: undefined
    PowerSavingWin: undefined
    PowerSavingSettingWin: undefined
  }
  interface Tables {
    Amass: { Config: Single<{ readonly free_time: number }> }
  }
}
