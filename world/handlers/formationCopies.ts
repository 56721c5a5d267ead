import type { Draft, Message } from '../../proto'
import { type Player, Tip } from '../Player'
import { helperOf } from './dungeons/ruinsHelpers'
import { artsOf } from './guildSkills'

export type Places = Message<'Req_Formation_Wonder'>
/** A line-up of copies; `operation`: member -> the partner whose growth it has. */
export type SavedCopy = Message<'Req_Formation_Copy'> & {
  /** partner -> HP that its mode has left it, in ten-thousandths; whoever isn't there has all */
  hps?: { [code: number]: number }
  /** partners of nobody who have joined on the way */
  helpers?: number[]
}

const FULL = 10_000
const pairs = (levels: { readonly [id: number]: number }) =>
  Object.entries(levels).map(([key, value]) => ({ key: Number(key), value }))

/** Everybody who could fight in it. */
const rosterIn = ({ state }: Player, { helpers = [] }: SavedCopy): number[] => [
  ...new Set([...Object.keys(state.partners).map(Number), ...helpers]),
]

/** The hero only watches: he goes on as long as anybody can fight for him. */
function heroIn(player: Player, saved: SavedCopy): string {
  const isAlive = rosterIn(player, saved).some((code) => (saved.hps?.[code] ?? FULL) > 0)
  return String(isAlive ? FULL : 0)
}

/** HP of everybody who could fight in it. */
export function woundedIn(player: Player, formationId: number): { [code: number]: number } {
  const saved = player.state.copies[formationId]
  return saved ? Object.fromEntries(rosterIn(player, saved).map((code) => [code, saved.hps?.[code] ?? FULL])) : {}
}

/** What has become of it on the way. */
export function changeCopy(player: Player, formationId: number, changes: Pick<SavedCopy, 'hps' | 'helpers'>): void {
  const saved = player.state.copies[formationId] ?? player.refuse(Tip.unknownRequest)
  const changed = { ...saved, ...changes }
  player.state.copies[formationId] = changed
  player.push(30204, copyTeam(player, changed))
}

/** Its mode is over: the next entry makes a new one. */
export function removeCopy(player: Player, formationId: number): void {
  delete player.state.copies[formationId]
  player.push(30205, { formation_id: formationId })
}

/** The units of a line-up as its mode keeps them; the player's others wait in its reserve. */
export function copyTeam(player: Player, saved: SavedCopy): Draft<Message<'Res_Formation_Copy_Info'>> {
  const { partners, companions, hero, yokes, role_id, name, sex } = player.state
  const growthOf = (code: number): number => {
    const given = saved.operation.find(({ key }) => key === code)?.value
    return given ?? saved.operation.find(({ value }) => value === code)?.key ?? code
  }
  const { hps, helpers = [] } = saved
  const copyOf = (code: number) => {
    const remaining_hp = String(hps?.[code] ?? FULL)
    if (helpers.includes(code)) {
      return { ...helperOf(player, code), remaining_hp }
    }
    const { star, fetter_cids, dresses, skin_skill } = partners[code] ?? {}
    return { ...partners[growthOf(code)], code, star, fetter_cids, dresses, skin_skill, remaining_hp }
  }
  const isPlaced = (list: Places['formation_data'], code: number) => list.some(({ value }) => value === code)
  const others = rosterIn(player, saved)
  const sparesOf = <Record extends { code: number }>(own: { [code: number]: Record }, list: Places['formation_data']) =>
    Object.values(own).filter(({ code }) => !isPlaced(list, code))
  const { beauties_data, fairies_data, matrixs_data, formation_data } = saved
  return {
    formation_id: saved.formation_id,
    role: {
      pos: saved.role,
      lead: { ...hero, role_id, name, sex, ...(hps && { remaining_hp: heroIn(player, saved) }) },
    },
    formation_data: formation_data.map(({ key: index, value }) => ({ index, partner: copyOf(value) })),
    others: others.filter((code) => !isPlaced(formation_data, code)).map(copyOf),
    beauties_data: beauties_data.map(({ key: pos, value }) => ({ pos, couple: companions[121][value] })),
    beauties_others: sparesOf(companions[121], beauties_data),
    fairies_data: fairies_data.map(({ key: pos, value }) => ({ pos, fairy: companions[122][value] })),
    fairies_others: sparesOf(companions[122], fairies_data),
    matrixs_data: matrixs_data.map(({ key: pos, value }) => ({ pos, matrix: companions[123][value] })),
    matrixs_others: sparesOf(companions[123], matrixs_data),
    arts: artsOf(player),
    partner_fetter: pairs(yokes.Fetter),
    partner_skin_fetter: pairs(yokes.PartnerSkinFetter),
    partner_dresses: Object.values(partners).flatMap(({ dresses }) => dresses),
  }
}
