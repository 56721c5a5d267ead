/*
 * Lets the player sweep a ladder with free tries and tickets together, and previews what a sweep
 * can give. `CountStepper` holds the number of tickets and calls `updateView` on a change, which
 * redraws price and title from that number and the model's free tries. `onSweep` sends the sum of
 * both. The stepper is made in `initEvents` and has to exist before `initView` starts it.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { CountStepper } from '../../items/use/CountStepper'
import { BaseWinComp, ComBuyButton } from '../../ui'
import { heightOf } from '../ladder/rules'
import { BeastSoulCopyModel } from './BeastSoulCopyModel'
import type { SoulFloorRow } from './tables'

const SWEEP = Ask.sweepSoulArea
const CONTROLS = { add: 'btnJia', sub: 'btnJian', min: 'btnMin', max: 'btnMax', box: 'editBoxNum' } as const
const COLOUR = '#441b0a'

/** Lets the player choose the number of tickets for a sweep, besides the free tries. */
export class BeastSoulCopySweepWin extends BaseWinComp<number> {
  private readonly model = BeastSoulCopyModel.ins
  private stepper!: CountStepper

  override initEvents(): void {
    this.stepper = new CountStepper(this, {
      controls: CONTROLS,
      // The limit is a function, so it is worked out from the bag when it is called and not fixed
      // when the window opens.
      most: () => models.BagModel.getItemCount(this.model.config.fight_item),
      changed: () => this.updateView(),
    })
    this.setOnClickButton('btnSweep', this.onSweep)
  }

  override initView(): void {
    this.stepper.start()
  }

  /**
   * Six free tries and a stepper at 2 give 8. Free tries are always included; the player chooses
   * only the tickets.
   */
  private get total(): number {
    return this.stepper.count + this.model.freeTimes
  }

  private updateView(): void {
    const { model, stepper } = this
    const { freeTimes } = model
    this.updateLabel('LabelFreeNum', freeTimes)
    // With free tries and no tickets the cost list is empty. With neither, the ticket is still
    // listed, with a count of 0.
    const costs = stepper.count === 0 && freeTimes > 0 ? [] : [[model.config.fight_item, stepper.count] as const]
    this.get('btnSweep', ComBuyButton)?.setCost(costs).setActionText(this.localized('copy.sd'))
    const floor = heightOf(model.progressOf(this._vdata))
    const text = this.localized('beastSoul.saodangtishi1', [this.total, floor])
    this.updateRichText('richTitle', [{ text, textColor: COLOUR }])
  }

  /**
   * The window closes only after a request; with a total of 0 a toast appears and it stays open.
   */
  private onSweep(): void {
    if (this.total > 0) {
      this.reqModuleAction(SWEEP, { type: this._vdata, num: this.total })
      this.close()
    } else {
      zq.module.toast('copy.sdcsxz', true)
    }
  }
}

/** Shows the possible awards of a floor's sweep. */
export class BeastSoulCopySweepAwardWin extends BaseWinComp<SoulFloorRow> {
  override initView(): void {
    // Both award lists are optional in the table, so a missing one counts as empty.
    const { award_saodang = [], show_award_saodang_2 = [] } = this._vdata
    this.updateXList('listView', GameUtils.createProps([...award_saodang, ...show_award_saodang_2]))
  }
}
