import type { HexagonMapData, MapThing, RoadObject } from '../../../app/geometry/mapData'

export const MapType = { angle45: 0, angle90: 1, honeycomb: 2, honeycomb2: 3 } as const
/** @public */
export const MapLoadModel = { single: 0, slices: 1 } as const

/** A building of the map's file. */
export interface LandThing extends MapThing {
  readonly id: number
  cx: number
  cy: number
  cellStr: string
  isMui?: boolean
  /** all cells of the building, its centre first */
  muiCellStr?: readonly string[]
  centerCellStr?: string
}

/** The ground of a cell, with the war's data about it. */
export interface LandCell extends RoadObject {
  readonly id: number
  cellStr: string
  topThing?: LandThing
  /** the guild whose colour the cell has */
  guildId?: string | null
  /** the player presses the cell */
  isClicking?: boolean
}

/** The data of the war's map, in pixels from its upper left corner, y downwards. */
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
