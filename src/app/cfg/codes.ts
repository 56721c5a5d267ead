import { Appearance, SystemType } from '../items/GameEnum'
import { CHIP } from '../items/things'
import type { Tables } from '../registry'
import { zq } from '../zq'
import type { CfgTable, Key } from './CfgTable'
import { baseOf, digitsOf, getCodeType } from './kinds'
import type { CodeRow } from './rows'
import { getSkillByCode } from './skills'

/** Level or star as the caller gave it, or undefined. */
type Reader = (code: number, level: number | undefined, offset: number) => unknown

function subTable(table: keyof Tables, name: string): CfgTable | null {
  return (zq.cfg.get(table) as unknown as CfgTable | null)?.get(name) ?? null
}

const byCode =
  (table: keyof Tables, name: string): Reader =>
  (code, _level, offset) =>
    subTable(table, name)?.get(code, offset)

/** Records in a group of their base code, by level or star. */
const byLevel =
  (name: string, least: number): Reader =>
  (code, level = digitsOf(code), offset) =>
    (subTable('Equip', name)?.get(baseOf(code)) as CfgTable | null)?.get(Math.max(level, least), offset)

const READERS: { readonly [kind: number]: Reader | undefined } = {
  [SystemType.Item]: byCode('Prop', 'Prop'),
  [SystemType.Development]: byCode('Partner', 'Partner'),
  [SystemType.DevelopmentPartner]: byCode('Partner', 'Partner'),
  [SystemType.Beauty]: byCode('Beauty', 'Beauty'),
  [SystemType.Fairy]: byCode('Fairy', 'Fairy'),
  [SystemType.Matrix]: byCode('Matrix', 'Matrix'),
  [SystemType.Precious]: byCode('Precious', 'Precious'),
  [SystemType.Role]: byCode('Role', 'Occupation'),
  [SystemType.Equipment]: byCode('Equip', 'Equip'),
  [SystemType.Treasured]: byCode('Equip', 'EquipTreasure'),
  [SystemType.Lifecase]: byCode('Equip', 'EquipLife'),
  [SystemType.Plaid]: byLevel('EquipPlaid', 1),
  [SystemType.Soul]: byLevel('EquipSoul', 0),
  [SystemType.Flame]: (code) => subTable('Equip', 'EquipFlame')?.get(code),
  [SystemType.Relic]: (code) => subTable('Equip', 'EquipRelic')?.get(code),
  [SystemType.Spirit]: byLevel('EquipSpirit', 1),
  [SystemType.beast]: (code) => subTable('MonsterSoul', 'MonsterSoul')?.get(baseOf(code)),
  [SystemType.Skill]: getSkillByCode,
  [SystemType.SkillPassive]: getSkillByCode,
  [SystemType.Head]: byCode('Image', 'Head'),
  [SystemType.Image]: byCode('Image', 'RoleSkin'),
  [SystemType.HeadFrame]: byCode('Image', 'HeadFrame'),
  [SystemType.Title]: byCode('Image', 'Title'),
  [SystemType.Rider]: byCode('Image', 'MountSkin'),
  [SystemType.ChatFrame]: byCode('Image', 'Bubble'),
  [SystemType.BackDecoration]: byCode('Image', 'BackDecoration'),
  [SystemType.ExploreBg]: byCode('Image', 'ExploreMap'),
  [SystemType.FarmBg]: byCode('Image', 'FarmMap'),
  [SystemType.CallingCard]: byCode('Image', 'CallingCard'),
  [SystemType.CardSkin]: byCode('Partner', 'PartnerSkin'),
  // a goods id is its shop's id times 1000 plus an index
  [SystemType.Goods]: (code, _level, offset) =>
    (subTable('Shop', 'Goods')?.get(Math.floor(code / 1000)) as CfgTable | null)?.get(code, offset),
}

/** The record that a code of any kind names. */
export function getCfgByCode<Row = CodeRow>(code: Key | null | undefined, level?: number, offset = 0): Row | null {
  const record = READERS[getCodeType(code)]?.(Number(code), level, offset)
  return (record as Row | null | undefined) ?? null
}

/** The partner, divine power, fairy, matrix or treasure that a chip belongs to. */
export const transformPropIdToPartnerId = (chip: Key): number => Number(chip) - CHIP

export const transformPartnerIdToPropId = (code: Key): number => Number(code) + CHIP

const APPEARANCES: { readonly [kind: number]: number | undefined } = {
  [SystemType.Title]: Appearance.title,
  [SystemType.HeadFrame]: Appearance.headframe,
  [SystemType.Rider]: Appearance.ride,
  [SystemType.ChatFrame]: Appearance.prompt,
}

/** The kind of look that an item grants (see `Appearance`), by the look that its record names; 0 for other looks. */
export function getAppearanceType(code: Key): number {
  return APPEARANCES[getCodeType(getCfgByCode(code)?.image ?? code)] ?? 0
}
