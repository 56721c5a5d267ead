import { AttrEnum } from '../../../app/attributes/AttrEnum'
import { type AttrLine, getAttr } from '../../../app/attributes/attrLine'
import type { OccupationRow } from '../../../app/cfg/rows'
import { big } from '../../../app/utils/big'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { coloured } from '../../../ui'
import type { RoleVO } from '../../RoleVO'
import { ownStrength } from '../../realm/strength'

/** An attribute that tells two ways apart. */
export interface OccupationChange {
  readonly key: number
  readonly curValue: AttrLine
  readonly targetValue: AttrLine
}

const { AttrType, DescType } = AttrEnum
/** the skill in which the ways differ */
const MIND = 2
const COLOUR = { less: '#cc332e', more: '#188d1b' } as const

function mindOf(skills: readonly number[] | undefined): number[] {
  const levels = zq.cfg
    .get('Skill')
    .get('PassivityAtt')
    .get(skills?.[MIND] ?? 0)
  const [first] = levels?.values ?? []
  return Object.keys(first?.attribute ?? {}).map(Number)
}

/** Shares of a base value count as that value. */
const baseOf = (id: number): number =>
  AttrEnum.getAttrType(id) === AttrType.Basic_Percentage ? AttrEnum.transerAttr(id, AttrType.Basic_Value) : id

/** The hero's present values, and those in another way. */
export function compareOccupations(hero: RoleVO, { id, skill }: OccupationRow): OccupationChange[] {
  const keys = [...new Set([...mindOf(hero.cfg?.skill), ...mindOf(skill)].map(baseOf))]
  const linesOf = (one: RoleVO) => ownStrength(one).toDescriptions(DescType.NoBasicPercentage)
  const now = linesOf(hero)
  // the trial object is lent, and given up at once
  const then = linesOf(hero.getTemp().update({ code: id }, true))
  const find = (lines: readonly AttrLine[], key: number) => lines.find((line) => line.key === key) ?? getAttr(key, 0)
  return keys.map((key) => ({ key, curValue: find(now, key), targetValue: find(then, key) }))
}

/** The difference in brackets, green for more; empty when there is none. */
export function differenceText({ curValue, targetValue }: OccupationChange): string {
  const gain = big(targetValue.value).minus(curValue.value)
  if (gain.isZero()) {
    return ''
  }
  const isMore = gain.gt(0)
  const size = isMore ? gain : gain.times(-1)
  const words = curValue.type === AttrType.Basic_Value ? MathUtls.toOneSimple(size) : `${size.times(100).round(2)}%`
  return String(coloured(`(${isMore ? '+' : '-'}${words})`, isMore ? COLOUR.more : COLOUR.less))
}
