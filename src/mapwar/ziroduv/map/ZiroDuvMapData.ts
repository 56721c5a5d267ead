import type { HexagonMapData, MapThing, RoadObject } from '../../../app/geometry/mapData'

export const MapType = { angle45: 0, angle90: 1, honeycomb: 2, honeycomb2: 3 } as const
/** @public */
export const MapLoadModel = { single: 0, slices: 1 } as const

/** A building as the map has it. */
export interface LandThing extends MapThing {
  readonly id: number
  cx: number
  cy: number
  cellStr: string
  isMui?: boolean
  /** the cells that it covers, its centre first */
  muiCellStr?: readonly string[]
  centerCellStr?: string
}

/** The ground of a cell, with what the war notes on it. */
export interface LandCell extends RoadObject {
  readonly id: number
  cellStr: string
  topThing?: LandThing
  /** in whose colour it lies */
  guildId?: string | null
  /** it is being pressed */
  isClicking?: boolean
}

/** What the war's map is like, in pixels from its upper left corner, y downwards. */
export class ZiroDuvMapData implements HexagonMapData {
  id = ''
  name = ''
  mapAxisType: string = 'X'
  mapOrientation: number = MapType.honeycomb
  tieldLayerRenderOrder = 'right-down'
  mapWidth = 0
  mapHeight = 0
  ceilWidth = 178
  ceilHeight = 128
  /** columns and rows */
  xSize = 0
  ySize = 0
  viewWidth = 0
  viewHeight = 0
  tmxObjectMap: { [cellStr: string]: LandCell } = Object.create(null)
}
