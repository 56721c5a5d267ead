import { zq } from '../../../app/zq'
import { XList } from '../../../ui'
import { COLOUR } from '../../../ui/theme'
import { type AscendStep, GROWTH, StepState } from '../../growth'
import '../../themed/halls/ascendCells'
import type { AscendLook, AscendTab, ShownStep } from '../../themed/halls/ascendCells'
import { YunBasePanel } from '../../YunBasePanel'
import type { AscendModel } from './AscendModel'

const CLAIM = 1
const TABS_WIDTH = 700
const LOOK: AscendLook = { tab: COLOUR.tab }

/** Ladders for what the player has wished for, one behind each tab. */
export class AscendView extends YunBasePanel<AscendModel> {
  override initEvents(): void {
    this.onModelEvent(this.actId, () => this.refresh())
    this.onModelEvent(this.actModel.link, () => this.refresh(true))
    // what grows elsewhere meets goals while the view is covered
    for (const event of GROWTH) {
      this.addEvent(event, () => this.refresh())
    }
    this.setOnClickButton('btnWish', () => zq.module.openModule(this.actModel.link))
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler(() => this.showSteps(true))
  }

  override initShow(): void {
    this.refresh(true)
  }

  private refresh(beginsAnew = false): void {
    const { actModel: model } = this
    const tabs = (model.wishCfg?.values ?? []).map(
      (row): AscendTab => ({ row, look: LOOK, isDue: () => model.checkGainRedByCfg(row.cid) }),
    )
    const list = this.updateXList('listTab', tabs).setScrollMaxSize(TABS_WIDTH)
    if (beginsAnew || !list.selectedItem) {
      list.selectedId = 0
    }
    this.showSteps(beginsAnew)
    this.showTimeLeft('labTime')
  }

  private showSteps(fromTop = false): void {
    const { actModel: model } = this
    const { row } = (this.get('listTab', XList)?.selectedItem as AscendTab | undefined) ?? {}
    const steps = row ? model.stepsOf(row.cid) : []
    const stateOf = (step: AscendStep) => model.getFreeState(step)
    const list = this.updateXList(
      'listStep',
      steps.map(
        (step, at): ShownStep => ({
          step,
          look: LOOK,
          stateOf,
          isFirst: at === 0,
          next: steps[at + 1],
          claim: () => this.claim(step),
        }),
      ),
    )
    if (fromTop) {
      const due = steps.findIndex((step) => stateOf(step) === StepState.due)
      list.scrollTo(Math.max(0, due))
    }
  }

  private claim({ id: key, cid }: AscendStep): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM, key, value: String(cid) })
  }
}
