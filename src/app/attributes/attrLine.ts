/*
 * Turns an attribute id and an optional value into the texts that a panel prints. The game table
 * supplies name and description, while the id alone decides whether the value reads as a
 * percentage or as a whole number.
 */
import { log } from '../../framework/log'
import { type Big, type BigValue, big } from '../utils/big'
import { MathUtls } from '../utils/MathUtls'
import { zq } from '../zq'
import { checkIsPercentage, getAttrType } from './AttrEnum'

/** One attribute as panels show it. */
export interface AttrLine {
  key: number
  type: number
  name: string
  desc: string
  value: string
  /** in the short form of big numbers */
  showValue: string
  showRawValue: string
}

const percentText = (value: Big): string => `${value.times(100).round(2)}%`

export function getAttr(id: number | string, value?: BigValue): AttrLine {
  const row = zq.cfg.get('Attribute').get('Attribute').get(id)
  if (!row) {
    // An unknown id is only logged; the line still comes back, with name and description empty.
    log.custom.error(`Attribute ID ${id} is not exist!`)
  }
  const isPercentage = checkIsPercentage(id)
  const given = big(value ?? 0)
  // Percentages keep their fraction, as 0.125 has to become 12.5%.
  const used = isPercentage ? given : given.round()
  return {
    key: Number(id),
    type: getAttrType(id),
    name: row?.attribute_name ?? '',
    desc: row?.attribute_describe ?? '',
    value: String(used),
    showValue: isPercentage ? percentText(used) : MathUtls.toOneSimple(used),
    showRawValue: isPercentage ? percentText(used) : String(used),
  }
}
