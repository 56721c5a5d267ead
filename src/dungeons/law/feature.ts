/*
 * Registers the trial's page, model and proxy as one feature, and adds their types to the
 * registry's interfaces. The page's own code is imported only when its load function is called.
 */
import { feature, LayerType } from '../../app/registry'
import { TrialRuleModel } from './TrialRuleModel'
import { TrialRuleProxy } from './TrialRuleProxy'
import './tables'

export default feature({
  name: 'trialRule',
  views: { TrialRulePage: { id: 1563, underFight: true, layer: LayerType.UI, load: () => import('./TrialRulePage') } },
  models: { 256: () => TrialRuleModel },
  proxies: { trialRule: () => TrialRuleProxy },
})

declare module '../../app/registry' {
  interface Models {
    TrialRuleModel: TrialRuleModel
  }
  interface Proxies {
    trialRule: TrialRuleProxy
  }
  interface Views {
    TrialRulePage: undefined
  }
}
