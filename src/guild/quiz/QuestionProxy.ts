/*
 * Links the quiz to the server: incoming messages become game events with the same body, and the
 * req methods send the player's requests.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { GmsMgr } from '../../app/GmsMgr'

export class QuestionProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.question, (_, body) => GmsMgr.dispatchEvent('QuestionAnswerDispatch', body))
    this.onMsg(Tell.questionResult, (_, body) => GmsMgr.dispatchEvent('QuestionResult', body))
  }

  /** Begins a challenge. */
  reqQuestion(): void {
    this.sendMsg(Ask.question, { msg: 1 })
  }

  /** 1 for true, 2 for false */
  reqSub(flag: number): void {
    // QuestionPage can pass its side unchanged, because QuizSide uses the same 1 and 2.
    this.sendMsg(Ask.answerQuestion, { flag })
  }

  reqAward(task: { readonly cid: number; readonly task_id: number }): void {
    this.sendMsg(Ask.claimQuizAward, task)
  }
}
