import { BaseProxy } from '../../app/BaseProxy'
import { TrialRuleModel } from './TrialRuleModel'

export class TrialRuleProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(40201, (_, body) => TrialRuleModel.ins.setInfo(body))
  }

  reqChangeTeam(from: number, to: number): void {
    this.sendMsg(20202, { from, to })
  }
}
