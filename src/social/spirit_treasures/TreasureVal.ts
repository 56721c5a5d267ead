/** Numbers that the server and all screens of spirit treasures share. */
import { JADE } from '../../app/items/things'

export const TreasureVal = {
  /** line-ups that guard treasures, one for each treasure */
  teams: [61, 62, 63],
  /** the item that pays for an early harvest, one for each minute */
  haste: JADE,
  /** `type` of the request for the list */
  List: { open: 1, periodEnded: 2, closed: 3 },
  /** `fight_type` of a request and of its record */
  Fight: { robbery: 0, revenge: 1 },
  /** `type` of a harvest */
  Harvest: { grown: 0, early: 1 },
} as const
