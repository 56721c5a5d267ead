/*
 * Shows a tab for each kind of growth and the steps of the selected one. Drawing the tabs makes
 * sure that one is selected, the selection draws the steps, and a claim goes to the server as a
 * request. The list of tabs is the only place that knows the selected kind; the steps are looked
 * up from it each time.
 */
import { RecordedClaim } from '../../../app/claims'
import { zq } from '../../../app/zq'
import { XList } from '../../../ui'
import { COLOUR } from '../../../ui/theme'
import type { AscendStep } from '../../growth'
import '../../themed/halls/ascendCells'
import type { AscendLook, AscendTab, ShownStep } from '../../themed/halls/ascendCells'
import { YunBasePanel } from '../../YunBasePanel'
import type { AscendModel } from './AscendModel'

const CLAIM = 1
const TABS_WIDTH = 700
const LOOK: AscendLook = { tab: COLOUR.tab }

/** Shows packs for the growth of the wished prize, with a tab for each kind of growth. */
export class AscendView extends YunBasePanel<AscendModel> {
  /** wish at the last drawing of the tabs */
  private wish: number | undefined

  override initEvents(): void {
    this.setOnClickButton('btnWish', () => zq.module.openModule(this.actModel.link))
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler(() => this.showLadder())
  }

  override initShow(): void {
    this.keepDrawn(this.drawTabs)
    this.showTimeLeft('labTime')
  }

  private drawTabs(): void {
    const { actModel: model } = this
    const tabs = (model.wishCfg?.values ?? []).map(
      (row): AscendTab => ({ row, look: LOOK, isDue: () => model.checkGainRedByCfg(row.cid) }),
    )
    const list = this.updateXList('listTab', tabs).setScrollMaxSize(TABS_WIDTH)
    // Another wish has other rows, so the selection starts again at the first tab. With the same
    // wish it survives a redraw, unless nothing is selected, as at the first drawing.
    if (model.wish !== this.wish || !list.selectedItem) {
      this.wish = model.wish
      list.selectedId = 0
    }
  }

  /** Draws the steps of the selected tab, and scrolls to the first claimable one. */
  private showLadder(): void {
    this.keepDrawn(this.drawSteps)
    // `findIndex` gives -1 if nothing is claimable, which `Math.max` turns into 0, the top of the
    // list. Scrolling is kept out of `drawSteps`, so that drawing the steps again doesn't move the
    // list.
    const due = this.steps.findIndex((step) => this.actModel.getFreeState(step) === RecordedClaim.ready)
    this.get('listStep', XList)?.scrollTo(Math.max(0, due))
  }

  private get steps(): readonly AscendStep[] {
    const { row } = (this.get('listTab', XList)?.selectedItem as AscendTab | undefined) ?? {}
    return row ? this.actModel.stepsOf(row.cid) : []
  }

  private drawSteps(): void {
    const { actModel: model, steps } = this
    const stateOf = (step: AscendStep) => model.getFreeState(step)
    this.updateXList(
      'listStep',
      steps.map(
        (step, at): ShownStep => ({
          step,
          look: LOOK,
          stateOf,
          isFirst: at === 0,
          next: steps[at + 1],
          // The look, the state and the neighbour travel with each step; the last one has no
          // `next`.
          claim: () => this.claim(step),
        }),
      ),
    )
  }

  /**
   * The key of the request is the number of the step, and the value is its kind as text.
   */
  private claim({ id: key, cid }: AscendStep): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM, key, value: String(cid) })
  }
}
