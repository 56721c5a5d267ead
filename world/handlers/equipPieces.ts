import type { Draft, Message } from '../../proto'
import { Ask } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { codeAfterBreak, refundOfPiece } from '../../src/equipment/rules'
import { cfg } from '../config'
import { achieveSteps } from '../measures'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { firstPiece, type PartnerState, partnerOf, partnerRow, payFor, pushPartner } from './partnerRecords'

export type Piece = Draft<Message<'Equipment_Data'>> & { code: number; level: number; break_level: number }

const equip = () => cfg.get('Equip')
const MOST_LEVELS = 200

/** Returns a piece of a partner's equipment; a partner's record lists only the pieces that have grown. */
function pieceOf(partner: PartnerState, part: number): Piece | undefined {
  const rows = equip().get('Equip')
  const known = (partner.sub_equipments ?? []).find(({ code = 0 }) => rows.get(code)?.part === part)
  const first = firstPiece(part)
  if (known || !first) {
    return known as Piece | undefined
  }
  const piece = { code: first, level: 1, break_level: 0 }
  partner.sub_equipments = [...(partner.sub_equipments ?? []), piece]
  return piece
}

/** Changes pieces of a partner's equipment and sends the partner to the client. */
export function work(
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

// breaks

const nextLevel = ({ level }: Piece) =>
  equip()
    .get('EquipUpgrade')
    .get(level + 1)

const isBreakDue = (piece: Piece): boolean => (nextLevel(piece)?.break_limit ?? 0) > piece.break_level

const breakCost = (piece: Piece): readonly ItemPair[] =>
  equip()
    .get('EquipBreak')
    .get(piece.break_level + 1)?.break_cost ?? []

/** Breaks a piece through. If the quality rises, the piece gets another code. */
function breakThrough(piece: Piece): void {
  piece.code = codeAfterBreak(equip(), piece)
  piece.break_level++
}

function breakPiece(player: Player, piece: Piece): void {
  if (!isBreakDue(piece)) {
    player.refuse(Tip.gearIsTop)
  }
  payFor(player, breakCost(piece))
  breakThrough(piece)
}

// levels

function canPay(player: Player, cost: readonly ItemPair[]): boolean {
  return cost.every(([code, count]) => player.count(code) >= count)
}

/** Raises a piece by one level, and with `breaks` also breaks it through first. Returns false if it can't. */
function raise(player: Player, piece: Piece, breaks: boolean): boolean {
  const next = nextLevel(piece)
  const isDue = isBreakDue(piece)
  const cost = [...(next?.upgrade_cost ?? []), ...(isDue ? breakCost(piece) : [])]
  if (!next || next.id > (player.state.hero.level ?? 1) || (isDue && !breaks) || !canPay(player, cost)) {
    return false
  }
  payFor(player, cost)
  if (isDue) {
    breakThrough(piece)
  }
  piece.level++
  achieveSteps(player, 'gearLevels', piece, 'level', piece.level - 1)
  return true
}

/** Raises a piece by as many of the levels as the player can pay. */
function raiseBy(player: Player, piece: Piece, levels: number): number {
  let gained = 0
  while (gained < Math.min(levels, MOST_LEVELS) && raise(player, piece, false)) {
    gained++
  }
  return gained
}

interface Wish {
  readonly piece: Piece
  levels: number
}

/** Raises the lowest piece again and again, until the player can't pay for it. */
function raiseEvenly(player: Player, wishes: readonly Wish[]): number {
  for (let gained = 0; ; gained++) {
    const [lowest] = wishes.filter(({ levels }) => levels > 0).sort((a, b) => a.piece.level - b.piece.level)
    if (!lowest || !raise(player, lowest.piece, true)) {
      return gained
    }
    lowest.levels--
  }
}

/** Refuses with the reason why the piece can't rise. */
function refuseLevel(player: Player, partner: number, piece: Piece): never {
  const next = nextLevel(piece)
  if (!next) {
    player.refuse(Tip.gearIsTop)
  }
  if (next.id > (player.state.hero.level ?? 1)) {
    player.refuse(Tip.gearAboveHero, partnerRow(partner)?.name ?? '', next.id)
  }
  player.pay([...(next.upgrade_cost ?? []), ...(isBreakDue(piece) ? breakCost(piece) : [])])
  return player.refuse(Tip.unknownRequest)
}

// resets

/** Resets the equipment's levels and breaks, and gives their refund. Tempering stays. */
export function resetEquipment(partner: PartnerState, part?: number): ItemPair[] {
  const partOf = ({ code = 0 }) => equip().get('Equip').get(code)?.part
  const isMeant = (piece: Piece) => part === undefined || partOf(piece) === part
  const pieces = (partner.sub_equipments ?? []) as Piece[]
  // the list needs all pieces: the client leaves a missing piece unchanged
  partner.sub_equipments = pieces.map((piece) =>
    isMeant(piece) ? { ...piece, code: firstPiece(partOf(piece)), level: 1, break_level: 0 } : piece,
  )
  return pieces.filter(isMeant).flatMap((piece) => refundOfPiece(equip(), piece))
}

function reset(player: Player, code: number, part?: number): void {
  const partner = partnerOf(player, code)
  const refund = together(resetEquipment(partner, part))
  if (refund.length === 0) {
    player.refuse(Tip.gearNotGrown)
  }
  player.award(0, refund)
  pushPartner(player, partner)
}

/** The four pieces of equipment that each partner wears. */
export const equipPieces = part({
  name: 'equipPieces',
  requests: {
    [Ask.strengthenGear](player, { uid, index, count }) {
      work(player, uid, [index], (piece) => {
        if (raiseBy(player, piece, wholeCount(player, count)) === 0) {
          refuseLevel(player, uid, piece)
        }
      })
    },
    [Ask.breakGear]: (player, { uid, index }) => work(player, uid, [index], (piece) => breakPiece(player, piece)),
    [Ask.resetAllGear]: (player, { uid }) => reset(player, uid),
    [Ask.resetGear]: (player, { uid, index }) => reset(player, uid, index),
    [Ask.strengthenAllGear](player, { uid, equipments }) {
      const parts = equipments.map(({ key }) => key)
      const wishes: Wish[] = []
      let gained = 0
      work(player, uid, parts, (piece, at) => {
        const levels = Math.min(equipments[at]?.value ?? 0, MOST_LEVELS)
        if (wishes.push({ piece, levels }) === parts.length) {
          gained = raiseEvenly(player, wishes)
        }
      })
      const [lowest] = wishes.sort((a, b) => a.piece.level - b.piece.level)
      if (gained === 0 && lowest) {
        refuseLevel(player, uid, lowest.piece)
      }
    },
    [Ask.breakAllGear](player, { uid, equipments }) {
      const parts = equipments.map(({ key }) => key)
      work(player, uid, parts, (piece) => breakPiece(player, piece))
    },
  },
})
