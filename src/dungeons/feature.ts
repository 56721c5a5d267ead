import { feature } from '../app/registry'
import { AncientGodModel } from './AncientGodModel'
import { AncientGodProxy } from './AncientGodProxy'
import { AncientGodYJModel } from './AncientGodYJModel'
import { AncientGodYJProxy } from './AncientGodYJProxy'
import { FairylandModel } from './FairylandModel'
import { FairylandProxy } from './FairylandProxy'
import { RuinsModel } from './RuinsModel'
import { RuinsProxy } from './RuinsProxy'
import { TrialRuleModel } from './TrialRuleModel'
import { TrialRuleProxy } from './TrialRuleProxy'
import { WonderLandModel } from './WonderLandModel'
import { WonderLandProxy } from './WonderLandProxy'

export default feature({
  name: 'dungeons',
  models: {
    17: () => RuinsModel,
    100: () => AncientGodYJModel,
    206: () => FairylandModel,
    256: () => TrialRuleModel,
    1513: () => WonderLandModel,
    1516: () => AncientGodModel,
  },
  proxies: {
    ancientgod: () => AncientGodProxy,
    ruins: () => RuinsProxy,
    wonderLand: () => WonderLandProxy,
    ancientgodYJ: () => AncientGodYJProxy,
    fairyland: () => FairylandProxy,
    trialRule: () => TrialRuleProxy,
  },
})

declare module '../app/registry' {
  interface Models {
    RuinsModel: RuinsModel
  }
  interface Proxies {
    ancientgod: AncientGodProxy
    ruins: RuinsProxy
    wonderLand: WonderLandProxy
    ancientgodYJ: AncientGodYJProxy
    fairyland: FairylandProxy
    trialRule: TrialRuleProxy
  }
  interface Views {
    RuinsLevelPage: unknown
  }
}
