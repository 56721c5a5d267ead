// The chain of quests that leads through the game, and the steps of the tutorial that show each way.
import type { ItemPair } from '../../../src/app/cfg/rows'
import { GuideType } from '../../../src/app/items/GameEnum'
import { UIID } from '../../../src/app/registry'
import type { MainTaskRow } from '../../../src/home/frame/quest/tables'
import type { GuideStepRow } from '../../../src/home/guide/tables'

const JADE = 20001002
const LING_QI = 20001003
const PILL = 20110001
const BREAK_PILL = 20110002

/** What quests ask for. */
export const Goal = {
  heroLevel: 801001,
  stage: 801002,
  income: 801003,
  partnerLevels: 801004,
  lineUp: 801005,
  levelAward: 801006,
  torch: 813001,
} as const
export type Goal = (typeof Goal)[keyof typeof Goal]

export const FIRST_QUEST = 101
export const ALL_DONE = 9999

const HERO = [1301, ['MainTabBar.btn#3', 'PartnerPageRoleItem.btnUp']] as const
const PARTNER = [1311, ['MainTabBar.btn#3', 'PartnerPageItem.btnUp2']] as const
const LINE_UP = [1321, ['MainTabBar.btn#3', 'PartnerPage.btnFormat']] as const
const CHEST = [1331, ['ExplorePage.btnAward']] as const
const BATTLE = [1341, ['FightQuickClick.btn']] as const
const TORCH = [1351, ['ExplorePage.btnTorch']] as const

type Way = readonly [firstStep: number, controls: readonly string[]]

const WAYS: { readonly [goal in Goal]: Way } = {
  [Goal.heroLevel]: HERO,
  [Goal.stage]: BATTLE,
  [Goal.income]: CHEST,
  [Goal.partnerLevels]: PARTNER,
  [Goal.lineUp]: LINE_UP,
  [Goal.levelAward]: CHEST,
  [Goal.torch]: TORCH,
}

/** From control to control, as often as the player asks; a tap beside them ends it. */
export const waySteps: readonly GuideStepRow[] = [HERO, PARTNER, LINE_UP, CHEST, BATTLE, TORCH].flatMap(
  ([first, controls]: Way) =>
    controls.map((control, at) => ({
      id: first + at,
      type: control === BATTLE[1][0] ? GuideType.weak : GuideType.finger,
      control,
      repeatable: 1,
      cancel: 1,
      exclude: 1,
      ...(at + 1 < controls.length && { follow_id: first + at + 1 }),
    })),
)

type Quest = readonly [goal: Goal, num: number, des: string, reward: ItemPair]

const QUESTS: readonly Quest[] = [
  [Goal.heroLevel, 2, '主角升至{0}级', [JADE, 50]],
  [Goal.stage, 2, '通过第{0}关', [LING_QI, 800]],
  [Goal.partnerLevels, 3, '异兽升级{0}次', [PILL, 20]],
  [Goal.lineUp, 2, '上阵{0}只异兽', [JADE, 60]],
  [Goal.stage, 4, '通过第{0}关', [LING_QI, 1500]],
  [Goal.income, 1, '领取挂机收益{0}次', [PILL, 30]],
  [Goal.heroLevel, 10, '主角升至{0}级', [BREAK_PILL, 10]],
  [Goal.stage, 8, '通过第{0}关', [LING_QI, 3000]],
  'ExploreTorchWin' in UIID
    ? [Goal.torch, 1, '点燃火把{0}次', [JADE, 80]]
    : [Goal.partnerLevels, 10, '异兽升级{0}次', [JADE, 80]],
  [Goal.levelAward, 1, '领取挂机等级奖励{0}次', [PILL, 40]],
  [Goal.lineUp, 4, '上阵{0}只异兽', [BREAK_PILL, 20]],
  [Goal.stage, 15, '通过第{0}关', [JADE, 200]],
]

export const questRows: readonly MainTaskRow[] = [
  ...QUESTS.map(([target, num, des, reward], at) => ({
    id: FIRST_QUEST + at,
    ...{ target, num, des, reward: [reward] },
    guide_id: WAYS[target][0],
  })),
  { id: ALL_DONE, num: 0, des: '', reward: [], target: 0 },
]
