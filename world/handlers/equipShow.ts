import type { Draft, Message } from '../../proto'
import { FormConst } from '../../src/app/items/teams/FormConst'
import { cfg } from '../config'
import type { Player } from '../Player'
import { SEAL, STONE } from '../tables/equipment/tempering'
import { partnerOf, pushPartner } from './partnerRecords'

type Piece = Draft<Message<'Equipment_Data'>>
type Line = Message<'Equipment_Line'>

/** The growth of a partner's equipment in the show. */
interface Stage {
  readonly level: number
  readonly lines?: number
  readonly locked?: number
  /** place of its first attribute in the table */
  readonly first?: number
  /** share of the full bonus; absent: the bonus of its tempers */
  readonly bonus?: number
}

const MATERIALS = [
  [STONE, 3000],
  [SEAL, 200],
] as const

const tables = () => cfg.get('Equip')

/** Tempered, before a break, new, tempered once, fully grown. */
function stages(): readonly Stage[] {
  const { quench_unlock } = tables().get('Config')
  const top = tables().get('EquipUpgrade').getLast()?.id ?? 1
  return [
    { level: quench_unlock + 12, lines: 3, locked: 1, bonus: 0.3 },
    { level: 20 },
    { level: 1 },
    { level: quench_unlock + 1, lines: 1, bonus: 0.02 },
    { level: top, lines: 5, locked: 2, bonus: 1 },
  ]
}

/** Makes a line. The lines of a piece have different attributes and qualities. */
function lineAt(place: number, first: number, isLocked: boolean): Line {
  const rows = tables().get('EquipQuench').values
  const row = rows[(first + place) % rows.length]
  const quality = (first + place * 5) % 6
  const [least = 0, most = 0] = row?.[`attribute_${quality}`] ?? []
  const value = String(Math.round((least + most) / 2) / 10_000)
  return { key: row?.id ?? 0, value, quality, is_lock: isLocked ? 1 : 0 }
}

export function pieceAt(part: number, { level, lines = 0, locked = 0, first = part * 2, bonus }: Stage): Piece {
  const { quench_limit = [], quench_extra_limit = {}, quench_extra_att = {} } = tables().get('Config')
  const quench_count = lines > 0 ? (quench_limit[lines - 1] ?? 1) : 0
  const most = quench_extra_limit[part] ?? 0
  const gained = Math.min(most, bonus === undefined ? quench_count * (quench_extra_att[part] ?? 0) : bonus * most)
  const row = tables().get('EquipUpgrade').get(level)
  const designs = tables()
    .get('Equip')
    .values.filter((one) => one.part === part)
  const [main = 0] = Object.keys(row?.[`attribute_${part}`] ?? {}).map(Number)
  return {
    code: (designs.find(({ quality }) => quality === row?.quality) ?? designs[0])?.id ?? 0,
    level,
    break_level: row?.break_limit ?? 0,
    quench_count,
    attribute_list: Array.from({ length: lines }, (_, at) => lineAt(at, first, at < locked)),
    permanent_attribute: lines > 0 ? [{ key: main, value: String(Math.round(gained)) }] : [],
  }
}

/** Gives the line-up equipment of all stages of growth, and materials. */
export function showEquipment(player: Player): void {
  const team = player.state.formations[FormConst.PASS]?.formation_data ?? []
  player.give(MATERIALS)
  const all = stages()
  for (const [at, { value }] of [...team].sort((a, b) => a.key - b.key).entries()) {
    const partner = partnerOf(player, value)
    const stage = all[at % all.length] as Stage
    partner.sub_equipments = [1, 2, 3, 4].map((part) => pieceAt(part, stage))
    pushPartner(player, partner)
  }
}
