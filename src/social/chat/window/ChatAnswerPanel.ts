/*
 * Shows one of two boxes in the chat window, depending on whether the quiz runs: the current
 * question, or the rewards with a countdown. `showIf` switches the panel for the window, and
 * `drawQuestion` fills the box that applies and ends by calling `showTime`. That method also runs
 * on the per-second event and goes back to `drawQuestion` when the box on screen no longer fits
 * the state.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BasePanelComp } from '../../../ui'
import { AnswerState } from '../AnswerModel'

const TITLE = 'chat.quiz'

/** The quiz in the channel of several servers: its question, or its awards and the time until it begins. */
export class ChatAnswerPanel extends BasePanelComp {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showTime)
    this.setOnClickButton('btnQuizHelp', () =>
      zq.module.open(UIID.HelpWin, { id: UIID.ChatQuiz, name: this.localized(TITLE), dec: this.config.answer_explain }),
    )
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.ChatAnswerWin))
  }

  override initShow(): void {
    this.keepDrawn(this.drawQuestion)
  }

  private get config() {
    return zq.cfg.get('City').get('Config')
  }

  showIf(isShown: boolean): void {
    this.node.active = isShown
    if (isShown) {
      this.loadPanel()
    }
  }

  private get isRunning(): boolean {
    return models.AnswerModel.getAnswerState() === AnswerState.running
  }

  private drawQuestion(): void {
    const { isRunning } = this
    const { nowIdx, answerIdx } = models.AnswerServenModel
    this.setShown('boxRun', isRunning)
    this.setShown('boxWait', !isRunning)
    if (isRunning) {
      const row = zq.cfg.get('City').get('Answer').get(answerIdx)
      // Without a row for `answerIdx` the labels, the time included, keep their former content;
      // only the boxes have been switched.
      if (!row) {
        return
      }
      this.updateLabel('lbNumber', `${nowIdx}/${this.config.answer_detail[0]}`)
      this.updateLabel('lbQuestion', row.question)
    } else {
      this.updateXList('listAward', GameUtils.createProps(this.config.answer_reward))
    }
    this.updateLabel('lbRight', this.localized('heaven.addRight', models.AnswerModel.addRight))
    this.showTime()
  }

  private showTime(): void {
    const { isRunning } = this
    // The question box serves as the memory of the state last drawn. `drawQuestion` switches it
    // before calling here, so the second pass finds a match and writes the time.
    if (this.get('boxRun')?.active !== isRunning) {
      this.keepDrawn(this.drawQuestion)
      return
    }
    const format = DateUtils.getFormatBySecond1
    const left = models.AnswerModel.getActLeftTime()
    this.updateLabel(
      'lbTime',
      isRunning
        ? this.localized('heaven.answerTime', format(Math.max(0, models.AnswerServenModel.letTime)))
        : left > 0
          ? `${this.localized('copy.daojishi')}${format(left)}`
          : this.localized('chat.actEnd'),
    )
  }
}

register('ChatAnswerPanel', ChatAnswerPanel)
