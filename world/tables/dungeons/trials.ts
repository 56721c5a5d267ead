import type { ItemPair } from '../../../src/app/cfg/rows'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { NineTrialsVal } from '../../../src/dungeons/trials/NineTrialsVal'
import { strongholds } from '../../../src/dungeons/trials/stars'
import type { ChapterRow, StarTask, StrongholdRow } from '../../../src/dungeons/trials/tables'
import { Period } from '../../handlers/counts'
import { table, valueIn } from '../../table'
import { uiidOf } from '../../views'
import { goodsFor, shopFor } from '../commerce/shops'
import { stageFor } from '../home/firstWeek'
import { hours } from '../items/hours'
import { CRIMSON, FLAME, GOLDEN } from '../welfare/things'
import { guardsOf } from './guards'
import { stageOfFloor } from './ladders'

const FIGHT = 12_300_000
const NAMES = [
  ...['初心天', '玄风天', '离火天', '太虚天', '青木天', '重水天'],
  ...['厚土天', '惊雷天', '幽冥天', '明月天', '大日天', '混元天'],
  ...['紫霄天', '碧落天', '琅嬛天', '沧浪天', '须弥天', '玄黄天', '扶光天', '归墟天', '大罗天'],
  ...['太初天', '无极天', '星汉天', '长生天', '逍遥天', '鸿蒙天'],
] as const
const chapters = NAMES.map((name, at) => ({ id: at + 1, name }))
const OPENS = stageFor('NineTrialsWin') ?? 1
/** given only by the trials, and taken by their shop */
export const TRIAL_SEAL = 20001061
const COIN = 1001

/** stars of a chapter that lead to the next one */
const ONWARD = 12
/** from this chapter on only the guards are stronger */
const HARDEST = 4
/** The first star is for the victory; the others ask for more with every chapter. */
function fights(chapter: number): StarTask[] {
  const step = Math.min(chapter, HARDEST)
  return [[2, 30 + 10 * step], [5, 2], [4, 9 - step], [3]]
}
/** of a race or class of partners */
const lineUps = (cid: number): StarTask[] => [
  [81 + (cid % 4), 1],
  [71 + (cid % 3), 3],
  [91 + (cid % 3), 1],
  [61 + (cid % 4), 2],
]

const strongholdRow = (id: number, cid: number): StrongholdRow => ({
  id,
  cid,
  fight_id: FIGHT + 100 * id + cid,
  first_award: [
    [TRIAL_SEAL, 5 + 5 * id],
    [JADE, 10 + 5 * id],
    cid % 3 === 0 ? [SAND, 1 + id] : [BREAK_PILL, 2 * id + (cid % 3)],
  ],
  stars_task_1: [1],
  stars_task_2: fights(id)[cid % 4] ?? [3],
  stars_task_3: lineUps(cid)[(cid + id) % 4] ?? [3],
})

const starAward = (chapter: number, step: number): ItemPair[] => [
  [JADE, 40 * step + 20 * chapter],
  [TRIAL_SEAL, 20 * step],
  [[FRUIT, GOLDEN, CRIMSON][step - 1] ?? JADE, step < 3 ? 2 * chapter : chapter],
]

const chapterRow = ({ id, name }: (typeof chapters)[number]): ChapterRow => ({
  id,
  name,
  star_require: [9, 18, 27],
  open_limit_1: ONWARD,
  star_award_1: starAward(id, 1),
  star_award_2: starAward(id, 2),
  star_award_3: starAward(id, 3),
})

const rows = chapters.flatMap(({ id }) => strongholds.map((cid) => strongholdRow(id, cid)))

/** Every third stronghold is kept by a lord, the others by two or three. */
function guards({ id, cid, fight_id }: StrongholdRow) {
  const number = strongholds.length * (id - 1) + cid
  const stage = stageOfFloor(number, rows.length, OPENS)
  return guardsOf({ fightId: fight_id, floor: 5 * number + (cid % 3), stage, hasLord: cid % 3 === 0 })
}

const week = (limit: number) => ({ limit, reset_type: Period.week })
const { MainId, StarGet, SouDang } = NineTrialsVal.Red
const TIPS = { 901139: '先攻下前一处据点' }
const RULES = [
  '九重试炼共设数重，每重九处据点，依次攻克',
  '每处据点有三个条件，达成一个得一星；未达成的可再次挑战',
  `攻下据点九且集齐${ONWARD}星，即可踏入下一重`,
  `每日可攻下${valueIn('Nine.Common.fightlimit_num')}处新据点，已攻下的据点挑战不限次数`,
  `每日可扫荡${valueIn('Nine.Common.sweep_num')}次，三星据点越多，所得越丰`,
]

export const trialTables = [
  table('Nine', 'Chapter', chapters.map(chapterRow)),
  table('Nine', 'Close', rows),
  table('Nine', 'Common', { fightlimit_num: 25, sweep_num: 1, shop_skip: 1 }),
  table(
    'Nine',
    'Sweep',
    Array.from({ length: chapters.length * strongholds.length + 1 }, (_, at) => ({
      id: at + 1,
      award: [
        [TRIAL_SEAL, 10 + 2 * at],
        [LING_QI, 2000 + 400 * at],
        [PILL, 10 + 2 * at],
      ] as const,
    })),
  ),
  table('Fight', 'FightConfig', rows.map(guards)),
  table('Prop', 'Prop', [
    {
      id: TRIAL_SEAL,
      name: '试炼印',
      quality: 5,
      dec: '九重试炼所得，可于试炼阁换取珍品。',
      mark: COIN,
      icon: TRIAL_SEAL,
    },
  ]),
  ...shopFor(
    {
      id: ShopEnum.ID.NineTrials,
      name: '试炼阁',
      shop_type: ShopEnum.shopType.jinji,
      reset_type: Period.week,
      order: 23,
      des: '以试炼印换取九重试炼之物，每周补货',
    },
    TRIAL_SEAL,
  ),
  goodsFor(ShopEnum.ID.NineTrials, [
    [...hours(SAND, 6), [TRIAL_SEAL, 20], week(3)],
    [FLAME, 2, [TRIAL_SEAL, 10], week(20)],
    [...hours(FRUIT, 2), [TRIAL_SEAL, 15], week(3)],
    [GOLDEN, 10, [TRIAL_SEAL, 30], week(5)],
    [CRIMSON, 10, [TRIAL_SEAL, 60], week(2)],
    [...hours(BREAK_PILL, 2), [TRIAL_SEAL, 12], week(3)],
    [...hours(IRON, 2), [TRIAL_SEAL, 8], week(5)],
    [...hours(PILL, 1), [TRIAL_SEAL, 8], week(3)],
    [...hours(LING_QI, 2), [TRIAL_SEAL, 10], week(3)],
    [22300200, 10, [TRIAL_SEAL, 13], { ...week(4), order: 0 }],
    [20702036, 1, [TRIAL_SEAL, 400], { limit: 1, reset_type: Period.ever, order: 0 }],
  ]),
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
  table('Systemopen', 'SystemExplain', [{ id: uiidOf('NineTrialsWin'), name: '规则', dec: RULES.join('\\n') }]),
  table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf('NineTrialsWin')), currency: [JADE, TRIAL_SEAL] }]),
  table(
    'RedDot',
    'RedDot',
    [StarGet, SouDang].map((id) => ({ id, parent: [MainId] })),
  ),
]
