// Whose colour the land shows: a road is a guild's as long as both buildings at its ends are.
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

/** Notes the owners of some buildings, of those linked to them, and of the roads between. */
export function markOwners(buildIds: Iterable<number | string>, land: OwnedLand): void {
  const { conntBuildInfo } = land.roads
  const { buildsMap } = ZiroDuvMeetModel.ins
  const mark = (cellStr: string | undefined, guildId: string | null | undefined): void => {
    const cell = land.cellAt(cellStr ?? '')
    if (cell) {
      cell.guildId = guildId
    }
  }
  /** roads may share cells: one that is held keeps its colour */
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

/** of what belongs to a guild */
export function guildColour(guildId: string): string {
  return ZiroDuvMeetModel.ins.getGuildInfoById(guildId)?.color ?? UNKNOWN_COLOUR
}
