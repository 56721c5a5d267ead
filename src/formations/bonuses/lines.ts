/*
 * Gives the bonus windows their common colours, their text for attribute gains, and the drawing of
 * the star button. `showAureole` reads the state of a team and passes it to `markAureole`, which
 * can also be called directly for a single step.
 */
import { type AttributeSource, AttributesVO } from '../../app/attributes/AttributesVO'
import type { BaseViewComp, Place } from '../../ui'
import { XButton } from '../../ui'
import type { AureoleRow } from '../tables'

/** colours on a dark background */
export const Tone = { active: '8AFF92', idle: 'DDDDDB', sum: 'FFE074' } as const

/** "气血+6% 攻击+6%" */
export const gains = (attributes: AttributeSource): string =>
  AttributesVO.create()
    .merge(attributes)
    .toDescriptions()
    .map(({ name, showValue }) => `${name}+${showValue}`)
    .join(' ')

interface Shining {
  getAureoleStars(): number
  getAureoleCfg(): AureoleRow | null
}

/** Shows the sum of a team's stars on a button. */
export const showAureole = (view: BaseViewComp, place: Place, team: Shining): XButton | null =>
  markAureole(view, place, team.getAureoleStars(), team.getAureoleCfg() !== null)

/**
 * The number needn't be a team's sum: `PartnerAureoleWin` passes the id of a step. Returns null if
 * the view has no such button.
 */
export function markAureole(view: BaseViewComp, place: Place, stars: number, isActive: boolean): XButton | null {
  const button = (view.get(place as string, XButton) as XButton | null)?.setBtnLabel(stars) ?? null
  view.updateImg(button?.node.getChild('xbg'), { grey: !isActive })
  return button
}
