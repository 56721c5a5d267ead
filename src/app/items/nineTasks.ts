import type { PartnerRow } from '../cfg/rows'
import { zq } from '../zq'

interface BattleUnit {
  cid: number
  hp: number
}

/** The state of both sides at the end of a battle. */
export interface BattleSummary {
  /** by position; positions above 100 are the enemy's */
  unitsInfo?: { readonly [position: string]: BattleUnit }
  result?: boolean | number
  playerHps?: readonly { cHp: number; aHp: number }[]
  /** rounds played */
  preRound?: number
}

interface Case {
  threshold: number
  /** the number that the task counts */
  data: number | undefined
  partners: readonly PartnerRow[]
  summary: BattleSummary | undefined
}

const LAST_OWN_POSITION = 100

const ownUnits = (summary?: BattleSummary): BattleUnit[] =>
  Object.entries(summary?.unitsInfo ?? {}).flatMap(([position, unit]) =>
    Number(position) <= LAST_OWN_POSITION ? [unit] : [],
  )

const lost = ({ summary }: Case): number => ownUnits(summary).filter((unit) => unit.hp <= 0).length

const countOf = ({ partners, data }: Case, field: 'camp' | 'orienta'): number =>
  partners.filter((partner) => partner[field] === data).length

/** By type of task. Tests that need a summary are passed without one, except the victory. */
const TESTS: { readonly [type: number]: ((one: Case) => boolean) | undefined } = {
  1: ({ summary }) => !!summary?.result,
  2: ({ summary, threshold }) => {
    const hp = summary?.playerHps?.[0]
    return !hp || (hp.cHp / hp.aHp) * 100 >= threshold
  },
  3: (one) => lost(one) === 0,
  4: ({ summary, threshold }) => !summary || (summary.preRound ?? 0) <= threshold,
  5: (one) => lost(one) <= one.threshold,
  6: (one) => countOf(one, 'camp') <= one.threshold,
  7: (one) => countOf(one, 'orienta') <= one.threshold,
  8: (one) => countOf(one, 'camp') >= one.threshold,
  9: (one) => countOf(one, 'orienta') >= one.threshold,
}

/** Whether the star task of a stage is met, by a line-up or by a finished battle. */
export function cheakBattleTask(
  [taskId, threshold]: readonly [task: number, threshold: number],
  codes: readonly number[] = [],
  summary?: BattleSummary,
): boolean {
  const task = zq.cfg.get('Nine').get('Task').get(taskId)
  const listed = codes.length > 0 ? codes : ownUnits(summary).map((unit) => unit.cid)
  const partners = listed.flatMap((code) => zq.cfg.get('Partner').get('Partner').get(code) ?? [])
  return TESTS[task?.task_type ?? 0]?.({ threshold, data: task?.task_data, partners, summary }) ?? true
}
