import { Attr, ExtraAttr } from '../app/attributes/AttrEnum'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { AttributeMap, SkillPair } from '../app/cfg/rows'
import { log } from '../framework/log'
import { FULL_HP } from './rules'

/** Final values of a unit that others have worked out, such as the server for another player's unit. */
export interface ExtraInfo {
  attributes: AttributeMap
  skills: readonly SkillPair[]
}

export const noExtraInfo = (): ExtraInfo => ({ attributes: {}, skills: [] })

/** The info with the values of the source; `owner` is the class whose name stands in the log. */
export function takeExtraInfo<Info extends ExtraInfo>(
  info: Info,
  source: object | null | undefined,
  owner: string,
): Info {
  for (const [key, value] of Object.entries(source ?? {})) {
    if (key in info) {
      Object.assign(info, { [key]: value ?? info[key as keyof Info] })
    } else {
      log.model.warn(`${key} 不存在于 ${owner} 额外数据中`)
    }
  }
  return info
}

/** The share of HP that a unit has left; 0 when it can't fight. `remaining` is empty where HP aren't counted. */
export function hpRate({ attributes }: ExtraInfo, remaining: string): number {
  const most = Number(attributes[Attr.A1001] ?? 0)
  const current = Number(attributes[ExtraAttr.A1000] ?? -1)
  if (most > 0 && current >= 0) {
    return current / most
  }
  const left = Number.parseFloat(remaining)
  return left >= 0 ? left / FULL_HP : 1
}

/** The given attributes as a set; null when they hold nothing that could live. */
export function extraAttributes({ attributes }: ExtraInfo): AttributesVO | null {
  return AttributesVO.isValid(attributes) ? AttributesVO.create(attributes) : null
}
