import { eDir, gThingStatus } from './ConstValue'

export type Pair = readonly [x: number, y: number]
/** a pair that depends on the length and width of a thing */
type Measure = (length: number, width: number) => Pair

interface Turn {
  readonly to: eDir
  /** how far the turn moves the thing's upper left cell */
  readonly shift: Measure
}

/** direction -> change of x and y with each step */
export const STEP: Record<eDir, Pair> = {
  [eDir.E]: [1, 0],
  [eDir.S]: [0, 1],
  [eDir.W]: [-1, 0],
  [eDir.N]: [0, -1],
}

const FORWARD: Record<eDir, Turn> = {
  [eDir.N]: { to: eDir.E, shift: (length, width) => [0, length - width] },
  [eDir.S]: { to: eDir.W, shift: (_, width) => [-width, 0] },
  [eDir.W]: { to: eDir.N, shift: (length, width) => [length - width, -length] },
  [eDir.E]: { to: eDir.S, shift: () => [0, 0] },
}

const BACKWARD: Record<eDir, Turn> = {
  [eDir.N]: { to: eDir.W, shift: (length, width) => [width - length, 0] },
  [eDir.S]: { to: eDir.E, shift: (length, width) => [0, length - width] },
  [eDir.W]: { to: eDir.S, shift: () => [0, 0] },
  [eDir.E]: { to: eDir.N, shift: (length, width) => [length - width, width - length] },
}

/** Returns the turn of a leaving car into the road, where all cars drive clockwise. A thing that stands has no turn. */
export function turnFor(heading: eDir, status: gThingStatus): Turn | undefined {
  if (status === gThingStatus.STATIC) {
    return undefined
  }
  return (status === gThingStatus.MOVE_FORWARD ? FORWARD : BACKWARD)[heading]
}

/** Returns how far the upper left cell of a car moves with the turn into the road. */
export function roadPlace(heading: eDir, status: gThingStatus, length: number, width: number): Pair {
  const [x, y] = turnFor(heading, status)?.shift(length, width) ?? [0, 0]
  // a turn towards N ends too far up by the car's width
  return heading === eDir.W && status === gThingStatus.MOVE_FORWARD ? [x, y + width] : [x, y]
}
