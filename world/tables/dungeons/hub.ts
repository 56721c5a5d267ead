import { JADE, LING_QI } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import type { CopyRow } from '../../../src/dungeons/hub/tables'
import { byView } from '../../../src/ui/names'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { modes } from '../names'
import { SOUL_TICKET } from '../welfare/things'

interface Mode {
  readonly id: number
  readonly view: ViewName
  readonly name: string
  /** the stage behind which it opens; absent if its own tables have it */
  readonly stage?: number
  readonly deputies?: readonly ViewName[]
  /** dark until the mode opens, with all badges below it; absent if the mode's own tables have it */
  readonly badge?: number
}

const MODES: readonly Mode[] = [
  { id: 1001, view: 'TrialTowerPage', name: modes.trialTower, stage: 4, badge: 700501 },
  {
    id: 1003,
    view: 'ArenaMainWin',
    name: '斗法',
    deputies: ['ArenaWin', 'TopDuelPage', 'MagicartsWin'],
    badge: 700507,
  },
  { id: 1007, view: 'DemonPage', name: modes.resources, stage: 6, badge: 700505 },
  { id: 1011, view: 'FusangTreePage', name: modes.worldTree, stage: 7, badge: 700511 },
  { id: 1002, view: 'TowerCampPage', name: modes.camps, stage: 9, badge: 700506 },
  { id: 1015, view: 'TierMatchPage', name: modes.tierMatch },
  { id: 1012, view: 'BeastSoulCopyPage', name: modes.beastSouls, stage: 11, badge: 700519 },
  { id: 1008, view: 'MagicartsWin', name: modes.ladder },
  { id: 1004, view: 'KunlunPage', name: modes.kunlun, stage: 14 },
  { id: 1016, view: 'PeakDuelPage', name: modes.peakDuel },
  { id: 1019, view: 'FairylandMainView', name: modes.fairyland, stage: 15, badge: 700515 },
  { id: 1013, view: 'NineTrialsWin', name: modes.trials, stage: 16, badge: 700510 },
  { id: 1010, view: 'MiningWin', name: modes.mine, stage: 17, badge: 700509 },
  { id: 1006, view: 'RuinsLevelPage', name: modes.ruins, stage: 18, badge: 70050401 },
  { id: 1009, view: 'WonderLandPage', name: modes.wonderland, stage: 20 },
  { id: 1014, view: 'TrialRulePage', name: modes.law, stage: 22, badge: 700518 },
  { id: 1005, view: 'AncientGodPage', name: modes.gods, stage: 24, badge: 700502 },
  { id: 1017, view: 'RealmsPage', name: modes.realms, stage: 26, badge: 700514 },
  { id: 1018, view: 'DivinityPage', name: modes.divinity, stage: 28 },
]

const RUINS_AND_KUNLUN = 700504

const row = ({ id, view, name, deputies }: Mode): CopyRow => ({
  id,
  name,
  jump: String(uiidOf(view)),
  imgPos: [230, 0],
  ...(deputies && { deputy_jump: deputies.map((one) => uiidOf(one)) }),
})

/** the currencies in the top bar of each page */
const CURRENCIES = {
  CopyPage: [JADE, LING_QI],
  TowerCampPage: [JADE, LING_QI],
  DemonPage: [JADE, LING_QI],
  BeastSoulCopyPage: [JADE, SOUL_TICKET],
}

const TIPS = {
  901111: '洞天尚未开启',
  901112: '问仙梯尚未开启',
  901184: '贵宗未入本季争锋',
  901185: '加入宗门方可参战',
}

export const hubTables = [
  table('FunctionCopy', 'Copysummary', MODES.map(row)),
  table(
    'Systemopen',
    'SystemOpen',
    MODES.flatMap(({ view, stage }) => (stage === undefined ? [] : [opensAfter(view, stage)])),
  ),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
  table(
    'Systemopen',
    'SystemCurrency',
    byView(CURRENCIES).map(([view, currency]) => ({ id: String(uiidOf(view)), currency })),
  ),
  // further badges are below these
  table('RedDot', 'RedDot', [
    { id: 7005 },
    { id: RUINS_AND_KUNLUN, parent: [7005] },
    ...MODES.flatMap(({ view, badge }) =>
      badge ? [{ id: badge, parent: [Math.floor(badge / 100)], system_id: uiidOf(view) }] : [],
    ),
    { id: 70051501, parent: [700515] },
    ...[70050402, 70050403, 70050404].map((id) => ({ id, parent: [700504], system_id: uiidOf('KunlunPage') })),
  ]),
]
