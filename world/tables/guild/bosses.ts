import type { FightRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { WILD } from '../../../src/battle/rules'
import type { GuildBossRow } from '../../../src/guild/boss/tables'
import { GuildVal } from '../../../src/guild/GuildVal'
import { tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { foes, strengthOf } from '../explore/stages'
import { guildBossSkill } from '../fights/lords'

const { Red } = GuildVal
const COUNT = 30
/** ids of their fights begin with the battle type */
const FIGHTS = 10_700_000
const ALWAYS_WON = 4
const MIDDLE = 2
/** the first one lasts a guild of ten about a day */
const [FIRST_HP, HARDER] = [600_000, 1.25] as const
const FROM_STAGE = 11
const STEP = 1.5

const RANGES = [
  [1, 1],
  [2, 2],
  [3, 3],
  [4, 10],
  [11, 9999],
] as const
/** jade for these places, before the first boss has fallen */
const PRIZES = [120, 90, 70, 50, 30] as const
/** minutes of income in all awards of materials: the strength of a guild's bosses says little about a new member */
const [A_FIGHT, LAST_BLOW, A_PLACE] = [4, 8, 3] as const

const beasts = foes.filter(({ figure }) => figure !== 'man' && figure !== 'woman')
const bossAt = (id: number) => beasts[(id * 5) % beasts.length] ?? beasts[0]
const hpOf = (id: number): number => 10_000 * Math.round((FIRST_HP * HARDER ** (id - 1)) / 10_000)

function prizesOf(id: number): { [award: `rank_award_${number}`]: ItemPair[] } {
  const prizes = PRIZES.map((jade, at): [string, ItemPair[]] => [
    `rank_award_${at + 1}`,
    [
      [JADE, jade + 2 * id],
      [FRUIT, A_PLACE * (PRIZES.length - at)],
    ],
  ])
  return Object.fromEntries(prizes)
}

const rowOf = (id: number): GuildBossRow => ({
  id,
  fightID: FIGHTS + id,
  fight_award: [
    [LING_QI, A_FIGHT],
    [PILL, A_FIGHT],
  ],
  final_award: [
    [JADE, 50],
    [BREAK_PILL, LAST_BLOW],
  ],
  ...prizesOf(id),
})

function fightOf(id: number): FightRow {
  const stage = FROM_STAGE + STEP * id
  const { id: code = 0, name = '' } = bossAt(id) ?? {}
  const own = guildBossSkill(id, MIDDLE)
  return {
    id: FIGHTS + id,
    name: `${name}·${own.name}`,
    head_id: code,
    power: 400 * Math.ceil(stage),
    level: Math.ceil(stage),
    star: 0,
    break_level: 0,
    round: 8,
    condition: ALWAYS_WON,
    formation: [[code, MIDDLE]],
    enemy_skin: { [MIDDLE]: WILD },
    enemy_skill: own.skill,
    attribute: { ...strengthOf(stage, 'boss'), 1001: hpOf(id) },
    special: { [MIDDLE]: [1.6, 1, 1, 1] },
  } as FightRow
}

const ids = Array.from({ length: COUNT }, (_, at) => at + 1)

/** The bosses that a guild fights together, one after the other. */
export const bossTables = tablesOf({
  Guild: {
    Config: {
      boss_max: 4,
      boss_free: 1,
      boss_rank: RANGES,
      boss_item: [30, 50, 80].map((jade) => [JADE, jade]),
    },
    Boss: ids.map(rowOf),
  },
  Fight: { FightConfig: ids.map(fightOf) },
  RedDot: {
    RedDot: [
      { id: Red.boss, parent: [7006] },
      { id: Red.freeBoss, parent: [Red.boss] },
    ],
  },
  Resources: {
    ResourcesAction: [
      { id: uiidOf('GuildBossPage'), partner: 350 },
      { id: uiidOf('GuildChuyaoPage'), partner: 220 },
    ],
  },
  Systemopen: { SystemCurrency: [{ id: uiidOf('GuildBossPage'), currency: [JADE] }] },
})
