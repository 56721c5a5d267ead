import { type Rich, rich } from '../../framework/rich'
import { qualityOf } from '../../ui/theme'
import { QualityType } from '../items/GameEnum'
import { zq } from '../zq'
import type { Key } from './CfgTable'
import { getCfgByCode } from './codes'
import type { Single } from './rows'

/** by place or by id */
export type BasicList = { readonly [index: string]: number | string | undefined }

/** Lists and numbers that belong to no feature. */
export interface BasicsRow {
  readonly [key: string]: unknown
}
export interface BasicsTables {
  Basics: Single<BasicsRow>
}
declare module '../registry' {
  interface Tables {
    Basics: BasicsTables
  }
}

/** Names by id, for lists that the game tables leave out. */
export const NAMES = {
  race_text: ['', '天阙', '沧海', '八荒', '幽冥', '混元'],
  job_text: ['', '战将', '护卫', '法师', '灵医', '刺客'],
  part_text: ['', '武器', '头冠', '法衣', '云靴', '护腕', '玉佩'],
} as const satisfies { readonly [list: string]: readonly string[] }

type Shade = (quality: number) => string
/** qualities start at green, the theme's list at plain */
const lookOf = (quality: number) => qualityOf(quality + 1)
const onPaper: Shade = (quality) => lookOf(quality).onPaper
const onDark: Shade = (quality) => lookOf(quality).onDark
const outline: Shade = (quality) => lookOf(quality).dark

const PALETTES: { readonly [palette: number]: Shade | undefined } = {
  [QualityType.Drak]: onDark,
  [QualityType.TipsName]: onDark,
  [QualityType.Ruins]: onDark,
  [QualityType.Realm_Label]: onDark,
  [QualityType.Realm_Outline]: outline,
  [QualityType.Tujian]: onDark,
  [QualityType.TujianOut]: outline,
  [QualityType.Battle]: onDark,
  [QualityType.BattleOut]: outline,
  [QualityType.Format]: onDark,
  [QualityType.Role_Item_Label]: onDark,
  [QualityType.Role_Item_Outline]: outline,
  [QualityType.Plaid_Outline]: outline,
  [QualityType.Divinity_War_Zone_Outline]: outline,
}

/** An entry of a basic list; lists of quality colours and names come from the look of the game when absent. */
export function getBasicCfg(key: string, index: Key): string {
  const list = zq.cfg.get('Basics')?.get('Basics')?.[key] as BasicList | undefined
  const entry = list?.[index]
  if (entry !== undefined) {
    return String(entry)
  }
  if (key.startsWith('quality_colour')) {
    return getQualityColor2(Number(index))
  }
  return (
    (NAMES as { readonly [list: string]: readonly string[] })[key]?.[Number(index)] ??
    (key === 'fish_text' ? getQualityName(Number(index)) : '')
  )
}

/** "#rrggbb", for labels. */
export function getQualityColor(quality: number, palette: number = QualityType.None): string {
  return (PALETTES[palette] ?? onPaper)(quality)
}

export function getQualityColorByCode(code: Key, palette?: number): string {
  return getQualityColor(getCfgByCode(code)?.quality ?? 0, palette)
}

/** "rrggbb", for pieces of rich text. */
export function getQualityColor2(quality: number, palette?: number): string {
  return getQualityColor(quality, palette).slice(1)
}

export function getQualityColor2ByCode(code: Key, palette?: number): string {
  return getQualityColorByCode(code, palette).slice(1)
}

/** @public */
export const getQualityTextByCode = (code: Key): string => getQualityColor2ByCode(code)

/** the last one looks like the one before it */
const LAST_QUALITY = 7
export const getQualityName = (quality: number): string => (quality >= LAST_QUALITY ? '天品' : lookOf(quality).name)
export const getRaceName = (camp: number): string => getBasicCfg('race_text', camp)
export const getJobName = (job: number): string => getBasicCfg('job_text', job)
export const getPartName = (part: number): string => getBasicCfg('part_text', part)

/** How long a press must last, in milliseconds: mode 1 acts while the finger is down, without it when it leaves. */
export const getLongPressTime = (_mode = 0): number => 500

/** Config texts as rich text: written line breaks become real ones. */
export const transferCfgDesc = (text: string | null | undefined): Rich => rich((text ?? '').replace(/\\n/g, '\n'))

/** Every colour mark of the text becomes this colour, given without "#". */
export const setDescColor = (text: string | Rich | null | undefined, colour = ''): Rich =>
  rich(String(text ?? '').replace(/#[A-Za-z0-9]+/g, `#${colour.replace('#', '')}`))
