// The story of the road, as steps of the tutorial.
import { GuideType } from '../../../../src/app/items/GameEnum'
import type { GuideStepRow } from '../../../../src/home/guide/tables'
import { bossSteps, bossWords } from './bosses'
import { HOMEWARD_TALES } from './homeward'
import { NIGHT_TALES } from './night'
import { SEARCH_TALES } from './search'
import { type Tale, talk } from './speech'
import { STEPS_TALES } from './steps'

/**
 * The position in this list makes the step number, so a tale put in the middle renumbers those
 * after it. There is room for 600 tales before the numbers reach those of the bosses at 1801.
 */
export const TALES: readonly Tale[] = [...STEPS_TALES, ...SEARCH_TALES, ...NIGHT_TALES, ...HOMEWARD_TALES]

const { chat6, chat8 } = GuideType
const FIRST_TALE = 1201

/** A player who has missed several tales gets only the latest one. */
const taleSteps = TALES.map(({ say }, at): GuideStepRow => {
  // The tale at stage 4 ends with `explore_max` 12, where the next begins; the last has no upper
  // bound.
  const next = TALES[at + 1]
  return {
    id: FIRST_TALE + at,
    ...(say ? { type: chat8, dark: 0.6 } : { type: chat6 }),
    jump: 1,
    ...(next && { explore_max: next.stage }),
  }
})
/**
 * `at` still counts the chats that are dropped here, so the words keep the number of their step.
 */
const taleWords = TALES.flatMap(({ say }, at) => (say ? [talk(FIRST_TALE + at, say)] : []))

export const toldSteps = [...taleSteps, ...bossSteps]
export const toldWords = [...taleWords, ...bossWords]
export const taleChats = TALES.flatMap(({ chat = [] }, at) =>
  chat.map((row, line) => ({ id: `plot_${FIRST_TALE + at}`, cid: line + 1, ...row })),
)
export const taleStages = TALES.map(({ stage }, at) => [stage, [FIRST_TALE + at]] as const)
