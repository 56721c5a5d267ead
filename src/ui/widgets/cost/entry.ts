/*
 * Turns one cost entry into what a view needs to draw it, and answers questions about a whole
 * cost. The kind of the second value decides the text: missing, a number, styled pieces or plain
 * words. The bag is read on each call and nothing is kept, so a view has to ask again after a
 * change.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { JADE } from '../../../app/items/things'
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import type { Rich, RichSegment } from '../../display/richText'

/** [item code or image name, amount]; an amount may also be any text, or coloured pieces of text */
export type CostEntry = readonly [
  first: number | string | undefined,
  second?: number | string | RichSegment | readonly RichSegment[] | null,
]

export interface CostView {
  /** image name */
  icon: string
  text: string | Rich
  /** the player's amount, if it is shown */
  held: number | null
  isAffordable: boolean
}

/**
 * Accepts 5 and '5'. Empty text, null and objects are ruled out by hand because Number would turn
 * '', null and even [5] into numbers.
 */
export const isNumeric = (value: unknown): boolean =>
  value !== '' && value !== null && value !== undefined && typeof value !== 'object' && !Number.isNaN(Number(value))

export const iconOf = (first: number | string | undefined): string =>
  isNumeric(first) ? CfgUtils.getIconByCode(Number(first)) : String(first ?? '')

export function costView([first, second]: CostEntry, showHeld: boolean): CostView {
  const view: CostView = { icon: iconOf(first), text: '', held: null, isAffordable: true }
  // Needs a code of type number: with '5' and no amount the entry falls through to the last case
  // and shows no text.
  if ((second === undefined || second === null) && typeof first === 'number') {
    view.text = String(models.BagModel.getItemCount(first))
  } else if (isNumeric(second)) {
    view.text = MathUtls.toOneSimple(second as number)
    // An amount beside an image name has no item to compare with, so it stays affordable and shows
    // no holding.
    if (isNumeric(first)) {
      view.isAffordable = GameUtils.isEnoughItem(Number(first), Number(second))
      view.held = showHeld ? models.BagModel.getItemCount(Number(first)) : null
    }
  } else if (typeof second === 'object' && second !== null) {
    // One piece and a list of pieces both become a flat list here.
    view.text = zq.display.setStyleTexts([second].flat() as RichSegment[])
  } else {
    view.text = String(second ?? '')
  }
  return view
}

/** Whether the bag holds all of it; a cost that names no amounts is not covered. */
export function isCovered(cost: readonly CostEntry[]): boolean {
  return (
    cost.length > 0 &&
    cost.every(
      ([first, second]) =>
        isNumeric(first) && isNumeric(second) && GameUtils.isEnoughItem(Number(first), Number(second)),
    )
  )
}

/**
 * Adds up several jade entries, also when written as text: 10 and '5' give 15. Words in place of
 * an amount add 0.
 */
export const jadeIn = (cost: readonly CostEntry[]): number =>
  cost.reduce((sum, [first, second]) => sum + (Number(first) === JADE && isNumeric(second) ? Number(second) : 0), 0)
