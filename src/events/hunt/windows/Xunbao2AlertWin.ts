import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { BagModel } from '../../../items/BagModel'
import { CountStepper } from '../../../items/use/CountStepper'
import { BaseItem, BaseWinComp } from '../../../ui'
import { huntConfig } from '../kinds'

const CONTROLS = { add: 'btnAdd', sub: 'btnSub', min: 'btnMin', max: 'btnMax', box: 'edbCount' } as const
const [NAME, COUNT] = ['5e3a2B', '1d7a52']

export interface CountData {
  readonly itemId: number
  /** number that is selected first; the highest one when absent */
  readonly num?: number
  readonly callBack?: (count: number, id?: unknown, self?: unknown) => void
  /** passed to `callBack` */
  readonly id?: unknown
  readonly self?: unknown
}

/** Lets the player choose the number of draws. */
export class Xunbao2AlertWin extends BaseWinComp<CountData> {
  private stepper!: CountStepper

  private get held(): number {
    return BagModel.ins.getItemCount(this._vdata.itemId)
  }

  override initEvents(): void {
    const most = () => Math.min(huntConfig().guaran_limit, this.held)
    this.stepper = new CountStepper(this, { controls: CONTROLS, most, mayBeNothing: true })
    this.setOnClickButton('btnUse', this.onUse)
  }

  override initView(): void {
    this.keepDrawn(this.drawHeld)
    this.stepper.start(this._vdata.num ?? this.stepper.most)
  }

  private drawHeld(): void {
    const { itemId } = this._vdata
    const name = CfgUtils.getCfgByCode(itemId)?.name ?? ''
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([itemId, this.held]) })
    this.updateRichText('labCount', [
      { text: this.localized('act.has', [name]), textColor: NAME },
      { text: `x ${this.held}`, textColor: COUNT },
    ])
  }

  private onUse(): void {
    const { callBack, id, self } = this._vdata
    const { count } = this.stepper
    this.close()
    if (count >= 1) {
      callBack?.(count, id, self)
    }
  }
}
