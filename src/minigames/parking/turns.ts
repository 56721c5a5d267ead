import { eDir, gThingStatus } from './ConstValue'

export type Pair = readonly [x: number, y: number]
/** from a thing's length along its heading and its width across */
type Measure = (length: number, width: number) => Pair

interface Turn {
  readonly to: eDir
  /** how far the footprint's upper left cell moves */
  readonly shift: Measure
}

/** The cell that a step in each direction leads to. */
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

/** How a thing of that heading turns into the road, where all drive clockwise; one that stands doesn't. */
export function turnFor(heading: eDir, status: gThingStatus): Turn | undefined {
  if (status === gThingStatus.STATIC) {
    return undefined
  }
  return (status === gThingStatus.MOVE_FORWARD ? FORWARD : BACKWARD)[heading]
}

/** Where its upper left cell lies, counted from that of before, when it has turned beside its place. */
export function roadPlace(heading: eDir, status: gThingStatus, length: number, width: number): Pair {
  const [x, y] = turnFor(heading, status)?.shift(length, width) ?? [0, 0]
  // towards N the turn itself leads too far
  return heading === eDir.W && status === gThingStatus.MOVE_FORWARD ? [x, y + width] : [x, y]
}
