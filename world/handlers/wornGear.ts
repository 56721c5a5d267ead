import type { Draft, Message } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { cfg } from '../config'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { type Gear, type GearKind, putGear, takeGear } from './gear'
import { type PartnerState, partnerOf, payFor, pushPartner } from './partnerRecords'

type Piece = Draft<Message<'Equipment_Data'>> & { code: number; level: number; break_level: number }

const equip = () => cfg.get('Equip')
const MOST_LEVELS = 200
const Refused = { nothingToReset: 900402, isTop: 900403 } as const

// equipment: a partner's record names only the pieces that have grown

function pieceOf(partner: PartnerState, part: number): Piece | undefined {
  const rows = equip().get('Equip')
  const known = (partner.sub_equipments ?? []).find(({ code = 0 }) => rows.get(code)?.part === part)
  const first = rows.values.find((row) => row.part === part)
  if (known || !first) {
    return known as Piece | undefined
  }
  const piece = { code: first.id, level: 1, break_level: 0 }
  partner.sub_equipments = [...(partner.sub_equipments ?? []), piece]
  return piece
}

function canPay(player: Player, cost: readonly ItemPair[] = []): boolean {
  return cost.every(([code, count]) => player.count(code) >= count)
}

/** One level, with the break before it when one is due; false when the player can't pay or it is at the top. */
function raise(player: Player, piece: Piece): boolean {
  const next = equip()
    .get('EquipUpgrade')
    .get(piece.level + 1)
  const isBreakDue = (next?.break_limit ?? 0) > piece.break_level
  const breakCost = isBreakDue
    ? equip()
        .get('EquipBreak')
        .get(next?.break_limit ?? 0)?.break_cost
    : []
  const cost = [...(next?.upgrade_cost ?? []), ...(breakCost ?? [])]
  if (!next || next.id > (player.state.hero.level ?? 1) || !canPay(player, cost)) {
    return false
  }
  payFor(player, cost)
  piece.level++
  piece.break_level = Math.max(piece.break_level, next.break_limit ?? 0)
  return true
}

/** As many of the levels as the player can pay. */
function raiseBy(player: Player, piece: Piece, levels: number): number {
  let gained = 0
  while (gained < Math.min(levels, MOST_LEVELS) && raise(player, piece)) {
    gained++
  }
  return gained
}

function breakPiece(player: Player, piece: Piece): void {
  const next = equip()
    .get('EquipUpgrade')
    .get(piece.level + 1)
  const row = equip()
    .get('EquipBreak')
    .get(piece.break_level + 1)
  if (!row || !next || (next.break_limit ?? 0) <= piece.break_level) {
    player.refuse(Refused.isTop)
  }
  payFor(player, row.break_cost)
  piece.break_level++
}

function refundOf({ level, break_level }: Piece): ItemPair[] {
  return [
    ...(equip().get('EquipUpgrade').get(level)?.reborn_upgrade_cost ?? []),
    ...(equip().get('EquipBreak').get(break_level)?.reborn_break_cost ?? []),
  ]
}

/** Takes back what the equipment has grown, and tells what it was worth. */
export function resetEquipment(partner: PartnerState, part?: number): ItemPair[] {
  const rows = equip().get('Equip')
  const isMeant = ({ code = 0 }) => part === undefined || rows.get(code)?.part === part
  const pieces = (partner.sub_equipments ?? []) as Piece[]
  // the client keeps a piece that the list leaves out as it was
  partner.sub_equipments = pieces.map((piece) => (isMeant(piece) ? { code: piece.code, level: 1 } : piece))
  return pieces.filter(isMeant).flatMap(refundOf)
}

function reset(player: Player, code: number, part?: number): void {
  const partner = partnerOf(player, code)
  const refund = resetEquipment(partner, part)
  if (refund.length === 0) {
    player.refuse(Refused.nothingToReset)
  }
  player.award(0, refund)
  pushPartner(player, partner)
}

/** Changes pieces of a partner's equipment, and tells the client. */
function work(
  player: Player,
  code: number,
  parts: readonly number[],
  change: (piece: Piece, at: number) => void,
): void {
  const partner = partnerOf(player, code)
  for (const [at, one] of parts.entries()) {
    change(pieceOf(partner, one) ?? player.refuse(Tip.unknownRequest), at)
  }
  pushPartner(player, partner)
}

// artifacts, relics, plaids, souls and beast souls

interface Holder {
  readonly kind: GearKind
  readonly id: string
  get(partner: PartnerState, pos: number): Gear | undefined
  set(partner: PartnerState, pos: number, gear: Gear | undefined): void
}

const single = (kind: GearKind, id: string, field: 'artifact' | 'relic'): Holder => ({
  kind,
  id,
  get: (partner) => (partner[field]?.code ? (partner[field] as Gear) : undefined),
  set: (partner, _, gear) => {
    partner[field] = gear as never
  },
})

/** Lists of places: the field, how it names the place, and how the piece. */
const listed = (
  kind: GearKind,
  id: string,
  field: 'plaid' | 'souls' | 'monster_souls',
  at: string,
  of: string,
): Holder => {
  type Entries = { [name: string]: unknown }[]
  const entries = (partner: PartnerState) => (partner[field] ?? []) as unknown as Entries
  return {
    kind,
    id,
    get: (partner, pos) => entries(partner).find((entry) => entry[at] === pos)?.[of] as Gear | undefined,
    set: (partner, pos, gear) => {
      const others = entries(partner).filter((entry) => entry[at] !== pos)
      partner[field] = (gear ? [...others, { [at]: pos, [of]: gear }] : others) as never
    },
  }
}

const ARTIFACT = single(320, 'equipment_id', 'artifact')
const RELIC = single(360, 'relic_id', 'relic')
const PLAID = listed(340, 'plaid_id', 'plaid', 'pos', 'plaid')
const SOUL = listed(350, 'soul_id', 'souls', 'index', 'soul')
const BEAST_SOUL = listed(380, 'uid', 'monster_souls', 'pos', 'monster_soul')
const PLACES = [0, 1, 2, 3, 4]

const uidOf = ({ id }: Holder, gear: Gear | undefined): number =>
  (gear as { [field: string]: number } | undefined)?.[id] ?? 0

/** Finds the piece in the bag, or takes it off whoever wears it. */
function fetch(player: Player, holder: Holder, uid: number): Gear {
  for (const partner of Object.values(player.state.partners)) {
    const pos = PLACES.find((place) => uidOf(holder, holder.get(partner, place)) === uid)
    const worn = pos === undefined ? undefined : holder.get(partner, pos)
    if (worn && pos !== undefined) {
      holder.set(partner, pos, undefined)
      pushPartner(player, partner)
      return worn
    }
  }
  return takeGear(player, holder.kind, uid)
}

/** Places that only fit one sort of piece. */
function fits({ kind }: Holder, { code, ...gear }: Gear, pos: number): boolean {
  const { level = 0 } = gear as { level?: number }
  switch (kind) {
    case 340:
      return equip().get('EquipPlaid').get(code)?.get(level)?.type === pos
    case 350:
      return pos >= 1 && pos <= equip().get('Config').soul_slot
    case 380:
      return cfg.get('MonsterSoul').get('MonsterSoul').get(code)?.hole === pos
    default:
      return true
  }
}

function takeOff(player: Player, holder: Holder, partner: PartnerState, pos: number): boolean {
  const worn = holder.get(partner, pos)
  if (worn) {
    holder.set(partner, pos, undefined)
    putGear(player, holder.kind, worn)
  }
  return !!worn
}

function wear(player: Player, holder: Holder, code: number, uid: number, pos: number): void {
  const partner = partnerOf(player, code)
  const gear = fetch(player, holder, uid)
  if (!fits(holder, gear, pos)) {
    player.refuse(Tip.unknownRequest)
  }
  takeOff(player, holder, partner, pos)
  holder.set(partner, pos, gear)
}

const wearing =
  (holder: Holder) =>
  (player: Player, { code, cid, pos }: Message<'Req_Wear'>) => {
    wear(player, holder, code, cid, pos)
    pushPartner(player, partnerOf(player, code))
  }

const takingOff =
  (holder: Holder) =>
  (player: Player, { code, pos }: Message<'Req_Take_Off'>) => {
    const partner = partnerOf(player, code)
    if (!takeOff(player, holder, partner, pos)) {
      player.refuse(Tip.unknownRequest)
    }
    pushPartner(player, partner)
  }

const wearingAll =
  (holder: Holder) =>
  (player: Player, { code, list }: Message<'Req_Wear_List'>) => {
    for (const { key, value } of list) {
      wear(player, holder, code, value, key)
    }
    pushPartner(player, partnerOf(player, code))
  }

const takingOffAll =
  (holder: Holder) =>
  (player: Player, { code }: Message<'Req_Take_Off'>) => {
    const partner = partnerOf(player, code)
    if (PLACES.filter((pos) => takeOff(player, holder, partner, pos)).length === 0) {
      player.refuse(Tip.unknownRequest)
    }
    pushPartner(player, partner)
  }

/** From one partner to another. */
const moving =
  (holder: Holder) =>
  (player: Player, { old_code, code }: Message<'Req_Move_Gear'>) => {
    const uid = uidOf(holder, holder.get(partnerOf(player, old_code), 0))
    wear(player, holder, code, uid || player.refuse(Tip.unknownRequest), 0)
    pushPartner(player, partnerOf(player, code))
  }

/** What partners wear: their own equipment, and gear from the bag. */
export const wornGear = part({
  name: 'wornGear',
  requests: {
    11601(player, { uid, index, count }) {
      work(player, uid, [index], (piece) => {
        if (raiseBy(player, piece, wholeCount(player, count)) === 0) {
          player.refuse(Tip.lacksItem, '')
        }
      })
    },
    11603: (player, { uid, index }) => work(player, uid, [index], (piece) => breakPiece(player, piece)),
    11604: (player, { uid }) => reset(player, uid),
    11605: (player, { uid, index }) => reset(player, uid, index),
    11618(player, { uid, equipments }) {
      const parts = equipments.map(({ key }) => key)
      let gained = 0
      work(player, uid, parts, (piece, at) => {
        gained += raiseBy(player, piece, equipments[at]?.value ?? 0)
      })
      if (gained === 0) {
        player.refuse(Tip.lacksItem, '')
      }
    },
    11619(player, { uid, equipments }) {
      const parts = equipments.map(({ key }) => key)
      work(player, uid, parts, (piece) => breakPiece(player, piece))
    },

    10205: wearing(ARTIFACT),
    10211: takingOff(ARTIFACT),
    11610: moving(ARTIFACT),
    10236: wearing(RELIC),
    10237: takingOff(RELIC),
    11637: moving(RELIC),
    10223: wearing(PLAID),
    10224: takingOff(PLAID),
    11658: wearingAll(PLAID),
    11659: takingOffAll(PLAID),
    10227: wearing(SOUL),
    10228: takingOff(SOUL),
    10249: wearing(BEAST_SOUL),
    10250: takingOff(BEAST_SOUL),
    11662: wearingAll(BEAST_SOUL),
    11663: takingOffAll(BEAST_SOUL),
  },
})
