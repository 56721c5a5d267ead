/*
 * Supplies the lines of an attribute window and leaves the rest to `CompanionAttributes`. The
 * total of the battle line-up is fetched anew at each call, then described with the type
 * `NoBasicPercentage`.
 */
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { BeautyModel } from '../../BeautyModel'
import type { BeautyVO } from '../../BeautyVO'
import { CompanionAttributes } from '../../tips/CompanionAttributes'
import { POWER } from '../screens'

/** Shows the attributes that the divine powers add to the main line-up. */
export class GodtonAttrWin extends CompanionAttributes<BeautyVO> {
  protected override readonly screens = POWER

  protected override lines(): readonly AttrLine[] {
    return BeautyModel.ins.getBattleAttr().toDescriptions(AttrEnum.DescType.NoBasicPercentage)
  }
}
