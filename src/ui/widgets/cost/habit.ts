// A thumb that takes one free thing after the other stays where it is when the next one costs jade.
import { openAlertWin } from '../../../app/items/alerts'
import { localized } from '../../../app/items/texts'
import { game, type Node } from '../../../engine'
import { ofClient } from '../../../framework/client'

/** milliseconds in which it goes on without looking */
const GOES_ON = 5000
/** buttons that lie nearer are at the same place */
const NEAR = 60

interface Deal {
  readonly button: Node
  readonly jade: number
  readonly isFree: boolean
}

interface Habit {
  last?: Deal & { readonly x: number; readonly y: number; readonly time: number }
  /** the price of the present tap, if the player may not have seen it */
  unseen?: Deal
}

const habit = ofClient((): Habit => ({}))

function note(deal: Deal): void {
  const { x, y } = deal.button.worldPosition
  habit().last = { ...deal, x, y, time: game.clock.now() }
}

/** Whether the player has just paid less there, or nothing. */
function isSurprise({ button, jade }: Deal): boolean {
  const { last } = habit()
  if (!last || jade <= last.jade) {
    return false
  }
  const { x, y } = button.worldPosition
  const ago = game.clock.now() - last.time
  const isThere = last.button === button || (last.isFree && Math.hypot(x - last.x, y - last.y) < NEAR)
  return ago >= 0 && ago < GOES_ON && isThere
}

/** Runs the work of a tap on a price; purchases in it go through `payOnceSeen`. */
export function deal(now: Deal, act: () => void): void {
  const own = habit()
  if (own.last && isSurprise(now)) {
    // he is asked as long as he goes on tapping
    own.last = { ...own.last, time: game.clock.now() }
    own.unseen = now
  } else {
    note(now)
  }
  try {
    act()
  } finally {
    own.unseen = undefined
  }
}

/** Pays, but asks first if the player may not have seen that the price is in jade, or higher than before. */
export function payOnceSeen(pay: () => void): void {
  const price = habit().unseen
  if (!price) {
    pay()
    return
  }
  const func = () => {
    note(price)
    pay()
  }
  openAlertWin({ content: localized('common.costsJade', price.jade), sureObj: { func } })
}
