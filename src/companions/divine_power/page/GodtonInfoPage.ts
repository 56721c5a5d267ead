import { RoleVal } from '../../../role/RoleVal'
import { CompanionPage } from '../../page/CompanionPage'
import './GodtonInfoPanel'

/** The divine powers. */
export class GodtonInfoPage extends CompanionPage {
  protected override readonly tab = { img: 'st', rdID: RoleVal.Red.godton, mod: '1100#3' }
  protected override readonly panel = 'GodtonInfoPanel'
}
