import { BaseModel } from '../../app/BaseModel'
import type { ModuleRecord } from '../../app/BaseModuleData'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'

export const AnswerServenVal = { Keys: { now: 99, time: 100 } } as const

const { now: NOW, time: TIME } = AnswerServenVal.Keys
/** the chat on the tab where the quiz runs */
const QUIZ = '1900#2'

/** The present question of the quiz, the same for all players. */
export class AnswerServenModel extends BaseModel {
  declare static readonly ins: AnswerServenModel

  get nowIdx(): number {
    return this.get(NOW) ?? 0
  }

  /** id of the question */
  get answerIdx(): number {
    return this.get(this.nowIdx) ?? 0
  }

  /** seconds left to answer it */
  get letTime(): number {
    const [, seconds] = zq.cfg.get('City').get('Config').answer_detail
    return (this.get(TIME) ?? 0) - zq.timer.getServerTime() + seconds
  }

  override onBeforeSetMetaDatas(_keys: readonly number[], record: ModuleRecord): void {
    const next = Number(record[NOW] ?? 0)
    if (next && this.nowIdx && next !== this.nowIdx && GameUtils.isOpenUIID(UIID.ChatQuiz)) {
      const { dec = '' } = zq.cfg.get('Tips').get('Tips').get(Tip.quizHasQuestion) ?? {}
      const content = StringUtils.substitute(dec, next)
      zq.display.showSysProceedTips({ kind: 'quiz', data: { content, handler: () => zq.module.openModule(QUIZ) } })
    }
  }
}
