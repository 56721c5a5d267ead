/*
 * Draws growth gifts in two linked lists: tabs for the rows that a subclass supplies, and the
 * steps of the selected tab. Selecting a tab draws its ladder, and each step carries its own claim
 * call to the hall's proxy. Claim states come from DemonMonkeyAscendModel for both halls.
 */
import { RecordedClaim } from '../../../app/claims'
import { XList } from '../../../ui'
import type { AscendRow, AscendStep } from '../../growth'
import './ascendCells'
import type { AscendLook, AscendTab, ShownStep } from './ascendCells'
import { DemonMonkeyAscendModel } from './DemonMonkeyAscendModel'
import { HallView } from './HallView'

/** Shows gifts for the growth of a partner and his gear, with a tab for each kind of growth. */
export abstract class HallAscendView<Data = unknown> extends HallView<Data> {
  protected abstract get rows(): readonly AscendRow[]
  protected abstract get look(): AscendLook
  protected abstract isDue(cid: number): boolean

  /** partner at the last drawing of the tabs */
  private whom: number | undefined

  override initEvents(): void {
    super.initEvents()
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler(() => this.showLadder())
  }

  override initShow(): void {
    this.keepDrawn(this.drawTabs)
    this.showTimeLeft()
  }

  protected drawTabs(): void {
    const { look, rows } = this
    const tabs = rows.map((row): AscendTab => ({ row, look, isDue: () => this.isDue(row.cid) }))
    const list = this.updateXList('listTab', tabs)
    const whom = rows[0]?.id
    // A redraw keeps the player's tab as long as the partner stays the same. The first tab is
    // selected only for another partner or if nothing is selected yet.
    if (whom !== this.whom || !list.selectedItem) {
      this.whom = whom
      list.selectedId = 0
    }
  }

  /** Draws the steps of the selected tab, and scrolls to the first claimable one. */
  private showLadder(): void {
    this.keepDrawn(this.drawSteps)
    const due = this.steps.findIndex((step) => DemonMonkeyAscendModel.ins.getFreeState(step) === RecordedClaim.ready)
    // findIndex gives -1 if nothing is claimable, and the maximum turns that into 0, the top of
    // the list.
    this.get('listView', XList)?.scrollTo(Math.max(0, due))
  }

  private get steps(): readonly AscendStep[] {
    const tab = this.get('listTab', XList)?.selectedItem as AscendTab | undefined
    // Without a selected tab there are no steps, so the list is drawn empty.
    return tab ? DemonMonkeyAscendModel.ins.transCfgsToList(tab.row) : []
  }

  private drawSteps(): void {
    const model = DemonMonkeyAscendModel.ins
    const { look, steps } = this
    const stateOf = (step: AscendStep) => model.getFreeState(step)
    this.updateXList(
      'listView',
      steps.map((step, at): ShownStep => {
        const claim = () => this.hall.proxy.reqGainAscend({ id: step.id, cid: step.cid })
        // For the last step, next is undefined.
        return { step, look, claim, stateOf, isFirst: at === 0, next: steps[at + 1] }
      }),
    )
  }
}
