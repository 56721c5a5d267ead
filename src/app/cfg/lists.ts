import type { AttributesVO } from '../attributes/AttributesVO'
import { type AttrLine, getAttr } from '../attributes/attrLine'
import { zq } from '../zq'
import type { CfgTable, Key } from './CfgTable'
import type { AttributeList, AttributeMap, ChargeConfigRow, CodeRow, OccupationRow } from './rows'

const placeOf = (line: AttrLine): number =>
  zq.cfg.get('Attribute').get('Attribute').get(line.key)?.attribute_sort || Number.MAX_SAFE_INTEGER

/** Order of attribute panels. */
export const sortAttrs = (a: AttrLine, b: AttrLine): number => placeOf(a) - placeOf(b) || a.key - b.key

/** The name of an attribute, given by its id. */
export const getAttrTypeName = (id: Key): string =>
  zq.cfg.get('Attribute').get('Attribute').get(id)?.attribute_name ?? ''

/** The attributes of the next level of a thing at level 0, with the values that it has now. */
export function toCustomAttrs(attributes: AttributesVO, list: AttributeList | AttributeMap): AttrLine[] {
  const ids = Array.isArray(list) ? list.map(({ key }) => key) : Object.keys(list)
  const lines = ids.map((id) => getAttr(id, attributes.getValue(id, false)))
  attributes.recover()
  return lines
}

export const getOccupation = (): CfgTable<OccupationRow> => zq.cfg.get('Role').get('Occupation')

export const getRechageCfg = (giftId: Key): ChargeConfigRow | null =>
  zq.cfg.get('Charge').get('ChargeConfig').get(giftId)

/** The charge's own record carries the mark of the offer that sells it. */
export const getActCfgByRecharge = (giftId: Key): (ChargeConfigRow & { readonly tag?: number }) | null =>
  getRechageCfg(giftId)

/** @public */
export const getAllKindPartner = (): CodeRow[] => zq.cfg.get('Partner').get('Partner').values
/** @public */
export const getAllKindSuitCfgs = (): CodeRow[] => zq.cfg.get('Image').get('RoleSkin').values
/** @public */
export const getAllKindMountCfgs = (): CodeRow[] => zq.cfg.get('Image').get('MountSkin').values
