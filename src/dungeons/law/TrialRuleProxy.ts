/*
 * Hands the body of every lawPeriod message to TrialRuleModel, and sends the request that
 * exchanges two line-ups.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { TrialRuleModel } from './TrialRuleModel'

export class TrialRuleProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.lawPeriod, (_, body) => TrialRuleModel.ins.setInfo(body))
  }

  reqChangeTeam(from: number, to: number): void {
    this.sendMsg(Ask.swapLawTeams, { from, to })
  }
}
