// Finds the guild whose colour a cell has: a road belongs to a guild that holds the buildings at both ends.
import type { AstarHexagons } from '../../../app/geometry/AstarHexagons'
import { UNKNOWN_COLOUR } from '../land'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'

interface Owned {
  guildId?: string | null
}

export interface OwnedLand {
  readonly roads: AstarHexagons
  cellAt(cellStr: string): Owned | undefined
  hasBuilding(cellStr: string): boolean
  /** further cells that a building covers */
  coveredBy?(cellStr: string): readonly string[]
}

/** Marks the owners of some buildings, of the buildings linked to them, and of the roads between. */
export function markOwners(buildIds: Iterable<number | string>, land: OwnedLand): void {
  const { conntBuildInfo } = land.roads
  const { buildsMap } = ZiroDuvMeetModel.ins
  const mark = (cellStr: string | undefined, guildId: string | null | undefined): void => {
    const cell = land.cellAt(cellStr ?? '')
    if (cell) {
      cell.guildId = guildId
    }
  }
  /** roads may share cells: a cell of an owned road keeps its colour */
  const held = new Set<string>()
  for (const buildId of buildIds) {
    const building = conntBuildInfo[buildId]
    if (!building) {
      continue
    }
    const owner = buildsMap[buildId]?.guild_id
    for (const cellStr of [building.cellStr, ...(land.coveredBy?.(building.cellStr) ?? [])]) {
      mark(cellStr, owner)
    }
    for (const [otherId, road] of Object.entries(building.roadCells)) {
      const other = buildsMap[otherId]?.guild_id
      mark(conntBuildInfo[otherId]?.cellStr, other)
      const isHeld = !!other && other !== '0' && other === owner
      for (const cellStr of road) {
        if (isHeld) {
          held.add(cellStr)
        }
        if (!land.hasBuilding(cellStr) && (isHeld || !held.has(cellStr))) {
          mark(cellStr, isHeld ? owner : undefined)
        }
      }
    }
  }
}

/** the colour of a guild */
export function guildColour(guildId: string): string {
  return ZiroDuvMeetModel.ins.getGuildInfoById(guildId)?.color ?? UNKNOWN_COLOUR
}
