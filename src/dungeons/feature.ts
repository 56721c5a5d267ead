/*
 * Registers three models under their numbers and three proxies under their names. The entries are
 * functions, so a class is looked up only when the registry calls for it. The declaration below
 * gives the proxies their types under the same names.
 */
import { feature } from '../app/registry'
import { AncientGodModel } from './AncientGodModel'
import { AncientGodProxy } from './AncientGodProxy'
import { AncientGodYJModel } from './AncientGodYJModel'
import { AncientGodYJProxy } from './AncientGodYJProxy'
import { TrialRuleModel } from './TrialRuleModel'
import { TrialRuleProxy } from './TrialRuleProxy'

export default feature({
  name: 'dungeons',
  models: {
    100: () => AncientGodYJModel,
    256: () => TrialRuleModel,
    1516: () => AncientGodModel,
  },
  proxies: {
    ancientgod: () => AncientGodProxy,
    ancientgodYJ: () => AncientGodYJProxy,
    trialRule: () => TrialRuleProxy,
  },
})

declare module '../app/registry' {
  interface Proxies {
    ancientgod: AncientGodProxy
    ancientgodYJ: AncientGodYJProxy
    trialRule: TrialRuleProxy
  }
}
