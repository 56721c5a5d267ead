import type { Vec2 } from '../../../engine'
import { game } from '../../../engine'

/** Start and end of a packet's way, from the middle of the screen. */
export interface Way {
  readonly pos1: Vec2
  readonly pos2: Vec2
}

/** distance beyond the edges at which packets are invisible */
const OUTSIDE = 150
const FAR = 2000

const upTo = (most: number): number => Math.floor(game.chance() * (most + 1))

/** Gives a way down to the left, which begins above the screen or at its right. */
export function newWay(width: number, height: number): Way {
  const corner = { x: width / 2 + OUTSIDE, y: height / 2 + OUTSIDE }
  const pos1 = game.chance() > 0.5 ? { x: upTo(corner.x), y: corner.y } : { x: corner.x, y: upTo(corner.y) }
  return { pos1, pos2: { x: pos1.x - FAR, y: pos1.y - FAR } }
}

/** Gives the way of the first packet, which ends in the middle of the screen. */
export const wayOfFirst = (width: number, height: number): Way => ({
  pos1: { x: width / 2 + OUTSIDE, y: height / 2 + OUTSIDE },
  pos2: { x: 0, y: 0 },
})
