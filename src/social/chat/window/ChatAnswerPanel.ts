import { GameUtils } from '../../../app/items/GameUtils'
import { ModuleId, models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BasePanelComp } from '../../../ui'
import { AnswerState } from '../AnswerModel'
import { ChatModel } from '../ChatModel'

const TITLE = 'chat.quiz'

/** The quiz over the channel where several servers meet: its question, or what it brings and when it begins. */
export class ChatAnswerPanel extends BasePanelComp {
  /** on this channel */
  private isHere = false

  override initEvents(): void {
    this.onModelEvent(ModuleId.AnswerModel, this.refresh)
    this.onModelEvent(ModuleId.AnswerServenModel, this.refresh)
    this.addEvent('GlobalPerSecond', this.showTime)
    this.setOnClickButton('btnQuizHelp', () =>
      zq.module.open(UIID.HelpWin, { id: UIID.ChatQuiz, name: this.localized(TITLE), dec: this.config.answer_explain }),
    )
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.ChatAnswerWin))
  }

  override initShow(): void {
    this.refresh()
  }

  private get config() {
    return zq.cfg.get('City').get('Config')
  }

  showIf(isHere: boolean): void {
    this.isHere = isHere
    this.node.active = isHere && ChatModel.ins.showAnswer()
    if (this.node.active) {
      this.loadPanel()
    }
  }

  override onActive(): void {
    this.refresh()
  }

  private get isRunning(): boolean {
    return models.AnswerModel.getAnswerState() === AnswerState.running
  }

  private refresh(): void {
    const { isRunning } = this
    const { nowIdx, answerIdx } = models.AnswerServenModel
    this.node.active = this.isHere && ChatModel.ins.showAnswer()
    this.setShown('boxRun', isRunning)
    this.setShown('boxWait', !isRunning)
    if (isRunning) {
      const row = zq.cfg.get('City').get('Answer').get(answerIdx)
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
    if (this.get('boxRun')?.active !== isRunning) {
      this.refresh()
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
