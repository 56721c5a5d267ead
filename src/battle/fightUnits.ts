import { getCodeType } from '../app/cfg/kinds'
import { figureOfWings, getIconByCode } from '../app/cfg/pictures'
import { SystemType } from '../app/items/GameEnum'
import { zq } from '../app/zq'
import { GameResPath } from '../ui/loaders/GameResPath'
import type { UnitData } from './BaseUnitVO'
import type { PlayInfos, UnitRecord } from './BattleInput'
import { ATTRIBUTE_ID } from './FightConst'
import { PartnerUnitVO } from './PartnerUnitVO'
import { WILD } from './rules'

/** The fields of the side's display information that playback reads. */
export interface SideInfos extends PlayInfos {
  role_id?: number | string
  name?: string
  head?: number
  head_frame?: number
  power?: number | string
  sex?: number
  skin?: number
  refining_level?: number
  break_level?: number
  isOpenShenTong?: boolean
  isOpenXianLv?: boolean
  /** line-up id */
  teamId?: number
  /** mount and back decoration */
  rideId?: number
  backDecId?: number
}

/** A unit of a fight record, with fields that only playback reads. */
export type ShownUnit = UnitRecord & { uid?: number | string; sp?: number }

/** A side as HUDs and result windows show it. */
export interface SidePlayer {
  uid: number | string | undefined
  name: string | undefined
  level: number | undefined
  head: number | undefined
  headFrame: number | undefined
  power: number | string | undefined
  sex: number | undefined
  skin: number | undefined
  refining_level: number | undefined
  break_level: number | undefined
  isOpenShenTong: boolean
  isOpenXianLv: boolean
  isBoss: boolean
  /** the hero fights with the side */
  hasRole: boolean
}

/** a skin below this is none */
const NO_SKIN = 10000
const DEFAULT_MOUNT = 60400201
export const HERO_SLOT = 6

export const sidePlayer = (infos: SideInfos): SidePlayer => ({
  uid: infos.role_id,
  name: infos.name,
  level: infos.level,
  head: infos.head,
  headFrame: infos.head_frame,
  power: infos.power,
  sex: infos.sex,
  skin: infos.skin,
  refining_level: infos.refining_level,
  break_level: infos.break_level,
  isOpenShenTong: infos.isOpenShenTong ?? false,
  isOpenXianLv: infos.isOpenXianLv ?? false,
  isBoss: false,
  hasRole: false,
})

/** Skeleton path of a figure; `variant` names another drawing of it. */
export const figurePath = (id: number | string, variant: number | string = id): string =>
  `${GameResPath.getSpineFolder(id)}/${id}/${variant}`

/** The figure of a foe on a page: its wild look, as in the fight. */
export const wildLook = (code: number): number =>
  zq.cfg.get('Partner').get('Partner').get(code)?.skin_group?.[WILD] ?? code

export const isHero = (code: number): boolean => getCodeType(code) === SystemType.Role

const lookOf = ({ skin = 0, sex = 0 }: SideInfos): number => Number(skin) + Number(sex)

/** How a unit of a stance is drawn: its skeleton, its head, and for partners the skin that chooses effects. */
function looksOfUnit(unit: ShownUnit, infos: SideInfos): Pick<UnitData, 'skin' | 'headId' | 'skinId'> {
  if (isHero(unit.code)) {
    const look = lookOf(infos)
    return { skin: figurePath(look, `${look}_${unit.orienta}`), headId: `picture@role/card/${look}` }
  }
  const figure = GameResPath.skeIdExchange(unit.skin || unit.code)
  const skinId = getCodeType(unit.skin) === SystemType.CardSkin ? unit.skin : undefined
  return { skin: figurePath(figure), headId: getIconByCode(unit.code), skinId }
}

/** Display data of a unit of a stance; `pos` is its field-wide slot. */
export function stanceUnitData(unit: ShownUnit, infos: SideInfos): UnitData {
  const { code, pos, hp, maxHp, level, scale, uid, isBoss, name, refining_level, star, orienta, sp } = unit
  const isPlayer = isHero(code)
  const row = isPlayer ? zq.cfg.get('Role').get('Occupation').get(code) : zq.cfg.get('Partner').get('Partner').get(code)
  return {
    ...looksOfUnit(unit, infos),
    idx: pos,
    cid: code,
    hp,
    maxHp,
    initMaxHp: maxHp,
    attack: Number(unit.base_attribute[ATTRIBUTE_ID.GONGJI] ?? 0),
    level,
    scale,
    uid,
    isBoss,
    name,
    refining_level,
    star,
    orienta,
    sp: sp ?? 0,
    isPlayer,
    camp: row?.camp,
    isEgg: row?.camp === 0,
  }
}

/** The hero's figure beside the line-up; sides without a skin have none. */
export function heroFigure(infos: SideInfos, own: boolean): PartnerUnitVO | undefined {
  const look = lookOf(infos)
  if (Number(infos.skin ?? 0) <= NO_SKIN || !GameResPath.getSpineFolder(look)) {
    return undefined
  }
  const hero = new PartnerUnitVO()
  hero.initData({
    skin: figurePath(look),
    name: infos.name,
    idx: own ? HERO_SLOT : 100 + HERO_SLOT,
    hp: 100,
    maxHp: 100,
    isPlayer: true,
    rideId: infos.rideId ?? DEFAULT_MOUNT,
    backDecId: figureOfWings(infos.backDecId ?? 0),
  })
  return hero
}

export const SUPPORT = { DIVINE_POWER: 1, FAIRY: 2, MATRIX: 3 } as const

/** A support unit as it is drawn when it acts. */
export function supportFigure(unit: ShownUnit, slot: number, kind: number): PartnerUnitVO {
  const figure = new PartnerUnitVO()
  const isMatrix = kind === SUPPORT.MATRIX
  figure.initData({
    skin: figurePath(unit.code),
    idx: slot,
    hp: 1,
    maxHp: 100,
    cid: unit.code,
    isXianLv: kind === SUPPORT.FAIRY,
    isMatrix,
    level: unit.level,
    star: unit.star,
    scale: isMatrix ? (zq.cfg.get('Fight').get('FightDisplayConfig')?.matrix_scale ?? 0.8) : 1,
  })
  return figure
}
