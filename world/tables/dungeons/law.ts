import { BREAK_PILL, FRUIT, JADE, LING_QI, SAND } from '../../../src/app/items/things'
import { TrialRuleVal } from '../../../src/dungeons/law/TrialRuleVal'
import type { LawFloorRow } from '../../../src/dungeons/law/tables'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { stageFor } from '../home/firstWeek'
import { easierStage } from '../plan'
import { GOLDEN } from '../welfare/things'
import { guardsOf } from './guards'
import { stageOfFloor } from './ladders'

const PAGE = uiidOf('TrialRulePage')
const FLOORS = 27
const FIGHT = 15_000_000
/** the laws take turns, each with its own guards and awards */
const LAWS = [
  { id: 1, law: '金行', thing: SAND },
  { id: 2, law: '木行', thing: GOLDEN },
] as const
const DIGITS = ['', ...'一二三四五六七八九'] as const
const BASE = 10
function numberOf(floor: number): string {
  const tens = Math.floor(floor / BASE)
  return `${tens > 1 ? DIGITS[tens] : ''}${tens > 0 ? '十' : ''}${DIGITS[floor % BASE]}`
}

const OPENS = stageFor('TrialRulePage') ?? 1
/**
 * For each of the player's three teams: its share of his power at first, and the part of that which is missing by the last
 * floor, because players raise the first team most.
 */
const TEAMS = [
  [0.47, 0],
  [0.12, 0.25],
  [0.115, 0.42],
] as const
const FLOORS_A_LORD = 3

/** The number of periods: a player is called to each of them once, so the weeks of a year have numbers of their own. */
const PERIODS = 52

const fightOf = (period: number, floor: number, team: number): number => FIGHT + 1000 * period + 10 * floor + team + 1
const floors = LAWS.flatMap((law) => Array.from({ length: FLOORS }, (_, at) => ({ ...law, floor: at + 1 })))

const guards = floors.flatMap(({ id, floor }) =>
  TEAMS.map(([share, missing], team) =>
    guardsOf({
      fightId: fightOf(id, floor, team),
      floor: 7 * id + 3 * floor + team,
      stage: easierStage(stageOfFloor(floor, FLOORS, OPENS), share * (1 - (missing * floor) / FLOORS)),
      hasLord: team === 0 && floor % FLOORS_A_LORD === 0,
      isForLesser: team > 0,
    }),
  ),
)

const floorRow = ({ id, floor, law, thing }: (typeof floors)[number]): LawFloorRow => ({
  id,
  cid: floor,
  name: `${law}第${numberOf(floor)}层`,
  fight_id: TEAMS.map((_, team) => fightOf(id, floor, team)),
  award: [
    [JADE, 20 + 10 * floor],
    [thing, 1 + Math.floor(floor / 3)],
    floor % 4 === 0 ? [FRUIT, floor / 4] : floor % 2 ? [BREAK_PILL, 2 + floor] : [LING_QI, 2000 * floor],
  ],
  model: guards.find((fight) => fight.id === fightOf(id, floor, 0))?.head_id ?? 0,
})

const periods = Array.from({ length: PERIODS }, (_, at) =>
  floors
    .filter(({ id }) => id === LAWS[at % LAWS.length]?.id)
    .map((floor): LawFloorRow => ({ ...floorRow(floor), id: at + 1 })),
)

const RULES = [
  '每周一更换法则，众人皆从第一层重新攀登',
  '派出三支队伍，各战一场，三战皆胜方算通关',
  '同一异兽只能加入一支队伍',
  '战败不失任何进度，可调整阵容后再战',
]

export const lawTables = [
  table('LawTrial', 'LawTrial', periods.flat()),
  table('Fight', 'FightConfig', guards),
  table('Systemopen', 'SystemExplain', [{ id: PAGE, name: '规则', dec: RULES.join('\\n') }]),
  table('Systemopen', 'SystemCurrency', [{ id: String(PAGE), currency: [JADE, LING_QI] }]),
  table('RedDot', 'RedDot', [{ id: TrialRuleVal.Red.hint, parent: [700518], system_id: PAGE }]),
]
