// The tutorial: its steps, their texts, and their beginnings.
import { GuideType } from '../../../src/app/items/GameEnum'
import { UIID } from '../../../src/app/registry'
import { MAIN_TABS } from '../../../src/home/frame/mainTabs'
import { ATTACK, RAISE_HERO } from '../../../src/home/guide/rules'
import type { GuideDialogueRow, GuideStepRow } from '../../../src/home/guide/tables'
import { table } from '../../table'
import { TIMES } from '../egg'
import { modes } from '../names'
import { WAY_HOME, waySteps } from './goals'
import { questRows } from './quests'
import { CHILD, talk, Who } from './tales/speech'
import { taleChats, taleStages, toldSteps, toldWords } from './tales/told'

const { chat1, finger, event, weak, fight, lock } = GuideType
const QUEST = 'MainTaskPanel.node'
const HOME = 'MainTabBar.btn#1'

/** A line of text with its speaker beside the control of the step; a `place` of its own needs only the idle battle. */
const tell = (
  step: number,
  text: string,
  who: number = Who.child,
  place?: readonly [x: number, height: number],
): GuideDialogueRow => ({
  id: `plot_${step}`,
  guide_dialogue: [text],
  guide_name: [CHILD],
  guide_image: [[who, -1, 0]],
  ...(place && { position: place }),
})

// ---------------------------------------------------------------- new players

/** Steps that only the login sees which has created the role. */
const newbieSteps: readonly GuideStepRow[] = [
  { id: 1, type: chat1, dark: 0.6, follow_id: 2, record: 1001 },
  { id: 2, type: fight, control: ATTACK, open_window: 'clickCloseGuide', follow_id: 3, record: 1002 },
  { id: 3, type: finger, control: 'MainTabBar.btn#3', dark: 0.5, follow_id: 4, record: 1003 },
  { id: 4, type: finger, control: RAISE_HERO, dark: 0.5, follow_id: 5, record: 1004 },
  { id: 5, type: finger, control: HOME, dark: 0.5, follow_id: 6, record: 1005 },
  { id: 6, type: finger, control: QUEST, dark: 0.5, record: 1006 },
]

const newbieWords = [
  talk(1, [
    [CHILD, '你醒啦！三日前一道天雷落在山门外，我还以为你再也不会睁眼了。', Who.girl, Who.hero, 0],
    [0, '我只记得一片白光……身边这只小兽，是谁家的？', Who.girl, Who.hero, 1],
    [CHILD, '它守了你三日，早认你为主了。听，<color=#c1281f>妖物</color>又来了，先护住山门！', Who.girl, Who.hero, 0],
  ]),
  tell(2, '点一点<color=#c1281f>妖物</color>，用法术助你的异兽一臂之力！', Who.child, [140, 270]),
  tell(3, '打得漂亮！去看看你的同伴吧。'),
  tell(4, '灵气已足，先<color=#1d7a52>提升自己</color>。异兽的等级不会高过你哦。'),
  tell(5, '修为又进了一步，回山门看看。'),
  tell(6, '完成的主线任务会发光，点它领取奖励！'),
]

/** A player who leaves during the tutorial gets the same steps at his next login, under other numbers. */
const again = (step: number): number => 1000 + step
const [TO_PARTNERS, CLAIMING] = [3, 6]
/** A login begins on the home page, so steps for other pages begin with the way there. */
const FROM_HOME: { readonly [step: number]: number } = { 1: 1, 2: 2, 3: 3, 4: 3, 5: 6 }

const resuming = (step: GuideStepRow): GuideStepRow => {
  const from = FROM_HOME[step.id]
  return from ? { ...step, resume_id: again(from) } : step
}
const beginnersSteps = newbieSteps.map(resuming).flatMap((step): GuideStepRow[] => {
  const { id, follow_id, record: _, ...same } = step
  const next = follow_id && { follow_id: again(follow_id) }
  // the player may have spent the price of his first level meanwhile
  const poor = id === TO_PARTNERS && { poor_id: again(CLAIMING) }
  return [step, { ...same, id: again(id), cancel: 1, ...next, ...poor }]
})
const beginnersWords = newbieWords.flatMap((words, at) => [words, { ...words, id: `plot_${again(1 + at)}` }])

// ---------------------------------------------------------------- pages that open on the way

interface Opening {
  readonly view: string
  /** the stage at which the page opens */
  readonly stage: number
  /** the hero's level without which nothing can be done there yet */
  readonly hero?: number
  readonly icon: string
  /** names the feature before any control is shown */
  readonly tip: string
  /** the first thing to do there */
  readonly words: string
  /** the entrance of the page; its tab when absent */
  readonly control?: string
  /** the first thing to try on the page */
  readonly first?: { readonly control: string; readonly words: string }
}

const OPENINGS = (
  [
    {
      view: 'EquipPage',
      stage: 3,
      hero: 2,
      icon: 'robe',
      tip: '装备已开放：剑冠甲履，皆可强化',
      words: '每只异兽都有四件装备，强化后更能打，也更耐打。',
      first: { control: 'EquipPage.btnStrength', words: '点“一键强化”，灵气会先补最弱的一件。' },
    },
    {
      view: 'CopyPage',
      stage: 5,
      icon: 'dungeon',
      tip: '副本已开放：登塔闯关，各有所得',
      words: '试炼塔就在这里，一层层登上去，赢来的都归你。',
    },
    {
      view: 'FarmPage',
      stage: 7,
      icon: 'tabHome',
      tip: '仙府已开放：聚灵布阵，以此为家',
      words: '仙府里的聚灵泉每天都能白得几次灵气。',
    },
    {
      view: 'ExploreTorchWin',
      stage: 8,
      icon: 'flameRed',
      tip: '火把已开放：火光所照，历练加快',
      words: '师父留下的<color=#1d7a52>薪火</color>还在，点亮它，妖物就退得快了。',
      control: 'ExplorePage.btnTorch',
    },
    {
      view: 'GuildMainPage',
      stage: 11,
      icon: 'tabGuild',
      tip: `宗门已开放：同门互助，共讨${modes.guildBoss}`,
      words: '去拜个宗门吧，有同门照应，修行不孤单。',
    },
  ] satisfies Opening[] as readonly Opening[]
).filter(({ view }) => view in UIID)

const bannerOf = ({ stage }: Opening): number => 1100 + 2 * stage
const firstOf = ({ stage }: Opening): number => 1150 + stage
const tabOf = (view: string): string => `MainTabBar.btn#${1 + MAIN_TABS.findIndex((one) => one.view === view)}`

/** A banner whose icon flies to the entrance of the page, then a finger or a hint there, with a text. */
const openingSteps = OPENINGS.flatMap((opening): GuideStepRow[] => {
  const { view, stage, hero, icon, tip, control, first } = opening
  const id = bannerOf(opening)
  const open_window = `GuideNewOpenWin#${icon}#${tip}`
  const place = control ? { type: finger, control, dark: 0.5, cancel: 1 } : { type: weak, control: tabOf(view) }
  return [
    {
      id,
      type: lock,
      open_window,
      explore_min: stage - 1,
      ...(hero && { hero_min: hero }),
      follow_id: id + 1,
      popup: 1,
      exclude: 1,
    },
    { id: id + 1, ...place, ...(first && { follow_id: firstOf(opening) }) },
    ...(first ? [{ id: firstOf(opening), type: weak, control: first.control }] : []),
  ]
})
const openingWords = OPENINGS.flatMap((opening) => [
  tell(bannerOf(opening) + 1, opening.words),
  ...(opening.first ? [tell(firstOf(opening), opening.first.words)] : []),
])

// ---------------------------------------------------------------- hints that block nothing

/** until this stage the player is shown the present quest on the home page; on other pages he may look around */
const BEGINNER = 10

const hint = (id: number, control: string, more: Partial<GuideStepRow> = {}): GuideStepRow => ({
  id,
  type: weak,
  control,
  repeatable: 1,
  navigation: 1,
  ...more,
})

const TAP = 99002001
const hints: readonly GuideStepRow[] = [
  hint(99001032, QUEST),
  hint(WAY_HOME, HOME),
  hint(99001022, QUEST, { explore_max: BEGINNER }),
  hint(99001012, 'HatchPanel.btnHatch'),
  hint(99001041, 'ExplorePage.btnTorch'),
  hint(TAP, ATTACK, { explore_min: 1, explore_max: BEGINNER }),
]

// ---------------------------------------------------------------- the egg that rolls onto the road

const EGG = 92000021
const eggSteps: readonly GuideStepRow[] = [
  // a fire flies to the golden egg, for as long as the egg exists
  { id: EGG, type: event, open_window: 'event#nodeEgg', open_day: [1, TIMES[1][1]] },
  { id: 92000022, type: finger, control: 'GuideChatEgg.nodeEgg', dark: 0.4, follow_id: 92000023 },
  // no other step begins while it flies
  { id: 92000023, type: event },
  { id: 92000024, type: chat1, dark: 0.5, jump: 1, follow_id: 92000025 },
  { id: 92000025, type: weak, control: 'ExploreActBtn.btn_2336' },
]

const eggWords = [
  tell(92000022, '咦，一枚金蛋！快点它一下。', Who.fox),
  talk(92000024, [[CHILD, '蛋里的灵火飞走了，跟去看看它落在哪里吧。', Who.girl, -1, 0]]),
]

const steps = [...beginnersSteps, ...openingSteps, ...toldSteps, ...waySteps, ...hints, ...eggSteps]

/** idle stage -> the first steps of the tutorials that begin there */
function stageSteps(): { [stage: string]: readonly number[] } {
  const openings = OPENINGS.map((one) => [one.stage, [bannerOf(one)]] as const)
  const egg = 'JinDanWin' in UIID ? [[9, [EGG]] as const] : []
  return Object.fromEntries([...openings, ...egg, ...taleStages])
}

export const guideTables = [
  table('MainTask', 'Task', questRows),
  table('Guide', 'GuideStep', steps),
  table('Guide', 'GuideDialogue', [...beginnersWords, ...openingWords, ...toldWords, ...eggWords]),
  table('Guide', 'GuiePlot', taleChats),
  table('Guide', 'Moment', [{ id: 'tapBattle', steps: [TAP] }]),
  table('Guide', 'Config', {
    explore_guide: stageSteps(),
    limit_condition_2: ['{0}秒后可继续', 1000],
    limit_condition_3: ['{0}秒后自动继续', 8000],
  }),
]
