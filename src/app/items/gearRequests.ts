import { getCodeType } from '../cfg/kinds'
import { zq } from '../zq'
import { SystemType } from './GameEnum'

interface Artifact {
  readonly equipment_id: number
  readonly owner: GearWearer | null
}

/** A partner or the hero. */
interface GearWearer {
  readonly code: number
  getTreasured?(): Artifact | null
}

interface Treasure {
  readonly tag: number
  /** its own id, worn or not */
  readonly uid: number
}

/** slot and id of a thing that a forge uses up */
interface Material {
  key: number
  value: number
}

const isHero = ({ code }: GearWearer): boolean => getCodeType(code) === SystemType.Role

/** The wearer puts the artifact on; one that another partner wears changes hands. */
export function reqTreasuredUp(wearer: GearWearer, { equipment_id, owner }: Artifact): void {
  const { code } = wearer
  if (isHero(wearer)) {
    zq.proxy.role.reqTreasuredUp(equipment_id)
  } else if (owner && !isHero(owner)) {
    zq.proxy.partner.reqTreasurcdReplace({ old_code: owner.code, code })
  } else {
    zq.proxy.partner.reqTreasuredWear({ code, cid: equipment_id })
  }
}

/** Takes off all that the wearer has on. */
export function reqTreasuredTrick(wearer: GearWearer): void {
  if (isHero(wearer)) {
    zq.proxy.role.reqTreasuredTrick(wearer.getTreasured?.()?.equipment_id ?? 0)
  } else {
    zq.proxy.partner.reqTreasuredCast({ code: wearer.code })
  }
}

const isRelic = ({ tag }: Treasure): boolean => tag === SystemType.Relic

/** Sets a spirit into a hole of an artifact or relic, also out of another one. */
export function reqSpiritUp({ spirit_id }: { readonly spirit_id: number }, hole: number, treasure: Treasure): void {
  zq.proxy.partner[isRelic(treasure) ? 'reqRelicSpiritUp' : 'reqSpiritUp']({
    uid: treasure.uid,
    pos: hole,
    spirit_id,
  })
}

/** Takes the spirit in a hole back into the bag. */
export function reqSpiritTrick(hole: number, treasure: Treasure): void {
  zq.proxy.partner[isRelic(treasure) ? 'reqRelicSpiritCast' : 'reqSpiritCast']({ uid: treasure.uid, pos: hole })
}

/** Forges a plaid of the bag, or with a slot the one that the partner wears there. */
export function reqPlaidUpgrade(plaid: { readonly plaid_id: number }, materials: Material[]): void
export function reqPlaidUpgrade(wearer: GearWearer, materials: Material[], slot: number): void
export function reqPlaidUpgrade(
  target: { readonly plaid_id: number } | GearWearer,
  materials: Material[],
  slot?: number,
): void {
  if ('plaid_id' in target) {
    zq.proxy.partner.reqPlaidInBagUpgrade(target.plaid_id, materials)
  } else {
    zq.proxy.partner.reqPlaidOnPartnerUpgrade(target.code, slot ?? 0, materials)
  }
}
