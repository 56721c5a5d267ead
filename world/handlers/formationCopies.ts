import type { Draft, Message } from '../../proto'
import type { Player } from '../Player'
import { artsOf } from './guildSkills'

export type Places = Message<'Req_Formation_Wonder'>
/** A line-up of copies; `operation`: member -> the partner whose growth it has. */
export type SavedCopy = Message<'Req_Formation_Copy'>

const FULL = '10000'
const pairs = (levels: { readonly [id: number]: number }) =>
  Object.entries(levels).map(([key, value]) => ({ key: Number(key), value }))

/** The units of a line-up as its mode keeps them; the player's others wait in its reserve. */
export function copyTeam(player: Player, saved: SavedCopy): Draft<Message<'Res_Formation_Copy_Info'>> {
  const { partners, companions, hero, yokes, role_id, name, sex } = player.state
  const growthOf = (code: number): number => {
    const given = saved.operation.find(({ key }) => key === code)?.value
    return given ?? saved.operation.find(({ value }) => value === code)?.key ?? code
  }
  const copyOf = (code: number) => {
    const { star, fetter_cids, dresses, skin_skill } = partners[code] ?? {}
    return { ...partners[growthOf(code)], code, star, fetter_cids, dresses, skin_skill, remaining_hp: FULL }
  }
  const isPlaced = (list: Places['formation_data'], code: number) => list.some(({ value }) => value === code)
  const others = Object.keys(partners).map(Number)
  const sparesOf = <Record extends { code: number }>(own: { [code: number]: Record }, list: Places['formation_data']) =>
    Object.values(own).filter(({ code }) => !isPlaced(list, code))
  const { beauties_data, fairies_data, matrixs_data, formation_data } = saved
  return {
    formation_id: saved.formation_id,
    role: { pos: saved.role, lead: { ...hero, role_id, name, sex } },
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
