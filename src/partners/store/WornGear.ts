/*
 * Remembers which partner wears which piece and gives lists of the worn pieces. The update methods
 * read one partner and put the ids of the pieces into an index of their kind; an index keeps
 * partner and place, not the piece itself. Most lists go through worn, which asks the partners
 * anew for what is in those places. Beast souls have no index and are read from the partners
 * directly, while the hero's artifact and its spirits come from RoleModel at the time of the call.
 */
import { SystemType } from '../../app/items/GameEnum'
import { models } from '../../app/registry'
import type { BeastSoulVO } from '../../equipment/BeastSoulVO'
import type { PlaidVO } from '../../equipment/PlaidVO'
import type { SoulVO } from '../../equipment/SoulVO'
import type { RelicVO } from '../../treasures/RelicVO'
import type { SpiritVO } from '../../treasures/SpiritVO'
import type { TreasuredVO } from '../../treasures/TreasuredVO'
import type { CardVO } from '../CardVO'
import { CardStore } from './CardStore'
import { WornIndex } from './WornIndex'

type TreasureKind = typeof SystemType.Treasured | typeof SystemType.Relic
type Partner = CardVO | null | undefined

/** a partner has one artifact and one relic */
const ONLY = 1

/** The gear of all partners, found by the piece. */
export abstract class WornGear extends CardStore {
  private readonly treasures = new WornIndex()
  private readonly relics = new WornIndex()
  /**
   * Two indexes, because artifact and relic number their holes separately: hole 1 of both would
   * otherwise be the same place of one partner, and the second put would push out the first.
   */
  private readonly spirits = { [SystemType.Treasured]: new WornIndex(), [SystemType.Relic]: new WornIndex() }
  private readonly plaids = new WornIndex()
  private readonly souls = new WornIndex()
  private readonly flames = new WornIndex()

  /** Follows one partner's gear. A piece that appears on it has left its former wearer. */
  protected updateWearedGear(partner: Partner): void {
    this.updateWearedTreasure(partner)
    this.updateWearedPlaids(partner)
    this.updateWearedSouls(partner)
    this.updateWearedRelic(partner)
    this.updateWearedSpirits(partner)
    this.updateWearedFlames(partner)
  }

  updateWearedTreasure(partner: Partner): void {
    if (partner) {
      // An id of 0 must be put too: it makes the index forget the piece that was in this place
      // before. Skipping the call for a partner without an artifact would leave the old one listed
      // as worn.
      this.treasures.put(partner, ONLY, partner.getTreasured(true)?.equipment_id ?? 0)
    }
  }

  updateWearedRelic(partner: Partner): void {
    if (partner) {
      this.relics.put(partner, ONLY, partner.getRelic(true)?.relic_id ?? 0)
    }
  }

  updateWearedSpirits(partner: Partner): void {
    if (partner) {
      for (const kind of [SystemType.Treasured, SystemType.Relic] as const) {
        for (const [hole, spirit] of holderOf(partner, kind)?.getSpirits(true) ?? []) {
          this.spirits[kind].put(partner, hole, spirit.spirit_id)
        }
      }
    }
  }

  updateWearedPlaids(partner: Partner): void {
    for (const [slot, plaid] of partner?.getPlaids(true) ?? []) {
      // The cast holds because without a partner the loop runs over an empty list and never gets
      // here.
      this.plaids.put(partner as CardVO, slot, plaid.plaid_id)
    }
  }

  updateWearedSouls(partner: Partner): void {
    for (const [index, soul] of partner?.getSouls(true) ?? []) {
      this.souls.put(partner as CardVO, index, soul.soul_id)
    }
  }

  updateWearedFlames(partner: Partner): void {
    for (const [index, soul] of partner?.getSouls(true) ?? []) {
      // Flames take the index of their soul as place. A soul without a flame puts 0, which clears
      // the place.
      this.flames.put(partner as CardVO, index, soul.getFlame(true)?.uid ?? 0)
    }
  }

  // lists for a wearer leave out his own pieces

  /** Those of partners, then the hero's. */
  getWearedTreasures(clone = false, code = 0): TreasuredVO[] {
    const hero = models.RoleModel.vo
    const own = hero.code === code ? null : hero.getTreasured()
    const others = this.worn(this.treasures, clone, (card) => (card.code === code ? null : card.getTreasured()))
    return own ? [...others, clone ? own.clone() : own] : others
  }

  getWearedRelics(clone = false, code = 0): RelicVO[] {
    return this.worn(this.relics, clone, (card) => (card.code === code ? null : card.getRelic()))
  }

  getWearedPlaids(clone = false, slot = 0, code = 0): PlaidVO[] {
    // Slot 0 takes the plaids of every slot. With slot 2 and code 5, partner 5 adds nothing and
    // the others add what they have in slot 2.
    return this.worn(this.plaids, clone, (card, own) =>
      card.code === code || (slot > 0 && own !== slot) ? null : card.getPlaid(own),
    )
  }

  getWearedBeastSouls(clone = false, position = 0, code = 0): BeastSoulVO[] {
    return this.getAllCards()
      .filter((card) => card.code !== code)
      .flatMap((card) => (position > 0 ? (card.getBeastSoul(position) ?? []) : card.getBeastSouls()))
      .filter((soul) => soul.isReal)
      .map((soul) => (clone ? soul.clone() : soul))
  }

  /** Of one partner when its code is given. */
  getWearedSouls(clone = false, code = 0): SoulVO[] {
    // Here the code selects a partner instead of leaving him out, and 0 selects everyone.
    return this.worn(this.souls, clone, (card, index) => (code > 0 && card.code !== code ? null : card.getSoul(index)))
  }

  /** Spirits in the artifacts, or in the relics, that partners and the hero wear. */
  getWearedSpirits(kind: number, clone = false, hole = 0, mode = 0): SpiritVO[] {
    // Any kind other than Relic is treated as Treasured, so the lookup in spirits can't miss.
    const own = kind === SystemType.Relic ? SystemType.Relic : SystemType.Treasured
    const ofPartners = this.worn(this.spirits[own], clone, (card, at) =>
      hole > 0 && at !== hole ? null : (holderOf(card, own)?.getSpirit(at) ?? null),
    )
    // The hero adds spirits for artifacts alone; for relics this is null and his part stays empty.
    const artifact = own === SystemType.Treasured ? models.RoleModel.vo.getTreasured() : null
    const ofHero = (artifact?.getSpirits(false, false) ?? []).filter((spirit) => hole === 0 || spirit.hole === hole)
    const list = [...ofPartners, ...(clone ? ofHero.map((spirit) => spirit.clone()) : ofHero)]
    // The sort works in place, which is fine on this freshly built array. With mode 0 the spirits
    // stay by partner and hole, the hero's last.
    return mode > 0 ? list.sort(this.getSortSpiritFn(mode)) : list
  }

  getSortSpiritFn(mode: number): (a: SpiritVO, b: SpiritVO) => number {
    return models.BagModel.sortSpiritV(mode)
  }

  private worn<Piece extends { clone(): Piece }>(
    index: WornIndex,
    clone: boolean,
    pieceOf: (card: CardVO, place: number) => Piece | null,
  ): Piece[] {
    // The order is that of entries: partner code, then place. Pieces that the callback refuses
    // with null go before cloning, so copies are made just of what is returned. Without clone the
    // caller holds the partners' own objects, and changes to them show there.
    return index
      .entries()
      .map(([card, place]) => pieceOf(card, place))
      .filter((piece) => piece !== null)
      .map((piece) => (clone ? piece.clone() : piece))
  }

  /** The living object of a beast soul, wherever it is. */
  getBeastSoul(soul: BeastSoulVO): BeastSoulVO | null {
    return models.BagModel.getBeast(soul.realId)
  }
}

/**
 * Being a const below the class, it exists once the module has been evaluated; the methods read it
 * when they are called.
 */
const holderOf = (card: CardVO, kind: TreasureKind): TreasuredVO | RelicVO | null =>
  kind === SystemType.Relic ? card.getRelic(true) : card.getTreasured(true)
