/*
 * Feeds the shared showcase with fairies: `make` turns a code into a new `FairyVO`, the rest is
 * inherited.
 */
import { FairyModel } from '../FairyModel'
import type { FairyVO } from '../FairyVO'
import { CompanionShowcase } from '../growth/CompanionShowcase'

export class FairyUnLockNewWin extends CompanionShowcase<FairyVO> {
  protected override readonly folder = 'fairy'
  protected override readonly seen = 'CloseNewFairyWin'

  protected override make(code: number): FairyVO {
    return FairyModel.ins.getNewVo(code)
  }
}
