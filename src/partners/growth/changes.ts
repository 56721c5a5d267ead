import { type AttrLine, getAttr } from '../../app/attributes/attrLine'
import { big } from '../../app/utils/big'

/** An attribute before and after a step, as text. */
export interface Change {
  readonly key: number
  readonly name: string
  readonly before: string
  readonly after: string
  readonly isMore: boolean
}

/** One entry for each attribute after the change; an attribute that was missing before counts as zero. */
export function changesOf(before: readonly AttrLine[], after: readonly AttrLine[]): Change[] {
  const earlier = new Map(before.map((line) => [line.key, line]))
  return after.map(({ key, name, value, showValue }) => {
    const was = earlier.get(key) ?? getAttr(key, 0)
    return { key, name, before: was.showValue, after: showValue, isMore: big(value).gt(was.value) }
  })
}

/** Levels by place of the skill. */
type Levels = readonly number[] | null | undefined

/** Places of the skills that a step lifts. */
export function risingPlaces(before: Levels, after: Levels): number[] {
  return [...(after ?? []).keys()].filter((place) => (after?.[place] ?? 0) > (before?.[place] ?? 0))
}
