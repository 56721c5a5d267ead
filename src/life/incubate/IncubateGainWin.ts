/*
 * Adapts the common window of gains to blood eggs: it fixes the list's height, centres short lists
 * and offers another round while enough eggs remain.
 */
import { zq } from '../../app/zq'
import { Layout } from '../../engine'
import { CommonGainWin } from '../../items/gain/CommonGainWin'
import { ComBuyButton } from '../../ui'
import { IncubateModel } from './IncubateModel'
import { single } from './single'

const HEIGHT = 580

/** Shows the finds from blood eggs and opens more eggs. */
export class IncubateGainWin extends CommonGainWin {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnSure', () => {
      this.dispatchEvent('IncubateGain', this._vdata.params ?? [])
      this.close()
    })
  }

  protected override againOf(): null {
    return null
  }

  protected override getListHeight(): number {
    return HEIGHT
  }

  /** Centres a short list of awards in the window. */
  protected override setListWidget(): void {
    super.setListWidget()
    // Needs the parent's height, as the override would give 580 and leave no spare. A list 200
    // high gets 190 above and below.
    const spare = Math.max(0, HEIGHT - super.getListHeight()) / 2
    this.get('contentNode', Layout, { padding: [spare, 0, spare, 0] })
  }

  protected override setBtnVisible(): void {
    this.keepDrawn(this.offerMore)
  }

  private offerMore(): void {
    const type = Number(this._vdata.params?.[0])
    const count = IncubateModel.ins.countFor(type)
    const [, need = 1] = zq.cfg.get('HatchEgg').get('Config').expend[type] ?? []
    const isOffered = count >= need
    const { count: chosen } = single()
    // The label never promises more eggs than there are: with 10 chosen, 25 eggs give 10 and 7
    // eggs give 7. Without a chosen number it names them all.
    const more = chosen !== null && count >= chosen ? chosen : count
    this.setShown('btnNode', isOffered)
    this.setShown('btnBlank', !isOffered)
    this.get('btnSure', ComBuyButton)?.setCost([]).setActionText(this.localized('hatch.zaifujici', more))
  }
}
