/*
 * Prepares the page with floor 4 as the highest won, and opens it without data.
 */
import type { Samples } from '../../samples'
import { TrialRuleModel } from './TrialRuleModel'
import { TrialRuleVal } from './TrialRuleVal'

export const samples: Samples = {
  TrialRulePage() {
    TrialRuleModel.ins.setDatas({ [TrialRuleVal.Keys.floor]: 4 }, true, 0)
    return [undefined]
  },
}
