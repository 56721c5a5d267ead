/*
 * Draws one item of a yield list, telling from the shape of its data whether the amount is a rate
 * or a total.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import { DivinityModel } from './DivinityModel'

/**
 * A pair is an amount per period; an object with `key` is a total.
 */
type Yield = readonly [code: number, count: number] | { readonly key: number; readonly value: number | string }

/** An item with its icon, and its amount in a period or in all. */
export class YieldItem extends XListItem<Yield> {
  override dataChanged(): void {
    const { data } = this
    const isRate = 'key' in data === false
    const [code, count] = 'key' in data ? [data.key, data.value] : data
    // The text names the period in minutes: an `earnings_time` of 600 gives 10.
    const minutes = DivinityModel.ins.config.earnings_time / 60
    this.updateImg('imgIcon', CfgUtils.getIconByCode(code), false)
    const amount = MathUtls.toOneSimple(count)
    this.updateLabel('labCount', isRate ? this.localized('copy.realms_buildings_awards2', [amount, minutes]) : amount)
  }
}

register('YieldItem', YieldItem)
