import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { openOther } from '../../../items/otherViews'
import type { CardVO } from '../../CardVO'

/** Opens the window that takes back a partner's growth, or says that there is none. */
export function offerReset(vo: CardVO | null): void {
  if ((vo?.level ?? 0) > 1) {
    openOther('PartnerResetWin', { vo })
  } else {
    zq.module.toast(Tip.notGrown)
  }
}
