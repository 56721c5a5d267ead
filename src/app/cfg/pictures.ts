import { log } from '../../framework/log'
import { SystemType } from '../items/GameEnum'
import { zq } from '../zq'
import type { Key } from './CfgTable'
import { getCfgByCode } from './codes'
import { baseOf, getCodeType, isActiveSkill } from './kinds'
import type { EquipPlaidRow, GoodsRow, ImageRow, ResourcesActionRow } from './rows'

type Path = (code: number) => string

const inFolder =
  (folder: string): Path =>
  (code) =>
    `picture@${folder}/${code}`
const equipIcon = (code: number): string => `picture@equipicon/${code}_e`

const ICONS: { readonly [kind: number]: Path | undefined } = {
  [SystemType.Item]: (code) => `picture@itemicon/${getCfgByCode(code)?.icon || code}`,
  [SystemType.Development]: inFolder('card'),
  [SystemType.DevelopmentPartner]: inFolder('card'),
  [SystemType.CardSkin]: inFolder('card'),
  [SystemType.Treasured]: (code) => equipIcon(baseOf(code)),
  [SystemType.Soul]: (code) => equipIcon(baseOf(code)),
  [SystemType.Relic]: (code) => equipIcon(baseOf(code)),
  [SystemType.Plaid]: (code) => equipIcon(baseOf(code) + (getCfgByCode<EquipPlaidRow>(code)?.stage ?? 0)),
  [SystemType.Lifecase]: equipIcon,
  [SystemType.Equipment]: equipIcon,
  [SystemType.Spirit]: equipIcon,
  [SystemType.Flame]: equipIcon,
  [SystemType.SkillPassive]: inFolder('skillicon'),
  [SystemType.Head]: inFolder('head'),
  [SystemType.HeadFrame]: inFolder('headframe'),
  [SystemType.Title]: inFolder('title'),
  [SystemType.Image]: inFolder('role/card'),
  [SystemType.Rider]: inFolder('skinbook'),
  [SystemType.Beauty]: inFolder('beauty'),
  [SystemType.Fairy]: inFolder('fairy'),
  [SystemType.Matrix]: inFolder('matrix'),
  [SystemType.Precious]: inFolder('precious'),
  [SystemType.beast]: (code) => inFolder('soul')(baseOf(code)),
  [SystemType.Goods]: (code) => iconOfOther(getCfgByCode<GoodsRow>(code)?.item),
  [SystemType.BackDecoration]: (code) => iconOfOther(getCfgByCode<ImageRow>(code)?.condition),
}

/** goods without a thing, and the choice of no decoration, have no icon */
const iconOfOther = (code: Key | undefined): string => (code ? getIconByCode(code) : '')

const iconOf = (code: Key): Path | undefined => (isActiveSkill(code) ? inFolder('skillicon') : ICONS[getCodeType(code)])

export const hasIcon = (code: Key): boolean => iconOf(code) !== undefined

export function getIconByCode(code: Key): string {
  const icon = iconOf(code)
  if (!icon) {
    log.config.warn(`code ${code} 没有图标资源路径`)
    return ''
  }
  return icon(Number(code))
}

/** The figure of a worn back decoration; 0 for the empty one. */
export const figureOfWings = (code: number): number =>
  zq.cfg.get('Image')?.get('BackDecoration')?.get(code)?.is_kong ? 0 : code

/** kinds whose icons show more than a face */
const FIGURES: readonly number[] = [
  SystemType.Development,
  SystemType.DevelopmentPartner,
  SystemType.CardSkin,
  SystemType.Beauty,
  SystemType.Fairy,
]

/** The head of a player or of a foe. Players have heads of their own, foes are partners. */
export const getHeadByCode = (code: Key): string =>
  FIGURES.includes(getCodeType(code)) ? inFolder('head')(Number(code)) : getIconByCode(code)

const CLOTHES: { readonly [kind: number]: ((code: number, sex: number) => string) | undefined } = {
  [SystemType.Image]: (code, sex) => `picture@role/clothes/${code + sex}`,
  [SystemType.Rider]: inFolder('skinbook'),
  [SystemType.BackDecoration]: inFolder('skinbook'),
  [SystemType.PartnerSkinImage]: inFolder('skinbook'),
  [SystemType.ExploreBg]: inFolder('map/explore_map'),
  [SystemType.FarmBg]: (code) => `picture@map/farm_map/${code}/${code}`,
  [SystemType.CallingCard]: inFolder('callingcard'),
}

/** The full figure of a look. */
export function getClothByCode(code: Key, sex = 0): string {
  return CLOTHES[getCodeType(code)]?.(Number(code), Number(sex)) ?? ''
}

/** The upper half of a look; "_f" is the portrait of rankings. */
export function getClothHalfByCode(code: Key, sex = 0, suffix = ''): string {
  const full = getClothByCode(code, sex)
  return full && `${full}${suffix}`
}

const SCALE_FIELDS: { readonly [kind: string]: keyof ResourcesActionRow | undefined } = {
  partner: 'partner',
  beauty_model: 'beauty',
  fairy_model: 'fairy',
  role: 'role',
  ride: 'ride',
  backdecoration: 'back',
  matrix_model: 'matrix',
}

/** Scale of an effect or of a figure, which the tables hold in percent. */
export function getSpineScaleCfg(id: Key, kind: string): number {
  const resources = zq.cfg.get('Resources')
  const field = SCALE_FIELDS[kind]
  const percent =
    kind === 'effect'
      ? resources?.get('ResourcesEffect')?.get(id)?.rate
      : field && resources?.get('ResourcesAction')?.get(id)?.[field]
  return (percent ?? 100) / 100
}

/** Scale of a rider on the given view, beside a hero. */
export function getSpineScaleByCode(spineId: Key, _uiid?: number): number {
  return getSpineScaleCfg(spineId, 'ride')
}
