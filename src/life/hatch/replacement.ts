// Finds the member of a full line-up that a new partner could replace.
import { Race } from '../../app/items/GameEnum'
import { models } from '../../app/registry'
import { big } from '../../app/utils/big'
import { zq } from '../../app/zq'
import type { FormationVO } from '../../formations/FormationVO'
import type { CardVO } from '../../partners/CardVO'

/** groups of classes with the same role: shields, helpers, attackers */
const GROUPS: { readonly [job: number]: number | undefined } = { 1: 3, 2: 1, 3: 3, 4: 2, 5: 3 }

export interface Replacement {
  readonly member: CardVO
  readonly slot: number
  /** power of the line-up with the new partner in that slot, and its gain */
  readonly power: number
  readonly gain: number
  /** attributes of the new partner in that slot, by id */
  readonly values: ReadonlyMap<number, number>
}

const worthOf = (card: CardVO): number => card.cfg?.qualification ?? 0
const isAlike = (one: CardVO, other: CardVO): boolean => one.star === other.star && worthOf(one) === worthOf(other)

function candidatesFor(card: CardVO, members: readonly CardVO[]): CardVO[] {
  const [weakest] = members
  if (!weakest) {
    return []
  }
  if (worthOf(weakest) < worthOf(card)) {
    return members.filter((one) => isAlike(one, weakest))
  }
  if (worthOf(weakest) === worthOf(card) && card.cfg?.camp === Race.Creation) {
    const mortals = members.filter(({ cfg }) => cfg?.camp !== Race.Creation)
    const reference = mortals[0] ?? weakest
    return mortals.filter((one) => isAlike(one, reference))
  }
  return []
}

const jobOf = ({ cfg }: CardVO): number => cfg?.orienta ?? 0

function sameJob(card: CardVO, candidates: CardVO[]): CardVO[] {
  const alike = candidates.filter((one) => jobOf(one) === jobOf(card) || GROUPS[jobOf(one)] === GROUPS[jobOf(card)])
  return alike.length > 0 ? alike : candidates
}

/** Gives the main line-up's power with the new partner in a member's place; null if that isn't possible. */
export function tryInPlaceOf(card: CardVO, member: CardVO): Replacement | null {
  const main = models.FormModel.getMain()
  const slot = main.getMemberIndex(member.code)
  const before = Number(main.getPower(0))
  const placed = models.FormModel.makeReplacerInTempMain(slot, card)
  if (!placed) {
    return null
  }
  const power = Number((placed.getOwner() as FormationVO).getPower(0))
  const values = new Map(
    placed
      .getAttributes()
      .toDescriptions()
      .map(({ key, value }) => [key, Math.floor(big(value).toNumber())] as const),
  )
  return { member, slot, power, gain: power - before, values }
}

/** Finds the best member to replace: the fewest stars, then the greatest gain. The line-up never gets weaker. */
export function findReplacement(card: CardVO): Replacement | null {
  const members = [...models.FormModel.getMain().getMembers(true)].sort(
    (a, b) => worthOf(a) - worthOf(b) || a.star - b.star,
  )
  const offers = sameJob(card, candidatesFor(card, members))
    .map((member) => tryInPlaceOf(card, member))
    .filter((offer) => offer !== null && offer.gain >= 0) as Replacement[]
  return offers.sort((a, b) => a.member.star - b.member.star || b.gain - a.gain)[0] ?? null
}

/** Returns the first free slot of the main line-up, or 0. */
export function freeSlot(): number {
  const main = models.FormModel.getMain()
  const [first, last] = zq.cfg.get('Partner').get('Config').embattle_limit
  for (let slot = first; slot <= last; slot++) {
    if (!main.getMemberOrRole(slot)) {
      return slot
    }
  }
  return 0
}
