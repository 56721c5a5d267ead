/*
 * Draws one option of a question as a toggle and writes each click into the research model, which
 * holds the chosen state. If the model has no room for another option, the toggle goes back to
 * unchecked. For a single choice the item announces its option by an event, and the other items of
 * that question clear theirs.
 */
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XListItem, XToggle } from '../../ui'
import { QsType, ResearchModel } from './ResearchModel'

/** An option of a question. */
export interface OptionData {
  readonly code: string
  /** number of the question */
  readonly index: number
  /**
   * Position in the question's content, counted from 0; the model adds 1 when it builds the answer
   * to send.
   */
  readonly option: number
  readonly text: string
}

export class ResearchItem extends XListItem<OptionData> {
  override initEvents(): void {
    this.addEvent('ResearchSelected', (_, other) => this.makeRoom(other))
    this.get('toggle', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => this.onToggle(isChecked))
  }

  private get isChosen(): boolean {
    const { code, index, option } = this.data
    // An option never touched is undefined and a dropped one is 0; both count as not chosen.
    return Boolean(ResearchModel.ins.getAnswertList(code, index)[option])
  }

  override dataChanged(): void {
    this.updateLabel('labText', this.data.text)
    this.get('toggle', XToggle, { isChecked: this.isChosen })
  }

  private onToggle(isChecked: boolean): void {
    const { code, index, option } = this.data
    const model = ResearchModel.ins
    if (!isChecked) {
      model.clearOption(code, index, option)
    } else if (model.isAnswertLimit(code, index)) {
      // isAnswertLimit is true while there is still room. It is asked before this option counts:
      // with a limit of 2, one chosen option admits a second, two refuse a third.
      model.choose(code, index, option)
      if (model.getQuestionnaireProblem(code, index)?.qs_type === QsType.single) {
        // The new choice is stored before the others clear theirs, so a further question that both
        // options open keeps its answer.
        this.dispatchEvent('ResearchSelected', this.data)
      }
    } else {
      this.get('toggle', XToggle, { isChecked: false })
      zq.module.toast(Tip.tooManyAnswers)
      model.clearOption(code, index, option)
    }
  }

  /** Drops this option when the player has chosen another one of the same question. */
  private makeRoom(other: OptionData): void {
    const { data } = this
    if (data && other.code === data.code && other.index === data.index && other.option !== data.option) {
      this.get('toggle', XToggle, { isChecked: false })
      ResearchModel.ins.clearOption(data.code, data.index, data.option)
    }
  }
}

register('ResearchItem', ResearchItem)
