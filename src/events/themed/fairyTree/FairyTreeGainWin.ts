import { zq } from '../../../app/zq'
import { BagModel } from '../../../items/BagModel'
import { CommonGainWin } from '../../../items/gain/CommonGainWin'
import { ComBuyButton } from '../../../ui'
import { FEW } from '../../draws/DrawModel'
import type { FairyTreeConfig } from './FairyTreeModel'

/** more of it scrolls */
const MOST = 580

/** What has fallen from the tree, and as many draws again as the player can pay for. */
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

  /** The last number of draws, else ten, else one. */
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

  /** Whatever falls down next has a window of its own. */
  private drawAgain(): void {
    const { actId: id, moreDraws: key } = this
    this.close()
    zq.proxy.yunProxy.reqAction({ id, key })
  }
}
