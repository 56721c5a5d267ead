// Somebody at the end of every ladder, for tests: whatever can grow has grown as far as the tables go.
import { cfg } from './config'
import type { State } from './Player'

/** field -> its table, of which the last row counts */
type Ladders = { readonly [field: string]: readonly [table: string, subTable: string] }

const PARTNER: Ladders = {
  level: ['Partner', 'PartnerLv'],
  break_level: ['Partner', 'PartnerBreak'],
  star: ['Partner', 'PartnerStar'],
  refining: ['Partner', 'PartnerSage'],
  god_level: ['Partner', 'PartnerGod'],
}
const PIECE: Ladders = { level: ['Equip', 'EquipUpgrade'], break_level: ['Equip', 'EquipBreak'] }
const COMPANIONS: { readonly [kind: number]: Ladders } = {
  121: { level_id: ['Beauty', 'BeautyLv'], star: ['Beauty', 'BeautyStar'], rule_level: ['Beauty', 'LawLv'] },
  122: { level: ['Fairy', 'Lv'], break_level: ['Fairy', 'BreakLv'], star: ['Fairy', 'Star'] },
  123: { star: ['Matrix', 'Star'] },
  124: { level: ['Precious', 'PreciousUp'], star: ['Precious', 'PreciousStar'] },
}
const GEAR: { readonly [kind: number]: Ladders } = {
  320: { level: ['Equip', 'EquipTreasureUpgrade'], star: ['Equip', 'EquipTreasureStar'] },
  360: { star: ['Equip', 'EquipRelicStar'] },
}
const ESSENCE: Ladders = { level: ['Equip', 'EquipEssenceUp'], break_level: ['Equip', 'EquipEssenceBreak'] }

function lastOf([table, subTable]: readonly [string, string]): number {
  const rows = cfg.get(table as 'Role').get(subTable as 'Practice')
  return Math.max(...rows.keys.map(Number))
}

function raise(one: object, ladders: Ladders): void {
  Object.assign(one, Object.fromEntries(Object.entries(ladders).map(([field, ladder]) => [field, lastOf(ladder)])))
}

/** as developers say it: the last stage, floor and grade */
export const LAST_STEPS = [
  ...['stage 299', 'tower 60', 'tree 60', 'fairyland 99', 'law 99', '设置昆仑禁地关卡 99', 'trials 99', 'tiermatch 99'],
  ...['userlead level 999', 'userlead refining_level 999', 'setmodule 13 data 101 15'],
] as const

/** A woman, too: half of all players' pictures are hers. */
export function raiseAll(state: State): void {
  state.sex = 2
  state.hero.job = lastOf(['Role', 'Job'])
  for (const partner of Object.values(state.partners)) {
    raise(partner, PARTNER)
    for (const piece of partner.sub_equipments ?? []) {
      raise(piece, PIECE)
    }
    for (const [worn, kind] of [
      [partner.artifact, 320],
      [partner.relic, 360],
    ] as const) {
      raise(worn ?? {}, GEAR[kind] ?? {})
      raise(worn?.essence ?? {}, ESSENCE)
    }
  }
  for (const [kinds, ladders] of [
    [state.companions, COMPANIONS],
    [state.gear, GEAR],
  ] as const) {
    for (const [kind, own] of Object.entries(kinds)) {
      for (const one of Object.values(own as { [id: number]: object })) {
        raise(one, ladders[Number(kind)] ?? {})
      }
    }
  }
}
