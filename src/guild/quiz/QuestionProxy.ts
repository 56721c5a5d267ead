import { BaseProxy } from '../../app/BaseProxy'
import { GmsMgr } from '../../app/GmsMgr'

export class QuestionProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(32601, (_, body) => GmsMgr.dispatchEvent('QuestionAnswerDispatch', body))
    this.onMsg(32602, (_, body) => GmsMgr.dispatchEvent('QuestionResult', body))
  }

  /** Begins a challenge. */
  reqQuestion(): void {
    this.sendMsg(12601, { msg: 1 })
  }

  /** 1 for true, 2 for false */
  reqSub(flag: number): void {
    this.sendMsg(12602, { flag })
  }

  reqAward(task: { readonly cid: number; readonly task_id: number }): void {
    this.sendMsg(12603, task)
  }
}
