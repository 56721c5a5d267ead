import type { ViewName } from '../../../src/app/registry'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { companionStages } from '../companions/road'

/** name, page behind its entrance, badge, and place on the first ground */
const BUILDINGS: readonly (readonly [name: string, view: ViewName, red: number, place: readonly [number, number]])[] = [
  ['神通殿', 'GodtonInfoPage', 702902, [0, 360]],
  ['仙侣居', 'FairyInfoPage', 702903, [-226, 224]],
  ['法阵台', 'MatrixInfoPage', 702906, [214, 216]],
  ['聚灵泉', 'JulingWin', 701101, [-12, 88]],
  ['藏书楼', 'PartnerTuJianPage', 0, [-232, -62]],
  ['万宝楼', 'PreciousPage', 702907, [220, -46]],
  ['火神坛', 'ExploreTorchWin', 7018, [-96, -296]],
  ['锻造坊', 'EquipArtifactWin', 0, [180, -318]],
]

export const mansionTables = [
  table('Systemopen', 'SystemOpen', [
    opensAfter('FairyInfoPage', companionStages.fairy),
    opensAfter('RulePanel', companionStages.law),
    opensAfter('FairyTalenPanel', companionStages.talents),
    opensAfter('MatrixInfoPage', companionStages.matrix),
    opensAfter('PreciousPage', companionStages.precious),
  ]),
  table(
    'Farm',
    'Farm',
    BUILDINGS.map(([name, view, red, [x, y]], at) => ({
      id: at + 1,
      index: at + 1,
      name,
      pos: { 60910001: [x, y], 60910002: [-x, y] },
      jump: String(uiidOf(view)),
      ...(red > 0 && { red }),
    })),
  ),
]
