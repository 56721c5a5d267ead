import { register } from '../../../engine'
import type { BeautyVO } from '../../BeautyVO'
import { CompanionBattleItem } from '../../lineUp/CompanionBattleItem'
import { POWERS } from '../../lineUp/rules'
import { POWER } from '../screens'

const ACTIVE = 1

/** A divine power in the list of a line-up window. */
export class GodtonBattleItem extends CompanionBattleItem<BeautyVO> {
  protected override readonly screens = POWER
  protected override readonly rules = POWERS

  override dataChanged(): void {
    super.dataChanged()
    const { vo } = this.data
    const { cfg } = vo
    this.updateLabel('labKind', String(cfg?.skill_tips ?? ''))
    this.setShown('nodeEnergy', cfg?.skill_type === ACTIVE)
    this.updateLabel('lbCnt', cfg?.action_point ?? '')
  }
}

register('GodtonBattleItem', GodtonBattleItem)
