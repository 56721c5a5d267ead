import { register } from '../../../engine'
import type { BeautyVO } from '../../BeautyVO'
import { CompanionBaseItem } from '../../page/CompanionBaseItem'
import { POWER } from '../screens'

/** A divine power in the strip. */
export class GodtonBaseItem extends CompanionBaseItem<BeautyVO> {
  protected override readonly screens = POWER
}

register('GodtonBaseItem', GodtonBaseItem)
