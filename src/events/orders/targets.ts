/*
 * Runs the target view: days at the bottom, three tabs at the top and the goals of the chosen pair
 * between them. Selecting a day resets the tab, redraws the tabs and lets `leadOn` pick the most
 * useful one, which in turn draws the goals. A successful claim runs `leadOn` again. The selection
 * lives in `day` and `tab`, which count from 0, while the models and the list data count days from
 * 1. The item classes read their state from the goal model, through the kind in their data.
 */
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, XList, XListItem } from '../../ui'
import { GoalItem } from '../../welfare/goals/GoalItem'
import { type GoalEntry, goalTable } from '../../welfare/goals/GoalModel'
import { offerDaily, PassButton } from '../../welfare/goals/PassButton'
import { NV_WA, type OrderKind, PAN_GU } from './kinds'

const TABS = [0, 1, 2] as const

interface Day {
  readonly day: number
  readonly isLocked: boolean
  readonly kind: OrderKind
}
interface Tab {
  readonly day: number
  readonly tab: number
  readonly name: string
  readonly kind: OrderKind
}
/**
 * Carries the kind along, so that a row can send the claim of its own event.
 */
interface Goal extends GoalEntry {
  readonly kind: OrderKind
}

/** Shows the goals of each day in three tabs, with a button for the pass. */
abstract class OrderTargetView extends BasePanelComp {
  protected abstract readonly kind: OrderKind
  private pass: PassButton | undefined
  /** numbers of the selected day and tab; -1 for no day before the first choice */
  private day = -1
  private tab = 0

  override initEvents(): void {
    const { kind } = this
    this.setOnClickButton('btnOrder', () => zq.module.open(UIID[kind.pass]))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID[kind.page]))
    this.onResActionSuc(kind.claimed, this.leadOn)
    // Ignores the day already shown; choosing it again would reset the tab and the scroll
    // position. It also stops `selectDay` from calling itself through its own change of the list's
    // selection.
    this.get('listBottom', XList)?.setSelectHandler((_: unknown, at: number) => at !== this.day && this.selectDay(at))
    this.get('listTop', XList)?.setSelectHandler((_: unknown, at: number) => at !== this.tab && this.selectTab(at))
  }

  override initShow(): void {
    const { effect, reds, type, offered } = this.kind
    this.keepDrawn(this.drawDays)
    this.selectDay(this.firstDay)
    // Created once and kept, as the view can be shown repeatedly.
    this.pass ??= new PassButton(this, effect, reds.targetOrder)
    this.pass.show()
    offerDaily(type, offered)
  }

  private drawDays(): void {
    const { kind } = this
    const goals = kind.goals()
    // With 7 days in all and day 3 reached, days 1 to 3 are open and days 4 to 7 are locked.
    const days = Array.from({ length: goals.maxDay }, (_, at): Day => {
      return { day: at + 1, isLocked: at + 1 > goals.day, kind }
    })
    this.updateXList('listBottom', days)
  }

  /** Gives the first day with a claimable goal, or the latest open day. */
  private get firstDay(): number {
    const goals = this.kind.goals()
    // Searches open days only. On day 3 with a claimable goal on day 2 alone, the result is index
    // 1; with none at all it is index 2, the latest day.
    const lit = Array.from({ length: goals.day }, (_, at) => at).find((at) => goals.getWeeksRed(at + 1))
    return lit ?? Math.max(0, goals.day - 1)
  }

  private selectDay(at: number): void {
    if (at < 0) {
      return
    }
    // Index 3 is day 4, so it is refused while the event is on day 3. The list has already moved
    // its selection and is set back to the day still shown.
    if (at >= this.kind.goals().day) {
      zq.module.toast(Tip.notYet)
      this.get('listBottom', XList, { selectedId: this.day })
      return
    }
    // Stored before the list is updated, so the handler sees no change and does nothing.
    this.day = at
    this.get('listBottom', XList, { selectedId: at })
    this.tab = 0
    this.keepDrawn(this.drawTabs)
    this.leadOn()
    // Needed besides the scroll in `selectTab`, which is skipped when the tab number stays the
    // same although the day is new.
    this.get('listView', XList)?.scrollTo(0)
  }

  private drawTabs(): void {
    const { kind } = this
    const day = this.day + 1
    // The position in this array is the tab number used for the goals; a day without a name in the
    // table gets an empty label.
    const names = [
      this.localized('act.meiridenglu'),
      this.localized(kind.blessing),
      goalTable('Config')[kind.themes]?.[day] ?? '',
    ]
    this.updateXList(
      'listTop',
      names.map((name, tab): Tab => ({ day, tab, name, kind })),
    )
  }

  /** Selects a tab of the day with a claimable or open goal. The present tab is kept if it has one. */
  private leadOn(): void {
    const goals = this.kind.goals()
    const day = this.day + 1
    // Putting the present tab first gives it precedence: tab 2 yields 2, 0, 1, 2, and the repeated
    // entry changes nothing.
    const tabs = [this.tab, ...TABS]
    // A claimable goal anywhere beats an unfinished one here: if tab 0 is merely open and tab 1 is
    // claimable, tab 1 is chosen.
    const ready = tabs.find((tab) => goals.getWeeksRed(day, tab))
    const open = tabs.find((tab) => !goals.getWeeksIsAllGet(day, tab))
    this.selectTab(ready ?? open ?? this.tab)
  }

  private selectTab(tab: number): void {
    if (tab < 0) {
      return
    }
    // Compared before the field is overwritten. A redraw of the same tab keeps the scroll
    // position, for instance after a claim.
    const isOther = tab !== this.tab
    this.tab = tab
    this.get('listTop', XList, { selectedId: tab })
    // Drawn even for an unchanged tab, because the day may have changed.
    this.keepDrawn(this.drawGoals)
    if (isOther) {
      this.get('listView', XList)?.scrollTo(0)
    }
  }

  private drawGoals(): void {
    const { kind, tab } = this
    const entries = kind.goals().entriesOf(this.day + 1, tab)
    this.updateXList(
      'listView',
      entries.map((entry): Goal => ({ ...entry, kind })),
    )
  }
}

export class NvWaBuTianTargetView extends OrderTargetView {
  protected readonly kind = NV_WA
}

export class PanGuChuangShiTargetView extends OrderTargetView {
  protected readonly kind = PAN_GU
}

export class OrderDayItem extends XListItem<Day> {
  override dataChanged(): void {
    const { day, isLocked, kind } = this.data
    const goals = kind.goals()
    this.updateLabel('labName', this.localized('charge.day', [StringUtils.translateNumber2(day)]))
    this.setShown('imgLock', isLocked)
    zq.display.setNodeGray(this.get('imgBg'), isLocked)
    // A locked day never shows the check mark, whatever the model says about its goals.
    this.setShown('imgAll', !isLocked && goals.getWeeksIsAllGet(day))
    this.showRed(goals.getWeeksRed(day))
    // New data doesn't have to come with a change of selection, so the frame is brought up to date
    // here too.
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgOn', this.selected)
  }
}

export class OrderTabItem extends XListItem<Tab> {
  override dataChanged(): void {
    const { day, tab, name, kind } = this.data
    const goals = kind.goals()
    this.updateLabel('labName', name)
    this.setShown('imgAll', goals.getWeeksIsAllGet(day, tab))
    this.showRed(goals.getWeeksRed(day, tab))
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgBg', `common1#btn_label${this.selected ? 2 : 1}_g3`)
    this.updateLabel('labName', { colour: this.selected ? '#441b0a' : '#decba2' })
  }
}

export class OrderGoalItem extends GoalItem<Goal> {
  protected claim(id: number): void {
    this.data.kind.claim(id)
  }
}

// These names are the `is` values in the prefabs; a renamed class needs the same change there.
register('NvWaBuTianTargetView', NvWaBuTianTargetView)
register('PanGuChuangShiTargetView', PanGuChuangShiTargetView)
register('OrderDayItem', OrderDayItem)
register('OrderTabItem', OrderTabItem)
register('OrderGoalItem', OrderGoalItem)
