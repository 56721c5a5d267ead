import { unbroken } from '../../engine'
import type { RichSegment } from '../../ui'
import { type SoulSkill, skillColour, skillRow } from './skills'

function names(skills: readonly SoulSkill[], props?: (skill: number) => RichSegment['props']): RichSegment[] {
  return skills.flatMap((skill, at) => [
    ...(at > 0 ? [{ text: '　' }] : []),
    { text: unbroken(skillRow(skill)?.name ?? ''), textColor: skillColour(skill[0]), props: props?.(skill[0]) ?? {} },
  ])
}

export const skillNames = (skills: readonly SoulSkill[]): RichSegment[] => names(skills)

/** Gives the names of skills as links. A tap calls `onClickSkill` with the skill. */
export const skillLinks = (skills: readonly SoulSkill[]): RichSegment[] =>
  names(skills, (param) => ({ underline: true, clickHandler: { handlerName: 'onClickSkill', param } }))
