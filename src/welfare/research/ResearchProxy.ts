/*
 * Passes survey messages from the server into the research model, and sends the requests for
 * questions, answers and awards.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import type { MessageBody } from '../../app/registry'
import { ResearchModel } from './ResearchModel'

export class ResearchProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.survey, (_, info) => ResearchModel.ins.setQuestionnaireInfo(info))
    this.onMsg(Tell.surveyQuestion, (_, question) => ResearchModel.ins.setQuestionnaireProblem(question))
    // Empties the model of surveys, questions and answers alike, so they have to come from the
    // server again.
    this.onMsg(Tell.surveyAnswered, () => ResearchModel.ins.reloadQuestionnaire())
  }

  reqQuestionnaireAnswer(code: string, answer: MessageBody<typeof Ask.answerSurvey>['answer']): void {
    this.sendMsg(Ask.answerSurvey, { code, answer })
  }

  /**
   * Names no single question; each one that arrives is stored under its own index.
   */
  reqQuestionnaireProblem(code: string): void {
    this.sendMsg(Ask.surveyQuestion, { code })
  }

  reqQuestionnaireAward(code: string): void {
    this.sendMsg(Ask.claimSurveyAward, { code })
  }
}
