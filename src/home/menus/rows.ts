import type { HomeIconRow } from '../../app/homeEntries'
import { entryRules, models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { ZqNative } from '../../net/host/ZqNative'
import { iconRows, isOpenRow, Place, viewOf } from '../entries/rows'
import { isOpen } from '../explore/openViews'

/** the answer of a service that hides parts of the menu */
const OFF = 2
/** this icon comes first as soon as it is open */
const FIRST = 202

/** Conditions for icons that the edition or the server may hide. */
const SHOWN: { readonly [id: number]: (() => boolean) | undefined } = {
  126: () => models.ServerModel.btnOPenInfo.kf !== OFF,
  1407: () => models.ServerModel.btnOPenInfo.ysl !== OFF && !shared.SdkUtils?.isOnReviewMode(),
  5800: () => ZqNative.isOversea(),
  1944: () => Boolean(shared.SdkUtils?.gameClubEnable()),
}

/** The feature's own rule for its icon, the same as for icons of offers. */
export const entryOf = (row: HomeIconRow) => [entryRules[viewOf(row) ?? '']?.(row) ?? []].flat()[0]

const rowsOf = (place: number): HomeIconRow[] =>
  iconRows(place).filter((row) => (SHOWN[row.id]?.() ?? true) && entryOf(row)?.show !== false)

export const lowerRows = (): HomeIconRow[] => rowsOf(Place.below).filter(isOpenRow)

/** The open icons up to the first locked one, and that one, so that the player knows which feature comes next. */
export function columnRows(): HomeIconRow[] {
  const rows = rowsOf(Place.menu)
  const locked = rows.findIndex((row) => !isOpenRow(row))
  const shown = locked < 0 ? rows : rows.slice(0, locked + 1)
  const isFirst = (row: HomeIconRow) => row.id === FIRST && isOpenRow(row)
  return [...shown.filter(isFirst), ...shown.filter((row) => !isFirst(row))]
}

export const openCondition = ({ open }: HomeIconRow) => zq.cfg.get('Systemopen').get('SystemOpen').get(String(open))

/** The locked rows with the lowest condition, all of them if several have the same. */
function nearest(rows: readonly HomeIconRow[], asks: 'open_tower' | 'open_explore'): HomeIconRow[] {
  const steps = rows.map((row) => openCondition(row)?.[asks] ?? 0)
  const least = Math.min(...steps)
  return rows.filter((_, at) => steps[at] === least)
}

/** All open icons, and the ones that open next: by stages, and by floors of the tower for players who can climb it. */
export function drawerRows(): HomeIconRow[] {
  const rows = rowsOf(Place.menu)
  const locked = rows.filter((row) => !isOpenRow(row))
  const byTower = locked.filter((row) => openCondition(row)?.open_tower)
  const others = locked.filter((row) => !byTower.includes(row))
  const climbs = isOpen('TrialTowerPage')
  const next = [...(climbs ? nearest(byTower, 'open_tower') : []), ...nearest(others, 'open_explore')]
  return rows.filter((row) => isOpenRow(row) || next.includes(row))
}
