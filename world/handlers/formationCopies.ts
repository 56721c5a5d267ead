import type { Draft, Message } from '../../proto'
import { Tell } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { FULL_HP } from '../../src/items/rules'
import { type Player, type State, Tip } from '../Player'
import { helperOf } from './dungeons/ruinsHelpers'
import { fairyFetters } from './fairyFetters'
import { grownAs } from './growthSwap'
import { artsOf } from './guildSkills'
import { type PartnerState, withAllPieces } from './partnerRecords'

export type Places = Message<'Req_Formation_Wonder'>
/** A line-up that fights with copies; `operation`: member -> the partner whose growth the member has. */
export type SavedCopy = Message<'Req_Formation_Copy'> & {
  /** partner -> HP left in this mode, in ten-thousandths; full when absent */
  hps?: { [code: number]: number }
  /** partners that joined on the way and that the player doesn't own; `taken` has them, too */
  helpers?: number[]
  /** absent until the line-up is saved: the player's present growth counts until then */
  taken?: Taken
}

const pairs = (levels: { readonly [id: number]: number }) =>
  Object.entries(levels).map(([key, value]) => ({ key: Number(key), value }))

/** Codes of all partners that can fight in the line-up. */
const rosterIn = ({ facts }: Player, { helpers = [], taken }: SavedCopy): number[] => [
  ...new Set([...Object.keys((taken ?? facts).partners).map(Number), ...helpers]),
]

/** The hero's HP: full as long as a partner can fight, since the hero doesn't fight himself. */
function heroIn(player: Player, saved: SavedCopy): string {
  const isAlive = rosterIn(player, saved).some((code) => (saved.hps?.[code] ?? FULL_HP) > 0)
  return String(isAlive ? FULL_HP : 0)
}

/** The HP of all partners that can fight in the line-up. */
export function woundedIn(player: Player, formationId: number): { [code: number]: number } {
  const saved = player.state.copies[formationId]
  return saved ? Object.fromEntries(rosterIn(player, saved).map((code) => [code, saved.hps?.[code] ?? FULL_HP])) : {}
}

/** Saves changes of HP and helpers, and sends the line-up. */
export function changeCopy(player: Player, formationId: number, changes: Pick<SavedCopy, 'hps' | 'helpers'>): void {
  const saved = player.state.copies[formationId] ?? player.refuse(Tip.unknownRequest)
  const changed = withUnits(player, { ...saved, ...changes })
  player.state.copies[formationId] = changed
  player.push(Tell.formationCopy, copyTeam(player, changed))
}

/** Removes a line-up when its mode is over. */
export function removeCopy(player: Player, formationId: number): void {
  delete player.state.copies[formationId]
  player.push(Tell.formationGone, { formation_id: formationId })
}

type Told = Draft<Message<'Res_Formation_Copy_Info'>>

/** The player's growth at the time when the line-up was made. Later growth doesn't count in its mode. */
export interface Taken extends Pick<State, 'companions'> {
  readonly hero: State['hero']
  readonly partners: { readonly [code: number]: PartnerState }
  /** bonds, arts and other things that count for all members */
  readonly shared: Pick<Told, (typeof SHARED)[number]>
}
const SHARED = [
  'arts',
  'partner_fetter',
  'partner_skin_fetter',
  'partner_dresses',
  'beauties_fetters',
  'fairies_fetters',
  'atlas_level',
] as const

/** The partner whose growth is left for a partner that gave its own away: that of the taker, or of the taker's taker. */
function leftFor(code: number, operation: SavedCopy['operation']): number {
  const taker = operation.find(({ value }) => value === code)
  return taker
    ? leftFor(
        taker.key,
        operation.filter((one) => one !== taker),
      )
    : code
}

/** The partners for a new copy, after the exchanges of growth. */
function partnersWith({ partners }: State, operation: SavedCopy['operation']): Taken['partners'] {
  const growthOf = (code: number): number =>
    operation.find(({ key }) => key === code)?.value ?? leftFor(code, operation)
  return Object.fromEntries(
    Object.values(partners).map((one) => [one.code, grownAs(one, partners[growthOf(one.code)] ?? one)]),
  )
}

/** Copies the player's present growth. */
function take(player: Player, operation: SavedCopy['operation']): Taken {
  const { state } = player
  const { yokes, companions, hero, partners, atlas, powerFetters = {} } = state
  const taken: Taken = {
    hero,
    companions,
    partners: partnersWith(state, operation),
    shared: {
      arts: artsOf(player),
      partner_fetter: pairs(yokes.Fetter),
      partner_skin_fetter: pairs(yokes.PartnerSkinFetter),
      partner_dresses: Object.values(partners).flatMap(({ dresses }) => dresses),
      beauties_fetters: pairs(powerFetters),
      fairies_fetters: fairyFetters(player).map(({ key, value }) => ({ key, value })),
      atlas_level: atlas.lv,
    },
  }
  return JSON.parse(JSON.stringify(taken))
}

/** Adds the partners with their growth. A helper keeps the growth that it had when it joined. */
export function withUnits(player: Player, saved: SavedCopy): SavedCopy & { readonly taken: Taken } {
  const { helpers = [], operation, taken = take(player, operation) } = saved
  const news = helpers.filter((code) => !taken.partners[code]).map((code) => [code, helperOf(player, code)])
  return { ...saved, taken: { ...taken, partners: { ...taken.partners, ...Object.fromEntries(news) } } }
}

/** Keeps only the members, for line-ups that no partner joins later. */
export function withoutReserve({ taken, ...saved }: ReturnType<typeof withUnits>): SavedCopy {
  const isMember = ([code]: [string, PartnerState]) => saved.formation_data.some(({ value }) => value === Number(code))
  return {
    ...saved,
    taken: { ...taken, partners: Object.fromEntries(Object.entries(taken.partners).filter(isMember)) },
  }
}

/** Whether the line-up has all units that are to stand in it. */
export function hasAll(player: Player, saved: SavedCopy, places: Places): boolean {
  const { partners, companions } = withUnits(player, saved).taken
  const has = (own: { readonly [code: number]: object | undefined }, list: Places['formation_data']) =>
    list.every(({ value }) => own[value])
  return (
    has(partners, places.formation_data) &&
    has(companions[SystemType.Beauty], places.beauties_data) &&
    has(companions[SystemType.Fairy], places.fairies_data) &&
    has(companions[SystemType.Matrix], places.matrixs_data)
  )
}

/** The units of a line-up for messages, with the other partners as its reserve. */
export function copyTeam(player: Player, saved: SavedCopy): Told {
  const { role_id, name, sex } = player.state
  const { hps, taken } = withUnits(player, saved)
  const { partners, companions, hero, shared } = taken
  const copyOf = (code: number) => ({
    ...withAllPieces(partners[code] as PartnerState),
    remaining_hp: String(hps?.[code] ?? FULL_HP),
  })
  const isPlaced = (list: Places['formation_data'], code: number) => list.some(({ value }) => value === code)
  const others = Object.keys(partners).map(Number)
  const sparesOf = <Record extends { code: number }>(own: { [code: number]: Record }, list: Places['formation_data']) =>
    Object.values(own).filter(({ code }) => !isPlaced(list, code))
  const { beauties_data, fairies_data, matrixs_data, formation_data } = saved
  return {
    ...shared,
    formation_id: saved.formation_id,
    role: {
      pos: saved.role,
      lead: { ...hero, role_id, name, sex, ...(hps && { remaining_hp: heroIn(player, saved) }) },
    },
    formation_data: formation_data.map(({ key: index, value }) => ({ index, partner: copyOf(value) })),
    others: others.filter((code) => !isPlaced(formation_data, code)).map(copyOf),
    beauties_data: beauties_data.map(({ key: pos, value }) => ({ pos, couple: companions[SystemType.Beauty][value] })),
    beauties_others: sparesOf(companions[SystemType.Beauty], beauties_data),
    fairies_data: fairies_data.map(({ key: pos, value }) => ({ pos, fairy: companions[SystemType.Fairy][value] })),
    fairies_others: sparesOf(companions[SystemType.Fairy], fairies_data),
    matrixs_data: matrixs_data.map(({ key: pos, value }) => ({ pos, matrix: companions[SystemType.Matrix][value] })),
    matrixs_others: sparesOf(companions[SystemType.Matrix], matrixs_data),
  }
}
