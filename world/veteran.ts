// A player's state for tests, in which everything has grown as far as the tables go.
import { SystemType } from '../src/app/items/GameEnum'
import { cfg } from './config'
import type { State } from './Player'

/** field -> its table, whose last row is the end of the ladder */
type Ladders = { readonly [field: string]: readonly [table: string, subTable: string] }

const HERO: Ladders = {
  level: ['Role', 'Practice'],
  refining_level: ['Role', 'Refining'],
  job: ['Role', 'Job'],
}
const PARTNER: Ladders = {
  level: ['Partner', 'PartnerLv'],
  break_level: ['Partner', 'PartnerBreak'],
  star: ['Partner', 'PartnerStar'],
  refining: ['Partner', 'PartnerSage'],
  god_level: ['Partner', 'PartnerGod'],
}
const PIECE: Ladders = { level: ['Equip', 'EquipUpgrade'], break_level: ['Equip', 'EquipBreak'] }
const COMPANIONS: { readonly [kind in keyof State['companions']]: Ladders } = {
  [SystemType.Beauty]: {
    level_id: ['Beauty', 'BeautyLv'],
    star: ['Beauty', 'BeautyStar'],
    rule_level: ['Beauty', 'LawLv'],
  },
  [SystemType.Fairy]: { level: ['Fairy', 'Lv'], break_level: ['Fairy', 'BreakLv'], star: ['Fairy', 'Star'] },
  [SystemType.Matrix]: { star: ['Matrix', 'Star'] },
  [SystemType.Precious]: { level: ['Precious', 'PreciousUp'], star: ['Precious', 'PreciousStar'] },
}
const GEAR = {
  [SystemType.Treasured]: { level: ['Equip', 'EquipTreasureUpgrade'], star: ['Equip', 'EquipTreasureStar'] },
  [SystemType.Relic]: { star: ['Equip', 'EquipRelicStar'] },
} as const satisfies { readonly [kind: number]: Ladders }
const ESSENCE: Ladders = { level: ['Equip', 'EquipEssenceUp'], break_level: ['Equip', 'EquipEssenceBreak'] }

function lastOf([table, subTable]: readonly [string, string]): number {
  const rows = cfg.get(table as 'Role').get(subTable as 'Practice')
  return Math.max(...rows.keys.map(Number))
}

/** developers' commands that lead beyond the last floor and grade */
export const LAST_STEPS = [
  ...['stage 1499', 'tower 999', 'tree 999', 'fairyland 999', 'law 999', '设置昆仑禁地关卡 999', 'trials 999'],
  'tiermatch 99',
  ...['userlead level 999', 'userlead refining_level 999', 'setmodule 13 data 101 15'],
] as const

/** Things of one kind that grow in the same way: the kind, one thing, and its ladders. */
type Growing = readonly [kind: string, one: object, ladders: Ladders]
export type Owner = Pick<State, 'hero' | 'partners' | 'companions'> & Partial<Pick<State, 'gear'>>

const all = (kind: string, things: object, ladders: Ladders): Growing[] =>
  Object.values(things).map((one: object) => [kind, one, ladders])

/** Lists all things of a player that can grow. */
function growingOf({ hero, partners, companions, gear }: Owner): Growing[] {
  return [
    ['hero', hero, HERO],
    ...all('artifact', hero.artifact ? [hero.artifact] : [], GEAR[SystemType.Treasured]),
    ...Object.values(partners).flatMap((partner) => [
      ...all('partner', [partner], PARTNER),
      ...all('piece', partner.sub_equipments ?? [], PIECE),
      ...all('artifact', partner.artifact ? [partner.artifact] : [], GEAR[SystemType.Treasured]),
      ...all('relic', partner.relic ? [partner.relic] : [], GEAR[SystemType.Relic]),
      ...all('essence', [partner.artifact?.essence, partner.relic?.essence].filter(Boolean), ESSENCE),
    ]),
    ...all('power', companions[SystemType.Beauty], COMPANIONS[SystemType.Beauty]),
    ...all('fairy', companions[SystemType.Fairy], COMPANIONS[SystemType.Fairy]),
    ...all('matrix', companions[SystemType.Matrix], COMPANIONS[SystemType.Matrix]),
    ...all('precious', companions[SystemType.Precious], COMPANIONS[SystemType.Precious]),
    ...all('artifact', gear?.[SystemType.Treasured] ?? {}, GEAR[SystemType.Treasured]),
    ...all('relic', gear?.[SystemType.Relic] ?? {}, GEAR[SystemType.Relic]),
  ]
}

/** The position of one thing on a ladder, and the ladder's end. */
export interface Climbed {
  /** kind and field */
  readonly ladder: string
  readonly at: number
  readonly top: number
}

export const climbedOf = (owner: Owner): Climbed[] =>
  growingOf(owner).flatMap(([kind, one, ladders]) =>
    Object.entries(ladders).map(([field, ladder]) => ({
      ladder: `${kind} ${field}`,
      at: Number((one as { readonly [field: string]: unknown })[field] ?? 0),
      top: lastOf(ladder),
    })),
  )

/** Raises everything to its end. The hero becomes a woman, because half of all heroes' pictures show women. */
export function raiseAll(state: State): void {
  state.sex = 2
  for (const [, one, ladders] of growingOf(state)) {
    Object.assign(one, Object.fromEntries(Object.entries(ladders).map(([field, ladder]) => [field, lastOf(ladder)])))
  }
}
