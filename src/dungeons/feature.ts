import { feature } from '../app/registry'
import { AncientGodModel } from './AncientGodModel'
import { AncientGodProxy } from './AncientGodProxy'
import { AncientGodYJModel } from './AncientGodYJModel'
import { AncientGodYJProxy } from './AncientGodYJProxy'
import { TowerCampModel } from './camps/TowerCampModel'
import { FairylandModel } from './FairylandModel'
import { FairylandProxy } from './FairylandProxy'
import { FusangTreeModel } from './FusangTreeModel'
import { FusangTreeProxy } from './FusangTreeProxy'
import { KunlunModel } from './KunlunModel'
import { NineTrialsModel } from './NineTrialsModel'
import { RuinsModel } from './RuinsModel'
import { RuinsProxy } from './RuinsProxy'
import { DemonModel } from './resources/DemonModel'
import { BeastSoulCopyGiftModel } from './souls/BeastSoulCopyGiftModel'
import { BeastSoulCopyModel } from './souls/BeastSoulCopyModel'
import { TrialRuleModel } from './TrialRuleModel'
import { TrialRuleProxy } from './TrialRuleProxy'
import { TrialTowerModel } from './TrialTowerModel'
import { TrialTowerProxy } from './TrialTowerProxy'
import { WonderLandModel } from './WonderLandModel'
import { WonderLandProxy } from './WonderLandProxy'

export default feature({
  name: 'dungeons',
  models: {
    7: () => TrialTowerModel,
    17: () => RuinsModel,
    49: () => TowerCampModel,
    65: () => DemonModel,
    83: () => KunlunModel,
    100: () => AncientGodYJModel,
    102: () => NineTrialsModel,
    114: () => FusangTreeModel,
    206: () => FairylandModel,
    256: () => TrialRuleModel,
    257: () => BeastSoulCopyModel,
    258: () => BeastSoulCopyGiftModel,
    1513: () => WonderLandModel,
    1516: () => AncientGodModel,
  },
  proxies: {
    ancientgod: () => AncientGodProxy,
    trialTower: () => TrialTowerProxy,
    ruins: () => RuinsProxy,
    wonderLand: () => WonderLandProxy,
    ancientgodYJ: () => AncientGodYJProxy,
    fusangTree: () => FusangTreeProxy,
    fairyland: () => FairylandProxy,
    trialRule: () => TrialRuleProxy,
  },
})

declare module '../app/registry' {
  interface Models {
    DemonModel: DemonModel
    FusangTreeModel: FusangTreeModel
    NineTrialsModel: NineTrialsModel
    RuinsModel: RuinsModel
    TowerCampModel: TowerCampModel
    TrialTowerModel: TrialTowerModel
  }
  interface Proxies {
    ancientgod: AncientGodProxy
    trialTower: TrialTowerProxy
    ruins: RuinsProxy
    wonderLand: WonderLandProxy
    ancientgodYJ: AncientGodYJProxy
    fusangTree: FusangTreeProxy
    fairyland: FairylandProxy
    trialRule: TrialRuleProxy
  }
  interface Views {
    RuinsLevelPage: unknown
  }
}
