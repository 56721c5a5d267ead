import { byView } from '../../../src/ui/names'
import { table } from '../../table'
import { uiidOf } from '../../views'

const PERCENT = 100

/** The sizes of figures in views that present them; other views show them in their own size. */
const SIZES = {
  PartnerPage: { partner: 0.95, role: 0.95 },
  PartnerInfoWin: { partner: 1.4, partner_sp: 2.9 },
  GainPartnerWin: { partner: 1.1 },
  PartnerNewSkinWin: { partner: 2.1 },
  CommonGainCoupleWin: { beauty: 2 },
  GodtonUnLockSucWin: { beauty: 2.5 },
  RuleUnLockSucWin: { beauty: 2.5 },
  FairyUnLockSucWin: { fairy: 2.7 },
  MatrixUnLockSucWin: { matrix: 1.6 },
}

export const lookTables = [
  table(
    'Resources',
    'ResourcesAction',
    byView<object>(SIZES).map(([view, sizes]) => ({
      id: uiidOf(view),
      ...Object.fromEntries(Object.entries(sizes).map(([kind, size]) => [kind, Math.round(size * PERCENT)])),
    })),
  ),
]
