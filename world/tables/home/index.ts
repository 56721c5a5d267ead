import type { SystemOpenRow } from '../../../src/app/cfg/rows'
import { UIConfigData } from '../../../src/app/registry'
import { table, tablesOf } from '../../table'
import { uiidOf } from '../../views'

const LING_QI = 20001003
const JADE = 20001002
const NEVER = 9999

/** A page opens behind a stage; one that the client lacks stays shut, and says the same. */
function opensAfter(view: string, stage: number): SystemOpenRow & { id: string } {
  const id = String(uiidOf(view))
  return UIConfigData[Number(id)]
    ? { id, open_explore: stage }
    : { id, open_lv: NEVER, open_prompt: `通关第${stage}关开启` }
}

export const homeTables = [
  table('Amass', 'Config', { free_time: 3 }),
  table('Systemopen', 'SystemOpen', [
    opensAfter('PartnerPage', 1),
    opensAfter('EquipPage', 2),
    opensAfter('CopyPage', 4),
    opensAfter('FarmPage', 6),
    opensAfter('GuildMainPage', 10),
    opensAfter('GuildEnterPage', 10),
  ]),
  table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf('ExplorePage')), currency: [JADE, LING_QI] }]),
  table(
    'Explore',
    'Idle',
    Array.from({ length: 60 }, (_, id) => ({
      id,
      explore: id * 5 + 1,
      income: [
        [LING_QI, 2 + id * 3],
        [20110001, 0.01 + id * 0.005],
      ],
    })),
  ),
  // badges of the tabs and of what gathers while the player is away; those of the features hang below them
  ...tablesOf({ RedDot: { RedDot: [7002, 7003, 7005, 7006, 7014].map((id) => ({ id })) } }),
]
