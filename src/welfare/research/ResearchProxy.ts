import { BaseProxy } from '../../app/BaseProxy'
import type { MessageBody } from '../../app/registry'
import { ResearchModel } from './ResearchModel'

export class ResearchProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(34301, (_, info) => ResearchModel.ins.setQuestionnaireInfo(info))
    this.onMsg(34302, (_, question) => ResearchModel.ins.setQuestionnaireProblem(question))
    this.onMsg(34303, () => ResearchModel.ins.reloadQuestionnaire())
  }

  reqQuestionnaireAnswer(code: string, answer: MessageBody<14301>['answer']): void {
    this.sendMsg(14301, { code, answer })
  }

  reqQuestionnaireProblem(code: string): void {
    this.sendMsg(14302, { code })
  }

  reqQuestionnaireAward(code: string): void {
    this.sendMsg(14303, { code })
  }
}
