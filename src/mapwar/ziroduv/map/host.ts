import type { Node } from '../../../engine'

/** The parts of the scene's window that the map uses. */
export interface WarMapHost {
  /** templates, taken out of the window: a building's plate, a march; and the mark over the chosen building */
  readonly buildInfoPrefab: Node
  readonly pathNodePrefab: Node
  readonly selBuildNode: Node | null
  /** the panel of the chosen building */
  readonly buildToDoCom: { setData(buildId: number): void }
  /** height of the land that the building's panel covers, from below */
  readonly panelHeight: number
  /** opens or closes the building's panel, and makes room for it */
  updateBoxChange(isOpen: boolean): void
  /** lets the open panel slide in again */
  showClickRoomState(isOpen: boolean): void
  /** where the view begins, as shares of the map's width and height */
  updateMinMapPos(x: number, y: number): void
}
