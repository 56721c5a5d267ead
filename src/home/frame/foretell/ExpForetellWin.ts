/*
 * Shows the foretell rows of ForetellModel in a list and lets the player claim their gifts. The
 * window only passes the rows on, and each cell asks the model whether its row is claimed, ready
 * or still locked. A short tap on the gift claims it, while a long press shows its details.
 */
import { Ask } from '../../../../proto'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, BaseWinComp, XListItem } from '../../../ui'
import { ForetellModel } from '../../ForetellModel'
import type { ForetellRow } from '../../tables'

const CLAIM = Ask.claimForetell
/** kind of tap: a long press */
const LONG = 1

/** Lists the features that open later, each with a gift that can be claimed once the feature is open. */
export class ExpForetellWin extends BaseWinComp {
  override initView(): void {
    this.keepDrawn(this.drawRows)
  }

  private drawRows(): void {
    this.updateXList('listView', ForetellModel.ins.getCfgs())
  }
}

export class ExpForetellItem extends XListItem<ForetellRow> {
  override initEvents(): void {
    this.setOnClickButton(
      'item',
      () => {
        // A row without a gift has no vo, and then nothing opens.
        const vo = this.get('item', BaseItem)?.vo
        return vo && zq.display.openTips(vo)
      },
      undefined,
      LONG,
    )
  }

  /**
   * Sets both marks for claimed and unclaimed rows alike, so a cell that gets another row keeps
   * nothing of the one before.
   */
  override dataChanged(): void {
    const { icon, system, name, currency = [] } = this.data
    const model = ForetellModel.ins
    const isClaimed = model.isClaimed(this.data)
    // Only the first currency becomes the gift. With an empty list thing is undefined, hence the
    // optional call below.
    const [thing] = GameUtils.createProps(currency.slice(0, 1))
    // The handler reads this.data at the time of the tap, so it claims the row that the cell shows
    // then.
    thing?.carry({ extraHandler: Handler.create(null, () => this.onClaim()) })
    this.updateImg('imgIcon', `picture@foretell/${icon ?? system}`)
    this.updateLabel('labName', name)
    this.updateLabel('labDesc', this.comes)
    this.get('item', BaseItem, { data: thing })
    this.showRed(model.isReady(this.data), undefined, 'item')
    this.setShown('imgGet', isClaimed)
    this.setShown('imgMask', isClaimed)
  }

  /** The day and the condition of the feature's opening. */
  private get comes(): string {
    const model = ForetellModel.ins
    const [isOpen, condition] = GameUtils.getOpenLimit(this.data.system)
    // An unlocked row counts as 0 days and skips the texts with a number of days.
    const days = model.isUnlocked(this.data) ? 0 : model.daysLeft(this.data)
    if (days > 0) {
      // With 3 days left, a system whose condition is met shows just the 3 days, and any other
      // shows the days together with the condition.
      return isOpen ? this.localized('common.weidaokaiqi', [days]) : this.localized('foretell.days', [days, condition])
    }
    return condition || this.localized('foretell.open')
  }

  /**
   * A claimed gift does nothing on a tap, and one that isn't ready yet only brings a toast.
   */
  private onClaim(): void {
    const model = ForetellModel.ins
    if (model.isReady(this.data)) {
      this.reqModuleAction(CLAIM, { id: this.data.id })
    } else if (!model.isClaimed(this.data)) {
      zq.module.toast('common.no_open_awards', true)
    }
  }
}

// The prefab refers to the cell's class by this name.
register('ExpForetellItem', ExpForetellItem)
