/*
 * Presents two partners as one card. The pair of codes set by the constructor or updateVibes is
 * looked up in the card model on each read, so neither partner is copied here. Through
 * PairedCardVO the first code supplies identity and the second supplies level and gear. Gear lent
 * by the line-up sits in fields of its own, which the gear getters and toJSON consult before the
 * inherited values. getTemp and clone both go through copyTo, so their results share the lent
 * pieces with this card.
 */
import { insideChanged, lookedInto } from '../app/reads'
import { models } from '../app/registry'
import { EquipEnum } from '../equipment/EquipEnum'
import type { PlaidVO } from '../equipment/PlaidVO'
import type { TreasuredVO } from '../treasures/TreasuredVO'
import type { CardTypes } from './CardGrowthVO'
import type { CardVO } from './CardVO'
import type { CardOwner } from './owner'
import { PairedCardVO } from './PairedCardVO'

type Pair = readonly [member: number, vibe: number]
const NOBODY: Pair = [0, 0]

/** A member of a vibes line-up: itself, with the growth of its vibe partner and gear that the line-up lends it. */
export class CardVibeVO extends PairedCardVO {
  /**
   * Declared without a value: until the constructor body runs after super(), this is undefined,
   * which the `?.` in getVibe allows for.
   */
  declare private codes: Pair
  declare private lentArtifact: TreasuredVO | null
  declare private lentPlaids: Map<number, PlaidVO>

  constructor(codes?: Pair | object | null, owner?: CardOwner | null) {
    super({}, owner)
    // Anything but an array, null included, gives code 0 for both places.
    this.codes = Array.isArray(codes) ? (codes as unknown as Pair) : NOBODY
    this.lentArtifact = null
    this.lentPlaids = new Map()
  }

  protected override get identity(): CardVO | null {
    return this.getVibe(0)
  }

  protected override get growth(): CardVO | null {
    return this.getVibe(1)
  }

  /** 0 the member, 1 its vibe partner */
  getVibe(which: 0 | 1): CardVO | null {
    lookedInto(this)
    // the line-up's shells ask while they are being made
    return this.isInited ? models.CardModel.getCard(this.codes?.[which] ?? 0) : null
  }

  /**
   * Stores a new pair instead of editing the old one, so the shared NOBODY and an array given to
   * the constructor stay unchanged.
   */
  updateVibes(member: number, vibe: number): this {
    this.codes = [member, vibe]
    insideChanged(this)
    return this
  }

  updateTreasure(artifact?: TreasuredVO | null): this {
    this.lentArtifact = artifact ?? null
    return this
  }

  updatePlaid(plaid: PlaidVO): this {
    if (plaid.getValid()) {
      this.lentPlaids.set(plaid.slot, plaid)
    }
    return this
  }

  removePlaid(slot: number): this {
    this.lentPlaids.delete(slot)
    return this
  }

  /** Unless `keepOthers`, slots that the list leaves open are emptied. */
  updatePlaids(plaids: readonly PlaidVO[], keepOthers = false): this {
    for (const plaid of plaids) {
      this.updatePlaid(plaid)
    }
    const filled = new Set(plaids.map(({ slot }) => slot))
    // If slots 1 and 2 are lent and the list holds only a plaid for slot 2, slot 1 is given back;
    // with `keepOthers` both stay.
    for (const slot of keepOthers ? [] : EquipEnum.getAllSlots().filter((one) => !filled.has(one))) {
      this.removePlaid(slot)
    }
    return this
  }

  // lent gear comes before the vibe partner's own

  override getTreasured(withEmpty = false): TreasuredVO | null {
    return this.lentArtifact ?? super.getTreasured(withEmpty)
  }

  override getPlaid(slot: number, withEmpty = false): PlaidVO | null {
    // A lent plaid is returned whatever `withEmpty` says; the flag matters only for the fallback.
    return this.lentPlaids.get(slot) ?? super.getPlaid(slot, withEmpty)
  }

  override getPlaids(asMap?: false): PlaidVO[]
  override getPlaids(asMap: true): ReadonlyMap<number, PlaidVO>
  override getPlaids(asMap = false): PlaidVO[] | ReadonlyMap<number, PlaidVO> {
    const own = [...super.getPlaids(true)]
    // Slots and their order come from the inherited map; a lent plaid replaces the value of its
    // slot and adds no slot.
    const plaids = own.map(([slot, plaid]) => [slot, this.lentPlaids.get(slot) ?? plaid] as const)
    return asMap ? new Map(plaids) : plaids.map(([, plaid]) => plaid)
  }

  override toJSON(): CardTypes['meta'] {
    const plaid = [...this.getPlaids(true)].flatMap(([pos, one]) =>
      one.getValid() ? { pos, plaid: one.toJSON() } : [],
    )
    // Artifact and plaid must follow the spread, or the growth partner's own gear would overwrite
    // the lent gear.
    return { ...super.toJSON(), artifact: this.getTreasured()?.toJSON() ?? {}, plaid } as CardTypes['meta']
  }

  private copyTo(other: CardVibeVO): this {
    // Overwrites what the target was lent before: a null artifact clears its artifact, and slots
    // not lent here are emptied.
    return other
      .updateVibes(...this.codes)
      .updateTreasure(this.lentArtifact)
      .updatePlaids([...this.lentPlaids.values()]) as this
  }

  override getTemp(owner: CardOwner | null = this.getOwner()): this {
    const temp = CardVibeVO.getTemp<CardVibeVO>()
    temp.holder = owner
    return this.copyTo(temp)
  }

  override clone(owner: CardOwner | null = this.getOwner()): this {
    return this.copyTo(new CardVibeVO(null, owner))
  }
}
