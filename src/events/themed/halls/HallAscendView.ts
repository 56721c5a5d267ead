import { ModuleId } from '../../../app/registry'
import { XList } from '../../../ui'
import { type AscendRow, type AscendStep, GROWTH, StepState } from '../../growth'
import './ascendCells'
import type { AscendLook, AscendTab, ShownStep } from './ascendCells'
import { DemonMonkeyAscendModel } from './DemonMonkeyAscendModel'
import { HallView } from './HallView'

/** Gifts for growing a partner and its gear: a ladder for each thing that grows. */
export abstract class HallAscendView<Data = unknown> extends HallView<Data> {
  protected abstract get rows(): readonly AscendRow[]
  protected abstract get look(): AscendLook
  protected abstract isDue(cid: number): boolean

  override initEvents(): void {
    super.initEvents()
    this.onModelEvent(ModuleId.DemonMonkeyAscendModel, this.updateView)
    this.onModelEvent(this.hall.draws.type, () => {
      this.updateView()
      this.select(0)
    })
    // what grows elsewhere meets goals while the hall is covered
    for (const event of GROWTH) {
      this.addEvent(event, this.updateView)
    }
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler(() => this.showSteps(true))
  }

  override initShow(): void {
    this.updateView()
    this.select(0)
  }

  private select(at: number): void {
    this.get('listTab', XList, { selectedId: at })
  }

  protected updateView(): void {
    const { look } = this
    const tabs = this.rows.map((row): AscendTab => ({ row, look, isDue: () => this.isDue(row.cid) }))
    this.updateXList('listTab', tabs)
    this.showSteps(false)
    this.showTimeLeft()
  }

  /** Who has chosen another ladder sees what he can claim there. */
  private showSteps(isNew: boolean): void {
    const tab = this.get('listTab', XList)?.selectedItem as AscendTab | undefined
    const model = DemonMonkeyAscendModel.ins
    const steps = tab ? model.transCfgsToList(tab.row) : []
    const { look } = this
    const stateOf = (step: AscendStep) => model.getFreeState(step)
    const list = this.updateXList(
      'listView',
      steps.map((step, at): ShownStep => {
        const claim = () => this.hall.proxy.reqGainAscend({ id: step.id, cid: step.cid })
        return { step, look, claim, stateOf, isFirst: at === 0, next: steps[at + 1] }
      }),
    )
    if (isNew) {
      const due = steps.findIndex((step) => model.getFreeState(step) === StepState.due)
      list.scrollTo(Math.max(0, due))
    }
  }
}
