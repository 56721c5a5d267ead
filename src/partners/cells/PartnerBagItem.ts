// No view hosts it.
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { openOther } from '../../items/otherViews'
import { RoleVO } from '../../role/RoleVO'
import { CardVO } from '../CardVO'
import { BattleUnitItem } from './BattleUnitItem'
import { isWhole, Options, optionsOf } from './unitOptions'

/** A unit of the partner bag: whether it fights already, its possible growth, and the way there. */
export class PartnerBagItem extends BattleUnitItem {
  static readonly Options = Options

  override dataChanged(): void {
    super.dataChanged()
    const { data: vo } = this
    const options = optionsOf(vo)
    zq.display.setNodeGray(this.get('imgIcon'), options.gray === true)
    this.setShown('imgInTeam', !!vo && options.checkInFormation(vo))
    this.setShown('imgCompose', !!vo && options.checkHc(vo))
    if (vo instanceof RoleVO) {
      this.showGrowth(false)
      this.registerGuide('PartnerBagItem.body', 'body')
    } else {
      this.showGrowth(!!vo && options.checkRed(vo))
    }
  }

  override onTapBtn(): void {
    const { data: vo } = this
    if (vo instanceof RoleVO) {
      openOther('RoleInfoPage', { vo })
    } else if (vo instanceof CardVO) {
      zq.module.open(UIID.PartnerInfoPage, { vo })
    } else if (vo && isWhole(vo)) {
      zq.proxy.bag.Res_Debris_Synthesis(vo.code)
    }
  }
}

register('PartnerBagItem', PartnerBagItem as new () => PartnerBagItem)
