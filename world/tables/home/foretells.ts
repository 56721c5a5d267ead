import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { UIID, type ViewName } from '../../../src/app/registry'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { hours } from '../items/hours'
import { modes } from '../names'
import { type Coming, coming } from './coming'
import { stageFor } from './firstWeek'

const TORCH = 20110006
/** letters of a name that leave room for more below an icon */
const SHORT = 2

/** The features that open on the road, in this order, with their gifts. */
const OPENINGS: readonly (readonly [view: ViewName, name: string, gift: ItemPair])[] = [
  ['PartnerTuJianPage', '图鉴', hours(LING_QI, 1)],
  ['EquipPage', '装备', [JADE, 50]],
  ['PartnerFbSelectedWin', '神器', [JADE, 50]],
  ['PowerSavingSettingWin', '省电模式', hours(LING_QI, 1)],
  ['CopyPage', '副本', [JADE, 60]],
  ['EquipRelicSelectedWin', '圣器', [JADE, 60]],
  ['FarmPage', '仙府', hours(PILL, 2)],
  ['EquipArtifactSpiritView', '器灵', [JADE, 70]],
  ['ExploreTorchWin', '火把', [TORCH, 3]],
  ['PlaidWin', '仙石', [JADE, 80]],
  ['GuildMainPage', '宗门', hours(BREAK_PILL, 2)],
  ['SoulWin', '异火', [JADE, 100]],
  ['EquipArtifactEssenceView', '专精', [JADE, 110]],
  ['GodtonInfoPage', '神通', [JADE, 120]],
  ['LifeCaseWin', '内丹', [JADE, 120]],
  ['SoulFlamePlane', '魂火', [JADE, 150]],
]

/** The openings after them: one for each day of the first week. */
const WEEK: readonly (readonly [view: ViewName, name: string, gift: ItemPair])[] = [
  ['TowerCampPage', modes.camps, [JADE, 60]],
  ['TierMatchPage', modes.tierMatch, [TORCH, 5]],
  ['NineTrialsWin', modes.trials, hours(IRON, 3)],
  ['PreciousPage', '万宝楼', hours(SAND, 3)],
  ['RuinsLevelPage', modes.ruins, [JADE, 60]],
  ['FairylandMainView', modes.fairyland, hours(FRUIT, 3)],
  ['MagicartsWin', modes.ladder, hours(BREAK_PILL, 3)],
  ['WonderLandPage', modes.wonderland, hours(SAND, 4)],
  ['DivinityPage', modes.divinity, [JADE, 60]],
  ['TrialRulePage', modes.law, [TORCH, 8]],
  ['PeakDuelPage', modes.peakDuel, hours(FRUIT, 4)],
  ['AncientGodPage', modes.gods, hours(BREAK_PILL, 4)],
  ['RealmsPage', modes.realms, [JADE, 60]],
  ['TopDuelPage', modes.topDuel, hours(SAND, 4)],
]
/** The gifts for new things of later weeks, in turn. */
const LATER: readonly ItemPair[] = [[JADE, 80], hours(SAND, 4), hours(FRUIT, 4), [TORCH, 8], hours(BREAK_PILL, 4)]
const laterRow = ({ id, system, icon, name, short, event, god }: Coming, at: number) => ({
  id,
  system,
  ...(icon && { icon: String(icon) }),
  ...((event || god) && { in_turns: 1 }),
  name,
  sort: 100 + at,
  currency: [LATER[at % LATER.length] ?? LATER[0]] as ItemPair[],
  dec: short.length > SHORT ? short : `${short}将至`,
})

const byStage = [...WEEK].sort(([one], [other]) => (stageFor(one) ?? 0) - (stageFor(other) ?? 0))

const openings = [...OPENINGS, ...byStage].flatMap(([view, name, gift], at) =>
  view in UIID
    ? [
        {
          id: at + 1,
          system: uiidOf(view),
          name,
          sort: at + 1,
          currency: [gift],
          dec: name.length > SHORT ? name : `${name}开启`,
        },
      ]
    : [],
)

export const foretellTables = [
  table('Systemopen', 'Foretell', [...openings, ...coming.map(laterRow)]),
  table(
    'Systemopen',
    'SystemOpen',
    coming.flatMap(({ system, name, rule }) => (rule ? [{ id: String(system), name, ...rule }] : [])),
  ),
]
