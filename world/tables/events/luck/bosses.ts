// Three bosses for three line-ups. They can't be beaten, and all damage counts.

import type { FightRow } from '../../../../src/app/cfg/rows'
import { JADE, SAND } from '../../../../src/app/items/things'
import { WILD } from '../../../../src/battle/rules'
import type { BossRow } from '../../../../src/events/luck/boss/Yunying46Model'
import { actTable, type TablePart, table } from '../../../table'
import { strengthOf } from '../../explore/stages'
import { godSkill, wordsOfGod } from '../../fights/lords'
import { hours } from '../../items/hours'
import { PHASES, placesOf } from '../../races'
import { CRIMSON, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'

export const BOSSES = 1104601
export const BOSS_RANK = 1102701
/** ids of their fights begin with the battle type */
const FIGHTS = 12_800_000
const ALWAYS_WON = 4
const MIDDLE = 2
const HP = 900_000_000

/** the second and third bosses are weaker, as players' second and third teams are */
export const bossDesigns = [
  { name: '焚天魔君', code: 12045100, stage: 26 },
  { name: '噬月妖王', code: 12000900, stage: 14 },
  { name: '幽冥鬼帝', code: 12000600, stage: 8 },
] as const

const bosses: readonly BossRow[] = bossDesigns.map(({ name }, at) => ({ id: at + 1, name, fight: FIGHTS + at + 1 }))

const fights = bossDesigns.map(({ name, stage, code }, at): FightRow => {
  return {
    id: FIGHTS + at + 1,
    name,
    head_id: code,
    power: 400 * stage,
    level: stage,
    star: 0,
    break_level: 0,
    round: 8,
    condition: ALWAYS_WON,
    formation: [[code, MIDDLE]],
    enemy_skin: { [MIDDLE]: WILD },
    enemy_skill: godSkill(name, MIDDLE),
    attribute: { ...strengthOf(stage, 'boss'), 1001: HP },
    special: { [MIDDLE]: [1.6, 1, 1, 1] },
  } as FightRow
})

const places = placesOf(
  [
    [1, 1, 1_500_000, [20702042, 1], [JADE, 2000], [CRIMSON, 20], [GOLDEN, 40]],
    [2, 2, 800_000, [20702042, 1], [JADE, 1500], [CRIMSON, 15], [GOLDEN, 30]],
    [3, 3, 600_000, [20702042, 1], [JADE, 1200], [CRIMSON, 12], [GOLDEN, 20]],
    [4, 10, 1, [JADE, 800], [CRIMSON, 8], [GOLDEN, 10]],
    [11, 30, 1, [JADE, 500], hours(SAND, 5), [GOLDEN, 5]],
    [31, 100, 1, [JADE, 200], hours(SAND, 3)],
  ],
  {
    saw: '伤害 ',
    dec_title: '镇魔榜',
    skip: BOSSES,
    dec: '活动期间按三阵最高伤害之和排名，两服同榜。<br/>每期可为数位仙友点赞。活动结束时，排名奖励以邮件送达。',
  },
)

const explain = [
  '派出三支队伍，各战一尊魔头；同一异兽只能加入一支队伍。',
  ...bossDesigns.map(({ name }) => `${name}${wordsOfGod(name)}`),
  '每阵记录活动期间的最高伤害，三阵之和计入镇魔榜。挑战不限次数。',
].join('<br/>')

const notFilled = { id: 900654, dec: '三支队伍均需有异兽上阵', tips_type: [1] }

export const bossTables: readonly TablePart[] = [
  ...announce([
    { id: BOSSES, name: '三阵镇魔', explain },
    { id: BOSS_RANK, name: '镇魔榜' },
  ]),
  table('Fight', 'FightConfig', fights),
  actTable(BOSSES, 'Befall', bosses),
  actTable(BOSS_RANK, 'Config', { good_limit: 3, phase: PHASES }),
  actTable(
    BOSS_RANK,
    'Ranking',
    places.map((row, at) => ({ id: at + 1, ...row })),
  ),
  table('Tips', 'Tips', [notFilled]),
]
