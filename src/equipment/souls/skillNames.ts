import { unbroken } from '../../engine'
import type { RichSegment } from '../../ui'
import type { SoulVO } from '../SoulVO'
import { briefMark } from './repeats'
import { type SoulSkill, skillColour, skillRow } from './skills'

const MARK = '7A5334'
/** Gives the words behind a skill's name in a quiet colour. */
export const markPieces = (mark: string): RichSegment[] => (mark ? [{ text: unbroken(mark), textColor: MARK }] : [])

function names(
  skills: readonly SoulSkill[],
  others: readonly SoulVO[],
  props?: (skill: number) => RichSegment['props'],
): RichSegment[] {
  return skills.flatMap((skill, at) => [
    ...(at > 0 ? [{ text: '　' }] : []),
    { text: unbroken(skillRow(skill)?.name ?? ''), textColor: skillColour(skill[0]), props: props?.(skill[0]) ?? {} },
    ...markPieces(briefMark(skill[0], others)),
  ])
}

/** Gives the names of skills. Those that one of the `others` teaches, too, are marked. */
export const skillNames = (skills: readonly SoulSkill[], others: readonly SoulVO[] = []): RichSegment[] =>
  names(skills, others)

/** Gives the same names as links. A tap calls `onClickSkill` with the skill. */
export const skillLinks = (skills: readonly SoulSkill[], others: readonly SoulVO[] = []): RichSegment[] =>
  names(skills, others, (param) => ({ underline: true, clickHandler: { handlerName: 'onClickSkill', param } }))
