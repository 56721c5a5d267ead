import type { CfgTable, Key } from '../app/cfg/CfgTable'
import { CfgUtils } from '../app/cfg/CfgUtils'
import { zq } from '../app/zq'

/** A tab of the developers' window: a kind of items, with all codes of this kind. */
export interface GmTab {
  readonly text: string
  codes(): number[]
}

const keysOf = (table: { readonly keys: readonly Key[] }): number[] => table.keys.map(Number)
const equip = () => zq.cfg.get('Equip')

/** Returns the codes of all spirits; each level of a spirit has its own code. */
function spirits(): number[] {
  const groups = equip().get('EquipSpirit').values as readonly CfgTable<{ id: number; cid: number }>[]
  return groups.flatMap(({ values }) => values.map(({ id, cid }) => id + cid))
}

export const gmTabs: readonly GmTab[] = [
  { text: '道具', codes: () => keysOf(zq.cfg.get('Prop').get('Prop')) },
  { text: '异兽', codes: () => keysOf(zq.cfg.get('Partner').get('Partner')) },
  { text: '神器', codes: () => keysOf(equip().get('EquipTreasure')) },
  { text: '圣器', codes: () => keysOf(equip().get('EquipRelic')) },
  { text: '器灵', codes: spirits },
  { text: '珍宝', codes: () => keysOf(zq.cfg.get('Precious').get('Precious')) },
  { text: '兽魂', codes: () => keysOf(zq.cfg.get('MonsterSoul').get('MonsterSoul')) },
  { text: '魂火', codes: () => keysOf(equip().get('EquipFlame')) },
]

/** Returns the codes that contain the text, and those whose item has the text in its name. */
export function searched(codes: readonly number[], words: string): readonly number[] {
  const fits = (code: number) => String(code).includes(words) || CfgUtils.getCfgByCode(code)?.name?.includes(words)
  return words ? codes.filter(fits) : codes
}
