import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import type { TrackRow } from '../../welfare/tables'
import { floorAwards } from './floorAwards'

const TRACKS = [1, 2, 3, 4, 5] as const
/** key of a track that was bought, and its badge */
const BOUGHT = 20
const UNREAD = 7_020_040_200

const trackOf = (track: number): readonly TrackRow[] =>
  zq.cfg.get('Privilege').get('TowerWelfare').get(track)?.values ?? []

/** What the way to awards for floors says; null when nothing is left there for the player. */
export function floorAwardHint(level: number): string | null {
  const { getPrivilegeOpen, get } = floorAwards()
  const model = floorAwards()
  if (!TRACKS.some((track) => getPrivilegeOpen?.call(model, track))) {
    return null
  }
  const isOpen = TRACKS.some((track) => zq.rd.checkRedTimes(UNREAD + track) > 0 || !get?.call(model, BOUGHT + track))
  if (!isOpen && level >= (trackOf(TRACKS.length).at(-1)?.exp ?? 0)) {
    return null
  }
  const next = TRACKS.slice(0, -1)
    .flatMap(trackOf)
    .find(({ exp }) => exp > level)
  return next ? `${localized('copy.zaitong')}${next.exp - level}${localized('copy.xceng')}` : ''
}
