/*
 * Builds the rows for treasures that players occupy, let grow, harvest and rob, with their
 * reports, tips, rules and drops. The four treasures and their drops meet through DROPS: kind()
 * names a code by its place, and treasureTables defines the drop under the same code. TreasureTip
 * and WORDS meet in the same way, by name. All of it is computed once, when the module loads.
 */
import type { ItemPair } from '../../../src/app/cfg/rows'
import { FormType } from '../../../src/app/items/teams/FormConst'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { HOUR } from '../../../src/app/spans'
import { BattleType } from '../../../src/battle/FightConst'
import { TreasureVal } from '../../../src/social/spirit_treasures/TreasureVal'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { stageOn } from '../home/firstWeek'
import { DropRule } from '../items'
import { hours } from '../items/hours'

/**
 * The names are the keys of WORDS, and the numbers become the ids of rows in Tips.
 */
export const TreasureTip = {
  usedUp: 901018,
  grown: 901019,
  hasLike: 901041,
  taken: 901042,
  gone: 901043,
  growing: 901044,
} as const

/**
 * The mapped type asks for a text for each name in TreasureTip, so an id added there without words
 * doesn't compile.
 */
const WORDS: { readonly [Tip in keyof typeof TreasureTip]: string } = {
  usedUp: '今日收获{0}的次数已用尽',
  grown: '灵宝已养成，被主人收走了',
  hasLike: '已持有与{0}同品质的灵宝',
  taken: '慢了一步，灵宝已被他人占领',
  gone: '灵宝已经易主，请另寻一件',
  growing: '灵宝尚未养成',
}

/** grows beside every treasure */
export const TREASURE_BOX = 20602011
const DROPS = [2_111_701, 2_111_702, 2_111_703, 2_111_704] as const

/**
 * Makes the row of one treasure from its place. The digits of fight_id are joined as text, not
 * added: a battle type of 7 would give 700001 at place 0 and 700004 at place 3. Inside this
 * function hours is a plain number and hides the imported function of that name.
 */
const kind = (at: 0 | 1 | 2 | 3, name: string, quality: number, hours: number, day_time: number, lingQi: number) => ({
  id: 21_117_001 + at,
  name,
  quality,
  receive: hours * HOUR,
  day_time,
  fight_id: Number(`${BattleType.SPIRITTREASURE}0000${at + 1}`),
  reward_1: [LING_QI, lingQi] as const,
  reward_2: [DROPS[at]],
  reward_3: at + 1,
})

/**
 * Splits pairs of code and count into two lists that belong together by index, so their order must
 * stay the same. In the box's drop, [JADE, 10] puts JADE last in one list and 10 last in the
 * other.
 */
const drop = (id: number, drop_rule: number, ...things: readonly ItemPair[]) => ({
  id,
  drop_rule,
  drop_list_c: things.map(([code]) => code),
  drop_num: things.map(([, count]) => count),
})

/** kind of the record -> its text after a success (1) or a failure (2) */
const REPORTS = [
  ['你向{0}发起抢夺，夺得{1}', '你向{0}抢夺{1}，未能得手'],
  ['你向{0}复仇，夺回了灵宝', '你向{0}复仇，技不如人'],
  ['{0}前来抢夺，夺走了{1}', '{0}前来抢夺{1}，被你击退'],
  ['{0}前来复仇，夺回了灵宝', '{0}前来复仇，被你击退'],
] as const

const RULES = [
  '<title>灵宝</title>',
  '1. 择阵占领无主的灵宝，养成之后即可收获；也可花费灵玉提前收获。',
  '2. 每种品质只能持有一件，每种灵宝每日收获的次数有限。',
  '<title>抢夺</title>',
  '1. 他人的灵宝未养成时，可前往抢夺；得手后从头养起。',
  '2. 被夺走的灵宝，可在记录中复仇夺回。',
  '3. 占领与抢夺均消耗体力。',
]

/**
 * Reports get their numbers from their places in REPORTS: the failure text of the third pair
 * becomes id 3, cid 2. The rules are joined with a backslash and the letter n, two characters, and
 * not with a real line break.
 */
export const treasureTables = [
  table('Friend', 'Lingbao', [
    kind(0, '青玉葫芦', 3, 1, 4, 20_000),
    kind(1, '玄水宝镜', 3, 2, 3, 45_000),
    kind(2, '紫金宝塔', 4, 4, 2, 100_000),
    kind(3, '九天神鼎', 5, 8, 1, 250_000),
  ]),
  table(
    'Friend',
    'FightReport',
    REPORTS.flatMap((words, at) => words.map((dec, state) => ({ id: at + 1, cid: state + 1, status: state + 1, dec }))),
  ),
  table('Prop', 'Prop', [
    {
      id: TREASURE_BOX,
      icon: TREASURE_BOX,
      name: '灵宝锦匣',
      quality: 4,
      mark: 1003,
      dec: '灵宝养成时伴生的小匣，打开可得其中一物。',
      use_type: 1,
      use_number: 1,
      use_id: [TREASURE_BOX],
    },
  ]),
  table('Prop', 'Drop', [
    drop(DROPS[0], DropRule.all, hours(PILL, 1)),
    drop(DROPS[1], DropRule.all, hours(IRON, 1)),
    drop(DROPS[2], DropRule.all, hours(BREAK_PILL, 1)),
    drop(DROPS[3], DropRule.all, hours(FRUIT, 1)),
    drop(TREASURE_BOX, DropRule.oneOf, hours(LING_QI, 1), hours(PILL, 1), hours(IRON, 1), [JADE, 10]),
  ]),
  table(
    'Fight',
    'Formation',
    TreasureVal.teams.map((id) => ({ id, type: FormType.Copy })),
  ),
  table('Systemopen', 'SystemOpen', [
    { id: `${uiidOf('FriendMainWin')}#2`, open_explore: stageOn(1.1), visit_explore: 12 },
  ]),
  table('Systemopen', 'SystemExplain', [{ id: `${uiidOf('FriendMainWin')}#2`, name: '规则', dec: RULES.join('\\n') }]),
  table(
    'Tips',
    'Tips',
    Object.entries(WORDS).map(([name, dec]) => ({
      id: TreasureTip[name as keyof typeof TreasureTip],
      tips_type: [1],
      dec,
    })),
  ),
]
