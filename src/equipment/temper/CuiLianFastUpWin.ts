/*
 * Buys several steps of a piece's lasting bonus with one request. A CountStepper holds the chosen
 * count; each change of it redraws the bars, the gain and the price, and onBuy sends the same
 * count. The limits are passed as functions, so they follow the bag and the piece instead of being
 * fixed when the stepper is built.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import { getAttr } from '../../app/attributes/attrLine'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar, tween } from '../../engine'
import { CountStepper } from '../../items/use/CountStepper'
import { BaseItem, BaseWinComp, ComBuyButton } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { bonusOf, mainAttribute, mostBonus } from '../gear/lines'
import { ownerOf, partOf } from '../gear/plan'
import { canPayOrLead, temperConfig } from './tempering'

const CONTROLS = { add: 'btnJia', sub: 'btnJian', min: 'btnMin', max: 'btnMax', box: 'editBoxNum' } as const
const BLINK = 0.5

/** Raises the lasting bonus of a piece by many steps at once. The lines don't change. */
export class CuiLianFastUpWin extends BaseWinComp<{ readonly vo: EquipVO }> {
  private stepper!: CountStepper

  override initEvents(): void {
    const changed = () => this.updateView()
    this.stepper = new CountStepper(this, {
      controls: CONTROLS,
      most: () => this.most,
      least: () => 1,
      isLive: true,
      changed,
    })
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    const { vo: piece } = this._vdata
    const isFull = bonusOf(piece) >= mostBonus(piece)
    this.get('BaseItem', BaseItem, { data: piece.clone().carry({ canClick: false }) })
    this.updateLabel('labName', piece.name)
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(this.attribute), false)
    this.updateImg('barNow.the bar', `equip6#img_jdt${isFull ? 2 : 1}_g3`, false)
    this.setShown('imgFull', isFull)
    for (const name of ['btnBuy', 'nodeCount', 'nodeAdd']) {
      this.setShown(name, !isFull)
    }
    for (const name of isFull ? [] : ['barExtra', 'nodeAdd']) {
      const node = this.get(name)
      if (node) {
        tween(node).to(BLINK, { opacity: 1 }).to(BLINK, { opacity: 255 }).repeatForever().start()
      }
    }
    // A full piece starts at 0, so that no gain is added to the bar; its count controls are hidden
    // above.
    this.stepper.start(isFull ? 0 : 1)
  }

  /** gain of one step */
  private get gain(): number {
    return temperConfig().quench_extra_att?.[partOf(this._vdata.vo)] ?? 0
  }

  /**
   * The bonus that the piece already has decides the attribute; before the first gain its main
   * attribute stands in.
   */
  private get attribute(): number {
    const { vo: piece } = this._vdata
    return piece.getMeta('permanent_attribute')[0]?.key ?? mainAttribute(piece)?.key ?? 0
  }

  private get price(): readonly [code: number, count: number] {
    return temperConfig().quench_cost?.[0] ?? [0, 1]
  }

  /** largest number of steps: what the bonus needs, at most what the bag can pay */
  private get most(): number {
    const { vo: piece } = this._vdata
    const [code, count] = this.price
    const missing = Math.max(0, mostBonus(piece) - bonusOf(piece))
    // The missing part is rounded up, since a last partial step still counts, and the payable part
    // down. If 25 is missing at a gain of 10, 3 steps are needed; 7 items at 3 each pay for 2, so
    // the result is 2.
    return Math.min(Math.ceil(missing / this.gain), Math.floor(models.BagModel.getItemCount(code) / count))
  }

  private updateView(): void {
    const { vo: piece } = this._vdata
    const { count } = this.stepper
    const [bonus, most] = [bonusOf(piece), mostBonus(piece)]
    // the last step may add less than a whole gain
    const added = Math.min(this.gain * count, most - bonus)
    this.get('barNow', ProgressBar, { progress: bonus / most })
    // Shows the bonus after the purchase. At 95 of 100 with a gain of 10, one step adds 5, so the
    // bar ends exactly at 1.
    this.get('barExtra', ProgressBar, { progress: (bonus + added) / most })
    const words = [mainAttribute(piece)?.name, MathUtls.toOneSimple(bonus)]
    this.updateLabel('lbAttr', this.localized('equip.gjj', words))
    this.updateLabel('lbAttrAdd', `+${added}${getAttr(this.attribute).name}`)
    const [code, one] = this.price
    this.get('btnBuy', ComBuyButton)?.setCost([[code, count * one]])
  }

  private onBuy(): void {
    const { vo: piece } = this._vdata
    // most is 0 when the bag can't pay for a single step. A count of at least 1 makes canPayOrLead
    // test a real price then.
    const count = Math.max(1, this.stepper.count)
    const [code, one] = this.price
    if (canPayOrLead([[code, count * one]])) {
      this.close()
      zq.proxy.partner.reqQuenchRapidImprovement(ownerOf(piece).code, partOf(piece), count)
    }
  }
}
