import type { SkillData } from '../../items/widgets/SkillIcon'
import { changesOf } from '../../partners/growth/changes'
import type { CompanionVO } from '../CompanionVO'
import { type CompanionScreens, skillFace } from '../screens'

/** An attribute before and after a step. */
export interface GrowthRow {
  readonly key: number
  readonly name: string
  readonly before: string
  readonly after: string
}

/** A skill before and after a step. */
export interface SkillChange {
  readonly before: SkillData | null
  readonly after: SkillData | null
}

export interface StarChanges {
  readonly star: number
  readonly next: number
  readonly rows: readonly GrowthRow[]
  readonly skills: readonly SkillChange[]
}

/** Compares a companion with itself one star higher or lower. All values are read at once, since the trial object is reused. */
export function starChanges<V extends CompanionVO>(screens: CompanionScreens<V>, vo: V, offset: 1 | -1): StarChanges {
  const look = (one: V) => ({
    star: one.star,
    lines: screens.model().getShowAttr(one.getAttributes()),
    skills: screens.starSkills(one),
  })
  const own = look(vo)
  const other = look(vo.getTempByStar(offset))
  const [before, after] = offset > 0 ? [own, other] : [other, own]
  const skills = after.skills.flatMap((skill, at): SkillChange[] => {
    const earlier = before.skills[at]
    const isMore = !!earlier && skill[0] > 0 && skill[1] > earlier[1]
    const face = { showName: true, showLevel: true, isGray: false, isLock: skill[2] ?? earlier?.[1] === 0 }
    return isMore ? [{ before: skillFace(vo, earlier, face), after: skillFace(vo, skill, face) }] : []
  })
  return {
    star: before.star,
    next: after.star,
    rows: changesOf(before.lines, after.lines),
    skills: skills.slice(0, screens.mostRisen),
  }
}
