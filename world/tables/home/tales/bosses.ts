// The lines of some bosses of the road before and after their fights.
import { GuideType } from '../../../../src/app/items/GameEnum'
import type { GuideStepRow } from '../../../../src/home/guide/tables'
import { wildOf } from '../../partners/roster'
import { answers, nameOf, type Say, talk, Who } from './speech'

/** the boss's line, and the player's answer */
type Words = readonly [boss: string, answer?: string]

interface Boss {
  /** the chapter's last stage: the road lets this partner wait there */
  readonly stage: number
  readonly boss: number
  readonly before: Words
  readonly after: Words
}

export const BOSSES: readonly Boss[] = [
  {
    stage: 300,
    boss: 12045100, // 梼杌
    before: ['别劝我向善！上一个劝我的，劝了三天，自己先哭了。', '我不劝。借过一下就好。'],
    after: ['打不过……他哭完，还分了我半碗粥。你要是见着他，替我还上。'],
  },
  {
    stage: 390,
    boss: 12001000, // 穷奇
    before: ['听说这里要打架？哪一边没道理，我就帮哪一边。', '这里只有你和我们。'],
    after: ['想明白了，没道理的是我。那我帮自己，也没帮错。'],
  },
  {
    stage: 590,
    boss: Who.zhulong,
    before: ['睡不着。数羊数到九万，羊都睡了。', '那就起来，活动活动筋骨？'],
    after: ['舒坦。眼皮……好像沉了一点。'],
  },
  {
    stage: 660,
    boss: Who.jiao,
    before: ['你身上有股雷火味。怪了，像是我弄丢的那一道。', '丢了天雷，你也不着急？'],
    after: ['不急。雷总会再打，肯替人挡雷的，可不常见。'],
  },
  {
    stage: 820,
    boss: Who.zheng,
    before: ['我有五条尾巴。三条想打，一条想睡，一条想跟你走。', '那就听多数的。'],
    after: ['重新数过了，四条想跟你走。还有一条，睡着了。'],
  },
  {
    stage: 860,
    boss: 12000600, // 鸣蛇
    before: ['我一开口就天旱，憋了半年。今天说什么也要唱完一首！', '……请。'],
    after: ['痛快！我一歇就要下雨，你们快去收衣裳。'],
  },
  {
    stage: 900,
    boss: Who.xingtian,
    before: ['你那边也有个刑天？好！我们这一族，从不低头。'],
    after: ['输了也不低头。……下回一起吃饭，可以点头。'],
  },
  {
    stage: 940,
    boss: 12000900, // 夜叉
    before: ['我出手之前，灯会先灭。', '请便。'],
    after: ['火把明明灭了，你们怎么还亮着？', '灯不在手上。'],
  },
]

const FIRST_BOSS = 1801
/** the steps before and after the fight of a row */
export const stepsOf = (at: number) => [FIRST_BOSS + 2 * at, FIRST_BOSS + 2 * at + 1] as const
const HOLDS_THE_FIGHT = 1

/** The partner who is the boss of this stage in the story. */
export const toldBossAt = (stage: number): number | undefined => BOSSES.find((one) => one.stage === stage)?.boss

/** The steps of the tutorial that belong to the fight against this stage's boss. */
export function bossGuides(stage: number | undefined) {
  const at = BOSSES.findIndex((one) => one.stage === stage)
  const [before, after] = stepsOf(at)
  return at < 0 ? { prewar_guide: [] } : { prewar_guide: [before], postwar_guide: after, appear: HOLDS_THE_FIGHT }
}

/** Each is heard once, however often the fight is repeated. */
export const bossSteps = BOSSES.flatMap(({ stage }, at): GuideStepRow[] =>
  stepsOf(at).map((id, isAfter) => ({
    id,
    type: GuideType.chat8,
    dark: 0.4,
    jump: 1,
    watched: 1,
    explore_min: stage - 1,
    explore_max: stage + 1 + isAfter,
  })),
)

/** The boss has its fierce look until it has lost. */
export const bossWords = BOSSES.flatMap(({ boss, before, after }, at) =>
  [before, after].map(([words, answer], isAfter) => {
    const face = isAfter ? boss : wildOf(boss)
    const first: Say = [nameOf(boss), words, face, answer ? Who.hero : -1, 0]
    return talk(stepsOf(at)[isAfter] ?? 0, answer ? [first, answers(face, answer)] : [first])
  }),
)
