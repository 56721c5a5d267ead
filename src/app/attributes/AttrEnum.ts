import { forIds } from '../../framework/sparse'
import { zq } from '../zq'
import { attributeTable } from './attributeTable'

const NAMED = [
  1001, 1002, 1003, 1004, 2001, 2002, 2003, 2004, 2203, 2204, 2207, 2208, 2209, 2210, 2211, 2212, 2213, 2214, 2215,
  2217, 2218, 2225, 2226, 2227, 2301, 2302, 2303, 2304, 2305, 2306, 2307, 2308, 2311, 2312, 2313, 2314, 2315, 2316,
  2317, 2318, 2319, 2320, 2501, 2502, 2511, 2512, 2521, 2522, 2531, 2532, 3001, 3002, 3011, 3012, 3031, 3032, 3101,
  3102, 3111, 3112, 3121, 3122, 3131, 3132, 3211, 3212, 3221, 3222, 3231, 3232, 3241, 3242, 3251, 3252,
] as const

/** Named attributes: "A" and the id. 1001 is the maximum HP. */
export const Attr = Object.fromEntries(NAMED.map((id) => [`A${id}`, id])) as {
  readonly [Id in (typeof NAMED)[number] as `A${Id}`]: Id
}

/** The current HP: not a summed attribute. */
export const ExtraAttr = { A1000: 1000 } as const

export const AttrType = {
  Basic_Value: 1000,
  /** boosts the base value with the same last digits */
  Basic_Percentage: 2000,
} as const

/** Kinds of description lists. */
export const DescType = { Common: 0, BasicValue: 1, NoBasicPercentage: 2, Special: 3, Filt: 4 } as const

/** The source under which a contribution is reported; those with 0 aren't reported on their own. */
export const Source = {
  None: 0,
  PartnerOwn: 101,
  PartnerStar: 102,
  Refine: 103,
  Godlike: 0,
  PartnerSkins: 10402,
  PartnerSkinsForAll: 10401,
  Equips: 105,
  EquipsSuits: 10501,
  Treasured: 106,
  Relic: 107,
  LifeCase: 0,
  Plaids: 108,
  Souls: 109,
  Beasts: 110,
  PartnerFetters: 20101,
  PartnerSkinsFetters: 20102,
  RoleOwn: 301,
  RoleJob: 302,
  RoleSkins: 30301,
  RoleTitles: 30302,
  RoleRiders: 30303,
  RoleWings: 30304,
  RoleTreasured: 304,
  BeautyFetter: 0,
  Beauty: 401,
  FairyFetter: 0,
  Fairy: 402,
  Matrix: 403,
  Precious: 404,
  MagicArts: 501,
  Vip: 502,
  Handbook: 503,
  PassiveSkills: 601,
} as const

type Id = number | string

export const getAttrType = (id: Id): number => Math.floor(Number(id) / 100) * 100

export const checkIsBasic = (id: Id): boolean => {
  const type = getAttrType(id)
  return type === AttrType.Basic_Value || type === AttrType.Basic_Percentage
}

/** All of these hold fractions, special ratings included. */
export const checkIsPercentage = (id: Id): boolean => Number(id) >= AttrType.Basic_Percentage

export const checkIsExtra = (id: Id): boolean => Number(id) === ExtraAttr.A1000

export const transerAttr = (id: Id, type: number): number => (Number(id) % 1000) + type

/** An empty map that reads "0" for every known id until it is set. */
export const createMap = (): { [id: string]: number | string } => forIds(Object.create(attributeTable().zeros))

const listOf = (test: (id: number) => boolean) => (): number[] => attributeTable().ids.filter(test)

export const AttrEnum = {
  Attr,
  ExtraAttr,
  AttrType,
  DescType,
  Source,
  getAttrType,
  checkIsBasic,
  checkIsPercentage,
  checkIsExtra,
  transerAttr,
  createMap,
  getAllAttrs: listOf(() => true),
  getBasicAttrs: listOf(checkIsBasic),
  getBasicValueAttrs: listOf((id) => getAttrType(id) === AttrType.Basic_Value),
  getBasicPercentageAttrs: listOf((id) => getAttrType(id) === AttrType.Basic_Percentage),
  /** without the percentages that base values contain already */
  getFinallyAttrs: listOf((id) => getAttrType(id) !== AttrType.Basic_Percentage),
  /** never listed in descriptions */
  getUnshowAttrs: listOf((id) => !!zq.cfg.get('Attribute').get('Attribute').get(id)?.show),
  getAttrIcon: (id: Id): string => `common1_attr#attr_${id}`,
} as const
