import { isAndBitSet } from '../battle/Commfunc'
import type { StatusPlan } from './BattleRules'
import { HANDLE_STATUS_TYPE as HOW, STATUS_CATEGORY } from './StatusEnum'

/**
 * A status list chooses statuses: its first element, a `HANDLE_STATUS_TYPE`, says how, the others which.
 * `[3, 7001, 7002]` chooses the statuses of these two ids.
 */
export type StatusList = readonly number[]

type Test = (status: StatusPlan, wanted: StatusList) => boolean

const hasTag: Test = ({ tags }, wanted) => wanted.some((tag, at) => at > 0 && isAndBitSet(tags, tag))
const hasId: Test = ({ cfg }, wanted) => wanted.indexOf(cfg.id, 1) > 0
const hasSort: Test = ({ cfg }, wanted) => wanted.indexOf(cfg.sort, 1) > 0
const not =
  (test: Test): Test =>
  (status, wanted) =>
    !test(status, wanted)

const TESTS: { readonly [how: number]: Test } = {
  [HOW.RANDOM]: () => true,
  [HOW.LIMITED_TAGS]: hasTag,
  [HOW.REVERSE_TAGS]: not(hasTag),
  [HOW.LIMITED_ID]: hasId,
  [HOW.REVERSE_ID]: not(hasId),
  [HOW.LIMITED_SORT]: hasSort,
  [HOW.REVERSE_SORT]: not(hasSort),
  [HOW.BUFF]: ({ category }) => category === STATUS_CATEGORY.BUFF,
  [HOW.DEBUFF]: ({ category }) => category === STATUS_CATEGORY.DEBUFF,
}

/** The list's test; nothing when its head is no way to choose. */
export function testOf(list: StatusList): ((status: StatusPlan) => boolean) | undefined {
  const test = TESTS[list[0] ?? -1]
  return test && ((status) => test(status, list))
}

/** Types that ask for the absence of what they list. */
export const isReverse = (list: StatusList): boolean =>
  list[0] === HOW.REVERSE_TAGS || list[0] === HOW.REVERSE_SORT || list[0] === HOW.REVERSE_ID
