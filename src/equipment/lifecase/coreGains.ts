import { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import { StorageKey } from '../../app/StorageKey'
import { storage } from '../../framework'
import type { LifeCaseVO } from '../LifeCaseVO'

/** Lists the attributes of a core at its level. */
export function coreGains(core: LifeCaseVO): AttrLine[] {
  const row = core.getAttrCfg()
  return AttributesVO.create()
    .merge(row?.[`attribute_${core.level}`] ?? row?.attribute_0)
    .toDescriptions()
}

const keyOf = (partner: number): string => `${StorageKey.lifeRed}${partner}`
const SILENT = '1'

/** Tells whether the partner's core shows a badge when it can rise. */
export function isReminded(partner: number): boolean {
  return storage.get(keyOf(partner)) !== SILENT
}
export const remind = (partner: number, isWanted: boolean): void => storage.set(keyOf(partner), isWanted ? '' : SILENT)
