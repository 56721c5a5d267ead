import type { HomeEntry, HomeIconRow } from '../../app/homeEntries'
import { GameUtils } from '../../app/items/GameUtils'
import { hasCome } from '../../app/items/openLimit'
import { entryRules, models, shared, viewOfId } from '../../app/registry'
import { zq } from '../../app/zq'

/** the places for icons on the home page */
export const Place = { menu: 2, column: 3, strip: 4, systems: 5, offers: 6, below: 7, calendar: 8, city: 9 } as const

/** shines on the icon of the forecast while the gift of its feature can be claimed */
export const GIFT_WAITS = 51003009

/** ids from here on belong to events */
const FIRST_EVENT = 100000

export const moduleOf = ({ open }: HomeIconRow): number => Number(String(open).split('#')[0])

/** The view that the icon opens, if this client has it. */
export const viewOf = (row: HomeIconRow): string | undefined => viewOfId(moduleOf(row))

/** The player has reached the stage that the icon needs. */
export const isOpenRow = (row: HomeIconRow): boolean => GameUtils.checkOpenLimit(moduleOf(row), false)

/** Whether the home page shows the entrance to events. */
export function hasEvents(): boolean {
  const events = iconRows(Place.strip).filter(({ id }) => id > FIRST_EVENT)
  return events.length === 0 || events.some(hasCome)
}

/** All icons of a place in their order, also locked ones. */
export function iconRows(place: number): HomeIconRow[] {
  return zq.cfg
    .get('Systemopen')
    .get('Icon')
    .getByMap({ icon_pos: place })
    .filter((row) => (row.id > FIRST_EVENT || viewOf(row)) && !shared.SdkUtils?.checkShouldBan(moduleOf(row)))
    .sort((a, b) => a.sort - b.sort)
}

/** The icons that a row of the table shows now; none while its feature is hidden. */
export function entriesOf(item: HomeIconRow): HomeEntry[] {
  const view = viewOf(item)
  const rule = entryRules[view ?? '']
  if (!rule && item.id > FIRST_EVENT) {
    const entry = models.YunModel.getActPortIcons({ iconId: item.id })
    return entry ? [entry] : []
  }
  if (!view || !isOpenRow(item)) {
    return []
  }
  const info = rule ? rule(item) : {}
  return [info ?? []]
    .flat()
    .filter(({ show }) => show !== false)
    .map((data) => ({ item, data: { id: item.id, ...data } }))
}

/** A text that changes when other icons are shown. Each icon reads its counts and its view by itself. */
export const lookOf = (entries: readonly HomeEntry[]): string =>
  JSON.stringify(entries.map(({ item, data }) => [item.id, data]))

/** The picture of an icon without an effect. */
export const faceOf = ({ item, data }: HomeEntry): string => `picture@functionicon/${data.extraIcon ?? item.id}`
