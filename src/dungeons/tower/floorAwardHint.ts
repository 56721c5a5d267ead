import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { TrackRow } from '../../commerce/privileges/tables'

const TRACKS = [1, 2, 3, 4, 5] as const
/** badge of a track, without its number */
const UNREAD = 7_020_040_200

const trackOf = (track: number): readonly TrackRow[] =>
  zq.cfg.get('Privilege').get('TowerWelfare').get(track)?.values ?? []

/** The text beside the link to the awards for floors; null when no award is left for the player. */
export function floorAwardHint(level: number): string | null {
  const model = models.Privilege2Model
  if (!TRACKS.some((track) => model.getPrivilegeOpen(track))) {
    return null
  }
  const isOpen = TRACKS.some((track) => zq.rd.checkRedTimes(UNREAD + track) > 0 || !model.isBought(track))
  if (!isOpen && level >= (trackOf(TRACKS.length).at(-1)?.exp ?? 0)) {
    return null
  }
  const next = TRACKS.slice(0, -1)
    .flatMap(trackOf)
    .find(({ exp }) => exp > level)
  return next ? `${localized('copy.zaitong')}${next.exp - level}${localized('copy.xceng')}` : ''
}
