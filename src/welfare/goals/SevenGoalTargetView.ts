/*
 * Lists the days on the left and the goals of the chosen day on the right. `drawDays` picks a day,
 * `select` checks and stores it in `chosen`, and `drawGoals` reads `chosen` to fill the right
 * list. Taps on the left list go through the same `select`, so locked days are refused in one
 * place.
 */
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, XList, XListItem } from '../../ui'
import { GoalItem } from './GoalItem'
import { offerDaily, PassButton } from './PassButton'
import { OrderEvent } from './passTypes'
import { SevenGoalModel, SevenGoalVal } from './SevenGoalModel'
import './SevenGoalScorePanel'

const EFFECT = 51000358
/** key in the local store that marks today's offer of the pass */
const OFFERED = 'SevenGoalBuyShow'

interface GoalDay {
  readonly day: number
  readonly isLocked: boolean
}

/** Shows the goals of each day. */
export class SevenGoalTargetView extends BasePanelComp {
  /**
   * It is -1 until a first day is picked. `select` stores no day that is still locked.
   */
  private chosen = -1
  private readonly pass = new PassButton(this, EFFECT, SevenGoalVal.Red.targetOrder)

  override initEvents(): void {
    this.setOnClickButton('btnOrder', () => zq.module.open(UIID.SevenGoalOrderWin))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.SevenGoalPage))
  }

  override initShow(): void {
    // The handler is set before the first draw, since `drawDays` changes the selection.
    this.get('listLeft', XList)?.setSelectHandler((_: unknown, day: number) => this.select(day))
    this.keepDrawn(this.drawDays)
    this.pass.show()
    offerDaily(OrderEvent.seven, OFFERED)
  }

  private get day(): number {
    return SevenGoalModel.ins.day
  }

  private drawDays(): void {
    const model = SevenGoalModel.ins
    // Day 0 has a place of its own, so a `maxDay` of 7 gives 8 entries. Index and day are the same
    // number, which lets the handler use the index as a day.
    const days = Array.from({ length: model.maxDay + 1 }, (_, day): GoalDay => ({ day, isLocked: day > this.day }))
    const list = this.updateXList('listLeft', days)
    // This counts only for the first pick: the first day with a red dot, or else the current day.
    // Later draws keep the player's choice.
    const first = days.find(({ day }) => model.getWeeksRed(day))?.day ?? this.day
    const day = this.chosen >= 0 ? this.chosen : first
    if (list && list.selectedId !== day) {
      list.selectedId = day
    }
    // If the new selection has already led to `select`, `chosen` equals `day` and nothing is done
    // twice. Otherwise the day is chosen here.
    if (day !== this.chosen) {
      this.select(day)
    }
  }

  private select(day: number): void {
    if (day > this.day) {
      zq.module.toast(Tip.notYet)
      // Moves the mark back to the day whose goals are still shown, as `chosen` has not changed.
      this.get('listLeft', XList, { selectedId: Math.max(0, this.chosen) })
      return
    }
    const isOther = day !== this.chosen
    this.chosen = day
    this.keepDrawn(this.drawGoals)
    // Choosing the same day again keeps the scroll position.
    if (isOther) {
      this.get('listView', XList)?.scrollTo(0)
    }
  }

  private drawGoals(): void {
    this.updateXList('listView', SevenGoalModel.ins.entriesOf(this.chosen))
  }
}

export class SevenGoalDayItem extends XListItem<GoalDay> {
  override dataChanged(): void {
    const { day, isLocked } = this.data
    const model = SevenGoalModel.ins
    this.updateLabel(
      'labName',
      day === 0 ? this.localized('welfare.always') : this.localized('charge.day', [StringUtils.translateNumber2(day)]),
    )
    this.setShown('imgLock', isLocked)
    this.setShown('imgAll', !isLocked && model.getWeeksIsAllGet(day))
    this.showRed(model.getWeeksRed(day))
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgOn', this.selected)
  }
}

export class SevenGoalItem extends GoalItem {
  protected claim(id: number): void {
    zq.proxy.activity.reqQiqimubiaoTaskAward(id)
  }
}

register('SevenGoalTargetView', SevenGoalTargetView)
register('SevenGoalDayItem', SevenGoalDayItem)
register('SevenGoalItem', SevenGoalItem)
