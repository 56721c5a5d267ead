import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { UIID } from '../../../src/app/registry'
import { table } from '../../table'
import { SIDE_THINGS } from '../../views'
import { hours } from '../items/hours'

/** awards for the first guest, the second, and so on */
const AWARDS: readonly ItemPair[] = [
  [JADE, 50],
  hours(PILL, 1),
  hours(LING_QI, 2),
  hours(BREAK_PILL, 1),
  [JADE, 100],
  hours(FRUIT, 1),
  hours(PILL, 1),
  hours(BREAK_PILL, 1),
  hours(FRUIT, 1),
  [JADE, 300],
]

export const inviteTables = [
  table(
    'Friend',
    'Invite',
    AWARDS.map((award, at) => ({ id: at + 1, award: [award] })),
  ),
  table('Systemopen', 'Icon', [
    { id: 1947, name: '邀请仙友', open: UIID.InvitePage, icon_pos: 2, sort: 31, red_dot: 703201 },
  ]),
  table('RedDot', 'RedDot', [{ id: 703201, parent: [7000], system_id: SIDE_THINGS }]),
]
