// Views of the tower that only differ by their climb.
import { ClimbAwardWin } from '../climb/ClimbAwardWin'
import { ClimbPowerBuyWin } from '../climb/ClimbPowerBuyWin'
import { ClimbShowPage } from '../climb/ClimbShowPage'
import { tower } from '../climb/climbs'

export class TrialTowerPowerBuyWin extends ClimbPowerBuyWin {
  protected readonly climb = tower
}
export class TrialTowerShowPage extends ClimbShowPage {
  protected readonly climb = tower
}
export class TrialTowerAwardWin extends ClimbAwardWin {}
