import type { Point } from '../utils/MathUtls'

/** An object of the map with an outline for touches. */
export interface Outlined {
  /** "x,y" points between blanks */
  pyStr?: string
  offset: Point
  height: number
  /** the outline, once it was worked out */
  py?: Point[]
}

/** A building or another thing that stands on a cell. */
export interface MapThing extends Outlined {
  id: number | string
  tType: number
}

/** The ground of one cell. */
export interface RoadObject extends Outlined {
  rType: number
  gid?: number
  cx: number
  cy: number
  topThing?: MapThing
  /** part of a building that covers several cells, which has its centre there */
  isMui?: boolean
  centerCellStr?: string
}

export interface HexagonMapData {
  ceilWidth: number
  ceilHeight: number
  /** axis along which the cells are staggered */
  mapAxisType: string
  /** cell key -> its ground */
  tmxObjectMap: { [cellStr: string]: RoadObject }
}

/** Kinds of ground: without a road, with a road, and with a road that is closed to marches. */
export const RoadType = { None: 0, Run: 1, NoRun: 2 } as const
