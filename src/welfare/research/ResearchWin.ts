/*
 * Leads the player through a questionnaire: a title page with the awards, then one question at a
 * time, then the sending of the answers. The answers live in the research model, while the window
 * keeps its position: the visible question, its main question and the place among the further
 * questions. A move changes that position and then calls showProblem, which draws the page from
 * the model. Text stays in the edit box until keepText stores it, so that has to happen before the
 * page changes.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { EditBox, register } from '../../engine'
import { log } from '../../framework'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import type { OptionData } from './ResearchItem'
import './ResearchItem'
import { type Problem, QsType, ResearchModel, SurveyStatus } from './ResearchModel'

const LONGEST = 300
/**
 * The types drawn as toggles in listOption. A list question uses the list that opens instead, and
 * a text question the edit box.
 */
const CHOICES: readonly number[] = [QsType.single, QsType.multiple, QsType.several]
/**
 * Types without an entry get 'operate.duoxuan' in redraw, so multiple and several share one
 * caption.
 */
const KINDS: { readonly [type: number]: string | undefined } = {
  [QsType.single]: 'operate.danxuan',
  [QsType.list]: 'operate.danxuan',
  [QsType.text]: 'operate.jianshu',
}
const Colour = { chosen: '#fff286', other: '#f3f0d4', fits: '#188d1b', long: '#cc332f', quiet: '#7b7261' } as const

/** Shows a questionnaire page by page. Some answers open further questions. */
export class ResearchWin extends BaseWinComp<{ readonly code: string }> {
  /** the visible question, and the main question to which it belongs */
  private shown = 1
  private main = 1
  /** index among the questions that the main question has opened; -1 for the main question itself */
  private place = -1
  /**
   * Follows the blanks of the visible question. It decides whether btnNext moves on or sends, and
   * whether closing asks first.
   */
  private isLastPage = false
  private isListOpen = false

  private get code(): string {
    return this._vdata.code
  }

  private get problem(): Problem | undefined {
    return ResearchModel.ins.getQuestionnaireProblem(this.code, this.shown)
  }

  override initEvents(): void {
    this.setOnClickButton('btnTitle', this.onTitle)
    this.setOnClickButton('btnNext', this.onNext)
    this.setOnClickButton('btnPrevious', this.onPrevious)
    this.setOnClickButton('btnReset', this.onReset)
    this.setOnClickButton('btnSelect', () => this.openList(!this.isListOpen))
    this.setOnClickButton('listMask', () => this.openList(false))
    this.onResActionSuc(Ask.answerSurvey, this.thank)
    const box = this.get('edbText')
    // Typing updates the counter; the text reaches the model when editing ends. onNext and
    // onPrevious store it as well, so they don't depend on that event coming first.
    box?.on('text-changed', () => this.count(), this)
    box?.on('editing-ended', () => this.keepText(), this)
  }

  override initView(): void {
    // Called for its request, not its result: the questions can arrive while the player reads the
    // title page.
    this.hasQuestions()
    this.showTitle(true)
    this.keepDrawn(this.drawTitle)
  }

  // ---------------------------------------------------------------- before and after the questions

  /** Whether the questions have come. Requests them if not. */
  private hasQuestions(): boolean {
    const model = ResearchModel.ins
    if (model.getProblemLength(this.code) === 0) {
      model.getProblem(this.code)
    }
    // The questions come later as messages, so this is normally still false right after the first
    // request. Another click on the title button asks again.
    return model.getProblemLength(this.code) > 0
  }

  private showTitle(isShown: boolean): void {
    this.setShown('boxTitle', isShown)
    this.setShown('boxQuestion', !isShown)
  }

  private drawTitle(): void {
    const info = ResearchModel.ins.getQuestionnaireInfo(this.code)
    const isAnswered = info?.status === SurveyStatus.answered
    const awards = (info?.awards ?? []).map(({ key, value }) => [key, value] as const)
    this.updateXList('listAward', GameUtils.createProps(awards))
    this.updateLabel('labWelcome', this.localized(isAnswered ? 'operate.thanks' : 'operate.welcome'))
    this.get('btnTitle', XButton)?.setBtnLabel(
      this.localized(isAnswered ? 'operate.lingqu' : 'operate.qianwangtianxie'),
    )
  }

  private onTitle(): void {
    const { code } = this
    if (ResearchModel.ins.getQuestionnaireInfo(code)?.status === SurveyStatus.answered) {
      zq.proxy.research.reqQuestionnaireAward(code)
      this.close()
      return
    }
    if (this.hasQuestions()) {
      this.showTitle(false)
      this.showProblem(this.main)
    }
  }

  private thank(): void {
    zq.module.toast(Tip.thanks)
    ResearchModel.ins.dropAnswers(this.code)
    // The next start from the title page uses this position, so it has to point at the first main
    // question and not into the middle.
    this.shown = 1
    this.main = 1
    this.place = -1
    this.isLastPage = false
    this.showTitle(true)
  }

  // ---------------------------------------------------------------- one question

  private showProblem(index: number): void {
    const count = ResearchModel.ins.getProblemLength(this.code)
    // Keeps the index within the known questions: of 8 questions, 0 becomes 1 and 9 becomes 8.
    // With no questions the result is 1. This relies on indexes that run from 1 without gaps.
    this.shown = Math.min(Math.max(1, index), Math.max(1, count))
    this.isLastPage = Boolean(this.problem?.blanks)
    this.setShown('btnPrevious', this.shown !== 1)
    this.get('btnNext', XButton)?.setBtnLabel(this.localized(this.isLastPage ? 'operate.tijiao' : 'operate.next'))
    this.redraw()
  }

  private redraw(): void {
    const { problem, code, shown: index } = this
    if (!problem) {
      return
    }
    const { qs_type: type, qs_number = '', qs_title, content = [] } = problem
    const main = this.place >= 0 ? ResearchModel.ins.getQuestionnaireProblem(code, this.main) : undefined
    // A further question carries the number of its main question in front: main question 3 and
    // further question 2 give "3.2.".
    const number = main ? `${main.qs_number ?? ''}.` : ''
    const kind = this.localized(KINDS[type] ?? 'operate.duoxuan')
    this.updateLabel('labTitleText', `${number}${qs_number}. (${kind}) ${qs_title}`)
    const isChoice = CHOICES.includes(type)
    this.setShown('listOption', isChoice)
    this.setShown('boxText', type === QsType.text)
    this.setShown('boxSelect', type === QsType.list)
    // Also needed for its label: openList writes the current answer, or the prompt, into labSelect
    // on each call.
    this.openList(false)
    if (isChoice) {
      this.updateXList(
        'listOption',
        content.map((text, option): OptionData => ({ code, index, option, text })),
      )
    } else if (type === QsType.text) {
      this.get('edbText', EditBox, { text: ResearchModel.ins.getText(code, index) })
      // Counts right away, so that the counter fits the stored text whether or not setting the
      // text fires text-changed.
      this.count()
    }
  }

  private onReset(): void {
    ResearchModel.ins.reset(this.code, this.shown)
    this.redraw()
  }

  private get text(): string {
    return this.get('edbText', EditBox)?.text ?? ''
  }

  private count(): void {
    const { length } = this.text
    // The colour changes at the limit itself: 299 characters still get the fitting colour, 300 the
    // one for too long.
    this.updateRichText('labCount', [
      { text: String(length), textColor: length < LONGEST ? Colour.fits : Colour.long },
      { text: `/${LONGEST}`, textColor: Colour.quiet },
    ])
  }

  private keepText(): void {
    // The edit box still exists while other question types are shown. Without this test its text
    // would replace their list of options.
    if (this.problem?.qs_type === QsType.text) {
      ResearchModel.ins.setText(this.code, this.shown, this.text)
    }
  }

  // ---------------------------------------------------------------- a choice from a list that opens

  private openList(isOpen: boolean): void {
    this.isListOpen = isOpen
    const { content = [] } = this.problem ?? {}
    // Other types must not be read here: for a text question getAnswertList would replace the
    // stored text with an empty list.
    const answers = this.problem?.qs_type === QsType.list ? ResearchModel.ins.getAnswertList(this.code, this.shown) : []
    // -1 if nothing is chosen; content[-1] is undefined, so the label falls back to the prompt.
    const chosen = answers.lastIndexOf(1)
    this.setShown('listMask', isOpen)
    this.setShown('listSelect', isOpen)
    this.updateLabel('labSelect', content[chosen] ?? this.localized('operate.qingxuanze'))
    this.get('imgArrow')?.setScale(1, isOpen ? -1 : 1)
    if (isOpen) {
      const pick = (option: number) => this.pick(option)
      this.updateXList(
        'listSelect',
        content.map((text, option): SelectData => ({ text, option, isChosen: option === chosen, pick })),
      )
    }
  }

  private pick(option: number): void {
    const answers = ResearchModel.ins.getAnswertList(this.code, this.shown)
    // A list question has one answer, so earlier marks go first: after option 0, picking 2 leaves
    // 0 at the first place and 1 at the third. This changes the model's own array without calling
    // choose, so a pick opens no further question.
    for (const at of answers.keys()) {
      answers[at] = 0
    }
    answers[option] = 1
    this.openList(false)
  }

  // ---------------------------------------------------------------- from page to page

  private onNext(): void {
    const model = ResearchModel.ins
    // Has to come before the tests below, which read the model and would miss text that is still
    // in the box.
    this.keepText()
    if (!this.isLastPage) {
      if (model.testAnswer(this.code, this.shown)) {
        this.goOn()
      } else {
        zq.module.toast('operate.bidati', true)
      }
      return
    }
    const answer = model.getAnswerToSend(this.code)
    if (answer) {
      log.business.info('提交答案')
      zq.proxy.research.reqQuestionnaireAnswer(this.code, answer)
    } else {
      zq.module.toast('operate.bidatiweida', true)
    }
  }

  private get followUps(): readonly number[] {
    return ResearchModel.ins.getAnswertListAdd(this.code, this.main)
  }

  private goOn(): void {
    // At the main question place is -1, so this finds the first further question. With [7, 9] the
    // pages are the main question, 7, 9, and then the next main question.
    const next = this.followUps[this.place + 1]
    if (next !== undefined) {
      this.place++
      this.showProblem(next)
    } else {
      this.place = -1
      this.main++
      this.showProblem(this.main)
    }
  }

  private onPrevious(): void {
    this.keepText()
    if (this.place >= 0) {
      this.place--
    } else {
      this.main = Math.max(1, this.main - 1)
      // followUps depends on main, so main has to step back first. The way back then enters at the
      // last further question; if there are none, place becomes -1 and the main question itself is
      // shown.
      this.place = this.followUps.length - 1
    }
    this.showProblem(this.followUps[this.place] ?? this.main)
  }

  /** Asks before the window closes, because the answers so far get lost. */
  override onClickClose(): void {
    if (this.isLastPage || this.get('boxTitle')?.active) {
      super.onClickClose()
      return
    }
    GameUtils.openAlertWin({
      content: this.localized('operate.closetips'),
      sureObj: {
        func: () => {
          ResearchModel.ins.dropAnswers(this.code)
          this.close()
        },
      },
    })
  }

  override onDarkClose(): void {
    this.onClickClose()
  }
}

interface SelectData {
  readonly text: string
  readonly option: number
  readonly isChosen: boolean
  readonly pick: (option: number) => void
}

/**
 * A row of the opened list. It keeps no state: the click goes back to the window through the
 * callback in its data, and the window stores the answer and closes the list.
 */
export class ResearchSelectItem extends XListItem<SelectData> {
  override initEvents(): void {
    this.setOnClickButton('btnPick', () => this.data.pick(this.data.option))
  }

  override dataChanged(): void {
    const { text, isChosen } = this.data
    const label = this.updateLabel('labText', text)
    if (label) {
      label.colour = isChosen ? Colour.chosen : Colour.other
    }
  }
}

// The prefab refers to the class by this string, so both have to agree.
register('ResearchSelectItem', ResearchSelectItem)
