/*
 * Fills the shared ladder view for the partner whose wish code the page passes in as tab data. The
 * code selects rows and badges, while the partner id derived from it selects pictures and colours.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { zq } from '../../../app/zq'
import type { AscendLook } from './ascendCells'
import { DemonMonkeyAscendModel } from './DemonMonkeyAscendModel'
import { HallAscendView } from './HallAscendView'
import { fairyHall } from './halls'

const PALE = 'f6e6c8'

/** Shows the gifts for the growth of a partner whom the period presents. */
export class FairyDemonAscendView extends HallAscendView<{ readonly wish: number }> {
  protected override readonly hall = fairyHall

  private get partner(): number {
    return CfgUtils.transformPropIdToPartnerId(this._vdata.wish)
  }

  protected override get rows() {
    return zq.cfg.get('Shrine')?.get('Ascend').get(this._vdata.wish)?.values ?? []
  }

  /**
   * Takes a pair of colours by partner id, for the tab and for the step. A partner without an
   * entry gets f6e6c8 for both. The table holds no leading #, so it is added here.
   */
  protected override get look(): AscendLook {
    const { partner } = this
    const [tab, step] = zq.cfg.get('Shrine')?.get('Config').font_color?.[partner] ?? [PALE, PALE]
    return { tab: `#${tab}`, step: `#${step}`, partner }
  }

  protected override isDue(cid: number): boolean {
    return DemonMonkeyAscendModel.ins.checkGainRedByCycleCfg(this._vdata.wish, cid)
  }

  protected override drawTabs(): void {
    this.updateImg('bg_diban', `picture@shrine/tag/di_${this.partner}`)
    this.updateImg('bg', `picture@shrine/bg/${this.partner}`)
    super.drawTabs()
  }
}
