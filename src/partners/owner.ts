import type { AttributesVO } from '../app/attributes/AttributesVO'
import type { AttributeList, AttributeMap } from '../app/cfg/rows'
import type { LineUp, LineUpRole } from '../app/items/teams/lineUp'

/** Which bonuses of the line-up count. */
export interface AttributeOptions {
  all?: boolean
  halo?: boolean
  aureole?: boolean
  /** of passive skills: those of the divine powers, too */
  beauty?: boolean
  noQuench?: boolean
}

export interface CardOwnerRole extends LineUpRole {
  readonly level: number
  getVipCfg(): { readonly attribute?: AttributeList | AttributeMap } | null
}

/** A line-up as its partners see it, with its additions to their attributes. */
export interface CardOwner extends LineUp {
  getRole(): CardOwnerRole | null
  getAttributes(member: object | number, options?: AttributeOptions | null, debug?: boolean): AttributesVO
  /** adds up a part once that several questions in a row share */
  commonSum?(of: unknown, add: () => AttributesVO): AttributesVO
  /** guild skills for a class */
  getMagicArtsAttributes(job: number, debug?: boolean): AttributesVO
  /** skills of this kind of the line-up's divine powers */
  getBeautySkills(kind: number): readonly (readonly [skill: number, level: number])[]
}
