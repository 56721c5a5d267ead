import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { UIID, type ViewName } from '../../../src/app/registry'
import { table } from '../../table'
import { uiidOf } from '../../views'

const TORCH = 20110006

/** What opens on the way, in this order, and what it gives: only what this client has. */
const OPENINGS: readonly (readonly [view: ViewName, name: string, gift: ItemPair])[] = [
  ['PartnerTuJianPage', '图鉴', [LING_QI, 500]],
  ['EquipPage', '装备', [JADE, 50]],
  ['PartnerFbSelectedWin', '神器', [JADE, 50]],
  ['PowerSavingSettingWin', '省电模式', [LING_QI, 800]],
  ['CopyPage', '副本', [JADE, 60]],
  ['EquipRelicSelectedWin', '圣器', [JADE, 60]],
  ['FarmPage', '仙府', [PILL, 30]],
  ['EquipArtifactSpiritView', '器灵', [JADE, 70]],
  ['ExploreTorchWin', '火把', [TORCH, 3]],
  ['PlaidWin', '仙石', [JADE, 80]],
  ['GuildMainPage', '宗门', [BREAK_PILL, 20]],
  ['SoulWin', '异火', [JADE, 100]],
  ['EquipArtifactEssenceView', '专精', [JADE, 110]],
  ['GodtonInfoPage', '神通', [JADE, 120]],
  ['LifeCaseWin', '内丹', [JADE, 120]],
  ['SoulFlamePlane', '魂火', [JADE, 150]],
]

export const foretellTable = table(
  'Systemopen',
  'Foretell',
  OPENINGS.flatMap(([view, name, gift], at) =>
    view in UIID
      ? [{ id: at + 1, system: uiidOf(view), name, sort: at + 1, currency: [gift], dec: `${name}开启` }]
      : [],
  ),
)
