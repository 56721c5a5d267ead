/*
 * Ties the shared record window and its rows to the tower, and registers the row class by name.
 */
import { register } from '../../engine'
import { ClimbRecordItem, ClimbRecordWin } from '../climb/ClimbRecordWin'
import { tower } from '../climb/climbs'

export class TrialTowerRecordWin extends ClimbRecordWin {
  protected readonly climb = tower
}
export class TrialTowerRecordItem extends ClimbRecordItem {
  protected readonly climb = tower
}

register('TrialTowerRecordItem', TrialTowerRecordItem)
