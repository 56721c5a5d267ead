import { zq } from '../../../app/zq'
import { BagModel } from '../../../items/BagModel'
import { CommonGainWin } from '../../../items/gain/CommonGainWin'
import { ComBuyButton } from '../../../ui'
import { FEW } from '../../draws/DrawModel'
import type { FairyTreeConfig } from './FairyTreeModel'

/** height of the list, which scrolls if it is longer */
const MOST = 580

/** Shows the prizes of the tree, with a button to draw again. */
export class FairyTreeGainWin extends CommonGainWin {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnSure', this.drawAgain)
  }

  protected override againOf(): null {
    return null
  }

  protected override getListHeight(): number {
    return Math.min(super.getListHeight(), MOST)
  }

  private get actId(): number {
    return Number(this._vdata.params?.[0])
  }

  /** Number of draws for the button: the last one, or else ten or one, if the player can pay for it. */
  private get moreDraws(): number {
    const { prop = 0 } = (zq.cfg.getAct(this.actId)?.get('Config') ?? {}) as FairyTreeConfig
    const held = BagModel.ins.getItemCount(prop)
    return [Number(this._vdata.params?.[1]), FEW, 1].find((count) => held >= count) ?? 0
  }

  protected override setBtnVisible(): void {
    const { moreDraws } = this
    this.setShown('btnNode', moreDraws > 0)
    this.setShown('btnBlank', moreDraws === 0)
    this.get('btnSure', ComBuyButton)
      ?.setCost([])
      .setActionText(this.localized('hatch.zaifajici', [moreDraws]))
  }

  /** Closes the window and draws again. The next prizes have a window of their own. */
  private drawAgain(): void {
    const { actId: id, moreDraws: key } = this
    this.close()
    zq.proxy.yunProxy.reqAction({ id, key })
  }
}
